#pragma once
#include <cstdint>
#include <string>

namespace Tessmoor::Rix::Campaign {

/// A time in which arms are raised for less mana.
struct ArmsCampaignData {
  int32_t m_campaign_arms_id = 0;
  float discount_price_rate = 0;
  std::string end_date;
};

/// What a campaign has added to a battle's rewards.
struct QuestCampaignBonus {
  int32_t unit_exp = 0;
  int32_t free_exp = 0;
  int32_t gil = 0;
  int32_t mana = 0;
};

}  // namespace Tessmoor::Rix::Campaign
