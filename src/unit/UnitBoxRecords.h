#pragma once
// The call of the unit box.
#include "base/Codec.h"
#include "core/records/CampaignRecords.h"

namespace Tessmoor::Rix::Unit {

struct UnitBoxResponse {
  std::optional<Campaign::ArmsCampaignData> armsCampaignData;  // none is running
};

}  // namespace Tessmoor::Rix::Unit
