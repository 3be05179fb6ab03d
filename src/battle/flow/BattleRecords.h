#pragma once
// The answers of the battle's calls.
#include "battleresult/ResultData.h"
#include "war/WarRecords.h"

namespace Tessmoor::Rix::Battle {

class BattleInitData;

struct InitDataResponse {
  std::shared_ptr<Battle::BattleInitData> battle_init_data;
  std::optional<std::vector<Data::T_Item>> t_item_arr;
};

struct ResultResponse {
  Rix::BattleResult::ResultData result_data;
};

struct WarResultResponse {
  War::Result::WarResultData result_data;
};

/// How the last battle has ended, for a client that hasn't shown it. Both are absent while a battle goes on.
struct ResultTmpResponse {
  std::optional<Rix::BattleResult::ResultData> battle_result_data;
  std::optional<War::Result::WarResultData> war_result_data;
};

}  // namespace Tessmoor::Rix::Battle
