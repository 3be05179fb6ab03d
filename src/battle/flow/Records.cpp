// The fields of all records in this folder.
#include "base/Record.h"

#include "battle/flow/BattleNetworkManager.h"

namespace Tessmoor::Rix {

using Battle::BattleNetworkManager;
template struct Describes<BattleNetworkManager::GetBattleInitData::Response,
                          BattleNetworkManager::BattleResult::Response, BattleNetworkManager::WarResult::Response,
                          Battle::ResultSendData, Battle::ResultTmpResponse>;

}  // namespace Tessmoor::Rix
