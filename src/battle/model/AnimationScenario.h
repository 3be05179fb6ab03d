#pragma once
#include "battle/model/ActionRoot.h"
#include "battle/model/HitInfo.h"

namespace Tessmoor::Rix::Battle {

/// At which point of the turn something is shown.
enum class ScenarioTiming : int32_t { None, TurnStart, FightBefore, FightMain, FightAfter, TurnEnd, TurnEndRevive };

/// An action record: one thing that has happened, with all that is shown of it. An action is computed whole before the
/// player sees any of it.
class AnimationScenario {
 public:
  using Timing = ScenarioTiming;
  using EffectKind = RixDef::Battle::EffectKind;
  using UnitDataPtr = Direction::UnitDataPtr;
  using RootPtr = std::shared_ptr<const ActionRoot>;
  /// Reserved: recorded by a registration whose event is attached later.
  enum class ReserveStatus : int32_t { None, Reserved, Confirmed };
  enum class Priority : int32_t { None, Low, Middle, High, Max };

  AnimationScenario(Timing timing, ReserveStatus reserveStatus, EffectKind effectKind, Priority priority, RootPtr root);

  Timing timing() const { return m_Timing; }
  EffectKind hitEffectKind() const { return m_HitEffectKind; }
  ReserveStatus reserveStatus() const { return m_ReserveStatus; }
  Priority priority() const { return m_Priority; }
  const ActionRoot* root() const { return m_Root.get(); }
  void Confirmed() { m_ReserveStatus = ReserveStatus::Confirmed; }
  bool RootEquals(const ActionRoot* src) const { return ActionRoot::Same(src, m_Root.get()); }
  /// The base class of a cause: that of skills, events or arms effects. Null for none.
  static const std::type_info* GetRootType(const ActionRoot* root);

  Direction::UnitData& activeUnitInfo() const { return *m_ActiveUnitData; }
  bool IsEmptyActiveUnit() const { return m_ActiveUnitData->uniqueTag == Direction::UnitData::kEmptyTag; }

  static UnitDataPtr CreateTargetUnit(std::string uniqueTag);
  void AddTargetUnit(UnitDataPtr unitData) { m_TargetUnitDataList.push_back(std::move(unitData)); }
  /// Null when it isn't a target.
  UnitDataPtr GetTargetUnit(std::string_view uniqueTag) const;
  const std::vector<UnitDataPtr>& GetTargetUnitAll() const { return m_TargetUnitDataList; }
  int32_t targetUnitNum() const { return int32_t(m_TargetUnitDataList.size()); }
  void ClearTargetUnit() { m_TargetUnitDataList.clear(); }

  /// The acting unit as the skill's presentation needs it: as a target if it is one. Null without an acting unit.
  UnitDataPtr GetSkillDirectionActiveUnit() const;
  std::vector<UnitDataPtr> GetSkillDirectionTargetAll() const;
  UnitDataPtr GetUnitData(std::string_view unitTag) const;
  /// Every unit of the record once.
  std::vector<UnitDataPtr> GetAllUnit() const;

  const std::vector<Direction::PassiveSkillActiveInfo>& passiveSkillActiveInfo() const {
    return m_PassiveSkillActiveList;
  }
  void AddPassiveSkillActiveInfo(Direction::PassiveSkillActiveInfo info) {
    m_PassiveSkillActiveList.push_back(std::move(info));
  }
  const std::vector<Direction::MapEffectInfo>& GetMapEffect() const { return m_MapEffectData; }
  void AddMapEffect(const std::vector<Direction::MapEffectInfo>& mapEffects);

 private:
  Timing m_Timing;
  EffectKind m_HitEffectKind;
  ReserveStatus m_ReserveStatus;
  Priority m_Priority;
  RootPtr m_Root;
  UnitDataPtr m_ActiveUnitData;
  std::vector<UnitDataPtr> m_TargetUnitDataList;
  std::vector<Direction::PassiveSkillActiveInfo> m_PassiveSkillActiveList;
  std::vector<Direction::MapEffectInfo> m_MapEffectData;
};

}  // namespace Tessmoor::Rix::Battle
