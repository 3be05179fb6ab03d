#pragma once
#include "base/SingletonComponent.h"
#include "battle/model/DamageData.h"
#include "battle/model/EntityData.h"
#include "core/records/ClanRecords.h"

namespace Tessmoor::Rix::Battle {

class BattleInitData;
struct EnemyAppearance;

/// What the whole battle knows: which battle it is, whose turn, the chosen command and its targets, the damage and
/// heals of the running action, the log, and who comes out on top.
class BattleManager : public SingletonComponent<BattleManager> {
 public:
  using SkillKind = RixDef::Skill::Kind;
  using DamageKind = RixDef::Battle::DamageKind;
  using HealKind = RixDef::Battle::HealKind;
  using BattleType = RixDef::Battle::BattleType;
  using AutoPlayKind = RixDef::Battle::AutoPlayKind;
  using Tags = std::vector<std::string>;
  using Numbers = std::vector<int32_t>;
  enum class Result : int32_t { None, Win, Lose, Withdraw };
  enum class TapPosKind : int32_t { None, SelectTarget };
  struct TurnStartData {
    Vec2 activeUnitPos = {-1, -1};
  };

  BattleManager();
  ~BattleManager() override;

  // --- the battle ---
  void Init();
  /// From the server's record.
  void SetBattleData(const BattleInitData& initData);
  const std::string& GetBattleId() const { return System().requestInitData.battle_id; }
  /// Takes the turn counter, the order of turns and the log from the snapshot.
  void LinkEntitySystem();
  BattleType battleType = BattleType::None;
  int32_t stageId = 0;
  int32_t backgroundId = 0;
  std::string bgm;
  int32_t clearConditional = 0;  // above 0: only stone wins
  Result battleResult = Result::None;
  bool IsTutorial() const { return battleType == BattleType::Tutorial; }
  /// The clan's facilities that count for a side.
  void AddClanCircleData(UnitType unitType, const std::vector<Data::MClanCircleLv>& levels);
  const std::vector<Data::MClanCircleLv>& GetClanCircleData(UnitType unitType) const;
  void SetBattlePause(bool isPause);

  // How it stands. Victory is asked for first: a turn that leaves nobody is won.
  bool IsFulfillWithdraw() const { return battleResult == Result::Withdraw; }
  bool IsFulfillWin() const;
  bool IsFulfillLose() const;
  bool IsWinResult() const { return battleResult == Result::Win; }
  bool IsLoseResult() const { return battleResult == Result::Lose || battleResult == Result::Withdraw; }

  // --- turns ---
  int32_t nowTurnNum() const { return System().turnNum; }
  void TurnCountUp() { ++System().turnNum; }
  /// Forgets the targets, the records and the drops of the turn before.
  void TurnStartInit();
  const TurnStartData& turnStartData() const { return m_TurnStartData; }
  void UpdateTurnStartData(Vec2 activeUnitPos) { m_TurnStartData.activeUnitPos = activeUnitPos; }
  /// Null before the first turn.
  BattleUnit* ActiveUnit() const;
  bool IsActiveUnit(const BattleUnit& unit) const;
  bool IsHumanTurn() const;
  bool IsNpcTurn() const;
  ReattackData& reattackData() const { return System().reattackData; }
  /// The acting unit acts once more.
  bool IsReattack() const;

  // --- the order of turns: BattleManagerOrder.cpp. Who has the smallest wait acts, and then waits the longer the
  // heavier its action and the slower the unit is. ---
  void AddWaitData(const std::string& uniqueTag, int32_t agi);
  /// Null for a unit that isn't waiting.
  WaitData* GetWaitData(std::string_view uniqueTag) const;
  /// Null beyond the end.
  WaitData* GetWaitData(int32_t index) const;
  const std::vector<WaitData>& GetWaitAllData() const { return System().waitList; }
  /// Throws when nobody is left.
  const WaitData& GetActiveUnitWaitData() const { return System().waitList.at(0); }
  /// Nothing for a unit that isn't waiting.
  void SetWaitData(std::string_view uniqueTag, WaitData data);
  /// False for a unit that isn't waiting.
  bool DecreaseWait(std::string_view uniqueTag, int32_t value);
  void SortWaitList();
  /// The first one's wait becomes 0, and the others keep their distance.
  void SubtractionWaitList();
  void AddTotalWait(int32_t wait) { System().totalWait += wait; }
  /// What the chosen command costs the acting unit.
  int32_t CalcActiveUnitAddWait() const;
  void AddWaitForActiveUnit();
  /// Drops those who have left the field.
  void RemoveWaitData();

