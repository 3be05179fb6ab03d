#include "war/WarInfoBoard.h"

#include "base/CoroutineSequence.h"
#include "net/AppManager.h"
#include "war/WarCallRecords.h"
#include "war/WarGradeIcon.h"
#include "war/WarScreens.h"

namespace Tessmoor::Rix::War {

WarScore::WarScore() = default;

std::string WarScore::GetNextGradeString(int32_t score, int32_t nextGradeScore) {
  return nextGradeScore < 1 ? kMaxRankMessage : std::to_string(int64_t{nextGradeScore} - score);
}

void WarScore::ShowScore(int32_t score, int rank, int32_t nextGradeScore, bool isOutOfRank, Season season) {
  m_ScoreText->SetText(std::to_string(score));
  m_RankText->SetText(WarInfoBoard::GetRankString(score, rank, isOutOfRank, season));
  m_NextGradeScoreText->SetText(GetNextGradeString(score, nextGradeScore));
  m_NextGradeScoreLabelText->SetActive(nextGradeScore >= 1);
}

WarClanScore::WarClanScore() = default;

Task<> WarClanScore::Setup(int32_t score, int rank, int32_t nextGradeScore, int grade, bool isOutOfRank,
                           Season season) {
  co_await m_WarGradeIcon->SetGrade(grade);
  ShowScore(score, rank, nextGradeScore, isOutOfRank, season);
}

WarMemberScore::WarMemberScore() = default;

void WarMemberScore::Setup(int32_t score, int rank, int32_t nextGradeScore, int64_t mCharaId, bool isOutOfRank,
                           Season season) {
  m_UnitListNode->SetMCharaId(mCharaId).Display(Common::UI::UnitListNode::UnitIcon);
  m_NameText->SetText(AppManager::Instance()->Player.value().user_name);
  ShowScore(score, rank, nextGradeScore, isOutOfRank, season);
}

WarInfoBoard::WarInfoBoard() = default;

Task<> WarInfoBoard::Setup(CommonData data, Season season) {
  const WarBattleData& war = data.war_battle_data;
  m_ClanName->SetText(data.t_clan.name);
  m_ClanScoreTitle->SetText(season == Season::Current ? "現在のクランスコア" : "前回のクランスコア");
  m_MemberScoreTitle->SetText(season == Season::Current ? "現在の個人スコア" : "前回の個人スコア");
  m_WarMemberScore->Setup(war.member_point, war.member_rank, war.member_next_rank_point,
                          AppManager::Instance()->Player.value().m_chara_id, war.out_of_member_rank_flg, season);
  co_await Common::CoroutineSequence::Create(this)
      ->Insert(0, SetRegionIcon(m_RegionIcon, data.t_clan.m_region_id))
      ->Insert(0, m_WarClanScore->Setup(war.clan_point, war.clan_rank, war.clan_next_rank_point, war.clan_grade,
                                        war.out_of_clan_rank_flg, season))
      ->Play();
}

std::string WarInfoBoard::GetRankString(int64_t score, int rank, bool isOutOfRank, Season season) {
  if (score > 0) return isOutOfRank ? "圏外" : std::to_string(rank) + "位";
  return season == Season::Current ? "未参加" : "不参加";
}

}  // namespace Tessmoor::Rix::War
