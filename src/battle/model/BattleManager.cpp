/*
 * Holds the state of the running battle and answers who acts, what was chosen and whether a side
 * has won. The acting unit isn't stored: it is looked up from the head of the snapshot's wait
 * list, so sorting that list can change the answer of everything built on ActiveUnit, including
 * the chosen skill. The turn counter and the wait list are read in place from the snapshot, while
 * the log is worked on as a copy. Targets, damage, heals and received drops last for one turn and
 * are dropped by TurnStartInit.
 */
#include "battle/model/BattleManager.h"

#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleUnitManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

BattleManager::BattleManager() { ResetTapPos(); }
BattleManager::~BattleManager() = default;

void BattleManager::Init() {
  battleResult = Result::None;
  isEnableTapUnitSelectPosCommand = true;
  m_AutoPlayKind = AutoPlayKind::None;
  m_DropItemDic.clear();
}

void BattleManager::SetBattleData(const BattleInitData& initData) {
  battleType = BattleType(initData.battleType);
  // The range check relies on None being the lowest and Tutorial the highest value of the enum; a
  // new type has to lie between them.
  if (battleType < BattleType::None || battleType > BattleType::Tutorial) {
    BattleException::Throw("Enum.IsDefined (typeof(RixDef.Battle.BattleType), initData.battleType(={0})) is false",
                           initData.battleType);
  }
  stageId = initData.stageId;
  // Stored in the snapshot rather than in a member, and GetBattleId reads it back from there.
  System().requestInitData.battle_id = initData.battleId;
  backgroundId = initData.backgroundId;
  bgm = initData.bgm;
  clearConditional = initData.clearConditional;
}

void BattleManager::SetBattlePause(bool isPause) {
  SoundManager::Instance()->StopSeAll(false);
  // Resuming returns to the chosen battle speed, not to 1: at a speed of 2 the scale goes from 2
  // to 0 and back to 2.
  World::Get().SetTimeScale(isPause ? 0 : m_AllBattleSpeed);
}

bool BattleManager::IsFulfillWin() const {
  const BattleUnitManager& units = *BattleUnitManager::Instance();
  const auto isGone = [&](UnitState state) { return units.CountUnit(UnitType::Enemy, state) == 0; };
  // An enemy side turned wholly to stone wins whatever `clearConditional` says. Otherwise a single
  // enemy in the Ready, Alive or Revive state keeps the battle going.
  return units.IsMemberAllStone(UnitType::Enemy) ||
         (clearConditional <= 0 && isGone(UnitState::Ready) && isGone(UnitState::Alive) && isGone(UnitState::Revive));
}

bool BattleManager::IsFulfillLose() const {
  const BattleUnitManager& units = *BattleUnitManager::Instance();
  // Ready isn't asked for here, unlike in IsFulfillWin: a player's unit in that state doesn't put
  // off defeat.
  return units.IsMemberAllStone(UnitType::Player) || (units.CountUnit(UnitType::Player, UnitState::Alive) == 0 &&
                                                      units.CountUnit(UnitType::Player, UnitState::Revive) == 0);
}

void BattleManager::TurnStartInit() {
  ClearTargetUnit();
  ClearDamageAll();
  ClearHealAll();
  ClearNowReceivedItem();
}

// False as well when nobody is active, so this isn't the opposite of IsNpcTurn.
bool BattleManager::IsHumanTurn() const {
  const BattleUnit* active = ActiveUnit();
  return active && active->controlType() == ControlType::Human;
}
bool BattleManager::IsNpcTurn() const {
  const BattleUnit* active = ActiveUnit();
  return active && active->controlType() == ControlType::Npc;
}

EntityData::BattleSystem& BattleManager::System() { return EntityInstance::Data().battleSystem; }

// The log is copied, so later entries reach the snapshot through RegisterEventLog and not by
// themselves.
void BattleManager::LinkEntitySystem() { m_EventLogList = System().GetEventLog(); }

void BattleManager::AddClanCircleData(UnitType unitType, const std::vector<Data::MClanCircleLv>& levels) {
  auto& list = m_ClanCircleDic[unitType];
  // Appends, so several calls for one side add up.
  list.insert(list.end(), levels.begin(), levels.end());
}

const std::vector<Data::MClanCircleLv>& BattleManager::GetClanCircleData(UnitType unitType) const {
  // Static, so that the returned reference stays valid for a side without data.
  static const std::vector<Data::MClanCircleLv> none;
  auto found = m_ClanCircleDic.find(unitType);
  return found == m_ClanCircleDic.end() ? none : found->second;
}

BattleUnit* BattleManager::ActiveUnit() const {
  const std::vector<WaitData>& waitList = System().waitList;
  // The list must be sorted for its head to be the unit with the smallest wait.
  return waitList.empty() ? nullptr : BattleUnitManager::Instance()->GetUnit(waitList[0].UniqueTag);
}

bool BattleManager::IsActiveUnit(const BattleUnit& unit) const {
  const BattleUnit* active = ActiveUnit();
  return active && active->IsSame(unit);
}

bool BattleManager::IsReattack() const {
  const BattleUnit* active = ActiveUnit();
  // The stored tag must be that of the unit now at the head; reattack data set for another unit
  // doesn't count.
  return reattackData().IsSet() && active && reattackData().unitUniqueTag == active->UniqueTag();
}

SkillBase* BattleManager::selectedCommandSkillClass() const {
  // With no command chosen the unit isn't even looked up. Otherwise the skill is taken from
  // whoever is active at the time of the call, so the result belongs to the next unit once the
  // order has moved on.
  const BattleUnit* active = m_SelectedCommandSkillKind == SkillKind::None ? nullptr : ActiveUnit();
  return active ? active->GetSkillClass(SkillParam::Owner::Main, m_SelectedCommandSkillKind) : nullptr;
}

const Data::ActiveSkill* BattleManager::selectedCommandSkill() const {
  const SkillBase* skill = selectedCommandSkillClass();
  return skill ? skill->skillData.Active() : nullptr;
}

TargetKind BattleManager::selectedCommandSkillTargetKind() const {
  const Data::ActiveSkill* skill = selectedCommandSkill();
  return skill ? skill->TargetKind() : TargetKind::None;
}

void BattleManager::AddTargetUnit(const Units& units) {
  // Duplicates aren't filtered: a unit added twice is listed twice.
  m_TargetUnitList.insert(m_TargetUnitList.end(), units.begin(), units.end());
}

void BattleManager::RemoveTargetUnit(const Units& units) {
  // Compares with IsSame instead of by pointer, and takes out all entries that match.
  std::erase_if(m_TargetUnitList, [&](const BattleUnit* target) {
    return std::ranges::any_of(units, [target](const BattleUnit* unit) { return unit->IsSame(*target); });
  });
}

void BattleManager::UpdatePreSecretGaugeValue() {
  if (BattleUnit* active = ActiveUnit()) active->preSecretGaugeValue() = active->secretGaugeValue();
}

Vec2 BattleManager::GetTapPosLog(TapPosKind kind) const {
  return kind == TapPosKind::SelectTarget ? m_SelectTargetPos : RixDef::Battle::kFieldOutPos;
}

void BattleManager::SetTapPosLog(TapPosKind kind, Vec2 pos) {
  if (kind == TapPosKind::SelectTarget) m_SelectTargetPos = pos;
}

}  // namespace Tessmoor::Rix::Battle
