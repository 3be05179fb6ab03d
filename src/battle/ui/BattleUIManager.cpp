/*
 * Joins the battle's interface to its flow: it shows the order of turns, HP bars, markers, the
 * unit's dialog, the menu, loot and the result on request, and turns presses into calls on
 * BattleManager or BattleStateManager. Taps on the order icons wait as flags until a getter hands
 * them out. Init must run first, since it sets up the marker and the icons that later methods use.
 * Units are asked from their managers anew each time, not kept here. Work that takes time is
 * either a task for the caller to await or is started and left running.
 */
#include "battle/ui/BattleUIManager.h"

#include "app/ModalManager.h"
#include "assets/PrefabResourceManager.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleStartEffect.h"
#include "battle/presentation/DropTreasureEffect.h"
#include "battle/presentation/ResultEffect.h"
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/LoseTransitionModal.h"
#include "battle/ui/MenuModal.h"
#include "battle/ui/OrderIconUI.h"
#include "battle/ui/PassiveSkillActiveDisp.h"
#include "battle/ui/TacticsUnitInfo.h"
#include "battle/ui/TargetMarker.h"
#include "battle/ui/UnitInfoBand.h"
#include "battle/ui/UnitLaneUI.h"
#include "battle/ui/UnitStatusIconList.h"
#include "core/Utility.h"
#include "core/definitions/RixDef.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"
#include "ui/UnitDetailModal.h"

