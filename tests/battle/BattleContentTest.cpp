// What the scripts write for the battle, held against the sample data and against each other.
#include <filesystem>
#include <nlohmann/json.hpp>

#include "Types.h"
#include "base/Codec.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/records/MasterRows.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Resources.h"
#include "engine/figure/Figure.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/SceneReader.h"
#include "engine/sound/SoundClip.h"

namespace Tessmoor::Rix {
namespace {

template <class Row>
std::vector<Row> Rows(const std::string& table) {
  // Reads the table from the source folder, not from a bundle. If the text doesn't give rows,
  // value() throws and the test fails.
  return FromJson<std::vector<Row>>(Files::Read(SOURCE_FOLDER "/localserver/data/master/" + table + ".json")).value();
}

class BattleContentTest : public testing::Test {
 protected:
  // The types must be registered before a prefab can be built. Taking the errors and the log here
  // drops what earlier tests left, so the destructor judges this test alone.
  BattleContentTest() {
    RegisterTypes();
    SceneReader::TakeErrors();
    Log::Taken();
  }
  ~BattleContentTest() override {
    // Checked after each test, so a prefab that loads with complaints fails even where the test
    // itself looks at something else.
    EXPECT_THAT(SceneReader::TakeErrors(), testing::IsEmpty());
    EXPECT_EQ(Log::Taken(), "");
  }
  static std::string Read(const std::string& path) {
    std::string bytes;
    if (!Resources::Read("bundles/" + path, bytes)) throw std::runtime_error(path + " is missing");
    return bytes;
  }
  static Node& Make(const std::string& path) {
    Node* source = SceneReader::Build(path, Read(path + ".prefab")).at(0);
    // The guard destroys the source after the copy for the return value has been made, so the
    // caller gets the copy and no template stays in the scene.
    const Guard release([source] { Node::Destroy(source); });
    return Node::Instantiate(*source);
  }
  static Figure& ModelOf(int64_t charaId) { return *Make(Fill("CharaSpineModel/{0}/SpineObj", charaId)).Get<Figure>(); }

