// BattleDirectManager: what an action has set off besides the skill's own damage, shown kind by kind.
#include "assets/ResourceManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/flow/BattleAnimePlayCondition.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/IconEffect.h"
#include "battle/presentation/MapEffect.h"
#include "battle/presentation/UnitEffect.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/PassiveSkillActiveDisp.h"
#include "engine/figure/Figure.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using RixDef::Battle::EffectKind;

// Given to the camera moves and then waited for, so that the figures change only when the camera
// has arrived.
constexpr float kCameraTime = 0.1f;
constexpr float kTintTime = 0.05f;

Figure* SaOf(const BattleUnit& unit) { return BattleAnimationManager::Instance()->GetUnitSa(unit.UniqueTag()); }

/// In full colour with its HP bar, or grey without. A bar that tells of a hit is left its time.
void Highlight(const BattleUnit& unit, bool isConcerned) {
  if (unit.hpBar) unit.hpBar->SetVisible(isConcerned || unit.hpBar->IsMoving());
  (isConcerned ? UnitEffect::White : UnitEffect::Gray)(SaOf(unit), kTintTime);
}

// Takes copies, because it goes on after StartHitGroup has returned. The icons of one unit play
// one after another.
Task<> playIconEffect(Ref<IconEffect> widget, std::vector<IconEffectInfo> icons) {
  for (const IconEffectInfo& icon : icons) {
    // Asked again for each icon, as the widget can go while an earlier one plays.
    if (widget) co_await widget->Play(icon.moveKind, icon.id, icon.turnNum, icon.textKindList);
  }
}

/// Nothing in the tutorial, which has none of these effects.
Task<> PlayHitEffect(const BattleUnit& unit, EffectKind kind) {
  const auto effectId = ResourceManager::GetBattleHitEffect(kind);
  // This is no coroutine but hands on the task of HitStateEffect; the empty task stands for
  // nothing to show.
  if (effectId == RixDef::Battle::UnitEffectId::None || BattleManager::Instance()->IsTutorial()) return {};
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  return UnitEffect::Instance()->HitStateEffect(
      BattleUnitManager::Instance()->GetUnitObject(unit.UniqueTag()), SaOf(unit),
      field.GetFieldObjCenterPos(field.GetUnitPos(unit), unit.objSize), effectId);
}

}  // namespace

Task<> BattleDirectManager::HitDirectionStart(bool isReflectHp) {
  const PlayHitDirection::Groups groups = PlayHitDirection::Group(m_HitDirectionList);
  // Sets the flag and looks at its old value in one step: if that was true, an earlier run hasn't
  // reached its last line.
  if (std::exchange(m_IsPlayHitDirection, !groups.empty())) BattleException::Throw("m_IsPlayHitDirection is true)");
  if (groups.empty()) co_return;

  const Units units = BattleUnitManager::Instance()->GetAllUnits();
  // Before anything else, so that what the caller sets going goes on.
  for (const BattleUnit* unit : units) {
    if (isReflectHp && unit->hpBar) {
      BattleUIManager::Instance()->ReflectHpBarAnime(*unit->hpBar, unit->unitType, unit->CurrentHp(), unit->Hp(), 0);
    }
  }
  BattleCameraManager::Instance()->MoveCameraPos(CameraParam::GetCenterPos(), kCameraTime);
  BattleCameraManager::Instance()->RotateCamera(CameraParam::CENTER_ROTATION, kCameraTime);
  co_await Seconds(kCameraTime);

  for (const BattleUnit* unit : units) UnitEffect::Fade(SaOf(*unit), 1, kTintTime);
  co_await Seconds(kTintTime);

  // Noted before the first Highlight, which shows and hides bars; the end puts them back to this.
  std::vector<std::pair<Ref<HpBarDisp>, bool>> hpBarDispTable;
  for (const BattleUnit* unit : units) {
    if (unit->hpBar) hpBarDispTable.emplace_back(unit->hpBar, unit->hpBar->IsShown());
  }
  for (const auto& [kind, group] : groups) {
    for (const BattleUnit* unit : units) Highlight(*unit, group.unitDic.contains(unit->UniqueTag()));
    // The displays of a group start together and are then awaited in turn, so displays of 0.5, 1.2
    // and 0.8 seconds take 1.2. The next kind starts after that.
    for (const TaskHandle& display : StartHitGroup(kind, group)) co_await Ended(display);
  }
  for (const BattleUnit* unit : units) UnitEffect::White(SaOf(*unit), kTintTime);
  for (const auto& [hpBar, wasShown] : hpBarDispTable) hpBar->SetVisible(wasShown);
  m_IsPlayHitDirection = false;
}

// Starts what a group has to show and returns the displays that the caller must wait for. Map
// effects and the sound are started too, but aren't among them, so they can run on into the next
// group.
std::vector<TaskHandle> BattleDirectManager::StartHitGroup(EffectKind kind, const PlayHitDirection& group) {
  std::vector<TaskHandle> displays;
  // Passive skills alone are enough for the banner and the sound, even if no unit shows anything.
  bool isHit = !group.passiveSkillActiveList.empty();
  for (const auto& [tag, shown] : group.unitDic) {
    const BattleUnit* unit = BattleUnitManager::Instance()->GetUnit(tag);
    Figure* sa = unit ? SaOf(*unit) : nullptr;
    // A tag without a unit or figure is reported and passed over; the rest of the group is still
    // shown.
    if (!sa) {
      BattleException::Throw("saDic.ContainsKey (unitUniqueTag(={0})) is false (effectKind:{1})", tag, kind);
      continue;
    }
    // Comes before the question to IsPlay, so that a revived unit gets its idle motion even if its
    // displays are held back.
    if (shown.effectKind == EffectKind::Revive) sa->SetMotion("idling", true);
    if (!BattleAnimePlayCondition::IsPlay(kind, *unit)) continue;
    isHit = true;
    // The effect follows the unit's own kind, which can differ from the kind of the group; IsPlay
    // and the sound go by the group's.
    displays.push_back(Start(PlayHitEffect(*unit, shown.effectKind)));
    displays.push_back(ShowNum(sa, shown.numEffect));
    displays.push_back(Start(playIconEffect(unit->iconEffect, shown.iconEffectList)));
  }
  // The list can be empty here, when a unit was hit but no passive skill was set off.
  if (isHit)
    displays.push_back(Start(BattleUIManager::Instance()->passiveSkillActiveDisp().Play(group.passiveSkillActiveList)));
  for (const MapEffectInfo& effect : group.mapEffectList)
    Start(MapEffect::Instance()->HitMapEffect(effect.pos, effect.effectId));
  // A group with nothing but map effects isn't a hit, and stays silent.
  const std::string se = isHit ? ResourceManager::GetBattleHitEffectSeName(kind) : "";
  if (!se.empty()) Start(SoundManager::Instance()->PlaySe(se));
  return displays;
}

}  // namespace Tessmoor::Rix::Battle::Direction
