/*
 * Builds the dungeon's reward screen. One call brings the rewards of all floors, and each floor
 * then becomes a page of rows with a tab that opens it. Nothing is awaited while the pages are
 * built, and the loading display goes only when they are complete.
 */
#include "quest/infinity/QuestInfinityRewardManager.h"

#include "app/SceneMoves.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "quest/PageTab.h"
#include "quest/infinity/InfinityRecords.h"
#include "quest/infinity/QuestInfinityManager.h"
#include "ui/ButtonExtension.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Quest::Infinity {

static Task<std::optional<TotalRewardData>> GetRewardList() {
  return FetchByGet<TotalRewardData>(Data::Url::Quest::Infinity::GetRewardListUrl);
}

RewardNode::RewardNode() = default;

void RewardNode::Setup(const RewardData& data) {
  // The order matters: the row takes the type before the id, while RewardData declares the id
  // first.
  Show({data.m_item_type, data.m_item_id, data.num, data.message, data.is_complete}, *m_Button);
}

QuestInfinityRewardManager::QuestInfinityRewardManager() = default;

void QuestInfinityRewardManager::Init() {
  SceneBaseManager::Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle(QuestInfinityManager::kTitle);
}

Task<> QuestInfinityRewardManager::Setup() {
  Need(co_await DataManager::Instance()->GetCommonData());
  const auto floors = Need(co_await GetRewardList()).floorRewardDataList;
  for (const FloorRewardData& floor : floors) {
    // The page is made before its tab, because the tab is tied to the page's node.
    ScrollView& page = AddCopy(*m_RewardListNode, *m_TabContents);
    for (const RewardData& reward : floor.rewardDataList) AddCopy(*m_RewardNode, *page.content).Setup(reward);
    PageTab& tab = AddCopy(*m_FloorTab, *m_Tabs);
    tab.Setup(floor.floor, page.GetNode());
    // Compares addresses, not labels, so that exactly one tab is turned on even if two floors
    // share a name. With no floors the loop is not entered, and front() is not called on an empty
    // list.
    if (&floor == &floors.front()) tab.TurnOn();
  }
  CommonHeaderManager::Instance()->ShowCommonHeader();
  // Leads back to the screen below this one, not to Home.
  CommonHeaderManager::Instance()->SetBackBtnEvent(PopScene);
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Quest::Infinity
