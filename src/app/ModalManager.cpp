/*
 * Keeps the order of dialogs: which one is on top, what comes back when it closes, and the dim
 * layer they share. m_Windows holds the dialogs by scene together with one stack, whose last entry
 * is the top. A dialog pushes itself when it shows and can leave when its hide has ended, through
 * PopStackModal or FinishStackModal. Hidden dialogs may stay on the stack for ShowPrev, so being
 * on it doesn't mean being seen.
 */
#include "app/ModalManager.h"

#include "app/StandardButton.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix {

using Common::UI::ButtonType;
using Common::UI::CommonButton;
using UI::ModalObject;

ModalObject* ModalManager::CreateSceneModal(const std::string& name) {
  const std::string scene = NowSceneName();
  return m_Windows.Find(scene, name) ? nullptr : &m_Windows.Create(scene, name);
}

ModalObject* ModalManager::CreateCommonModal(const std::string& name) {
  ModalObject* present = m_Windows.Find(kCommonModalRootName, name);
  return present ? present : &m_Windows.Create(kCommonModalRootName, name);
}

void ModalManager::AddSceneModal(ModalObject& dialog) { m_Windows.Add(NowSceneName(), dialog); }

// The stack.

void ModalManager::FinishStackModal(ModalObject& dialog) {
  // Asked before the pop, which changes the last entry. With A and B hidden below C, closing C
  // removes C, B and A. A lower one in another state ends the loop, and closing one that isn't on
  // top takes off nothing else.
  const bool wasTop = !m_Windows.Stack().empty() && m_Windows.Stack().back() == &dialog;
  PopStackModal(dialog);
  while (wasTop && !m_Windows.Stack().empty() && m_Windows.Stack().back()->state() == ModalObject::State::Hided) {
    PopStackModal(*m_Windows.Stack().back());
  }
}

int ModalManager::StackModalCount() {
  return static_cast<int>(std::ranges::count_if(m_Windows.Stack(), [](auto& dialog) { return dialog->IsOnScreen(); }));
}

int ModalManager::NextOrder(const ModalObject& dialog) {
  int order = 0;
  for (const auto& other : m_Windows.Stack()) {
    if (other != &dialog && other->IsOnScreen()) order = std::max(order, other->Order());
  }
  // With orders 1 and 4 on screen this gives 5, and it gives 1 when no other dialog is there. The
  // dialog itself is left out, so its own old order doesn't push it higher.
  return order + 1;
}

/// The last one that can be seen, also on its way out.
static int TopOf(const std::vector<Ref<ModalObject>>& stack) {
  for (int i = static_cast<int>(stack.size()); i-- > 0;) {
    if (stack[i]->IsOnScreen() || stack[i]->IsAnimation()) return i;
  }
  return -1;
}

Task<> ModalManager::ShowNext(Ref<ModalObject> nextModal) {
  const auto stack = m_Windows.Stack();
  if (!nextModal || stack.empty()) co_return;
  if (const int top = TopOf(stack); top >= 0) {
    // Both flags are false: the dim layer stays, and so does the entry on the stack, by which
    // ShowPrev finds its way back.
    stack[top]->Hide(false, false);
    co_await While([dialog = stack[top]] { return dialog && dialog->IsAnimation(); });
  }
  if (nextModal) nextModal->Show();
}

Task<> ModalManager::ShowPrev(int prevCount) {
  // A copy keeps the indexes valid while the hide takes entries off the real stack.
  const auto stack = m_Windows.Stack();
  const int top = TopOf(stack);
  if (top < 0) co_return;
  // For A, B, C with C on top, a count of 1 gives index 1: C hides, B is popped and then shown,
  // which pushes it again. A count of 5 stops at 0, the lowest dialog.
  const int previous = std::max(top - prevCount, 0);
  const bool hasPrevious = previous < top;
  stack[top]->Hide(!hasPrevious, true);
  co_await While([dialog = stack[top]] { return dialog && dialog->IsAnimation(); });
  for (int i = previous; i < top; ++i) {
    if (stack[i]) PopStackModal(*stack[i]);
  }
  if (hasPrevious && stack[previous]) stack[previous]->Show();
}

void ModalManager::ShowOverlaid(ModalObject& dialog) {
  dialog.GetNode().SetLast();
  dialog.Show();
}

// Null when none is on screen; the four methods below then answer false.
ModalObject* ModalManager::Foreground() {
  const auto& stack = m_Windows.Stack();
  const auto top = std::find_if(stack.rbegin(), stack.rend(), [](auto& dialog) { return dialog->IsOnScreen(); });
  return top == stack.rend() ? nullptr : top->Get();
}

bool ModalManager::IsActiveCloseBtnForegroundModal() {
  ModalObject* top = Foreground();
  return top && top->IsActiveCloseBtn();
}
bool ModalManager::CloseForegroundModal() {
  ModalObject* top = Foreground();
  return top && top->ExecCloseEvent();
}
bool ModalManager::IsSetBackKeyCloseEventForegroundModal() {
  ModalObject* top = Foreground();
  return top && top->IsSetBackKeyEvent();
}
bool ModalManager::BackKeyCloseEventForegroundModal() {
  ModalObject* top = Foreground();
  return top && top->BackKeyCloseEvent();
}

// The shared layers.

void ModalManager::SetOverlay(bool enable) {
  // A second dialog asks for the layer again and must not restart its fade from 0.
  if (m_OverlayEnabled == enable) return;
  m_OverlayEnabled = enable;
  m_OverlayTween.Kill();
  Image& overlay = *m_OverlayImage;
  if (enable) {
    overlay.SetEnabled(true);
    overlay.SetAlpha(0);
    m_OverlayTween = FadeTo(overlay, 0.5f, ModalObject::kShowDuration);
  } else {
    m_OverlayTween =
        FadeTo(overlay, 0, ModalObject::kHideDuration * 1.5).OnComplete([&overlay] { overlay.SetEnabled(false); });
  }
}

void ModalManager::SetShown(bool shown) {
  m_Canvas->SetEnabled(shown);
  // Without a dialog the layer would only take every tap.
  m_OverlayImage->SetEnabled(shown && m_OverlayEnabled);
}

// CopyButton takes its source from the manager's m_DefaultButtonParent, so these five need the
// manager to exist.
CommonButton& ModalManager::CreateOkButton(Node* parent) {
  return CopyButton(*Instance()->m_DefaultButtonParent, "OkButton", ButtonType::btns_selector_blue_m, "OK", parent);
}
CommonButton& ModalManager::CreateCancelButton(Node* parent) {
  return CopyButton(*Instance()->m_DefaultButtonParent, "CancelButton", ButtonType::btns_selector_red_m, "キャンセル",
                    parent);
}
CommonButton& ModalManager::CreateCloseButton(Node* parent) {
  return CopyButton(*Instance()->m_DefaultButtonParent, "CloseButton", ButtonType::btns_selector_eg_m, "閉じる",
                    parent);
}
CommonButton& ModalManager::CreateYesButton(Node* parent) {
  return CopyButton(*Instance()->m_DefaultButtonParent, "YesButton", ButtonType::btns_selector_blue_m, "はい", parent);
}
CommonButton& ModalManager::CreateNoButton(Node* parent) {
  return CopyButton(*Instance()->m_DefaultButtonParent, "NoButton", ButtonType::btns_selector_red_m, "いいえ", parent);
}

}  // namespace Tessmoor::Rix
