// From a quest's list into a battle, and back to that list.
#include "SortieFixture.h"
#include "localserver/Sortie.h"

namespace Tessmoor::Rix::Quest {
namespace {

class FirstBattleTest : public SortieFixture {};

// One walk through all that a new player meets: a film, a stage that is only a story, the first
// battle with its tutorial, the rewards, and the offer to follow the supporter.
TEST_F(FirstBattleTest, ANewPlayerGoesFromHomeToTheNextStage) {
  Start("new");
  Tap("HomeQuestObject");
  Tap("QuestStoryBtn");
  TapText("鳴らない鐘");
  SkipFilm();
  TapText("最後の火種");
  Tap("Content/StageNode");
  SkipStory();
  WaitText("報酬獲得");
  Back();
  WaitText("影の狼");
  ChooseStage(1);
  Tap("SubtutorialObject/CloseButton");
  // Somebody not yet followed is needed, or the question about following after the battle wouldn't
  // come.
  ChooseSupporter(7);  // the first whom the player doesn't follow
  Tap("BattleAutoBtn");
  Tap("SortieButton");
  SkipStory();
  Win();

  WaitNode("Mission/TouchScreen");
  EXPECT_TRUE(IsSeen("Mission1/GetEffect/Mark"));
  TapAt({30, 300});
  WaitText("プレゼントボックスに届きました");
  TapThroughResult();
  EXPECT_EQ(TextAt("GainKizuna/Kizuna"), "+10");
  TapText("OK");
  WaitText("フォローしました");
  // Both dialogs close with a button named OK, so the first has to be gone before the text is
  // tapped again.
  Settle();
  TapText("OK");
  SkipStory();
  WaitScene("QuestStage");
  WaitText("西門の老人");
  // The kept result lets a restart resume there. Once it has been gone through it must be deleted.
  EXPECT_FALSE(Store().ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA));
}

TEST_F(FirstBattleTest, WhoGoesThereStraightAwayWinsTheFirstEpisode) {
  Start("new");
  server.Change(LocalServer::OpenAllStages);
  for (int32_t stage : {10010102, 10010103}) {
    // Otherwise the wait below would be met at once by the result of the battle before.
    ForgetCalls();
    Battle::BattleHand(*this).Enter(stage, true);
    WaitFor("the end", [&] { return Calls().find("battle/result") != std::string::npos; }, 600);
    EXPECT_TRUE(LastSent<Battle::ResultSendData>("battle/result").victoryFlg) << stage;
    Restart();
  }
}

TEST_F(FirstBattleTest, AWithdrawalLeadsBackAndTheOpeningStoryIsNotToldAgain) {
  Start("veteran");
  // The first round enters by the story, withdraws, and returns to the stage list. The second
  // starts from that list and skips no story, so it reaches the battle only if none is played.
  for (const bool isFirst : {true, false}) {
    isFirst ? ChooseStoryStage(100203, 2) : ChooseStage(2);
    Tap("SortieButton");
    if (isFirst) SkipStory();
    WaitFor("the battle", [&] { return Top() == "Battle"; });
    if (!isFirst) break;
    Battle::BattleHand hand(*this);
    hand.WaitTurn();
    Tap("MenuBtn");
    Tap("MenuModalWithdrawBtn");
    TapText("OK");
    hand.TapResult();
    TapText("クエストへ");
  }
}

TEST_F(FirstBattleTest, ABattleWhoseStageIsGoneIsOverAndNotOfferedAgain) {
  Start("veteran");
  Battle::BattleHand hand(*this);
  hand.Enter(20010101, false);
  hand.WaitTurn();
  // Points the battle kept on the server at a stage that doesn't exist. The 16 characters replaced
  // are the key with its quotes, the colon and the eight digits, so the rest of the text stays
  // whole.
  server.Change([](LocalServer::State& state) {
    auto& texts = state.accounts.begin()->second.kept.texts;
    std::string& json = std::ranges::find(texts, "sorties", &LocalServer::KeptText::name)->json;
    json.replace(json.find(R"("stage":20010101)"), 16, R"("stage":20019999)");
  });
  Restart();
  WaitText("バトル再開確認");
  TapText("OK");
  WaitText("この戦闘はすでに終了しています");
  AnswerError("ホームへ");
  WaitScene("Home");
  Settle();
  // After the error the battle counts as over, so Home must not ask about it again.
  EXPECT_FALSE(Sees("バトル再開確認"));
}

// One kind of quest as a test case: how to reach its stage list, what a sortie there costs, and
// where the player ends up after winning.
struct Way {
  const char* name;
  const char* from;               // the screen on which the player begins
  std::vector<const char*> taps;  // up to the stage list
  const char *scene, *text;       // where the way ends, and what is new there
  bool takesTickets, takesSupporter;
};
// The suite names its tests with this output, so a name must be unique and consist of letters,
// digits or underscores.
void PrintTo(const Way& way, std::ostream* out) { *out << way.name; }

class BattleRoadTest : public SortieFixture, public testing::WithParamInterface<Way> {};

TEST_P(BattleRoadTest, OutlastsRestartsInTheBattleAndInItsResult) {
  const Way& way = GetParam();
  Start("veteran", way.from);
  for (const char* path : way.taps) Wait(0.5), Tap(path);
  ChooseStage(0);
  EXPECT_EQ(IsSeen("TicketSeal/Plate"), !way.takesTickets);
  EXPECT_EQ(Sees("サポート切替"), way.takesSupporter);
  // Not every way has this switch, so a missing one is passed over.
  TryTap("ExpUp/Toggle");
  Tap("SortieButton");
  WaitFor("the way on", [&] { return Top() == "Battle" || Top() == "PlayStory"; });
  if (Top() == "PlayStory") SkipStory();
  Battle::BattleHand hand(*this);
  hand.WaitTurn();
  // The flag counts as 0 or 1: one ticket item is prepared where the way takes tickets, and none
  // elsewhere.
  EXPECT_EQ(Prepared().item_ids.size(), way.takesTickets);
  // One side is made a std::string so that the texts are compared and not the pointers.
  EXPECT_EQ(Prepared().m_event_id != 0, way.scene == std::string("EventTower"));

  // The first restart falls into the battle, which is offered again and goes on. The second, after
  // the win, falls into the result, which opens by itself.
  Restart();
  WaitText("バトル再開確認");
  TapText("OK");
  hand.WaitTurn();
  Tap("AutoBtn");
  Win();
  Restart("BattleResult");
  TapThroughResult();
  WaitScene(way.scene);
  WaitText(way.text);
}

// Each way ends with a text that shows the win has counted, such as 4/5 for the tower after one of
// five attempts.
INSTANTIATE_TEST_SUITE_P(
    Kinds, BattleRoadTest,
    testing::Values(Way{"Story",
                        "QuestStory",
                        {"ChapterNode[0]/Content", "EpisodeNode[2]/Content"},
                        "QuestStage",
                        "千段の階段",
                        true,
                        true},
                    Way{"Chara", "QuestChara", {"Scroll View/Viewport/Content/*[0]"}, "QuestStage", "2/3", false, true},
                    Way{"Guild", "QuestGuild", {"GuildQuestNode/Image"}, "QuestGuild", "2回", true, true},
                    Way{"Tower",
                        "QuestGuild",
                        {"EventQuestNode/Image", "EpisodeList//EpisodeNode/Content"},
                        "EventTower",
                        "4/5",
                        true,
                        true},
                    Way{"Dungeon", "QuestInfinity", {"EpisodeNode/Content"}, "QuestStage", "二の踊り場", false, false}),
    testing::PrintToStringParamName());

}  // namespace
}  // namespace Tessmoor::Rix::Quest
