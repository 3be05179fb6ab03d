// Steps of opened features that the client has shown.
#include "localserver/Players.h"
#include "localserver/Server.h"

namespace LocalServer {

// The step is a template argument, so each instantiation is a plain function that can be
// registered as a handler without any data of its own.
template <Data::LiberationType type>
static Answer Done(Call& call) {
  Open(*call.account, type);
  return {};
}

void AddLiberation(Server& server) {
  using enum Data::LiberationType;
  server.Add("clan/done_liberate_animation", Access::Player, Done<ClanAnimation>);
  server.Add("questInfinity/done_liberate_animation", Access::Player, Done<QuestInfiniteAnimation>);
  server.Add("questInfinity/done_liberate_story", Access::Player, Done<QuestInfiniteStory>);
  // Opens at once, beside Clan and QuestInfinite themselves, the three steps that the routes above
  // open one by one.
  server.AddToStart("veteran", [](Owner owner) {
    for (auto step : {Clan, ClanAnimation, QuestInfinite, QuestInfiniteAnimation, QuestInfiniteStory}) {
      Open(owner.account, step);
    }
  });
}

}  // namespace LocalServer
