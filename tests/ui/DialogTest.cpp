// The dialogs that lists and shops open: sorting, filters, costs, items.
#include "app/TransitionSceneManager.h"
#include "tests/ui/Widgets.h"
#include "ui/ArmsSortFilterModal.h"
#include "ui/FilterModalObject.h"
#include "ui/ItemListModalObject.h"
#include "ui/ItemListNode.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "ui/UnitSortFilterModal.h"

namespace Tessmoor::Rix {
namespace {

using SortFilterUtility::ArmsFilterFlag;
using SortFilterUtility::SortType;
using SortFilterUtility::UnitFilterFlag;

class DialogTest : public WidgetTest {
 protected:
  // Finds the button at any depth, so the tests do not depend on how a dialog is laid out.
  void TapIn(const Component& dialog, const std::string& name) { Tap(*dialog.GetNode().FindDeep(name)); }
  /// Not greyed out.
  static bool IsLit(const Component& dialog, const std::string& name) {
    return dialog.GetNode().FindDeep(name)->Get<ButtonExtension>()->normal.Get() == Color::White();
  }
  ModalManager& dialogs() { return *ModalManager::Instance(); }
};

TEST_F(DialogTest, AFullGroupNarrowsToTheTappedFlagAndNoGroupRunsEmpty) {
  auto& dialog = *dialogs().GetNode().GetBelow<UI::ArmsSortFilterModal>(true);
  const Ref<UI::ArmsSortFilterModal> kept = &dialog;
  ArmsFilterFlag chosen{};
  SortType order{};
  const auto show = [&](ArmsFilterFlag flags) {
    dialogs().ShowArmsSortFilterModal(SortType::Rare, flags, [&](SortType type, ArmsFilterFlag flag) {
      order = type;
      chosen = flag;
    });
  };
  show(ArmsFilterFlag::All);
  EXPECT_TRUE(IsLit(dialog, "FilterAllBtn"));
  // Seventeen flags in three groups: five rarities (sum 31), eight roles (sum 8160) and four types
  // (sum 122880).
  constexpr int kAll = 131071;
  // Each tap starts from the result of the last. Rare3 is worth 4, so the full group narrows to
  // it: 31 - 27 = 4. Tapping it again changes nothing, since the group would be empty. Rare1 joins
  // it (31 - 26 = 5), then Rare3 leaves (31 - 30 = 1). Role8 narrows the roles to 4096 and Type91
  // the types to 65536, while the other groups keep their flags.
  const std::tuple<const char*, int> taps[] = {
      {"FilterRare3Btn", kAll - 27}, {"FilterRare3Btn", kAll - 27},         {"FilterRare1Btn", kAll - 26},
      {"FilterRare3Btn", kAll - 30}, {"FilterRole8Btn", 4096 + 1 + 122880}, {"FilterType91Btn", 4096 + 1 + 65536},
      {"FilterAllBtn", kAll}};
  for (const auto& [button, flags] : taps) {
    TapIn(dialog, button);
    // The choice is handed over on closing, not on each tap. The dialog is then reopened with that
    // choice, so the button states below also show that the flags are read back correctly.
    dialog.CloseEvent();
    Wait(0.5);
    show(chosen);
    EXPECT_EQ(int(chosen), flags) << button;
    EXPECT_EQ(IsLit(dialog, "FilterAllBtn"), flags == kAll);
  }
  Wait(0.5);
  dialog.CloseEvent();
  Wait(0.5);
  // From no flags at all, one tap adds just its own flag, 32, and the other groups stay empty.
  // Sort keys exclude each other, so Hp takes the light from Rare.
  show(ArmsFilterFlag(0));
  EXPECT_FALSE(IsLit(dialog, "FilterRole1Btn"));
  TapIn(dialog, "FilterRole1Btn");
  TapIn(dialog, "SortHpBtn");
  EXPECT_TRUE(IsLit(dialog, "SortHpBtn"));
  EXPECT_FALSE(IsLit(dialog, "SortRareBtn"));
  Wait(0.5);
  Shot("sort_arms");
  EXPECT_TRUE(dialogs().IsShowArmsSortFilterModal());
  dialog.CloseEvent();
  EXPECT_EQ(int(chosen), 32);
  EXPECT_EQ(order, SortType::Hp);
  // Cleared so that a second call of the callback would show. Closing twice must report once.
  chosen = {};
  dialog.CloseEvent();
  EXPECT_EQ(int(chosen), 0) << "told once";
}

TEST_F(DialogTest, UnitsAreFilteredByRarityAndRole) {
  auto& dialog = *dialogs().GetNode().GetBelow<UI::UnitSortFilterModal>(true);
  // Both start from all flags. Role7 leaves the five rarities and its own flag, 31 + 2048 = 2079.
  // Rare3 leaves its 4 and the eight roles, 4 + 8160 = 8164.
  for (const auto& [button, flags] : {std::pair("FilterRole7Btn", 2079), std::pair("FilterRare3Btn", 8164)}) {
    int chosen = 0;
    dialogs().ShowUnitSortFilterModal(SortType::Power, UnitFilterFlag::All,
                                      [&](SortType, UnitFilterFlag flag) { chosen = int(flag); });
    TapIn(dialog, button);
    Wait(0.5);
    Shot("sort_units");
    dialog.CloseEvent();
    EXPECT_EQ(chosen, flags);
  }
}

TEST_F(DialogTest, AsksBeforeSomethingIsSpent) {
  auto& dialog = *dialogs().ItemPurchaseConfirmModal();
  using namespace RixDef::Item;
  DataManager& player = *DataManager::Instance();
  // Writes the player's stock directly, so the costs below can be set exactly at its limits.
  const auto have = [&](int id, int count) { player.GetItem(id)->m_Num = count; };
  have(kQuestSkipID, 5);
  have(kGilID, 10);
  have(kDiaPayID, 30);
  have(kDiaFreeID, 50);
  struct Case {
    std::vector<ConsumptionItemData> costs;
    bool canPay, hasYes, isDia;
  };
  // One cost that is too high blocks the whole purchase: 11 of 10 blocks it although the skip
  // items suffice. Paid and free dia count together, 30 + 50 = 80, so 100 is too much and 80 is
  // just enough. A cost equal to the stock can be paid. Lack of dia hides the OK button and
  // changes the caution text, while lack of other items only disables it.
  const Case cases[] = {
      {{{kTypeQuestSkip, kQuestSkipID, 3}}, true, true, false},
      {{{kTypeQuestSkip, kQuestSkipID, 3}, {kTypeGil, kGilID, 11}}, false, true, false},
      {{{kTypeDiaFree, kDiaFreeID, 100}}, false, false, true},
      {{{kTypeDiaPay, kDiaPayID, 80}}, true, true, true},
      {{{kTypeGil, kGilID, 10}, {kTypeDiaFree, kDiaFreeID, 50}}, true, true, true},
  };
  int pictures = 0;
  for (const Case& c : cases) {
    std::string log;
    // The dialog is the same on every pass and its actions refer to this pass's log, so they have
    // to be set anew before it is shown.
    dialog.ResetButtonAction()
        .SetTitle("スフィア強化")
        .SetBody("アイテムを消費してスフィアを強化しますか？")
        .SetConsumptionItem(c.costs)
        .SetOkButtonAction([&] { log += "yes "; })
        .SetCancelCloseButtonEvent([&] { log += "no "; })
        .Show();
    Wait(0.6);
    Shot("cost_" + std::to_string(++pictures));
    const Node& window = *Node::FindInWorld("Common/ItemPurchaseConfirmModal");
    const auto& yes = *window.Find<Common::UI::CommonButton>("Buttons/OkButton");
    EXPECT_EQ(yes.interactable(), c.canPay) << pictures;
    EXPECT_EQ(yes.IsActive(), c.hasYes) << pictures;
    const Node& caution = *window.FindDeep("CautionText");
    EXPECT_EQ(caution.IsActive(), c.isDia) << pictures;
    if (!c.hasYes) EXPECT_EQ(caution.Get<Text>()->GetText(), "※所持数が足りません");
    if (c.canPay) {
      // OK runs its action but leaves the dialog open, which is why the cancel below still works
      // and the log ends up with both words.
      Tap(yes.GetNode());
      EXPECT_EQ(dialog.pushedBtn, ItemPurchaseConfirmModal::PushedBtn::Ok);
      EXPECT_TRUE(dialog.IsShow()) << "until the server has answered";
    }
    Tap(*window.Find("Buttons/CancelButton"));
    EXPECT_EQ(log, c.canPay ? "yes no " : "no ");
    EXPECT_FALSE(dialog.IsShow());
    // Clicks the button directly while the dialog is closing, so no touch handling stands in
    // between. The cancel action must not run a second time.
    window.Find<ButtonExtension>("Buttons/CancelButton")->Click();
    EXPECT_EQ(log, c.canPay ? "yes no " : "no ") << "not while it goes";
    Wait(0.3);
  }
  // The detail lists what the player owns, 30 paid and 50 free, and not the price of the last
  // case.
  EXPECT_EQ(Node::FindInWorld("Common/ItemPurchaseConfirmModal")->FindDeep("DiaDetailNum")->Get<Text>()->GetText(),
            "(有償 30/無償 50)");
}

TEST_F(DialogTest, FilterTogglesBecomeConditionsWhenConfirmed) {
  FilterModalObject& filter =
      *Node::Instantiate(*Resources::Template("Widgets/FilterModalObject"), &*sheet).Get<FilterModalObject>();
  // Fetches the conditions anew on each call, so a check sees the state after the latest submit.
  const auto& rare = [&]() -> const std::vector<int>& { return filter.GetFilterConditions().filterKeyDic.at("Rare"); };
  using Numbers = std::vector<int>;
  filter.Init();
  filter.Setup(FilterModalObject::FilterType::Unit);
  int told = 0;
  filter.AddFilterEvent([&] { ++told; });
  EXPECT_EQ(rare(), (Numbers{1, 2, 3, 4, 5}));
  const auto tap = [&](const char* number) {
    ToggleExtension& toggle = *filter.Find<ToggleExtension>("Filter/Rare/" + std::string(number));
    toggle.Set(!toggle.isOn);
  };
  for (const auto& [number, left] :
       {std::pair("3", Numbers{3}), std::pair("3", Numbers{1, 2, 3, 4, 5}), std::pair("1", Numbers{1}),
        std::pair("4", Numbers{1, 4}), std::pair("4", Numbers{1})}) {
    filter.Show();
    tap(number);
    Wait(0.5);
    Shot("filter");
    filter.OnSubmit();
    EXPECT_EQ(rare(), left);
    Wait(0.3);
  }
  EXPECT_EQ(told, 5);
  filter.Show();
  // The reset is dropped by the cancel, and a submit on the closed dialog must not put it through
  // after all. The conditions stay as they were last confirmed.
  filter.OnReset();
  filter.Cancel();
  filter.OnSubmit();
  EXPECT_EQ(rare(), (Numbers{1})) << "closed without a word";
}

TEST_F(DialogTest, ListsItems) {
  ItemListModalObject& list =
      *Node::Instantiate(*Resources::Template("Widgets/ItemListModalObject"), &*sheet).Get<ItemListModalObject>();
  list.Init();
  // The lists run in parallel, one entry per item. Here the counts are empty while the others hold
  // one entry, which must be refused.
  EXPECT_ANY_THROW(list.SetData(std::vector<int64_t>{1}, {1}, {"a"}, std::vector<int>{}));
  using namespace RixDef::Item;
  for (int i = 0; i < 2; ++i) {
    list.SetResultMessage(i == 0, "一部のアイテムは受け取れませんでした。");
    // The list is used twice. Without the reset the rows of the first pass would add to those of
    // the second, and the count below would not be 4.
    list.ResetItem();
    list.SetData({kGilID, Unit(0)->mUnitId, 1001, kManaID}, {kTypeGil, kTypeChara, kTypeArms, kTypeMana},
                 {"ギル", "トモリ", "小太刀", "マナ"}, {1000, 1, 2, 30});
    // The pictures are loaded before the rows are built.
    ASSERT_TRUE(Run(list.PreloadItemImage()));
    ASSERT_TRUE(Run(list.Setup()));
    list.Show();
    Wait(0.6);
    Shot("items" + std::to_string(i));
    const Node& content = *list.Find("ScrollView/Viewport/Content");
    EXPECT_EQ(content.GetAllBelow<Common::UI::ItemListNode>().size(), 4);
    // The message node has to stay behind the rows on both passes, whether the message is switched
    // on or off.
    EXPECT_EQ(content.ChildAt(content.ChildCount() - 1)->Name(), "ResultText");
    list.Hide();
    Wait(0.3);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
