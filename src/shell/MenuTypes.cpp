/*
 * Registers the classes behind the menu screens, from account, handover and settings to
 * notifications, help and contact, with the Types registry. Each is added under a string made of
 * its namespace below Tessmoor::Rix, a dot and the class name. The function only fills the
 * registry, so it has to run before one of these names is looked up.
 */
#include "shell/MenuTypes.h"

#include "shell/AccountManager.h"
#include "shell/ContactManager.h"
#include "shell/HandoverManager.h"
#include "shell/HelpDataManager.h"
#include "shell/HelpManager.h"
#include "shell/NotificationSettingManager.h"
#include "shell/OtherManager.h"
#include "shell/SettingManager.h"
#include "shell/SnapSlider.h"

namespace Tessmoor::Rix {

// The compiler doesn't compare the strings with the types, so after renaming a class or namespace
// its string still holds the old name. Setting::SnapSlider, for example, goes with
// "Setting.SnapSlider".
void RegisterMenuTypes() {
  Types::Add<Account::AccountManager>("Account.AccountManager");
  Types::Add<Account::TessmoorIdModal>("Account.TessmoorIdModal");
  Types::Add<Account::TessmoorIdSwitchModal>("Account.TessmoorIdSwitchModal");
  Types::Add<Account::AccountMessageModal>("Account.AccountMessageModal");
  Types::Add<Handover::HandoverManager>("Handover.HandoverManager");
  Types::Add<Handover::HandoverNoticeModal>("Handover.HandoverNoticeModal");
  Types::Add<Handover::HandoverModal>("Handover.HandoverModal");
  Types::Add<Handover::HandoverConfirmModal>("Handover.HandoverConfirmModal");
  Types::Add<Other::OtherController>("Other.OtherController");
  Types::Add<Other::OtherManager>("Other.OtherManager");
  Types::Add<Other::OtherMenuObject>("Other.OtherMenuObject");
  Types::Add<Setting::SettingController>("Setting.SettingController");
  Types::Add<Setting::SettingManager>("Setting.SettingManager");
  Types::Add<Setting::SettingMenuObject>("Setting.SettingMenuObject");
  Types::Add<Setting::SnapSlider>("Setting.SnapSlider");
  // A separate entry from the slider above: the two names differ only in their ending, so they are
  // easy to swap.
  Types::Add<Setting::SnapSliderObject>("Setting.SnapSliderObject");
  Types::Add<Setting::SettingResourceManager>("Setting.SettingResourceManager");
  // The prefix follows the namespace NotificationSetting, which stands beside Setting and not
  // inside it.
  Types::Add<NotificationSetting::NotificationSettingController>("NotificationSetting.NotificationSettingController");
  Types::Add<NotificationSetting::NotificationSettingManager>("NotificationSetting.NotificationSettingManager");
  Types::Add<NotificationSetting::NotificationSettingMenuObject>("NotificationSetting.NotificationSettingMenuObject");
  Types::Add<NotificationSetting::NotificationSettingGroup>("NotificationSetting.NotificationSettingGroup");
  Types::Add<NotificationSetting::NotificationSettingToggle>("NotificationSetting.NotificationSettingToggle");
  Types::Add<Help::HelpController>("Help.HelpController");
  Types::Add<Help::HelpManager>("Help.HelpManager");
  Types::Add<Help::HelpDataManager>("Help.HelpDataManager");
  Types::Add<Help::HelpMenuObject>("Help.HelpMenuObject");
  Types::Add<Help::HelpNode>("Help.HelpNode");
  Types::Add<Contact::ContactController>("Contact.ContactController");
  Types::Add<Contact::ContactManager>("Contact.ContactManager");
  Types::Add<Contact::ContactObject>("Contact.ContactObject");
}

}  // namespace Tessmoor::Rix
