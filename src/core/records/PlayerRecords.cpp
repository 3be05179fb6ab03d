/*
 * Parses the stored modification text anew at each call.
 */
#include "core/records/PlayerRecords.h"

#include "base/DateTime.h"

namespace Tessmoor::Rix::Data {

std::optional<DateTime> Player::GetModified() const { return DateTime::Parse(modified); }

}  // namespace Tessmoor::Rix::Data
