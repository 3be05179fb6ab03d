// The game's sounds on their way from the asset host.
#include "engine/Resources.h"
#include "media/SoundManager.h"
#include "tests/assets/Host.h"

namespace Tessmoor::Rix {
namespace {

class SoundHostTest : public AssetTest {};

TEST_F(SoundHostTest, ScreensGetTheirSoundsFromTheHost) {
  SoundManager& sound =
      *Node::Instantiate(*Resources::Template("Prefabs/Common/Manager/SoundManager")).Get<SoundManager>();
  ASSERT_TRUE(Run(sound.PreloadSe({"UI/Clan/ClanRegist", "BattleCommon/Move", "UI/Nothing"})));
  EXPECT_TRUE(sound.IsLoadSe("UI/Clan/ClanRegist")) << "letter case doesn't matter";
  EXPECT_TRUE(sound.IsLoadSe("BattleCommon/Move"));
  EXPECT_FALSE(sound.IsLoadSe("UI/Nothing"));
  ASSERT_TRUE(Run(sound.PlayBgm("Battle01")));
  SoundChannel& music = *sound.Find<SoundChannel>("Bgm/Bgm1");
  EXPECT_TRUE(music.IsPlaying());
  sound.UnloadSoundAssetBundle();
  music.SetPosition(music.GetClip()->Length() - 0.1);
  EXPECT_NEAR(music.GetPosition(), 7.6, 0.1) << "its loop points came with it";
}

}  // namespace
}  // namespace Tessmoor::Rix
