// The stages of the sample data that have something special, played by the computer.
#include "BattleHand.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleRequest.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/skills/SkillBase.h"
#include "localserver/ClanWorld.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "tests/Game.h"

namespace Tessmoor::Rix::Battle {
namespace {

// Anything special is put into the request or the server's state before a stage is entered. One
// request serves the whole test, so a supporter chosen for one battle is still chosen for the
// next.
class SampleStagesTest : public GameTest {
 protected:
  SampleStagesTest() {
    Start();
    request.main_party_no = 1;
  }
  void Enter(int32_t stage) {
    request.stage_id = stage;
    BattleHand(*this).Enter(request, true);
  }
  void Begin(int32_t stage) {
    Enter(stage);
    // Instance() is checked first because Units() dereferences it, and the manager may not exist
    // while the battle is still loading. Tests can use Units() once this has returned.
    WaitFor("both sides", [] {
      return BattleUnitManager::Instance() && !Units().GetAliveUnits(UnitType::Player).empty() &&
             !Units().GetAliveUnits(UnitType::Enemy).empty();
    });
  }
  /// Stories are tapped through.
  ResultSendData Finish() {
    // The end is recognised by a name in the log of calls. A test that plays two battles must
    // therefore call ForgetCalls() in between, or the second loop would stop before its battle is
    // over.
    for (int second = 0; second < 900 && Calls().find("battle/result") == std::string::npos; ++second) {
      if (Top() == "PlayStory") TapAt({480, 300});
      Wait(1);
    }
    return LastSent<ResultSendData>("battle/result");
  }
  void ChooseSupporter() {
    // Both unit ids come from the same entry of the same lender, so they form a pair that is
    // really on loan.
    server.Change([&](LocalServer::State& state) {
      const auto& lender = LocalServer::SamplePlayers(state).back();
      *request.select_supporter = {.t_member_id = lender.member.id,
                                   .party_no = 2,
                                   .main_unit_id = lender.supporters.at(0).main_unit_id,
                                   .sub_unit_id = lender.supporters.at(0).sub_unit_id};
    });
  }
  /// It outlasts what a test waits for, however the dice fall.
  static void MakeTough(BattleUnit& unit) {
    unit.SetAddBuddyHp(1000000);
    // Hp() is read after the addition, so that the current HP is filled up to the raised maximum.
    unit.SetCurrentHp(unit.Hp());
  }
  static BattleUnitManager& Units() { return *BattleUnitManager::Instance(); }

