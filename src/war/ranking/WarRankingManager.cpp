/*
 * Runs the ranking screen of one season with its three tabs. Init stores the scene and the season,
 * which later calls send to the server. Setup gives each tab its own fetch, loads the common data
 * and then opens the clan tab. Each fetch prepares its list before it asks for the rows.
 */
#include "war/ranking/WarRankingManager.h"

#include "app/Waiting.h"
#include "clan/ClanInfo.h"
#include "clan/ClanScreens.h"
#include "clan/member/ClanMemberList.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "war/WarDataManager.h"
#include "war/WarInfoBoard.h"
#include "war/WarMenuObject.h"

namespace Tessmoor::Rix::War {

using RixDef::War::RankingType;

WarRankingManagerBase::WarRankingManagerBase() = default;

void WarRankingManagerBase::Init(ISceneBase& sceneManager, Season season) {
  m_SceneManager = &sceneManager;
  m_Season = season;
  m_WarMenuObject->Init();
  m_ClanMemberListModal->Init();
  m_ClanInfoModal->Init();
  m_ClanRankingList->Init();
  m_MemberRankingList->Init();
  m_ClanMemberRankingList->Init();
}

Task<> WarRankingManagerBase::Setup() {
  const auto addTab = [this](RankingType type, TabObject::PreSwitchEvent fetch) {
    // `fetch` is copied into the event, which outlives this call.
    m_TabObject->AddPreSwitchEvent(int(type),
                                   [fetch] { return UnderOverlay(fetch(), LoadingParam::Transparent(0.5f)); });
  };
  addTab(RankingType::Clan, [this] { return setupClanRanking(); });
  addTab(RankingType::Member,
         [this] { return setupMemberRanking<WarDataManager::GetMemberRankingList>(m_MemberRankingList); });
  addTab(RankingType::ClanMember,
         [this] { return setupMemberRanking<WarDataManager::GetClanMemberRankingList>(&*m_ClanMemberRankingList); });
  // Must precede the switch: the lists take their regions from the common data loaded here.
  Need(co_await refresh());
  co_await m_TabObject->Switch(int(RankingType::Clan), true);
  co_await LoadingManager::Instance()->HideAsync();
}

// Renews the common data, the board and the menu, but not the ranking rows. A failure is tolerated
// here, unlike in Setup.
Task<> WarRankingManagerBase::OnReturn() {
  co_await refresh();
  co_await LoadingManager::Instance()->HideAsync();
}

// Stops at the first call that fails and gives false, so the board and the menu are filled only
// after both calls have succeeded.
Task<bool> WarRankingManagerBase::refresh() {
  co_await ShowBattlefield();
  m_SceneManager->Show();
  co_await PlayWarMusic();
  Clan::ShowSubScreenHeader(m_Season == Season::Current ? HeaderTitle::WarRanking : HeaderTitle::WarRankingPreSeason);
  CommonHeaderManager::Instance()->ShowCommonHeader();
  if (!co_await DataManager::Instance()->GetCommonData()) co_return false;
  if (!co_await WarDataManager::GetCommonData::WWW({int32_t(m_Season)})) co_return false;
  co_await m_WarInfoBoard->Setup(WarDataManager::Instance()->m_CommonData, m_Season);
  m_WarMenuObject->Setup(WarDataManager::Instance()->m_CommonData, UIMode::Ranking, m_Season);
  co_return true;
}

Task<> WarRankingManagerBase::setupClanRanking() {
  m_ClanRankingList->Setup(m_ClanMemberListModal, m_ClanInfoModal);
  auto answer = co_await WarDataManager::GetClanRankingList::WWW({int32_t(m_Season)});
  if (answer) co_await m_ClanRankingList->DataSetup(std::move(answer->clan_ranking_data_arr));
}

// Serves both member tabs. `Call` decides which ranking is fetched, and its answer must have
// `member_ranking_data_arr`.
template <class Call>
Task<> WarRankingManagerBase::setupMemberRanking(Ref<MemberRankingList> list) {
  // Needed before DataSetup, whose filter indexes the list of regions, and that is empty until the
  // first Setup.
  list->Setup();
  auto answer = co_await Call::WWW({int32_t(m_Season)});
  // Without an answer the list keeps the rows it had.
  if (answer) co_await list->DataSetup(std::move(answer->member_ranking_data_arr));
}

}  // namespace Tessmoor::Rix::War
