/*
 * Pairs campaign icon images with position ids and finds an icon by its position.
 */
#pragma once
#include "base/Codec.h"

namespace Tessmoor::Rix::Campaign {

struct MCampaignIcon {
  int32_t pos_id = 0;
  int32_t icon_image_id = 0;
};

/// The campaign icons to show now.
struct CampaignData {
  std::vector<MCampaignIcon> m_campaign_icon_arr;

  // The first icon with this pos_id wins, and the caller gets a copy.
  std::optional<MCampaignIcon> GetMCampaignIcon(int pos_id) const {
    auto found = std::ranges::find(m_campaign_icon_arr, pos_id, &MCampaignIcon::pos_id);
    return found == m_campaign_icon_arr.end() ? std::nullopt : std::optional(*found);
  }
};

}  // namespace Tessmoor::Rix::Campaign
