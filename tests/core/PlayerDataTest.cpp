// What the player owns: merges of later answers, worn arms, parties, currencies, sorted lists.
#include "core/player/UnitSortFilters.h"
#include "tests/core/GameData.h"

namespace Tessmoor::Rix {
namespace {

using namespace Data;
using namespace RixDef::Item;
using namespace SortFilterUtility;
using testing::ElementsAre;
using testing::IsEmpty;

// Adds the sample start account to the tables. It is only read into start; each test enters the
// parts it needs, in the order it wants to try.
class PlayerDataTest : public GameDataTest {
 protected:
  void SetUp() override {
    // The tables come first, since units look up their master rows when they are entered.
    GameDataTest::SetUp();
    // value() throws if the account can't be parsed, which fails the test here instead of later
    // with empty lists.
    start = FromJson<CommonData>(ReadSample("player/company.json")).value();
  }
  /// "weapon armor accessory" of a unit, "-" for an empty slot.
  std::string Worn(const std::string& tUnitId) {
    std::string ids;
    // Each of the three slots ends with a blank, so a text has one at its end too and two units
    // can be joined directly.
    for (const auto& arms : player.GetPlayerUnit(tUnitId)->armsData()) ids += (arms ? arms->t_arms_id : "-") + " ";
    return ids;
  }
  // Returns a copy, so a test may change the row without touching start. The id must exist,
  // because the result of the search is dereferenced unchecked.
  T_Arms ArmsRow(const std::string& id) { return *std::ranges::find(*start.tArms, id, &T_Arms::id); }

