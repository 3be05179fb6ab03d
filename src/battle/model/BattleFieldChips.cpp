// The chips of the grid and the map effects on them.
#include "battle/events/EventBase.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/IBattleView.h"
#include "battle/skills/SkillBase.h"

namespace Tessmoor::Rix::Battle {

using BaseKind = Mapchip::BaseKind;
using AboveKind = Mapchip::AboveKind;

void Mapchip::ChangeBase(BaseKind baseKind, bool animation) {
  // Setting the kind that a chip already has ends here, so resetting an unchanged grid makes no
  // calls to the view.
  if (baseKind == m_BaseKind) return;
  // The view is handed the chip and not the kind, so the new kind has to be stored before the
  // call.
  m_BaseKind = baseKind;
  IBattleView::Now().ShowChipBase(*this, animation);
}

void Mapchip::ChangeAbove(AboveKind aboveKind, bool animation) {
  if (aboveKind == m_AboveKind) return;
  m_AboveKind = aboveKind;
  IBattleView::Now().ShowChipAbove(*this, animation);
}

bool Mapchip::IsAboveAttackKind(const Data::SkillCommon& skill, const SkillBase& skillClass) {
  // A skill outside the attack category still counts as an attack when its class has the affected
  // kind Worse.
  return skill.IsAttackCategory() || skillClass.affectedKind() == SkillParam::AffectedKind::Worse;
}

void Mapchip::SetEffect(MapchipEffect effect) {
  // A chip holds one effect at a time. A second one throws, even of the same kind, so the first
  // has to be removed before. An effect of kind None passes the check and overwrites what is
  // there.
  if (effect.kind() != MapchipEffect::Kind::None && m_Effect.kind() != MapchipEffect::Kind::None) {
    throw std::logic_error(Fill("m_Effect(={0}) != MapchipEffect.E.None(pos x:{1}, y:{2})", Name(m_Effect.kind()),
                                int32_t(m_Pos.x), int32_t(m_Pos.y)));
  }
  m_Effect = std::move(effect);
}

// Searches the chips one by one and gives a pointer into the vector, which MapInit invalidates
// when it clears the chips. A cell beyond the map but within kMapSizeMax still has a chip, with
// the base FieldOut.
Mapchip* BattleFieldManager::GetMapchip(Vec2 pos) {
  auto found = std::ranges::find(mapchips, pos, &Mapchip::Pos);
  return found == mapchips.end() ? nullptr : &*found;
}

void BattleFieldManager::ResetMapchip(bool animation) {
  ResetMapchipBase(animation);
  ResetMapchipAbove(animation);
}
void BattleFieldManager::ResetMapchipBase(bool animation) {
  for (Mapchip& chip : mapchips) {
    // FieldOut and Obstacle describe the map itself and outlast a reset. MapInit marks FieldOut
    // only once, so a reset that cleared it would lose it for the rest of the battle.
    if (isEnableChangeMapchipBase(chip.NowBase())) chip.ChangeBase(BaseKind::Normal, animation);
  }
}
void BattleFieldManager::ResetMapchipAbove(bool animation) {
  for (Mapchip& chip : mapchips) chip.ChangeAbove(AboveKind::None, animation);
}
bool BattleFieldManager::isEnableChangeMapchipBase(BaseKind nowState) {
  return nowState != BaseKind::FieldOut && nowState != BaseKind::Obstacle;
}
void BattleFieldManager::ChangeMapchipBase(Vec2 pos, BaseKind baseKind, bool animation) {
  const Mapchip* chip = GetMapchip(pos);
  // A cell without a chip is passed on as well, so that the forced change reports it. Only a chip
  // that is FieldOut or Obstacle is skipped in silence.
  if (!chip || isEnableChangeMapchipBase(chip->NowBase())) ChangeMapchipBaseForce(pos, baseKind, animation);
}
// Skips the check for FieldOut and Obstacle, so it can overwrite both.
void BattleFieldManager::ChangeMapchipBaseForce(Vec2 pos, BaseKind baseKind, bool animation) {
  if (Mapchip* chip = GetMapchip(pos)) {
    chip->ChangeBase(baseKind, animation);
  } else {
    BattleException::Throw("mapchipDic.ContainsKey (pos = ({0}, {1})) is false", pos.x, pos.y);
  }
}
void BattleFieldManager::ChangeMapchipAbove(Vec2 pos, AboveKind aboveKind, bool animation) {
  if (Mapchip* chip = GetMapchip(pos)) {
    chip->ChangeAbove(aboveKind, animation);
  } else {
    BattleException::Throw("mapchipDic.ContainsKey is false (pos:({0}, {1}))", pos.x, pos.y);
  }
}
bool BattleFieldManager::IsMoveRange(Vec2 pos) const {
  const Mapchip* chip = GetMapchip(pos);
  // Reads what was last painted on the chip and computes no range, so the answer holds only until
  // the base is changed or reset.
  return chip && chip->NowBase() == BaseKind::Move;
}

void BattleFieldManager::AllMapchipShow() { IBattleView::Now().ShowAllChips(true); }
void BattleFieldManager::AllMapchipHide() { IBattleView::Now().ShowAllChips(false); }

namespace {
Vec3 ChipPos(const Mapchip* chip, Vec2 pos, bool isLocal) {
  if (chip) return IBattleView::Now().ChipPos(*chip, isLocal);
  // The failed check is only reported. The caller goes on with a default position.
  BattleException::Throw("mapchipDic.ContainsKey(pos:x={0}, y={1}) is false", pos.x, pos.y);
  return {};
}
}  // namespace

Vec3 BattleFieldManager::GetMapchipPos(Vec2 pos) const { return ChipPos(GetMapchip(pos), pos, false); }
Vec3 BattleFieldManager::GetMapchipLocalPos(Vec2 pos) const { return ChipPos(GetMapchip(pos), pos, true); }
Vec3 BattleFieldManager::GetFieldObjCenterPos(Vec2 lbPos, Vec2 size) const {
  // Without this check a box that sticks out could ask for a chip that doesn't exist, and the sum
  // below would use a default position.
  if (IsAreaFieldOut(lbPos, size)) return Vec3(kFiledOutPos);
  // The middle between the lower left and the upper right chip. A box of 2 x 2 at (3, 1) takes the
  // chips (3, 1) and (4, 2); a single cell takes the same chip twice.
  return (GetMapchipPos(lbPos) + GetMapchipPos(lbPos + size - Vec2{1, 1})) / 2;
}

// --- map effects ---

EventId BattleFieldManager::GetMapEffectEventId(MapchipEffect::Kind kind) {
  switch (kind) {
    case MapchipEffect::Kind::AtkUp:
      return EventId::MAP_AtkUp;
    case MapchipEffect::Kind::DefUp:
      return EventId::MAP_DefUp;
    case MapchipEffect::Kind::Heal:
      return EventId::MAP_Heal;
    case MapchipEffect::Kind::Damage:
      return EventId::MAP_Damage;
    default:
      return EventId::None;
  }
}

void BattleFieldManager::InitFieldEffect(const std::vector<FieldEffect>& fieldEffects) {
  for (const FieldEffect& effect : fieldEffects) {
    // Two entries with real effects on the same cell make SetEffect throw.
    AddMapEffect(effect.pos, MapchipEffect(effect.type, effect.value, true));
  }
  // Adding an effect doesn't tell the view, so it is refreshed once when all are in place. Whoever
  // calls AddMapEffect or RemoveMapEffect alone has to do this too.
  ReflectMapEffectDisp();
}
void BattleFieldManager::AddMapEffect(Vec2 pos, MapchipEffect mapEffect) {
  // A cell without a chip is ignored without a report, unlike in the changes of base and above.
  if (Mapchip* chip = GetMapchip(pos)) chip->SetEffect(std::move(mapEffect));
}
void BattleFieldManager::RemoveMapEffect(Vec2 pos) {
  if (Mapchip* chip = GetMapchip(pos)) chip->RemoveEffect();
}
const MapchipEffect* BattleFieldManager::GetMapEffect(Vec2 pos) const {
  const Mapchip* chip = GetMapchip(pos);
  // Not null for a chip without an effect: the kind is None then. The pointer leads into the chip,
  // so a later change of its effect shows through it.
  return chip ? &chip->Effect() : nullptr;
}
std::string BattleFieldManager::Describe(Vec2 pos) const {
  // An obstacle hides the description of an effect on the same cell.
  if (IsObstaclePos(pos)) return "地形効果：通行不可";
  const MapchipEffect* effect = GetMapEffect(pos);
  return effect ? effect->GetDescription() : "";
}
int32_t BattleFieldManager::GetMapEffectNum() const {
  return int32_t(std::ranges::count_if(
      mapchips, [](const Mapchip& chip) { return chip.Effect().kind() != MapchipEffect::Kind::None; }));
}
void BattleFieldManager::ReflectMapEffectDisp() {
  // Chips without an effect are passed too, so the view also hears of those that were removed.
  for (const Mapchip& chip : mapchips) IBattleView::Now().ShowChipEffect(chip);
}

}  // namespace Tessmoor::Rix::Battle