namespace Tessmoor::Rix::Battle {

using AutoPlayKind = RixDef::Battle::AutoPlayKind;

static const Units& AllUnits() { return BattleUnitManager::Instance()->GetAllUnits(); }

/// Of the unit that acts after so many others; null beyond the last.
static BattleUnit* WaitingUnit(int32_t index) {
  // Index 0 belongs to the first order icon; GetWaitData gives null where fewer units wait than
  // there are icons.
  const WaitData* wait = BattleManager::Instance()->GetWaitData(index);
  return wait ? BattleUnitManager::Instance()->GetUnit(wait->UniqueTag) : nullptr;
}

/// Shows or hides one kind of widget over all units that have it.
template <class Widget>
static void SetVisibleAll(Ref<Widget> BattleUnit::* widget, bool visible) {
  // The pointer to member picks the widget, so one loop serves HP bars, target markers and state
  // icons. Units whose widget is null are passed over.
  for (BattleUnit* unit : AllUnits()) {
    if (unit->*widget) (unit->*widget)->SetVisible(visible);
  }
}

BattleUIManager::BattleUIManager() = default;
BattleUIManager::~BattleUIManager() = default;

void BattleUIManager::Init() {
  InitMapTargetMarker();
  InitActOrder();
  m_TargetSelectWindow->Init();
  m_TargetSelectWindow->SetVisible(false);
  m_UnitLane->SetLayout(UnitLaneUI::Layout::Center, {960, 100});
  HideUnitLane();
  m_MenuModalFlow->Init();
  m_LoseTransitionModal->Init();
  ReflectItemInfo(0, 0, 0);
  m_TacticsUnitInfo->Init();
  HideTacticsUnitInfo();
  m_UICanvas->SetEnabled(true);  // off until now, while all its parts lay on top of each other
}

void BattleUIManager::InitMapTargetMarker() {
  m_MapTargetMarker = GetNode().Parent()->Find("CanvasRoot/FieldCanvas/MapTargetMarker");
  TargetMarker& marker = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<TargetMarker>(
      PrefabTag::Battle, "Prefabs/Battle/Preload", "TargetMarker", &*m_MapTargetMarker);
  marker.GetNode().SetLayerBelow(m_MapTargetMarker->Layer());
  marker.Init();
  // The marker itself stays visible from here on; showing and hiding it later switches its parent,
  // m_MapTargetMarker, instead.
  marker.SetVisible(true);
  marker.ReflectMarker(TargetMarker::Disp::MapArrow);
  HideMapTargetMarker();
}

void BattleUIManager::InitActOrder() {
  for (int i = 0; auto& icon : m_OrderIcon) {
    // The first pass gives Order0/OrderIcon and the trigger name ActOrder0. The index goes up only
    // at its second use, so that path and name carry the same number.
    icon = ActOrderRoot->Find<OrderIconUI>(Fill("Order{0}/OrderIcon", i));
    icon->SetBtnTriggerName(Fill("ActOrder{0}", i++));
    icon->SetVisible(false);
  }
  m_UnitInfoBand->Init();
  m_UnitInfoBand->SetVisible(false);
}

BattleStartEffect& BattleUIManager::battleStartEffect() const { return *m_StartEffect; }
UnitLaneUI& BattleUIManager::unitLane() const { return *m_UnitLane; }
PassiveSkillActiveDisp& BattleUIManager::passiveSkillActiveDisp() const { return *m_PassiveSkillActiveDisp; }

Vec3 BattleUIManager::WorldToUIWorldPoint(const Camera& srcCam, Vec3 srcWorldPos) const {
  return Utility::WorldToUIPos(*m_UICamera, *m_UICanvas, srcCam, srcWorldPos);
}

// --- the order of turns ---

void BattleUIManager::ReflectDispActOrder(bool active, bool btnEnabled) {
  ActOrderRoot->SetActive(active);
  for (const auto& icon : m_OrderIcon) icon->SetBtnTriggerEnabled(btnEnabled);
}

// Gives icons and band their new content at once and lets them run in from an offset: an icon
// resting at x 200 starts at 150 and slides back in 0.2 seconds. It returns after one frame, not
// after the tweens, which m_OrderTweens keeps so that the next call can finish them.
Task<> BattleUIManager::OrderAnimation(const BattleUnit& activeUnit) {
  constexpr double kTime = 0.2;
  // They run back to the present values, which must be those at rest.
  for (const Tween& tween : std::exchange(m_OrderTweens, {})) tween.Complete();
  const auto from = [this](const Tween& tween, Ease ease = Ease::Linear) {
    m_OrderTweens.push_back(tween.SetEase(ease).From());
  };
  for (int32_t i = 0; const auto& icon : m_OrderIcon) {
    // The index goes up before the continue below, so icon and place in the queue stay in step
    // even where no unit waits.
    const BattleUnit* unit = WaitingUnit(i++);
    icon->SetVisible(unit);
    icon->alphaGroup().blocksTaps = unit != nullptr;
    if (!unit) continue;
    // Without the Complete() above, a call in the middle of a slide, say at x 170, would take 170
    // for the resting place, and the icon would creep to the left.
    from(LocalMoveXTo(icon, icon->GetNode().LocalPosition().x - 50, kTime));
    from(ScaleTo(icon, kFromIconScale, kTime));
    from(FadeTo(icon->alphaGroup(), 0.7f, kTime));
    icon->ReflectIcon(unit->unitType, unit->mCharaId);
  }
  m_UnitInfoBand->SetVisible(true);
  m_UnitInfoBand->ReflectUnitInfo(activeUnit, 0);
  from(FadeTo(*m_UnitInfoBandTop, 0, kTime), Ease::InExpo);
  from(LocalMoveXTo(m_UnitInfoBandTop, m_UnitInfoBandTop->GetNode().LocalPosition().x + 400, kTime));
  co_await NextFrame();
}

void BattleUIManager::ReflectSecretGauge() {
  for (int32_t i = 0; const auto& icon : m_OrderIcon) {
    if (const BattleUnit* unit = WaitingUnit(i++)) icon->ReflectSecretGauge(*unit);
  }
}

void BattleUIManager::SetVisibleOrderUnitInfoBand(bool visible) { m_UnitInfoBand->SetVisible(visible); }

void BattleUIManager::ReflectOrderActiveUnitHp(const BattleUnit& activeUnit, float duration) {
  m_UnitInfoBand->ReflectUnitInfo(activeUnit, duration);
}

// Finds the first icon whose given flag is up and takes the unit waiting at the same index, so
// icon 2 stands for WaitingUnit(2). When there is a unit, the flag is dropped on all icons, so one
// tap is handed out once and others of its kind don't queue up behind it.
BattleUnit* BattleUIManager::TakeTappedOrderUnit(bool OrderIconUI::* flag) {
  const auto tapped = std::ranges::find_if(m_OrderIcon, [flag](const auto& icon) { return (*icon).*flag; });
  BattleUnit* unit = tapped == m_OrderIcon.end() ? nullptr : WaitingUnit(int32_t(tapped - m_OrderIcon.begin()));
  if (!unit) return nullptr;
  for (const auto& icon : m_OrderIcon) (*icon).*flag = false;
  return unit;
}

BattleUnit* BattleUIManager::GetUnitClickedActOrder() { return TakeTappedOrderUnit(&OrderIconUI::isClicked); }
BattleUnit* BattleUIManager::GetUnitLongTappedActOrder() { return TakeTappedOrderUnit(&OrderIconUI::isLongTapped); }

void BattleUIManager::ForgetTappedActOrder() {
  // Drops taps not yet collected, of both kinds, so that the next query starts from none.
  for (const auto& icon : m_OrderIcon) icon->isClicked = icon->isLongTapped = false;
}

BattleUnit* BattleUIManager::GetUnitLongTappedTargetSelectWindow() {
  if (!m_TargetSelectWindow->IsLongTappedTargertOrderIcon()) return nullptr;
  // Cleared on reading, so that one long tap is reported once.
  m_TargetSelectWindow->SetIsLongTappedTargertOrderIcon(false);
  return m_TargetSelectWindow->GetSelectedTargetUnit();
}

void BattleUIManager::ShowUnitLane() { m_UnitLane->SetVisible(true); }
void BattleUIManager::HideUnitLane() { m_UnitLane->SetVisible(false); }

// --- the overview ---

void BattleUIManager::ShowTacticsUnitInfo(const BattleUnit& unit, int32_t diffRecast) {
  m_CommandUI->Hide();  // the choice of a command shows it again
  m_TacticsUnitInfo->SetVisible(true);
  m_TacticsUnitInfo->ReflectUnit(unit, diffRecast);
}

void BattleUIManager::HideTacticsUnitInfo() { m_TacticsUnitInfo->SetVisible(false); }

// --- over units and cells ---

void BattleUIManager::SetAllVisibleHpBar(bool visible) { SetVisibleAll(&BattleUnit::hpBar, visible); }

void BattleUIManager::ReflectHpBarAnimeAll(float animeTime) {
  for (const BattleUnit* unit : AllUnits()) {
    if (unit->hpBar) ReflectHpBarAnime(*unit->hpBar, unit->unitType, unit->CurrentHp(), unit->Hp(), animeTime);
  }
}

void BattleUIManager::ReflectHpBarAnime(HpBarDisp& hpBarDisp, UnitType unitType, int32_t currentHp, int32_t hp,
                                        float animeTime) {
  // An animated run starts half a second late; with animeTime 0 the bar jumps and the delay plays
  // no part.
  hpBarDisp.ReflectHpBar(unitType, currentHp, hp, animeTime, 0.5f);
}

void BattleUIManager::PlayHpBar(const Direction::UnitData& data) {
  const BattleUnit& unit = *BattleUnitManager::Instance()->GetUnit(data.uniqueTag);
  if (!unit.hpBar) return;
  unit.hpBar->SetVisible(true);
  // First a jump to the values before the change, then a run to those after it: from 80/100 to
  // 50/100 the bar starts at 0.8 and ends at 0.5. Without the jump it would run from whatever it
  // showed last.
  ReflectHpBarAnime(*unit.hpBar, unit.unitType, data.beforeHp.current, data.beforeHp.max, 0);
  ReflectHpBarAnime(*unit.hpBar, unit.unitType, data.afterHp.current, data.afterHp.max, RixDef::BattleUI::kHpBarAnime);
}

void BattleUIManager::SetVisibleUnitTargetMarkerAll(bool visible) { SetVisibleAll(&BattleUnit::targetMarker, visible); }
void BattleUIManager::ShowUnitStatusIconAll() { SetVisibleAll(&BattleUnit::unitStatusIconList, true); }

void BattleUIManager::HideUnitStatusIconAll() {
  // In a tutorial the icons stay as they are.
  if (!BattleManager::Instance()->IsTutorial()) SetVisibleAll(&BattleUnit::unitStatusIconList, false);
}

void BattleUIManager::ShowMapTargetMarker(Vec2 pos) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  // A cell outside the field leaves the marker as it was, shown or hidden.
  if (field.IsPosFieldOut(pos)) return;
  m_MapTargetMarker->SetActive(true);
  m_MapTargetMarker->SetWorldPosition(field.GetMapchipPos(pos));
}

