// The unit box. No campaign is running.
#include "localserver/Server.h"
#include "unit/UnitBoxRecords.h"

namespace LocalServer {

void AddUnit(Server& server) {
  server.Add("unit/get_data", Access::Player, [](Call&) { return Answer::Of(Unit::UnitBoxResponse()); });
}

}  // namespace LocalServer
