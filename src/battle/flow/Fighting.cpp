/*
 * Plays the acting unit's chosen command as a staged scene, or only its results when it merely
 * waits. SetDirectData tells the direction manager who takes part and loads what the scene needs,
 * BattleDirectBefore plays the hits timed before the fight, and BattleDirect starts the scene and
 * leaves for FightEnd. The main and after hits don't have a routine of their own: BattleDirect
 * hands callbacks to the direction manager, and damageHealFunc plays those hits when its turn
 * comes. What to play is read from the scenarios that the animation manager holds.
 */
#include "battle/direction/BattleDirectDataManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/flow/BattleNetworkManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"
#include "battle/model/BattleException.h"
#include "battle/presentation/MapEffect.h"
#include "engine/figure/Figure.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

using Direction::BattleDirectDataManager;
using Direction::BattleDirectManager;
using RixDef::Skill::Kind;

namespace {

// The manager that stages the action, not the person who plays nor UnitType::Player.
BattleDirectManager& Player() { return *BattleDirectManager::Instance(); }
bool IsCommand() { return TheBattle().selectedCommandSkillKind() != Kind::None; }

/// With the numbers that the skill shows on the unit.
void AddDirectionUnit(const BattleUnit& unit, const Direction::UnitData& data, bool isActive) {
  using RixDef::Battle::NumEffect;
  // The record has one kind and one value, while the manager takes damage and healing apart, so
  // the one that doesn't apply is passed as 0. A DamageCritical of 120 becomes critical damage 120
  // and healing 0; a kind that is none of the four gives 0 for both.
  const auto [kind, value] = data.numEffect;
  const bool isCriticalDamage = kind == NumEffect::DamageCritical, isCriticalHeal = kind == NumEffect::HealCritical;
  const int32_t damage = isCriticalDamage || kind == NumEffect::Damage ? value : 0;
  const int32_t heal = isCriticalHeal || kind == NumEffect::Heal ? value : 0;
  if (isActive) {
    Player().AddActiveDirectUnit(unit.mCharaId, unit.UniqueTag(), ObjectOf(unit), FigureOf(unit), isCriticalDamage,
                                 damage, isCriticalHeal, heal, false);
  } else {
    Player().AddTargetDirectUnit(unit.mCharaId, unit.UniqueTag(), ObjectOf(unit), FigureOf(unit), isCriticalDamage,
                                 damage, isCriticalHeal, heal);
  }
}

// The buddy goes in under the tag of the unit that it accompanies, and its figure is found by that
// tag too; only the character id is its own. The figure has to exist, as its node is taken at
// once. The true at the end tells a buddy from the acting unit, for which AddDirectionUnit passes
// false.
void AddBuddy(const BattleUnit& unit, const BattleUnit& buddy) {
  Figure* figure = TheAnimations().GetSubUnitSa(unit.UniqueTag());
  Player().AddActiveDirectUnit(buddy.mCharaId, unit.UniqueTag(), &figure->GetNode(), figure, false, 0, false, 0, true);
}

/// Null, and reported, for a pair that the record doesn't have.
const PlayerUnitCoopSkill* FindCoopSkill(const BattleUnit& unit) {
  const BattleInitData& data = *BattleNetworkManager::Instance()->BattleInitData();
  // Any type other than Player is looked up in the enemies' list.
  const auto& skills = unit.unitType == UnitType::Player ? data.playerUnitCoopSkill : data.enemyUnitCoopSkill;
  const auto found = std::ranges::find(skills, unit.UniqueTag(), &PlayerUnitCoopSkill::uniqueTag);
  // Points into the battle's initial data, not to a copy, so it holds only as long as that list
  // stays unchanged.
  if (found != skills.end()) return &*found;
  BattleException::Throw("initData.playerUnitCoopSkill.Any is false(uniqueTag={0})", unit.UniqueTag());
  return nullptr;
}

}  // namespace

