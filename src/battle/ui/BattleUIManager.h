#pragma once
#include "base/SingletonComponent.h"
#include "battle/model/BattleManager.h"
#include "battle/model/HitInfo.h"
#include "battle/ui/BattleCommandUI.h"
#include "battle/ui/BattleCommonUI.h"
#include "battle/ui/DecideWindow.h"
#include "battle/ui/TargetSelectWindow.h"

namespace Tessmoor::Rix::Battle {

class BattleStartEffect;
class DropTreasureEffect;
class HpBarDisp;
class LoseTransitionModal;
class MenuModalFlow;
class OrderIconUI;
class PassiveSkillActiveDisp;
class ResultEffect;
class TacticsUnitInfo;
class UnitInfoBand;
class UnitLaneUI;

/// The way to every part of the battle's interface, and the owner of the speed and of the delay of automatic play.
///
/// It sits on the root of the template "Prefabs/Battle/BattleUI", together with `BattleUIStateManager` and
/// `BattleButtonManager`. That root is the child "UI" of "BattlePrefab". What it offers is given; not all of it is
/// used.
class BattleUIManager : public SingletonComponent<BattleUIManager> {
 public:
  using SkillKind = RixDef::Skill::Kind;
  /// A unit's unique tag and its place in the world.
  using DropPlaces = std::vector<std::pair<std::string, Vec3>>;

  static constexpr float kAutoOnMarginDelay = 1;  // seconds in which the player can take the tap back
  static constexpr int MAX_ACT_ORDER_UI = 7;
  static inline const Vec3 kFromIconScale = {0.6f, 0.6f, 0.6f};

  BattleUIManager();
  ~BattleUIManager() override;
  /// After the camera manager's.
  void Init();

  BattleCommonUI& CommonUI() const { return *m_CommonUI; }
  BattleCommandUI& CommandUI() const { return *m_CommandUI; }
  DecideWindow& decideWindow() const { return *m_DecideWindow; }
  TargetSelectWindow& targetSelectWindow() const { return *m_TargetSelectWindow; }
  UnitLaneUI& unitLane() const;
  PassiveSkillActiveDisp& passiveSkillActiveDisp() const;
  BattleStartEffect& battleStartEffect() const;
  Camera& GetUICamera() const { return *m_UICamera; }
  /// The place of the interface that covers what `srcCam` sees there.
  Vec3 WorldToUIWorldPoint(const Camera& srcCam, Vec3 srcWorldPos) const;

  // --- commands ---
  /// To read and to write.
  SkillKind& pushedCommandBtn() const { return m_CommandUI->pushedCommandBtn; }
  void SetUIEnable(bool enable) { m_CommandUI->SetUIEnable(enable); }
  void SetUIInteractable(bool interactable) { m_CommandUI->SetUIInteractable(interactable); }
  void SetEnableNormalBtn(bool enable) { m_CommandUI->SetEnableNormalBtn(enable); }
  void SetEnableSpecial1Btn(bool enable) { m_CommandUI->SetEnableSpecial1Btn(enable); }
  void SetEnableSpecial2Btn(bool enable) { m_CommandUI->SetEnableSpecial2Btn(enable); }
  void SetEnableSecretBtn(bool enable) { m_CommandUI->SetEnableSecretBtn(enable); }
  void SetEnableCoopBtn(bool enable) { m_CommandUI->SetEnableCoopBtn(enable); }
  Task<> CommandBtnAnimation() { return m_CommandUI->CommandBtnAnimation(); }

  // --- the order of turns ---
  void ReflectDispActOrder(bool active, bool btnEnabled);
  Task<> OrderAnimation(const BattleUnit& activeUnit);
  void ReflectSecretGauge();
  void SetVisibleOrderUnitInfoBand(bool visible);
  void ReflectOrderActiveUnitHp(const BattleUnit& activeUnit, float duration);
  // Each gives a tap once, and null when there was none.
  BattleUnit* GetUnitClickedActOrder();
  BattleUnit* GetUnitLongTappedActOrder();
  BattleUnit* GetUnitLongTappedTargetSelectWindow();
  void ForgetTappedActOrder();
  void ShowUnitLane();
  void HideUnitLane();

  // --- the overview of the field; `BattleCommandUI::isPushedTacticsSituationBtn` asks for it ---
  /// With the return button, in place of the commands.
  void ShowTacticsUnitInfo(const BattleUnit& unit, int32_t diffRecast);
  void HideTacticsUnitInfo();
  void OnTacticsSituationReturnBtn() { IsPushedTacticsSituationReturnBtn = true; }
  bool IsPushedTacticsSituationReturnBtn = false;  // the flow clears it

