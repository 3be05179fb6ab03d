#pragma once
#include "base/OrderedMap.h"
#include "battle/events/ReserveEventData.h"
#include "battle/model/EntityData.h"
#include "battle/skills/SecretGaugeParam.h"
#include "battle/skills/SkillBase.h"
#include "core/units/Unit.h"

namespace Tessmoor::Rix::Battle {

class ArmsBase;
class AttributeDamageUpBase;
class HpBarDisp;
class IconEffect;
class TargetMarker;
class UnitStatusIconList;

/// What the server adds to a unit's record.
struct BattleUnitFields {
  std::string uniqueTag;
};

/// A combatant. The values that change in battle lie in its entry of the snapshot, `entityUnit`, from `Init` on. What
/// it offers is given; not all of it is used.
class BattleUnit : public Data::Unit, public BattleUnitFields {
 public:
  using Parts = RecordParts<BattleUnitFields, Data::Unit>;
  using ParamKind = RixDef::Unit::ParamKind;
  using SkillKind = RixDef::Skill::Kind;
  using DamageKind = RixDef::Battle::DamageKind;
  using Ids = UnitEventParam::Ids;
  using EventPtr = std::shared_ptr<EventBase>;
  using Events = std::vector<EventPtr>;
  using Group = UnitEventParam::Group;

  static constexpr int64_t kCommonEnemyIdOver = 1000000000;
  static constexpr int RAND_CORRECTION = 10;  // a percentage against a draw from 0 to 998
  static constexpr float kCoopSkillHpRate = 20;

  BattleUnit();
  ~BattleUnit() override;

  /// False when a resumed battle knows nothing of the unit.
  bool Init(UnitType type, Vec2 size, bool hasSubUnit);
  void Reset() { entityUnit->actTurnNum = 0; }
  /// Adds what the buddy lends. Null is fine.
  void ReflectSubUnit(const BattleUnit* subUnit);

  // --- who it is ---
  const std::string& UniqueTag() const { return entityUnit ? entityUnit->uniqueTag : uniqueTag; }
  bool IsSame(const BattleUnit& other) const { return this == &other || UniqueTag() == other.UniqueTag(); }
  UnitType AntiUnitType() const { return unitType == UnitType::Player ? UnitType::Enemy : UnitType::Player; }
  ControlType controlType() const { return m_ControlType; }
  void SetControlType(ControlType type) { m_ControlType = type; }
  /// One of the crowd: no voice, and shared presentations.
  static bool IsCommonEnemy(int64_t charaId) { return charaId >= kCommonEnemyIdOver; }
  bool isCommonEnemy() const { return IsCommonEnemy(mCharaId); }

  UnitType unitType = UnitType::None;
  Vec2 objSize;            // in cells
  bool isSubUnit = false;  // it has a buddy
  bool isBoss = false;
  bool isEscape = false;  // it escapes instead of dying
  bool IsDisp = false;
  BattleNpcParam::Personality personality = BattleNpcParam::Personality::None;  // when the computer plays it
  DamageKind leaveByDamageKind = DamageKind::None;

  // For the current turn:
  bool isAvoided = false;
  RixDef::Battle::BarrierKind isBarriered = RixDef::Battle::BarrierKind::None;  // the barriers that have acted
  uint32_t unitTurnFlg = 0;
  bool getUnitTurnFlg(UnitFlg flag) const { return unitTurnFlg >> (int(flag) & 31) & 1; }
  /// Never clears one.
  void setUnitTurnFlg(UnitFlg flag, bool value) { unitTurnFlg |= uint32_t(value) << (int(flag) & 31); }
  void ClearUnitTurnFlg() { unitTurnFlg = 0; }
  bool IsScapegoated() const { return getUnitTurnFlg(UnitFlg::Scapegoated); }
  void SetScapegoated(bool value) { setUnitTurnFlg(UnitFlg::Scapegoated, value); }

  // --- what floats over it on the field: presentation/UnitWidgets.cpp. Without a scene there is none of it. ---
  /// `unitType` is the side that the HP bar is drawn for.
  void InitUnitUI(UnitType unitType, Node& parent);
  void InitEffectCanvas(Node& parent);
  void ReflectStatusIcon();
  /// The names of its conditions, in one line.
  static std::string GetDebuffText(const BattleUnit& unit);
  Ref<HpBarDisp> hpBar;
  Ref<UnitStatusIconList> unitStatusIconList;
  Ref<TargetMarker> targetMarker;
  Ref<IconEffect> iconEffect;
  Ref<Node> m_EffectPool;

