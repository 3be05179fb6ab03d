// What a player hears on the screens.
#include "Game.h"
#include "app/TransitionSceneManager.h"
#include "engine/drive/Driver.h"
#include "engine/sound/SoundChannel.h"
#include "exchange/ExchangeRecords.h"
#include "gacha/GachaRecords.h"
#include "localserver/Server.h"
#include "media/SoundManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {
namespace {

class HeardTest : public GameTest {
 protected:
  // Joins the names of all channels that play, without a separator. While two pieces fade over,
  // the result is a double name such as "Siege01Gacha01", which equals no single piece, so a
  // comparison also proves that the old music has gone.
  static std::string Music() {
    std::string names;
    for (SoundChannel* channel : SoundManager::Instance()->Find("Bgm")->GetAllBelow<SoundChannel>()) {
      if (channel->IsPlaying()) names += channel->GetClip()->Name();
    }
    return names;
  }
};

TEST_F(HeardTest, ATapThatDoesNothingOrOnlyEndsAShowIsSilent) {
  Start();
  // The steps go on where the row before has ended. The last one of each is the tap.
  const std::vector<const char*> rows[] = {
      {"open Help", "tap text バトル", "tap HelpNode"},
      {"open Party", "tap text 並び替え", "step 30", "tap at 30 260"},  // an arrow was there
      {"open Unit", "unit 2000", "tap LvUpBtn"},
      {"open Archive_MainStoryBook", "hold FastScrollBtn 0.02"},
      {"battle 10010102", "wait turn", "tap chip9_6"},
      {"tap TacticsSituationBtn", "tap TacticsUnitInfoOrderIcon"},
      {"tap TacticsSituationReturnBtn", "wait turn", "bring enemy", "tap NormalBtn", "tap OrderIcon/TargetStatus"},
      {"tap DecideBtn", "wait state Fighting", "tap DirectSkipTouchBtn"},
      {"device second opening OpeningStoryBefore", "lesson 3", "tap at 60 500"},  // beside the balloon
  };
  // All rows share the one game begun by Start(), so their order matters: the battle opened in the
  // fifth row is still running in the three rows after it.
  for (const auto& row : rows) {
    for (const char* step : row) {
      // Effects of the earlier steps are cut off right before the tap, so that whatever is heard
      // afterwards comes from the tap. Comparing pointers is enough, as both come from the same
      // row.
      if (step == row.back()) SoundManager::Instance()->StopSeAll(false);
      Words().Do(step);
    }
    EXPECT_FALSE(Hears()) << row.back();
  }
}

TEST_F(HeardTest, AfterAStoryTheScreensOwnMusicPlays) {
  using LocalServer::Access;
  using LocalServer::Answer;
  constexpr int kStory = 6000011;
  Start("leader", "Empty");
  // Static, so that the handler below can use it without a capture and still finds it whenever the
  // server calls.
  static std::optional<Gacha::GetData::Response> gachas;
  ASSERT_TRUE(
      Run([]() -> Task<> { gachas = co_await FetchByGet<Gacha::GetData::Response>(Data::Url::Gacha::GetDataUrl); }()));
  // The server's own answer is fetched first and just its story is replaced, which keeps the rest
  // of the record as the screen expects it.
  gachas->story_id = kStory;
  server.Add("gacha/get_data", Access::Player, [](LocalServer::Call&) { return Answer::Of(*gachas); });
  server.Add("exchange/top", Access::Player, [](LocalServer::Call&) {
    return Answer::Of(Exchange::GetExchange::Response{.m_story_id = kStory, .exchange_shop_data_arr = {}});
  });
  SetClock("2026-04-20 05:00:00");  // a new season of the war
  const std::pair<const char*, const char*> screens[] = {
      {"Exchange", "Shop01"}, {"Gacha", "Gacha01"}, {"ClanTop", "Clan01"}};
  // Each screen is entered through its story: the story's music must play first, and after the
  // skip is confirmed the screen's own must have replaced it.
  for (const auto& [screen, music] : screens) {
    ASSERT_TRUE(Run(TransitionSceneManager::Instance()->Transition(TransitionScene::Create(screen))));
    WaitScene("PlayStory");
    Wait(1.5);
    EXPECT_EQ(Music(), "Siege01");
    Tap("SkipBtn");
    TapText("OK");
    WaitFor("the screen", [] { return Top() != "PlayStory"; });
    Settle();
    // Music() would still name two pieces during a fade, so the fade gets time to end before the
    // comparison.
    Wait(1.5);
    EXPECT_EQ(Music(), music);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
