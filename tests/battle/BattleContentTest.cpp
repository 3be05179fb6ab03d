// What the scripts write for the battle, held against the sample data and against each other.
#include "Types.h"
#include "base/Codec.h"
#include "base/Text.h"
#include "core/records/MasterRows.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Resources.h"
#include "engine/figure/Figure.h"
#include "engine/scene/SceneReader.h"

namespace Tessmoor::Rix {
namespace {

template <class Row>
std::vector<Row> Rows(const std::string& table) {
  return ReadRows<Row>(Files::Read(SOURCE_FOLDER "/localserver/data/master/" + table + ".json")).value();
}

class BattleContentTest : public testing::Test {
 protected:
  BattleContentTest() {
    RegisterTypes();
    SceneReader::TakeErrors();
    Log::Taken();
  }
  ~BattleContentTest() override {
    EXPECT_THAT(SceneReader::TakeErrors(), testing::IsEmpty());
    EXPECT_EQ(Log::Taken(), "");
  }
  static std::string Read(const std::string& path) {
    std::string bytes;
    if (!Resources::Read("bundles/" + path, bytes)) throw std::runtime_error(path + " is missing");
    return bytes;
  }
  static Node& Make(const std::string& path) {
    return Node::Instantiate(*SceneReader::Build(path, Read(path + ".prefab")).at(0));
  }
  static Figure& ModelOf(int64_t charaId) { return *Make(Fill("CharaSpineModel/{0}/SpineObj", charaId)).Get<Figure>(); }

  App app;
};

TEST_F(BattleContentTest, EveryoneHasAModelThatFacesAheadAndKnowsTheMotionsOfTheGame) {
  for (const Data::M_chara& chara : Rows<Data::M_chara>("m_chara")) {
    SCOPED_TRACE(chara.id);
    Figure& model = ModelOf(chara.id);
    EXPECT_EQ(model.MotionName(), "idling");
    for (const char* name : {"run", "dead", "escape", "damage", "win", "wait-debuff", "wait-sleep", "wait-palsy",
                             "wait-faint", "attack", "cast", "secret"}) {
      EXPECT_TRUE(model.HasMotion(name)) << name;
    }
    EXPECT_LT(model.Bone("weapon").place.x, 0) << "turned to the camera, it looks to the right";
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
