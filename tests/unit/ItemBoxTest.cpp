/*
 * Checks the item screen against a player whose items the test sets itself. The items go into
 * DataManager before the scene opens, then the rows of each tab are read back as one line of text,
 * so that choice, order and counts are compared together. The last test works on a tab directly
 * and shows that its rows survive a reset and are filled again.
 */
#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "tests/present/Screens.h"
#include "unit/ItemManager.h"
#include "unit/ItemNode.h"
#include "unit/ItemTab.h"

namespace Tessmoor::Rix::Item {
namespace {

class ItemBoxTest : public PresentScreens {
 protected:
  /// The player has these alone.
  void OpenWith(const std::vector<Data::T_Item>& items) {
    // Must come before the scene opens, since the tabs are filled from this data.
    DataManager::Instance()->SetupItemData(items);
    Open(SCENE::Item);
  }
  static std::vector<ItemNode*> Rows(const std::string& tab) {
    return At("TabContents/" + tab).GetAllBelow<ItemNode>();
  }
  /// "id×count" for each row.
  static std::string Shown(const std::string& tab) {
    std::string text;
    for (ItemNode* row : Rows(tab)) {
      text += std::to_string(row->playerItem().MItemId()) + "×" + row->Find<Text>("HaveText")->GetText() + " ";
    }
    return text;
  }
  /// The tabs whose pages can be seen.
  static std::string OpenTabs() {
    std::string open;
    for (const auto& [name, tab] : AllOf<ItemObject::Tab>()) {
      // The pages of closed tabs stay in the scene with their canvas off, so their rows can be
      // read without a tap.
      if (At("TabContents/" + std::string(name)).Get<Canvas>()->IsEnabled()) open += std::string(name) + " ";
    }
    return open;
  }
};

TEST_F(ItemBoxTest, EachTabHasItsItemsInTheirOrder) {
  using namespace RixDef::Item;
  constexpr int32_t kSphere = 102000103, kManaUp = 101000014, kGilUp = 101000015, kPiece = 200010000;
  // Given out of order on purpose: the rows below come by id. Spheres are listed even at ×0,
  // whereas the other tab leaves out kManaUp, of which there are none, and both kGilID and
  // kDiaFreeID.
  OpenWith({{kPiece, 60}, {kGilID, 7}, {kGilUp, 1}, {kManaUp, 0}, {kDiaFreeID, 9}, {kSphere, 13}, {kQuestSkipID, 2}});
  Shot("items");
  EXPECT_EQ(OpenTabs(), "SphereTab ");
  EXPECT_THAT(Shown("SphereTab"), testing::StartsWith("102000101×0 102000102×0 102000103×13 102000104×0 "));
  EXPECT_EQ(Rows("SphereTab").size(), 20u);
  EXPECT_EQ(Rows("OrbTab").size(), 17u);
  EXPECT_EQ(Shown("PieceTab"), "200010000×60 ");
  EXPECT_EQ(Shown("OtherTab"), "101000012×2 101000015×1 ");
  EXPECT_FALSE(IsSeen("SphereTab/NoticeText"));
  EXPECT_FALSE(IsSeen("TabContents/PieceTab/NoticeText"));

  Tap("Tabs/OtherTab");
  Step(5);
  EXPECT_EQ(OpenTabs(), "OtherTab ");
  Shot("items_other");
  Tap(Rows("OtherTab").at(0)->GetNode());
  ASSERT_TRUE(Until([] { return ModalManager::Instance()->ItemModal()->IsShow(); }));
  EXPECT_EQ(ModalManager::Instance()->ItemModal()->Find<Text>("Contents/Have/Text")->GetText(), "2");
}

TEST_F(ItemBoxTest, AnEmptyTabSaysSo) {
  OpenWith({{RixDef::Item::kGilID, 7}});
  for (const std::string tab : {"PieceTab", "OtherTab"}) {
    Tap("Tabs/" + tab);
    Settle();
    EXPECT_TRUE(IsSeen("TabContents/" + tab + "/NoticeText")) << tab;
  }
  EXPECT_EQ(Shown("PieceTab") + Shown("OtherTab"), "");
}

TEST_F(ItemBoxTest, RowsAreDrawnAnewAndUsedAgain) {
  constexpr int32_t kPiece = 200010000;
  OpenWith({{kPiece, 60}});
  ItemNode* row = Rows("PieceTab").at(0);
  Data::PlayerItem fewer;
  fewer.Init(RixDef::Item::kTypeSoul, kPiece, 5);
  // Changes the row alone; DataManager still has 60, which is what Setup brings back below.
  row->SetItem(fewer);
  ItemManager::Instance()->UpdateItem();
  EXPECT_EQ(Shown("PieceTab"), "200010000×5 ");

  ItemTab& tab = *At("TabContents/PieceTab").Get<ItemTab>();
  tab.ResetItem();
  EXPECT_EQ(Shown("PieceTab"), "");
  ASSERT_TRUE(Run(tab.Setup()));
  EXPECT_EQ(Shown("PieceTab"), "200010000×60 ");
  // The same node as before the reset: the tab takes its old row again instead of making another.
  EXPECT_EQ(Rows("PieceTab").at(0), row);
}

}  // namespace
}  // namespace Tessmoor::Rix::Item