  // --- stats ---
  // Each stat has six layers: the base that never changes, values and rates that last until they are undone, values and
  // rates for the current turn, and what the buddy lends. A delta is in percent: 20 raises by a fifth, and the same
  // delta's reciprocal undoes it. Deltas below -99 are ignored.
  int32_t GetParam(ParamKind kind) const { return entityUnit->GetParam(kind); }
  int32_t GetNoResetValueParam(ParamKind kind) const { return entityUnit->GetNoResetValueParam(kind); }
  void SetNoResetValueParam(ParamKind kind, int32_t value) { entityUnit->SetNoResetValueParam(kind, value); }
  int32_t GetValueParam(ParamKind kind) const { return entityUnit->GetValueParam(kind); }
  void SetValueParam(ParamKind kind, int32_t value) { entityUnit->SetValueParam(kind, value); }
  int32_t GetTurnValueParam(ParamKind kind) const { return entityUnit->GetTurnValueParam(kind); }
  void SetTurnValueParam(ParamKind kind, int32_t value) { entityUnit->SetTurnValueParam(kind, value); }
  int32_t GetAddBuddyParam(ParamKind kind) const { return entityUnit->GetAddBuddyParam(kind); }
  void SetAddBuddyParam(ParamKind kind, int32_t value) { entityUnit->SetAddBuddyParam(kind, value); }
  /// The base and the buddy's share.
  int32_t GetFixedParam(ParamKind kind) const { return GetNoResetValueParam(kind) + GetAddBuddyParam(kind); }
  float GetPercentParamRate(ParamKind kind) const { return entityUnit->GetPercentParam(kind); }
  float GetTurnPercentParam(ParamKind kind) const { return entityUnit->GetTurnPercentParam(kind); }

  /// All rates for the current turn, to put them back after a trial.
  using Rates = EntityData::Unit::Layer<float>;
  const Rates& TurnPercentParams() const { return entityUnit->turnPercentParam; }
  void SetTurnPercentParams(const Rates& rates) { entityUnit->turnPercentParam = rates; }

  void SetPercentParamDelta(ParamKind kind, int32_t delta);
  void SetPercentParamDeltaReciprocal(ParamKind kind, int32_t delta);
  void SetPercentParamRate(ParamKind kind, float rate);
  void SetPercentParamRateReciprocal(ParamKind kind, float rate);
  void SetTurnPercentParamDelta(ParamKind kind, int32_t delta);
  void SetTurnPercentParamDeltaReciprocal(ParamKind kind, int32_t delta);
  void SetTurnPercentParamRate(ParamKind kind, float rate);
  void SetTurnPercentParamRateReciprocal(ParamKind kind, float rate);

// The same by the stat's name: `SetPercentPatkDelta(20)`, `ValueAgi()`. Every stat has them all.
#define BATTLE_UNIT_STAT(Stat, baseField)                                                                           \
  int32_t Base##Stat() const { return baseField; }                                                                  \
  int32_t Fixed##Stat() const { return GetFixedParam(ParamKind::Stat); }                                            \
  int32_t NoResetValue##Stat() const { return GetNoResetValueParam(ParamKind::Stat); }                              \
  void SetNoResetValue##Stat(int32_t value) { SetNoResetValueParam(ParamKind::Stat, value); }                       \
  int32_t Value##Stat() const { return GetValueParam(ParamKind::Stat); }                                            \
  void SetValue##Stat(int32_t value) { SetValueParam(ParamKind::Stat, value); }                                     \
  int32_t TurnValue##Stat() const { return GetTurnValueParam(ParamKind::Stat); }                                    \
  void SetTurnValue##Stat(int32_t value) { SetTurnValueParam(ParamKind::Stat, value); }                             \
  int32_t AddBuddy##Stat() const { return GetAddBuddyParam(ParamKind::Stat); }                                      \
  void SetAddBuddy##Stat(int32_t value) { SetAddBuddyParam(ParamKind::Stat, value); }                               \
  float Percent##Stat() const { return GetPercentParamRate(ParamKind::Stat); }                                      \
  float TurnPercent##Stat() const { return GetTurnPercentParam(ParamKind::Stat); }                                  \
  void SetPercent##Stat##Delta(int32_t delta) { SetPercentParamDelta(ParamKind::Stat, delta); }                     \
  void SetPercent##Stat##DeltaReciprocal(int32_t delta) { SetPercentParamDeltaReciprocal(ParamKind::Stat, delta); } \
  void SetPercent##Stat##Rate(float rate) { SetPercentParamRate(ParamKind::Stat, rate); }                           \
  void SetPercent##Stat##RateReciprocal(float rate) { SetPercentParamRateReciprocal(ParamKind::Stat, rate); }       \
  void SetTurnPercent##Stat##Delta(int32_t delta) { SetTurnPercentParamDelta(ParamKind::Stat, delta); }             \
  void SetTurnPercent##Stat##DeltaReciprocal(int32_t delta) {                                                       \
    SetTurnPercentParamDeltaReciprocal(ParamKind::Stat, delta);                                                     \
  }                                                                                                                 \
  void SetTurnPercent##Stat##Rate(float rate) { SetTurnPercentParamRate(ParamKind::Stat, rate); }                   \
  void SetTurnPercent##Stat##RateReciprocal(float rate) { SetTurnPercentParamRateReciprocal(ParamKind::Stat, rate); }
  BATTLE_UNIT_STAT(Hp, hp)
  BATTLE_UNIT_STAT(Patk, patk)
  BATTLE_UNIT_STAT(Pdef, pdef)
  BATTLE_UNIT_STAT(Matk, matk)
  BATTLE_UNIT_STAT(Mdef, mdef)
  BATTLE_UNIT_STAT(Agi, agi)
  BATTLE_UNIT_STAT(Move, move)
#undef BATTLE_UNIT_STAT

