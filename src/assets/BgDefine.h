#pragma once

namespace Tessmoor::Rix::BgDefine {

/// Which background a screen shows. Several screens share one.
enum ImageId {
  Default = 0,
  OpeningSelectChara = 39900101,
  Home = 39900302,
  QuestGuild = 29900201,
  QuestChara = 39900101,
  QuestInfinity = 29901101,
  ClanIsland = 29900802,
  ClanSky = 29900803,
  ClanRoom = 29900401,
  War = 29900601,
  WarPreSeason = 29900501,
  Exchange = 29900301,
  ArchiveMainStoryMap = 1001,  // the id of a quest map
  Unit = 39900101,
  UnitDetail = 39900101,
  Gacha = 39900101,
  Present = 39900101,
  Mission = 39900101,
  Follow = 39900302,
  Profile = 39900302,
  Archive = 39900101,
  BeginnerMission = 29900201,
  Item = 39900101,
  Setting = 39900101,
  Other = 0,
  ArchiveClanStoryMap = 1001,  // the id of a quest map
};

}  // namespace Tessmoor::Rix::BgDefine
