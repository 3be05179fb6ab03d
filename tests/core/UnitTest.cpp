// Units: stats, power, level, evolution, skills, sphere board, resistances.
#include "core/player/PartyExchage.h"
#include "core/units/Skill.h"
#include "tests/core/GameData.h"

namespace Tessmoor::Rix {
namespace {

using namespace Data;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::ThrowsMessage;
using Kind = RixDef::Skill::Kind;

// Units in these tests grow by a level table built here, so expected levels and stats can be
// worked out by hand. Changes to the sample table don't reach them.
class UnitTest : public GameDataTest {
 protected:
  /// Levels of a table of its own, whatever the sample world's weigh: they take 50, 151, 289 and ever more.
  void SetUp() override {
    // Has to come first, because it loads the sample table over whatever m_unit_lv holds.
    GameDataTest::SetUp();
    std::string rows;
    for (int lv = 1; lv <= 70; ++lv) {
      // exp is the price of the step from the level before, not a total. 50 * 2^1.6 is 151.57 and
      // is cut to 151, so levels 2, 3 and 4 begin at totals of 50, 201 and 490. Level 1 costs
      // nothing and adds nothing.
      const int exp = int(50 * std::pow(lv - 1, 1.6)), gain = lv > 1 ? 30 : 0;
      rows += Fill(R"(,{"growthType":1,"lv":{0},"exp":{1},"addHp":{2},"addPatk":{2}})", lv, exp, gain);
    }
    // Each row starts with a comma, and the first one is cut off here.
    Replace("m_unit_lv", "[" + rows.substr(1) + "]");
  }
  // トモリ at rarity 3: 655, 561, 251, 189, 214, 116 and 4 cells to move, before levels.
  static constexpr int64_t kTomori3 = 10003;
};

TEST_F(UnitTest, BuddyShareAndPowerFollowSinglePrecision) {
  Unit unit;
  // The share is 30 percent, rounded up after a float product. 100 * 0.3f lands just above 30 and
  // becomes 31, while 70 * 0.3f rounds to exactly 21. In double or integer arithmetic 100 would
  // give 30, so the type must stay as it is.
  const std::pair<int32_t, int32_t> shares[] = {{100, 31}, {50, 16},    {90, 28},  {10, 3},
                                                {70, 21},  {1000, 300}, {333, 100}};
  for (auto [total, share] : shares) {
    // The total is split in two parts to show that the share is taken from the stat together with
    // its sphere bonus.
    unit.hp = total - 10;
    unit.sphereAddHp = 10;
    EXPECT_EQ(unit.addHp(), share) << total;
  }
  EXPECT_EQ(UnitUtility::CalculatePower(1000, 200, 150, 100, 120, 80), 1209);
  EXPECT_EQ(UnitUtility::CalculatePower(1, 1, 1, 1, 1, 1), 5);
  EXPECT_EQ(UnitUtility::CalculatePower(3155, 787, 19, 19, 4701, 1467), 7202);
}

TEST_F(UnitTest, CharacterIds) {
  // A character whose last three digits reach 500 loses 500: 1567 becomes 1067. 467 is below that
  // and stays.
  const std::pair<int64_t, int64_t> ids[] = {{567, 67}, {1567, 1067}, {467, 467}, {1500, 1000}};
  for (auto [id, base] : ids) EXPECT_EQ(UnitUtility::ConvertClassChangeCharaId(id), base);
  Replace("m_chara", R"([{"id":1000000500},{"id":1000000501,"enemy_resource_m_chara_id":1500}])");
  // With true, the enemy's own resource id is used if its row has one, else the id stays
  // unchanged. With false the ordinary rule applies and takes 500 away, even from such a high id.
  EXPECT_EQ(UnitUtility::ConvertResourceCharaId(1000000500, true), 1000000500);
  EXPECT_EQ(UnitUtility::ConvertResourceCharaId(1000000501, true), 1500);
  EXPECT_EQ(UnitUtility::ConvertResourceCharaId(1000000501, false), 1000000001);
}

TEST_F(UnitTest, AnUpdatedUnitHasAllThatItsRowSays) {
  // Cells 1, 2 and 3: HP+22, 物攻+24, special skill 1.
  auto unit = MakeUnit({.id = "u1", .m_unit_id = kTomori3, .exp = 201, .completed_board_nos = {1, 2, 3}, .created = 9});
  EXPECT_EQ(unit->tUnitId, "u1");
  EXPECT_EQ(unit->mCharaId, 1000);
  EXPECT_EQ(unit->name, "トモリ");
  EXPECT_EQ(unit->rare, 3);
  EXPECT_EQ(unit->lv, 3);
  EXPECT_EQ(unit->GetMaxLv(), 60);
  // hp holds the base value and two level gains. The 22 of the open cell are kept apart and appear
  // in TotalHp alone.
  EXPECT_EQ(unit->hp, 655 + 30 + 30);
  EXPECT_EQ(unit->TotalHp(), 715 + 22);
  EXPECT_EQ(unit->TotalPatk(), 561 + 30 + 30 + 24);
  EXPECT_EQ(unit->TotalMove(), 4);
  // Cell 3 raises this skill from level 1 to 2, and its weight has to move along with it.
  EXPECT_EQ(unit->GetActiveSkill(Kind::ActiveSpecial1)->lv, 2);
  EXPECT_EQ(unit->GetActiveSkill(Kind::ActiveSpecial1)->weight, 250) << "of level 2";
  EXPECT_EQ(unit->GetActiveSkill(Kind::ActiveNormal)->lv, 1);
  // Only the unit's own skills are found here; a joint skill needs a partner and gives null.
  EXPECT_EQ(unit->GetActiveSkill(Kind::Coop), nullptr);
  EXPECT_EQ(unit->passiveSkill.name, "満ちた灯油");
  // Created at 9, the unit is new compared with 8 but not with 9: the comparison is strict.
  EXPECT_TRUE(unit->IsNew(8));
  EXPECT_FALSE(unit->IsNew(9));
  EXPECT_LT(unit->power, unit->GetMainPower()) << "stored before the cells were applied";
  // Calculating the level again also stores the power, now with the cells.
  unit->CalculateLv();
  EXPECT_EQ(unit->power, unit->GetMainPower());
  // A unit without a master row can't be built at all, and the message names the missing id.
  EXPECT_THAT([&] { MakeUnit({.m_unit_id = 5}); }, ThrowsMessage<std::out_of_range>("not found M_unit:5"));
}

TEST_F(UnitTest, ExperienceAndLevels) {
  auto unit = MakeUnit({.m_unit_id = kTomori3});
  // The levels begin exactly at the totals: 200 is still level 2 and 201 is level 3.
  const std::pair<int32_t, int32_t> levels[] = {{0, 1}, {49, 1}, {50, 2}, {200, 2}, {201, 3}, {490, 4}};
  for (auto [exp, lv] : levels) EXPECT_EQ(unit->GetUnitLevel(exp), lv) << exp;
  // The arguments are the experience held and the amount to be added. 126 is level 2 with 76 of
  // the 151 points to level 3, which is 50 percent when cut off.
  EXPECT_EQ(unit->GetExpRate(0, 126), 50);
  EXPECT_EQ(unit->GetExpRateFloat(0, 97), 0.31f) << "47 of 151, cut off";
  // Level 3 begins at 201, so 75 are still missing.
  EXPECT_EQ(unit->GetNextExp(0, 126), 75);
  // Here the second argument is a level: the step from 2 to 3 costs 151.
  EXPECT_EQ(unit->GetNeedNextExp(0, 2), 151);
  // The list starts at level 1, so index 2 is level 3. It carries the total, not the price of the
  // step.
  EXPECT_EQ(unit->GetGrowthData().unitLvs[2].totalExp, 201);
  EXPECT_EQ(unit->GetGrowthData().unitLvs[2].patk, 30);
  unit->lv = unit->GetMaxLv();
  // At the highest level there is nothing left to gain, so all three are 0 and the sum checks them
  // together.
  EXPECT_EQ(unit->GetExpRate(0, 50) + unit->GetNextExp(0, 50) + unit->GetNeedNextExp(0, 60), 0);

  // A table that ends at level 3 while the unit may reach 60.
  Replace("m_unit_lv",
          R"([{"growthType":1,"lv":1},{"growthType":1,"lv":2,"exp":20},{"growthType":1,"lv":3,"exp":60}])");
  unit->lv = 3;
  EXPECT_EQ(unit->GetUnitLevel(500), 3);
  // Level 3 is the last row but not the unit's highest level, so the rate has no next step to use.
  // The whole table takes 20 + 60 = 80, and 100 of 80 is 125 percent.
  EXPECT_EQ(unit->GetExpRate(0, 100), 125) << "measured against the whole table";
  // The step after 3 has no row.
  EXPECT_THROW(unit->GetNeedNextExp(0, 3), std::out_of_range);
}

TEST_F(UnitTest, EvolutionTakesPiecesAndGil) {
  // The test keeps the row itself, to see that evolving writes the new unit id into it.
  auto row = std::make_shared<T_Unit>(T_Unit{.m_unit_id = kTomori3});
  PlayerUnit unit;
  unit.SetupData(row);
  unit.UpdateItem();
  const EvolutionData cost = unit.GetEvolutionData();
  EXPECT_EQ(cost.requiredLv, 60);
  EXPECT_GT(cost.usePiece, 0);
  // Gil is exact and the pieces are one short, so the limit is tried from both sides.
  player.SetupItemData({{RixDef::Item::kGilID, cost.useGil}, {200010000, cost.usePiece - 1}});
  EXPECT_FALSE(unit.IsEvolution());
  player.GetItem(200010000)->Increase(1);
  // The unit is still at level 1 although requiredLv is 60: IsEvolution looks at pieces and Gil,
  // and the level has to be compared separately.
  EXPECT_TRUE(unit.IsEvolution());
  player.GetItem(RixDef::Item::kGilID)->Consumption(1);
  EXPECT_FALSE(unit.IsEvolution());

  // Works although one Gil is missing. DoEvolve neither checks nor takes the price, so the caller
  // has to ask first.
  unit.DoEvolve();
  EXPECT_EQ(row->m_unit_id, 10004);
  EXPECT_EQ(unit.rare, 4);
  EXPECT_EQ(unit.hp, 738);
  unit.DoEvolve();
  EXPECT_TRUE(unit.IsRareMax());
  EXPECT_FALSE(unit.IsEvolution());
  // Past the highest rarity it throws, and the row keeps its last id.
  EXPECT_THROW(unit.DoEvolve(), std::out_of_range);
  EXPECT_EQ(row->m_unit_id, 10005);
}

TEST_F(UnitTest, ClassChangeKeepsTheRarity) {
  auto unit = MakeUnit({.m_unit_id = kTomori3});
  auto before = unit->GetCopy();
  const auto arms = std::make_shared<ArmsData>();
  // The arms carry the character id of their wearer, so they have to be told when it changes.
  arms->EquipArms(unit->mCharaId, unit->tUnitId);
  unit->SetArmsData(EquipmentType::Armor, arms);
  const ClassChangeData cost = unit->GetClassChangeData();
  // ASSERT, because the next line reads the first entry.
  ASSERT_EQ(cost.useitems.size(), 4u);
  EXPECT_EQ(cost.useitems[0].id, 103000111);
  EXPECT_EQ(unit->GetClassChangeMCharaId(), 1500);
  player.SetupItemData({{RixDef::Item::kGilID, cost.useGil}});
  EXPECT_FALSE(unit->CanClassChange());
  // GetItem enters an item that isn't there yet, so Increase has something to work on.
  for (const UseItem& item : cost.useitems) player.GetItem(item.id)->Increase(item.num);
  EXPECT_TRUE(unit->CanClassChange());

  unit->DoClassChange();
  EXPECT_EQ(unit->mCharaId, 1500);
  EXPECT_EQ(arms->equip_m_chara_id, 1500) << "they show who wears them";
  // 10003 becomes 15003: the new character at the same rarity 3.
  EXPECT_EQ(unit->tUnit->m_unit_id, 15003);
  EXPECT_TRUE(unit->class_change_flg);
  // 0 means that no further change exists, and DoClassChange then leaves the unit alone.
  EXPECT_EQ(unit->GetClassChangeMCharaId(), 0);
  unit->DoClassChange();
  EXPECT_EQ(unit->mCharaId, 1500) << "there is no further one";
  EXPECT_EQ(before->mCharaId, 1000);
}

TEST_F(UnitTest, ACopyStandsAlone) {
  auto unit = MakeUnit({.m_unit_id = kTomori3, .exp = 201, .completed_board_nos = {1}});
  unit->SetArmsData(EquipmentType::Armor, std::make_shared<ArmsData>());
  auto copy = unit->GetCopy();
  EXPECT_EQ(copy->GetMainPower(), unit->GetMainPower());
  // The arms are the one thing the two share: the pointers are equal.
  EXPECT_EQ(copy->armsData2, unit->armsData2);
  // The copy has sphere cells and stats of its own, so closing a cell or changing hp there must
  // not reach the original.
  copy->GetSphereData(101)->m_OpenFlg = false;
  copy->hp = 1;
  EXPECT_TRUE(unit->GetSphereData(101)->m_OpenFlg);
  EXPECT_EQ(unit->hp, 715);

  // Without a row the copy can't know which cells are open. It keeps the plain fields, so the
  // total falls back to 715, without the 22 of cell 1.
  unit->tUnit = nullptr;
  copy = unit->GetCopy();
  EXPECT_EQ(copy->TotalHp(), 715) << "without its sphere board";
  EXPECT_EQ(copy->name, "トモリ");
}

TEST_F(UnitTest, UnitsOfOthersAreRebuiltFromWhatAnAnswerCarries) {
  auto mine = MakeUnit({.id = "u1", .m_unit_id = kTomori3, .exp = 201, .completed_board_nos = {1, 2, 3}});
  auto received = Unpack<PlayerUnit>(Pack(*mine));
  ASSERT_TRUE(received);
  // The packed unit doesn't carry everything. Master rows and the player's row are set first,
  // because ReflectionOtherPlayerUnit rebuilds the skills and the sphere board from them.
  received->SetupMaster(received->mUnitId);
  received->SetupData(mine->tUnit);
  received->ReflectionOtherPlayerUnit();
  EXPECT_EQ(received->GetMainPower(), mine->GetMainPower());
  EXPECT_EQ(received->GetActiveSkill(Kind::ActiveSpecial1)->lv, 2);
  EXPECT_EQ(received->sphereDataDic.size(), mine->sphereDataDic.size());
  // Checks the written form: the order of the fields matters, and an empty row is written as null
  // instead of being left out.
  EXPECT_THAT(ToJson(PlayerUnit()),
              testing::AllOf(testing::StartsWith(R"({"uniqueCharaId":0,)"),
                             testing::HasSubstr(R"("sphereDataDic":{},"tUnit":null,"master":{)")));
}

TEST_F(UnitTest, ArmsSlots) {
  player.SetupArmsData({{.id = "a1", .m_arms_equipment_id = 1001, .equipment_type = 1, .rare = 1, .lv = 1}});
  PlayerUnit unit;
  unit.SetupData(std::make_shared<T_Unit>(T_Unit{.m_unit_id = kTomori3, .t_arms_id_1 = "a1"}));
  // Turns the ids of the row into objects by looking them up among the player's arms, so those
  // must be entered first. The unit itself needn't belong to the player.
  UnitUtility::AssociateEquipArms(unit);
  EXPECT_EQ(unit.GetAddArmsPatk(), 30);
  EXPECT_EQ(unit.TotalPatk(), 561 + 30);
  EXPECT_TRUE(unit.IsSameEquipArms(EquipmentType::Weapon, "a1"));
  // An empty id equals an empty slot only: it differs from the filled weapon slot and matches the
  // empty armor slot.
  EXPECT_FALSE(unit.IsSameEquipArms(EquipmentType::Weapon, ""));
  EXPECT_TRUE(unit.IsSameEquipArms(EquipmentType::Armor, ""));
  // The slots are 1 to 3. Any of these numbers is ignored on setting and gives null on reading,
  // and no other slot may be hit instead.
  for (int slot : {0, 4, 91}) {
    unit.SetArmsData(EquipmentType(slot), unit.armsData1);
    EXPECT_EQ(unit.GetArmsData(EquipmentType(slot)), nullptr);
  }
  EXPECT_EQ(unit.armsData2, nullptr);
  // An id that the player doesn't own is an error here, not an empty slot.
  unit.tUnit->t_arms_id_2 = "somebody else's";
  EXPECT_THROW(UnitUtility::AssociateEquipArms(unit), std::out_of_range);
}

// --- sphere board ---------------------------------------------------------------------------------------------------

class SphereTest : public UnitTest {
 protected:
  // Replaces the board with four cells whose prices are easy to add up. The cell with number 4
  // stands first in the table, so that sorting shows.
  void SetUp() override {
    UnitTest::SetUp();
    // 1 → 2 → 3, and 4 by itself.
    Replace("m_unit_board", R"([
        {"id":14,"boardType":1,"no":4,"rare":5,"addType":11,"addParam":9},
        {"id":11,"boardType":1,"no":1,"rare":1,"addType":1,"addParam":10,"nextId":12,"useGil":100,"diaOpen":1,
         "sphereRelaseItems":[{"id":7,"num":3}]},
        {"id":12,"boardType":1,"no":2,"rare":1,"addType":7,"addParam":500,"nextId":13,"useGil":20,"diaOpen":2,
         "sphereRelaseItems":[{"id":8,"num":1},{"id":7,"num":2}]},
        {"id":13,"boardType":1,"no":3,"rare":1,"addType":10,"nextId":0,"useGil":3,"diaOpen":4}])");
  }
};

TEST_F(SphereTest, TotalsCoverTheClosedWayToACell) {
  auto unit = MakeUnit({.m_unit_id = kTomori3});
  EXPECT_EQ(unit->GetSphereData(11)->m_EffectText, "HP+10");
  // A cell that raises a skill names the skill and leaves out its amount of 500.
  EXPECT_EQ(unit->GetSphereData(12)->m_EffectText, "満ちた灯油強化");
  EXPECT_EQ(unit->GetSphereData(14)->m_EffectText, "");
  EXPECT_THAT(unit->GetSphereDataArray().front()->m_Id, 11) << "by number";
  // The totals below are filled in by this call and aren't kept up to date by themselves.
  unit->CalculateTotalOpenSphere();
  const SphereData& last = *unit->GetSphereData(13);
  // To open cell 13 its closed forerunners must be opened too, so all totals run over 11, 12 and
  // 13: Gil 100 + 20 + 3 = 123, dia 1 + 2 + 4 = 7.
  EXPECT_THAT(last.TotalUnopenIds(), ElementsAre(11, 12, 13));
  EXPECT_EQ(last.TotalUseGil(), 123);
  EXPECT_EQ(last.TotalDiaOpen(), 7);
  EXPECT_EQ(last.AddTotalHp(), 10);
  EXPECT_EQ(last.AddTotalPower(), UnitUtility::CalculatePower(10, 0, 0, 0, 0, 0));
  // Equal items are added up in one entry: item 7 needs 3 + 2, item 8 needs 1.
  ASSERT_EQ(last.TotalUseItems().size(), 2u);
  EXPECT_EQ(last.TotalUseItems()[0].num, 5) << "both cells need it";

  unit->ReleaseSphere({11});
  unit->CalculateTotalOpenSphere();
  // The reference taken above still points to the same cell, and only its totals were computed
  // anew. Cell 11 is open now and drops out.
  EXPECT_THAT(last.TotalUnopenIds(), ElementsAre(12, 13));
  EXPECT_THAT(unit->GetSphereData(12)->TotalUnopenIds(), ElementsAre(12));
  EXPECT_THAT(unit->GetSphereData(11)->TotalUnopenIds(), IsEmpty());
}

TEST_F(SphereTest, ABoardThatLeadsInACircleRaisesAnError) {
  // The one cell has id 0 and leads to 0, so it is its own forerunner. Walking back along the way
  // would never end without a check.
  Replace("m_unit_board", R"([{"id":0,"boardType":1,"no":1,"rare":1,"addType":1,"nextId":0}])");
  EXPECT_THROW(MakeUnit({.m_unit_id = kTomori3})->CalculateTotalOpenSphere(), std::out_of_range);
}

TEST_F(SphereTest, OpeningCellsRaisesStatsAndSkills) {
  // The row stores cell numbers, not ids: 3 is the cell with id 13. It counts as open although the
  // cells before it are closed.
  auto unit = MakeUnit({.m_unit_id = kTomori3, .completed_board_nos = {3}});
  EXPECT_EQ(unit->GetActiveSkill(Kind::ActiveSecret)->lv, 2);
  // ReleaseSphere takes ids. 12 is valid and 99 isn't, so all ids have to be checked before the
  // first cell is opened.
  EXPECT_THROW(unit->ReleaseSphere({12, 99}), std::out_of_range);
  EXPECT_THAT(unit->tUnit->completed_board_nos, ElementsAre(3)) << "all or none";
  // The cells are noted in the order they were given, even against the direction of the way.
  unit->ReleaseSphere({12, 11});
  EXPECT_THAT(unit->tUnit->completed_board_nos, ElementsAre(3, 2, 1));
  EXPECT_EQ(unit->passiveSkill.lv, 2) << "one level, whatever the amount";
  EXPECT_EQ(unit->TotalHp(), 665);
  // Opening a cell stores the new power at once.
  EXPECT_EQ(unit->power, unit->GetMainPower());
}

TEST_F(SphereTest, ACellNeedsRarityAndPayment) {
  auto unit = MakeUnit({.m_unit_id = kTomori3});
  unit->CalculateTotalOpenSphere();
  const SphereData &last = *unit->GetSphereData(13), &rare = *unit->GetSphereData(14);
  // Enough of everything but item 8: Gil and item 7 match the totals exactly, and free and paid
  // dia together make the 7.
  player.SetupItemData(
      {{RixDef::Item::kGilID, 123}, {7, 5}, {RixDef::Item::kDiaFreeID, 3}, {RixDef::Item::kDiaPayID, 4}});
  EXPECT_FALSE(last.IsRelease()) << "item 8 is missing";
  player.GetItem(8)->Increase(1);
  EXPECT_TRUE(last.IsRelease());
  EXPECT_TRUE(last.IsDiaOpen());
  // Cell 14 costs nothing, so each payment test passes, yet it asks for rarity 5 and the unit has
  // 3.
  EXPECT_TRUE(rare.IsGil() && rare.IsItem() && rare.IsDia());
  EXPECT_FALSE(rare.IsRelease());
  EXPECT_FALSE(rare.IsDiaOpen());
  // Now 3 + 3 = 6 dia stand against a price of 7.
  player.GetItem(RixDef::Item::kDiaPayID)->Consumption(1);
  EXPECT_FALSE(last.IsDiaOpen());
}

// --- skills ---------------------------------------------------------------------------------------------------------

TEST_F(UnitTest, DescriptionsTakeTheValuesOfTheirLevel) {
  const auto describe = [](std::string pattern, std::vector<int32_t> values) {
    return SkillLevelLib::GetDescription(9, {{1, values, pattern}}, 1);
  };
  // Each %s takes the next value and %% becomes a single sign. The spare 7 is ignored.
  EXPECT_EQ(describe("%s%%の確率で%sターン", {20, 3, 7}), "20%の確率で3ターン");
  EXPECT_EQ(describe("100%%", {}), "100%");
  // Two places for values split the text into three parts, so two values are needed. Too few is an
  // error, unlike too many.
  EXPECT_THAT([&] { describe("%s%s", {1}); },
              ThrowsMessage<std::out_of_range>("levelEffects [0].effectValues.Length(=1) < descriptionArray.Length(=3) "
                                               "- 1 (skillId:9)"));
  auto unit = MakeUnit({.m_unit_id = kTomori3});
  EXPECT_EQ(unit->passiveSkill.levelEffects.size(), 6u);
  EXPECT_THAT(unit->passiveSkill.GetLevelEffect(6).effectValues, ElementsAre(40));
  EXPECT_THAT(unit->passiveSkill.GetNowLevelEffect().description, testing::HasSubstr("15"));
  // Levels count from 1, so 0 and 7 are the first numbers outside the six on either side.
  for (int lv : {0, 7}) {
    EXPECT_THAT(
        [&] { unit->passiveSkill.GetLevelEffect(lv); },
        ThrowsMessage<std::out_of_range>("_lv(=" + std::to_string(lv) + ") <= 0 || levelEffects.Length(=6) < _lv"));
  }
}

TEST_F(UnitTest, MissingSkills) {
  Replace("m_skill_passive", "[]");
  // The third skill id is 0, which means that there is none. It gives an empty skill, not null, so
  // its name can still be read.
  Replace("m_chara", R"([{"id":1000,"name":"灯","growth_type":1,"command_skill_ids":[100010,100011,0,100013]}])");
  auto unit = MakeUnit({.m_unit_id = kTomori3});
  EXPECT_EQ(unit->passiveSkill.id, 0);
  EXPECT_EQ(unit->GetActiveSkill(Kind::ActiveSpecial2)->name, "");
  // An id other than 0 without a row is an error, and the message says which skill of which
  // character is missing.
  Replace("m_skill_active", "[]");
  EXPECT_THAT(
      [&] { unit->UpdateItem(); },
      ThrowsMessage<std::out_of_range>("mSkillActive == null (skillId:100010, charaName:灯, skillKind:ActiveNormal)"));
}

TEST_F(UnitTest, ASkillKnowsItsKindAndReach) {
  ActiveSkill skill;
  skill.attackRange = 3;
  skill.impactRange = 2;
  using enum Battle::TargetKind;
  // A single target counts the attack range, an area around the unit its impact range, and a free
  // area both: 3 + 2 = 5.
  for (auto [kind, range] : {std::pair(EnemySingle, 3), std::pair(EnemyArea, 2), std::pair(EnemyAreaFree, 5)}) {
    skill.targetKind = int(kind);
    EXPECT_EQ(skill.SkillRange(), range);
  }
  for (int attribute = 0; attribute < 6; ++attribute) {
    skill.damageAttribute = attribute;
    // 1 and 3 draw on the physical stat, 2 and 4 on the magic one, and 0 and 5 on neither.
    EXPECT_EQ(skill.IsPatkDamage(), attribute == 1 || attribute == 3);
    EXPECT_EQ(skill.IsMatkDamage(), attribute == 2 || attribute == 4);
  }
  // An unknown category falls back to None, while an unknown AI category below throws.
  skill.category = 9;
  EXPECT_EQ(skill.Category(), RixDef::Skill::Category::Kind::None);
  skill.id = 4;
  skill.aiCategory = 5;
  EXPECT_THAT([&] { skill.AiCategoryId(); },
              ThrowsMessage<std::out_of_range>(
                  "Enum.IsDefined (typeof(RixDef.Skill.AiCategory.Id), aiCategory(=5)) is false(skill_id=4)"));
}

TEST_F(UnitTest, TwoUnitsHaveASkillTogether) {
  auto unit = MakeUnit({.m_unit_id = kTomori3}), partner = MakeUnit({.m_unit_id = 120003});
  partner->activeSkills[3].lv = 2;
  auto skill = unit->GetCombinationActiveSkill(partner.get());
  ASSERT_TRUE(skill);
  EXPECT_EQ(skill->name, "灯と影の往復書簡");
  EXPECT_EQ(skill->nameRuby, "ともしびとかげのおうふくしょかん");
  // Level 1 here and level 2 at the partner give a joint level of 3, whose weight stands at index
  // 2.
  EXPECT_EQ(skill->lv, 3);
  EXPECT_EQ(skill->weight, tables.GetMSkillActive(skill->id)->weights[2]);
  EXPECT_TRUE(partner->IsSpecialSkill(1000));

  // No special name exists for this pair, so the skill keeps the name of its own row.
  auto stranger = MakeUnit({.m_unit_id = 30003});
  skill = unit->GetCombinationActiveSkill(stranger.get());
  EXPECT_EQ(skill->name, tables.GetMSkillActive(skill->id)->name);
  EXPECT_FALSE(unit->GetCombinationActiveSkill(nullptr));
  // Both rows have the partner as their first character, so a match on one id would take the wrong
  // one. The pair is also found although the unit that asks stands second.
  Replace("m_special_coopskill", R"([{"m_chara_id_1":12000,"m_chara_id_2":3000,"skillname":"theirs"},
                                     {"m_chara_id_1":12000,"m_chara_id_2":1000,"skillname":"ours"}])");
  EXPECT_EQ(unit->GetCombinationActiveSkill(partner.get())->name, "ours");
  // The special row only gives the name. Without a combination there is no skill to carry it.
  Replace("m_coopskill_combination", "[]");
  EXPECT_FALSE(unit->GetCombinationActiveSkill(partner.get()));
}

