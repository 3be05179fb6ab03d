#include "war/Types.h"

#include "war/WarDataManager.h"
#include "war/WarGradeIcon.h"
#include "war/WarInfoBoard.h"
#include "war/WarMenuObject.h"
#include "war/enemy/BattleInfoModal.h"
#include "war/enemy/EnemyListObject.h"
#include "war/enemy/WarEnemyListDataManager.h"
#include "war/enemy/WarEnemyListManager.h"
#include "war/enemy/WarTalkChara.h"
#include "war/party/WarPartyManager.h"
#include "war/ranking/WarRankingManager.h"
#include "war/result/WarResultGradeIcon.h"
#include "war/result/WarResultManager.h"
#include "war/reward/RewardListNode.h"
#include "war/reward/WarRewardManager.h"
#include "war/top/RegionViews.h"
#include "war/top/WarTopManager.h"

namespace Tessmoor::Rix {

void RegisterWarTypes() {
  Types::Add<War::BattleInfoModal>("War.BattleInfoModal");
  Types::Add<War::ClanMemberRankingList>("War.ClanMemberRankingList");
  Types::Add<War::ClanRankingList>("War.ClanRankingList");
  Types::Add<War::ClanRankingListNode>("War.ClanRankingListNode");
  Types::Add<War::EnemyListNode>("War.EnemyListNode");
  Types::Add<War::EnemyListObject>("War.EnemyListObject");
  Types::Add<War::ItemNode>("War.ItemNode");
  Types::Add<War::MemberRankingList>("War.MemberRankingList");
  Types::Add<War::MemberRankingListNode>("War.MemberRankingListNode");
  Types::Add<War::RegionInfoWindow>("War.RegionInfoWindow");
  Types::Add<War::RegionObject>("War.RegionObject");
  Types::Add<War::RegionPowerBar>("War.RegionPowerBar");
  Types::Add<War::Result::WarResultClanScore>("War.Result.WarResultClanScore");
  Types::Add<War::Result::WarResultController>("War.Result.WarResultController");
  Types::Add<War::Result::WarResultDataManager>("War.Result.WarResultDataManager");
  Types::Add<War::Result::WarResultManager>("War.Result.WarResultManager");
  Types::Add<War::Result::WarResultMemberScore>("War.Result.WarResultMemberScore");
  Types::Add<War::Result::WarResultObject>("War.Result.WarResultObject");
  Types::Add<War::Result::WarResultRegionScore>("War.Result.WarResultRegionScore");
  Types::Add<War::RewardListNode>("War.RewardListNode");
  Types::Add<War::WarClanScore>("War.WarClanScore");
  Types::Add<War::WarDataManager>("War.WarDataManager");
  Types::Add<War::WarEnemyListController>("War.WarEnemyListController");
  Types::Add<War::WarEnemyListDataManager>("War.WarEnemyListDataManager");
  Types::Add<War::WarEnemyListManager>("War.WarEnemyListManager");
  Types::Add<War::WarExchangeObject>("War.WarExchangeObject");
  Types::Add<War::WarGradeIcon>("War.WarGradeIcon");
  Types::Add<War::WarInfoBoard>("War.WarInfoBoard");
  Types::Add<War::WarMemberScore>("War.WarMemberScore");
  Types::Add<War::WarMenuObject>("War.WarMenuObject");
  Types::Add<War::WarPartyCharaIcon>("War.WarPartyCharaIcon");
  Types::Add<War::WarPartyController>("War.WarPartyController");
  Types::Add<War::WarPartyList>("War.WarPartyList");
  Types::Add<War::WarPartyManager>("War.WarPartyManager");
  Types::Add<War::WarRankingController>("War.WarRankingController");
  Types::Add<War::WarRankingManager>("War.WarRankingManager");
  Types::Add<War::WarRankingManagerBase>("War.WarRankingManagerBase");
  Types::Add<War::WarRankingPreSeasonController>("War.WarRankingPreSeasonController");
  Types::Add<War::WarRankingPreSeasonManager>("War.WarRankingPreSeasonManager");
  Types::Add<War::WarResultGradeIcon>("War.WarResultGradeIcon");
  Types::Add<War::WarRewardController>("War.WarRewardController");
  Types::Add<War::WarRewardManager>("War.WarRewardManager");
  Types::Add<War::WarTalkChara>("War.WarTalkChara");
  Types::Add<War::WarTopController>("War.WarTopController");
  Types::Add<War::WarTopManager>("War.WarTopManager");
  Types::Add<War::WarTopManagerBase>("War.WarTopManagerBase");
  Types::Add<War::WarTopPreSeasonController>("War.WarTopPreSeasonController");
  Types::Add<War::WarTopPreSeasonManager>("War.WarTopPreSeasonManager");
}

}  // namespace Tessmoor::Rix
