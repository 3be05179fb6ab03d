// Every feature of the server. Their order doesn't matter.
#include "localserver/Server.h"

namespace LocalServer {

// Each use declares the named function right inside AddFeatures and then calls it, so a feature
// needs no header of its own. The declaration belongs to the enclosing namespace LocalServer,
// where the definition has to be too; a name without one fails when linking. It expects a variable
// called `server` in scope.
#define FEATURE(add) \
  void add(Server&); \
  add(server)

void AddFeatures(Server& server) {
  FEATURE(AddAccount);
  FEATURE(AddArchive);
  FEATURE(AddArms);
  FEATURE(AddAssets);
  FEATURE(AddBattle);
  FEATURE(AddCharaQuest);
  FEATURE(AddClan);
  FEATURE(AddClanBase);
  FEATURE(AddClanRecruiting);
  FEATURE(AddClanSamples);
  FEATURE(AddDungeon);
  FEATURE(AddExchange);
  FEATURE(AddFirstFlow);
  FEATURE(AddFollow);
  FEATURE(AddGacha);
  FEATURE(AddGuildQuest);
  FEATURE(AddHandover);
  FEATURE(AddHelp);
  FEATURE(AddHome);
  FEATURE(AddLiberation);
  FEATURE(AddMasterData);
  FEATURE(AddMissions);
  FEATURE(AddNews);
  FEATURE(AddParty);
  FEATURE(AddPlayer);
  FEATURE(AddPresent);
  FEATURE(AddProfile);
  FEATURE(AddQuestKinds);
  FEATURE(AddSortie);
  FEATURE(AddStarts);
  FEATURE(AddStory);
  FEATURE(AddTower);
  FEATURE(AddStoryQuest);
  FEATURE(AddSupporters);
  FEATURE(AddUnitGrowth);
  FEATURE(AddWar);
}

}  // namespace LocalServer
