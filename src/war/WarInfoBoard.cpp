#include "war/WarInfoBoard.h"

namespace Tessmoor::Rix::War {

std::string WarInfoBoard::GetRankString(int64_t score, int rank, bool isOutOfRank, RixDef::War::Season season) {
  if (score > 0) return isOutOfRank ? "圏外" : std::to_string(rank) + "位";
  return season == RixDef::War::Season::Current ? "未参加" : "不参加";
}

}  // namespace Tessmoor::Rix::War