  App app;
};

TEST_F(BattleContentTest, EveryoneHasAModelThatFacesAheadAndKnowsTheMotionsOfTheGame) {
  for (const Data::M_chara& chara : Rows<Data::M_chara>("m_chara")) {
    SCOPED_TRACE(chara.id);
    Figure& model = ModelOf(chara.id);
    // Nothing has been played yet, so this is the motion a model starts with.
    EXPECT_EQ(model.MotionName(), "idling");
    for (const char* name : {"run", "dead", "escape", "damage", "win", "wait-debuff", "wait-sleep", "wait-palsy",
                             "wait-faint", "attack", "cast", "secret"}) {
      EXPECT_TRUE(model.HasMotion(name)) << name;
    }
    EXPECT_LT(model.Bone("weapon").place.x, 0) << "turned to the camera, it looks to the right";
  }
}

TEST_F(BattleContentTest, EveryEffectShowsSomethingAndOnlyLastingOnesGoOn) {
  const std::filesystem::path bundles = Resources::Folder() + "/bundles";
  std::map<std::string, Node*> effects;
  for (const auto& file : std::filesystem::recursive_directory_iterator(bundles / "Effects/Battle")) {
    if (file.path().extension() != ".prefab") continue;
    // The path without folder and extension is what Make expects, and it is the key in the map as
    // well.
    const std::string path = file.path().lexically_relative(bundles).replace_extension();
    (effects[path] = &Make(path))->SetActive(true);
  }
  std::set<std::string> seen;
  // Fourteen steps of 0.1 make 1.4 seconds. Particles are looked for after each step, because a
  // short effect may have none left at the end.
  for (int frame = 0; frame < 14; ++frame) {
    app.Step(0.1);
    for (const auto& [path, effect] : effects) {
      for (const ParticleSystem* system : effect->GetAllBelow<ParticleSystem>()) {
        if (system->Count() > 0) seen.insert(path);
      }
    }
  }
  for (const auto& [path, effect] : effects) {
    EXPECT_TRUE(seen.contains(path)) << path;
    const auto systems = effect->GetAllBelow<ParticleSystem>();
    const bool goesOn = std::ranges::any_of(systems, [](ParticleSystem* system) { return system->IsAlive(); });
    // Hits must be over after that time, while states and fields must still be alive. Effects with
    // other names may do either.
    if (path.find("/hit_") != path.npos) EXPECT_FALSE(goesOn) << path;
    if (path.find("/state_") != path.npos || path.find("/field_") != path.npos) EXPECT_TRUE(goesOn) << path;
  }
}

TEST_F(BattleContentTest, EverySkillHasADirectionThatNamesOnlyWhatThereIs) {
  std::map<int64_t, int32_t> directIds;
  for (const auto& skill : Rows<Data::M_skill_active>("m_skill_active")) directIds[skill.id] = skill.directId;
  // Several characters can lead to the same file. The map then keeps the last of them, and the
  // file is checked once, against that model.
  std::map<std::string, int64_t> actors;  // by file
  for (const Data::M_chara& chara : Rows<Data::M_chara>("m_chara")) {
    size_t slot = 0;
    for (const char* name : {"normal", "special1", "special2", "secret"}) {
      // The slot moves on before an empty command is skipped, so names and slots stay in step.
      const int64_t skill = chara.command_skill_ids.at(slot++);
      if (skill == 0) continue;
      // From 1000000000 on the file is found by the direct id of the skill, below that by the
      // character and the name of the command. A skill missing from the table makes at() throw.
      actors[chara.id >= 1000000000 ? Fill("EnemyCommands/{0}", directIds.at(skill))
                                    : Fill("Character/{0}/Commands/{1}", chara.id, name)] = chara.id;
    }
  }
  for (const auto& coop : Rows<Data::M_coopskill>("m_coopskill")) {
    actors[Fill("CoopCommands/{0}", directIds.at(coop.m_skill_active_id))] = 1000;
  }
  for (const auto& pair : Rows<Data::M_special_coopskill>("m_special_coopskill")) {
    actors[Fill("CoopCommands/{0}", pair.direct_id)] = pair.m_chara_id_1;
  }

  std::set<std::string> actions, files;
  for (const auto& [path, actor] : actors) {
    SCOPED_TRACE(path);
    const Figure& model = ModelOf(actor);
    const auto direction = nlohmann::json::parse(Read(path + ".json"));
    for (const auto& variant : direction.at("DirectionData")) {
      if (path.ends_with("normal")) EXPECT_LT(variant.at("TotalTime"), 1.1);
      int stages = 0;
      for (const auto& element : variant.at("Elements")) {
        const std::string action = element.at("ActionName");
        const auto& parameter = element.at("Parameter");
        const auto text = [&](const char* key) { return parameter.at(key).get<std::string>(); };
        actions.insert(action);
        EXPECT_LT(element.at("StartTime"), variant.at("TotalTime")) << action;
        // Going to the stage counts one up and leaving it one down, so each variant must come out
        // at zero, or it would end on the wrong stage.
        stages += (action == "GoToDedicatedStage") - (action == "LeaveFromDedicatedStage");
        if (action == "PlayMotion") EXPECT_TRUE(model.HasMotion(text("MotionName"))) << parameter;
        if (action == "BoneFollowEffect") EXPECT_NO_THROW(model.Bone(text("TargetBone")));
        if (action == "PlaySe") files.insert(Fill("Sounds/SE/{0}.wav", text("SeName")));
        // The whole-number division drops the last three digits: 1500 becomes 1000, so both use
        // the same voices.
        if (action == "PlayVoice") files.insert(Fill("CharaVoice/{0}/{1}.wav", actor / 1000 * 1000, text("VoiceType")));
        if (action == "SpecialBG") files.insert(Fill("Effects/Battle/SpecialBG/{0}.png", text("ImageName")));
        // Takes in each action whose name ends this way, BoneFollowEffect too, so all of them need
        // a type and a name; at() throws without them.
        if (action.ends_with("Effect")) {
          files.insert(
              Fill("Effects/Battle/{0}/{1}.prefab", parameter.at("EffectType").get<int>(), text("EffectName")));
        }
      }
      EXPECT_EQ(stages, 0);
    }
  }
  for (const std::string& file : files) EXPECT_TRUE(Resources::Exists("bundles/" + file)) << file;
  // Counts the different actions over all files, so it changes when a script begins to use a new
  // one or drops the last use of an old one.
  EXPECT_THAT(actions, testing::SizeIs(27));
}

TEST_F(BattleContentTest, CharactersAndGuidesHaveTheirLines) {
  namespace Lines = RixDef::Voice::PageChara::VoiceNum;
  std::vector<std::string> paths = {Fill("900000/Page{0}", Lines::Archive),
                                    Fill("920000/Page{0}", Lines::QuestInfinite),
                                    Fill("940000/Page{0}", Lines::Exchange), Fill("950000/Page{0}", Lines::Event)};
  for (const Data::M_chara& chara : Rows<Data::M_chara>("m_chara")) {
    // Characters without this flag need no lines and are passed over.
    if (!chara.archive_unit_flg) continue;
    for (const auto& [name, value] : AllOf<RixDef::Voice::VoiceList>()) {
      paths.push_back(Fill("{0}/{1}", chara.id, std::string(name)));
    }
  }
  for (const std::string& path : paths) {
    const auto clip = SoundClip::Load("bundles/CharaVoice/" + path);
    ASSERT_TRUE(clip) << path;
    std::vector<float> samples(static_cast<size_t>(clip->Frames()));
    clip->Open()->Read(samples.data(), samples.size());
    // The highest sample must lie between 0.22 and 0.98: loud enough to hear, and short of full
    // scale.
    EXPECT_NEAR(std::ranges::max(samples), 0.6, 0.38) << path;
    EXPECT_LT(clip->Length(), 8) << path;
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
