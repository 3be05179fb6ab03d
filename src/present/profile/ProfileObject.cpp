/*
 * Puts together the profile view: the display character's picture, the clan plate, two tab pages
 * and one of two buttons. IESetup is the entry point; it wires the buttons and tabs, fills the
 * pages, then sets up the plate and loads the picture. Everything is read from
 * ProfileDataManager's ProfileData, so that has to be loaded before. Init comes earlier still, as
 * it binds the pages that the later steps go through.
 */
#include "present/profile/ProfileObject.h"

#include "assets/ResourceManager.h"
#include "clanbase/ClanInfoBoard.h"
#include "media/SoundManager.h"
#include "present/profile/ProfileDataManager.h"
#include "present/profile/ProfileManager.h"

namespace Tessmoor::Rix::Profile {

using Common::UI::ButtonType;

static const ProfileData& Shown() { return ProfileDataManager::Instance()->ProfileData; }

ProfileObject::ProfileObject() = default;

void ProfileObject::Init() {
  // Stays off until SetImageObject has a picture for it.
  m_CharaImage->SetEnabled(false);
  tabContentDic.Bind(GetNode());
}

Task<> ProfileObject::Setup() {
  charaExchangeButton->Setup(ButtonType::btns_common_dp_l, "表示キャラ変更", -0.5f, 18);
  charaExchangeButton->button()->SetButtonOnClick([this] { OnCharaExchangeButton(); });
  supportButton->Setup(ButtonType::btns_common_dp_l, "サポート情報", -0.5f, 18);
  supportButton->button()->SetButtonOnClick([this] { Start(OnSupportButton()); });
  tabContentDic.OnChosen([this](ProfileTab tab) { Start(OnTabGroup(true, tabContentDic.at(tab), true)); });
  // Each page is set up to its end before the next, and all of them before a tab is opened.
  for (const auto& [tab, page] : tabContentDic) co_await page->Setup();
  // The first page opens without the tab sound, because no one tapped it.
  co_await OnTabGroup(true, tabContentDic.at(ProfileTab::ProfileTab), false);
}

Task<> ProfileObject::OnTabGroup(bool activeState, Ref<BaseTabContent> tab, bool playSe) {
  if (!activeState) co_return;
  // The page is identified by its node's name, which must be spelled like the enum value: a node
  // "RecordTab" gives ProfileTab::RecordTab. Renaming one without the other breaks the switch.
  tabContentDic.ShowOnly(ParseEnum<ProfileTab>(tab->NodeName()).value());
  if (playSe) co_await SoundManager::Instance()->PlayCommonSe(RixDef::Se::CommonSE::Tabclick);
}

Task<> ProfileObject::IESetup() {
  co_await Setup();
  UpdateItem();
  const bool inClan = !Shown().t_clan_arr.empty();
  // Without a clan an empty record stands in, and inClan tells the plate so.
  const Data::TClan clan = inClan ? Shown().t_clan_arr[0] : Data::TClan();
  co_await m_ClanInfoBoard->Setup(clan.name, clan.m_region_id, inClan);
  if (inClan) m_ClanInfoBoard->SetButtonEvent([] { ProfileManager::Instance()->ShowClanInfoModal(); });
  co_await SetImageObject();
}

void ProfileObject::UpdateItem() {
  for (const auto& [kind, page] : tabContentDic) page->UpdateItem();
  ValidateButton();
}

void ProfileObject::ValidateButton() {
  // Exactly one of the two buttons is visible: changing the character for oneself, support
  // information for others.
  charaExchangeButton->SetActive(Shown().IsSelf());
  supportButton->SetActive(!Shown().IsSelf());
}

void ProfileObject::Show() {
  m_Canvas->SetEnabled(true);
  // Only the chosen page comes back, whereas Hide turns all of them off.
  if (BaseTabContent* page = tabContentDic.Chosen()) page->Show();
}

void ProfileObject::Hide() {
  m_Canvas->SetEnabled(false);
  for (const auto& [kind, page] : tabContentDic) page->Hide();
}

Task<> ProfileObject::SetImageObject() {
  const int64_t chara = Shown().player.m_chara_id;
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.SetPicture(m_CharaImage, PictureKind::CharaIllustHome, chara);
  // Enabled only if a sprite is there after loading, so a missing picture leaves the place empty.
  // This also runs again after a character change.
  m_CharaImage->SetEnabled(m_CharaImage->HasSprite());
}

void ProfileObject::OnCharaExchangeButton() { ProfileManager::Instance()->ShowUnitExchangeModal(); }
Task<> ProfileObject::OnSupportButton() { return ProfileManager::Instance()->ShowSupporterModal(); }

}  // namespace Tessmoor::Rix::Profile
