/*
 * Handles taps and fades for the result's panels. A ResultPanel records a tap in isTouched only
 * while enableTouche is set, and WaitForTap opens and closes that window. A LevelUpPanel fades its
 * content and its parent's dimmer together, and switches both off when idle.
 */
#include "battleresult/ResultPanel.h"

#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::BattleResult {

constexpr float kFadeTime = 0.2f;

ResultPanel::ResultPanel() = default;

void ResultPanel::Init() {
  // A tap outside the window is dropped, and one inside it stays recorded until the flag is reset.
  m_TouchEvent->SetButtonOnClick([this] { isTouched |= enableTouche; });
  isTouched = enableTouche = false;
}

void ResultPanel::Setup() {
  m_TouchScreen->SetColor({1, 1, 1, 0});
  m_TouchScreen->SetActive(false);
}

void ResultPanel::ShowTouchScreen() {
  FadeTo(*m_TouchScreen, 1, 1.2).SetLoops(-1, Loop::Yoyo);
  m_TouchScreen->SetActive(true);
}

Task<> ResultPanel::WaitForTap() {
  ShowTouchScreen();
  enableTouche = true;
  co_await Until([this] { return isTouched; });
  isTouched = enableTouche = false;
}

Task<> ResultPanel::HideTransitionAnimation() {
  FadeTo(*m_CanvasGroup, 0, kFadeTime);
  ScaleTo(*this, 1.5f, kFadeTime);
  LocalMoveYTo(*this, 60, kFadeTime);
  // The three tweens above run side by side and last as long as this wait, so the canvas goes only
  // when they are through.
  co_await Seconds(kFadeTime);
  m_Canvas->SetEnabled(false);
}

void ResultPanel::TakeTapsOnly(std::vector<ButtonExtension*> buttons) {
  // Everything is switched off first, so that the listed buttons can be switched on again below;
  // the other order would undo them.
  SceneNodeExtensions::SetRaycastTargetAll(GetNode(), false);
  buttons.push_back(m_TouchEvent);
  // Not what is in them: a portrait is a button itself.
  for (ButtonExtension* button : buttons) button->Get<Graphic>()->taps = true;
}

Node& AddEffect(const std::string& effect, const std::string& name, Node& parent) {
  const Node* source = Resources::Template("Effects/BattleResult/" + effect);
  if (!source) throw std::runtime_error("there is no effect " + effect);
  Node& node = Node::Instantiate(*source, &parent);
  node.SetName(name);
  node.SetActive(false);
  return node;
}

LevelUpPanel::LevelUpPanel() = default;

void LevelUpPanel::Init() {
  // SetVisible uses this image, so it has to be found first.
  m_OverlayImage = GetNode().Parent()->Get<Image>();
  m_CanvasGroup->alpha = 0;
  SetVisible(false);
}

void LevelUpPanel::SetVisible(bool isVisible) {
  m_OverlayImage->SetEnabled(isVisible);
  m_Canvas->SetEnabled(isVisible);
}

void LevelUpPanel::FadeIn(std::function<void()> onShown) {
  SetVisible(true);
  m_TitleEffect->SetActive(false);
  m_Dimming = FadeTo(*m_OverlayImage, 0.5f, kShowDuration).SetRealTime();
  m_Fading = FadeTo(*m_CanvasGroup, 1, kFadeTime).OnComplete(std::move(onShown));
}

Tween LevelUpPanel::FadeOut() {
  // A fade-in that is still running would pull against the fade-out.
  m_Dimming.Kill();
  m_Fading.Kill();
  FadeTo(*m_OverlayImage, 0, kHideDuration);
  return FadeTo(*m_CanvasGroup, 0, kFadeTime).OnComplete([this] { SetVisible(false); });
}

}  // namespace Tessmoor::Rix::BattleResult
