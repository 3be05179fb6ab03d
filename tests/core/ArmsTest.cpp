// What arms give, and what it takes to raise them.
#include "core/units/ArmsUtil.h"
#include "tests/core/GameData.h"

namespace Tessmoor::Rix {
namespace {

using namespace Data;
using testing::ElementsAre;
using testing::ThrowsMessage;

// Sets up a single sword in tables small enough to trace a bonus by hand: hp is 100 times the
// rarity plus the level, and agi is 1 before any release power.
class ArmsTest : public GameDataTest {
 protected:
  void SetUp() override {
    GameDataTest::SetUp();
    Replace("m_arms_equipment", R"([{"id":1,"name":"剣","equipment_type":1,"base_rare":1,"unit_type":[1,5],
                                     "m_arms_only_for_chara_id":4}])");
    Replace("m_arms_only_for_chara", R"([{"id":4,"m_chara_base_id":1000,"add_hp":7,"add_element_resist_6":2,
                                          "m_arms_effect_id":13}])");
    // Release powers add up with the rarity: agi is 1 at rarity 1, then 1 + 5 = 6, then 6 + 100 =
    // 106.
    Replace("m_arms_release_power", R"([{"id":1,"m_arms_equipment_id":1,"release_rare":2,"add_agi":5,
                                         "add_status_ailment_resist_8":3,"m_arms_effect_id":12},
                                        {"id":2,"m_arms_equipment_id":1,"release_rare":3,"add_agi":100}])");
    std::string rows;
    for (int rare = 1; rare <= 3; ++rare) {
      for (int lv = 1; lv <= 10 * rare; ++lv) {
        M_arms_parameter row{.m_arms_equipment_id = 1, .rare = rare, .lv = lv, .hp = 100 * rare + lv, .agi = 1};
        // Only the first and third effect are set, so the gap between them must be skipped, and
        // the same effect twice must be listed twice.
        row.m_arms_effect_id_1 = row.m_arms_effect_id_3 = 12;
        // Odd levels cost 51, so that half the price is 25.5 and the rounding shows.
        row.need_lvup_mana = lv % 2 ? 51 : 50;
        rows += (rows.empty() ? "[" : ",") + ToJson(row);
      }
    }
    Replace("m_arms_parameter", rows + "]");
    Replace("m_arms_evolve_mana", R"([{"base_rare":1,"rare":2,"need_evolve_mana":11}])");
  }

  static std::shared_ptr<ArmsData> Make(int rare, int lv, int type = 1) {
    return ArmsData::Make({.id = "a", .m_arms_equipment_id = 1, .equipment_type = type, .rare = rare, .lv = lv});
  }
  static std::vector<int32_t> Effects(const ArmsData& arms) {
    std::vector<int32_t> ids;
    for (const auto& effect : arms.activate_m_arms_effect_array) ids.push_back(effect->id);
    return ids;
  }
};

TEST_F(ArmsTest, BonusesDependOnWearerAndRarity) {
  auto arms = Make(1, 4);
  EXPECT_THAT(arms->unit_type, ElementsAre(1, 5));
  EXPECT_EQ(arms->AddHp(), 104);
  EXPECT_EQ(arms->AddAgi(), 1);
  EXPECT_THAT(Effects(*arms), ElementsAre(12, 12));
  // The wearer 1000 is the one the sword is made for: 104 + 7 = 111 hp, and effect 13 joins in.
  // Calculating again for 2000 must start afresh and give 104, not build on the last result.
  arms->CalculateParameter(1000);
  EXPECT_EQ(arms->AddHp(), 111);
  EXPECT_EQ(arms->GetAddElementResist(RixDef::Unit::Attribute::Dark), 2);
  EXPECT_THAT(Effects(*arms), ElementsAre(12, 12, 13));
  EXPECT_EQ(arms->GetArmsPower(), UnitUtility::CalculatePower(111, 0, 0, 0, 0, 1));
  arms->CalculateParameter(2000);
  EXPECT_EQ(arms->AddHp(), 104);
  EXPECT_THAT(arms->GetMArmsEffectIdList(), ElementsAre(12, 13)) << "whoever wears them";

  arms = Make(2, 1);
  EXPECT_EQ(arms->AddAgi(), 6);
  EXPECT_EQ(arms->GetAddStatusAilmentResist(RixDef::Battle::DebuffStatusCategory::Numb), 3);
  // The values just outside the range at either end, 0 and 7, have to throw instead of returning a
  // bonus.
  for (int attribute : {0, 7}) {
    EXPECT_THAT([&] { arms->GetAddElementResist(RixDef::Unit::Attribute(attribute)); },
                ThrowsMessage<std::out_of_range>("attribute(=" + std::to_string(attribute) + ") is error"));
  }
  EXPECT_THAT([&] { arms->GetAddStatusAilmentResist(RixDef::Battle::DebuffStatusCategory(9)); },
              ThrowsMessage<std::out_of_range>("category(=9) is error"));
}

