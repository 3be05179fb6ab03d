#pragma once
#include <list>

#include "base/SingletonComponent.h"
#include "battle/model/AnimationScenario.h"
#include "battle/model/BattleInitData.h"

namespace Tessmoor::Rix::Battle {

/// A unit that enters the field.
struct SortieData {
  std::string uniqueTag;
  Vec2 pos;
};
/// A unit that has left it.
struct DefeatData {
  std::string uniqueTag;
};
/// A unit that has come back, and where.
struct ReviveData {
  std::string uniqueTag;
  Vec2 pos;
};

/// All units of a battle: the players' first, then the enemies, and never in another order, since it breaks ties
/// everywhere. Skills and events act on units through it. What it offers is given; not all of it is used.
class BattleUnitManager : public SingletonComponent<BattleUnitManager> {
 public:
  using Match = std::function<bool(const BattleUnit&)>;
  using Tags = std::vector<std::string>;
  using Flags = std::vector<bool>;
  using DamageKind = RixDef::Battle::DamageKind;
  using HealKind = RixDef::Battle::HealKind;

  void Init() { ClearUnitList(); }
  /// Builds, equips and, in a resumed battle, restores the units of the record. False when the snapshot lacks one.
  bool SetUnitList(const BattleInitData& battleInitData);
  void AddUnitList(UnitPtr battleUnit);
  void ClearUnitList();

  // --- queries, in the order of the list ---
  const Units& GetAllUnits() const { return unitList; }
  /// Throws when there is none.
  BattleUnit* GetUnit(std::string_view uniqueTag) const;
  BattleUnit* GetUnit(UnitType unitType, std::string_view tUnitId) const;
  /// The first that fits, or null.
  BattleUnit* GetUnit(const Match& match) const;
  Units GetUnits(const Match& match) const;
  Units GetUnits(UnitType unitType) const;
  Units GetUnits(const Tags& uniqueTags) const;
  Units GetUnits(Vec2 pos) const;
  Units GetPlayerUnits() const { return GetUnits(UnitType::Player); }
  Units GetEnemyUnits() const { return GetUnits(UnitType::Enemy); }
  Units GetAliveAllUnits() const;
  Units GetAliveUnits(UnitType unitType) const;
  /// On the field are those alive and those who have left it in this turn.
  static bool isFiledUnit(const BattleUnit& unit);  // sic
  Units GetFieldAllUnits() const;
  BattleUnit* GetFieldUnit(std::string_view uniqueTag) const;
  Units GetFieldUnit(UnitType unitType) const;
  Units GetDispAllUnits() const;
  // Allies include the unit, members don't.
  Units GetAllyAllUnits(const BattleUnit& unit) const;
  Units GetAllyAllAliveUnits(const BattleUnit& unit) const;
  Units GetAllyMemberUnits(const BattleUnit& unit) const;
  Units GetAllyMemberAliveUnits(const BattleUnit& unit) const;
  Units GetRivalAllUnits(const BattleUnit& unit) const;
  Units GetRivalAllAliveUnits(const BattleUnit& unit) const;
  /// Have been on the field and aren't alive.
  Units GetDeadUnitAll() const;
  Units GetDeadUnits(UnitType unitType) const;
  /// Have left in this turn, and aren't reviving.
  Units GetNowDeadUnits() const;
  Units GetNowDeadUnits(UnitType unitType) const;
  Units GetNowDeadUnits(DamageKind mask) const;
  /// The same with those that are reviving.
  Units GetNowIncompleteDeadUnits() const;
  Units GetNowIncompleteDeadUnits(UnitType unitType) const;
  template <class... T>
  int32_t GetNowDeadUnitNum(T... filter) const {
    return int32_t(GetNowDeadUnits(filter...).size());
  }
  int32_t CountUnit(UnitType unitType) const { return int32_t(GetUnits(unitType).size()); }
  int32_t CountUnit(UnitType unitType, UnitState state) const;
  Tags GetAliveIds(UnitType unitType) const;  // `tUnitId`s
  Tags GetDeadIds(UnitType unitType) const;
  /// Throws beyond the end.
  const std::string& GetUniqueTag(UnitType unitType, size_t index) const;
  /// The buddy of the unit, or null.
  BattleUnit* GetSubUnit(std::string_view uniqueTag) const;
  bool IsMemberAllStone(UnitType unitType) const;
  /// The ally whose hits the unit takes, or null.
  BattleUnit* GetScapegoatUnit(const BattleUnit& unit) const;

