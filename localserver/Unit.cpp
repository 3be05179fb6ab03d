// The unit box. No campaign is running.
#include "localserver/Server.h"
#include "unit/UnitDataManager.h"

namespace LocalServer {

void AddUnit(Server& server) {
  server.Add("unit/get_data", Access::Player,
             [](Call&) { return Answer::Of(Unit::UnitDataManager::GetData::Response()); });
}

}  // namespace LocalServer
