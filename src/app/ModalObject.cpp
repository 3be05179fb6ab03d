/*
 * Sets up one dialog window and runs it through Showing, Showed, Hiding and Hided. The setters
 * return the dialog for chaining, and many work on nodes that Init looks up, so Init goes first.
 * ShowImpl puts the window on the manager's stack and fades it in; HideImpl fades it out, and its
 * two flags decide about the shared dim layer and the stack. Both take touch away first, and the
 * end of the fade-in gives it back.
 */
#include "app/ModalObject.h"

#include "app/ModalManager.h"
#include "engine/ui/UiTweens.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::UI {

using Common::UI::CommonButton;
using SceneNodeExtensions::DestroyChildren;

ModalObject& ModalObject::Create(Node* parent, const std::string& modalName) {
  // Init looks up WindowImage, MiniCloseButton, Contents and Buttons by these names, so both
  // places have to change together.
  return Build<ModalObject>(parent, modalName, {"WindowImage", "TitleImage", "Contents", "Buttons", "MiniCloseButton"});
}

void ModalObject::Init() {
  Bind("WindowImage");
  m_OverlayImage->SetAlpha(0);
  m_OverlayImage->Component::Get<ButtonExtension>()->SetButtonOnClick([this] { OnOverlayEvent(); });
  m_MiniCloseButton = Find<ButtonExtension>("MiniCloseButton");
  m_MiniCloseButton->SetButtonOnClick([this] { OnMiniCloseButton(); }, ButtonExtension::kCloseBtnSePath);
  m_Contents = Find("Contents");
  m_Buttons = Find("Buttons");
  m_IsInit = true;
}

ModalObject& ModalObject::SetWindowSize(SizeType size) {
  static constexpr Vec2 kSizes[] = {DoubleSmallSize, MediumSmallSize, LightSmallSize, SmallSize,
                                    MediumSize,      LargeSize,       ExLargeSize};
  m_SizeType = size;
  // The size is the index, so the table has to stand in the order of SizeType. A value of 7 or
  // more is past its end and gives a default Vec2().
  const auto index = static_cast<size_t>(size);
  GetNode().SetSize(index < std::size(kSizes) ? kSizes[index] : Vec2());
  const bool hasTitle = size != SizeType::DoubleSmall;
  if (!hasTitle) SetDisplayTitle(false);
  // The title's room goes to both sides of the content.
  m_Contents->SetPosition({0, hasTitle ? 0.0f : 16.0f});
  return *this;
}

// Leaves m_SizeType as it is, so the title still goes by the last named size.
ModalObject& ModalObject::SetWindowSize(float width, float height) {
  GetNode().SetSize({width, height});
  return *this;
}

ModalObject& ModalObject::SetWindowSize(const Node& rect) { return SetWindowSize(rect.Size().x, rect.Size().y); }

ModalObject& ModalObject::SetDisplayTitle(bool display, const std::string& text) {
  SetTitle(display && m_SizeType != SizeType::DoubleSmall, text);
  return *this;
}

ModalObject& ModalObject::SetMessageText(bool display, const std::string& text, float lineSpacing) {
  SetMessage(*m_Contents, kWindowMessageTextFontSize, -kWindowMessageTopOffset, kWindowMessageBottomOffset, display,
             text, lineSpacing);
  return *this;
}

ModalObject& ModalObject::SetContents(Node& contents) {
  if (contents.Parent() == m_Contents) contents.SetParent(nullptr);  // else it would go with the old ones
  DestroyChildren(*m_Contents);
  contents.SetParent(&*m_Contents);
  contents.SetLayerBelow(m_Contents->Layer());
  return *this;
}

ModalObject& ModalObject::SetButtons(const std::vector<CommonButton*>& buttons) {
  // An index from the old row could point at a wrong button, so the back key's index has to be set
  // after this call.
  m_BackKeyEventIdx = -1;
  for (CommonButton* button : buttons) {
    if (button->GetNode().Parent() == m_Buttons) button->GetNode().SetParent(nullptr);
  }
  DestroyChildren(*m_Buttons);
  m_ButtonList.clear();
  for (CommonButton* button : buttons) {
    Node& node = button->GetNode();
    node.SetParent(&*m_Buttons);
    node.SetLayerBelow(m_Buttons->Layer());
    node.SetActive(true);
    m_ButtonList.emplace_back(button);
  }
  return *this;
}

ModalObject& ModalObject::SetDefaultButtons(DefaultButtonsType type) {
  using M = ModalManager;
  // The index names the button that declines: 0 in CancelOK, 1 in OKCancel. OK alone leaves it at
  // -1.
  switch (type) {
    case DefaultButtonsType::OK:
      return SetButtons({&M::CreateOkButton()});
    case DefaultButtonsType::Cancel:
      return SetButtons({&M::CreateCancelButton()}).SetBackKeyEventIdx(0);
    case DefaultButtonsType::Close:
      return SetButtons({&M::CreateCloseButton()}).SetBackKeyEventIdx(0);
    case DefaultButtonsType::CancelOK:
      return SetButtons({&M::CreateCancelButton(), &M::CreateOkButton()}).SetBackKeyEventIdx(0);
    case DefaultButtonsType::OKCancel:
      return SetButtons({&M::CreateOkButton(), &M::CreateCancelButton()}).SetBackKeyEventIdx(1);
    case DefaultButtonsType::NoYes:
      return SetButtons({&M::CreateNoButton(), &M::CreateYesButton()}).SetBackKeyEventIdx(0);
    case DefaultButtonsType::YesNo:
      return SetButtons({&M::CreateYesButton(), &M::CreateNoButton()}).SetBackKeyEventIdx(1);
  }
  return *this;
}

