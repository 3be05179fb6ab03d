/*
 * Assembles a balloon from its window image, title and button container, and runs its fade in and
 * out. Init has to come before the setters that touch the button, as it finds the container and
 * puts the OK button into it. Show registers the balloon on the manager's stack, while Hide leaves
 * it there; taking it off is up to the manager's callers.
 */
#include "app/BalloonObject.h"

#include "app/BalloonManager.h"
#include "app/ModalManager.h"

namespace Tessmoor::Rix::UI {

BalloonObject& BalloonObject::Create(Node* parent, const std::string& modalName) {
  return Build<BalloonObject>(parent, modalName, {"WindowImageTutorial", "TitleImage", "Buttons"});
}

void BalloonObject::Init() {
  Bind("WindowImageTutorial");
  m_Button = Find("Buttons");
  SetDefaultButtons(DefaultButtonsType::Ok);
}

BalloonObject& BalloonObject::SetWindowSize(SizeType size) {
  static constexpr Vec2 kSizes[] = {{460, 240}, {530, 350}, {660, 440}, {740, 530}};
  const auto index = static_cast<size_t>(size);
  // DoubleSmall is index 0 and gives 460 by 240. Free is index 4, past the four entries, and gets
  // a default Vec2.
  GetNode().SetSize(index < std::size(kSizes) ? kSizes[index] : Vec2());
  return *this;
}
BalloonObject& BalloonObject::SetWindowSize(float width, float height) {
  GetNode().SetSize({width, height});
  return *this;
}
BalloonObject& BalloonObject::SetWindowSize(const Node& rect) { return SetWindowSize(rect.Size().x, rect.Size().y); }

BalloonObject& BalloonObject::SetButton(Common::UI::CommonButton& button) {
  Node& node = button.GetNode();
  if (node.Parent() == m_Button) node.SetParent(nullptr);  // else it would go with the old one
  while (Node* child = m_Button->ChildAt(0)) Node::Destroy(child);
  node.SetParent(&*m_Button);
  node.SetLayerBelow(m_Button->Layer());
  node.SetActive(true);
  m_CommonButton = &button;
  return *this;
}
BalloonObject& BalloonObject::SetButtonEvent(Action action) {
  // The action goes to the button held now. One that SetButton puts in later doesn't inherit it,
  // so set the button first.
  m_CommonButton->button()->SetButtonOnClick(std::move(action));
  return *this;
}
BalloonObject& BalloonObject::SetButtonInteractable(bool interactable) {
  m_CommonButton->SetInteractable(interactable);
  return *this;
}
BalloonObject& BalloonObject::SetDefaultButtons(DefaultButtonsType) {
  return SetButton(BalloonManager::CreateOkButton());
}
BalloonObject& BalloonObject::SetDisplayTitle(bool display, const std::string& titleText) {
  SetTitle(display, titleText);
  return *this;
}
BalloonObject& BalloonObject::SetMessageText(bool display, const std::string& messageText, float lineSpacing) {
  // The top offset is stored as -18 and negated here, so SetMessage gets 18 at the top and 80 at
  // the bottom.
  SetMessage(GetNode(), kWindowMessageTextFontSize, -kWindowMessageTopOffset, kWindowMessageBottomOffset, display,
             messageText, lineSpacing);
  return *this;
}
BalloonObject& BalloonObject::SetDisplayWindowImage(bool display) {
  m_WindowImage->SetActive(display);
  return *this;
}

void BalloonObject::Show(bool isAnime) {
  Begin(State::Showing);
  ModalManager* dialogs = ModalManager::Instance();
  // One above the count of stacked dialogs: with two dialogs the balloon gets 3, with none or
  // without a ModalManager 1.
  SwitchOn(dialogs ? dialogs->StackModalCount() + 1 : 1);
  BalloonManager* manager = BalloonManager::Instance();
  manager->SetOverlay(true);
  manager->PushStackBalloon(*this);
  FadeIn(isAnime, [this] {
    if (Run(m_ShowEndEvent)) m_State = State::Showed;
  });
}

void BalloonObject::Hide(bool isAnime, bool hideRootOverlay) {
  Begin(State::Hiding);
  FadeOut(isAnime, [this, hideRootOverlay] {
    m_Canvas->SetEnabled(false);
    // ShowNext and a ShowPrev with a balloon to return to pass false, so the flag stays on from
    // one balloon to the next.
    if (hideRootOverlay) BalloonManager::Instance()->SetOverlay(false);
    if (Run(m_HideEndEvent)) m_State = State::Hided;
  });
}

}  // namespace Tessmoor::Rix::UI
