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

}  // namespace Tessmoor::Rix::Battle
