// The master tables in memory: which row a lookup finds, and what it says without one.
#include "core/player/PlayerItem.h"
#include "core/units/ItemUtil.h"
#include "tests/core/GameData.h"

namespace Tessmoor::Rix {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Keeps the order of the rows, so a comparison checks the sorting as well as the choice.
template <class T>
auto Ids(const MasterRows<T>& rows) {
  std::vector<int64_t> ids;
  for (const auto& row : rows) ids.push_back(row->id);
  return ids;
}

class MasterDataTest : public GameDataTest {};

TEST_F(MasterDataTest, IsLoadedWithAllTablesAndRowsOutliveThem) {
  EXPECT_EQ(tables.AllMasterDataCount(), 29);
  EXPECT_EQ(tables.Tables()[0]->name, "m_item");
  EXPECT_EQ(tables.Tables()[27]->name, "m_battle_fieldsize");
  EXPECT_TRUE(tables.IsLoaded());
  MasterTableBase& story = *tables.FindTable("m_story");
  // A text that can't be parsed is refused as a whole and the table counts as loaded as before.
  EXPECT_FALSE(story.ReadJson("[{"));
  EXPECT_TRUE(tables.IsLoaded()) << "a damaged text changes nothing";
  // One cleared table is enough for the whole set to count as not loaded.
  story.Clear();
  EXPECT_FALSE(tables.IsLoaded());
  EXPECT_TRUE(story.ReadJson("[]"));
  EXPECT_TRUE(tables.IsLoaded()) << "an empty table is loaded too";

  // The returned pointer shares ownership of the row. That is why the name can still be read after
  // ReleaseAll, while a new lookup of the same id finds nothing.
  const auto chara = tables.GetMChara(1000);
  tables.ReleaseAll();
  EXPECT_FALSE(tables.IsLoaded());
  EXPECT_EQ(chara->name, "トモリ");
  EXPECT_EQ(tables.GetMChara(1000), nullptr);
  EXPECT_THAT(tables.GetMCharaAll(), IsEmpty());
  EXPECT_THAT(tables.GetMUnitLevelList(1), IsEmpty());
  EXPECT_EQ(tables.GetMUnitLevel(1, 2), nullptr);
  EXPECT_EQ(tables.GetSpecialCoopskillName(1000), "");
  EXPECT_FALSE(tables.IsDuplicationBaseChara(1000, 1500));
  // These two lookups answer with a default row full of zeros where the others give null. Their
  // callers have to look at the fields, since a test for null would never notice the missing row.
  EXPECT_EQ(tables.GetMSkillPassive(5)->mSkillType, 0);
  EXPECT_EQ(tables.GetMUnitClassChange(5)->afterMCharaId, 0);
}

TEST_F(MasterDataTest, TheFirstRowInTheTableWins) {
  // Id 7 stands there twice. The lookup gives the earlier row, but the full list keeps both, so
  // its size is 3.
  Replace("m_item", R"([{"id":7,"name":"first"},{"id":7,"name":"second"},{"id":3,"name":"third"}])");
  EXPECT_EQ(tables.GetMitem(7)->name, "first");
  EXPECT_EQ(tables.GetMItemAll().size(), 3u);

  // Rarity 2 at level 3 fits ids 2 and 3, and the earlier one wins. Rarity and level must both
  // match, so rarity 1 finds nothing.
  Replace("m_arms_sell", R"([{"id":1,"rare":2,"lv":1},{"id":2,"rare":2,"lv":3},{"id":3,"rare":2,"lv":3}])");
  EXPECT_EQ(tables.GetMArmsSell(2, 3)->id, 2);
  EXPECT_EQ(tables.GetMArmsSell(1, 3), nullptr);

  EXPECT_EQ(tables.GetmUnitByMCharaIdAndRare(1000, 4)->id, 10004);
  EXPECT_EQ(tables.GetmUnitByMCharaIdAndRare(1000, 6), nullptr);
  EXPECT_EQ(tables.GetMArmsParameter(1001, 1, 10)->lv, 10);
  // Levels must match exactly. One past the last level gives null, not the row of level 10.
  EXPECT_EQ(tables.GetMArmsParameter(1001, 1, 11), nullptr);
}

TEST_F(MasterDataTest, ListsComeInTheirOrderAndKeepTies) {
  Replace("m_unit_lv", R"([{"id":1,"growthType":1,"lv":3},{"id":2,"growthType":2,"lv":1},{"id":3,"growthType":1,"lv":1},
                           {"id":4,"growthType":1,"lv":3},{"id":5,"growthType":1,"lv":2}])");
  // Rows of growth type 1 sorted by level: id 3 has level 1, id 5 level 2, and ids 1 and 4 both
  // level 3. The tie keeps the order of the table, which needs a stable sort.
  EXPECT_THAT(Ids(tables.GetMUnitLevelList(1)), ElementsAre(3, 5, 1, 4));
  EXPECT_EQ(tables.GetMUnitLevel(1, 3)->id, 1);