  // --- who has come and gone; the battle's flow shows it and clears the lists ---
  void AddSortieData(std::string uniqueTag, Vec2 pos) { sortieList.push_back({std::move(uniqueTag), pos}); }
  std::vector<SortieData> GetSortieAllData() const { return sortieList; }
  void ClearSortieData() { sortieList.clear(); }
  void AddDefeatData(std::string uniqueTag) { defeatList.push_back({std::move(uniqueTag)}); }
  void RemoveDefeatData(std::string_view uniqueTag);
  std::vector<DefeatData> GetDefeatAllData() const { return defeatList; }
  void ClearDefeatData() { defeatList.clear(); }
  void AddReviveData(std::string uniqueTag, Vec2 pos) { reviveList.push_back({std::move(uniqueTag), pos}); }
  std::vector<ReviveData> GetReviveAllData() const { return reviveList; }
  void ClearReviveData() { reviveList.clear(); }

  // --- whom a skill reaches: UnitSelection.cpp ---
  // `unitPos` is where the unit is taken to stand, `attackPos` what it aims at.
  Units GetSelectableUnit(BattleUnit& unit, Vec2 attackPos, SkillBase& skillClass, int32_t range) const;
  Units GetSelectableUnit(BattleUnit& unit, Vec2 attackPos, SkillBase& skillClass) const;
  Units GetSelectableUnit(BattleUnit& unit, Vec2 unitPos, Vec2 attackPos, SkillBase& skillClass, int32_t range) const;
  Units GetSelectableUnit(BattleUnit& unit, SkillBase& skillClass, int32_t range) const;
  /// Without a skill: everybody in reach.
  Units GetSelectableUnit(BattleUnit& unit, Vec2 attackPos, int32_t range) const;
  Units GetUnitInSkillRange(BattleUnit& activeUnit, SkillBase& skillClass, int32_t range) const;
  /// None: the tap has decided nothing. Empty: it has, and no unit is a target.
  std::optional<Units> GetTargetableUnitByTapPos(Vec2 tapPos, const BattleUnit& activeUnit,
                                                 const Units& selectableUnits, TargetKind targetKind,
                                                 const Cells& imapctRange) const;
  // Alive units; None means both sides.
  Units GetUnitsRange(Vec2 pos, float range, UnitType unitType) const;
  Units GetUnitsHorizon(const std::vector<int32_t>& yArray, UnitType unitType) const;
  Units GetUnitsHorizon(int32_t y, UnitType unitType) const { return GetUnitsHorizon(std::vector{y}, unitType); }
  Units GetUnitsDiamondRange(Vec2 pos, int32_t range, UnitType unitType) const;
  /// The first of the nearest, or null.
  BattleUnit* GetNearestRivalUnit(const BattleUnit& unit) const;

  // --- events on units: UnitEventRegistration.cpp ---
  /// Puts an event on each target and records what is shown. Tells for each whether it has landed. The giving unit may
  /// be null: then no chance is involved.
  Flags RegisterEvent(RegisterType registerType, Timing registerTiming, EventId id, ActionRoot& registerRoot,
                      ScenarioTiming timing, EventParam eventParam, int32_t rndRate, BattleUnit* activeUnit,
                      const Units& targetUnits);
  Flags RegisterEvent(RegisterType registerType, Timing registerTiming, EventId id, ActionRoot& registerRoot,
                      ScenarioTiming timing, EventParam eventParam, BattleUnit* activeUnit, const Units& targetUnits) {
    return RegisterEvent(registerType, registerTiming, id, registerRoot, timing, std::move(eventParam),
                         UnitEventParam::kRndRate100, activeUnit, targetUnits);
  }
  Flags RegisterNextAttack(BattleUnit& activeUnit, const Units& targetUnits);
  void WakeUpEvent(Timing wakeUpTiming, const Units& masterUnits);
  void ActiveEvent(Timing timing, const Units& masterUnits);

