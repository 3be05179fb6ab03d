#pragma once
#include <array>
#include <string_view>

namespace Tessmoor::Rix::Party::PartyUnitUtility {

inline constexpr std::array<std::string_view, 5> kNoTextList = {"1st", "2nd", "3rd", "4th", "5th"};

/// Empty for a number that no slot has.
constexpr std::string_view GetParyNoText(int no) {  // sic
  return no >= 1 && no <= int(kNoTextList.size()) ? kNoTextList[no - 1] : "";
}

}  // namespace Tessmoor::Rix::Party::PartyUnitUtility