  int32_t Hp() const { return GetParam(ParamKind::Hp); }
  int32_t Patk() const { return GetParam(ParamKind::Patk); }
  int32_t Pdef() const { return GetParam(ParamKind::Pdef); }
  int32_t Matk() const { return GetParam(ParamKind::Matk); }
  int32_t Mdef() const { return GetParam(ParamKind::Mdef); }
  int32_t Agi() const { return GetParam(ParamKind::Agi); }
  /// A curse decides alone.
  int32_t Move() const;

  // These keep what the maximum gains as current HP.
  void SetPercentHpDeltaWithCurrentHp(int32_t delta);
  void SetPercentHpDeltaWithCurrentHpReciprocal(int32_t delta);
  void SetPercentHpRateWithCurrentHp(int32_t rate);
  void SetPercentHpRateWithCurrentHpReciprocal(int32_t rate);
  void setHpWithCurrentHpBefore() { m_TmpHp = Hp(); }
  void setHpWithCurrentHpAfter();

  float HpRate() const { return float(CurrentHp()) * 100 / float(Hp()); }
  int32_t GetPower() const;
  int32_t AtkMax() const { return std::max(Patk(), Matk()); }
  int32_t DefMax() const { return std::max(Pdef(), Mdef()); }
  /// Physical or magical, as the attribute is; 0 for one that is neither.
  int32_t GetAtk(Data::DamageAttribute::E damageAttribute) const;
  int32_t GetDef(Data::DamageAttribute::E damageAttribute) const;

  // --- hit points and state ---
  int32_t CurrentHp() const { return entityUnit->currentHp; }
  void SetCurrentHp(int32_t value) { entityUnit->currentHp = value; }
  static int32_t ClampCurrentHp(int32_t currentHp, int32_t hp) { return std::clamp(currentHp, 0, std::max(hp, 0)); }
  /// Nothing for a unit that isn't alive; so does `Damage`.
  void Heal(int32_t heal);
  void Damage(DamageKind kind, int32_t damage);
  /// It dies, or escapes.
  void Leave(DamageKind damageKind);
  /// Brings it back with a share of its HP, in percent. It rises at the turn's end.
  void Revive(int32_t hpRate);
  int32_t CalculateRevivedCurrentHp(int32_t hpRate) const;

  Battle::UnitState UnitState() const { return entityUnit->unitState; }
  void SetUnitState(Battle::UnitState state) { entityUnit->unitState = state; }
  bool IsSortie() const { return UnitState() != Battle::UnitState::Ready; }
  bool IsAlive() const { return UnitState() == Battle::UnitState::Alive; }
  bool IsDead() const { return UnitState() == Battle::UnitState::Dead; }
  bool IsRevive() const { return UnitState() == Battle::UnitState::Revive; }
  bool IsEscaped() const { return UnitState() == Battle::UnitState::Escaped; }
  /// Also before it has come.
  bool IsLeft() const { return !IsAlive() && !IsRevive(); }
  bool isHaveRevived() const { return !IsRevive() && revivedNum() > 0; }
  bool IsNowTurnLeave() const;

