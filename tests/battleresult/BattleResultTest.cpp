// The result screen on records that are made here, so that each has exactly what it is to show.
#include "Game.h"
#include "app/TransitionSceneManager.h"
#include "battleresult/BattleResultManager.h"
#include "battleresult/BattleResultStateManager.h"
#include "battleresult/BattleResultUtility.h"
#include "core/player/DataManager.h"
#include "engine/platform/Advertising.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "quest/QuestRecords.h"
#include "shell/tracking/FoxManager.h"
#include "storage/SaveDataManager.h"
#include "ui/ArmsListNode.h"

namespace Tessmoor::Rix::BattleResult {
namespace {

using testing::HasSubstr;
using Keys = SaveKeys;

constexpr Item kGil{RixDef::Item::kGilID, 1, 1000}, kTicket{RixDef::Item::kQuestSkipID, 32, 1};

// Tests of the result screen. The constructor fills a complete record in which no unit grows; a
// test changes result and then calls Show(), which stores the record and opens the screen on it. A
// change made after that needs another Show().
class BattleResultTest : public GameTest {
 protected:
  /// Three slots: a pair, a unit alone, and nobody.
  BattleResultTest() {
    Start("new");
    result.stage_background_id = 29910001;
    result.chapter_title = "鳴らない鐘";
    result.stage_title = "影の狼";
    result.player = {"リクス", 11, 379, 1000, 11, 700, 1000, "おめでとう"};
    // 321 is the experience shown for the player, 20 and 80 are the gil and its bonus, which the
    // screen adds up to +100, and 40 is the mana.
    result.loot = {321, 20, 80, 40, 0, {{kGil, {}}, {kTicket, {}}}};
    // The first flag says that the mission was met this time, the second that its crown was
    // already there. So the three rows end as old, newly got and old.
    result.mission_reward_arr = {{"一", false, true, kGil}, {"二", true, false, kGil}, {"三", true, true, kTicket}};
    for (const auto& unit : DataManager::Instance()->GetAllPlayerUnit()) {
      // Three units are needed below; with fewer, at() in the id lambda throws instead of reading
      // past the end. An exp of 0 gives them a known start.
      if (result.before_t_unit.size() < 3) result.before_t_unit.emplace_back(*unit->tUnit).exp = 0;
    }
    // Equal lists before and after mean that no unit levels up; a test raises exp in this one for
    // the units that are to grow.
    result.after_t_unit = result.before_t_unit;
    const auto id = [&](size_t i) { return result.before_t_unit.at(i).id; };
    // The third main slot has no id and so stands for nobody. The first main and the first sub
    // unit share the number 1 and make the pair.
    result.t_party.main_units = {{.id = id(0), .no = 1}, {.id = id(1), .no = 2}, {.no = 3}};
    result.t_party.sub_units = {{.id = id(2), .no = 1}, {.no = 2}, {.no = 3}};
    result.mvp_no = 2;
    result.back_scene_name = "Nowhere";
  }
  static SaveDataManager& Store() { return *SaveDataManager::Instance(); }
  static bool IsStored() { return Store().ExistBinaryCache(Keys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA); }
  static EState State() { return BattleResultStateManager::Instance()->NowState(); }
  void Show() {
    Store().BinaryCacheSave(Keys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA, result);
    Open("BattleResult");
  }
  void TapScreen() { TapAt({30, 30}); }
  void GoOnFrom(const std::string& panel) {
    // The touch area has to be there first, since an earlier tap doesn't lead on to the next
    // panel.
    WaitNode(panel + "/TouchScreen");
    TapScreen();
  }
  void ShowToTheEnd() {
    Show();
    for (const char* panel : {"Mission", "Result", "Reward"}) GoOnFrom(panel);
  }
  void AddSupporter() {
    server.Change([&](LocalServer::State& state) {
      // The number is taken from a player the server knows, as the profile and the follow request
      // are asked of the server.
      const int64_t number = LocalServer::SamplePlayers(state).back().member.scramble_id;
      result.supporter = std::make_shared<Supporter>(Supporter{number, 2000, "ミナモ", 80, 12345});
    });
  }

