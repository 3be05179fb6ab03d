#include "present/profile/ProfileObject.h"

#include "assets/ResourceManager.h"
#include "clan/ClanInfoBoardBase.h"
#include "media/SoundManager.h"
#include "present/profile/ProfileDataManager.h"
#include "present/profile/ProfileManager.h"

namespace Tessmoor::Rix::Profile {

using Common::UI::ButtonType;

static const ProfileData& Shown() { return ProfileDataManager::Instance()->ProfileData; }

ProfileObject::ProfileObject() = default;

void ProfileObject::Init() {
  m_CharaImage->SetEnabled(false);
  for (Toggle* toggle : Find("Tabs")->GetAllBelow<Toggle>(true)) tabTgls.emplace_back(toggle);
  for (Node* child : Find("TabContents")->Children()) {
    TabPage* page = child->Get<TabPage>();
    const auto tab = ParseEnum<ProfileTab>(child->Name());
    if (!page || !tab) throw std::runtime_error("the profile has no page " + child->Name());
    tabContentDic[*tab] = page;
    page->Init();
  }
}

Task<> ProfileObject::Setup() {
  charaExchangeButton->Setup(ButtonType::btns_common_dp_l, "表示キャラ変更", -0.5f, 18);
  charaExchangeButton->button()->SetButtonOnClick([this] { OnCharaExchangeButton(); });
  supportButton->Setup(ButtonType::btns_common_dp_l, "サポート情報", -0.5f, 18);
  supportButton->button()->SetButtonOnClick([this] { Start(OnSupportButton()); });
  for (const Ref<Toggle>& toggle : std::vector(tabTgls)) {
    const Ref<TabPage> page = tabContentDic.at(ParseEnum<ProfileTab>(toggle->NodeName()).value());
    toggle->onChange.Add([this, page](bool isOn) { Start(OnTabGroup(isOn, page, true)); });
    co_await page->Setup();
  }
  co_await OnTabGroup(true, tabContentDic.at(ProfileTab::ProfileTab), false);
}

Task<> ProfileObject::OnTabGroup(bool activeState, Ref<TabPage> tab, bool playSe) {
  if (!activeState) co_return;
  for (const auto& [kind, page] : tabContentDic) page == tab ? page->Show() : page->Hide();
  if (playSe) co_await SoundManager::Instance()->PlayCommonSe(RixDef::Se::CommonSE::Tabclick);
}

Task<> ProfileObject::IESetup() {
  co_await Setup();
  UpdateItem();
  const bool inClan = !Shown().t_clan_arr.empty();
  const Data::TClan clan = inClan ? Shown().t_clan_arr[0] : Data::TClan();
  co_await m_ClanInfoBoard->Setup(clan.name, clan.m_region_id);
  m_ClanInfoButton->SetInteractable(inClan);
  if (inClan) {
    m_ClanInfoButton->SetButtonOnClick([] { ProfileManager::Instance()->ShowClanInfoModal(); },
                                       ButtonExtension::kDecisionBtnSePath);
  }
  co_await SetImageObject();
}

void ProfileObject::UpdateItem() {
  for (const auto& [kind, page] : tabContentDic) page->UpdateItem();
  ValidateButton();
}

void ProfileObject::ValidateButton() {
  charaExchangeButton->SetActive(Shown().IsSelf());
  supportButton->SetActive(!Shown().IsSelf());
}

void ProfileObject::Show() {
  m_Canvas->SetEnabled(true);
  for (const Ref<Toggle>& toggle : tabTgls) {
    if (toggle->isOn) tabContentDic.at(ParseEnum<ProfileTab>(toggle->NodeName()).value())->Show();
  }
}

void ProfileObject::Hide() {
  m_Canvas->SetEnabled(false);
  for (const auto& [kind, page] : tabContentDic) page->Hide();
}

Task<> ProfileObject::SetImageObject() {
  const int64_t chara = Shown().player.m_chara_id;
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.PreloadCharaIllustHome(chara);
  m_CharaImage->SetSprite(resources.GetCharaIllustHome(chara));
  m_CharaImage->SetEnabled(m_CharaImage->HasSprite());
}

void ProfileObject::OnCharaExchangeButton() { ProfileManager::Instance()->ShowUnitExchangeModal(); }
Task<> ProfileObject::OnSupportButton() { return ProfileManager::Instance()->ShowSupporterModal(); }

}  // namespace Tessmoor::Rix::Profile
