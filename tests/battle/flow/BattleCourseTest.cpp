// Whole battles on the sample data, from the request to the way out.
#include "FlowTest.h"
#include "app/CommonErrorModal.h"
#include "assets/ResourceManager.h"
#include "base/Codec.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/flow/BattleRecords.h"
#include "battle/flow/BattleStoryManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/EntityData.h"
#include "battle/presentation/BattleCameraManager.h"
#include "core/master/MasterDataManager.h"
#include "engine/drive/Driver.h"
#include "engine/figure/Figure.h"
#include "engine/ui/Canvas.h"
#include "localserver/Server.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Skill::Kind;

TEST_F(FlowTest, TheComputerPlaysABattleToItsEnd) {
  struct Case {
    int32_t stage;
    bool isWon;
    const char* next;
  };
  for (const Case& c : {Case{kEasyStage, true, "BattleResult"}, Case{kEasyStage, false, "Battle"},
                        Case{kWarStage, true, "WarResult"}}) {
    SCOPED_TRACE(c.stage);
    // The calls are counted for each case anew. Otherwise the result call of the case before would
    // satisfy the wait below.
    ForgetCalls();
    Random::Seed(1);
    Enter(c.stage, true);
    WaitState(EState::BattleStart);
    // The defeat is brought about by one overwhelming enemy. This has to wait for BattleStart,
    // when the units exist.
    if (!c.isWon) {
      BattleUnit& giant = *TheUnits().GetEnemyUnits().front();
      giant.SetValueHp(900000);
      giant.SetValuePatk(90000);
      giant.SetValueMatk(90000);
      // Read after the new maximum is set, so that the giant starts with full health.
      giant.SetCurrentHp(giant.Hp());
    }
    // The state alone isn't enough: the checks below need the result to have been sent.
    HurryTo("the result", [this] { return State() == EState::Judge && Count("battle/result") > 0; });
    Step(10);
    // Nobody is asked to go on with it.
    EXPECT_FALSE(HasSnapshot());
    EXPECT_TRUE(SaveDataManager::Instance()->ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA));
    TapResult();
    const auto told = LastSent<ResultSendData>("battle/result");
    EXPECT_EQ(LastSent<RequestGetBattleInitData>("battle/get").stage_id, c.stage);
    EXPECT_TRUE(told.battleId.starts_with(std::to_string(c.stage)));
    EXPECT_EQ(told.victoryFlg, c.isWon);
    EXPECT_EQ(told.defeatEnemyIds.empty(), false);
    EXPECT_GT(told.battleLog.applied_damage_list.size(), 1);
    WaitScene(c.next);
    // Counted once more after the scene has changed, as leaving mustn't send the result a second
    // time.
    EXPECT_EQ(Count("battle/result"), 1);
  }
}

TEST_F(FlowTest, ABattleHasMusicAlsoWhereTheScreenBeforeHadTheSame) {
  constexpr int32_t kGuildStage = 30010101;
  const auto music = [] {
    std::string names;
    // The names of the playing channels are joined, so silence gives an empty string and two
    // channels at once give the name twice.
    for (SoundChannel* channel : SoundManager::Instance()->GetNode().Find("Bgm")->GetAllBelow<SoundChannel>()) {
      if (channel->IsPlaying()) names += channel->GetClip()->Name();
    }
    return names;
  };
  Open("QuestGuild");
  Wait(1);
  EXPECT_EQ(music(), "Guerrilla01");
  Begin(kGuildStage);
  // The screen before played the same piece, so this one name shows that the music neither stopped
  // nor doubled.
  EXPECT_EQ(music(), "Guerrilla01");
}

TEST_F(FlowTest, AFigureThatWasLoadedLongAgoIsStillThereForTheNextBattle) {
  constexpr int kMostModels = 50;
  Begin();
  const BattleUnit& unit = *TheUnits().GetAllUnits().front();
  const int64_t buddy = TheUnits().GetSubUnit(unit.UniqueTag())->mCharaId;
  Open("Home");
  ResourceManager& pictures = *ResourceManager::Instance();
  pictures.UnloadCharaModel(buddy);  // so that it is loaded between the unit's model and its use
  const auto charas = MasterDataManager::Instance()->GetMCharaAll();
  const auto isLoaded = [&](const auto& chara) { return pictures.IsAlreadyLoadCharaModel(chara->id); };
  // Models that are loaded already count towards the 50; the loop adds just as many as are
  // lacking.
  auto held = std::ranges::count_if(charas, isLoaded);
  for (const auto& chara : charas) {
    if (held == kMostModels) break;
    // The buddy stays out, so that the next battle has to load it while 50 others are held.
    if (chara->id == buddy || isLoaded(chara) || !pictures.ExistCharaModel(chara->id)) continue;
    Run(pictures.PreloadCharaModel(chara->id));
    ++held;
  }
  ASSERT_EQ(held, kMostModels);
  // The check is that this second start goes through: loading the buddy mustn't cost the battle
  // the older model of its unit.
  Begin();
}

