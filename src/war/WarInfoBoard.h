#pragma once
#include "app/BaseController.h"
#include "core/definitions/RixDef.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::War {

struct CommonData;
class WarGradeIcon;

/// A score with its place, and what it lacks for the next grade.
class WarScore : public Component {
 public:
  static constexpr char kMaxRankMessage[] = "最高ランク";

  static std::string GetNextGradeString(int32_t score, int32_t nextGradeScore);

 protected:
  WarScore();
  void ShowScore(int32_t score, int rank, int32_t nextGradeScore, bool isOutOfRank, RixDef::War::Season season);

 private:
  Child<Text> m_ScoreText{this, "Score"};
  Child<Text> m_RankText{this, "Rank"};
  Child<Text> m_NextGradeScoreText{this, "NextRankScore/Score"};
  Child<Text> m_NextGradeScoreLabelText{this, "NextRankScore/Label"};
};

class WarClanScore : public WarScore {
 public:
  WarClanScore();
  Task<> Setup(int32_t score, int rank, int32_t nextGradeScore, int grade, bool isOutOfRank,
               RixDef::War::Season season);

 private:
  Child<WarGradeIcon> m_WarGradeIcon{this, "Grade"};
};

class WarMemberScore : public WarScore {
 public:
  WarMemberScore();
  void OnCreate() override { m_UnitListNode->Init(); }
  void Setup(int32_t score, int rank, int32_t nextGradeScore, int64_t mCharaId, bool isOutOfRank,
             RixDef::War::Season season);

 private:
  Child<Common::UI::UnitListNode> m_UnitListNode{this, "UnitListNodeParent/UnitListNode"};
  Child<Text> m_NameText{this, "NameText"};
};

/// How a clan and its member stand in the war: "Prefabs/War/InfoBoard".
class WarInfoBoard : public ScreenPart {
 public:
  WarInfoBoard();
  Task<> Setup(CommonData data, RixDef::War::Season season);
  /// The place in a ranking, or why there is none.
  static std::string GetRankString(int64_t score, int rank, bool isOutOfRank, RixDef::War::Season season);

 private:
  Child<Image> m_RegionIcon{this, "RegionIcon"};
  Child<Text> m_ClanName{this, "ClanName/Text"};
  Child<WarClanScore> m_WarClanScore{this, "ClanScore"};
  Child<WarMemberScore> m_WarMemberScore{this, "MemberScore"};
  Child<Text> m_ClanScoreTitle{this, "ClanScore/Text"};
  Child<Text> m_MemberScoreTitle{this, "MemberScore/Text"};
};

}  // namespace Tessmoor::Rix::War
