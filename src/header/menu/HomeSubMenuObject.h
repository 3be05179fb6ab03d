/*
 * Declares the panel whose buttons, badges and campaign icons are found by their paths under this
 * node. Init binds the buttons, SetData fills in the home data, and HomeObjectGroup reads and
 * clears pushedBtn.
 */
#pragma once
#include "base/NamedEnum.h"
#include "header/menu/CampaignIcon.h"
#include "header/menu/PushedFlags.h"
#include "home/HomeDataManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Home {

// A member's name is the name of the scene that its button opens.
NAMED_ENUM(HomeSubMenuKind, None = -1, Present, Information, Mission, Follow, Exchange, Other, Nr)

/// The row of smaller buttons. A tap only sets a flag; see HomeObjectGroup.
class HomeSubMenuObject : public Component {
 public:
  using PushedBtn = PushedFlags<HomeSubMenuKind>;

  HomeSubMenuObject();
  void Init();
  Task<> SetData(HomeData homeData);
  // Refreshes the four badges alone, without loading campaign icons again.
  void SetBadge(const HomeData& homeData);
  // Public like the three below, so one badge can change without a whole new HomeData.
  void SetPresentBadge(const std::string& badge);
  void SetMissionBadge(const std::string& badge);
  void SetFollowBadge(const std::string& badge);
  void SetExchangeBadge(const std::string& badge);

  // Several flags can be set at once. HomeObjectGroup then takes the lowest kind: with Present (0)
  // and Mission (2) both set, Present wins.
  PushedBtn pushedBtn;

 private:
  Child<ButtonExtension> presentButton{this, "PresentButton"};
  Child<ButtonExtension> infoButton{this, "InfoButton"};
  Child<ButtonExtension> missionButton{this, "MissionButton"};
  Child<ButtonExtension> followButton{this, "FollowButton"};
  Child<ButtonExtension> exchangeButton{this, "ExchangeButton"};
  Child<ButtonExtension> otherButton{this, "OtherButton"};
  // Each notice node lies under its own button, so moving or renaming a button in the layout
  // breaks these paths too.
  Child<Node> presentNoticeObject{this, "PresentButton/NoticeIcon"};
  Child<Node> missionNoticeObject{this, "MissionButton/NoticeIcon"};
  Child<Node> followNoticeObject{this, "FollowButton/NoticeIcon"};
  Child<Node> exchangeNoticeObject{this, "ExchangeButton/NoticeIcon"};
  Child<Campaign::CampaignIcon> m_MissionCampaignIcon{this, "MissionButton/CampaignIcon"};
  Child<Campaign::CampaignIcon> m_ExchangeCampaignIcon{this, "ExchangeButton/CampaignIcon"};
};

}  // namespace Tessmoor::Rix::Home