  RequestGetBattleInitData request = RequestGetBattleInitData::Make();
};

TEST_F(SampleStagesTest, ASupporterTakesASlotAndLatecomersEnter) {
  ChooseSupporter();
  Begin(10020102);
  const std::string tag = "s" + request.select_supporter->main_unit_id;
  EXPECT_EQ(Units().CountUnit(UnitType::Player), 5);
  EXPECT_TRUE(Units().GetSubUnit(tag));
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  // At the start e6 exists but stands outside the field. That it is among the defeated at the end
  // shows that it came in.
  EXPECT_TRUE(field.IsPosFieldOut(field.GetUnitPos(*Units().GetUnit("e6"))));
  EXPECT_THAT(Finish().defeatEnemyIds, testing::Contains("e6"));
}

TEST_F(SampleStagesTest, OnlyWhatIsLentCanBeBorrowed) {
  ChooseSupporter();
  // Swapped, the ids are still known ones, but the lender offers no such pair. Enter() is used
  // instead of Begin(), which would wait for units that a refused battle doesn't have.
  std::swap(request.select_supporter->main_unit_id, request.select_supporter->sub_unit_id);
  Enter(10020102);
  WaitFor("the refusal", [&] { return HasError(); });
}

TEST_F(SampleStagesTest, EnemiesOfEveryPersonalityFight) {
  Begin(30020101);
  EXPECT_EQ(Units().GetUnit("e3")->personality, BattleNpcParam::Personality::Careful);
  EXPECT_TRUE(Finish().victoryFlg);
}

TEST_F(SampleStagesTest, AStageCanHaveABossOfItsOwn) {
  Begin(20050103);
  // The list is kept in a variable because the iterator found in it is compared with its end and
  // dereferenced afterwards.
  const auto enemies = Units().GetEnemyUnits();
  const auto boss = std::ranges::find_if(enemies, [](const BattleUnit* unit) { return unit->isBoss; });
  ASSERT_NE(boss, enemies.end());
  EXPECT_EQ((*boss)->name, "落星の鎧") << "the tower's is the queen of the night";
}

TEST_F(SampleStagesTest, AnEnemyPairUsesItsCooperationSkill) {
  Begin(60010102);
  for (BattleUnit* unit : Units().GetAliveAllUnits()) MakeTough(*unit);
  BattleUnit& leader = *Units().GetUnit("e1");
  const SkillBase* coop = leader.GetSkillClass(SkillParam::Owner::Main, RixDef::Skill::Kind::Coop);
  ASSERT_TRUE(coop);
  // The skill is meant for a leader in need with a full gauge. After MakeTough() a tenth of the
  // maximum is still about 100000 HP, so the leader lives to use it.
  leader.SetCurrentHp(leader.Hp() / 10);
  leader.SetSecretGaugeValueDirect(leader.GetSecretGaugeMax());
  BattleHand hand(*this);
  hand.HurryTo("the skill", [&] { return coop->totalActiveNum() > 0; });
  hand.WaitState(EState::UnitAppear);
}

TEST_F(SampleStagesTest, TheFacilitiesOfThePlayersClanCountInTheWar) {
  const auto hp = [&] {
    Begin(70010103);
    // The HP is read before the battle is played to its end, while the units are as they entered.
    const int32_t found = Units().GetPlayerUnits().front()->Hp();
    Finish();
    return found;
  };
  const int32_t alone = hp();
  server.Change([](LocalServer::State& state) {
    LocalServer::KeptClan& clan = LocalServer::Found(state, *LocalServer::AllPlayers(state).front(), {});
    clan.circles.at(3).gil = 120000;  // level 5 of the one for HP
  });
  // Without this the second battle would be taken for finished, since the first result is still in
  // the log.
  ForgetCalls();
  // With 2000 HP alone, for example, the clan has to bring it to 2100, give or take 10.
  EXPECT_NEAR(hp(), alone * 1.05, alone * 0.005);
}

TEST_F(SampleStagesTest, TheComputerAimsFreeAreas) {
  server.Change([](LocalServer::State& state) {
    auto& units = LocalServer::AllPlayers(state).front()->units;
    size_t i = 0;
    for (int64_t id : {170003, 110003, 85003, 155003, 190003}) {
      units.at(i).m_unit_id = id;
      units.at(i++).exp = 9000;
    }
  });
  Begin(10020203);
  for (BattleUnit* unit : Units().GetAliveAllUnits()) MakeTough(*unit);
  BattleUnit& gunner = *Units().GetFieldUnit(UnitType::Player).front();
  const SkillBase& rockFall = *gunner.GetSkillClass(SkillParam::Owner::Main, RixDef::Skill::Kind::ActiveSpecial2);
  // These two checks make sure that the wait below tests the right thing: a skill aimed at a free
  // area, and a unit that lives long enough to use it.
  ASSERT_EQ(rockFall.skillData->TargetKind(), TargetKind::EnemyAreaFree);
  ASSERT_GT(gunner.CurrentHp(), 1000000);
  gunner.DecreaseRecastAll(9);
  WaitFor("the skill", [&] { return rockFall.totalActiveNum() > 0; }, 900);
}

TEST_F(SampleStagesTest, AStoryIsToldInsideTheBattleAndTheLeaderEscapes) {
  Begin(10010302);
  BattleUnit& shadow = *Units().GetUnit("e1");
  MakeTough(shadow);
  WaitFor("the story", [&] { return Top() == "PlayStory"; }, 900);
  // With 1 HP left the next hit is enough, and the battle ends with the escape instead of going on
  // against a million HP.
  shadow.SetCurrentHp(1);
  EXPECT_THAT(Finish().alreadyReadStoryIds, testing::ElementsAre(100103025));
  EXPECT_TRUE(shadow.IsEscaped());
  EXPECT_FALSE(shadow.isCommonEnemy()) << "it needs a figure that can flee";
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
