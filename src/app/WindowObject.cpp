/*
 * Builds the shared parts of a window, finds them again by name and animates its show and hide.
 * `Bind` must come before a title is set, since it fills the references used there. A show or hide
 * starts with `Begin`, which counts a turn and kills the old tweens; for a show `SwitchOn` turns
 * the sheet on, and the fades call their end action when they are through.
 */
#include "app/WindowObject.h"

#include "engine/Resources.h"
#include "engine/ui/Screen.h"
#include "engine/ui/UiTweens.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::UI {

void WindowObject::OnCreate() {
  m_Canvas = &GetNode().GetOrAdd<Canvas>();
  m_CanvasGroup = &GetNode().GetOrAdd<CanvasGroup>();
}

bool WindowObject::IsOnScreen() const {
  // The walk starts at the window's own node, so its own sheet must be on too; one that is off
  // anywhere above is enough for false.
  for (const Node* node = &GetNode(); node; node = node->Parent()) {
    const Canvas* sheet = node->Get<Canvas>();
    if (sheet && !sheet->IsOn()) return false;
  }
  return IsShow();
}

void WindowObject::AddParts(const std::vector<std::string>& parts) {
  Node& overlay = Node::Make("OverlayImage", &GetNode());
  m_OverlayImage = &overlay.Add<Image>();
  m_OverlayImage->SetColor(Color::Black().WithAlpha(0));
  auto& backdrop = overlay.Add<ButtonExtension>();
  backdrop.ScaleAnimation = false;
  backdrop.ButtonSePath = ButtonExtension::kNoneBtnSePath;
  for (const std::string& part : parts) {
    const std::string path = "Prefabs/Common/UI/Modal/Parts/" + part;
    const Node* source = Resources::Template(path);
    if (!source) throw std::runtime_error("there is no template " + path);
    // The copy is renamed to the part's plain name, so that lookups by name such as those in
    // `Bind` can find it.
    Node::Instantiate(*source, &GetNode()).SetName(part);
  }
  if (const Node* parent = GetNode().Parent()) GetNode().SetLayerBelow(parent->Layer());
}

void WindowObject::CoverScreen() {
  // Layout units and pixels differ, and the window may change its shape at any time.
  const Vec2 pixels = Screen::Pixels(), units = Screen::Units();
  m_OverlayImage->GetNode().SetSize({std::max(pixels.x, units.x), std::max(pixels.y, units.y)});
}

void WindowObject::Bind(const char* frame) {
  m_Canvas->ownSorting = true;
  m_Canvas->sortingLayer = "UI";
  m_Canvas->SetEnabled(false);
  m_CanvasGroup->alpha = 0;
  m_OverlayImage = Find<Image>("OverlayImage");
  m_WindowImage = Find<Image>(frame);
  m_TitleImage = Find<Image>("TitleImage");
  m_TitleText = Find<Text>("TitleImage/Text");
}

void WindowObject::SetTitle(bool display, const std::string& text) {
  m_TitleImage->SetEnabled(display);
  m_TitleText->SetEnabled(display);
  m_TitleText->SetText(text);
}

void WindowObject::SetMessage(Node& parent, float fontSize, float top, float bottom, bool display,
                              const std::string& text, float lineSpacing) {
  // Parent, place and font size count on the first call alone; later calls change the text, its
  // visibility and line spacing. With `top` 100 and `bottom` 40 the position is -30 and the size
  // -140: the text is 140 shorter than its parent and sits 30 lower.
  if (!m_MessageText) {
    Node& node = Node::Make("WindowMessage", &parent);
    node.SetLayer(parent.Layer());
    Place fill;
    fill.anchorMin = {0, 0};
    fill.anchorMax = {1, 1};
    fill.position = {0, (bottom - top) / 2};
    fill.size = {0, -top - bottom};
    node.SetPlace(fill);
    m_MessageText = &node.Add<Text>();
    m_MessageText->size = fontSize;
  }
  m_MessageText->SetEnabled(display);
  m_MessageText->lineSpacing = lineSpacing;
  m_MessageText->SetText(text);
}

void WindowObject::Begin(State state) {
  m_State = state;
  ++m_Turn;
  for (const Tween& tween : std::exchange(m_Tweens, {})) tween.Kill();
}

void WindowObject::SwitchOn(int order) {
  CoverScreen();
  m_Canvas->SetEnabled(true);
  m_Canvas->ownSorting = true;
  m_Canvas->sortingLayer = "UI";
  m_Canvas->order = order;
}

void WindowObject::FadeIn(bool isAnime, Action atEnd) {
  if (!isAnime) {
    m_CanvasGroup->alpha = 1;
    GetNode().SetScale(1);
    return atEnd();
  }
  GetNode().SetScale(0);
  Keep(FadeTo(*m_CanvasGroup, 1, kShowDuration).SetRealTime());
  Keep(ScaleTo(GetNode(), 1, kShowDuration).SetRealTime().OnComplete(std::move(atEnd)));
}

void WindowObject::FadeOut(bool isAnime, Action atEnd) {
  if (!isAnime) {
    m_CanvasGroup->alpha = 0;
    GetNode().SetScale(0);
    return atEnd();
  }
  // Shrinks to half while the alpha fades, then drops to 0, the same scale that a hide without
  // animation leaves.
  Keep(ScaleTo(GetNode(), 0.5f, kHideDuration).SetRealTime().OnComplete([this] { GetNode().SetScale(0); }));
  Keep(FadeTo(*m_CanvasGroup, 0, kHideDuration).SetRealTime().OnComplete(std::move(atEnd)));
}

bool WindowObject::Run(const Event<>& actions) {
  // An action may destroy the window, so the reference is tested before `m_Turn` is read; a
  // changed turn shows that an action has called `Begin`.
  const Ref<WindowObject> self = this;
  const int turn = m_Turn;
  actions();
  return self && m_Turn == turn;
}

}  // namespace Tessmoor::Rix::UI
