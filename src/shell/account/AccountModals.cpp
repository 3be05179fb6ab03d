/*
 * Builds the shared dialogs for logging in, for confirming a switch of link and for plain
 * messages. Buttons record a choice or run a callback, and the calling process polls the result.
 * Init must come before Setup, which works on the window that Init creates.
 */
#include "shell/account/AccountModals.h"

#include "app/ModalManager.h"
#include "engine/platform/Device.h"
#include "net/Url.h"

namespace Tessmoor::Rix::Account {

using UI::ModalObject;

TessmoorIdModal::TessmoorIdModal() = default;

void TessmoorIdModal::Init() {
  TakeLogin(ModalManager::Instance()->CreateCommonModal(NodeName()), "テスムーアIDを連携する");
  modalObject()->SetWindowSize(ModalObject::SizeType::Medium);
  m_RegisterBtn->button()->SetButtonOnClick([] { Device::OpenAddress(Data::Url::Account::TessmoorIdSiteUrl); });
}

// The password stays readable while the dialog is shown and is cleared on a frame after it closes.
void TessmoorIdModal::OnFrame() {
  if (!password().empty() && !IsShow()) ForgetPassword();
}

TessmoorIdSwitchModal::TessmoorIdSwitchModal() = default;

void TessmoorIdSwitchModal::Init() {
  const Vec2 size = GetNode().Size();  // its own, before the window stretches it
  Take(ModalManager::Instance()->CreateCommonModal(NodeName()), ModalObject::DefaultButtonsType::CancelOK)
      .SetWindowSize(size.x, size.y)
      .SetDisplayTitle(true, "連携切替確認")
      .SetContents(GetNode())
      .SetButtonEvent({[this] {
                         Hide();
                         selectedBtn = Btn::Cancel;
                       },
                       [this] {
                         // OK leaves the window open with both buttons off, so a second press
                         // can't follow; Setup turns them on again.
                         modalObject()->SetButtonInteractable({false, false});
                         selectedBtn = Btn::Ok;
                       }});
}

void TessmoorIdSwitchModal::Setup(const std::string& registeredUserName, const std::string& registeredDate) {
  m_UserName->SetText(registeredUserName);
  m_Date->SetText(registeredDate);
  selectedBtn = Btn::None;
  modalObject()->SetButtonInteractable({true, true});
}

void AccountMessageModal::Init() {
  Take(ModalManager::Instance()->CreateCommonModal(NodeName()), ModalObject::DefaultButtonsType::OK)
      .SetBackKeyEventIdx(0)
      .SetWindowSize(ModalObject::SizeType::Small);
}

// An empty title hides the title bar text, which is how SetMessage works.
void AccountMessageModal::Setup(const std::string& title, const std::string& message, std::function<void()> onOk) {
  modalObject()->SetDisplayTitle(!title.empty(), title).SetMessageText(true, message, 0.7f);
  // The callback runs before Hide, so its effects are in place when a caller waiting in Closed
  // goes on.
  modalObject()->SetButtonEvent(0, [this, onOk = std::move(onOk)] {
    if (onOk) onOk();
    Hide();
  });
}

Task<> AccountMessageModal::Closed() {
  co_await While([this] { return IsShow(); });
}

}  // namespace Tessmoor::Rix::Account
