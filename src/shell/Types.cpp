/*
 * Pairs shell types with text names, one Types::Add call for each, covering the account, handover,
 * download, first-run, menu, title, tracking and tutorial code. The function takes nothing,
 * returns nothing and keeps no state of its own; its whole effect lies in those calls. A name is
 * the C++ name below Tessmoor::Rix with dots between its parts. The long include list is there
 * because a type must be declared before it can be a template argument, so a new entry needs its
 * header here as well.
 */
#include "shell/Types.h"

#include "shell/account/AccountManager.h"
#include "shell/account/AccountModals.h"
#include "shell/account/HandoverManager.h"
#include "shell/account/HandoverModals.h"
#include "shell/download/DownloadController.h"
#include "shell/download/DownloadDataManager.h"
#include "shell/download/DownloadManager.h"
#include "shell/download/DownloadModal.h"
#include "shell/download/StoryLine.h"
#include "shell/firstrun/FirstMoviePlayManager.h"
#include "shell/firstrun/MovieScenes.h"
#include "shell/firstrun/OpeningDataManager.h"
#include "shell/firstrun/OpeningManager.h"
#include "shell/menus/ContactManager.h"
#include "shell/menus/ContactObject.h"
#include "shell/menus/HelpDataManager.h"
#include "shell/menus/HelpManager.h"
#include "shell/menus/HelpMenuObject.h"
#include "shell/menus/NotificationSettingManager.h"
#include "shell/menus/NotificationSettingMenuObject.h"
#include "shell/menus/OtherManager.h"
#include "shell/menus/OtherMenuObject.h"
#include "shell/menus/SettingManager.h"
#include "shell/menus/SettingMenuObject.h"
#include "shell/menus/SnapSlider.h"
#include "shell/title/AgreementController.h"
#include "shell/title/AgreementManager.h"
#include "shell/title/LogoController.h"
#include "shell/title/LogoManager.h"
#include "shell/title/MaintenanceDataManager.h"
#include "shell/title/MaintenanceModal.h"
#include "shell/title/PolicyModalObject.h"
#include "shell/title/ScreenCover.h"
#include "shell/title/TitleController.h"
#include "shell/title/TitleManager.h"
#include "shell/title/TitleObject.h"
#include "shell/title/TitleSupportModalObject.h"
#include "shell/tracking/FoxManager.h"
#include "shell/tutorial/TutorialBalloonFlow.h"
#include "shell/tutorial/TutorialBattleManager.h"
#include "shell/tutorial/TutorialGuideManager.h"