  // To read and to write:
  int32_t& actTurnNum() const { return entityUnit->actTurnNum; }
  int32_t& totalActTurnNum() const { return entityUnit->totalActTurnNum; }
  int32_t& revivedNum() const { return entityUnit->revivedNum; }
  int32_t& leaveTurnNum() const { return entityUnit->leaveTurnNum; }
  int32_t& preSecretGaugeValue() const { return entityUnit->preSecretGaugeValue; }
  int32_t& secretGaugeValue() const { return entityUnit->secretGaugeValue; }
  float& MapEffectRate() const { return entityUnit->UnitEvent.mapEffectRate; }
  int32_t& ReviveDeltaRate() const { return entityUnit->UnitEvent.reviveDeltaRate; }
  EntityData::UnitEvent& EntityUnitEvent() const { return entityUnit->UnitEvent; }
  EntityData::UnitArms& entityUnitArms() const { return entityUnit->UnitArms; }
  Battle::UnitParamEffect& UnitParamEffect() const { return entityUnit->ParamEffect; }

  /// Multiplies every heal that the unit receives. What could not be undone is ignored, both ways: deltas below -99
  /// and rates of 0 or less.
  float FinalHealRate() const { return entityUnit->ParamEffect.FinalHealRate; }
  void SetFinalHealRate(int32_t rate);
  void SetFinalHealRateDelta(int32_t delta);
  void SetFinalHealRateReciprocal(int32_t rate);
  void SetFinalHealRateDeltaReciprocal(int32_t delta);

  // --- resistances ---
  using AttributeResists = std::vector<Data::AttributeResist>;
  using DebuffResists = std::vector<Data::DebuffResist>;
  /// In percent; 100 for what the unit has no entry for.
  int32_t GetAttributeResistDamageRate(RixDef::Unit::Attribute attribute) const;
  int32_t GetRndRateDebuffResist(RixDef::Battle::DebuffStatusCategory category) const;
  const AttributeResists& GetArmsAttributeResist(Data::EquipmentType equipmentType) const;
  const DebuffResists& GetArmsDebuffResist(Data::EquipmentType equipmentType) const;

  AttributeResists charaAttributeResist, armsAllAttributeResist, allAttributeResist;
  DebuffResists charaDebuffResist, armsAllDebuffResist, allDebuffResist;

  // --- status events: BattleUnitEvents.cpp ---
  /// Tells whether the event is on its way. With a giving unit, chance and resistance have a say.
  bool ReserveEvent(ReservePtr data, const BattleUnit* giveUnit, int32_t rndRate);
  bool ReserveEvent(EventId id, const BattleUnit* giveUnit);
  /// An event of a saved battle.
  bool ReserveEvent(const EntityData::Event& entityEvent);
  bool checkRegisterRate(EventId id, const BattleUnit* giveUnit, int32_t rndRate) const;
  std::vector<ReservePtr> GetReserveEventData() const { return m_ReserveEventData; }
  void RemoveReserveEventData(const std::vector<ReservePtr>& dataArray);
  void ClearReserveEventData() { m_ReserveEventData.clear(); }
  void AttachEventAll();
  /// At once, and without chance at 100 percent. True when it was added, or gave a stack to one that was there.
  bool AttachEventForce(ReservePtr data, const BattleUnit* giveUnit, int32_t rndRate);
  /// Takes the map effect of the cell that it stands on, in place of the one it has.
  void AttachedMapEffect();
  int32_t GetGiveEventRate(EventId id) const;
  static bool isHitRand(int32_t rndRate);
  static int32_t MakeRand();

  void TurnStartInitEvent();
  void AcitveTurnEndInitEvent();  // sic
  void WakeUp(Timing timing);
  void ActiveEvent(Timing timing);

