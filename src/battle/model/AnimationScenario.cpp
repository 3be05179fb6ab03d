/*
 * Fills and searches the records of what is shown of an action. A record holds one entry for the
 * acting unit, made with it, and a list of target entries; the acting unit may stand in both, and
 * then the lookups prefer the target entry. Entries are shared pointers, so a caller that changes
 * one changes the record. HpInfo takes a unit's HP with the heals and damage registered so far,
 * and NumEffectInfo adds up the numbers of several hits.
 */
#include "battle/model/AnimationScenario.h"

#include "battle/events/ArmsBase.h"
#include "battle/events/EventBase.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {

IconEffectKind::MoveKind IconEffectKind::TranslateMoveKind(EventId id) {
  if (UnitEventParam::IsBuffId(id) || id == EventId::OTH_ReduceDamage) return MoveKind::Up;
  return UnitEventParam::IsDebuffId(id) ? MoveKind::Down : MoveKind::None;
}

namespace Direction {

HpInfo HpInfo::Create(const BattleUnit& unit) {
  const BattleManager& battle = *BattleManager::Instance();
  int32_t hp = unit.Hp();
  // Worked out in 64 bits, so the sum can't overflow before it is narrowed: 80 with 50 healed and
  // 20 lost gives 110, which is then clamped.
  int32_t current = Saturated::Of(int64_t(unit.CurrentHp()) + battle.GetAllHealSum(unit.UniqueTag()) -
                                  battle.GetAllDamageSum(unit.UniqueTag()));
  return {BattleUnit::ClampCurrentHp(current, hp), hp};
}

std::vector<HpInfo> HpInfo::Create(const Units& units) {
  std::vector<HpInfo> infos;
  for (const BattleUnit* unit : units) infos.push_back(Create(*unit));
  return infos;
}

void NumEffectInfo::Add(const NumEffectInfo& src) {
  // The first hit sets the kind, the next ones have to match it: damage of 30 and 20 becomes 50,
  // while a heal on top is reported.
  if (effectKind != RixDef::Battle::NumEffect::None && effectKind != src.effectKind) {
    BattleException::Throw("effectKind(={0}) != src.effectKind(={1})", effectKind, src.effectKind);
  }
  effectKind = src.effectKind;
  value = Saturated::Of(int64_t(value) + src.value);
}

}  // namespace Direction

AnimationScenario::AnimationScenario(Timing timing, ReserveStatus reserveStatus, EffectKind effectKind,
                                     Priority priority, RootPtr root)
    : m_Timing(timing),
      m_HitEffectKind(effectKind),
      m_ReserveStatus(reserveStatus),
      m_Priority(priority),
      m_Root(std::move(root)),
      m_ActiveUnitData(std::make_shared<Direction::UnitData>()) {}

AnimationScenario::UnitDataPtr AnimationScenario::CreateTargetUnit(std::string uniqueTag) {
  auto made = std::make_shared<Direction::UnitData>();
  made->uniqueTag = std::move(uniqueTag);
  return made;
}

AnimationScenario::UnitDataPtr AnimationScenario::GetTargetUnit(std::string_view uniqueTag) const {
  auto found = std::ranges::find(m_TargetUnitDataList, uniqueTag, &Direction::UnitData::uniqueTag);
  return found == m_TargetUnitDataList.end() ? nullptr : *found;
}

AnimationScenario::UnitDataPtr AnimationScenario::GetSkillDirectionActiveUnit() const {
  if (UnitDataPtr target = GetTargetUnit(m_ActiveUnitData->uniqueTag)) return target;
  return IsEmptyActiveUnit() ? nullptr : m_ActiveUnitData;
}

std::vector<AnimationScenario::UnitDataPtr> AnimationScenario::GetSkillDirectionTargetAll() const {
  std::vector<UnitDataPtr> targets = m_TargetUnitDataList;
  // The lambda searches the member list, which stays whole while the copy shrinks. Comparing
  // pointers keeps the first entry of a tag and drops later ones, as well as the acting unit.
  std::erase_if(targets, [this](const UnitDataPtr& it) {
    // Who has taken over a hit may stand here twice.
    return it->uniqueTag == m_ActiveUnitData->uniqueTag || it != GetTargetUnit(it->uniqueTag);
  });
  return targets;
}

AnimationScenario::UnitDataPtr AnimationScenario::GetUnitData(std::string_view unitTag) const {
  if (UnitDataPtr target = GetTargetUnit(unitTag)) return target;
  return m_ActiveUnitData->uniqueTag == unitTag ? m_ActiveUnitData : nullptr;
}

std::vector<AnimationScenario::UnitDataPtr> AnimationScenario::GetAllUnit() const {
  std::vector<UnitDataPtr> all = m_TargetUnitDataList;
  // A unit that is also a target is in the list already.
  if (!IsEmptyActiveUnit() && !GetTargetUnit(m_ActiveUnitData->uniqueTag)) all.push_back(m_ActiveUnitData);
  return all;
}

void AnimationScenario::AddMapEffect(const std::vector<Direction::MapEffectInfo>& mapEffects) {
  m_MapEffectData.insert(m_MapEffectData.end(), mapEffects.begin(), mapEffects.end());
}

const std::type_info* AnimationScenario::GetRootType(const ActionRoot* root) {
  if (!root) return nullptr;
  // The casts accept derived classes, so two different skills give the same type here, unlike in
  // ActionRoot::Same.
  if (dynamic_cast<const SkillBase*>(root)) return &typeid(SkillBase);
  if (dynamic_cast<const EventBase*>(root)) return &typeid(EventBase);
  if (dynamic_cast<const ArmsBase*>(root)) return &typeid(ArmsBase);
  BattleException::Throw("rootType(={0}) is unexpectable type", root->ClassName());
  return nullptr;
}

}  // namespace Tessmoor::Rix::Battle