struct Fighting::SetDirectData : RoutineBase {
  Task<> UpdateDerived() override {
    // Done before the check for a command, because BattleDirect starts the manager for a waiting
    // unit as well.
    Player().SingleDirectInit();
    Player().DirectInit();
    if (!IsCommand()) co_return;
    const auto& store = TheAnimations();
    const Data::ActiveSkill* skill = TheBattle().selectedCommandSkill();
    // Serves only the reports below, where 0 means that there was no skill to name.
    const int64_t skillId = skill ? skill->id : 0;
    if (store.CountScenario() < 1) {
      BattleException::Throw("scenarioNum(={0}) <= 0(selected skill_id={1})", 0, skillId);
    }
    const auto scenario = store.GetSelectedActiveSkillScenario();
    const auto activeData = scenario ? scenario->GetSkillDirectionActiveUnit() : nullptr;
    if (!activeData) {
      // Then only the results are shown.
      BattleException::Throw(scenario ? "scenario.activeUnitInfo == null(selected skill_id={0})"
                                      : "scenario == null(selected skill_id={0})",
                             skillId);
      // Ends the loading only; Next still leads on to BattleDirectBefore.
      co_return;
    }
    const BattleUnit& active = *TheUnits().GetUnit(activeData->uniqueTag);
    const Kind kind = TheBattle().selectedCommandSkillKind();
    const PlayerUnitCoopSkill* coop = kind == Kind::Coop ? FindCoopSkill(active) : nullptr;
    // No unit has been added yet, so a missing pair doesn't leave a half-filled scene.
    if (kind == Kind::Coop && !coop) co_return;

    const BattleUnit* buddy = coop ? TheUnits().GetSubUnit(active.UniqueTag()) : nullptr;
    if (coop && !buddy) BattleException::Throw("activeUnit.IsSubUnit is false");
    // Whose character leads the skill comes first.
    const bool buddyLeads = buddy && coop->mainCharaId != active.mCharaId;
    // With mainCharaId 12, an acting unit of character 12 is added first and its buddy second,
    // while an acting unit of character 30 comes after its buddy. At most one of the two AddBuddy
    // lines runs.
    if (buddyLeads) AddBuddy(active, *buddy);
    AddDirectionUnit(active, *activeData, true);
    if (buddy && !buddyLeads) AddBuddy(active, *buddy);
    for (const auto& target : scenario->GetSkillDirectionTargetAll()) {
      AddDirectionUnit(*TheUnits().GetUnit(target->uniqueTag), *target, false);
    }
    BattleDirectDataManager& data = *BattleDirectDataManager::Instance();
    // A coop skill goes by the pair's directId whichever side uses it, a common enemy by the
    // directId of its skill, and the others by character and kind. The loading is awaited, so that
    // the next routine finds the data there.
    if (coop) {
      co_await data.LoadCoopDirectionData(coop->directId);
    } else if (active.isCommonEnemy()) {
      co_await data.LoadEnemyCommandDirectionData(active.GetActiveSkill(kind)->directId);
    } else {
      co_await data.LoadDirectionData(active.mCharaId, kind);
    }
  }
  void Next() override { SetNextRoutine(ERoutine::BattleDirectBefore); }
};

// Keeps the order init, prepare, start. damageHealFunc does the same for the later hits, but
// passes true to HitDirectionStart.
struct Fighting::BattleDirectBefore : RoutineBase {
  void StartDerived() override {
    Player().SingleDirectInit();
    Player().PrepareHitAnimationScenario(ScenarioTiming::FightBefore);
  }
  Task<> UpdateDerived() override { co_await Player().HitDirectionStart(false); }
  void Next() override { SetNextRoutine(ERoutine::BattleDirect); }
};