namespace Tessmoor::Rix {

void RegisterShellTypes() {
  // The string spells out the namespace below Tessmoor::Rix, so Account::AccountManager becomes
  // "Account.AccountManager". The compiler checks the template argument but not the text: a
  // misspelled string still builds, and renaming the C++ type leaves the string as it was.
  // AccountManager::Init relies on the component being on the node it instantiates from a
  // template, as it calls Get and never adds one itself.
  Types::Add<Account::AccountManager>("Account.AccountManager");
  Types::Add<Account::AccountMessageModal>("Account.AccountMessageModal");
  // Concrete dialogs are listed, but their bases AccountDialog and LoginDialog are not. A new
  // dialog derived from either needs its own entry, since a base's registration would not name it.
  Types::Add<Account::TessmoorIdModal>("Account.TessmoorIdModal");
  Types::Add<Account::TessmoorIdSwitchModal>("Account.TessmoorIdSwitchModal");
  // Types that sit directly in Tessmoor::Rix have no dot in their name. Moving one into a nested
  // namespace changes the template argument, and the string has to follow by hand to keep the
  // pattern.
  Types::Add<AgreementController>("AgreementController");
  Types::Add<AgreementManager>("AgreementManager");
  // The prefix follows the namespace and not the folder: the tracking header lies under
  // shell/tracking, yet the type is in Common.
  Types::Add<Common::FoxManager>("Common.FoxManager");
  Types::Add<ConfirmNameModal>("ConfirmNameModal");
  Types::Add<Contact::ContactController>("Contact.ContactController");
  Types::Add<Contact::ContactManager>("Contact.ContactManager");
  Types::Add<Contact::ContactObject>("Contact.ContactObject");
  Types::Add<Download::DownloadController>("Download.DownloadController");
  Types::Add<Download::DownloadErrorModal>("Download.DownloadErrorModal");
  Types::Add<Download::DownloadManager>("Download.DownloadManager");
  Types::Add<Download::DownloadModal>("Download.DownloadModal");
  Types::Add<Download::StoryLine>("Download.StoryLine");
  // Unlike the Download entries above it, this type is outside the Download namespace, so its name
  // has no prefix. "Download.DownloadDataManager" would be a different string.
  Types::Add<DownloadDataManager>("DownloadDataManager");
  Types::Add<FirstMovie::FirstMovieController>("FirstMovie.FirstMovieController");
  Types::Add<FirstMovie::FirstMovieManager>("FirstMovie.FirstMovieManager");
  Types::Add<FirstMovie::FirstMoviePlayManager>("FirstMovie.FirstMoviePlayManager");
  Types::Add<FirstStoryController>("FirstStoryController");
  Types::Add<FirstStoryManager>("FirstStoryManager");
  Types::Add<Handover::HandoverConfirmModal>("Handover.HandoverConfirmModal");
  // Only the manager and its dialogs are listed for the handover. Its states, such as
  // HandoverProcess, are given to the manager as template arguments of SetStates and need no text
  // name here.
  Types::Add<Handover::HandoverManager>("Handover.HandoverManager");
  Types::Add<Handover::HandoverModal>("Handover.HandoverModal");
  Types::Add<Handover::HandoverNoticeModal>("Handover.HandoverNoticeModal");
  Types::Add<Help::HelpController>("Help.HelpController");
  Types::Add<Help::HelpDataManager>("Help.HelpDataManager");
  Types::Add<Help::HelpManager>("Help.HelpManager");
  Types::Add<Help::HelpMenuObject>("Help.HelpMenuObject");
  Types::Add<Help::HelpNode>("Help.HelpNode");
  Types::Add<InputNameModal>("InputNameModal");
  Types::Add<IntroductionMovieController>("IntroductionMovieController");
  // The list is sorted by name almost throughout, with '.' ahead of letters, which makes a missing
  // or doubled entry easy to spot. This entry, placed before IntroductionMovieManager, and the
  // Tutorial group at the end depart from that order.
  Types::Add<IntroductionNarrator>("IntroductionNarrator");
  Types::Add<IntroductionMovieManager>("IntroductionMovieManager");
  Types::Add<LogoController>("LogoController");
  Types::Add<LogoManager>("LogoManager");
  Types::Add<MaintenanceDataManager>("MaintenanceDataManager");
  Types::Add<MaintenanceModal>("MaintenanceModal");
  Types::Add<NotificationSetting::NotificationSettingController>("NotificationSetting.NotificationSettingController");
  Types::Add<NotificationSetting::NotificationSettingGroup>("NotificationSetting.NotificationSettingGroup");
  Types::Add<NotificationSetting::NotificationSettingManager>("NotificationSetting.NotificationSettingManager");
  Types::Add<NotificationSetting::NotificationSettingMenuObject>("NotificationSetting.NotificationSettingMenuObject");
  Types::Add<NotificationSetting::NotificationSettingToggle>("NotificationSetting.NotificationSettingToggle");
  Types::Add<OpeningController>("OpeningController");
  Types::Add<OpeningDataManager>("OpeningDataManager");
  Types::Add<OpeningManager>("OpeningManager");
  Types::Add<OpeningStoryAfterController>("OpeningStoryAfterController");
  Types::Add<OpeningStoryAfterManager>("OpeningStoryAfterManager");
  Types::Add<OpeningStoryBeforeController>("OpeningStoryBeforeController");
  Types::Add<OpeningStoryBeforeManager>("OpeningStoryBeforeManager");
  Types::Add<Other::OtherController>("Other.OtherController");
  Types::Add<Other::OtherManager>("Other.OtherManager");
  Types::Add<Other::OtherMenuObject>("Other.OtherMenuObject");
  Types::Add<PolicyModalObject>("PolicyModalObject");
  Types::Add<ScreenCover>("ScreenCover");
  Types::Add<Setting::SettingController>("Setting.SettingController");
  Types::Add<Setting::SettingManager>("Setting.SettingManager");
  Types::Add<Setting::SettingMenuObject>("Setting.SettingMenuObject");
  Types::Add<Setting::SettingResourceManager>("Setting.SettingResourceManager");
  // SnapSlider and SnapSliderObject are separate types with similar names, and each keeps its own
  // entry.
  Types::Add<Setting::SnapSlider>("Setting.SnapSlider");
  Types::Add<Setting::SnapSliderObject>("Setting.SnapSliderObject");
  Types::Add<TitleController>("TitleController");
  Types::Add<TitleManager>("TitleManager");
  Types::Add<TitleObject>("TitleObject");
  Types::Add<TitleSupportModalObject>("TitleSupportModalObject");
  Types::Add<Tutorial::TutorialBattleManager>("Tutorial.TutorialBattleManager");
  Types::Add<Tutorial::TutorialGuideManager>("Tutorial.TutorialGuideManager");
  Types::Add<Tutorial::TutorialBalloonFlow>("Tutorial.TutorialBalloonFlow");
  Types::Add<Tutorial::TutorialArrow>("Tutorial.TutorialArrow");
  Types::Add<Tutorial::TutorialCircle>("Tutorial.TutorialCircle");
}

}  // namespace Tessmoor::Rix
