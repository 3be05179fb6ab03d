/*
 * Declares the panels for the player's, the regions' and the clan's part of a battle's result.
 * They share a protocol: prepare first, then await PlayEffect, which returns when the next panel
 * may begin.
 */
#pragma once
#include "app/BaseController.h"
#include "engine/anim/Animator.h"
#include "engine/anim/PlayedStates.h"
#include "war/WarRecords.h"

namespace Tessmoor::Rix::War::Result {

/// The player's own points before and after.
class WarResultMemberScore : public Component {
 public:
  WarResultMemberScore();
  void Init();
  // A reference will do here, since nothing is awaited. The other two panels' Setup suspends while
  // pictures load, and therefore takes its data by value.
  void Setup(const WarResultData& data);
  Task<> PlayEffect();

 private:
  Child<Text> m_BeforeScoreText{this, "WarResultMemberBeforeScoreNum"};
  Child<Text> m_AfterScoreText{this, "WarResultMemberAfterScoreNum"};
  Child<Animator> m_AddScoreObjectAnimator{this, "WarResultAddScore"};
  // These are the two states that PlayEffect chooses between by victory_flg, so the names have to
  // agree with those it plays.
  PlayedStates m_States{this, "WarResultAddScore", {"WarResultVictory", "WarResultLose"}};
  Child<Node> m_WinningStreakBonusObject{this, "WinningStreakBonus"};
  Child<Text> m_WinningStreakBonusText{this, "WinningStreakBonus/Text"};
  // Carries the outcome and the bonus from Setup to PlayEffect.
  WarResultData m_ResultData;
};

/// What the two regions have gained or lost.
class WarResultRegionScore : public ScreenPart {
 public:
  WarResultRegionScore();
  Task<> Setup(WarResultData data);
  Task<> PlayEffect();

 private:
  Child<Image> m_SelfRegionIcon{this, "SelfRegion/RegionIcon"};
  Child<Text> m_SelfRegionAddScoreText{this, "SelfRegion/AddScoreText"};
  Child<Image> m_EnemyRegionIcon{this, "EnemyRegion/RegionIcon"};
  Child<Text> m_EnemyRegionAddScoreText{this, "EnemyRegion/AddScoreText"};
};

/// How the clan stands now.
class WarResultClanScore : public ScreenPart {
 public:
  WarResultClanScore();
  void Init();
  Task<> Setup(WarResultData data);
  Task<> PlayEffect();

 private:
  Child<Image> m_ClanRegionIcon{this, "WarResultClanName/WarResultClanIcon"};
  Child<Text> m_ClanNameText{this, "WarResultClanName/WarResultClanNamePlate/WarResultClanName"};
  Child<Text> m_ClanScoreText{this, "WarResultClanAfterScore/WarResultClanAfterScoreNum"};
  // Apart from the number, because the two are switched separately: Setup decides on the label by
  // the points, and PlayEffect reveals the number.
  Child<Node> m_ClanNextScoreLabel{this, "WarResultClanAfterScore/WarResultClanNextRank/Label"};
  Child<Text> m_ClanNextScoreText{this, "WarResultClanAfterScore/WarResultClanNextRank/WarResultClanNextRankNum"};
  Child<Image> m_ClanRankIcon{this, "ClanRankBase/ClanRankIcon"};
  // The icon lies below this node, so animating the base takes the icon along.
  Child<Animator> m_ClanRankIconAnimator{this, "ClanRankBase"};
  PlayedStates m_States{this, "ClanRankBase", {"ClanRankBase"}};
};

}  // namespace Tessmoor::Rix::War::Result
