/*
 * Fills the three tab pages from a unit looked up by its id at each call, and animates the
 * experience fed into it. SetCharaData sets up a whole page, while InjectionExp touches just the
 * gauge and the remaining experience, plus level and stats on a level-up. Injection ticks can come
 * faster than their animations end, so running tweens and the level-up task are cut short or
 * completed before new ones start. The status page's Init has to come first, as it creates the
 * level-up animation that InjectionExp plays.
 */
#include "unitdetail/info/UnitDetailInfoViewers.h"

#include "assets/PrefabResourceManager.h"
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "core/player/UserItemManager.h"
#include "engine/anim/Animator.h"
#include "ui/ArmsListNode.h"
#include "ui/ButtonExtension.h"
#include "ui/ResistWindow.h"
#include "ui/SkillDisp.h"
#include "unitdetail/UnitDisplay.h"
#include "unitdetail/detail/UnitDetailManager.h"
#include "unitdetail/info/UnitProfileObject.h"

namespace Tessmoor::Rix::UnitDetail {

using Common::UI::ArmsListNode;

void InfoViewer::Init() {
  m_ShowSeconds = 0.3;
  // The canvas starts off, so the page isn't drawn before it is first shown.
  m_Canvas->SetEnabled(false);
}

// --- status ---------------------------------------------------------------------------------------------------------

UnitDetailInfoStatusViewer::UnitDetailInfoStatusViewer() = default;

void UnitDetailInfoStatusViewer::Init() {
  InfoViewer::Init();
  UnitDetailManager& screen = *UnitDetailManager::Instance();
  // Pressing and releasing start separate tasks on the manager, not on this page. The captured
  // reference names the manager itself, so the handlers need it to stay alive.
  m_LvUpBtn->onHoldTapDown.Set([&screen] { screen.Start(screen.StartInjectExp()); });
  m_LvUpBtn->onHoldTapUp.Set([&screen] { screen.Start(screen.EndInjectExp()); });
  m_ViewResistBtn->SetButtonOnClick([this] { DispResistWindow(); });

  // The table is walked in step with the node list, so its first three entries must stand for
  // weapon, armor and accessory in that order. ShowArms repeats the same walk.
  auto slot = RixDef::Arms::kEquipmentTypeTable.begin();
  for (ArmsListNode* node : {&*m_ArmsWeapon, &*m_ArmsArmor, &*m_ArmsAccesary}) {
    node->Init();
    // The type is fixed here, once per node, but tArmsId() is read at the tap, so the modal gets
    // the arms that the node holds by then.
    node->SetOnClickEvent([&screen, node, type = *slot++] { screen.ShowArmsModal(node->tArmsId(), type); });
  }

  // It hangs on the button's parent, so scaling the button doesn't scale the effect, and the
  // position below is relative to that parent.
  m_LvUpAnimation = PrefabResourceManager::Instance()->InstantiatePrefabComponent<Animator>(
      PrefabTag::Common, "Effects/Unit", "LevelUpAnimation", m_LvUpBtn->GetNode().Parent());
  m_LvUpAnimation->GetNode().SetLocalPosition(m_LvUpAnimationPos);
  m_LvUpAnimation->GetNode().SetScale(0.55f);
  m_LvUpAnimation->GetNode().SetLayerBelow(GetNode().Layer());
  m_LvUpAnimation->SetActive(false);
}

void UnitDetailInfoStatusViewer::SetCharaData(const std::string& tUnitId, bool parameterAnimation) {
  const auto unit = DataManager::Instance()->GetPlayerUnit(tUnitId);
  // Closed without a fade, so that a new unit starts with its stats in view and the caption to
  // match.
  CloseResistWindow(false);
  SetNumber(*m_NowLvText, unit->lv);
  SetNumber(*m_MaxLvText, unit->GetMaxLv());
  // Both conditions must hold: a unit at its maximum level keeps the button off however much free
  // experience is left.
  m_LvUpBtn->SetInteractable(unit->lv < unit->GetMaxLv() && UserItemManager::Instance()->GetFreeExp() > 0);
  MoveGauge(unit->GetExpRateFloat(unit->growthType, unit->exp), 0.2);
  CountTo(*m_RemainExpText, unit->GetNextExp(unit->growthType, unit->exp), 0.2f);
  ShowParameters(m_ParamterTexts, *unit, parameterAnimation ? 0.2f : 0);
  m_ResistWindow->RelfectResist(*unit);
  ShowArms(*unit);
}

void UnitDetailInfoStatusViewer::ShowArms(const Data::PlayerUnit& unit) {
  using enum ArmsListNode::DisplayPattern;
  auto slot = RixDef::Arms::kEquipmentTypeTable.begin();
  for (ArmsListNode* node : {&*m_ArmsWeapon, &*m_ArmsArmor, &*m_ArmsAccesary}) {
    if (const auto arms = unit.GetArmsData(*slot++)) {
      node->SetMArmsEquipmentId(arms->m_arms_equipment_id)
          .SetTArmsId(arms->t_arms_id)
          .Display(ArmsIcon | RareOrParameter | LockIcon | Lv);
    } else {
      // The nodes are reused from unit to unit, so an empty slot must overwrite both ids.
      // Otherwise a tap would still pass on the former unit's arms.
      node->SetMArmsEquipmentId(0).SetTArmsId("").Display(ArmsIcon | AddIcon);
    }
  }
}

void UnitDetailInfoStatusViewer::Hide() {
  InfoViewer::Hide();
  CloseResistWindow(true);
}

Tween UnitDetailInfoStatusViewer::MoveGauge(float value, double seconds) {
  // A slide still running would go on writing to the gauge against the new one.
  KillTweens(m_ExpGauge);
  return SlideTo(*m_ExpGauge, value, seconds);
}

void UnitDetailInfoStatusViewer::InjectionExp(const std::string& tUnitId, bool isLvUp) {
  const auto unit = DataManager::Instance()->GetPlayerUnit(tUnitId);
  // The unit must already hold the new level and experience, since the targets are read from it.
  const int32_t remaining = unit->GetNextExp(unit->growthType, unit->exp);
  if (!isLvUp) {
    MoveGauge(unit->GetExpRateFloat(unit->growthType, unit->exp), 0.04).SetEase(Ease::Linear);
    CountTo(*m_RemainExpText, remaining, 0.04f).SetEase(Ease::Linear);
    return;
  }
  // On a level-up the gauge fills in 0.04 s, rests for 0.02 s and empties in 0.02 s, 0.08 s in
  // all. It stays at 0 until the next call moves it to the new level's share.
  MoveGauge(1, 0.04).SetEase(Ease::Linear).OnComplete([this] {
    MoveGauge(0, 0.02).SetDelay(0.02).SetEase(Ease::Linear);
  });
  // The number keeps pace with the gauge: down to 0, then on to what the new level needs. That
  // figure is captured by value, as the callback runs after this method has returned.
  CountTo(*m_RemainExpText, 0, 0.04f).SetEase(Ease::Linear).OnComplete([this, remaining] {
    CountTo(*m_RemainExpText, remaining, 0.02f).SetDelay(0.02).SetEase(Ease::Linear);
  });
  // Without the stop, the task of an earlier level-up would switch the animation off in the middle
  // of the new one.
  Stop(m_LvUpTask);
  m_LvUpTask = Start(PlayLvUpAnimation());
  CompleteTweens(m_NowLvText);  // levels may come faster than they are counted
  CountTo(*m_NowLvText, unit->lv, 0.3f).SetDelay(0.3);
  ShowParameters(m_ParamterTexts, *unit, 0.2f);
}

Task<> UnitDetailInfoStatusViewer::PlayLvUpAnimation() {
  // A stopped run leaves the animation active. Turning it off for one frame lets it start again
  // from its beginning.
  if (m_LvUpAnimation->IsActive()) {
    m_LvUpAnimation->SetActive(false);
    co_await NextFrame();
  }
  m_LvUpAnimation->SetActive(true);
  co_await WaitForEnd(m_LvUpAnimation);
  m_LvUpAnimation->SetActive(false);
}

void UnitDetailInfoStatusViewer::ResetLvUpBtnScale() { m_LvUpBtn->ResetScale(); }

void UnitDetailInfoStatusViewer::DispResistWindow() {
  // Taps during the window's own animation are ignored, so it can't be reversed halfway.
  if (m_ResistWindow->IsAnimation()) return;
  if (m_ResistWindow->IsShow()) return CloseResistWindow(true);
  m_ViewResistBtnText->SetText(kResitBtnOnText);
  m_ResistWindow->Show(true);
}

void UnitDetailInfoStatusViewer::CloseResistWindow(bool isFade) {
  // A window that isn't shown returns here, so the caption changes only together with the window.
  if (!m_ResistWindow->IsShow()) return;
  m_ViewResistBtnText->SetText(kResitBtnOffText);
  m_ResistWindow->Hide(isFade);
}

// --- skills ---------------------------------------------------------------------------------------------------------

UnitDetailInfoCommandViewer::UnitDetailInfoCommandViewer() = default;

void UnitDetailInfoCommandViewer::SetCharaData(const std::string& tUnitId) {
  m_SkillDispList->StopScrollMovement();
  m_SkillDispList->ReflectSkill(*DataManager::Instance()->GetPlayerUnit(tUnitId), nullptr);
  m_SkillDispList->Show();
  // Reset last, when the list already has the new unit's skills.
  m_SkillDispList->ResetVerticalNormalizedPosition();
}

// --- profile --------------------------------------------------------------------------------------------------------

UnitDetailInfoProfileViewer::UnitDetailInfoProfileViewer() = default;

void UnitDetailInfoProfileViewer::SetCharaData(const std::string& tUnitId) {
  m_UnitProfileObject->SetUnitInfo(DataManager::Instance()->GetPlayerUnit(tUnitId)->mCharaId);
  Start(ResetScrollLayout());
}

void UnitDetailInfoProfileViewer::Show() {
  // Laid out again at each showing, not just when the data changes.
  Start(ResetScrollLayout());
  InfoViewer::Show();
}

void UnitDetailInfoProfileViewer::Hide() {
  m_ScrollRect->StopInertia();
  InfoViewer::Hide();
}

Task<> UnitDetailInfoProfileViewer::ResetScrollLayout() {
  // The wait gives the new texts a frame to take their sizes before the content is laid out.
  co_await NextFrame();
  Layout::Now(*m_ScrollRect->content);
}

}  // namespace Tessmoor::Rix::UnitDetail
