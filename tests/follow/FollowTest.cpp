#include "follow/FollowDataManager.h"
#include "follow/FollowManager.h"
#include "present/Screens.h"

namespace Tessmoor::Rix::Follow {
namespace {

class FollowTest : public PresentScreens {};

TEST_F(FollowTest, UnfollowingKeepsTheRowAndLowersTheCount) {
  Open(SCENE::Follow);
  Shot("follow");
  EXPECT_EQ(TextAt("TabContents/FollowTab/CountText"), "5 / 50");
  const PlayerPtr player = FollowDataManager::Instance()->FollowList.front();
  ASSERT_TRUE(Run(FollowDataManager::Follow::WWW(
      player, [](const PlayerPtr& changed) { FollowManager::Instance()->UpdateSelectItem(*changed); })));
  EXPECT_FALSE(player->follow_flg);
  EXPECT_EQ(TextAt("TabContents/FollowTab/CountText"), "4 / 50");
}

}  // namespace
}  // namespace Tessmoor::Rix::Follow
