#pragma once
#include "core/records/ClanRecords.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::War {
class WarGradeIcon;
}

namespace Tessmoor::Rix::Clan {

/// The plate with a clan's name beside its region's emblem.
class ClanInfoBoardBase : public Component {
 public:
  ClanInfoBoardBase();
  /// A region id of 0 stands for a player without a clan.
  Task<> Setup(std::string clanName, int region_id);

 private:
  Child<Text> m_ClanName{this, "Name"};
  Child<Image> m_RegionIcon{this, "RegionIcon"};
};

/// The plate as a button.
class ClanInfoBoard : public Component {
 public:
  ClanInfoBoard();
  Task<> Setup(std::string clanName, int region_id, bool isPushSe = true);
  /// Earlier ones stay.
  void SetButtonEvent(std::function<void()> action) { m_InfoButton->onClick.Add(std::move(action)); }

 private:
  Child<ClanInfoBoardBase> m_ClanInfoBoardBase{this, "ClanInfoBoardBase"};
  Child<ButtonExtension> m_InfoButton{this, ""};
};

/// Where a clan stands in the war.
class ClanWarInfo : public Component {
 public:
  ClanWarInfo();
  void Setup(const Data::ClanTopWarData& data);

 private:
  Child<War::WarGradeIcon> m_Grade{this, "Grade"};
  Child<Text> m_WarScoreText{this, "Score"};
  Child<Text> m_WarRankingText{this, "Rank"};
  Child<Text> m_WarNextRankScore{this, "NextRankScore/Score"};
};

/// The own clan's plate with its standing: "Prefabs/Clan/Base/WarInfoBoard". Without a clan it switches itself off.
class ClanWarInfoBoard : public Component {
 public:
  ClanWarInfoBoard();
  Task<> Setup();
  void OnClick(std::function<void()> onInfoBoard) { m_ClanInfoBoard->SetButtonEvent(std::move(onInfoBoard)); }

 private:
  Child<Image> m_Image{this, ""};
  Child<ClanWarInfo> m_ClanWarInfo{this, "ClanWarInfo"};
  Child<ClanInfoBoard> m_ClanInfoBoard{this, "ClanInfoBoard"};
};

}  // namespace Tessmoor::Rix::Clan