  Replace("m_chara", R"([{"id":1500,"base_id":1,"m_item_id":9},{"id":1000,"base_id":1,"m_item_id":9},{"id":2000}])");
  // By base id the characters come in ascending order, by soul item in the order of the table. The
  // rows put 1500 before 1000 so that the two differ.
  EXPECT_THAT(tables.GetMCharaIdsByBaseId(1), ElementsAre(1000, 1500));
  EXPECT_THAT(tables.GetMCharaIdsBySoulItemId(9), ElementsAre(1500, 1000));
  EXPECT_TRUE(tables.IsDuplicationBaseChara(1500, 1000));
  EXPECT_FALSE(tables.IsDuplicationBaseChara(1500, 2000));
}

TEST_F(MasterDataTest, ListsByIdsFollowTheTable) {
  // The table is walked, not the list of ids. So 13, asked for twice, comes once, the unknown 999
  // is left out, and the order is that of the rows.
  const int32_t ids[] = {13, 11, 13, 999};
  EXPECT_THAT(Ids(tables.GetMArmsEffectListById(ids)), ElementsAre(11, 13));
  const int32_t stages[] = {10010103, 10010101};
  EXPECT_THAT(Ids(tables.GetMQuestStages(stages)), ElementsAre(10010101, 10010103));
  EXPECT_THAT(Ids(tables.GetMQuestEpisodesByChapterId(1001)), ElementsAre(100101, 100102, 100103));
}

TEST_F(MasterDataTest, PairsOfSkillsAndCharacters) {
  // The order of the two types matters: 1 with 2 and 2 with 1 are different rows.
  Replace("m_coopskill_combination", R"([{"id":1,"secret_command_type_1":1,"secret_command_type_2":2},
                                         {"id":2,"secret_command_type_1":2,"secret_command_type_2":1}])");
  EXPECT_EQ(tables.GetMCoopskillCombination(1, 2)->id, 1);
  EXPECT_EQ(tables.GetMCoopskillCombination(2, 1)->id, 2);
  EXPECT_THAT(Ids(tables.GetMSpecialCoopskillListByMCharaId1(1500)), ElementsAre(11, 13));
  // The two columns are searched apart. Being first in a pair doesn't make 1500 second in another,
  // so whoever wants all pairs of a character has to ask both.
  EXPECT_THAT(tables.GetMSpecialCoopskillListByMCharaId2(1500), IsEmpty());
  EXPECT_EQ(tables.GetSpecialCoopskillName(12000), "灯と影の往復書簡");
}

TEST_F(MasterDataTest, RewardsAreNamedByTheTableOfTheirType) {
  using namespace Data;
  using namespace RixDef::Item;
  EXPECT_EQ(ItemUtil::GetItemName(kGilID), "ギル");
  // For characters the id is that of the unit, not of the character. 10004 is character 1000 at
  // rarity 4, so the name comes from the character and the rarity from the unit.
  EXPECT_EQ(ItemUtil::GetItemName(10004, kTypeChara), "トモリ");
  EXPECT_EQ(ItemUtil::GetRare(10004, kTypeChara), 4);
  EXPECT_EQ(ItemUtil::GetSort(10004, kTypeChara), tables.GetMChara(1000)->archive_sort_id);
  EXPECT_EQ(ItemUtil::GetItemName(1001, kTypeArms), "門番の鉄剣");
  EXPECT_EQ(ItemUtil::GetSort(1001, kTypeArms), 0);
  // An id unknown to its table gives an empty name and a rarity of 0.
  EXPECT_EQ(ItemUtil::GetItemName(5, kTypeArms), "");
  EXPECT_EQ(ItemUtil::GetRare(5, kTypeKizuna), 0);
  // The last digit of a soul item's id doesn't count: 200010000 to 200010009 all lead to character
  // 1000.
  for (int digit = 0; digit < 10; ++digit) EXPECT_EQ(ItemUtil::GetMCharaIdFromCharaSoulId(200010000 + digit), 1000);

  PlayerItem item;
  // Without a given type, the type is found through the item's id. The Init with a type below
  // takes that type as it stands, even where it disagrees with the id.
  item.Init(T_Item{kManaID, 3});
  EXPECT_EQ(item.GetItemType(), kTypeMana);
  // The item itself doesn't stop at zero: 3 - 5 leaves -2.
  item.Consumption(5);
  EXPECT_EQ(item.Num(), -2);
  item.Init(kTypeArms, kManaID, 1);
  EXPECT_EQ(item.GetItemType(), kTypeArms);
}

}  // namespace
}  // namespace Tessmoor::Rix
