/*
 * Runs the profile screen and switches it between the profile and the list of characters, with
 * nowPhase recording which one is open. The controller prepares both managers, loads the common
 * data, the player and the profile in that order, and only then sets up and shows the screen. The
 * header and the background are shared between screens, so they are set on opening and again on
 * return. Dialogs are opened from here on behalf of the profile's parts.
 */
#include "present/profile/ProfileManager.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "assets/BackgroundManager.h"
#include "clan/ClanInfo.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "net/AppManager.h"
#include "present/profile/ProfileDataManager.h"
#include "present/profile/ProfileObject.h"
#include "present/profile/ProfileUnitListObject.h"
#include "present/profile/SupporterModal.h"
#include "ui/UnitDetailModal.h"

namespace Tessmoor::Rix::Profile {

ProfileManager::ProfileManager() = default;

void ProfileManager::Init() {
  SceneBaseManager::Init();
  profileObject->Init();
  unitListObject->Init();
  supporterModal->Init();
  clanInfo->Init();
}

// Needs ProfileData to be loaded, as the pages, the character list and the clan dialog are all
// filled from it.
Task<> ProfileManager::Setup() {
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Profile);
  co_await profileObject->IESetup();
  unitListObject->CreateList();
  const ProfileData& data = ProfileDataManager::Instance()->ProfileData;
  // Without a clan the dialog stays unfilled; ProfileObject sets the plate's button event only
  // when there is one.
  if (!data.t_clan_arr.empty()) clanInfo->DataSetup(data.t_clan_arr[0], data.clan_member_num, data.clan_leader_name);
}

Task<> ProfileManager::OnReturn() {
  // The screen above may have changed the header's title and back action, so they are set again.
  ShowHeader();
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Profile);
  co_await SceneBaseManager::OnReturn();
}

void ProfileManager::ShowHeader() {
  using RixDef::Common::HeaderTitle;
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetImageHeaderTitle(HeaderTitle::Profile);
  header.SetBackBtnEvent([this] { OnBackButton(); });
  header.UpdateItem();
  // The player's own profile gets the common header, another player's the one with buttons.
  ProfileDataManager::Instance()->ProfileData.IsSelf() ? header.ShowCommonHeader() : header.ShowButtonHeader();
}

void ProfileManager::Show() {
  m_MainCanvas->SetEnabled(true);
  // When the character list is open, the profile stays hidden under it.
  if (nowPhase == Phase::Profile) profileObject->Show();
}

void ProfileManager::Hide() {
  m_MainCanvas->SetEnabled(false);
  profileObject->Hide();
}

void ProfileManager::OnBackButton() {
  // In the list, back only closes the list; the scene is popped from the profile phase alone.
  if (nowPhase == Phase::UnitList) return HideUnitExchangeModal();
  PopScene();
}

void ProfileManager::ShowUnitExchangeModal() {
  profileObject->Hide();
  unitListObject->Show();
  // Tells OnBackButton that the list has to be closed first.
  nowPhase = Phase::UnitList;
}

void ProfileManager::HideUnitExchangeModal() {
  unitListObject->Hide();
  profileObject->Show();
  nowPhase = Phase::Profile;
}

Task<> ProfileManager::ShowSupporterModal() {
  // The content is awaited before showing, so the dialog opens already filled.
  co_await supporterModal->UpdateItem();
  supporterModal->Show();
}

Task<> ProfileManager::ShowUnitDetailModal(std::shared_ptr<Data::PlayerUnit> main,
                                           std::shared_ptr<Data::PlayerUnit> sub) {
  return ModalManager::Instance()->UnitDetailModal()->Show(std::move(main), std::move(sub));
}

void ProfileManager::ShowClanInfoModal() { clanInfo->Show(); }
Task<> ProfileManager::UpdateImage() { return profileObject->SetImageObject(); }

void ProfileController::Prepare() {
  ProfileManager::Instance()->Init();
  ProfileDataManager::Instance()->Init();
}

Task<> ProfileController::Setup() {
  ProfileManager& manager = *ProfileManager::Instance();
  Need(co_await DataManager::Instance()->GetCommonData());
  // It tells the player's own profile from others.
  if (!AppManager::Instance()->Player) co_await AppManager::GetData::WWW();
  // When another player can't be shown, a dialog of the screen's own leads back.
  if (!co_await ProfileDataManager::Instance()->Setup()) co_return co_await BaseController::Setup();
  manager.ShowHeader();
  co_await manager.Setup();
  manager.Show();
  // The loading display goes last, when the screen beneath it is complete.
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Profile