  ResultData result;
};

TEST_F(BattleResultTest, LevelUpsComeInOrderAndTheLootFollows) {
  result.player.after_lv = 13;
  // Index 1 is the second main slot and reaches level 3 with 2500; index 2 is the partner in the
  // first slot and reaches level 2 with 200.
  result.after_t_unit[1].exp = 2500;
  result.after_t_unit[2].exp = 200;
  result.campaign_bonus = {.unit_exp = 50, .gil = 100};
  Show();
  WaitNode("Mission/TouchScreen");
  Shot("missions");
  EXPECT_EQ(Texts("Mission1"), "一|ギル×1000|");
  TapScreen();

  WaitNode("PlayerStatus");
  // The 300 still missing are 1000 - 700, and the gauge checked below stands at 700 / 1000 = 0.7.
  EXPECT_THAT(Texts("PlayerStatus"), HasSubstr("Lv11|EXP+321|次のレベルまで|300|"));
  EXPECT_FALSE(IsSeen("UnitStatus"));
  WaitText("おめでとう");
  Wait(1.5);
  Shot("player");
  EXPECT_EQ(Texts("PlayerLevelUp"), "リクス|11|13|おめでとう|");
  EXPECT_FLOAT_EQ(At("PlayerStatus//GaugeImage").Scale().x, 0.7f);
  TapScreen();

  // The second slot's unit, and only then the first one's buddy.
  for (const auto& [unit, level] : {std::pair{1, "3"}, {2, "2"}}) {
    const auto pair = BattleResultDataManager::Instance()->GetUnit(result.before_t_unit[size_t(unit)].id);
    WaitFor("the level-up", [&] { return Sees(pair.before->name, "UnitLevelUp"); });
    Wait(unit == 1 ? 2.5 : 0.05);  // a tap counts as soon as the panel appears
    Shot(Fill("unit{0}", unit));
    TapScreen();
    WaitFor("its end", [&] { return Texts("UnitLevelUp/FrameLevel") == Fill("Lv.1|{0}|", level); }, 0.3);
    const int before = pair.before->TotalHp(), after = pair.after->TotalHp();
    EXPECT_EQ(Texts("Status/Hp"), Fill("HP|{0}|{1}|+{2}|", before, after, after - before));
  }
  WaitNode("Result/TouchScreen");
  Shot("party");
  EXPECT_EQ(TextAt("PlayerLv"), "Lv13");
  EXPECT_EQ(TextAt("PartyUnitNode[1]//LvText"), "Lv.3");
  EXPECT_EQ(Texts("PartyUnitNode[1]/MainExp"), "EXP|+2500|+50|");
  EXPECT_FALSE(IsSeen("PartyUnitNode[0]/MainExp/LevelUpImage"));
  EXPECT_TRUE(IsSeen("PartyUnitNode[0]/SubExp/LevelUpImage"));
  EXPECT_FALSE(IsSeen("PartyUnitNode[2]/MainExp"));
  TapScreen();

  WaitFor("the loot", [] { return State() == EState::Reward; });
  TapScreen();  // too early
  WaitNode("Reward/TouchScreen");
  Shot("reward");
  EXPECT_EQ(Texts("GainGil"), "ギル|ボーナス|+100|+80|");
  EXPECT_EQ(Texts("GainMana"), "マナ|+40|");
  EXPECT_EQ(Texts("Drops"), "×1000|");
  Tap("Drops/ItemNode[1]");
  WaitText("獲得数");
  Back();
  Settle();
  EXPECT_EQ(State(), EState::Reward);
  TapScreen();
  WaitScene("Home");
  EXPECT_FALSE(IsStored());
}

TEST_F(BattleResultTest, AnyNumberOfDropsStaysInItsPanelAndOnlyArmsHaveAFrame) {
  result.loot.drop_item_arr.assign(22, {kTicket, {}});
  result.loot.drop_item_arr.push_back({{1012, RixDef::Item::kTypeArms, 1}, {}});
  result.loot.drop_item_arr.push_back({{10003, RixDef::Item::kTypeChara, 1}, {}});
  Show();
  for (const char* panel : {"Mission", "Result"}) GoOnFrom(panel);
  WaitNode("Reward/TouchScreen");
  Wait(1.5);
  Shot("many-drops");
  const Node& panel = At("GainItems");
  int frames = 0;
  for (const auto* icon : panel.GetAllBelow<ItemNode>()) {
    const Vec3 away = icon->GetNode().WorldPosition() - panel.WorldPosition();
    // The distance is taken from the middle of the panel, so half its height less 20 keeps the
    // centre of an icon well inside the edge.
    EXPECT_LT(std::abs(away.y), panel.Size().y / 2 - 20);
    frames += icon->GetNode().GetBelow<Common::UI::ArmsListNode>() ? 1 : 0;
  }
  EXPECT_EQ(frames, 1);
  EXPECT_TRUE(At("GainItems//UnitListNodeUnitIconImage").Get<Image>()->HasSprite());
}

TEST_F(BattleResultTest, EveryRewardTellsMoreWhenItIsTapped) {
  const Item rewards[] = {kTicket, {1012, RixDef::Item::kTypeArms, 1}, {10003, RixDef::Item::kTypeChara, 1}};
  result.loot.drop_item_arr.clear();
  for (size_t i = 0; i < 3; ++i) {
    result.mission_reward_arr[i].item = rewards[i];
    result.loot.drop_item_arr.push_back({rewards[i], {}});
  }
  const auto tapAll = [&](const std::string& panel) {
    WaitNode(panel + "/TouchScreen");
    for (const char* icon : {"//ItemNode[0]", "//ItemNode[1]", "//ItemNode[2]"}) {
      Tap(panel + icon);
      WaitText("獲得数");
      Back();
      Settle();
    }
  };
  Show();
  tapAll("Mission");
  TapScreen();
  GoOnFrom("Result");
  tapAll("Reward");
}

TEST_F(BattleResultTest, TheAdvertisingServiceHearsOfMilestones) {
  Common::FoxManager::Instance()->Initialize();
  // Throws away the calls made during Initialize(), so that the first case doesn't count them as
  // its own.
  Advertising::TakeCalls();
  const std::tuple<int, const char*, int, const char*> cases[] = {
      {RixDef::Quest::kKindStory, "QuestStory_Episode_1001_100102", 9, ""},
      {RixDef::Quest::kKindStory, "QuestStory_Chapter_1002_100201", 9, "event CHAPTER_1 11459 "},
      {RixDef::Quest::kKindInfinite, "QuestInfinity_Stage_400101", 9, "event DUNGEON_1 11457 "},
      {RixDef::Quest::kKindGuerrilla, "QuestGuild", 10, "event LEVEL_10 11456 "}};
  // The 1 in CHAPTER_1 and DUNGEON_1 follows these numbers and not the scene names, which say 1002
  // and 400101.
  result.chapter_no = result.stage_no = 1;
  for (const auto& [kind, back, level, told] : cases) {
    result.stage_quest_kind = kind;
    result.back_scene_name = back;
    result.player.after_lv = level;
    Show();
    std::string calls;
    // The last word is cut off but the blank before it stays. A call without a blank would leave
    // nothing, as npos + 1 is 0.
    for (const std::string& call : Advertising::TakeCalls()) calls += call.substr(0, call.rfind(' ') + 1);
    EXPECT_EQ(calls, told);
  }
}

TEST_F(BattleResultTest, ASkippedRevealEndsAsAPlayedOneDoes) {
  result.mission_reward_arr.push_back({"四", true, false, kGil});
  Show();
  TapScreen();
  Wait(0.35);
  EXPECT_FALSE(BattleResultManager::Instance()->missionObject().IsPlayAnimation());
  std::string marks;
  for (const std::string row : {"Mission1", "Mission2", "Mission3"}) {
    marks += Fill("{0}{1} ", At(row + "/CrownImage").Get<Image>()->IsEnabled() ? "old" : "",
                  At(row).Find("GetEffect")->IsActive() ? "get" : "");
  }
  EXPECT_EQ(marks, "old get old ");
  Wait(2);
  EXPECT_EQ(State(), EState::MissionModal) << "it takes a second tap";
}

TEST_F(BattleResultTest, ABareRecordLeadsIntoItsStoryAndStaysForIt) {
  result.mission_reward_arr.clear();
  result.player = {};
  result.supporter_flg = true;
  // The supporter's slot drops out of the party, so 1st and 3rd remain, and as mvp_no is 2 as well
  // there is no picture of an MVP.
  result.supporter_no = 2;  // the MVP's slot
  result.m_story_id = 100101022;
  Show();
  EXPECT_FALSE(IsSeen("Mission1"));
  GoOnFrom("Mission");
  WaitNode("Result/TouchScreen");
  EXPECT_EQ(Texts("PartyNode//No"), "1st|3rd|");
  EXPECT_FALSE(IsSeen("MvpUnit/CharaImage"));
  GoOnFrom("Result");
  GoOnFrom("Reward");
  WaitScene("PlayStory");
  // On the way to Home the record is deleted; when a story comes next it must survive the change
  // of scene.
  EXPECT_TRUE(IsStored());
}

TEST_F(BattleResultTest, TheSupporterIsLookedAtAndFollowed) {
  AddSupporter();
  ShowToTheEnd();
  WaitText("フォロー確認");
  EXPECT_THAT(Texts("FollowNode"), HasSubstr("80|ミナモ|戦力|12345|最終ログイン|－|"));
  Tap("ProfileButton");
  WaitScene("Profile");
  Back();
  WaitScene("BattleResult");
  Shot("follow");
  // The first request is made to fail. The dialog must survive the error, so that a second OK
  // sends the request again and succeeds.
  Refuse("follow/follow");
  TapText("OK");
  AnswerError();
  TapText("OK");
  WaitText("フォローしました");
  const auto sent = LastSent<Follow::FollowRequest>("follow/follow");
  EXPECT_EQ(sent.scrambleId, result.supporter->tMemberId);
  EXPECT_TRUE(sent.battleFlg);
  Settle();
  TapText("OK");
  WaitScene("Home");
}

TEST_F(BattleResultTest, TheBackKeyDeclinesToFollow) {
  AddSupporter();
  ShowToTheEnd();
  WaitText("フォロー確認");
  Back();
  WaitScene("Home");
  EXPECT_THAT(Calls(), testing::Not(HasSubstr("follow/follow")));
}

TEST_F(BattleResultTest, WithoutARecordTheGameBeginsAnew) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // Show() has not been called, so no record is stored, and the screen has to give way to the logo
  // instead of opening empty.
  scenes.Start(scenes.Transition(TransitionScene::Create("BattleResult")));
  WaitFor("the logo", [&] { return Top() == "Logo"; });
}

TEST_F(BattleResultTest, EachWayBackLeavesItsValues) {
  // A name holds a scene and, for some, a step and numbers. A missing number, a stray letter or a
  // value too large for its field must lead to Home and leave nothing behind: 5000000000 is
  // accepted as CHARA_ID but refused as an infinity episode.
  const std::pair<const char*, const char*> cases[] = {
      {"QuestStory_Stage_3_15", "QuestStory KIND=1 STORY_CHAPTER_ID=3 STORY_EPISODE_ID=15 new"},
      {"QuestStory_Episode_3_16", "QuestStory KIND=1 STORY_CHAPTER_ID=3 STORY_NEW_EPISODE_ID=16"},
      {"QuestStory_Chapter_4_20", "QuestStory KIND=1 STORY_NEW_CHAPTER_ID=4 STORY_NEW_EPISODE_ID=20"},
      {"QuestChara_5000000000", "QuestStage KIND=2 CHARA_ID=5000000000"},
      {"QuestGuild_x", "QuestGuild"},
      {"EventTower", "EventTower"},
      {"QuestInfinity_Stage_30", "QuestStage KIND=4 INFINITY_EPISODE_ID=30 new"},
      {"QuestInfinity_Episode_31", "QuestInfinity KIND=4 INFINITY_NEW_EPISODE_ID=31"},
      {"QuestStory_Map_1_2", "Home"},
      {"QuestStory_Stage_3", "Home"},
      {"QuestStory_Stage_3_1x", "Home"},
      {"QuestInfinity_Stage_5000000000", "Home"},
      {"", "Home"},
  };
  for (const auto& [name, expected] : cases) {
    std::string left = BattleResultUtility::HandOver(name, true);
    // A zero counts as not set. A value left over from an earlier case would turn up in this text
    // and fail the comparison, so the order of cases checks the clearing too.
    if (const int kind = int(Store().TmpLoad<Quest::QuestMapKind>(Keys::KEY_TMP_QUEST_KIND)))
      left += Fill(" KIND={0}", kind);
    for (const std::string key : {"CHARA_ID", "STORY_CHAPTER_ID", "STORY_NEW_CHAPTER_ID", "STORY_EPISODE_ID",
                                  "STORY_NEW_EPISODE_ID", "INFINITY_EPISODE_ID", "INFINITY_NEW_EPISODE_ID"}) {
      if (const auto value = Store().TmpLoad<int64_t>("QUEST_" + key)) left += Fill(" {0}={1}", key, value);
    }
    if (Store().TmpLoad<bool>(Keys::KEY_TMP_QUEST_NEW_STAGE_OPEN)) left += " new";
    EXPECT_EQ(left, expected) << name;
  }
}

TEST_F(BattleResultTest, AGaugeCountsExactExperienceOverALevel) {
  Show();
  auto& gauge = *At("PlayerStatus/ExpGaugeObject").Get<ExpGaugeObject>();
  Text &now = *At("PlayerLv").Get<Text>(), &next = *At("PlayerNextExp").Get<Text>();
  const auto texts = [&] { return now.GetText() + "/" + next.GetText() + " "; };
  gauge.SetParam(150, 260, 100, 1, {200, 350}, &now, &next);
  // The present level runs from 100 to 200 and the next one to 350. Before, (150 - 100) / 100 is
  // 50 percent; after, (260 - 200) / 150 is 40 percent. The texts give the experience and what is
  // missing, at first 200 - 150 = 50.
  EXPECT_EQ(std::pair(gauge.BeforeExpRate(), gauge.AfterExpRate()), std::pair(50, 40));
  std::string log = texts();
  gauge.Start(gauge.AddExp([&] { log += texts(); }, [&] { log += texts(); }));
  Step(2);
  // Cutting short takes the gauge to 200, the end of the level, where 0 is missing. The remaining
  // 60 still play in their own time and end at 260, with 350 - 260 = 90 missing.
  gauge.SetForceComplete();
  Step(5);
  EXPECT_EQ(log, "150/50 200/0 ") << "only the first segment is cut short";
  Wait(0.6);
  EXPECT_EQ(log, "150/50 200/0 260/90 ");
}

}  // namespace
}  // namespace Tessmoor::Rix::BattleResult
