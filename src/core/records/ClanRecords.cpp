/*
 * Writes a clan facility's bonus into its description text.
 */
#include "core/records/ClanRecords.h"

#include <charconv>

#include "base/Text.h"

namespace Tessmoor::Rix::Data {

std::string MClanCircle::GetDescription(float val) const {
  char number[32];
  // to_chars adds no terminating zero, so the returned end must bound the view.
  const char* end = std::to_chars(number, std::end(number), val).ptr;
  return Fill(description, std::string_view(number, end));
}

}  // namespace Tessmoor::Rix::Data
