#pragma once
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::War {

/// How a clan and its member stand in the war.
class WarInfoBoard : public Component {
 public:
  /// The place in a ranking, or why there is none.
  static std::string GetRankString(int64_t score, int rank, bool isOutOfRank, RixDef::War::Season season);
};

}  // namespace Tessmoor::Rix::War
