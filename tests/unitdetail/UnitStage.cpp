/*
 * Gives the game the words by which tours and tests open screens for one of the player's units.
 * Each word finds the unit by its character and throws if there is none. "unit" and "evolved"
 * leave their data in the temporary save before they push the screen that reads it; "windows" puts
 * two prefabs straight onto the main canvas.
 */
#include "tests/unitdetail/UnitStage.h"

#include "Game.h"
#include "core/player/DataManager.h"
#include "engine/drive/Driver.h"
#include "storage/SaveDataManager.h"
#include "unitdetail/info/UnitInfoWindows.h"
#include "unitdetail/result/GrowthResultData.h"

namespace Tessmoor::Rix::UnitDetail {

using UnitInfoUI::HeaderWindow;
using UnitInfoUI::SkillWindow;

static DataManager::UnitPtr UnitOf(const std::string& mCharaId) {
  auto unit = DataManager::Instance()->GetPlayerUnitByMCharaId(std::stoll(mCharaId));
  if (!unit) throw std::runtime_error("the player has no unit of character " + mCharaId);
  return unit;
}

template <class Window>
static Window& Put(const std::string& name, float y) {
  // The template must have a component of type Window at its root, since the result is
  // dereferenced.
  Node& node = Node::Instantiate(*Resources::Template("Prefabs/UnitDetail/" + name), &Game::At("MainCanvas"));
  node.SetName(name);
  node.SetPosition({0, y});
  return *node.Get<Window>();
}

void AddStageWords(Game& game) {
  using V = const Driver::Values&;
  // The word keeps a reference to the game, which therefore has to outlive it.
  game.Words().Add("unit CHARA", "opens the detail of the player's unit over the present screen", [&game](V v) {
    SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_UNIT_DETAIL_SELECT_ID, UnitOf(v[0])->tUnitId);
    game.Push("UnitDetail");
  });
  game.Words().Add("evolved CHARA", "the result of an evolution that the unit might have", [&game](V v) {
    const auto before = UnitOf(v[0]), after = before->GetCopy();
    // The copy gets a row of its own, so that evolving it leaves the player's real unit alone.
    after->tUnit = std::make_shared<Data::T_Unit>(*before->tUnit);
    after->DoEvolve();
    SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_UNIT_EVLOTION_RESULT,
                                         Unit::EvolutionResult::UnitEvolutionResultData{before, after});
    game.Push("UnitEvolutionResult");
  });
  game.Words().Add("windows CHARA", "the small windows on the player's unit", [](V v) {
    using enum RixDef::Skill::Kind;
    const auto unit = UnitOf(v[0]);
    HeaderWindow& header = Put<HeaderWindow>("HeaderWindow", 170);
    header.SetUnitName(unit->name);
    header.SetStar(unit->rare);
    SkillWindow& skills = Put<SkillWindow>("SkillWindow", -45);
    for (const auto kind : {Passive, ActiveSpecial1, ActiveSpecial2, ActiveSecret}) {
      const Data::SkillCommon* skill = unit->GetActiveSkill(kind);
      // A kind without an active skill, such as Passive, shows the passive skill instead.
      if (!skill) skill = &unit->passiveSkill;
      skills.SetSkillInfo(SkillWindow::translateSkillType(kind), skill->name, skill->lv,
                          skill->GetNowLevelEffect().description);
    }
  });
}

}  // namespace Tessmoor::Rix::UnitDetail