TEST_F(FlowTest, WhatScriptsDoInABattleCanBeRepeated) {
  for (const char* step : {"battle 10010102 0", "wait turn", "bring enemy"}) {
    Words().Do(step);
    // The transcript has to end with the very words of the step, so whatever the step did inside
    // must not be written after it.
    EXPECT_TRUE(Transcript().ends_with(std::string(step) + "\n")) << Transcript();
  }
}

TEST_F(FlowTest, GivingUpDuringLastWordsShowsTheWholeFieldAgain) {
  Begin();
  // The acting unit will fall at its turn's end, which leads to the DefeatEffect state after the
  // tap on Wait.
  Words().Do("poison");
  const BattleUnit& fallen = Active();
  Tap("CommandUI//Wait");
  WaitState(EState::DefeatEffect);
  Wait(0.5);
  // The fallen isn't among the living, so this is surely somebody else.
  const BattleUnit& other = *TheUnits().GetAliveUnits(UnitType::Player).front();
  // Both values are asserted first: if the others weren't hidden now, the last check would prove
  // nothing.
  ASSERT_EQ(FigureOf(other)->Alpha(), 0);
  ASSERT_EQ(FigureOf(fallen)->Alpha(), 1);
  Withdraw();
  WaitState(EState::Judge);
  EXPECT_EQ(FigureOf(other)->Alpha(), 1);
}

TEST_F(FlowTest, TheDarkAroundTheFallenStaysUntilTheViewGoesBack) {
  Begin();
  Words().Do("poison");
  const BattleUnit& fallen = Active();
  Tap("CommandUI//Wait");
  const auto isDark = [] { return At("CharaFrontEffect0").Find("Eff_dead_loop") != nullptr; };
  // The dark has to be seen first; otherwise the wait for its end would be over before it began.
  WaitFor("the dark", isDark);
  WaitFor("its end", [&] { return !isDark(); });
  // At the moment the dark goes, the fallen must be hidden already, or it would stand in the field
  // again.
  EXPECT_FALSE(fallen.IsDisp);
}

TEST_F(FlowTest, OneSeedGivesOneBattleWatchedOrSkipped) {
  std::string courses[2];
  for (bool skips : {false, true}) {
    Enter(kEasyStage, true);
    HurryTo("the opening", [] { return State() == EState::BattleStart; });
    // Seeded when both runs have reached the same state, so that random numbers drawn while
    // loading make no difference.
    Random::Seed(7);
    HurryTo("the result", [&] {
      auto& player = *Direction::BattleDirectManager::Instance();
      if (skips && player.IsPlayDirection()) player.ForceSkipDirection();
      // A won battle whose snapshot is gone is taken as finished; both runs are described at that
      // point.
      return TheBattle().IsWinResult() && !HasSnapshot();
    });
    courses[skips] = Describe();
  }
  EXPECT_EQ(courses[0], courses[1]);
}