  // Enemies that aren't there from the start: BattleManagerOrder.cpp.
  void SetEnemyAppearanceData(const std::vector<EnemyAppearance>& enemyAppearances);
  void InitEnemyAppearance();
  /// Sets those aside whose time has come; they enter when it is resolved.
  void TriggerEnemyAppearance();
  void ResolveEnemyAppearance();

  // --- the player: BattleManagerAutoPlay.cpp ---
  AutoPlayKind autoPlayKind() const { return m_AutoPlayKind; }
  /// The button was pressed. What that means depends on what the interface is showing.
  void ReflectClickedBtnAutoPlay();
  /// At a turn's start: what was pressed during the action before counts now.
  void ReflectReserveAutoPlay();
  void ForceReflectAutoPlay(AutoPlayKind kind);
  void SetPlayerControlType(ControlType controlType);
  /// Of the whole game's clock.
  void ChangeAllBattleSpeed(float factor);
  float AllBattleSpeed() const { return m_AllBattleSpeed; }
  /// Plays at normal speed until it is restored.
  void DefaultBattleSpeed();
  void RestoreBattleSpeed();

  // The field cells last tapped, or no place.
  Vec2 tapPos, longTapPos;
  void ResetTapPos();
  bool isEnableTapUnitSelectPosCommand = true;  // the tutorial forbids it
  bool IsSlide() const;
  void SetIsEnableDrag(bool enable);

  // --- the chosen command ---
  void SetSelectedCommandSkill(SkillKind kind) { m_SelectedCommandSkillKind = kind; }
  SkillKind selectedCommandSkillKind() const { return m_SelectedCommandSkillKind; }
  /// Null, like the record, when the unit waits.
  SkillBase* selectedCommandSkillClass() const;
  const Data::ActiveSkill* selectedCommandSkill() const;
  TargetKind selectedCommandSkillTargetKind() const;
  void AddTargetUnit(const Units& units);
  void RemoveTargetUnit(const Units& units);
  const Units& GetTargetUnitAll() const { return m_TargetUnitList; }
  void ClearTargetUnit() { m_TargetUnitList.clear(); }
  /// Notes how full the acting unit's gauge is before its action changes it.
  void UpdatePreSecretGaugeValue();
  /// `kFieldOutPos` when nothing has been tapped.
  Vec2 GetTapPosLog(TapPosKind kind) const;
  void SetTapPosLog(TapPosKind kind, Vec2 pos);

  // --- damage and heals of the running action: BattleManagerRecords.cpp. A mask finds the kinds that lie in it. ---
  void AddDamageData(DamageKind kind, Timing timing, Data::DamageAttribute::E damageAttribute, int64_t id,
                     bool isDirect, const BattleUnit* activeUnit, const BattleUnit& targetUnit, Numbers damages);
  void AddDamageData(DamageKind kind, Timing timing, Data::DamageAttribute::E damageAttribute, int64_t id,
                     bool isDirect, const BattleUnit* activeUnit, const Units& targetUnits,
                     std::vector<Numbers> damages);
  /// Valid until records are added or removed.
  std::vector<DamageData*> GetDamageData(DamageKind mask);
  std::vector<DamageData*> GetDamageData(DamageKind mask, int64_t id);
  /// Those that hurt the unit.
  std::vector<DamageData*> GetDamageData(std::string_view uniqueTag, DamageKind mask);
  int32_t GetDamageSum(std::string_view uniqueTag, DamageKind mask);
  int32_t GetDamageSum(std::string_view uniqueTag, DamageKind mask, int64_t id);
  int32_t GetAllDamageSum(std::string_view uniqueTag) const;
  void RewriteDamage(DamageKind mask, int64_t id, std::string_view uniqueTag, const Numbers& damages);
  void RewriteDamage(DamageKind mask, std::string_view uniqueTag, const Numbers& damages);
  /// Takes the unit out of the records. None: of any kind; an id below 1: with any id.
  void ClearDamage(std::string_view uniqueTag, DamageKind mask, int64_t id);
  void ClearDamageAll() { m_DamageList.clear(); }

