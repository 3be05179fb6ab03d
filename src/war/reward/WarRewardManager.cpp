/*
 * Shows what the clan's and the player's scores bring, beside the clan points that can be
 * exchanged. Setup fetches the data, fills both lists through the same function and ends in
 * OnReturn, which alone shows the screen and hides the loading screen.
 */
#include "war/reward/WarRewardManager.h"

#include "app/SceneMoves.h"
#include "clan/ClanScreens.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "war/WarDataManager.h"
#include "war/reward/RewardListNode.h"

namespace Tessmoor::Rix::War {

WarExchangeObject::WarExchangeObject() = default;

void WarExchangeObject::OnCreate() {
  m_ExchangeButton->SetButtonOnClick([] { OpenScene("Exchange"); });
}

/// Rows without a tier are hidden, and tiers without a row left out. `topGrade` 0: no badges.
static Task<> setupRewardList(Ref<Node> list, int32_t score, std::vector<Reward> tiers, int reachedGrade,
                              int topGrade) {
  list->Find<Text>("Score/Score")->SetText(std::to_string(score));
  const auto found = list->GetAllBelow<RewardListNode>(true);
  const std::vector<Ref<RewardListNode>> rows(found.begin(), found.end());
  for (int i = 0; i < std::ssize(rows); ++i) {
    RewardListNode& row = *rows[size_t(i)];
    row.SetActive(i < std::ssize(tiers));
    if (i >= std::ssize(tiers)) continue;
    // Tiers run from the highest down. With 5 of them, reached grade 5 frames row 0 and grade 1
    // frames row 4, while grade 0 matches no row.
    row.SetFrameDisp(std::ssize(tiers) - i == reachedGrade);
    // With a topGrade of 10, row 0 gets badge 10 and row 1 badge 9. From 0 the values run 0, -1,
    // -2, and none of them is above 0, so no badge is loaded.
    co_await row.Setup(tiers[size_t(i)], topGrade - i);
  }
}

WarRewardManager::WarRewardManager() = default;

Task<> WarRewardManager::Setup() {
  co_await ShowBattlefield();
  Need(co_await DataManager::Instance()->GetCommonData());
  const RewardData data = Need(co_await WarDataManager::GetRewardList::WWW()).reward_data;
  m_WarExchangeObject->Setup(UserItemManager::Instance()->GetClanPoint());
  co_await setupRewardList(m_ClanRewardList, data.t_clan_battle_point, data.clan_reward_arr, data.clan_reward_grade,
                           RixDef::War::kClanGradeMax);
  co_await setupRewardList(m_MemberRewardList, data.t_member_battle_point, data.member_reward_arr,
                           data.member_reward_grade, 0);
  co_await OnReturn();
}

Task<> WarRewardManager::OnReturn() {
  Show();
  co_await PlayWarMusic();
  Clan::ShowSubScreenHeader(HeaderTitle::WarReward);
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::War
