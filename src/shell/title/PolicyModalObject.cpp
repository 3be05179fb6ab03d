/*
 * Shows the legal texts in one window that is reused for all of them. ShowAgreement and
 * ShowConfirm first give the single button its look and action, set a provisional title and then
 * start FetchAndShow, which opens the window only if a text arrived. Init has to run before
 * either, because it creates the button and the window they change.
 */
#include "shell/title/PolicyModalObject.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "engine/ui/ScrollView.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

using Common::UI::ButtonType;
using Common::UI::CommonButton;

static constexpr int kButtonFontSize = 20;

PolicyModalObject::PolicyModalObject() = default;

void PolicyModalObject::Init() {
  m_Button = &CommonButton::Create();
  m_Button->Setup(ButtonType::btns_selector_eg_m, "閉じる", 0, kButtonFontSize);
  m_ModalObject = ModalManager::Instance()->CreateCommonModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::ExLarge)
      .SetContents(GetNode())
      .SetDisplayCloseBtn(false)
      .SetButtons({m_Button.Get()})
      .SetBackKeyEventIdx(1)  // none of them: the key closes the window without accepting anything
      .SetCloseEvent([this] { m_ModalObject->Hide(); })
      .SetShowEndEvent([this] {
        // FetchAndShow disables the text before the window opens; it comes back here, once the
        // opening has ended.
        m_PolicyText->SetEnabled(true);
        m_ScrollRect->SetVertical(1);
      });
}

void PolicyModalObject::SetButton(ButtonType skin, const char* label, std::function<void()> action) {
  m_Button->Setup(skin, label, 0, kButtonFontSize);
  m_Button->button()->SetButtonOnClick(std::move(action));
  // Drops an acceptance left from an earlier show, which could otherwise run when this one closes.
  m_ModalObject->ClearHideEndEvent();
}

void PolicyModalObject::ShowAgreement(PolicyType type, std::function<void()> agreeAction) {
  SetButton(ButtonType::btns_selector_blue_m, "OK", [this, agreeAction = std::move(agreeAction)] {
    // Only this way out accepts: a window that is closed otherwise has no such event.
    m_ModalObject->SetHideEndEvent([this, agreeAction] {
      m_ModalObject->ClearHideEndEvent();
      agreeAction();
    });
    m_ModalObject->Hide();
  });
  SetTitle(type);
  Start(FetchAndShow(type, false));
}

void PolicyModalObject::ShowConfirm(PolicyType type, bool isOverlaid, std::function<void()> closeAction) {
  SetButton(ButtonType::btns_selector_eg_m, "閉じる", [this, closeAction = std::move(closeAction)] {
    m_ModalObject->Hide();
    // Runs right after the hide call and doesn't wait for the hide-end event, unlike the action in
    // ShowAgreement.
    if (closeAction) closeAction();
  });
  SetTitle(type);
  Start(FetchAndShow(type, isOverlaid));
}

void PolicyModalObject::SetTitle(PolicyType type) {
  // The enum starts at 1 and the array at 0, so PaymentServiceAct, which is 3, takes kTitles[2]. A
  // new type needs its title at the matching place.
  static constexpr const char* kTitles[] = {"利用規約", "プライバシーポリシー", "資金決済法", "特定商取引法"};
  m_ModalObject->SetDisplayTitle(true, kTitles[static_cast<int>(type) - 1]);
}

Task<> PolicyModalObject::FetchAndShow(PolicyType type, bool isOverlaid) {
  const Overlay overlay = co_await Overlay::Show();
  auto con = Connection::Make(Data::Url::MasterData::GetAgreementUrl);
  con->SetAuth(false).SetSendData(Policy::Request{static_cast<int32_t>(type)});
  const auto policy = co_await HttpManager::Instance()->Fetch<Policy::Response>(con);
  if (!policy) co_return;  // nobody accepts or reads a text that isn't there
  // Replaces the provisional title from SetTitle with the one that belongs to the fetched text.
  m_ModalObject->SetDisplayTitle(true, policy->title);
  m_PolicyText->SetText(policy->text);
  m_PolicyText->SetEnabled(false);
  if (isOverlaid) {
    ModalManager::Instance()->ShowOverlaid(*m_ModalObject);
  } else {
    m_ModalObject->Show();
  }
}

}  // namespace Tessmoor::Rix
