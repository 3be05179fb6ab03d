#include "battle/model/BattleManager.h"

#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

EntityData::BattleSystem& BattleManager::System() { return EntityInstance::Data().battleSystem; }

void BattleManager::LinkEntitySystem() { m_EventLogList = System().GetEventLog(); }

void BattleManager::AddClanCircleData(UnitType unitType, const std::vector<Data::MClanCircleLv>& levels) {
  auto& list = m_ClanCircleDic[unitType];
  list.insert(list.end(), levels.begin(), levels.end());
}

const std::vector<Data::MClanCircleLv>& BattleManager::GetClanCircleData(UnitType unitType) const {
  static const std::vector<Data::MClanCircleLv> none;
  auto found = m_ClanCircleDic.find(unitType);
  return found == m_ClanCircleDic.end() ? none : found->second;
}

BattleUnit* BattleManager::ActiveUnit() const {
  const std::vector<WaitData>& waitList = System().waitList;
  return waitList.empty() ? nullptr : BattleUnitManager::Instance()->GetUnit(waitList[0].UniqueTag);
}

void BattleManager::AddWaitData(const std::string& uniqueTag, int32_t agi) {
  System().waitList.push_back({uniqueTag, kWaitBase - agi});
}

WaitData* BattleManager::GetWaitData(std::string_view uniqueTag) const {
  std::vector<WaitData>& waitList = System().waitList;
  auto found = std::ranges::find(waitList, uniqueTag, &WaitData::UniqueTag);
  return found == waitList.end() ? nullptr : &*found;
}

bool BattleManager::DecreaseWait(std::string_view uniqueTag, int32_t value) {
  WaitData* wait = GetWaitData(uniqueTag);
  if (wait) wait->Value -= value;
  return wait;
}

bool BattleManager::IsReattack() const {
  const BattleUnit* active = ActiveUnit();
  return reattackData().IsSet() && active && reattackData().unitUniqueTag == active->UniqueTag();
}

SkillBase* BattleManager::selectedCommandSkillClass() const {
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
  m_TargetUnitList.insert(m_TargetUnitList.end(), units.begin(), units.end());
}

void BattleManager::RemoveTargetUnit(const Units& units) {
  std::erase_if(m_TargetUnitList, [&](const BattleUnit* target) {
    return std::ranges::any_of(units, [target](const BattleUnit* unit) { return unit->IsSame(*target); });
  });
}

Vec2 BattleManager::GetTapPosLog(TapPosKind kind) const {
  return kind == TapPosKind::SelectTarget ? m_SelectTargetPos : RixDef::Battle::kFieldOutPos;
}

void BattleManager::SetTapPosLog(TapPosKind kind, Vec2 pos) {
  if (kind == TapPosKind::SelectTarget) m_SelectTargetPos = pos;
}

}  // namespace Tessmoor::Rix::Battle
