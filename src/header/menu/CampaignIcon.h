#pragma once
#include "core/records/CampaignData.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Campaign {

/// A small picture on a button that a running campaign concerns.
class CampaignIcon : public Component {
 public:
  CampaignIcon();
  void Init() { SetActive(false); }
  /// Hides the icon when there is no record.
  Task<> Setup(std::optional<MCampaignIcon> mCampaignIcon);

 private:
  Child<Image> m_Image{this, ""};
};

}  // namespace Tessmoor::Rix::Campaign
