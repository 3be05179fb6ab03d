// From the title to the home screen or into the first run, and what becomes of it when the server goes away.
#include "app/HasScreen.h"
#include "app/SceneMoves.h"
#include "engine/scene/SceneReader.h"
#include "shell/Road.h"
#include "shell/firstrun/FirstFlowStep.h"
#include "shell/firstrun/OpeningDataManager.h"

namespace Tessmoor::Rix {
namespace {

using LocalServer::Fault;
using FlowStep = RixDef::FirstFlow::Step;

// Leads the game through its scenes against the local server. Open() puts a scene up directly,
// Leave() waits for the scene that the download leads to, and after a failure ToTitle() takes the
// way out that the error dialog offers. Most tests string these together: fail, return to the
// title, and get through once more.
class DownloadTest : public RoadTest {
 protected:
  CommonErrorModal& Error() { return *LoadingManager::Instance()->GetErrorModal(); }
  void ToTitle() {
    Wait(0.5);
    // Picks the button by its label, so an error dialog without a way to the title fails the test.
    // FAIL() returns from the method, which is why it has to be void.
    for (auto* button : Error().GetNode().GetAllBelow<Common::UI::CommonButton>()) {
      if (button->text() == "タイトルへ") return Tap(button->GetNode());
    }
    FAIL() << "no way to the title";
  }
  /// Until another scene opens; agrees to a download.
  std::string Leave() {
    std::string scene = "Download";
    WaitFor("another scene", [&] {
      // The dialog may or may not come, so it is looked for on each poll, and pressed only when it
      // has stopped moving.
      if (UI::ModalObject* dialog = Dialog("ダウンロードを開始します"); dialog && !dialog->IsAnimation()) {
        Press("ダウンロードを開始します", "OK");
      }
      scene = Name(TransitionSceneManager::Instance()->NowScene());
      // The manager may name the next scene before it is loaded, so the scene itself has to be
      // found too.
      return scene != "Download" && Scenes::Find(scene);
    });
    return scene;
  }
  void Open(const char* scene) {
    ReplaceScene(scene);
    ASSERT_TRUE(Until([&] { return IsAt(scene); }));
  }
};

TEST_F(DownloadTest, ANewPlayerComesFromTheLogoToTheHomeScreenAndThenWithoutADownload) {
  Begin("Logo");
  ASSERT_TRUE(Reaches("Title"));
  // The title takes the tap only when this image is enabled.
  ASSERT_TRUE(Until([] { return Node::FindInWorld("TouchImage")->Get<Image>()->IsEnabled(); }));
  Tap("TouchButton");
  ASSERT_TRUE(Comes("第1条"));
  Press("第1条", "OK");
  ASSERT_TRUE(Until([&] { return IsAt("Download"); }));
  EXPECT_EQ(Leave(), "Home");
  ASSERT_TRUE(Reaches("Home"));
  EXPECT_FALSE(Error().IsShow());

  Open("Title");
  ASSERT_TRUE(Until([] { return Node::FindInWorld("TouchImage")->Get<Image>()->IsEnabled(); }));
  Tap("TouchButton");
  // No terms are answered this time, as they were accepted on the first pass. Leave() isn't used
  // from here on, because it would agree to a download and so hide that one was offered.
  ASSERT_TRUE(Until([&] { return IsAt("Download"); }));
  EXPECT_TRUE(Reaches("Home"));
}

TEST_F(DownloadTest, TheServersStepSaysWhereAFirstRunGoesOn) {
  server.Change([](LocalServer::State& state) { state.firstRun = true; });
  Begin("Download");
  EXPECT_EQ(Leave(), "OpeningStoryBefore");
  // Each pair holds the step that was finished and the scene that must follow: after
  // OpeningStoryBefore comes "Battle". A step the game doesn't know, 1234, starts the first run
  // from its beginning.
  const std::pair<FlowStep, const char*> steps[] = {{FlowStep::OpeningStoryBefore, "Battle"},
                                                    {FlowStep::TutorialBattle, "OpeningStoryAfter"},
                                                    {FlowStep::OpeningStoryAfter, "IntroductionMovie"},
                                                    {FlowStep::IntroductionMovie, "Opening"},
                                                    {FlowStep::InputName, "FirstMovie"},
                                                    {FlowStep::FirstMovie, "Home"},
                                                    {static_cast<FlowStep>(1234), "OpeningStoryBefore"}};
  for (const auto& [step, scene] : steps) {
    // Sets the progress back, so that no case passes on what the one before it left on the server.
    server.Change([](LocalServer::State& state) { state.accounts.begin()->second.member.first_flow_progress = 0; });
    TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
    const TaskHandle told = scenes.Start(FirstFlowStep::ReflectStep(step));
    // The server must have the step before the download scene opens, since its answer decides
    // where that scene leads.
    ASSERT_TRUE(Until([&] { return told.IsDone(); }));
    Open("Download");
    EXPECT_EQ(Leave(), scene);
  }
}

TEST_F(DownloadTest, AnErrorAnywhereEndsItAndTheTitleIsReachedAgain) {
  Begin("Download");
  ASSERT_EQ(Leave(), "Home");
  ASSERT_TRUE(Reaches("Home"));
  const Fault faults[] = {
      {Fault::AppStatus, 80002, "account/versionCheck"},
      {Fault::DamagedBody, 0, "firstFlow/getData"},  // a finished player isn't sent to the opening
      {Fault::AppStatus, 81001, "login", 9},
  };
  for (const Fault& fault : faults) {
    // The game is logged in from the start of the test. Without this, the download scene might not
    // log in again and the fault on "login" would not be met.
    AuthManager::Instance()->SetIsLogin(false);
    server.Break(fault);
    Open("Download");
    ASSERT_TRUE(Until([&] { return Error().IsShow(); })) << fault.path;
    // Time for a wrong scene change; the error must hold the player on the download scene until it
    // is answered.
    Wait(1);
    EXPECT_TRUE(IsAt("Download")) << fault.path;
    server.Break({Fault::Slow, 0, "none"});
    ToTitle();
    ASSERT_TRUE(Reaches("Title")) << fault.path;
    EXPECT_FALSE(Error().IsShow());
  }
}

TEST_F(DownloadTest, ARegistrationWithoutATokenIsNoError) {
  Break("token@account/register");
  Begin("Download");
  EXPECT_EQ(Leave(), "Home");
  // The login has to follow the registration directly, without an error or a second registration
  // between them.
  EXPECT_THAT(Calls(), testing::HasSubstr("account/register login "));
}

TEST_F(DownloadTest, TheServerMayGoAwayAndComeBack) {
  Begin("Download");
  ASSERT_EQ(Leave(), "Home");
  for (const char* scene : {"Download", "Home"}) {
    server.Pause();
    Open(scene);
    ASSERT_TRUE(Until([&] { return Error().IsShow(); })) << scene;
    server.GoOn();
    ToTitle();
    ASSERT_TRUE(Reaches("Title")) << scene;
    // Goes through the whole download again, which shows that the game has recovered and leaves
    // both rounds starting from the home screen.
    Open("Download");
    ASSERT_EQ(Leave(), "Home");
    ASSERT_TRUE(Reaches("Home"));
  }
}

TEST_F(DownloadTest, ADownloadThatIsCutOffGoesOnTheNextTime) {
  Begin("Download");
  ASSERT_TRUE(Comes("ダウンロードを開始します"));
  // Counting starts at the dialog, so the more than 3 requests awaited below belong to the
  // download and the server is paused in the middle of it.
  server.ForgetSeen();
  Press("ダウンロードを開始します", "OK");
  ASSERT_TRUE(Until([&] { return server.Seen().size() > 3; }));
  server.Pause();
  ASSERT_TRUE(Until([&] { return Error().IsShow(); }));
  Wait(3);
  EXPECT_TRUE(IsAt("Download"));
  server.GoOn();
  ToTitle();
  ASSERT_TRUE(Reaches("Title"));
  Open("Download");
  EXPECT_EQ(Leave(), "Home");
}

TEST_F(DownloadTest, AFirstRunDoesNotGoOnWithoutItsMasterTables) {
  server.Change([](LocalServer::State& state) { state.firstRun = true; });
  server.Break({Fault::AppStatus, 80001, "master/downloadMasterData", 99});
  Begin("Download");
  ASSERT_TRUE(Comes("ダウンロードを開始します"));
  Press("ダウンロードを開始します", "OK");
  ASSERT_TRUE(Until([&] { return Error().IsShow(); }));
  // A first run that went on in spite of the error would have left the download scene in this
  // time.
  Wait(5);
  EXPECT_TRUE(IsAt("Download"));
}

TEST_F(DownloadTest, WithoutEnoughRoomThePlayerCanOnlyLeave) {
  // The one bundle is as large as all the room that is free at this moment, so the test works on a
  // disk of whatever size.
  const std::vector<AssetBundleData> list{{"huge", 1, static_cast<int64_t>(Files::FreeSpace()), {"huge.png"}}};
  server.AddFile("assets/android/1.0.0/downloadList.dat", Pack(list));
  Begin("Download");
  ASSERT_TRUE(Comes("ダウンロードを開始します"));
  Press("ダウンロードを開始します", "OK");
  ASSERT_TRUE(Comes("空き容量が不足しています"));
  EXPECT_FALSE(App::Get()->IsQuitting());
  Press("空き容量が不足しています", "OK");
  EXPECT_TRUE(App::Get()->IsQuitting());
}

TEST_F(DownloadTest, EverySceneOpensAndLeadsBack) {
  Start("veteran");
  // A light one stands in for the home screen, which is opened after each of the others.
  World::Get().openScene = [](const std::string& name, std::vector<Node*>& roots) {
    // Only the file is exchanged: "Home" is read from "Scenes/Other" but keeps its name, so
    // IsAt("Home") still works.
    return SceneReader::Read("Scenes/" + (name == "Home" ? "Other" : name), roots);
  };
  Log::Taken();
  std::string without;
  int left = 0;
  for (const auto& [name, scene] : AllOf<SCENE>()) {
    if (scene == SCENE::None || scene == SCENE::Download) continue;
    // Asked before the scenes below are passed over, so a scene without a screen is noted even if
    // it would be skipped anyway. The list is compared exactly at the end and must be changed when
    // one of these scenes gets its screen.
    if (!HasScreen(std::string(name))) {
      without += std::string(name) + " ";
      continue;
    }
    // These have to be told which.
    if (scene == SCENE::QuestStage) continue;
    if (scene == SCENE::Archive_UnitBookDetail) continue;
    if (scene == SCENE::EventTower || scene == SCENE::QuestInfinityReward) continue;
    if (scene == SCENE::BattleResult || scene == SCENE::QuestSelectSupport || scene == SCENE::QuestReady) continue;
    if (scene == SCENE::Story || scene == SCENE::PlayStory || scene == SCENE::Battle) continue;
    if (name.starts_with("War")) continue;        // for the members of a clan
    if (scene == SCENE::ClanAdmin) continue;      // for the members of a clan
    if (scene == SCENE::PartyUnitList) continue;  // belongs to the party screen below it
    if (scene == SCENE::UnitClassChangeResult) continue;
    // These lead on by themselves.
    if (scene == SCENE::Opening || name.starts_with("OpeningStory") || name.starts_with("First")) continue;
    if (scene == SCENE::IntroductionMovie) continue;
    if (name.find("Gacha") != name.npos) continue;  // a frame and the screens that it pushes
    Open(std::string(name).c_str());
    ASSERT_TRUE(Reaches(std::string(name))) << name;
    EXPECT_NE(TransitionSceneManager::Instance()->NowSceneBase(), nullptr) << name;
    Wait(0.5);
    if (IsSeen("BackButton")) {
      const char* refusal = "クランに所属していません";
      // Clan scenes may answer with a refusal, which lies over the back button and has to be
      // confirmed instead.
      Dialog(refusal) ? Press(refusal, "OK") : Tap("BackButton");
      ++left;
      // Home, or the menu that it belongs to.
      EXPECT_TRUE(Until([&] { return (IsAt("Home") || IsAt("Other")) && !LoadingManager::Instance()->IsShow(); }))
          << name;
    }
  }
  // Scenes without a visible back button are passed over silently, so this count keeps the test
  // from succeeding when hardly any were tried.
  EXPECT_GT(left, 30) << "most screens have the button";
  EXPECT_EQ(without, "OpeningSelectChara Archive_StoryBook Guerrilla Infinite Quest ");
  EXPECT_EQ(Log::Taken(), "");
}

TEST_F(DownloadTest, ThePlayersNameIsSentWithTouchesOff) {
  Begin("Download");
  ASSERT_EQ(Leave(), "Home");
  ASSERT_TRUE(Reaches("Home"));
  OpeningDataManager& opening = Node::Make("OpeningDataManager").Add<OpeningDataManager>();
  std::string result;
  const auto send = [&](const char* name) {
    result.clear();
    const TaskHandle call = opening.Start(opening.UpdateUserName(
        name, [&] { result = "done"; }, [&](ResponseStatus, const HttpRequest*) { result = "failed"; }));
    // Checked right after the start, before any waiting, so touches must be off from the moment
    // the call begins.
    EXPECT_TRUE(Node::FindInWorld("TouchBlockImage")->IsActive());
    return Until([&] { return !result.empty(); });
  };
  ASSERT_TRUE(send("リクス"));
  EXPECT_EQ(result, "done");
  server.Break({Fault::AppStatus, 80000, "firstFlow/updateUserName"});
  ASSERT_TRUE(send("リクス"));
  EXPECT_EQ(result, "failed");
}

}  // namespace
}  // namespace Tessmoor::Rix
