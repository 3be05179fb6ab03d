/*
 * Ties the formation pager to the screen that hosts it. Paging and exchanging go to the slider,
 * while unsaved edits are read from and saved through `PartyEditDataManager`. `Init` has to come
 * first, because it stores the host's canvas group that `Open` fades out before another screen is
 * pushed and that `OnReturn` fades in again. Once `GuardScreen` has run, the ways out lead through
 * `AskToSave`, which waits until its dialog is gone.
 */
#include "party/PartyEditManager.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "engine/ui/UiTweens.h"
#include "header/CommonHeaderManager.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyResourceManager.h"
#include "ui/UnitDetailModal.h"

namespace Tessmoor::Rix::Party {

PartyEditManager::PartyEditManager() = default;

void PartyEditManager::Init(CanvasGroup* sceneCanvasGroup, bool isUseSuppoterBtn) {
  PartyResourceManager::Instance()->Init();
  m_SceneCanvasGroup = sceneCanvasGroup;
  m_PartySlider->Init(isUseSuppoterBtn);
}

Task<> PartyEditManager::Setup(RixDef::Party::Kind kind, RixDef::Party::JoinSuppoter joinSuppoter) {
  return m_PartySlider->Setup(kind, joinSuppoter);
}

// The choice is applied while the host is still transparent from `Open`, so the player doesn't see
// the old units change.
Task<> PartyEditManager::OnReturn() {
  co_await m_PartySlider->ReflectSelectUnit();
  co_await Fade(1);
}

void PartyEditManager::GuardScreen() {
  CommonHeaderManager::Instance()->SetBackBtnEvent(PopScene);
  HookMenuButton();
  // The question is attached to whichever scene is on top at this moment, so call this while the
  // host itself is on top.
  TransitionSceneManager::Instance()->Top()->m_AskToSave = [this] { return AskToSave(); };
}

/// A hook serves one press.
void PartyEditManager::HookMenuButton() { CommonHeaderManager::Instance()->SetMenuBtnEvent(OnMenuButton()); }

Task<> PartyEditManager::OnDecide(std::function<void()> callback) {
  PartyEditDataManager& edit = *PartyEditDataManager::Instance();
  // The callback is skipped when saving fails; the party stays marked as changed, and the same
  // button can try again.
  if (co_await UnderOverlay(edit.UpdatePartyList(edit.GetSelectPartyKind()))) callback();
}

void PartyEditManager::ShowSaved(Rix::UI::ModalObject& dialog, std::function<void()> close) {
  using Rix::UI::ModalObject;
  dialog.SetWindowSize(ModalObject::SizeType::Small)
      .SetDisplayTitle(true, "確認")
      .SetMessageText(true, "編成を保存しました", 0.7f)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
      .SetButtonEvent({close})
      .SetCloseEvent(close)
      .SetDisplayCloseBtn(true)
      .Show();
}

Task<> PartyEditManager::AskToSave() {
  using Rix::UI::ModalObject;
  if (!PartyEditDataManager::Instance()->isDirty()) co_return;
  // A shared one: another screen may lie over this one.
  ModalObject& dialog = *ModalManager::Instance()->CreateCommonModal("SavePartyModal");
  // Holds the dialog by reference and serves the No button, the close button and a successful save
  // alike.
  const auto close = [&dialog] { dialog.Hide(); };
  dialog.Init();
  dialog.SetWindowSize(ModalObject::SizeType::Small)
      .SetDisplayTitle(true, "確認")
      .SetMessageText(true, "編成内容を保存しますか？", 0.7f)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::NoYes)
      .SetButtonEvent({close, [this, close] { Start(OnDecide(close)); }})
      .SetCloseEvent(close)
      .SetDisplayCloseBtn(true)
      .Show();
  // Waits for the dialog to vanish, not for a particular answer. Whoever awaits this goes on after
  // No as well, with the edits still unsaved.
  co_await While([&dialog] { return dialog.IsShow(); });
}

Task<> PartyEditManager::OnMenuButton() {
  co_await AskToSave();
  // The press has used up the hook, so a new one is needed or the next press wouldn't ask.
  HookMenuButton();
}

Tween PartyEditManager::Fade(float alpha) { return FadeTo(*m_SceneCanvasGroup, alpha, 0.18); }

Task<> PartyEditManager::Open(SCENE scene) {
  {
    // The block covers just the fade, so no second tap can open another screen meanwhile; it ends
    // with this scope, before the transition starts.
    const TouchBlock block;
    co_await Fade(0);
  }
  // Additive loading keeps this screen and its edits alive underneath. It stays at alpha 0 until
  // `OnReturn` or `Show` is called.
  co_await TransitionSceneManager::Instance()->PushTransition(
      TransitionScene::Create(std::string(Name(scene)), LoadMode::Additive, true, LoadingParam::Transparent(0)));
}

Sprite PartyEditManager::GetSprite(const std::string& name) {
  return PartyResourceManager::Instance()->GetSprite(name);
}

Task<> PartyEditManager::ShowUnitDetailModal(std::shared_ptr<Data::PlayerUnit> main,
                                             std::shared_ptr<Data::PlayerUnit> sub) {
  co_await ModalManager::Instance()->UnitDetailModal()->Show(main, sub);
}

}  // namespace Tessmoor::Rix::Party