void BattleUIManager::HideMapTargetMarker() { m_MapTargetMarker->SetActive(false); }

// --- the unit's dialog ---

static Common::UI::UnitDetailModal& UnitDetail() { return *ModalManager::Instance()->UnitDetailModal(); }

void BattleUIManager::ShowUnitDetail(BattleUnit& unit) {
  // The dialog runs on its own and this returns at once; callers follow it through the two queries
  // below.
  Start(UnitDetail().Show(unit, BattleUnitManager::Instance()->GetSubUnit(unit.UniqueTag())));
}

bool BattleUIManager::IsShowUnitDetail() const { return UnitDetail().IsShowDetail(); }
bool BattleUIManager::IsShowedUnitDetail() const { return UnitDetail().IsShowedDetail(); }

// --- menu, automatic play, speed ---

void BattleUIManager::OnMenuBtn() {
  if (m_CommonUI->IsMenuButtonActive()) ShowMenuFirst();
}

void BattleUIManager::ShowMenuFirst() {
  BattleManager& battle = *BattleManager::Instance();
  // Paused first, so that the battle doesn't move on under the menu. TranslateFromMenuToBattle()
  // lifts the pause.
  battle.SetBattlePause(true);
  m_MenuModalFlow->StartFlow();
  m_MenuModalFlow->ReflectItemInfo(battle.GetReceivedGil(), battle.GetReceivedMana(), battle.GetReceivedTreasureNum());
}

