/*
 * Carries out what changes a combatant in battle: its stats, its hit points, and its way from
 * alive to dead or escaped and back. `Init` has to run first, because it ties the unit to its
 * entry in the snapshot, and nearly everything here reads or writes that entry. Stat changes
 * multiply a stored rate and are undone by their reciprocal. `Damage` leads to `Leave` at 0 HP,
 * and `Revive` leads back; both tell the managers, so that the waiting list and the field follow.
 */
#include "battle/model/BattleUnit.h"

#include "base/Decimal.h"
#include "base/SecureRandom.h"
#include "battle/events/ArmsBase.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {
namespace {

// The lowest delta that can be undone: it leaves a factor of 1 percent, while -100 would leave 0,
// and the reciprocal would divide by it.
constexpr int32_t kDeltaMin = -99;

// Multiplies before it divides, in Decimal, so that a change and its reciprocal lose as little as
// possible. Only the result goes back to float.
float Scaled(float rate, Decimal numerator, Decimal denominator) {
  return float(Decimal(rate) * numerator / denominator);
}
// What a layer's rate becomes. It stays as it is for what could not be undone.
float ByDelta(float rate, int32_t delta) { return delta >= kDeltaMin ? Scaled(rate, delta + 100, 100) : rate; }
// Undoes `ByDelta`: a delta of 20 takes 100 to 120, and this takes 120 * 100 / 120 back to 100.
// Both ignore the same deltas, so a pair stays balanced.
float ByDeltaReciprocal(float rate, int32_t delta) {
  return delta >= kDeltaMin ? Scaled(rate, 100, delta + 100) : rate;
}
float ByRate(float rate, float factor) { return Scaled(rate, Decimal(factor), 100); }
// The factor is a percentage: 50 takes 120 to 60, and the reciprocal takes 60 back to 120. The
// check keeps the division from meeting 0.
float ByRateReciprocal(float rate, float factor) { return factor > 0 ? Scaled(rate, 100, Decimal(factor)) : rate; }

using Saturated::RoundUp;

/// The rate of the first entry for the key; 100 without one.
template <class Entry, class Key>
int32_t RateOf(const std::vector<Entry>& entries, Key Entry::* key, Key wanted, int32_t Entry::* rate) {
  auto found = std::ranges::find(entries, wanted, key);
  return found == entries.end() ? 100 : (*found).*rate;
}

}  // namespace

BattleUnit::BattleUnit() = default;
BattleUnit::~BattleUnit() = default;

bool BattleUnit::Init(UnitType type, Vec2 size, bool hasSubUnit) {
  unitType = type;
  objSize = size;
  isSubUnit = hasSubUnit;
  isBoss = isEscape = false;
  // The tag is the key to the snapshot, so one that is already there has to be kept. Only a unit
  // without one gets a new one.
  if (uniqueTag.empty()) uniqueTag = SecureRandom::Guid();
  charaAttributeResist = ShapeCharaAttributeResist(*this);
  charaDebuffResist = ShapeCharaDebuffResist(*this);
  skillDic.clear();
  m_UnitEventList.clear();
  m_ReserveEventData.clear();
  // Stands before the merges, which read the resistances of the arms. The merged rates are clamped
  // last, since merging can change them.
  InitArms();
  allAttributeResist = Data::AttributeResist::Merge({charaAttributeResist, armsAllAttributeResist});
  Data::AttributeResist::ClampDamageRate(allAttributeResist);
  allDebuffResist = Data::DebuffResist::Merge({charaDebuffResist, armsAllDebuffResist});
  Data::DebuffResist::ClampDamageRate(allDebuffResist);

  BattleEntityManager& entities = *BattleEntityManager::Instance();
  // A saved entry is taken over as it is, with its HP and rates; the base stats below are written
  // only for a new one.
  entityUnit = entities.GetUnit(uniqueTag);
  if (entityUnit) return true;
  if (entities.IsLoaded()) return false;
  entityUnit = std::make_shared<EntityData::Unit>();
  entityUnit->uniqueTag = uniqueTag;
  entityUnit->noResetValueParam = {hp, patk, pdef, matk, mdef, agi, move};
  // `Hp()` reads the entry, so the base stats have to be in it by now. A new unit starts with full
  // HP.
  SetCurrentHp(Hp());
  entities.RegisterUnit(entityUnit);
  return true;
}

// The shares are set, not added up, and movement isn't lent. The current HP rises by the buddy's
// HP, and this comes last so that the limit already includes it: 500 of 500 with a share of 80
// becomes 580 of 580.
void BattleUnit::ReflectSubUnit(const BattleUnit* subUnit) {
  if (!subUnit) return;
  SetAddBuddyHp(subUnit->addHp());
  SetAddBuddyPatk(subUnit->addPatk());
  SetAddBuddyPdef(subUnit->addPdef());
  SetAddBuddyMatk(subUnit->addMatk());
  SetAddBuddyMdef(subUnit->addMdef());
  SetAddBuddyAgi(subUnit->addAgi());
  SetCurrentHp(ClampCurrentHp(Saturated::Add(CurrentHp(), subUnit->addHp()), Hp()));
}

