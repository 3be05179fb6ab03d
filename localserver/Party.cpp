// The player's parties.
#include "localserver/Missions.h"
#include "localserver/Server.h"
#include "party/PartyRecords.h"

namespace LocalServer {

static Answer SetParty(Call& call) {
  const auto sent = call.Need<Party::SetPartyRequest>();
  const auto hasTwice = [](const Data::TParty& party) {
    // One set serves both checks below, so a unit is also found when it stands once among the main
    // and once among the sub units. Empty places may repeat.
    std::set<std::string> ids;
    const auto isNew = [&ids](const Data::PartyUnit& place) { return place.id.empty() || ids.insert(place.id).second; };
    return !std::ranges::all_of(party.main_units, isNew) || !std::ranges::all_of(party.sub_units, isNew);
  };
  const auto isOwn = [&call](const Data::PartyUnit& place) {
    return place.id.empty() || std::ranges::count(call.account->units, place.id, &Data::T_Unit::id);
  };
  std::vector<Data::TParty>& parties = call.account->parties;
  for (const Data::TParty& party : sent.t_party_arr) {
    const auto kept = std::ranges::find_if(parties, [&](const Data::TParty& present) {
      // The party must be of the kind that the request names, and the player must already have it:
      // this handler fills parties but doesn't add any.
      return present.kind == sent.party_kind && present.kind == party.kind && present.no == party.no;
    });
    if (kept == parties.end()) return Answer::Http(400);
    // A party with main units can't be left without them, but one that has none yet may stay so.
    const bool isEmptied = party.GetMainUnitCount() == 0 && kept->GetMainUnitCount() > 0;
    if (isEmptied || hasTwice(party) || !std::ranges::all_of(party.main_units, isOwn) ||
        !std::ranges::all_of(party.sub_units, isOwn)) {
      return Answer::Http(400);
    }
    kept->main_units = party.main_units;
    kept->sub_units = party.sub_units;
  }
  // Counts once for each request, however many parties it sets.
  Tell(call, Deed::SetParty);
  return {};
}

void AddParty(Server& server) { server.Add("party/set", Access::Player, SetParty); }

}  // namespace LocalServer