  /// True when it has ended any.
  bool CancelEvent(CancelTiming timing, const BattleUnit& triggerUnit, const CancelDamagedData* data = nullptr);
  std::vector<bool> CancelEvent(CancelTiming timing, const BattleUnit& triggerUnit, const CancelDamagedData* data,
                                const Ids& ids);
  std::vector<bool> CancelEvent(CancelTiming timing, const BattleUnit& triggerUnit, const CancelDamagedData* data,
                                const std::vector<std::string>& eventUniqueTags);
  bool CancelEvent(CancelTiming timing, const BattleUnit& triggerUnit, const CancelDamagedData* data, EventKind kind,
                   Group groupNo = Group::None);
  /// Without their finish: what they have done stays.
  void RemoveEvent(const std::vector<std::string>& eventTags);
  void AddStackNum(int32_t addNum, const Ids& ids);
  void ReduceStackNum(int32_t reduceNum, const Ids& ids);
  void ReduceStackNum(int32_t reduceNum, EventKind kind, Group groupNo = Group::None);
  static Ids GetEventIds(EventKind kind, Group groupNo = Group::None);
  /// Sets its charms off, each with more damage.
  void BlowUpBomb(int32_t addDamageRate);

  /// The first one, or null; it may have no stacks left.
  EventBase* GetEvent(EventId id) const;
  template <class T>
  T* GetEvent(EventId id) const {
    return dynamic_cast<T*>(GetEvent(id));
  }
  Events GetEventArray(EventId id) const { return GetEventArray(Ids{id}); }
  Events GetEventArray(const Ids& ids) const;
  template <class T>
  std::vector<T*> GetEventArray(EventId id) const;
  /// Only with stacks left.
  bool ExistsEvent(EventId id) const;
  bool ExistsEventAnd(std::span<const EventId> ids) const;
  bool ExistsEventOr(std::span<const EventId> ids) const;
  /// Each once.
  Ids HasEventIds() const;
  /// One for each event.
  Ids HasEventIds(EventKind kind) const;
  Ids HasEventIdsWithoutDuplicated(EventKind kind) const;
  Events HasEvents() const { return m_UnitEventList; }
  int32_t HasCountEvent(EventKind kind) const { return int32_t(HasEventIds(kind).size()); }
  int32_t HasCountEvent(EventId id) const;
  /// None: of any kind.
  bool IsNowTurnRegisteredEvent(EventKind kind) const;
  std::vector<RixDef::Unit::State> GetUnitStateArray() const;

  // --- skills: BattleUnitSkills.cpp ---
  using SkillPtr = std::shared_ptr<SkillBase>;
  /// The record has to live as long as the unit.
  bool RegisterSkill(SkillParam::Owner owner, SkillKind kind, SkillRecord skillData, int32_t skillLv);
  static SkillPtr createSkillClass(int32_t skillTypeId, const SkillBase::CtorDataBase& ctorData);
  static void checkSkillData(SkillRecord skillData);
  void ActiveSkill(Timing timing, const EnableActiveDamaged* data = nullptr);
  void ActiveSkill(Timing timing, SkillParam::UniqueKind uniqueKind, const EnableActiveDamaged* data = nullptr);
  void InvokeSkillAttack();
  /// Null for a skill that it doesn't have.
  SkillBase* GetSkillClass(SkillParam::Owner owner, SkillKind kind) const;
  SkillRecord GetSkillData(SkillParam::Owner owner, SkillKind kind) const;
  bool IsSetSkill(SkillParam::Owner owner, SkillKind kind) const;
  std::string GetSkillDescription(SkillParam::Owner owner, SkillKind kind) const;
  std::string GetSelfSkillDescription(SkillKind kind) const {
    return GetSkillDescription(SkillParam::Owner::Main, kind);
  }
  void InvalidatePassiveSkill();
  int32_t CountSkillDic() const { return int32_t(skillDic.size()); }

  // Only the two special skills have a recast: turns to wait until they can be used again.
  int32_t GetSkillRecastDirect(SkillKind kind) const;  // 0, or minus the turns to wait
  int32_t GetSkillRecastRemain(SkillKind kind) const { return -GetSkillRecastDirect(kind); }
  int32_t GetSkillRecast(SkillKind kind) const;  // turns waited
  /// The full wait starts.
  void EmptySkillRecast(SkillKind kind);
  void EmptySkillRecastAll();
  void DecreaseRecast(SkillKind kind, int32_t value);
  void DecreaseRecastAll(int32_t value);
  void IncreaseRecast(SkillKind kind, int32_t value);
  void IncreaseRecastAll(int32_t value);
  float GetRecastPer(SkillKind kind) const;  // 0 to 1
  float GetRecastRate(SkillKind kind) const { return GetRecastPer(kind) * 100; }
  bool IsAboveRecastRate(SkillKind kind, float rate) const { return rate <= GetRecastRate(kind); }

