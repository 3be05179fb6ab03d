#pragma once
#include "core/records/ClanRecords.h"

namespace Tessmoor::Rix::Clan {

/// What gil that is about to be invested would make of a facility.
struct Investment {
  /// `wanted` is cut to what the player owns and to what the last level needs. Raises an error without levels.
  static Investment Preview(std::vector<Data::MClanCircleLv> levels, int32_t invested, int32_t owned, int32_t wanted);

  bool Rises() const { return now.lv < after.lv; }
  bool ReachesTop() const { return after.lv >= topLv; }
  int32_t Left() const { return owned - pending; }
  bool CanAdd(int32_t gil) const { return Left() >= gil && !ReachesTop(); }
  int32_t Total() const { return invested + pending; }
  /// Up to the level beyond the one that is reached.
  int32_t Missing() const { return next.gil - Total(); }
  /// How far so much gil is on the way there, from 0 to 1. The last level is full.
  float Rate(int32_t gil) const;

  int32_t invested = 0, owned = 0, pending = 0;
  Data::MClanCircleLv now, after, next;
  int32_t topLv = 0;
};

/// The bonus of a level in percent: "1.5", "2".
std::string BonusText(const Data::MClanCircleLv& level);

}  // namespace Tessmoor::Rix::Clan