  /// At least 1 is healed.
  void AddHealData(HealKind kind, int64_t id, const BattleUnit* activeUnit, const BattleUnit& targetUnit, int32_t heal);
  std::vector<HealData*> GetHealData(HealKind mask);
  std::vector<HealData*> GetHealData(HealKind mask, int64_t id);
  int32_t GetHealSum(std::string_view uniqueTag, HealKind mask);
  int32_t GetHealSum(std::string_view uniqueTag, HealKind mask, int64_t id);
  int32_t GetAllHealSum(std::string_view uniqueTag) const;
  void ClearHeal(HealKind mask);
  void ClearHealAll() { m_HealList.clear(); }

  // --- the log: BattleManagerRecords.cpp ---
  void TurnStartLog();
  void AddMoveLog(std::string unitTag, Vec2 beforePos, Vec2 afterPos);
  void AddSkillActiveLog(const BattleUnit& activeUnit, int64_t skillId, SkillParam::UniqueKind uniqueKind);
  /// Only buffs, debuffs and map effects.
  void AddEventRegisterLog(const BattleUnit& unit, EventId eventId);
  void AddDamageLog(DamageKind kind, Data::DamageAttribute::E damageAttribute, int64_t id, std::string attackUnitTag,
                    Tags targetUnitTag, Numbers damage);
  void AddDeadLog(std::string attackUnitTag, Tags targetUnitTag);
  void AddHealLog(HealKind kind, int64_t id, std::string attackUnitTag, Tags targetUnitTag, Numbers heal);
  void AddReviveLog(std::string activeUnitTag, Tags targetUnitTag);
  const std::vector<EventLogBase>& getEventLog() const { return m_EventLogList; }
  void RegisterEventLog() { System().RegisterEventLog(m_EventLogList); }
  /// What the server wants to know of it.
  BattleLogData ShapeResultLog() const;

  // --- drops, by the enemy's tag: BattleManagerRecords.cpp ---
  /// Throws for a second one.
  void AddDropItem(const std::string& uniqueTag, EnemyDropItem item);
  /// Null when it drops nothing.
  const EnemyDropItem* GetDropItem(const std::string& uniqueTag) const;
  /// Each counts once.
  void AddReceivedItem(const std::string& uniqueTag, const EnemyDropItem& item);
  const EnemyDropItem* GetNowReceivedItem(const std::string& uniqueTag) const;
  void ClearNowReceivedItem() { nowReceivedItemDic.clear(); }
  int32_t GetReceivedGil() const;
  int32_t GetReceivedMana() const;
  int32_t GetReceivedTreasureNum() const;

 private:
  using Drops = std::map<std::string, EnemyDropItem>;

  static EntityData::BattleSystem& System();
  template <class Log>
  void addEventLog(Log log) {
    m_EventLogList.push_back({int32_t(m_EventLogList.size()) + 1, std::move(log)});
  }

  static void Enter(const EnemyAppearance& appearance);
  AutoPlayKind checkClickedBtnAutoPlayKind() const;
  void reflectAutoPlayLocal();

  AutoPlayKind m_AutoPlayKind = AutoPlayKind::None;
  float m_AllBattleSpeed = 1;
  TurnStartData m_TurnStartData;
  std::vector<EnemyAppearance> m_EnemyAppearanceList;  // still to come
  std::vector<EnemyAppearance> triggerList;
  Drops m_DropItemDic, nowReceivedItemDic;
  SkillKind m_SelectedCommandSkillKind = SkillKind::None;
  Units m_TargetUnitList;
  Vec2 m_SelectTargetPos = RixDef::Battle::kFieldOutPos;
  std::vector<DamageData> m_DamageList;
  std::vector<HealData> m_HealList;
  std::vector<EventLogBase> m_EventLogList;
  std::map<UnitType, std::vector<Data::MClanCircleLv>> m_ClanCircleDic;
};

}  // namespace Tessmoor::Rix::Battle
