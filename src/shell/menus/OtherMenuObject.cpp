/*
 * Labels the other menu's buttons and sends each tap to a handler that opens a scene or starts the
 * account link. Setup walks one table of button, label and handler, so a new button needs an entry
 * there and a handler of the same shape.
 */
#include "shell/menus/OtherMenuObject.h"

#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "header/CommonHeaderManager.h"
#include "shell/account/AccountManager.h"

namespace Tessmoor::Rix::Other {

namespace {

// Hands the transition back as a task, for callers that pass it on.
Task<> Replace(std::string scene) {
  return TransitionSceneManager::Instance()->Transition(TransitionScene::Create(scene));
}

}  // namespace

OtherMenuObject::OtherMenuObject() = default;

void OtherMenuObject::Setup() {
  struct Entry {
    Button& button;
    const char* label;
    void (OtherMenuObject::*tap)();  // null: it leads nowhere
  };
  for (const Entry& entry :
       {Entry{m_ArchiveButton, "アーカイブ", &OtherMenuObject::OnArchiveButton},
        {m_ItemButton, "所持品一覧", &OtherMenuObject::OnItemButton},
        {m_LobiButton, "Lobi", nullptr},
        {m_TessmooridButton, "データ連携", &OtherMenuObject::OnTessmoorIdButton},
        {m_SettingButton, "環境設定", &OtherMenuObject::OnSettingButton},
        {m_TitleButton, "タイトル", &OtherMenuObject::OnTitleButton},
        {m_CustomerButton, "お問い合わせ", &OtherMenuObject::OnCustomerButton},
        {m_AgreementButton, "利用規約", &OtherMenuObject::OnAgreementButton},
        {m_HelpButton, "ヘルプ", &OtherMenuObject::OnHelpButton},
        {m_NotificationSettingButton, "通知設定", &OtherMenuObject::OnNotificationSettingButton}}) {
    entry.button->Setup(entry.label);
    // The table lives only as long as the loop, so the handler's pointer is copied into the
    // lambda. An entry with a null pointer gets its label and no click handler.
    if (entry.tap) entry.button->button()->SetButtonOnClick([this, tap = entry.tap] { (this->*tap)(); });
  }
}

void OtherMenuObject::OnArchiveButton() { OpenScene("Archive"); }
void OtherMenuObject::OnItemButton() {
  // Gives the header a transition to this menu as its way back, before the item scene opens.
  CommonHeaderManager::Instance()->AddBackSceneEvent(Replace("Other"));
  OpenScene("Item");
}
void OtherMenuObject::OnTessmoorIdButton() { Account::AccountManager::StartLinkTessmoorId(); }
void OtherMenuObject::OnSettingButton() { OpenScene("Setting"); }
// Replaces the open scenes, while the other scene buttons open theirs with OpenScene.
void OtherMenuObject::OnTitleButton() { ReplaceScene("Title"); }
void OtherMenuObject::OnCustomerButton() { OpenScene("Contact"); }
void OtherMenuObject::OnAgreementButton() { OpenScene("Agreement"); }
void OtherMenuObject::OnHelpButton() { OpenScene("Help"); }
void OtherMenuObject::OnNotificationSettingButton() { OpenScene("NotificationSetting"); }

}  // namespace Tessmoor::Rix::Other
