/*
 * Fills the home menu's panels from one home data record and carries out the moves they ask for.
 * Init wires the panels and starts CheckScene, which looks at the panel group once a frame.
 * HomeDataSetup stores the record in m_HomeData, and Reload hands it to the panels one after
 * another. UpdateClanObject and UpdateMissionObject change single values in between without asking
 * the server.
 */
#include "header/CommonHomeMenuObject.h"

#include "header/CommonHeaderManager.h"
#include "header/CommonHeaderObject.h"
#include "header/menu/HomeQuestObject.h"

namespace Tessmoor::Rix {

CommonHomeMenuObject::CommonHomeMenuObject() = default;

void CommonHomeMenuObject::Init() {
  m_HomeObjectGroup = {m_MenuObject, m_SubMenuObject, m_BeginnerMissionObject, m_BannerObject, m_ClanObject};
  m_HomeQuestObject->Init();
  m_ClanObject->Init();
  m_MenuObject->Init();
  m_SubMenuObject->Init();
  m_BeginnerMissionObject->Init();
  m_CommonHeaderObject->Init();
  m_HomeButton->SetButtonOnClick([] { CommonHeaderManager::Instance()->OnHomeButton(); });
  m_CloseButton->SetButtonOnClick([this] { Hide(false); });
  Start(CheckScene());
}

void CommonHomeMenuObject::Setup() { m_CommonHeaderObject->Show(CommonHeaderObject::ViewType::HomeMenu); }

Task<> CommonHomeMenuObject::HomeDataSetup(Home::HomeData homeData) {
  if (!homeData) {
    using GetData = Home::HomeDataManager::GetData;
    homeData = co_await GetData::WWW(GetData::MakeRequest(true));
    // Without an answer the menu keeps its earlier data and panels.
    if (!homeData) co_return;
  }
  m_HomeData = homeData;
  co_await Reload();
}

Task<> CommonHomeMenuObject::Reload() {
  if (!m_HomeData) co_return;
  // A newer answer that comes during one of these steps shows in the later ones.
  m_BannerObject->Setup(m_HomeData->banner_arr);
  co_await m_HomeQuestObject->SetData(m_HomeData);
  co_await m_MenuObject->SetData(m_HomeData);
  co_await m_SubMenuObject->SetData(m_HomeData);
  // Held by value, since m_HomeData may be replaced while the clan panel's setup is awaited.
  const Data::TClan clan = m_HomeData->OwnClan();
  co_await m_ClanObject->Setup(clan.name, clan.m_region_id);
  m_ClanObject->SetBadge(m_HomeData->clan_flg);
  if (const auto* mission = m_HomeData->GetSpecialMissionData(0)) {
    m_BeginnerMissionObject->Show(*mission);
  } else {
    m_BeginnerMissionObject->Hide();
  }
  co_await m_CommonHeaderObject->HomeDataSetup(m_HomeData);
}

Task<> CommonHomeMenuObject::UpdateClanObject(int m_region_id, std::string name) {
  if (m_HomeData) {  // the next reload must not bring the old clan back
    // The record is shared, so the change goes into a copy; whoever still holds the old record
    // sees no change.
    auto changed = std::make_shared<Home::HomeResponse>(*m_HomeData);
    changed->t_clan_arr = {{.name = name, .m_region_id = m_region_id}};
    m_HomeData = std::move(changed);
  }
  co_await m_ClanObject->Setup(name, m_region_id);
}

void CommonHomeMenuObject::UpdateMissionObject(int clear_mission_count) {
  if (m_HomeData) {  // the next reload must not bring the old count back
    auto changed = std::make_shared<Home::HomeResponse>(*m_HomeData);
    changed->mission_count = std::max(clear_mission_count, 0);
    m_HomeData = std::move(changed);
  }
  // Below 1 the badge text is empty, so neither 0 nor a negative count is printed.
  m_SubMenuObject->SetMissionBadge(clear_mission_count < 1 ? "" : std::to_string(clear_mission_count));
}

void CommonHomeMenuObject::UpdateItem() { m_CommonHeaderObject->UpdateItem(); }

Task<> CommonHomeMenuObject::CheckScene() {
  while (true) {
    // The wait comes first: with it at the end, the continue below would spin within one frame.
    co_await NextFrame();
    if (!IsShow()) continue;
    if (TransitionScene::Ptr scene = m_HomeObjectGroup.CheckTransitionScene()) {
      // A move that fails must not end this watch.
      co_await Ended(Start(Home::HomeObjectGroup::HomeTransitionScene(scene)));
    }
    // Runs in each pass with the menu open, whether or not there was a scene to move to; after a
    // move it waits until that has ended.
    m_HomeObjectGroup.Reset();
  }
}

}  // namespace Tessmoor::Rix
