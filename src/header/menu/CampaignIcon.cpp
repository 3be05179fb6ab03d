/*
 * Shows or hides a campaign picture by whether a record came, and loads its sprite by the record's
 * image id.
 */
#include "header/menu/CampaignIcon.h"

#include "assets/ResourceManager.h"

namespace Tessmoor::Rix::Campaign {

CampaignIcon::CampaignIcon() = default;

Task<> CampaignIcon::Setup(std::optional<MCampaignIcon> mCampaignIcon) {
  SetActive(mCampaignIcon.has_value());
  if (!mCampaignIcon) co_return;
  m_Image->SetSprite({});  // nothing to see until it is there
  co_await ResourceManager::Instance()->SetCampaignResourceToImage(ResourceManager::CampaignResourceKind::CampaignIcon,
                                                                   m_Image.Get(), mCampaignIcon->icon_image_id);
  // Without a sprite after the load, the image keeps the size it had.
  if (m_Image->HasSprite()) m_Image->SetNativeSize();
}

}  // namespace Tessmoor::Rix::Campaign