  int32_t GetSecretGaugeMax() const;
  void AddSecretGauge(SecretGaugeParam::AddType type, float baseValue);
  void AddSecretGaugeDirect(int32_t add);
  /// In percent of what the secret skill takes.
  void AddSecretGaugeDirectRate(int32_t rate);
  void SetSecretGaugeValueDirect(int32_t value);
  float GetSecretGaugeRate() const;  // 0 to 1
  bool isFullSecretGauge() const { return secretGaugeValue() >= GetSecretGaugeMax(); }
  /// The latest action has filled it.
  bool IsSecretGaugeFulledTurn() const { return isFullSecretGauge() && preSecretGaugeValue() < GetSecretGaugeMax(); }
  void ResetSecretGauge() { secretGaugeValue() = 0; }

  bool IsEnableActiveCommand(SkillKind kind) const;
  bool IsEnableSpecial1Skill() const { return IsEnableSpecialSkill(SkillKind::ActiveSpecial1); }
  bool IsEnableSpecial2Skill() const { return IsEnableSpecialSkill(SkillKind::ActiveSpecial2); }
  bool IsEnableSecretSkill() const;
  bool IsEnableCoopSkill() const;

  // --- arms effects: BattleUnitSkills.cpp ---
  using ArmsPtr = std::shared_ptr<ArmsBase>;
  using ArmsEffectPtr = std::shared_ptr<const Data::M_arms_effect>;
  bool RegisterArms(Data::EquipmentType equipmentType, UnitArmsParam::EffectType id, ArmsEffectPtr armsEffect);
  /// An effect of a saved battle.
  bool RegisterArms(Data::EquipmentType equipmentType, const EntityData::Arms& entityArms, ArmsEffectPtr armsEffect);
  void ActiveArms(Timing timing);
  const std::vector<ArmsPtr>& Arms() const { return m_ArmsList; }
  std::vector<AttributeDamageUpBase*> GetArmsAttributeDamageUp() const;
  template <class F>
  std::vector<ArmsPtr> findAllArms(F&& predicate) const {
    std::vector<ArmsPtr> found;
    std::ranges::copy_if(m_ArmsList, std::back_inserter(found), predicate);
    return found;
  }

  std::shared_ptr<EntityData::Unit> entityUnit;

 private:
  bool IsAttachRandom(const BattleUnit* giveUnit, EventId id, int32_t rndRate) const;
  bool isCorrectReserveEventData(const ReserveEventData* data);
  bool AttachEvent(const ReserveEventData& data);
  EventPtr createEventClass(const ReserveEventData& data);
  enum class Added { New, Stack, No };
  Added addEventClass(const EventPtr& event);
  std::vector<bool> cancelEventLocal(CancelTiming timing, const BattleUnit& triggerUnit, const Events& candidates,
                                     const CancelDamagedData* data);
  EventPtr FindEvent(std::string_view eventTag) const;
  void finishEventLocal(EventPtr event);
  void ActiveSkill(SkillBase& skill, Timing timing, const EnableActiveDamaged* data);
  bool IsEnableSpecialSkill(SkillKind kind) const;
  void InitArms();
  bool registerArmsLocal(Data::EquipmentType equipmentType, UnitArmsParam::EffectType id, ArmsEffectPtr armsEffect,
                         const std::string& armsUniqueTag);
  void MultiplyFinalHealRate(int32_t numerator, int32_t denominator);

  ControlType m_ControlType = ControlType::None;
  int32_t m_TmpHp = 0;
  std::map<Data::EquipmentType, AttributeResists> m_ArmsAttributeResist;
  std::map<Data::EquipmentType, DebuffResists> m_ArmsDebuffResist;
  std::vector<ArmsPtr> m_ArmsList;
  std::vector<ReservePtr> m_ReserveEventData;
  Events m_UnitEventList;
  OrderedMap<SkillParam::UniqueKind, SkillPtr> skillDic;
};

template <class T>
std::vector<T*> BattleUnit::GetEventArray(EventId id) const {
  std::vector<T*> found;
  for (const EventPtr& event : GetEventArray(id)) {
    if (T* fitting = dynamic_cast<T*>(event.get())) found.push_back(fitting);
  }
  return found;
}

}  // namespace Tessmoor::Rix::Battle