  // --- direct effects of skills: UnitEffects.cpp. They fit `SkillParam::AffectedUnitFunc`. ---
  Flags ReleaseBuff(ActionRoot& root, ScenarioTiming timing, BattleUnit& activeUnit,
                    const SkillParam::AffectedTargets& targets);
  Flags ReleaseDebuff(ActionRoot& root, ScenarioTiming timing, BattleUnit& activeUnit,
                      const SkillParam::AffectedTargets& targets);
  Flags ReduceDebuffStack(ActionRoot& root, ScenarioTiming timing, BattleUnit& activeUnit,
                          const SkillParam::AffectedTargets& targets);
  Flags DecreaseRecastAll(ActionRoot& root, ScenarioTiming timing, BattleUnit& activeUnit,
                          const SkillParam::AffectedTargets& targets);
  Flags IncreaseRecastAll(ActionRoot& root, ScenarioTiming timing, BattleUnit& activeUnit,
                          const SkillParam::AffectedTargets& targets);
  Flags DecreaseWait(ActionRoot& root, ScenarioTiming timing, BattleUnit& activeUnit,
                     const SkillParam::AffectedTargets& targets);
  Flags BlowUpBomb(ActionRoot& root, ScenarioTiming timing, BattleUnit& activeUnit,
                   const SkillParam::AffectedTargets& targets);
  void Revive(ScenarioTiming timing, ActionRoot& root, BattleUnit& activeUnit, const Units& targetUnits,
              int32_t hpRate);

  // --- what the battle's flow drives: UnitEffects.cpp ---
  /// Applies the recorded damage. True when there was any.
  bool ReflectDamageData(DamageKind kind);
  bool ReflectAllDamageData() { return ReflectDamageData(DamageKind::All); }
  bool ReflectHealData(HealKind kind);
  bool ReflectAllHealData() { return ReflectHealData(HealKind::All); }
  void ActiveSkill(Timing timing, const EnableActiveDamaged* data, const Units& units);
  void ActiveSelectedCommandSkill();
  /// After deaths by damage of these kinds.
  void ActiveSkillDeadUnit(DamageKind deadByDamageKind);
  void ActiveArms(Timing timing);
  Units GetActiveArmsUnits(Timing timing) const;
  void TurnStartInit();
  void ActiveTurnEndInit();
  void TurnDecreaseRecast(int32_t value);

  // --- the units' objects, and how their conditions look: presentation/UnitStates.cpp ---
  void AddUnitObject(const std::string& uniqueTag, Node& obj) { unitObjectDic[uniqueTag] = &obj; }
  /// Null for a unit without one.
  Node* GetUnitObject(std::string_view uniqueTag) const;
  /// False, and a place far away, for a unit without an object.
  bool GetUnitWorldPos(const BattleUnit& unit, Vec3& worldPos) const;
  /// The effects of all conditions that the unit could get, hidden.
  void GenerateStateObject(const BattleUnit& battleUnit);
  /// Motion and effect of each unit on the field follow its strongest condition.
  void ReflectUnitStateMotion(bool isForceStateEffect = false);
  void VisibleUnitState(bool visible, const Units& units);
  static RixDef::Unit::State getHigherPriorityState(const std::vector<RixDef::Unit::State>& stateArray);

 private:
  struct Registration;
  struct StateEffectData {
    RixDef::Unit::State state = RixDef::Unit::State::None;
    std::map<RixDef::Unit::State, Ref<Node>> objects;
    void Show(bool visible);
  };

  static void setUnitStateMotion(const std::string& uniqueTag, RixDef::Unit::State state);
  void setUnitState(const std::string& uniqueTag, RixDef::Unit::State state);

  /// False when a resumed battle doesn't know the unit.
  bool InitUnit(const UnitPtr& unit, UnitType unitType, const UnitPtr& subUnit);
  void registerSkillLocal(BattleUnit& unit);
  void registerBuddySkill(BattleUnit& mainUnit, const BattleUnit* buddyUnit,
                          const std::vector<PlayerUnitCoopSkill>& coopSkills);
  void registerArmsLocal(BattleUnit& unit);
  void registerEventLocal(BattleUnit& unit);
  Units getUnitInSkillRangeLocal(BattleUnit& activeUnit, Vec2 unitPos, Vec2 attackPos, SkillBase* skillClass,
                                 int32_t range) const;
  Flags registerEventLocal(const Registration& registration);
  static Flags ReleaseEvents(EventKind kind, const SkillParam::AffectedTargets& targets, Units& released);

  Units unitList;
  std::vector<UnitPtr> m_Owned;  // keeps the units alive
  std::list<Data::ActiveSkill> m_CoopSkills;
  std::map<std::string, UnitPtr, std::less<>> subUnitDic;
  std::vector<SortieData> sortieList;
  std::vector<DefeatData> defeatList;
  std::vector<ReviveData> reviveList;
  std::map<std::string, Ref<Node>, std::less<>> unitObjectDic;
  std::map<std::string, StateEffectData> m_UnitStateEffect;
};

}  // namespace Tessmoor::Rix::Battle
