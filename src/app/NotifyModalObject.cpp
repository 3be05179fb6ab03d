/*
 * Shows server notices in one scene dialog that is made once and refilled for each notice. Init
 * makes the dialog and its only button and must run before Setup. Setup then sets the message, the
 * button's look, label and tap, and the small close button in both of its branches, so nothing of
 * the previous notice stays behind.
 */
#include "app/NotifyModalObject.h"

#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "base/Text.h"

namespace Tessmoor::Rix {

using Common::UI::ButtonType;

void NotifyModalObject::Init() {
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_Button = &Common::UI::CommonButton::Create();
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetDisplayTitle(true, "お知らせ")
      .SetCloseEvent([this] { m_ModalObject->Hide(); })
      .SetButtons({m_Button.Get()})
      .SetBackKeyEventIdx(0);
}

void NotifyModalObject::Setup(const Data::Notify& d) {
  const auto category = static_cast<Data::NotifyCategory>(d.category);
  // One of a clan holds its name.
  m_ModalObject->SetMessageText(true, category == Data::NotifyCategory::CATEGORY_CLAN ? AsTyped(d.message) : d.message);
  // A category without a case here, even a number outside the enum, gets the plain OK button.
  switch (category) {
    case Data::NotifyCategory::CATEGORY_CLAN_RELEASE:
      return Lead("クランへ", SCENE::ClanTop);
    case Data::NotifyCategory::CATEGORY_QUEST_INFINITY_RELEASE:
      return Lead("<size=15>無限ダンジョンへ</size>", SCENE::QuestInfinity);
    default:
      break;
  }
  SetOKButtonText("OK");
  m_Button->button()->SetButtonOnClick([this] { m_ModalObject->Hide(); });
  m_ModalObject->SetDisplayCloseBtn(true);
}

void NotifyModalObject::Lead(const std::string& buttonText, SCENE scene) {
  SetTransitionButton(buttonText);
  // The scene is captured by value because the tap comes after this call has returned.
  m_Button->button()->SetButtonOnClick([this, scene] {
    Start(TransitionSceneManager::Instance()->Transition(TransitionScene::Create(std::string(Name(scene)))));
  });
  m_ModalObject->SetDisplayCloseBtn(false);
}

void NotifyModalObject::SetTransitionButton(const std::string& text) {
  m_Button->Setup(ButtonType::btns_selector_eg_m, text);
}
void NotifyModalObject::SetOKButtonText(const std::string& text) {
  m_Button->Setup(ButtonType::btns_selector_blue_m, text);
}

}  // namespace Tessmoor::Rix