/// All that outlives the client, without the times that it was stored at.
std::string Stored() {
  const auto snapshot =
      SaveDataManager::Instance()->BinaryCacheLoad<EntityData>(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
  // Packed, so that two snapshots can be compared whole. Without a snapshot the string is empty,
  // which the caller asserts against.
  return snapshot ? Pack(*snapshot) : "";
}

TEST_F(FlowTest, KilledAtAnyFrameTheBattleGoesOnAtThatTurn) {
  Begin();
  Tap("SpeedUpBtn");
  Pass();
  const std::string before = Describe();
  const std::string battleId = TheBattle().GetBattleId();
  const int32_t turn = TheBattle().nowTurnNum();

  // The turn is a kill with a drop. It is played again and again, and ended later each time.
  std::set<EState> killedIn;
  // The limit grows 10, 20, 65, 110 and so on. The frame equals it as long as the round was cut
  // off by the limit; once UnitAppear comes earlier, the frame stays below and this was the last
  // round.
  for (int last = 0, frame = 0; frame == last;) {
    last += last < 20 ? 10 : 45;
    SCOPED_TRACE(last);
    const std::string stored = Stored();
    ASSERT_FALSE(stored.empty());
    // Set up again in each round, because the restart has put the battle back to the turn's start.
    BringEnemy().SetCurrentHp(1);
    Charge();
    Choose(Kind::ActiveNormal);
    // The first round doesn't decide, so that the client is also killed while the player is still
    // aiming.
    if (!killedIn.empty()) Tap("DecideBtn");
    for (frame = 0; frame < last && State() != EState::UnitAppear; ++frame) {
      Step(1);
      ASSERT_EQ(TheBattle().nowTurnNum(), turn);
      // The snapshot mustn't change while the turn plays, as the restart below goes on from it.
      ASSERT_TRUE(Stored() == stored) << "in frame " << frame;
    }
    killedIn.insert(State());
    Restart("Empty");
    // With the request gone, the stored battle is all that Enter can go on from.
    SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BATTLE_PREPARE_DATA);
    SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_BATTLE_AUTO, int32_t(1));
    Enter();
    WaitTurn();
    EXPECT_EQ(Describe(), before);
    // The id sent is that of the interrupted battle, so it is resumed and not begun anew.
    EXPECT_EQ(LastSent<RequestGetBattleInitData>("battle/get").battle_id, battleId);
    EXPECT_EQ(World::Get().TimeScale(), 1.75f);
    for (const BattleUnit* unit : TheUnits().GetAliveAllUnits()) {
      EXPECT_TRUE(ObjectOf(*unit)->IsActive());
      // BringEnemy had moved a unit, so this also shows that the figures are back on the cells of
      // the turn's start.
      EXPECT_LT((ObjectOf(*unit)->WorldPosition() - TheField().GetMapchipPos(PosOf(*unit))).Length(), 1);
    }
  }
  // Makes sure that the steps of 45 frames haven't jumped over one of the states that matter.
  EXPECT_THAT(killedIn, testing::IsSupersetOf(
                            {EState::SelectTarget, EState::Fighting, EState::DefeatEffect, EState::UnitAppear}));
  Pass();
}

/// So the few moments of the test above stand for all frames.
TEST_F(FlowTest, InEveryFrameOfATurnTheDeviceHoldsThatTurnsStart) {
  Begin();
  const auto stored = [] {
    return Pack(SaveDataManager::Instance()
                    ->BinaryCacheLoad<EntityData>(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA)
                    .value());
  };
  const auto atStart = stored();
  const int32_t turn = TheBattle().nowTurnNum();
  Approach();
  BringEnemy();
  Charge();
  Choose(Kind::ActiveNormal);
  Tap("DecideBtn");
  std::set<EState> passed;
  // The comma notes the state in each frame and then gives the comparison as the result of the
  // wait.
  WaitFor("the next snapshot", [&] { return passed.insert(State()), stored() != atStart; });
  EXPECT_THAT(passed, testing::IsSupersetOf({EState::Fighting, EState::DefeatEffect}));
  const auto next = stored();
  WaitFor("the next choice", [&] {
    // Once written, the new snapshot stays as it is until the player can choose again.
    EXPECT_TRUE(stored() == next);
    return State() == EState::SelectPosCommand;
  });
  EXPECT_EQ(TheBattle().nowTurnNum(), turn + 1);
}

TEST_F(FlowTest, ABossWhoEntersAfterARestartIsLookedAtAndHasHisSkill) {
  constexpr int32_t kStatueComesLast = 30030103;
  Begin(kStatueComesLast);
  Restart("Empty");
  Enter();
  WaitTurn();
  const Units enemies = TheUnits().GetEnemyUnits();
  const BattleUnit& boss = **std::ranges::find_if(enemies, &BattleUnit::isBoss);
  // The boss waits off the field at first; otherwise his entry couldn't be tested.
  ASSERT_FALSE(boss.IsAlive());
  // With the living enemies gone, ending the turn is what brings him in.
  for (BattleUnit* enemy : TheUnits().GetAliveUnits(UnitType::Enemy)) {
    enemy->Damage(RixDef::Battle::DamageKind::Other, enemy->Hp());
  }
  Tap("CommandUI//Wait");
  HurryTo("the boss", [&] { return boss.IsAlive(); });
  Wait(0.2);
  EXPECT_NEAR(BattleCameraManager::Instance()->GetPosition().x, TheField().GetMapchipPos(PosOf(boss)).x, 1);
  WaitTurn();
  // The effect stands for his skill, which has to work although the battle was restored before he
  // came.
  EXPECT_TRUE(boss.ExistsEvent(EventId::BF_ReceiveDamageDown));
}

TEST_F(FlowTest, WithdrawingLosesTheBattleAndADialogLeadsOut) {
  Begin();
  BringEnemy();
  Charge();
  Choose(Kind::ActiveNormal);
  // Withdrawn in the middle of an aim, so that the check below can tell whether its window was
  // closed.
  Withdraw();
  TapResult();
  EXPECT_FALSE(IsSeen("TargetSelectWindow/Window"));
  EXPECT_FALSE(LastSent<ResultSendData>("battle/result").victoryFlg);
  TapText("クエストへ");
  WaitFor("another screen", [] { return Top() != "Battle"; });
  Settle();
  EXPECT_EQ(World::Get().TimeScale(), 1);
}

