/*
 * Fills and reveals the three panels of a battle's result. Work is split in two: Setup sets the
 * texts and waits for the pictures, and PlayEffect only uncovers and animates what is ready. The
 * member and clan panels hide their late parts in Init, while the region panel hides itself as a
 * whole at the end of Setup.
 */
#include "war/result/WarResultPanels.h"

#include "base/CoroutineSequence.h"
#include "clan/ClanResourceManager.h"
#include "war/WarInfoBoard.h"
#include "war/WarScreens.h"

namespace Tessmoor::Rix::War::Result {

WarResultMemberScore::WarResultMemberScore() = default;

void WarResultMemberScore::Init() {
  m_WinningStreakBonusObject->SetActive(false);
  m_AddScoreObjectAnimator->SetActive(false);
  m_AfterScoreText->SetActive(false);
}

void WarResultMemberScore::Setup(const WarResultData& data) {
  // Kept because PlayEffect runs later, without arguments, and needs the outcome and the bonus.
  m_ResultData = data;
  m_BeforeScoreText->SetText(std::to_string(data.pre_war_battle_data.member_point));
  m_AfterScoreText->SetText(std::to_string(data.after_war_battle_data.member_point));
  m_WinningStreakBonusText->SetText(Fill("+{0}", data.winning_streak_bonus));
}

Task<> WarResultMemberScore::PlayEffect() {
  m_AddScoreObjectAnimator->SetActive(true);
  m_AfterScoreText->SetActive(true);
  m_AddScoreObjectAnimator->Play(m_ResultData.victory_flg ? "WarResultVictory" : "WarResultLose");
  // A bonus of 3 shows as "+3". With 0 the text is set too, but its object stays hidden.
  m_WinningStreakBonusObject->SetActive(m_ResultData.winning_streak_bonus > 0);
  // This is a fixed pause and doesn't follow the animation, so a longer animation would run on
  // into the next panel.
  co_await Seconds(0.4);
}

WarResultRegionScore::WarResultRegionScore() = default;

Task<> WarResultRegionScore::Setup(WarResultData data) {
  co_await Common::CoroutineSequence::Create(this)
      ->Insert(0, SetRegionIcon(m_SelfRegionIcon, data.self_region_id))
      ->Insert(0, SetRegionIcon(m_EnemyRegionIcon, data.enemy_region_id))
      ->Play();
  // The own region's figure gets a plus sign in front. The enemy's is printed as it is: 30 stays
  // "30", and -30 keeps its minus.
  m_SelfRegionAddScoreText->SetText(Fill("+{0}", data.self_region_add_score));
  m_EnemyRegionAddScoreText->SetText(std::to_string(data.enemy_region_add_score));
  SetActive(false);
}

Task<> WarResultRegionScore::PlayEffect() {
  SetActive(true);
  co_await Seconds(0.4);
}

WarResultClanScore::WarResultClanScore() = default;

void WarResultClanScore::Init() {
  m_ClanScoreText->SetActive(false);
  m_ClanNextScoreText->SetActive(false);
}

Task<> WarResultClanScore::Setup(WarResultData data) {
  // The reference points into a parameter taken by value, which lives in the coroutine's frame and
  // so outlasts the wait below.
  const WarBattleData& after = data.after_war_battle_data;
  const auto loads =
      Common::CoroutineSequence::Create(this)->Insert(0, SetRegionIcon(m_ClanRegionIcon, data.t_clan.m_region_id));
  // A clan with grade 0 has no grade picture to load, so its icon is left alone.
  if (after.clan_grade > 0) {
    loads->Insert(0, ClanResourceManager::Instance()->SetResourceToImage(ClanResourceManager::ResourceKind::GradeIcon,
                                                                         m_ClanRankIcon, after.clan_grade));
  }
  co_await loads->Play();
  m_ClanNameText->SetText(data.t_clan.name);
  m_ClanScoreText->SetText(std::to_string(after.clan_point));
  m_ClanNextScoreText->SetText(WarScore::GetNextGradeString(after.clan_point, after.clan_next_rank_point));
  // From 1 point on the label stands beside the number. At 0 it goes, and the string from
  // GetNextGradeString stands alone.
  m_ClanNextScoreLabel->SetActive(after.clan_next_rank_point >= 1);
}

Task<> WarResultClanScore::PlayEffect() {
  m_ClanScoreText->SetActive(true);
  co_await Seconds(0.2);
  m_ClanNextScoreText->SetActive(true);
  co_await Seconds(0.4);
  m_ClanRankIconAnimator->Play("ClanRankBase");
  co_await WaitForEnd(m_ClanRankIconAnimator);
}

}  // namespace Tessmoor::Rix::War::Result