  // --- what stands over units and cells ---
  void SetAllVisibleHpBar(bool visible);
  void ReflectHpBarAnimeAll(float animeTime);
  void ReflectHpBarAnime(HpBarDisp& hpBarDisp, UnitType unitType, int32_t currentHp, int32_t hp, float animeTime);
  /// Shows the unit's bar, going from what it had to what it has now.
  void PlayHpBar(const Direction::UnitData& data);
  void SetVisibleUnitTargetMarkerAll(bool visible);
  void ShowUnitStatusIconAll();
  /// Nothing in the tutorial.
  void HideUnitStatusIconAll();
  /// Nothing for a cell outside of the field.
  void ShowMapTargetMarker(Vec2 pos);
  void HideMapTargetMarker();

  // --- the unit's dialog ---
  void ShowUnitDetail(BattleUnit& unit);
  /// Also while it loads, and on its way out.
  bool IsShowUnitDetail() const;
  bool IsShowedUnitDetail() const;

  // --- menu, automatic play, speed ---
  void OnMenuBtn();
  /// Pauses the battle.
  void ShowMenuFirst();
  bool IsShowMenu() const;
  void TranslateFromMenuToBattle();
  /// Nothing once the battle is decided.
  void OnMenuWithdrawBtn();
  /// Goes by the running battle's type, whatever is given.
  void ChangeDispFormat(RixDef::Battle::BattleType battleType);
  void OnAutoBtn();
  void OnSpeedUpBtn();
  /// Nothing for a number that is no speed.
  void ChangeBattleSpeed(int32_t speed);
  BattleCommonUI::Speed NowSpeed() const { return m_NowSpeed; }

  // --- loot and the end ---
  void ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure) {
    m_CommonUI->ReflectItemInfo(gil, mana, treasure);
  }
  void AddDropTreasureEffect(const std::string& uniqueTag);
  Task<> PlayDropTreasure(DropPlaces pairs);
  /// Only for a victory or a defeat.
  void ShowResultPopup(BattleManager::Result result);
  void SetDispResultTouchScreen(bool disp);
  void ShowLoseTransitionPopup();

 private:
  void InitMapTargetMarker();
  void InitActOrder();
  BattleUnit* TakeTappedOrderUnit(bool OrderIconUI::* flag);
  Task<> reflectAutoPlayDisp(float delay);

  Child<Camera> m_UICamera{this, "UICamera"};
  Child<Canvas> m_UICanvas{this, "UICamera/Canvas"};
  Child<CanvasGroup> m_UIRoot{this, "UICamera/Canvas/UIRoot"};
  Child<BattleCommonUI> m_CommonUI{this, "UICamera/Canvas/UIRoot/CommonUI"};
  Child<BattleCommandUI> m_CommandUI{this, "UICamera/Canvas/UIRoot/CommandUI"};
  Child<DecideWindow> m_DecideWindow{this, "UICamera/Canvas/UIRoot/DecideWindow"};
  Child<Node> ActOrderRoot{this, "UICamera/Canvas/UIRoot/ActOrderUI"};
  Child<CanvasGroup> m_UnitInfoBandTop{this, "UICamera/Canvas/UIRoot/ActOrderUI/UnitInfoBand"};
  Child<UnitInfoBand> m_UnitInfoBand{this, "UICamera/Canvas/UIRoot/ActOrderUI/UnitInfoBand/UnitInfoBandPrefab"};
  Child<TargetSelectWindow> m_TargetSelectWindow{this, "UICamera/Canvas/UIRoot/TargetSelectWindow/Window"};
  Child<PassiveSkillActiveDisp> m_PassiveSkillActiveDisp{this, "UICamera/Canvas/UIRoot/PassiveSkillActiveDisp"};
  Child<UnitLaneUI> m_UnitLane{this, "UICamera/Canvas/UnitLane/UnitLane"};
  Child<Node> m_DropTreasureParent{this, "UICamera/Canvas/DropTreasure"};
  Child<TacticsUnitInfo> m_TacticsUnitInfo{this, "UICamera/Canvas/TacticsUnitInfo"};
  Child<MenuModalFlow> m_MenuModalFlow{this, "UICamera/Canvas/MenuModalFlow"};
  Child<BattleStartEffect> m_StartEffect{this, "UICamera/Canvas/BattleStartEffect"};
  Child<ResultEffect> m_ResultEffect{this, "UICamera/Canvas/ResultEffect"};
  Child<LoseTransitionModal> m_LoseTransitionModal{this, "UICamera/Canvas/LoseTransitionModal"};

  Ref<Node> m_MapTargetMarker;
  std::array<Ref<OrderIconUI>, MAX_ACT_ORDER_UI> m_OrderIcon;  // the first acts next
  std::vector<Tween> m_OrderTweens;
  std::map<std::string, Ref<DropTreasureEffect>> m_DropTreasureEffect;  // by the enemy's tag
  TaskHandle m_AutoPlayDelay;
  BattleCommonUI::Speed m_NowSpeed = BattleCommonUI::Normal;
};

}  // namespace Tessmoor::Rix::Battle
