// Steps of opened features that the client has shown.
#include "net/Liberation.h"
#include "localserver/Server.h"

namespace LocalServer {

template <Data::LiberationType type>
static Answer Done(Call& call) {
  call.account->liberation |= 1u << (static_cast<int>(type) - 1);
  return {};
}

void AddLiberation(Server& server) {
  using enum Data::LiberationType;
  server.Add("clan/done_liberate_animation", Access::Player, Done<ClanAnimation>);
  server.Add("questInfinity/done_liberate_animation", Access::Player, Done<QuestInfiniteAnimation>);
  server.Add("questInfinity/done_liberate_story", Access::Player, Done<QuestInfiniteStory>);
}

}  // namespace LocalServer
