// Two parties of sample characters fight without anybody at the controls.
#include "AiTest.h"
#include "battle/ai/ActiveCommandUse.h"
#include "battle/input/TargetAim.h"
#include "tests/core/GameData.h"

namespace Tessmoor::Rix::Battle {
namespace {

class AutoBattleTest : public AiTest {
 protected:
  // A fatal failure in here makes the framework skip the test body, so no fight starts with tables
  // half loaded.
  void SetUp() override {
    for (MasterTableBase* table : tables.Tables()) {
      ASSERT_TRUE(table->ReadJson(ReadSample("master/" + std::string(table->name) + ".json"))) << table->name;
    }
  }

  void Join(UnitType side, int32_t chara, Vec2 pos) {
    Data::PlayerUnit player;
    player.SetupData(std::make_shared<Data::T_Unit>(Data::T_Unit{.id = "u", .m_unit_id = chara * 10000 + 3}));
    player.UpdateItem();
    // The category and the AI category come from the skill type's table row and must be filled in
    // before AddNpc, which takes its own copy of the list. A skill without a row keeps what it
    // has.
    for (Data::ActiveSkill& skill : player.activeSkills) {
      const auto& type = tables.GetMSkillType(skill.skillType);
      if (!type) continue;
      skill.category = type->category;
      skill.aiCategory = type->aiCategory;
    }
    // Ten times the HP makes the fight last longer, so that more than the first blows are tried.
    BattleUnit& unit =
        AddNpc(side, pos, {player.hp * 10, player.patk, player.pdef, player.matk, player.mdef, player.agi, player.move},
               player.activeSkills);
    unit.lv = player.lv;
  }

  void TakeTurnAlone() {
    battle.SortWaitList();
    battle.SubtractionWaitList();
    BattleUnit& unit = *battle.ActiveUnit();
    Decide(unit);
    // The unit moves before it aims, because reach is measured from the cell it stands on.
    field.UpdateUnitPos(npcs.GetSelectedMovePos(), unit.UniqueTag());
    EXPECT_EQ(field.GetAliveUnitByPos(npcs.GetSelectedMovePos()), &unit);  // nobody else is there
    battle.SetSelectedCommandSkill(npcs.GetSelectedCommand());
    if (npcs.GetSelectedCommand() != Kind::None) {
      TargetAim aim;
      aim.Start(false);
      // A failure here leaves the turn unfinished, which is why the caller stops at once instead
      // of starting the next one.
      ASSERT_EQ(aim.Judge(), TargetAim::Finish::DecidedTarget) << unit.UniqueTag();
      aim.Decide();
      ++commands[npcs.GetSelectedCommand()];
    }
    EndTurn();
    battle.AddWaitForActiveUnit();
    battle.RemoveWaitData();
  }

