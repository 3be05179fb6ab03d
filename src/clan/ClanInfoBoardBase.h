#pragma once
#include "engine/ui/Graphic.h"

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

}  // namespace Tessmoor::Rix::Clan