// --- resistances ----------------------------------------------------------------------------------------------------

TEST_F(UnitTest, Resistances) {
  using enum RixDef::Unit::Attribute;
  using RixDef::Unit::ResistKind;
  Unit unit;
  // Entries are split by $, and an attribute may be given by name or by number: 6 is Dark.
  unit.resist = "Fire,80$6,120";
  auto own = Unit::ShapeCharaAttributeResist(unit);
  ASSERT_EQ(own.size(), 2u);
  // Below 100 is a resistance, above it a weakness, and exactly 100 is neither.
  EXPECT_EQ(own[0].resistKind(), ResistKind::Resist);
  EXPECT_EQ(own[1].attribute, Dark);
  EXPECT_EQ(own[1].resistKind(), ResistKind::Weak);
  EXPECT_EQ(AttributeResist::CalcResistKind(100), ResistKind::None);

  ArmsData arms;
  arms.addElementResist1 = 30;
  arms.addElementResist2 = 110;
  // Rates of the same attribute are joined: Fire falls from 80 by 30 to 50. Attributes that only
  // the arms have start at 100, so 110 leaves -10. Missing arms add nothing.
  auto merged =
      AttributeResist::Merge({own, Unit::ShapeArmsAttributeResist(&arms), Unit::ShapeArmsAttributeResist(nullptr)});
  ASSERT_EQ(merged.size(), 6u);
  EXPECT_EQ(merged[0].damageRate, 50);
  EXPECT_EQ(merged[1].attribute, Dark);
  EXPECT_EQ(merged[1].damageRate, 120);
  EXPECT_EQ(merged[2].damageRate, -10);
  // Merging doesn't clamp by itself, so -10 is still visible before this call raises it to 0.
  AttributeResist::ClampDamageRate(merged);
  EXPECT_EQ(merged[2].damageRate, 0);

  unit.mCharaId = 1000;  // "Bleed,70$Sleep,120"
  EXPECT_EQ(Unit::ShapeCharaDebuffResist(unit)[0].rndRate, 70);
  // A text of the unit's own takes the place of the character's: the first rate is now 10, not 70.
  unit.debuffResist = "Stone,10$Numb,20";
  EXPECT_EQ(Unit::ShapeCharaDebuffResist(unit)[0].rndRate, 10);
  EXPECT_EQ(Unit::ShapeArmsDebuffResist(&arms).size(), 8u);

  EXPECT_THAT(AttributeResist::Parse("Fire,80"), IsEmpty()) << "one alone isn't read";
  // The $ at the end leaves an empty second entry, which splits into one part where two are
  // needed.
  EXPECT_THAT([] { AttributeResist::Parse("Fire,80$"); },
              ThrowsMessage<std::invalid_argument>("token.Length(=1) != 2"));
  // Names mind the case, the rate must be a number and may not be missing, and a number like 99
  // must belong to a defined attribute.
  for (const char* text : {"fire,80$Dark,1", "Fire,x$Dark,1", "Fire,$Dark,1", "99,5$Dark,1"}) {
    EXPECT_THROW(AttributeResist::Parse(text), std::invalid_argument) << text;
  }
}