struct Fighting::BattleDirect : RoutineBase {
  void StartDerived() override {
    // Only a command hides the states, yet the end of UpdateDerived shows them again in either
    // case.
    if (IsCommand()) TheUnits().VisibleUnitState(false, TheUnits().GetFieldAllUnits());
  }
  Task<> UpdateDerived() override {
    // Has to come before the callbacks are set: a waiting unit sets only two of the four and
    // mustn't keep the others from an earlier skill.
    Player().ResetDirectFunc();
    SoundManager::Instance()->StopVoiceAll(false);
    // A unit that waits shows nothing.
    Player().DirectSkip = !IsCommand();
    if (const Data::ActiveSkill* skill = TheBattle().selectedCommandSkill()) {
      Player().CommandName = skill->name;
      Player().CommandNameRuby = skill->nameRuby;
      Player().CommandKind = TheBattle().selectedCommandSkillKind();
      // What is handed over is the task made by the call, not the function, so it has to be made
      // anew for each fight.
      Player().SetPreDirectStartFunc(preDirectStartFunc());
      Player().SetPreResetFunc(preResetFunc());
    } else {
      CheckNothingAfter();
    }
    // Set for a waiting unit too, since its remaining hits and HP bars are played from there.
    Player().SetDamageHealBeforeFunc(damageHealBeforeFunc());
    Player().SetDamageHealFunc(damageHealFunc());
    co_await Player().BattleDirectStart();
    // Read only after the scene, and then put back to false because the flag lives in the manager
    // and outlasts this fight.
    if (!Player().DirectSkip) TheUnits().ReflectUnitStateMotion(true);
    Player().DirectSkip = false;
    TheUnits().VisibleUnitState(true, TheUnits().GetFieldAllUnits());
  }
  void Next() override { SetNextState(EState::FightEnd); }

 private:
  // Only reports; damageHealFunc still prepares these hits. Two scenarios of which one has no root
  // give a count of 2 but a single name.
  static void CheckNothingAfter() {
    const auto after = TheAnimations().GetScenarioArray(
        [](const AnimationScenario& it) { return it.timing() == ScenarioTiming::FightAfter; });
    if (after.empty()) return;
    std::string roots;
    for (const auto& scenario : after) {
      if (scenario->root()) roots += std::string(scenario->root()->ClassName()) + ", ";
    }
    BattleException::Throw(
        "selectedCommandSkillKind == RixDef.Skill.Kind.None, but 0 < scenarioArray.Length(={0}) (root.TypeName : {1})",
        after.size(), roots);
  }

  // --- what the player of the action calls back for ---
  static Task<> preDirectStartFunc() {
    MapEffect::Instance()->HideStateMapEffect();
    co_return;
  }
  /// Those whom the skill has revived are seen again.
  static Task<> preResetFunc() {
    const auto scenario = TheAnimations().GetSelectedActiveSkillScenario();
    if (!scenario) co_return;
    for (const auto& target : scenario->GetSkillDirectionTargetAll()) {
      BattleUnit* unit = TheUnits().GetUnit(target->uniqueTag);
      if (unit->IsRevive()) unit->IsDisp = true;
    }
  }
  static Task<> damageHealBeforeFunc() {
    constexpr float kDuration = 0.1f;
    // With nobody to thrust away no time is spent. Otherwise the wait is as long as the thrust,
    // 0.1 seconds, so that the damage follows its end.
    if (TheField().GetThrustAwayUnitNum() <= 0) co_return;
    TheField().ThrustAway(kDuration);
    co_await Seconds(kDuration);
  }
  // The hits run as a side task while the HP bars are set off, and the callback ends only when the
  // hits have.
  Task<> damageHealFunc() {
    Player().SingleDirectInit();
    Player().PrepareHitAnimationScenario(ScenarioTiming::FightMain);
    Player().PrepareHitAnimationScenario(ScenarioTiming::FightAfter);
    const StateMachine::SideTask results = StartCoroutine(Player().HitDirectionStart(true));
    if (const auto scenario = TheAnimations().GetCommandSkillHpScenario()) {
      BattleUIManager& ui = TheUI();
      ui.PlayHpBar(scenario->activeUnitInfo());
      for (const auto& target : scenario->GetTargetUnitAll()) {
        // The scenario's targets may include units that the battle doesn't count as such, and
        // their bars aren't played. The acting unit's bar isn't subject to this check.
        if (std::ranges::count(TheBattle().GetTargetUnitAll(), target->uniqueTag, &BattleUnit::UniqueTag))
          ui.PlayHpBar(*target);
      }
    }
    co_await results;
  }
};

Fighting::Fighting() { SetRoutines<SetDirectData, BattleDirectBefore, BattleDirect>(); }

}  // namespace Tessmoor::Rix::Battle
