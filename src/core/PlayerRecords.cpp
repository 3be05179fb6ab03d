/*
 * Parses a player's `modified` text anew at each call.
 */
#include "core/PlayerRecords.h"

#include "storage/DateTime.h"

namespace Tessmoor::Rix::Data {

std::optional<DateTime> Player::GetModified() const { return DateTime::Parse(modified); }

}  // namespace Tessmoor::Rix::Data