TEST_F(ArmsTest, LevelsCostManaUpToTheHighest) {
  auto arms = Make(1, 8);
  const ArmsData::Campaign half{.discount_price_rate = 0.5f};
  EXPECT_EQ(arms->GetMaxLv(), 10);
  // Five levels are asked for but only two are left up to 10, so just one step of 50 and one of 51
  // are charged.
  EXPECT_EQ(arms->GetNeedLvUpMana(5, nullptr), 50 + 51);
  EXPECT_EQ(arms->GetNeedLvUpMana(5, &half), 25 + 26) << "each step is rounded up";
  EXPECT_FALSE(arms->CanLvUp(100, 5, nullptr));
  EXPECT_TRUE(arms->CanLvUp(101, 5, nullptr));
  EXPECT_EQ(arms->DoLvUp(5, nullptr), 101);
  EXPECT_EQ(arms->lv, 10);
  EXPECT_EQ(arms->AddHp(), 110);
  EXPECT_FALSE(arms->CanLvUp(1000, 1, nullptr));
  EXPECT_EQ(arms->DoLvUp(1, nullptr), 0);

  // The highest level is ten times the rarity up to 5, even though the table here ends at rarity
  // 3. Rarity 6 and evolve materials stay at level 1.
  EXPECT_EQ(Make(5, 1)->GetMaxLv(), 50);
  EXPECT_EQ(Make(6, 1)->GetMaxLv(), 1);
  EXPECT_EQ(Make(3, 1, int(EquipmentType::EvolveMaterial))->GetMaxLv(), 1);
}

TEST_F(ArmsTest, EvolutionTakesAsManyOfItsRarity) {
  auto arms = Make(2, 20);
  // At rarity 2 it takes exactly two materials of rarity 2 and 11 mana. One too few, one too many
  // or one of another rarity is refused, as is a sword below its highest level.
  const struct {
    int mana;
    std::vector<int32_t> materials;
    bool can;
  } cases[] = {{11, {2, 2}, true}, {10, {2, 2}, false}, {11, {2}, false}, {11, {2, 2, 2}, false}, {11, {2, 1}, false}};
  for (const auto& [mana, materials, can] : cases) EXPECT_EQ(arms->CanEvolve(mana, materials, nullptr), can);
  EXPECT_FALSE(Make(2, 19)->CanEvolve(99, {2, 2}, nullptr));
  const ArmsData::Campaign half{.discount_price_rate = 0.5f};
  // Half of 11 is 5.5, rounded up to 6.
  EXPECT_EQ(arms->DoEvolve(&half), 6);
  EXPECT_EQ(arms->rare, 3);
  // Evolving keeps the level: 300 + 20.
  EXPECT_EQ(arms->AddHp(), 320);
  EXPECT_EQ(arms->AddAgi(), 106);
  EXPECT_EQ(Make(2, 1, int(EquipmentType::EvolveMaterial))->GetEvolveNeedMana(nullptr), 0);
}

TEST_F(ArmsTest, WearersAndTheBox) {
  auto arms = Make(1, 1);
  arms->EquipArms(1000, "u1");
  EXPECT_TRUE(arms->is_equipped);
  arms->RemoveArms();
  EXPECT_FALSE(arms->is_equipped);
  EXPECT_EQ(arms->equip_m_chara_id, 0);

  player.SetupArmsData({{.id = "a"}, {.id = "b"}});
  // Owned before capacity, which is 0 for this player.
  EXPECT_EQ(ArmsUtil::GetArmsCapacityText(), "2/0");
  // Arms without a known equipment give no bonus, but an id that the player doesn't own throws.
  EXPECT_EQ(player.GetArmsData("a")->AddHp(), 0) << "arms that no table knows";
  EXPECT_THROW(player.GetArmsData("c"), std::out_of_range);
}

}  // namespace
}  // namespace Tessmoor::Rix
