// The game's sounds on their way from the asset host.
#include "engine/Resources.h"
#include "media/SoundManager.h"
#include "tests/assets/Host.h"

namespace Tessmoor::Rix {
namespace {

class SoundHostTest : public AssetTest {
 protected:
  // Bound after the AssetTest base has been constructed, so the prefab is instantiated in a
  // finished fixture.
  SoundManager& sound =
      *Node::Instantiate(*Resources::Template("Prefabs/Common/Manager/SoundManager")).Get<SoundManager>();
};

TEST_F(SoundHostTest, ScreensGetTheirSoundsFromTheHost) {
  // The list succeeds as a whole although one name doesn't exist; only IsLoadSe() tells which of
  // them came.
  ASSERT_TRUE(Run(sound.PreloadSe({"UI/Clan/ClanRegist", "BattleCommon/Move", "UI/Nothing"})));
  EXPECT_TRUE(sound.IsLoadSe("UI/Clan/ClanRegist")) << "letter case doesn't matter";
  EXPECT_TRUE(sound.IsLoadSe("BattleCommon/Move"));
  EXPECT_FALSE(sound.IsLoadSe("UI/Nothing"));
  ASSERT_TRUE(Run(sound.PlayBgm("Battle01")));
  SoundChannel& music = *sound.Find<SoundChannel>("Bgm/Bgm1");
  EXPECT_TRUE(music.IsPlaying());
  sound.UnloadSoundAssetBundle();
  // The bundle is already unloaded, yet the clip still has to play and keep its loop. The place
  // set here lies behind the loop's end and is therefore read back as one inside the loop.
  music.SetPosition(music.GetClip()->Length() - 0.1);
  EXPECT_NEAR(music.GetPosition(), 7.6, 0.1) << "its loop points came with it";
}

TEST_F(SoundHostTest, ASoundThatCannotBeDownloadedIsSilence) {
  const std::string path = "Assets/Resources/Assetbundles/Sounds/SE/BattleCommon/Move.wav";
  Host({{"sounds", 1, {{path, "never heard"}}}});
  server.Break({LocalServer::Fault::HttpStatus, 404, OnHost("sounds"), -1});
  ASSERT_TRUE(Run(sound.PlaySe("BattleCommon/Move")));
  // One request means that the failed download isn't tried again.
  EXPECT_EQ(Requests(), 1);
  EXPECT_FALSE(Modal().IsShow()) << "the only way out of that dialog leads to the title";
  // Asks for the same sound without the sound manager. The dialog that now appears shows that the
  // silence above is the manager's doing and not a property of this failure.
  EXPECT_EQ(Load(path), "none");
  EXPECT_TRUE(Modal().IsShow()) << "anything else is told";
}

}  // namespace
}  // namespace Tessmoor::Rix