ModalObject& ModalObject::SetButtonEvent(const std::vector<Action>& actions) {
  for (size_t i = 0; i < actions.size(); ++i) SetButtonEvent(static_cast<int>(i), actions[i]);
  return *this;
}

ModalObject& ModalObject::SetButtonEvent(int idx, Action action) {
  // An index without a button is ignored, so a list longer than the row is cut off at its end.
  // Events belong to the buttons and have to be given after SetButtons.
  if (idx >= 0 && idx < static_cast<int>(m_ButtonList.size())) {
    m_ButtonList[idx]->button()->SetButtonOnClick(std::move(action));
  }
  return *this;
}

ModalObject& ModalObject::SetButtonInteractable(const std::vector<bool>& interactable) {
  for (size_t i = 0; i < interactable.size(); ++i) SetButtonInteractable(static_cast<int>(i), interactable[i]);
  return *this;
}

ModalObject& ModalObject::SetButtonInteractable(int idx, bool interactable) {
  if (idx >= 0 && idx < static_cast<int>(m_ButtonList.size())) m_ButtonList[idx]->SetInteractable(interactable);
  return *this;
}

ModalObject& ModalObject::SetBackKeyEventIdx(int idx) {
  m_BackKeyEventIdx = idx;
  return *this;
}

ModalObject& ModalObject::SetCloseEvent(Action action) {
  m_CloseEvent = std::move(action);
  return *this;
}

ModalObject& ModalObject::SetDisplayCloseBtn(bool display) {
  m_MiniCloseButton->SetActive(display);
  return *this;
}

ModalObject& ModalObject::SetDisplayWindowImage(bool display) {
  m_WindowImage->SetActive(display);
  return *this;
}

ModalObject& ModalObject::SetModalInteractable(bool interactable) {
  m_CanvasGroup->interactable = interactable;
  return *this;
}

void ModalObject::ShowImpl() {
  // A call during the fade-in is dropped; one during the fade-out goes on and opens the dialog
  // again.
  if (m_State == State::Showing) return;
  Begin(State::Showing);
  ResetShowStartTime();
  GetNode().SetLast();
  SetTouchEnable(false);
  for (const auto& button : m_ButtonList) {
    if (button) button->InitBtnScale();
  }
  ModalManager* manager = ModalManager::Instance();
  SwitchOn(manager ? manager->NextOrder(*this) : 1);
  if (manager) {
    manager->SetOverlay(true);
    manager->PushStackModal(*this);
  }
  m_OverlayImage->SetAlpha(0);
  GetNode().SetScale(0);
  // Where Run gives false, nothing more of this object is used; the same goes for the events at
  // the end of both fades.
  if (!Run(m_ShowEvent)) return;
  FadeIn(true, [this] {
    Keep(FadeTo(*m_OverlayImage, 0.5f, kShowDuration / 2).SetRealTime());
    if (!Run(m_ShowEndEvent)) return;
    m_State = State::Showed;
    SetTouchEnable(true);
  });
}

void ModalObject::HideImpl(bool hideRootOverlay, bool popStack) {
  // The first call decides: flags given again during the fade-out have no effect.
  if (m_State == State::Hiding) return;
  Begin(State::Hiding);
  SetTouchEnable(false);
  Keep(FadeTo(*m_OverlayImage, 0, kHideDuration / 2).SetRealTime());
  FadeOut(true, [this, hideRootOverlay, popStack] {
    m_Canvas->SetEnabled(false);
    ModalManager* manager = ModalManager::Instance();
    // One that has opened meanwhile keeps the screen dark.
    if (manager && hideRootOverlay && manager->StackModalCount() == 0) manager->SetOverlay(false);
    // The event runs before the state turns to Hided and before the dialog leaves the stack.
    if (!Run(m_HideEndEvent)) return;
    m_State = State::Hided;
    if (!manager || !popStack) return;
    // Its owner hides a dialog with both: then the way back to the hidden ones below it ends as well.
    hideRootOverlay ? manager->FinishStackModal(*this) : manager->PopStackModal(*this);
  });
}

bool ModalObject::IsActiveCloseBtn() {
  // The button is found in Init, which may not have run yet when this is asked.
  if (!m_IsInit) Init();
  return m_MiniCloseButton->GetNode().IsActiveSelf();
}

void ModalObject::ResetShowStartTime() { m_ShowStartTime = World::Get().GetClock().realTime; }

// Switches canvas and touch at once, with no fade and no change of state or stack.
void ModalObject::SetEnable(bool enable) {
  m_Canvas->SetEnabled(enable);
  SetTouchEnable(enable);
}

bool ModalObject::IsShownFor(double seconds) const {
  // Real time since the start of the show, so the fade-in counts; exactly that many seconds isn't
  // enough yet.
  return World::Get().GetClock().realTime - m_ShowStartTime > seconds;
}

bool ModalObject::CloseEvent(double time) {
  const Action close = m_CloseEvent;  // the action may set another one
  if (!close || !IsShownFor(time)) return false;
  close();
  return true;
}

bool ModalObject::BackKeyCloseEvent() {
  if (!IsShownFor(kOverlayTime) || !IsSetBackKeyEvent()) return false;
  // In a row of two, index 1 clicks the second button, while index 2 is past the end and runs the
  // close event instead.
  if (m_BackKeyEventIdx >= static_cast<int>(m_ButtonList.size())) return CloseEvent(kOverlayTime);
  ButtonExtension& button = *m_ButtonList[m_BackKeyEventIdx]->button();
  // A disabled button keeps the dialog open: the answer is false, and no close event runs in its
  // place.
  if (!button.IsInteractable()) return false;
  button.Click();
  return true;
}

}  // namespace Tessmoor::Rix::UI
