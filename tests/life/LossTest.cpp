// A disk that takes nothing, a disk that gives nothing at first, a host that lacks everything once: the player goes on.
#include <mutex>

#include "assets/AssetBundleManager.h"
#include "assets/QuietDownloads.h"
#include "base/Random.h"
#include "engine/Files.h"
#include "engine/Lockstep.h"
#include "engine/ui/Graphic.h"
#include "media/SoundManager.h"
#include "net/AuthManager.h"
#include "quest/SortieFixture.h"

namespace Tessmoor::Rix {
namespace {

// Trouble with the client's files is injected through Files, missing downloads through the server.
// Visit turns a screen into text, so that two visits can be compared as strings.
class LossTest : public SortieFixture {
 protected:
  // Files has been given a pointer to m_Trouble, which dies with this object. Background work is
  // finished first, as it may still be calling it.
  ~LossTest() override {
    Lockstep::FinishWork();
    Files::SetTrouble(nullptr);
  }
  /// From now on the client's files fail where this says so. The server's are spared.
  void Trouble(Files::Trouble trouble) {
    // Background work may still be inside the earlier m_Trouble, which the next statement
    // replaces.
    Lockstep::FinishWork();
    m_Trouble = [trouble, own = Files::GetFolders().own](const std::string& path, Files::Access access) {
      // The server's folder lies inside the client's own, so it has to be excluded by name: under
      // an own folder "/x", the path "/x/save" gets trouble and "/x/server/state" doesn't.
      if (path.starts_with(own) && !path.starts_with(own + "/server")) trouble(path, access);
    };
    Files::SetTrouble(&m_Trouble);
  }
  void ToTheTitle() {
    Restart("Title");
    WaitScene("Title");
    Wait(4);
  }
  void PlayABattleFromTheTitle() {
    Tap("TouchButton");
    WaitScene("Home");
    PlayABattle();
  }
  void PlayABattle() {
    ChooseStoryStage(100203, 1);
    Tap("BattleAutoBtn");
    Tap("SortieButton");
    Win();
    TapThroughResult();
  }
  void RestartWithoutDownloads() {
    Restart("Empty");
    // Both the loaded bundles and the stored files have to go, else the next visit would find its
    // pictures without asking the server.
    AssetBundleManager::Instance()->UnloadAssetBundle();
    AssetBundleManager::Instance()->DeleteAll();
    SaveDataManager::Instance()->BinaryCacheDeleteAll();
    ForgetCalls();
  }
  void Go(const std::string& scene) {
    // Visits are compared with each other, so whatever is left to chance has to fall the same way
    // in each.
    Random::Seed(1);
    if (scene != "Battle") return Open(scene);
    Battle::BattleHand hand(*this);
    hand.Enter(10010102);
    // With a file missing the first turn may never come, so an error ends the waiting too.
    hand.HurryTo("a turn or an error", [&] { return HasError() || hand.State() == Battle::EState::SelectPosCommand; });
    Wait(1);
  }
  /// The pictures on the screen, and the music.
  std::string Visit(const std::string& scene) {
    Go(scene);
    std::string shown;
    for (Node* root : Scenes::Active().Roots()) {
      for (const Image* image : root->GetAllBelow<Image>(false)) {
        shown += image->NodeName() + ": " + image->sprite.Get().name + "\n";
      }
    }
    for (SoundChannel* channel : SoundManager::Instance()->Find("Bgm")->GetAllBelow<SoundChannel>(true)) {
      if (channel->IsPlaying() && channel->GetClip()) shown += "music: " + channel->GetClip()->Name() + "\n";
    }
    return shown;
  }

 private:
  Files::Trouble m_Trouble;
};

TEST_F(LossTest, NothingCanBeWritten) {
  Start("veteran", "Empty");
  // Trouble begins only after Start, so the veteran's world is set up on a working disk and the
  // restart is the first to meet the failure.
  Trouble([](const std::string& path, Files::Access access) {
    if (access != Files::Access::Read) throw std::runtime_error("no room for " + path);
  });
  ToTheTitle();
  WaitText("端末にデータを保存できません");
  Settle();
  Shot("no-room");
  AnswerError("閉じる");
  PlayABattleFromTheTitle();
  Open("Home");
  Wait(3);
  EXPECT_FALSE(HasError()) << "told once";
}

TEST_F(LossTest, ADownloadThatCannotBeStoredBlamesTheDevice) {
  Install("new", "Title");
  Trouble([](const std::string& path, Files::Access access) {
    if (access != Files::Access::Read) throw std::runtime_error("no room for " + path);
  });
  ExpectLoggedError("a bundle can't be stored");
  WaitText("端末にデータを保存できません");
  AnswerError("閉じる");
  Wait(4);
  Tap("TouchButton");
  TapText("OK");  // the terms
  WaitScene("Download");
  TapText("OK");
  WaitText("端末にデータを保存できません");
  // The first error could be closed and play went on to the download. This one ends at the title.
  AnswerError("タイトルへ");
  WaitScene("Title");
}

TEST_F(LossTest, EveryReadFailsOnce) {
  Start("veteran", "Empty");
  const std::string account = AuthManager::Instance()->UUID();
  std::set<std::string> read;
  std::mutex mutex;
  Trouble([&](const std::string& path, Files::Access access) {
    const std::lock_guard lock(mutex);
    // The insertion succeeds only for a path not seen before, so a file's first read throws and
    // its second goes through. Writes are left alone.
    if (access == Files::Access::Read && read.insert(path).second) throw std::runtime_error("can't read " + path);
  });
  ToTheTitle();
  PlayABattleFromTheTitle();
  // A failed read mustn't make the client take the device for a new one with another account.
  EXPECT_EQ(AuthManager::Instance()->UUID(), account);
  // Guards against a test that passes because hardly any read has failed.
  EXPECT_GT(read.size(), 100u);
}

TEST_F(LossTest, EveryPictureAndSoundIsMissingOnce) {
  Start("veteran", "Empty");
  const struct {
    const char* scene;
    bool isQuiet;  // the screen does without, else the player is sent to the title
  } cases[] = {{"Home", true}, {"QuestStory", true}, {"ClanTop", false}, {"Battle", false}};
  for (const auto& [scene, isQuiet] : cases) {
    SCOPED_TRACE(scene);
    RestartWithoutDownloads();
    const auto whole = Visit(scene);
    const auto asked = server.Seen();
    RestartWithoutDownloads();
    for (const LocalServer::Call& call : asked) {
      const bool isFile = call.path.starts_with("assets/") || call.path.starts_with("images/");
      // Only files are broken. The game's other calls still work, so what changes on the screen is
      // due to the missing files.
      if (isFile) server.Break({LocalServer::Fault::HttpStatus, 404, call.path, -1});
    }
    std::optional<QuietDownloads> quiet;
    if (isQuiet) quiet.emplace();
    // Shows that the missing files really were needed here, else the comparison after mending
    // would prove nothing.
    EXPECT_NE(Visit(scene), whole);
    Mend();
    if (!isQuiet) {
      AnswerError("タイトルへ");
      WaitScene("Title");
      Wait(4);
      Tap("TouchButton");
      TapText("OK");
      WaitScene("Home");
    }
    // Nothing is restarted or deleted after mending, so a client that remembered a download as
    // failed would still show the gap here.
    EXPECT_EQ(Visit(scene), whole);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
