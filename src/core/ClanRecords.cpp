/*
 * Puts a number into a facility's description.
 */
#include "core/ClanRecords.h"

#include <charconv>

namespace Tessmoor::Rix::Data {

std::string MClanCircle::GetDescription(float val) const {
  constexpr std::string_view kPlace = "{0}";
  char number[32];
  std::string_view shown(number, std::to_chars(number, std::end(number), val).ptr - number);
  std::string text = description;
  // Skips past the inserted number each time. With 2.5, "{0}% and {0}" becomes "2.5% and 2.5".
  for (size_t at = 0; (at = text.find(kPlace, at)) != text.npos; at += shown.size()) {
    text.replace(at, kPlace.size(), shown);
  }
  return text;
}

}  // namespace Tessmoor::Rix::Data
