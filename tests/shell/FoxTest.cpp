// What the advertising service is told.
#include "engine/platform/Advertising.h"
#include "net/Client.h"
#include "shell/tracking/FoxEventController.h"
#include "shell/tracking/FoxManager.h"

namespace Tessmoor::Rix {
namespace {

using Common::FoxEventController;
using Common::FoxManager;

// Both the controller and the service are reset before the manager is made, so that a test doesn't
// inherit what an earlier one has told. Calls() empties the list it reads: each check sees what
// came since the one before, in order, with a bar after each call.
class FoxTest : public ClientTest {
 protected:
  FoxTest() {
    FoxEventController::Reset();
    Advertising::Reset();
    Make<FoxManager>();
  }
  static std::string Calls() {
    std::string calls;
    for (const std::string& call : Advertising::TakeCalls()) calls += call + "|";
    return calls;
  }
  FoxManager& fox() { return *FoxManager::Instance(); }
};

TEST_F(FoxTest, EachMilestoneIsToldOncePerDevice) {
  fox().Initialize();
  EXPECT_EQ(Calls(), "activate 6493 secure|install  |");
  // The second start tells the install again but doesn't activate again.
  fox().Initialize();
  EXPECT_EQ(Calls(), "install  |");
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[&] { fox().EventMeasureTutorial(); }, "event TUTORIAL_COMP 10538 |"},
      {[&] { fox().EventMeasureTraining(); }, "event TRAINING_COMP 11458 |"},
      {[&] { fox().EventMeasureEstablishedClan(); }, "event ESTABLISHED_CLAN 11451 |"},
      {[&] { fox().EventMeasureParticipatedWar(); }, "event PARTICIPATED_WAR 11452 |"},
      {[&] { fox().EventMeasureLevelUp(10); }, "event LEVEL_10 11456 |"},
      {[&] { fox().EventMeasureChapterClear(1); }, "event CHAPTER_1 11459 |"},
      {[&] { fox().EventMeasureChapterClear(2); }, "event CHAPTER_2 11453 |"},
      {[&] { fox().EventMeasureChapterClear(3); }, "event CHAPTER_3 11455 |"},
      {[&] { fox().EventMeasureDungeonClear(1); }, "event DUNGEON_1 11457 |"},
  };
  // Each milestone is reached twice, and the second time must add nothing.
  for (const auto& [reach, told] : cases) {
    reach();
    EXPECT_EQ(Calls(), told);
    reach();
    EXPECT_EQ(Calls(), "") << told;
  }
  // Levels, chapters and dungeons without a milestone of their own are passed over in silence,
  // chapter 0 among them.
  fox().EventMeasureLevelUp(11);
  fox().EventMeasureChapterClear(4);
  fox().EventMeasureChapterClear(0);
  fox().EventMeasureDungeonClear(2);
  EXPECT_EQ(Calls(), "");
}

TEST_F(FoxTest, AMilestoneBeforeTheServiceIsReadyCountsTheNextTime) {
  Advertising::Reset(false);
  fox().Initialize();
  // The service isn't ready, so this event is not told. It must not count as told either, or the
  // same call at the end would stay silent.
  fox().EventMeasureTutorial();
  EXPECT_EQ(Calls(), "activate 6493 secure|install  |");
  FoxEventController::Reset();
  Advertising::Reset();
  // Measuring before Initialize is a mistake of the caller and throws.
  EXPECT_THROW(FoxEventController::MeasureInstallSession(), std::logic_error);
  fox().Initialize();
  Calls();
  fox().EventMeasureTutorial();
  EXPECT_EQ(Calls(), "event TUTORIAL_COMP 10538 |");
}

}  // namespace
}  // namespace Tessmoor::Rix