TEST_F(FlowTest, AFailedCallIsRepeatedOnRequest) {
  Break("app:80003@battle/get");
  Break("app:80003@battle/result");
  Enter(kEasyStage);
  WaitFor("the error", [] { return HasError(); });
  // The failed call holds the battle in this state until the player answers.
  EXPECT_EQ(State(), EState::StageInit);
  AnswerError("リトライ");
  WaitTurn();

  Withdraw();
  WaitFor("the error", [] { return HasError(); });
  Wait(2);
  EXPECT_EQ(State(), EState::Judge);
  // The snapshot outlives the failed call, so that a battle whose result hasn't arrived isn't
  // lost.
  EXPECT_TRUE(HasSnapshot());
  AnswerError("リトライ");
  TapResult();
  // The failed call and its repetition make two.
  EXPECT_EQ(Count("battle/result"), 2);
  EXPECT_EQ(State(), EState::NormalExit);
}

TEST_F(FlowTest, TheTitleAfterAnErrorRunsAtItsOwnSpeed) {
  Begin();
  Tap("SpeedUpBtn");
  ASSERT_EQ(World::Get().TimeScale(), 1.75f);
  CommonErrorModal::Tell("通信エラー");
  AnswerError("タイトルへ");
  WaitScene("Title");
  EXPECT_EQ(World::Get().TimeScale(), 1);
}

TEST_F(FlowTest, WithoutARequestThereIsOnlyTheWayBack) {
  // Neither a request nor a snapshot is there, and so the server isn't even asked.
  Enter();
  WaitState(EState::ErrorExit);
  EXPECT_TRUE(HasError());
  EXPECT_EQ(Count("battle/get"), 0);
}

TEST_F(FlowTest, ADamagedRecordOfABattleIsTold) {
  server.Add("battle/get", LocalServer::Access::Player, [](LocalServer::Call&) {
    auto data = std::make_shared<BattleInitData>();
    // One missing unit is enough to refuse the whole record.
    data->playerUnits = {nullptr};
    return LocalServer::Answer::Of(InitDataResponse{data, {}});
  });
  // Announced before the battle is entered, since the error comes while it loads.
  ExpectLoggedError("lacks a unit");
  Enter(kEasyStage);
  WaitState(EState::ErrorExit);
  EXPECT_TRUE(HasError());
}

TEST_F(FlowTest, AStoryBetweenTwoCharactersPlaysBeforeTheBlow) {
  Begin();
  BattleUnit& enemy = BringEnemy();
  const int32_t hp = enemy.CurrentHp();
  PlayStory::StoryLineData line{.charaData = std::vector<PlayStory::CharaData>(3)};
  line.talkData = {1, 20, "トモリ", "ここまでだ"};
  BattleInitData data;
  data.battleStory = {{.id = 7,
                       .storyTrigger = int32_t(BattleStoryManager::StoryTrigger::Enemy),
                       .actorBaseCharaId = int32_t(Active().baseId()),
                       .targetBaseCharaId = int32_t(enemy.baseId()),
                       .storyData = {.id = 1, .title = "題", .storyLineData = {line}}}};
  BattleStoryManager::Instance()->SetBattleData(data);

  Charge();
  Choose(Kind::ActiveNormal);
  Tap("DecideBtn");
  WaitScene("PlayStory");
  EXPECT_EQ(State(), EState::FightStartTalk);
  EXPECT_FALSE(IsSeen("MenuBtn"));
  WaitText("ここまでだ");
  // Taps lead through the story. Their number is limited, so that a story that hangs fails the
  // test and doesn't block it.
  for (int taps = 0; taps < 20 && State() == EState::FightStartTalk; ++taps) {
    TapAt({480, 300});
    Wait(0.5);
  }
  WaitTurn();
  EXPECT_EQ(Top(), "Battle");
  EXPECT_TRUE(IsSeen("MenuBtn"));
  // The story only delays the blow, which still has to land.
  EXPECT_LT(enemy.CurrentHp(), hp);
}

TEST_F(FlowTest, BattleMonkey) { Begin(), Monkey({.steps = 150}); }
TEST_F(FlowTest, BattleMonkeyWithAFailingServer) { Begin(kHardStage), Monkey({.seed = 2, .failing = true}); }

}  // namespace
}  // namespace Tessmoor::Rix::Battle
