#pragma once
#include "base/SingletonComponent.h"
#include "battle/model/BattleManager.h"
#include "battle/model/HitInfo.h"

namespace Tessmoor::Rix::Battle {

/// The menu, auto and speed buttons and the loot counters.
class BattleCommonUI {
 public:
  void SetDispAutoBtn(RixDef::Battle::AutoPlayKind kind) {}
  void SetDispItemInfo(bool disp) {}
  void ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure) {}
  void SetEnableDAlwaysDispBtn(bool enable) {}  // sic
};

/// The buttons of the acting unit's skills.
class BattleCommandUI {
 public:
  void SetBtnData(const BattleUnit& activeUnit, RixDef::Skill::Kind kind) {}
};

/// The battle's interface. It shows nothing yet: only the buttons' doings are there.
class BattleUIManager : public SingletonComponent<BattleUIManager> {
 public:
  static constexpr float kAutoOnMarginDelay = 1;  // seconds in which the player can take the tap back

  void Init() {}
  BattleCommonUI& CommonUI() { return m_CommonUI; }
  BattleCommandUI& CommandUI() { return m_CommandUI; }

  /// The step from which the speed button goes on.
  int32_t NowSpeed() const { return m_NowSpeed; }
  void ChangeBattleSpeed(int32_t speed);
  void OnSpeedUpBtn();
  void OnAutoBtn();
  void OnMenuWithdrawBtn();

  void ChangeDispFormat(RixDef::Battle::BattleType battleType) {}
  void AddDropTreasureEffect(const std::string& uniqueTag) {}
  Task<> PlayDropTreasure(Units units) { return {}; }
  void ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure) { m_CommonUI.ReflectItemInfo(gil, mana, treasure); }

  // The order of turns.
  void ReflectSecretGauge() {}
  void ReflectOrderActiveUnitHp(const BattleUnit& activeUnit, float duration) {}
  Task<> OrderAnimation(const BattleUnit& activeUnit) { return {}; }

  // HP bars.
  void SetAllVisibleHpBar(bool visible) {}
  void SetVisibleHpBar(const BattleUnit& unit, bool visible) {}
  void ReflectHpBarAnime(const BattleUnit& unit, int32_t currentHp, int32_t hp, float animeTime) {}
  /// From what the unit had to what it has now.
  void PlayHpBar(const Direction::UnitData& data);

  // The end.
  void ShowResultPopup(BattleManager::Result result) {}
  void SetDispResultTouchScreen(bool disp) {}
  void ShowLoseTransitionPopup() {}

 private:
  Task<> StartAutoPlay();

  BattleCommonUI m_CommonUI;
  BattleCommandUI m_CommandUI;
  int32_t m_NowSpeed = 1;
  TaskHandle m_AutoPlayDelay;
};

}  // namespace Tessmoor::Rix::Battle
