/*
 * Turns a list of guides into balloons that follow one another at the press of a button. Show
 * builds them all at once under numbered names and starts the first; each button then goes through
 * Advance, which moves m_PlayIdx along with the balloon in sight. The flow is over when the last
 * one is hidden, after which Finish destroys them and resets the counts for the next list.
 */
#include "shell/tutorial/TutorialBalloonFlow.h"

#include "app/BalloonManager.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Tutorial {

BalloonGuide& BalloonGuide::SetWindow(SizeType type, Vec2 size) {
  sizeType = type;
  windowSize = size;
  return *this;
}

BalloonGuide& BalloonGuide::SetTitle(std::string text) {
  title = std::move(text);
  return *this;
}

BalloonGuide& BalloonGuide::SetMessage(std::string text) {
  message = std::move(text);
  return *this;
}

BalloonGuide& BalloonGuide::SetAnchor(AnchorH horizontal, AnchorV vertical, Vec2 offset) {
  anchorH = horizontal;
  anchorV = vertical;
  anchoredPosition = offset;
  return *this;
}

BalloonGuide& BalloonGuide::SetBtn(std::string text, std::function<void()> action) {
  buttonText = std::move(text);
  onClickBtn = std::move(action);
  return *this;
}

TutorialBalloonObject TutorialBalloonObject::Create(const std::string& modalObjectName) {
  TutorialBalloonObject made;
  made.m_BalloonObj = BalloonManager::Instance()->CreateSceneBalloon(modalObjectName);
  if (!made.m_BalloonObj) throw std::logic_error("there is a balloon " + modalObjectName + " already");
  return made;
}

void TutorialBalloonObject::SetAnchoredPosition(BalloonGuide::AnchorH horizontal, BalloonGuide::AnchorV vertical,
                                                Vec2 offset) const {
  // Turns the enums into fractions of the screen, with y growing upwards: Left, Center, Right give
  // 0, 0.5, 1, and Top, Middle, Bottom give 1, 0.5, 0. Center with Top is thus (0.5, 1).
  const Vec2 anchor = {float(horizontal) / 2, 1 - float(vertical) / 2};
  balloon().GetNode().SetAnchors(anchor, anchor);
  balloon().GetNode().SetPosition(offset);
}

void TutorialBalloonFlow::Show(const std::vector<BalloonGuide>& balloonArray) {
  m_BalloonNum = m_PlayIdx = 0;
  for (const BalloonGuide& guide : balloonArray) {
    AddBalloon(m_BalloonNum, &Build(NodeName() + std::to_string(m_BalloonNum), guide));
    ++m_BalloonNum;
  }
  StartFlow();
}

UI::BalloonObject& TutorialBalloonFlow::Build(const std::string& name, const BalloonGuide& guide) {
  const auto object = TutorialBalloonObject::Create(name);
  UI::BalloonObject& balloon = object.balloon();
  balloon.Init();
  if (guide.sizeType == BalloonGuide::SizeType::Free) {
    balloon.SetWindowSize(guide.windowSize.x, guide.windowSize.y);
  } else {
    balloon.SetWindowSize(guide.sizeType);
  }
  balloon.SetDisplayTitle(!guide.title.empty(), guide.title).SetMessageText(true, guide.message, 0.7f);

  auto& button = Common::UI::CommonButton::Create(&balloon.GetNode());
  button.GetNode().SetName(name + "Btn");
  button.Setup(Common::UI::ButtonType::btns_selector_eg_m, guide.buttonText);
  // The action is copied, since the handler can outlive the list passed to Show.
  balloon.SetButton(button).SetButtonEvent([this, action = guide.onClickBtn] {
    Advance();
    if (action) action();
  });
  object.SetAnchoredPosition(guide.anchorH, guide.anchorV, guide.anchoredPosition);
  return balloon;
}

void TutorialBalloonFlow::Advance() {
  // With three balloons the presses at 0 and 1 go on to 1 and 2, and the press at 2 hides the
  // last.
  if (m_PlayIdx < m_BalloonNum - 1) {
    ChangeFlow(++m_PlayIdx);
  } else {
    GetBalloon(m_PlayIdx)->Hide(false, true);
  }
}

bool TutorialBalloonFlow::IsFinish() const {
  // The count is tested first, so balloon -1 is never asked for, and an empty flow counts as not
  // finished.
  return m_BalloonNum > 0 && GetBalloon(m_BalloonNum - 1)->state() == UI::BalloonObject::State::Hided;
}

void TutorialBalloonFlow::Finish() {
  DestroyBalloon();
  m_BalloonNum = m_PlayIdx = 0;
}

}  // namespace Tessmoor::Rix::Tutorial
