/*
 * Ties the components of the clan's home screen to the text names they are registered under. Each
 * entry pairs one class with a string made of "Clan." and that class's own name. A single function
 * does this in one pass and keeps no state here; the classes come from the headers above, some of
 * which bring several.
 */
#include "clanbase/Types.h"

#include "clanbase/ClanBaseInfo.h"
#include "clanbase/ClanBecomeLeaderConfirm.h"
#include "clanbase/ClanInfoBoard.h"
#include "clanbase/ClanTopManager.h"
#include "clanbase/founding/ClanDefault.h"
#include "clanbase/founding/ClanRegist.h"
#include "clanbase/island/ClanCircleObject.h"
#include "clanbase/island/ClanIslandObject.h"
#include "clanbase/island/ClanMenuCircleStatus.h"
#include "clanbase/island/ClanSky.h"
#include "clanbase/menu/ClanBoard.h"
#include "clanbase/menu/ClanMenu.h"
#include "clanbase/menu/ClanMenuPages.h"

namespace Tessmoor::Rix {

void RegisterClanBaseTypes() {
  // The compiler doesn't hold the string against the class: renaming a class forces a change
  // between the angle brackets but not between the quotes, so the two have to be changed together.
  // The entries run in alphabetical order, which makes a missing or doubled one easy to spot.
  Types::Add<Clan::ClanActivityNode>("Clan.ClanActivityNode");
  Types::Add<Clan::ClanBaseInfo>("Clan.ClanBaseInfo");
  Types::Add<Clan::ClanBecomeLeaderConfirm>("Clan.ClanBecomeLeaderConfirm");
  Types::Add<Clan::ClanBoard>("Clan.ClanBoard");
  Types::Add<Clan::ClanBoardNode>("Clan.ClanBoardNode");
  Types::Add<Clan::ClanCircleInfo>("Clan.ClanCircleInfo");
  Types::Add<Clan::ClanCircleLvUp>("Clan.ClanCircleLvUp");
  Types::Add<Clan::ClanCircleObject>("Clan.ClanCircleObject");
  Types::Add<Clan::ClanCircleRankUp>("Clan.ClanCircleRankUp");
  Types::Add<Clan::ClanCloud>("Clan.ClanCloud");
  Types::Add<Clan::ClanDefault>("Clan.ClanDefault");
  Types::Add<Clan::ClanInfoBoard>("Clan.ClanInfoBoard");
  Types::Add<Clan::ClanInfoBoardBase>("Clan.ClanInfoBoardBase");
  Types::Add<Clan::ClanIslandObject>("Clan.ClanIslandObject");
  Types::Add<Clan::ClanMemberNode>("Clan.ClanMemberNode");
  Types::Add<Clan::ClanMenu>("Clan.ClanMenu");
  Types::Add<Clan::ClanMenuActivity>("Clan.ClanMenuActivity");
  Types::Add<Clan::ClanMenuBaseInfo>("Clan.ClanMenuBaseInfo");
  Types::Add<Clan::ClanMenuCircleStatus>("Clan.ClanMenuCircleStatus");
  Types::Add<Clan::ClanMenuMember>("Clan.ClanMenuMember");
  Types::Add<Clan::ClanRegist>("Clan.ClanRegist");
  Types::Add<Clan::ClanRegistConfirm>("Clan.ClanRegistConfirm");
  Types::Add<Clan::ClanSkyObject>("Clan.ClanSkyObject");
  Types::Add<Clan::ClanTopController>("Clan.ClanTopController");
  Types::Add<Clan::ClanTopManager>("Clan.ClanTopManager");
  Types::Add<Clan::ClanWarInfo>("Clan.ClanWarInfo");
  Types::Add<Clan::ClanWarInfoBoard>("Clan.ClanWarInfoBoard");
}

}  // namespace Tessmoor::Rix
