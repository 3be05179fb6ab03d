/*
 * Shows the icon of a campaign, or switches the object off when there is no campaign.
 */
#include "home/CampaignIcon.h"

#include "engine/Resources.h"

namespace Tessmoor::Rix::Campaign {

CampaignIcon::CampaignIcon() = default;

Task<> CampaignIcon::Setup(std::optional<MCampaignIcon> mCampaignIcon) {
  SetActive(mCampaignIcon.has_value());
  if (!mCampaignIcon) co_return;
  m_Image->SetSprite(
      Resources::FindSprite("Sprites/Home/CampaignIcon/" + std::to_string(mCampaignIcon->icon_image_id)));
  // The native size is taken from the sprite, so it needs one.
  if (m_Image->HasSprite()) m_Image->SetNativeSize();
}

}  // namespace Tessmoor::Rix::Campaign
