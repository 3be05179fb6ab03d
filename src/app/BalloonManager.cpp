/*
 * Builds tutorial balloons, for one scene or in a common root, and switches which of the stacked
 * ones is visible. A balloon puts itself on the stack in its own Show, so ShowNext and ShowPrev
 * don't push. ShowNext hides the newest but leaves it stacked, which is what lets ShowPrev come
 * back to it later.
 */
#include "app/BalloonManager.h"

#include "app/StandardButton.h"
#include "app/TransitionSceneManager.h"

namespace Tessmoor::Rix {

using UI::BalloonObject;

BalloonManager::BalloonManager() = default;

void BalloonManager::OnCreate() {
  if (BecomeInstance()) m_Windows.SetParent(m_Root ? *m_Root : GetNode());
}

BalloonObject* BalloonManager::CreateSceneBalloon(const std::string& name) {
  const std::string scene = NowSceneName();
  return m_Windows.Find(scene, name) ? nullptr : &m_Windows.Create(scene, name);
}

BalloonObject* BalloonManager::CreateCommonBalloon(const std::string& name) {
  BalloonObject* present = m_Windows.Find(m_Windows.kCommonRootName, name);
  return present ? present : &m_Windows.Create(m_Windows.kCommonRootName, name);
}

Task<> BalloonManager::ShowNext(Ref<BalloonObject> nextBalloon, bool isAnime) {
  if (m_Windows.Stack().empty()) co_return;
  const Ref<BalloonObject> newest = m_Windows.Stack().back();
  newest->Hide(isAnime, false);
  // The wait ends with the fade, or earlier when the Ref has become empty.
  if (isAnime) co_await While([newest] { return newest && newest->IsAnimation(); });
  if (nextBalloon) nextBalloon->Show(isAnime);
}

Task<> BalloonManager::ShowPrev(int prevCount, bool isAnime) {
  // A copy, because the pops below change the stack while the indexes must stay valid.
  const auto stack = m_Windows.Stack();
  if (stack.empty()) co_return;
  const int newest = static_cast<int>(stack.size()) - 1, previous = std::max(newest - prevCount, 0);
  const bool hasPrevious = previous < newest;
  // The target is popped too, since its Show pushes it again: of three balloons with a prevCount
  // of 1, indexes 1 and 2 go and 1 comes back. A lone balloon has no previous one, so it is popped
  // and hidden and the overlay flag goes off.
  for (int i = previous; i <= newest; ++i) PopStackBalloon(*stack[i]);
  stack[newest]->Hide(isAnime, !hasPrevious);
  if (isAnime) co_await While([balloon = stack[newest]] { return balloon && balloon->IsAnimation(); });
  if (hasPrevious && stack[previous]) stack[previous]->Show(isAnime);
}

void BalloonManager::ShowOverlaid(BalloonObject& balloon, bool isAnime) {
  balloon.GetNode().SetLast();
  balloon.Show(isAnime);
}

void BalloonManager::CloseForegroundBalloon() {
  if (!m_Windows.Stack().empty()) m_Windows.Stack().back()->InvokeBunttonOnClick();
}

Common::UI::CommonButton& BalloonManager::CreateOkButton(Node* parent) {
  return CopyButton(*Instance()->m_DefaultButtonParent, "OkButton", Common::UI::ButtonType::btns_selector_eg_m, "OK",
                    parent);
}

void BalloonManager::SetEnabledAllCanvas(bool enabled) {
  m_Canvas->SetEnabled(enabled);
  m_Windows.ShowAllRoots(enabled);
}

}  // namespace Tessmoor::Rix