bool BattleUIManager::IsShowMenu() const { return m_MenuModalFlow->IsShow(); }
void BattleUIManager::TranslateFromMenuToBattle() { BattleManager::Instance()->SetBattlePause(false); }

void BattleUIManager::OnMenuWithdrawBtn() {
  // Once a result stands, a withdrawal must not replace it.
  if (BattleManager::Instance()->battleResult != BattleManager::Result::None) return;
  BattleStateManager::Instance()->ForceState(EState::Withdraw);
}

void BattleUIManager::ChangeDispFormat(RixDef::Battle::BattleType) {
  m_MenuModalFlow->ChangeDispFormat(BattleManager::Instance()->battleType);
}

void BattleUIManager::OnAutoBtn() {
  // Stops the delay left by an earlier press, which would otherwise force On after the player had
  // already moved to another kind. The exchange leaves the handle empty in case no new delay
  // starts.
  Stop(std::exchange(m_AutoPlayDelay, {}));
  BattleManager& battle = *BattleManager::Instance();
  battle.ReflectClickedBtnAutoPlay();
  // OnMargin is the one kind with a timer: after kAutoOnMarginDelay it turns into On without
  // another press.
  if (battle.autoPlayKind() == AutoPlayKind::OnMargin) m_AutoPlayDelay = Start(reflectAutoPlayDisp(kAutoOnMarginDelay));
}