  DataManager& player = Node::Make("DataManager").Add<DataManager>();
  UserItemManager& items = Node::Make("UserItemManager").Add<UserItemManager>();
  std::map<Kind, int> commands;
};

TEST_F(AutoBattleTest, OneSideWins) {
  for (int i = 0; i < 5; ++i) {
    Join(UnitType::Player, 1 + i, {8, float(i + 1)});
    Join(UnitType::Enemy, 6 + i, {1, float(i + 1)});
  }
  // Reports from setting up are dropped, so the check at the end concerns the fight alone.
  reports.clear();
  int turns = 0;
  while (!units.GetAliveUnits(UnitType::Player).empty() && !units.GetAliveUnits(UnitType::Enemy).empty()) {
    // The limit turns a fight in which nobody can win into a failure instead of an endless loop.
    ASSERT_LT(++turns, 2000);
    ASSERT_NO_FATAL_FAILURE(TakeTurnAlone());
  }
  EXPECT_THAT(reports, testing::IsEmpty());
  EXPECT_GT(commands[Kind::ActiveNormal], 0);
  EXPECT_GT(commands[Kind::ActiveSpecial1] + commands[Kind::ActiveSpecial2], 0);
}

TEST_F(AutoBattleTest, EverySampleSkillHasATargetByItsOwnRule) {
  field.AddMapEffect({9, 6}, MapchipEffect(int32_t(MapchipEffect::Kind::AtkUp), 10, false));
  for (const auto& row : tables.GetMSkillActiveAll()) {
    const auto& type = *tables.GetMSkillType(row->mSkillType);
    Data::ActiveSkill skill = Skill(Id(type.aiCategory), TargetKind(type.targetKind));
    skill.skillType = row->mSkillType;
    skill.category = type.category;
    skill.attackRange = row->attackRange;
    skill.impactRange = row->impactRange;
    skill.levelEffects[0].effectValues = row->effectParams1;
    // The leading digit of the type picks the slot: 3014304 / 1000000 = 3 is a cooperation skill,
    // 1000102 gives 1 and is judged as a special one.
    const Kind kind = row->mSkillType / 1000000 == 3 ? Kind::Coop : Kind::ActiveSpecial1;

    // Between them these give every rule its occasion: all are well, or all are hurt; with evasion and without.
    bool isTaken = false;
    // Odd variants leave everybody at 100 HP, and variants 2 and 3 add evasion. In the last one
    // the others also have sure hit but the user doesn't, so it differs from its allies. The first
    // variant in which the skill is used ends the search.
    for (int variant = 0; variant < 4 && !isTaken; ++variant) {
      units.ClearUnitList();
      entities.ClearAll();
      entities.EntityData().battleSystem.waitList.clear();
      Data::ActiveSkill waiting = Skill({}, TargetKind::EnemySingle);
      waiting.recast = 3;
      BattleUnit& user = AddUnit(UnitType::Player, {4, 3}, {}, {waiting, skill, waiting, waiting});
      user.RegisterSkill(SkillParam::Owner::Main, kind, user.activeSkills[1], 1);
      for (Vec2 pos : {Vec2{3, 3}, {4, 4}, {3, 4}}) {
        // The allies' skills start out uncharged and the enemies' stay charged, so rules about
        // either kind of waiting find a target.
        AddSkilled(UnitType::Player, pos, {}, {waiting, waiting}).EmptySkillRecastAll();
      }
      for (Vec2 pos : {Vec2{5, 3}, {4, 2}, {6, 3}}) AddSkilled(UnitType::Enemy, pos, {}, {waiting, waiting});
      // One fallen ally gives the reviving skills something to do.
      Player({0, 0}).Damage(RixDef::Battle::DamageKind::Other, 1000);
      for (BattleUnit* unit : units.GetAliveAllUnits()) {
        if (variant % 2) unit->SetCurrentHp(100);
        for (EventId id : {EventId::BF_PatkUp, EventId::BF_MatkUp, EventId::DBF_PatkDown, EventId::DBF_CharmPdamage}) {
          Put(*unit, id);
        }
        if (variant / 2) Put(*unit, EventId::BF_Avoid);
        if (variant == 3 && unit != &user) Put(*unit, EventId::BF_Surehit);
      }
      user.AddSecretGaugeDirectRate(100);
      BeginTurn(user);
      ActiveCommandUse judge(user, Personality::Combative, kind);
      // The rules draw lots, so one refusal proves nothing. Even a chance of 5 percent fails 200
      // times in a row in only about 0.0035 percent of runs.
      for (int tries = 0; tries < 200 && !isTaken; ++tries) isTaken = judge.JudgeMain();
      if (!isTaken || skill.TargetKind() == TargetKind::Map) continue;
      // The user has to stand on the cell it decided on before the targets are looked up, or the
      // range would start from the old one. Skills aimed at the map have left the loop body by
      // now, as they need no unit.
      field.UpdateUnitPos(judge.Decision().movePos, user.UniqueTag());
      const Vec2 aimed = judge.Decision().targetPos;
      const Units selectable = units.GetSelectableUnit(user, aimed, *judge.SkillClass());
      EXPECT_THAT(selectable, testing::Not(testing::IsEmpty())) << row->mSkillType;
      if (RixDef::SkillFunc::IsTargetKindSingle(skill.TargetKind())) {
        EXPECT_THAT(selectable, testing::Contains(field.GetAliveUnitByPos(aimed))) << row->mSkillType;
      }
    }
    EXPECT_TRUE(isTaken) << row->mSkillType;
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
