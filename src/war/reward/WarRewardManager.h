#pragma once
#include "ui/ButtonExtension.h"
#include "war/WarScreens.h"

namespace Tessmoor::Rix::War {

/// The player's clan points, and the way to the shop that takes them.
class WarExchangeObject : public Component {
 public:
  WarExchangeObject();
  void OnCreate() override;
  void Setup(int32_t clanPoint) { m_PointText->SetText(std::to_string(clanPoint)); }

 private:
  Child<Text> m_PointText{this, "Under/Text"};
  Child<ButtonExtension> m_ExchangeButton{this, "ExchangeButton"};
};

/// What the season brings for the clan's score and for the player's own.
class WarRewardManager : public WarScreen<WarRewardManager> {
 public:
  WarRewardManager();
  Task<> Setup();
  Task<> OnReturn() override;

 private:
  Child<Node> m_ClanRewardList{this, "MainCamera/MainCanvas/MainRoot/ClanRewardList"};
  Child<Node> m_MemberRewardList{this, "MainCamera/MainCanvas/MainRoot/MemberRewardList"};
  Child<WarExchangeObject> m_WarExchangeObject{this, "MainCamera/MainCanvas/MainRoot/Exchange"};
};

using WarRewardController = WarController<WarRewardManager>;

}  // namespace Tessmoor::Rix::War
