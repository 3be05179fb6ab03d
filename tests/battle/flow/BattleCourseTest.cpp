// Whole battles on the sample data, from the request to the way out.
#include "FlowTest.h"
#include "battle/flow/BattleStoryManager.h"
#include "story/PlayStoryUtility.h"
#include "story/SetupManager.h"
#include "story/StoryUIManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

using LocalServer::Fault;
using RixDef::Skill::Kind;

TEST_F(FlowTest, TheComputerPlaysABattleToItsEnd) {
  struct Case {
    int32_t stage;
    bool isWon;
    const char* next;
  };
  for (const Case& c : {Case{kEasyStage, true, "BattleResult"}, Case{kHardStage, false, "Battle"},
                        Case{kWarStage, true, "WarResult"}}) {
    SCOPED_TRACE(c.stage);
    server.ForgetSeen();
    Random::Seed(1);
    Open(c.stage, true);
    ASSERT_TRUE(TapResult());
    const auto asked = Sent<RequestGetBattleInitData>("battle/get");
    const auto told = Sent<ResultSendData>("battle/result");
    EXPECT_EQ(asked.stage_id, c.stage);
    EXPECT_TRUE(told.battleId.starts_with(std::to_string(c.stage)));
    EXPECT_EQ(told.victoryFlg, c.isWon);
    EXPECT_EQ(told.defeatEnemyIds.empty(), false);
    EXPECT_GT(told.battleLog.applied_damage_list.size(), 1);
    Step(20);
    EXPECT_EQ(Scene(), c.next);
    EXPECT_EQ(Count("battle/result"), 1);
    // Nobody is asked to go on with it.
    EXPECT_FALSE(SaveDataManager::Instance()->ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA));
    EXPECT_TRUE(SaveDataManager::Instance()->ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA));
  }
}

TEST_F(FlowTest, AnInterruptedBattleGoesOnWhereItWas) {
  const auto describe = [] {
    std::string text = std::to_string(BattleManager::Instance()->nowTurnNum()) + Active().UniqueTag();
    for (const BattleUnit* unit : BattleUnitManager::Instance()->GetAllUnits()) {
      const Vec2 pos = BattleFieldManager::Instance()->GetUnitPos(*unit);
      text += Fill(" {0}:{1}/{2}@{3},{4}", unit->UniqueTag(), unit->CurrentHp(), int(unit->UnitState()), int(pos.x),
                   int(pos.y));
    }
    return text;
  };
  Open(kEasyStage, false);
  for (int turn = 0; turn < 4; ++turn) {
    ASSERT_TRUE(StepToCommand());
    Wait();
    ASSERT_TRUE(StepTo([] { return State() != EState::SelectPosCommand; }));
  }
  ASSERT_TRUE(StepToCommand());
  const std::string before = describe();
  const std::string battleId = BattleManager::Instance()->GetBattleId();

  StartClient();
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BATTLE_PREPARE_DATA);
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_BATTLE_AUTO, int32_t(1));
  Open();
  ASSERT_TRUE(StepToCommand()) << "the player plays again";
  EXPECT_EQ(describe(), before);
  EXPECT_EQ(Sent<RequestGetBattleInitData>("battle/get").battle_id, battleId);
  Wait();
  ASSERT_TRUE(StepTo([] { return State() != EState::SelectPosCommand; }));
  EXPECT_TRUE(StepToCommand());
}

TEST_F(FlowTest, WithdrawingStopsTheActionAndLosesTheBattle) {
  Open(kEasyStage, false);
  ASSERT_TRUE(StepToCommand());
  BattleUIManager::Instance()->OnMenuWithdrawBtn();
  ASSERT_TRUE(TapResult());
  EXPECT_FALSE(Sent<ResultSendData>("battle/result").victoryFlg);
  Step(20);
  EXPECT_EQ(State(), EState::NormalExit);
  EXPECT_EQ(Scene(), "Battle") << "a dialog leads on";
}

TEST_F(FlowTest, AFailedCallIsRepeatedOnRequest) {
  const auto retry = [] {
    const Node* row = LoadingManager::Instance()->GetErrorModal()->ModalObject()->Find("Buttons");
    const int index = std::countr_zero(unsigned(RixDef::ErrorModal::kButtonPatternRetry));
    row->ChildAt(index)->Get<Common::UI::CommonButton>()->button()->Click();
  };
  const auto isError = [] { return LoadingManager::Instance()->GetErrorModal()->IsShow(); };
  server.Break({.kind = Fault::HttpStatus, .value = 500, .path = "battle/get"});
  server.Break({.kind = Fault::HttpStatus, .value = 500, .path = "battle/result"});
  Open(kEasyStage, false);
  ASSERT_TRUE(StepTo(isError));
  EXPECT_EQ(State(), EState::StageInit);
  Step(10);
  retry();
  ASSERT_TRUE(StepToCommand());

  BattleUIManager::Instance()->OnMenuWithdrawBtn();
  ASSERT_TRUE(StepTo(isError));
  Step(30);
  EXPECT_EQ(State(), EState::Judge);
  EXPECT_TRUE(SaveDataManager::Instance()->ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA));
  retry();
  ASSERT_TRUE(StepTo([this] { return Count("battle/result") == 2; }));
  ASSERT_TRUE(TapResult());
  Step(20);
  EXPECT_EQ(State(), EState::NormalExit);
}

