// Direction texts, read and written.
#include "battle/direction/DirectionParameters.h"
#include "battle/model/BattleException.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

// Every test gets its own world and data manager, and what the exceptions announce is gathered in
// one string, so a test can compare both the data and the reports.
class DirectionFileTest : public testing::Test {
 protected:
  DirectionFileTest() {
    // The listener is static but captures this fixture, so the destructor has to clear it, or a
    // later exception would write into a destroyed string. The "|" closes each message, which
    // makes a second report visible in a comparison.
    BattleException::listener = [this](const std::string& message) { reports += message + "|"; };
  }
  ~DirectionFileTest() override { BattleException::listener = nullptr; }

  World world;
  BattleDirectDataManager& data = Node::Make("Data").Add<BattleDirectDataManager>();
  // Refers to the vector itself, so it shows the result of each new text without being fetched
  // again.
  std::vector<BattleDirectionData>& variants = data.GeneralDirectData.DirectionData;
  std::string reports;
};

TEST_F(DirectionFileTest, KeysAboveTheElementsCountByContainmentAndHaveDefaults) {
  // "xDirectVesion2" and "TotalTime_" are accepted because they contain the expected key. Inside
  // an element that isn't enough: "StartTime_" counts as missing, and only that element is dropped
  // while its neighbour stays.
  data.SetDirectJson(
      R"({"xDirectVesion2": "3", "Other": 1, "myDirectionData": [{}, {"TotalTime_": 2.0, "DirectionSpeed": 1e1,
    "Elements": [{"StartTime": 0.5, "ActionName": "Unknown", "Parameter": {}},
                 {"StartTime_": 0.5, "ActionName": "PlaySe", "Parameter": {}}]}]})");
  EXPECT_EQ(data.GeneralDirectData.DirectVersion, "3");
  ASSERT_EQ(variants.size(), 2u);
  EXPECT_EQ(std::pair(variants[0].TotalTime, variants[0].DirectionSpeed), std::pair(0.0f, 1.0f));
  EXPECT_EQ(std::pair(variants[1].TotalTime, variants[1].DirectionSpeed), std::pair(2.0f, 10.0f));
  ASSERT_EQ(data.DirectionElementsList[1].size(), 1u);
  EXPECT_EQ(data.DirectionElementsList[1][0].ActionName, "Unknown");
  EXPECT_EQ(reports, "direction element refused: \"StartTime\" is missing|");

  data.SetDirectJson(R"({"DirectionData": [{}]})");
  EXPECT_EQ(data.DirectionElementsList.size(), 1u) << "nothing stays of the one before";
}

TEST_F(DirectionFileTest, ADamagedTextHasNoTimelines) {
  // Types and ranges are strict: 2 is no real, 1.0 is no integer, 1e99 exceeds a float and
  // 2147483648 is one above the largest int32_t.
  for (const std::string& text : std::vector<std::string>{
           R"({"DirectionData": [{}, {"TotalTime": 2}]})", R"({"DirectionData": [{"TotalTime": 1e99}]})",
           R"({"DirectionData": [{}], "BattleTarget": 1.0})", R"({"DirectionData": [{}], "BattleTarget": 2147483648})",
           R"({"DirectionData": {}})", R"({"DirectionData": [)", "[]",
           std::string(5000, '[') + std::string(5000, ']')}) {
    SCOPED_TRACE(text.substr(0, 60));
    // Loads one good variant first, so that empty lists afterwards prove that the damaged text
    // cleared them.
    data.SetDirectJson(R"({"DirectionData": [{}]})");
    data.SetDirectJson(text);
    EXPECT_TRUE(variants.empty() && data.DirectionElementsList.empty());
    // The exchange empties the reports, otherwise the next round could pass on this round's
    // message.
    EXPECT_THAT(std::exchange(reports, ""), testing::StartsWith("direction refused"));
  }
}

TEST_F(DirectionFileTest, TheWriterSortsStablyDropsNoneAndKeepsRealsReal) {
  variants = {{2, 1}};
  // Given in the order 1, 0, 1, 0.1. The writer leaves out "None", puts 0.1 first and keeps the
  // two at 1 in their given order.
  data.DirectionElementsList = {{MakeElement(1, DirectDisplayCommandName()),
                                 {0, "None"},
                                 {1, "DisplayTotalDamage"},
                                 MakeElement(0.1f, DirectGoToDedicatedStage())}};
  const std::string text =
      R"({"DirectVesion":"","BattleTarget":0,"DirectionData":[{"TotalTime":2.0,"DirectionSpeed":1.0,"Elements":[)"
      R"({"StartTime":0.1,"ActionName":"GoToDedicatedStage","Parameter":{"DefaultPos":[{"x":0.0,"y":0.0,"z":0.0}],"TargetPos":[]}},)"
      R"({"StartTime":1.0,"ActionName":"DisplayCommandName","Parameter":{"Time":1.0}},)"
      R"({"StartTime":1.0,"ActionName":"DisplayTotalDamage","Parameter":{}}]}]})";
  EXPECT_EQ(data.CreateJson(false), text);
  data.SetDirectJson(data.CreateJson(true));
  EXPECT_EQ(data.CreateJson(false), text);

  // The child text replaces the whole variant: without "Elements" in it, the three from before are
  // gone.
  data.SetDirectChildJson(0, R"({"TotalTime": 3.0})");
  EXPECT_EQ(data.CreateDirectChildJson(0, false), R"({"TotalTime":3.0,"DirectionSpeed":1.0,"Elements":[]})");
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle::Direction