Task<> BattleUIManager::reflectAutoPlayDisp(float delay) {
  co_await Seconds(delay);
  BattleManager::Instance()->ForceReflectAutoPlay(AutoPlayKind::On);
}

void BattleUIManager::OnSpeedUpBtn() {
  // Goes back and forth between Normal and Double; from Triple it returns to Normal.
  const int32_t speed = m_NowSpeed == BattleCommonUI::Normal ? BattleCommonUI::Double : BattleCommonUI::Normal;
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_BATTLE_SPEED, speed);
  ChangeBattleSpeed(speed);
}

void BattleUIManager::ChangeBattleSpeed(int32_t speed) {
  constexpr std::array kTimeScales = {1.0f, 1.75f, 2.5f};
  // Values outside 1 to 3 change nothing. This also keeps the index below in range: speed 2 takes
  // element 1, a scale of 1.75.
  if (speed < BattleCommonUI::Normal || speed > BattleCommonUI::Triple) return;
  BattleManager::Instance()->ChangeAllBattleSpeed(kTimeScales[size_t(speed - BattleCommonUI::Normal)]);
  m_NowSpeed = BattleCommonUI::Speed(speed);
  m_CommonUI->SwitchSpeedUpBtn(speed);
}

// --- loot and the end ---

void BattleUIManager::AddDropTreasureEffect(const std::string& uniqueTag) {
  auto* effect = PrefabResourceManager::Instance()->InstantiatePrefabComponent<DropTreasureEffect>(
      PrefabTag::Battle, "Prefabs/Battle/Preload/Effect", "DropTreasureEffect", m_DropTreasureParent);
  // Made ahead and kept hidden; PlayDropTreasure() finds it again by the same tag.
  effect->SetVisible(false);
  m_DropTreasureEffect[uniqueTag] = effect;
}

Task<> BattleUIManager::PlayDropTreasure(DropPlaces pairs) {
  for (const auto& [uniqueTag, position] : pairs) {
    const auto found = m_DropTreasureEffect.find(uniqueTag);
    if (found == m_DropTreasureEffect.end()) continue;
    found->second->SetVisible(true);
    // Not awaited, so that the effects overlap: the third begins about 0.2 seconds after the
    // first, even if that one is still playing.
    Start(found->second->Play(position));
    co_await Seconds(0.1);
  }
  co_await Until([this] {
    return std::ranges::all_of(m_DropTreasureEffect, [](const auto& entry) { return entry.second->isFinish(); });
  });
}

void BattleUIManager::ShowResultPopup(BattleManager::Result result) {
  using Result = BattleManager::Result;
  // Other results have no banner, and for them the interface stays as it is.
  if (result != Result::Win && result != Result::Lose) return;
  // A withdrawal comes in the middle of a choice, whose controls must not stay under the banner.
  m_UIRoot->alpha = 0;
  // The alpha only makes the controls invisible, so their taps have to be shut off as well.
  m_UIRoot->blocksTaps = false;
  HideTacticsUnitInfo();

  SoundManager& sound = *SoundManager::Instance();
  m_ResultEffect->SetActive(true);
  if (result == Result::Win) {
    Start(sound.PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::BattleVictory01)));
    m_ResultEffect->ShowWin();
  } else {
    sound.StopBgm(true);  // the next screen's may be the same
    Start(sound.PlaySe(RixDef::Se::GetJingleName(RixDef::Se::Jingle::BattleLose01)));
    m_ResultEffect->ShowLose();
  }
}

void BattleUIManager::SetDispResultTouchScreen(bool disp) { m_ResultEffect->SetDispTouchScreen(disp); }
void BattleUIManager::ShowLoseTransitionPopup() { m_LoseTransitionModal->ShowDerived(); }

}  // namespace Tessmoor::Rix::Battle
