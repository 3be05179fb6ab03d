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

}  // namespace Tessmoor::Rix::Campaign