TEST_F(FlowTest, WithoutARequestThereIsOnlyTheWayBack) {
  Open();
  ASSERT_TRUE(StepTo([] { return State() == EState::ErrorExit; }));
  EXPECT_TRUE(LoadingManager::Instance()->GetErrorModal()->IsShow());
  EXPECT_EQ(Count("battle/get"), 0);
}

TEST_F(FlowTest, TheTutorialBattleLeavesNothingBehind) {
  Open(RixDef::Battle::kTutorialStageId, true);
  ASSERT_TRUE(StepToCommand()) << "the player plays";
  EXPECT_EQ(Count("battle/get_tutorial"), 1);
  EXPECT_FALSE(SaveDataManager::Instance()->ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA));
  BattleManager::Instance()->ForceReflectAutoPlay(RixDef::Battle::AutoPlayKind::On);
  ASSERT_TRUE(StepTo([] { return State() == EState::Judge && BattleManager::Instance()->IsWinResult(); }));
  Step(40);
  Tap();
  Step(5);
  EXPECT_EQ(State(), EState::NormalExit);
  EXPECT_EQ(Count("battle/result"), 0);
}

// --- one action ---

TEST_F(FlowTest, AStoryBetweenTwoCharactersPlaysBeforeTheBlow) {
  Open(kEasyStage, false);
  ASSERT_TRUE(StepToCommand());
  BattleFieldManager& field = *BattleFieldManager::Instance();
  BattleUnit& enemy = *BattleUnitManager::Instance()->GetUnit("e1");
  const int32_t hp = enemy.CurrentHp();
  const Vec2 pos = field.GetPopPos({3, 3});
  field.UpdateUnitPos(field.GetPopPos(pos - Vec2{1, 0}), "e1");
  PlayStory::StoryLineData line{.charaData = std::vector<PlayStory::CharaData>(3)};
  line.talkData = {1, 20, "トモリ", "ここまでだ"};
  BattleInitData data;
  data.battleStory = {{.id = 7,
                       .storyTrigger = int32_t(BattleStoryManager::StoryTrigger::Enemy),
                       .actorBaseCharaId = int32_t(Active().baseId()),
                       .targetBaseCharaId = int32_t(enemy.baseId()),
                       .storyData = {.id = 1, .title = "題", .storyLineData = {line}}}};
  BattleStoryManager::Instance()->SetBattleData(data);

  Choose(pos, Kind::ActiveSpecial1);
  ASSERT_TRUE(StepTo([] { return State() == EState::SelectTarget; }, 10));
  BattleManager::Instance()->tapPos = field.GetUnitPos(enemy);
  ASSERT_TRUE(StepTo([] { return PlayStory::PlayStoryUtility::Instance()->IsPlaying(); }));
  ASSERT_TRUE(StepTo([] { return !LoadingManager::Instance()->IsShow(); })) << "taps reach the story";
  EXPECT_TRUE(PlayStory::SetupManager::Instance()->IsCompleteSetup());
  EXPECT_EQ(Scene(), "PlayStory");
  EXPECT_EQ(State(), EState::FightStartTalk);
  const auto isOver = [] {
    if (auto* ui = PlayStory::StoryUIManager::Instance()) ui->OnNextTalk();
    return State() != EState::FightStartTalk;
  };
  ASSERT_TRUE(StepTo(isOver));
  EXPECT_TRUE(StepToCommand());
  EXPECT_EQ(Scene(), "Battle");
  EXPECT_LT(enemy.CurrentHp(), hp);
}

TEST_F(FlowTest, AKillPaysForTheAttack) {
  Open(kEasyStage, false);
  ASSERT_TRUE(StepToCommand());
  BattleManager& battle = *BattleManager::Instance();
  BattleFieldManager& field = *BattleFieldManager::Instance();
  BattleUnit& active = Active();
  BattleUnit& enemy = *BattleUnitManager::Instance()->GetUnit("e1");
  const Vec2 pos = field.GetPopPos({3, 3});
  field.UpdateUnitPos(field.GetPopPos(pos - Vec2{1, 0}), "e1");
  enemy.SetCurrentHp(1);
  const int32_t gauge = active.secretGaugeValue();

  Choose(pos, Kind::ActiveSpecial1);
  ASSERT_TRUE(StepTo([] { return State() == EState::SelectTarget; }, 10));
  battle.tapPos = field.GetUnitPos(enemy);  // the skill is aimed at it already
  ASSERT_TRUE(StepToCommand());
  EXPECT_NE(&Active(), &active);
  EXPECT_EQ(field.GetUnitPos(active), pos);
  EXPECT_TRUE(enemy.IsDead());
  EXPECT_FALSE(enemy.IsDisp);
  EXPECT_EQ(battle.GetWaitData("e1"), nullptr);
  EXPECT_EQ(battle.GetReceivedGil(), battle.GetDropItem("e1")->gil);
  EXPECT_GT(active.secretGaugeValue(), gauge);
  EXPECT_GT(active.GetSkillRecastRemain(Kind::ActiveSpecial1), 0);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