// --- stats ---

void BattleUnit::SetPercentParamDelta(ParamKind kind, int32_t delta) {
  entityUnit->SetPercentParam(kind, ByDelta(GetPercentParamRate(kind), delta));
}
void BattleUnit::SetPercentParamDeltaReciprocal(ParamKind kind, int32_t delta) {
  entityUnit->SetPercentParam(kind, ByDeltaReciprocal(GetPercentParamRate(kind), delta));
}
void BattleUnit::SetPercentParamRate(ParamKind kind, float rate) {
  entityUnit->SetPercentParam(kind, ByRate(GetPercentParamRate(kind), rate));
}
void BattleUnit::SetPercentParamRateReciprocal(ParamKind kind, float rate) {
  entityUnit->SetPercentParam(kind, ByRateReciprocal(GetPercentParamRate(kind), rate));
}
void BattleUnit::SetTurnPercentParamDelta(ParamKind kind, int32_t delta) {
  entityUnit->SetTurnPercentParam(kind, ByDelta(GetTurnPercentParam(kind), delta));
}
void BattleUnit::SetTurnPercentParamDeltaReciprocal(ParamKind kind, int32_t delta) {
  entityUnit->SetTurnPercentParam(kind, ByDeltaReciprocal(GetTurnPercentParam(kind), delta));
}
void BattleUnit::SetTurnPercentParamRate(ParamKind kind, float rate) {
  entityUnit->SetTurnPercentParam(kind, ByRate(GetTurnPercentParam(kind), rate));
}
void BattleUnit::SetTurnPercentParamRateReciprocal(ParamKind kind, float rate) {
  entityUnit->SetTurnPercentParam(kind, ByRateReciprocal(GetTurnPercentParam(kind), rate));
}

int32_t BattleUnit::Move() const {
  const DBF_Cursed* cursed = GetEvent<DBF_Cursed>(EventId::DBF_Cursed);
  return cursed ? cursed->GetMoveBox() : GetParam(ParamKind::Move);
}

// With 400 of 1000 HP, a delta of 20 lifts the maximum to 1200 and the current HP by the same 200,
// to 600. The old maximum waits in `m_TmpHp`, so these changes can't be nested.
void BattleUnit::SetPercentHpDeltaWithCurrentHp(int32_t delta) {
  setHpWithCurrentHpBefore();
  SetPercentHpDelta(delta);
  setHpWithCurrentHpAfter();
}
void BattleUnit::SetPercentHpDeltaWithCurrentHpReciprocal(int32_t delta) {
  setHpWithCurrentHpBefore();
  SetPercentHpDeltaReciprocal(delta);
  setHpWithCurrentHpAfter();
}
void BattleUnit::SetPercentHpRateWithCurrentHp(int32_t rate) {
  setHpWithCurrentHpBefore();
  SetPercentHpRate(float(rate));
  setHpWithCurrentHpAfter();
}
void BattleUnit::SetPercentHpRateWithCurrentHpReciprocal(int32_t rate) {
  setHpWithCurrentHpBefore();
  SetPercentHpRateReciprocal(float(rate));
  setHpWithCurrentHpAfter();
}
void BattleUnit::setHpWithCurrentHpAfter() {
  // A falling maximum gains nothing; the clamp then cuts only what lies above it. From 1200 back
  // to 1000, a current HP of 600 stays.
  int32_t gain = std::max(Hp() - m_TmpHp, 0);
  SetCurrentHp(ClampCurrentHp(Saturated::Add(CurrentHp(), gain), Hp()));
}

int32_t BattleUnit::GetPower() const {
  return Data::UnitUtility::CalculatePower(Hp(), Patk(), Pdef(), Matk(), Mdef(), Agi());
}

int32_t BattleUnit::GetAtk(Data::DamageAttribute::E damageAttribute) const {
  if (Data::DamageAttribute::IsPatkDamage(damageAttribute)) return Patk();
  return Data::DamageAttribute::IsMatkDamage(damageAttribute) ? Matk() : 0;
}
int32_t BattleUnit::GetDef(Data::DamageAttribute::E damageAttribute) const {
  if (Data::DamageAttribute::IsPatkDamage(damageAttribute)) return Pdef();
  return Data::DamageAttribute::IsMatkDamage(damageAttribute) ? Mdef() : 0;
}

// --- hit points and state ---

void BattleUnit::Heal(int32_t heal) {
  if (IsAlive()) SetCurrentHp(ClampCurrentHp(Saturated::Add(CurrentHp(), heal), Hp()));
}

void BattleUnit::Damage(DamageKind kind, int32_t damage) {
  if (!IsAlive()) return;
  // The damage is widened before its sign is turned, because the smallest int32_t has no positive
  // counterpart.
  SetCurrentHp(ClampCurrentHp(Saturated::Add(CurrentHp(), -int64_t(damage)), Hp()));
  if (CurrentHp() < 1) Leave(kind);
}