// --- parties --------------------------------------------------------------------------------------------------------

TEST_F(UnitTest, APartyShowsAUnitAndItsBuddyTogether) {
  using PartyExchage::GetValue;
  using enum PartyExchage::Type;
  Unit main, sub;
  main.hp = 1000;
  main.passiveSkill.name = "灯";
  sub.hp = 100;
  sub.passiveSkill.name = "影";
  // The buddy's 100 HP count with their share of 31, so 1000 + 31 is shown.
  EXPECT_EQ(GetValue(main, &sub, Hp), "1031");
  EXPECT_EQ(GetValue(main, nullptr, Power), std::to_string(main.GetMainPower()));
  // The buddy adds its sub power, which is not its main power.
  EXPECT_EQ(GetValue(main, &sub, Power), std::to_string(main.GetMainPower() + sub.GetSubPower()));
  EXPECT_EQ(GetValue(main, &sub, PartyExchage::Type(9)), "");
  EXPECT_EQ(PartyExchage::DisplayView(main, nullptr, Patk), "<size=12>物攻</size>\n<size=16>0</size>");
  EXPECT_EQ(PartyExchage::DisplayView(main, &sub, Skill), "灯\n影");

  // Places count from 1 and are stored with each unit. The empty id in place 2 keeps its place but
  // isn't counted, so three places hold two units.
  const TParty party{.kind = 2, .main_units = {{"u1", 1}, {"", 2}, {"u3", 3}}, .sub_units = {{"u4", 1}}};
  EXPECT_EQ(party.GetKind(), RixDef::Party::Kind::War);
  EXPECT_EQ(party.GetMainUnitTUnitId(3), "u3");
  EXPECT_EQ(party.GetMainUnitIdx("u3"), 3);
  // 0 means not found, which is possible because places start at 1.
  EXPECT_EQ(party.GetMainUnitIdx("u4"), 0);
  EXPECT_EQ(party.GetSubUnitIdx("u4"), 1);
  EXPECT_EQ(party.GetMainUnitCount(), 2);
  // Asking for a place the party doesn't have throws, whereas looking for an unknown unit doesn't.
  EXPECT_THROW(party.GetSubUnitTUnitId(2), std::out_of_range);
}

}  // namespace
}  // namespace Tessmoor::Rix
