#pragma once
#include "base/SingletonComponent.h"
#include "battle/model/AnimationScenario.h"

namespace Tessmoor::Rix::Battle::Direction {

/// Plays what an action has recorded: first the skill, then its results. It shows nothing yet, and only calls back.
class BattleDirectManager : public SingletonComponent<BattleDirectManager> {
 public:
  using ScenarioPtr = std::shared_ptr<AnimationScenario>;

  /// A unit that takes part in the skill.
  struct DirectionUnitData {
    int64_t mCharaId = 0;
    std::string uniqueTag;  // a buddy has its main unit's
    bool isCriticalDamage = false;
    int32_t damage = 0;
    bool isCriticalHeal = false;
    int32_t heal = 0;
    bool isSub = false;
  };

  // --- results ---
  void SingleDirectInit() { m_HitDirectionList.clear(); }
  /// Queues the results that were recorded for this point of the turn.
  void PrepareHitAnimationScenario(ScenarioTiming timing);
  int32_t GetHitDirectionNum() const { return int32_t(m_HitDirectionList.size()); }
  /// Shows the queue, which stays.
  Task<> HitDirectionStart(bool isReflectHp) { return {}; }

  // --- the skill ---
  void DirectInit();
  void AddActiveDirectUnit(DirectionUnitData unit) { ActiveList.push_back(std::move(unit)); }
  void AddTargetDirectUnit(DirectionUnitData unit) { TargetList.push_back(std::move(unit)); }
  const std::vector<DirectionUnitData>& GetActiveList() const { return ActiveList; }
  const std::vector<DirectionUnitData>& GetTargetList() const { return TargetList; }

  bool DirectSkip = false;  // only the results
  std::string CommandName, CommandNameRuby;
  RixDef::Skill::Kind CommandKind = RixDef::Skill::Kind::None;

  // Called in this order and waited for; empty ones are passed over.
  void SetPreDirectStartFunc(Task<> task) { m_PreDirectStart = std::move(task); }
  void SetPreResetFunc(Task<> task) { m_PreReset = std::move(task); }
  void SetDamageHealBeforeFunc(Task<> task) { m_DamageHealBefore = std::move(task); }
  void SetDamageHealFunc(Task<> task) { m_DamageHeal = std::move(task); }
  void SetDirectFinishFunc(Task<> task) { m_DirectFinish = std::move(task); }
  void ResetDirectFunc();
  Task<> BattleDirectStart();
  void KillDirection() {}

 private:
  std::vector<ScenarioPtr> m_HitDirectionList;
  std::vector<DirectionUnitData> ActiveList, TargetList;
  Task<> m_PreDirectStart, m_PreReset, m_DamageHealBefore, m_DamageHeal, m_DirectFinish;
};

}  // namespace Tessmoor::Rix::Battle::Direction