// The state changes before the skills hear of the death, so they already find the unit gone.
// `Damage` then ignores it, which keeps one death from being handled twice.
void BattleUnit::Leave(DamageKind damageKind) {
  BattleManager& battle = *BattleManager::Instance();
  SetUnitState(isEscape ? Battle::UnitState::Escaped : Battle::UnitState::Dead);
  leaveTurnNum() = battle.nowTurnNum();
  leaveByDamageKind = damageKind;
  BattleUnitManager::Instance()->AddDefeatData(UniqueTag());
  // Only marks the entry in the waiting list; it isn't taken out here. A unit without an entry is
  // fine.
  if (WaitData* wait = battle.GetWaitData(UniqueTag())) wait->IsReomve = true;
  for (const auto& [kind, skill] : skillDic) skill->DeadMain(*this);
}

void BattleUnit::Revive(int32_t hpRate) {
  if (IsAlive()) return;
  // The return is prepared once. Another revive before the unit has risen skips this and only adds
  // HP: 30 and then 20 percent of 1000 give 500, when nothing changes the rate.
  if (!IsRevive()) {
    BattleFieldManager& field = *BattleFieldManager::Instance();
    Vec2 pos = field.GetPopPos(field.GetUnitPos(*this));
    field.UpdateUnitPos(pos, UniqueTag());
    SetUnitState(Battle::UnitState::Revive);
    ++revivedNum();
    Reset();
    // Starts from 0, because the share is added below for the first revive and for later ones
    // alike.
    SetCurrentHp(0);
    // Half of the gauge survives, rounded up: 75 becomes 38.
    secretGaugeValue() = RoundUp(float(secretGaugeValue()) * 0.5f);
    BattleUnitManager::Instance()->AddReviveData(UniqueTag(), pos);
    // `Leave` has marked the old entry for removal, so the unit needs a new one.
    BattleManager::Instance()->AddWaitData(UniqueTag(), Agi());
    CancelEvent(CancelTiming::Revive, *this);
  }
  SetCurrentHp(ClampCurrentHp(Saturated::Add(CurrentHp(), CalculateRevivedCurrentHp(hpRate)), Hp()));
}

int32_t BattleUnit::CalculateRevivedCurrentHp(int32_t hpRate) const {
  // The unit's own bonus adds percentage points: 30 with a bonus of 20 gives 50 percent of the
  // maximum.
  return RoundUp(Saturated::Percent(Hp(), hpRate + ReviveDeltaRate()));
}

// Reviving doesn't reset the number, so this stays true for a unit that came back in the same
// turn.
bool BattleUnit::IsNowTurnLeave() const { return leaveTurnNum() == BattleManager::Instance()->nowTurnNum(); }

// Both numbers must be above 0. That makes a change and its reciprocal ignore the same input, and
// rules out a division by 0.
void BattleUnit::MultiplyFinalHealRate(int32_t numerator, int32_t denominator) {
  if (numerator <= 0 || denominator <= 0) return;
  entityUnit->ParamEffect.FinalHealRate *= float(Decimal(numerator) / Decimal(denominator));
}
void BattleUnit::SetFinalHealRate(int32_t rate) { MultiplyFinalHealRate(rate, 100); }
void BattleUnit::SetFinalHealRateDelta(int32_t delta) { MultiplyFinalHealRate(delta + 100, 100); }
void BattleUnit::SetFinalHealRateReciprocal(int32_t rate) { MultiplyFinalHealRate(100, rate); }
void BattleUnit::SetFinalHealRateDeltaReciprocal(int32_t delta) { MultiplyFinalHealRate(100, delta + 100); }

// --- resistances ---

int32_t BattleUnit::GetAttributeResistDamageRate(RixDef::Unit::Attribute attribute) const {
  using Data::AttributeResist;
  return RateOf(allAttributeResist, &AttributeResist::attribute, attribute, &AttributeResist::damageRate);
}
int32_t BattleUnit::GetRndRateDebuffResist(RixDef::Battle::DebuffStatusCategory category) const {
  using Data::DebuffResist;
  return RateOf(allDebuffResist, &DebuffResist::category, category, &DebuffResist::rndRate);
}
const BattleUnit::AttributeResists& BattleUnit::GetArmsAttributeResist(Data::EquipmentType equipmentType) const {
  // Static, because a reference is returned: a type without arms needs an empty list that outlives
  // the call.
  static const AttributeResists none;
  auto found = m_ArmsAttributeResist.find(equipmentType);
  return found == m_ArmsAttributeResist.end() ? none : found->second;
}
const BattleUnit::DebuffResists& BattleUnit::GetArmsDebuffResist(Data::EquipmentType equipmentType) const {
  static const DebuffResists none;
  auto found = m_ArmsDebuffResist.find(equipmentType);
  return found == m_ArmsDebuffResist.end() ? none : found->second;
}

}  // namespace Tessmoor::Rix::Battle
