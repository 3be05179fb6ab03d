// Two parties of sample characters fight without anybody at the controls.
#include "AiTest.h"
#include "battle/input/TargetAim.h"
#include "battle/model/BattleParam.h"
#include "tests/core/GameData.h"

namespace Tessmoor::Rix::Battle {
namespace {

class AutoBattleTest : public AiTest {
 protected:
  void SetUp() override {
    for (MasterTableBase* table : tables.Tables()) {
      ASSERT_TRUE(table->ReadJson(ReadSample("master/" + std::string(table->name) + ".json"))) << table->name;
    }
  }

  static constexpr int32_t kDamage = 1000102;

  void Join(UnitType side, int32_t chara, Vec2 pos) {
    Data::PlayerUnit player;
    player.SetupData(std::make_shared<Data::T_Unit>(Data::T_Unit{.id = "u", .m_unit_id = chara * 10000 + 3}));
    player.UpdateItem();
    for (Data::ActiveSkill& skill : player.activeSkills) {
      const auto& type = tables.GetMSkillType(skill.skillType);
      if (!type) continue;
      skill.category = type->category;
      skill.aiCategory = type->aiCategory;
      // Plain damage, which is a stand-in that reads its rate from the record, also serves for attacks without a class.
      const bool hasClass = SkillBase::Classes().Find(SkillParam::TypeId(skill.skillType));
      if (skill.skillType != kDamage && (hasClass || !skill.IsAttackCategory())) continue;
      skill.skillType = kDamage;
      skill.levelEffects[0].effectValues = {100};
    }
    BattleUnit& unit =
        AddNpc(side, pos, {player.hp * 10, player.patk, player.pdef, player.matk, player.mdef, player.agi, player.move},
               player.activeSkills);
    unit.lv = player.lv;
  }

  void TakeTurnAlone() {
    auto& waitList = entities.EntityData().battleSystem.waitList;
    std::erase_if(waitList, [](const WaitData& wait) { return wait.IsReomve; });
    BattleUnit& unit = *units.GetUnit(std::ranges::min_element(waitList, {}, &WaitData::Value)->UniqueTag);
    Decide(unit);
    field.UpdateUnitPos(npcs.GetSelectedMovePos(), unit.UniqueTag());
    EXPECT_EQ(field.GetAliveUnitByPos(npcs.GetSelectedMovePos()), &unit);  // nobody else is there
    battle.SetSelectedCommandSkill(npcs.GetSelectedCommand());
    scenarios.ClearScenario();
    if (npcs.GetSelectedCommand() != Kind::None) {
      TargetAim aim;
      aim.Start(false);
      ASSERT_EQ(aim.Judge(), TargetAim::Finish::DecidedTarget) << unit.UniqueTag();
      aim.Decide();
      units.ActiveSelectedCommandSkill();
      units.ReflectAllDamageData();
      units.ReflectAllHealData();
      ++commands[npcs.GetSelectedCommand()];
    }
    EndTurn();
    battle.GetWaitData(unit.UniqueTag())->Value += BattleParam::kWaitBase - unit.Agi();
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
  reports.clear();
  int turns = 0;
  while (!units.GetAliveUnits(UnitType::Player).empty() && !units.GetAliveUnits(UnitType::Enemy).empty()) {
    ASSERT_LT(++turns, 2000);
    ASSERT_NO_FATAL_FAILURE(TakeTurnAlone());
  }
  EXPECT_THAT(reports, testing::IsEmpty());
  EXPECT_GT(commands[Kind::ActiveNormal], 0);
  EXPECT_GT(commands[Kind::ActiveSpecial1] + commands[Kind::ActiveSpecial2], 0);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