  CommonData start;
};

TEST_F(PlayerDataTest, UnitsWearTheirArmsWhateverComesFirstAndAfterEveryMerge) {
  // Arms come before their wearers here, while the next test enters the units first. Both orders
  // have to link them.
  player.SetupArmsData(*start.tArms);
  player.SetupUnitData(*start.tUnit);
  EXPECT_EQ(Worn("u1"), "a1 a5 a8 ");
  EXPECT_EQ(Worn("u2"), "a2 - - ");
  const int32_t patk = player.GetPlayerUnit("u1")->TotalPatk();

  // Entering the same data again must link the arms anew without counting their bonus twice, so
  // the total stays the same.
  player.SetupArmsData(*start.tArms);
  player.InsertOrUpdateUnitData({start.tUnit->front()});
  EXPECT_EQ(Worn("u1"), "a1 a5 a8 ");
  EXPECT_EQ(player.GetPlayerUnit("u1")->TotalPatk(), patk);

  T_Arms moved = ArmsRow("a1");
  // The row of the arms names the wearer. With u6 in it, a1 leaves u1 and appears at u6 in a
  // single merge.
  moved.equip_t_unit_id = "u6";
  T_Arms lost = ArmsRow("a9");
  // A wearer who doesn't exist is no error; the arms just hang on nobody.
  lost.equip_t_unit_id = "nobody";
  player.InsertOrUpdateArmsData({moved, lost});
  EXPECT_EQ(Worn("u1") + Worn("u6") + Worn("u4"), "- a5 a8 a1 - - a4 - - ");
  // Unknown ids are passed over. Only a5 goes, so the count falls by one and its slot becomes
  // empty.
  player.DeleteArmsData({"a5", "unknown"});
  EXPECT_EQ(Worn("u1"), "- - a8 ");
  EXPECT_EQ(player.HaveArmsCount(), int32_t(start.tArms->size()) - 1);
}

TEST_F(PlayerDataTest, EquippingTakesTheArmsFromTheirOldWearer) {
  player.SetupUnitData(*start.tUnit);
  player.SetupArmsData(*start.tArms);
  // a2 is still worn by u2. It moves to u1, leaves a gap at u2, and a1, which it displaces,
  // becomes free.
  player.EquipArms("u1", 1, "a2");
  EXPECT_EQ(Worn("u1") + Worn("u2"), "a2 a5 a8 - - - ");
  EXPECT_FALSE(player.GetArmsData("a1")->is_equipped);
  EXPECT_EQ(player.GetArmsData("a2")->equip_t_unit_id, "u1");
  // Putting on what is already worn changes nothing, and an empty id clears the slot.
  player.EquipArms("u1", 1, "a2");
  player.EquipArms("u1", 2, "");
  EXPECT_EQ(Worn("u1"), "a2 - a8 ");
  // The unknown id has to be noticed before the old arms are taken off.
  EXPECT_ANY_THROW(player.EquipArms("u1", 1, "unknown"));
  EXPECT_EQ(Worn("u1"), "a2 - a8 ") << "an error changes nothing";
  // Links everything again from the stored rows. The same result shows that equipping keeps rows
  // and objects in step.
  player.AssociateEquipArms();
  EXPECT_EQ(Worn("u1"), "a2 - a8 ");
}

TEST_F(PlayerDataTest, ItemsAreEnteredWhenAskedForAndCountedAbsolutely) {
  player.SetupItemData({{kGilID, 123456789}, {kDiaPayID, 20}, {kDiaFreeID, 4}});
  // Gil is cut off at 99999999 when it is read.
  EXPECT_EQ(items.GetGil(), 99999999);
  EXPECT_EQ(items.GetDia(), 24);
  // Spending more than there is raises an error and must not create the item on the way.
  EXPECT_ANY_THROW(items.ConsumptionFreeExp(1));
  EXPECT_FALSE(player.ExsistItem(kFreeExpID));
  EXPECT_EQ(items.GetFreeExp(), 0);
  items.IncreaseFreeExp(7);
  items.ConsumptionFreeExp(2);
  EXPECT_EQ(items.GetFreeExp(), 5);
  // An answer carries the new count, not a difference: Gil becomes 50, and 50 - 8 leaves 42.
  player.InsertOrUpdateItemData({{kGilID, 50}, {kManaID, 9}});
  items.ConsumptionGil(8);
  EXPECT_EQ(items.GetGil(), 42);
  std::vector<int32_t> ids;
  for (const auto& item : player.GetAllItem()) ids.push_back(item->MItemId());
  // Items keep the order in which they were entered. Free experience came in before mana, and the
  // repeated Gil keeps its first place.
  EXPECT_THAT(ids, ElementsAre(kGilID, kDiaPayID, kDiaFreeID, kFreeExpID, kManaID));
  EXPECT_EQ(player.GetPlayerItemByItemType({kTypeMana}).at(0)->Num(), 9);

  // Free dia goes first and paid dia covers the rest: with 4 free and 20 paid, spending 10 leaves
  // 0 and 14. With 30 free the paid ones stay untouched. If both together don't suffice, as 4 and
  // 5 for 10, both end at 0.
  const struct {
    int32_t free, paid, spent, freeLeft, paidLeft;
  } cases[] = {{4, 20, 10, 0, 14}, {30, 20, 10, 20, 20}, {4, 5, 10, 0, 0}};
  for (const auto& c : cases) {
    player.SetupItemData({{kDiaPayID, c.paid}, {kDiaFreeID, c.free}});
    items.ConsumptionDia(c.spent);
    EXPECT_EQ(items.GetDiaFree(), c.freeLeft);
    EXPECT_EQ(items.GetDiaPay(), c.paidLeft);
  }
}

TEST_F(PlayerDataTest, APartyFromAnAnswerReplacesThePlacesThatBothHave) {
  using enum RixDef::Party::Kind;
  // Place 2 of the main units and place 5 of the sub units exist in the start party; main place 9
  // doesn't.
  const TParty other{.kind = 1, .no = 1, .main_units = {{"x", 2}, {"y", 9}}, .sub_units = {{"z", 5}}};
  player.UpdateUserPartyDic(other);
  EXPECT_TRUE(player.GetPartyDataDicDic().empty()) << "before they are loaded";
  player.SetupPartyData({start.tParty->front(), {.kind = 7, .no = 1}});
  player.UpdateUserPartyDic(other);
  // The party keeps u1 in place 1, takes x and z, and drops y, whose place it lacks. So it still
  // has five main places.
  const TParty& party = player.GetPartyDataDicDic().at(Default).at(1);
  EXPECT_EQ(party.GetMainUnitTUnitId(1) + party.GetMainUnitTUnitId(2) + party.GetSubUnitTUnitId(5), "u1xz");
  EXPECT_EQ(party.main_units.size(), 5u);
  // The kind has its entry even without parties; at() would throw otherwise.
  EXPECT_TRUE(player.GetPartyDataDicDic().at(War).empty());
  // A number that isn't there yet is entered as a new party.
  player.UpdateUserPartyDic({.kind = 2, .no = 3});
  EXPECT_EQ(player.GetPartyDataDicDic().at(War).at(3).no, 3);
}

TEST_F(PlayerDataTest, UnitsAreFilteredAndSortedWithTiesByCharacter) {
  const struct {
    const char* id;
    int64_t chara;
    int32_t rare, role, lv, hp;
  } units[] = {{"a", 30, 3, 1, 5, 100},
               {"b", 10, 5, 2, 5, 300},
               {"c", 20, 3, 8, 9, 200},
               {"d", 5, 6, 1, 1, 1},
               {"e", 20, 3, 1, 5, 50}};
  for (const auto& u : units) {
    // Any valid unit id will do, since the values that matter are written over it next. They last
    // as long as nothing updates the unit from its tables again.
    player.InsertOrUpdateUnitData({{.id = u.id, .m_unit_id = 10001}});
    PlayerUnit& unit = *player.GetPlayerUnit(u.id);
    unit.mCharaId = u.chara, unit.rare = u.rare, unit.role = u.role, unit.lv = u.lv, unit.hp = u.hp;
  }
  const auto list = [&](SortType type, SortOrder order, UnitFilterFlag flags) {
    std::string ids;
    for (const std::string& id : player.GetSortAndFilterTUnitIdList(type, order, flags)) ids += id;
    return ids;
  };
  using enum SortType;
  // Without a known sort type the units stay in the order they were entered. d is missing here and
  // below because no filter flag covers its rarity of 6.
  EXPECT_EQ(list(SortType(0), SortOrder::Asc, UnitFilterFlag::All), "abce");
  // a, b and e share level 5 and follow by character id: b with 10, e with 20, a with 30.
  EXPECT_EQ(list(Level, SortOrder::Asc, UnitFilterFlag::All), "beac");
  // Only the level is turned round. The tie still runs upwards, so a reversed ascending list,
  // "caeb", would be wrong.
  EXPECT_EQ(list(Level, SortOrder::Desc, UnitFilterFlag::All), "cbea");
  EXPECT_EQ(list(Hp, SortOrder::Desc, UnitFilterFlag::All), "bcae");
  EXPECT_EQ(list(Rare, SortOrder::Desc, UnitFilterFlag::All), "bcea") << "c and e keep their order";
  // Rarity and role are two conditions that must both hold. c alone has rarity 3 and role 8.
  EXPECT_EQ(list(Rare, SortOrder::Asc, UnitFilterFlag::Rare3 | UnitFilterFlag::Role8), "c");
  // A group without any flag lets nothing through: all rarities but no role give an empty list.
  EXPECT_EQ(list(Rare, SortOrder::Asc, UnitFilterFlag::AllRare), "");
}

TEST_F(PlayerDataTest, ArmsAreFilteredByWhoCanWearThem) {
  // Stats are left at their defaults, so sorting by one of them leaves every pair tied and shows
  // the order behind it.
  const auto make = [](std::string id, int32_t kind, int32_t type, int32_t rare, std::vector<int32_t> roles) {
    auto arms = std::make_shared<ArmsData>();
    arms->t_arms_id = std::move(id), arms->m_arms_equipment_id = kind, arms->equipment_type = type;
    arms->rare = rare, arms->unit_type = std::move(roles);
    return arms;
  };
  const std::vector all = {make("a", 9, 1, 2, {1, 2}), make("b", 8, 91, 2, {8}), make("c", 7, 3, 1, {3}),
                           make("d", 6, 2, 5, {}), make("e", 5, 4, 5, {1})};
  const auto list = [&](SortType type, SortOrder order, ArmsFilterFlag flags) {
    return DataManager::GetSortAndFilterTArmsIdList(all, type, order, flags);
  };
  using enum ArmsFilterFlag;
  // Sorting by Move puts rarity first: a and b with 2 stand before c with 1. Between a and b the
  // lower equipment id decides, 8 before 9.
  EXPECT_THAT(list(SortType::Move, SortOrder::Desc, All), ElementsAre("b", "a", "c"));
  // One shared role is enough: a has roles 1 and 2 and passes through Role2. Under Hp the ties go
  // by equipment id alone, so c with 7 precedes a with 9 despite its lower rarity.
  EXPECT_THAT(list(SortType::Hp, SortOrder::Desc, AllRare | Role2 | Role3 | AllType), ElementsAre("c", "a"));
  EXPECT_THAT(list(SortType::Hp, SortOrder::Desc, AllRare | AllRole | Type91), ElementsAre("b"));
  // As with units, a missing role group means that nothing fits, not that everything does.
  EXPECT_THAT(list(SortType::Hp, SortOrder::Desc, AllRare | AllType), IsEmpty());
}

TEST_F(PlayerDataTest, TheArchiveSortsByCharacter) {
  auto unit = MakeUnit({.id = "u", .m_unit_id = 10003});
  unit->clearedStoryNum = 4;
  unit->getFlg = true;
  using enum ArchiveCharaStoryBookSortFilter::SortType;
  EXPECT_EQ(ArchiveCharaStoryBookSortFilter::GetName(ClearedStoryNum), "クリア数");
  EXPECT_EQ(ArchiveCharaStoryBookSortFilter::GetSortValue(*unit, ClearedStoryNum), 4);
  // The archive sorts by the base rarity of the character, not by the rarity the player's unit has
  // reached.
  EXPECT_EQ(ArchiveCharaStoryBookSortFilter::GetSortValue(*unit, Rare), tables.GetMChara(1000)->base_rare);
  // This number gives the value 0 instead of an error.
  EXPECT_EQ(CharaQuestUnitSortFilter::GetSortValue(*unit, CharaQuestUnitSortFilter::SortType(3)), 0);
  // The filter works on numbers, so the flag becomes 1.
  EXPECT_EQ(ArchiveUnitSortFilter::GetFilterValue(*unit, ArchiveUnitSortFilter::FilterType::GetFlg), 1);
}

}  // namespace
}  // namespace Tessmoor::Rix
