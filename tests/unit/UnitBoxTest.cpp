/*
 * Drives the box of units and arms through taps and compares the rows on the screen with the list
 * DataManager gives for the same order and filter. So the tests check that the screen asks for the
 * right list and shows it, not the sorting itself. Beyond that they cover what happens around the
 * list: leaving and coming back, taps during building or fading, and a campaign that cannot be
 * loaded.
 */
#include "app/ModalManager.h"
#include "core/player/DataManager.h"
#include "engine/ui/ScrollView.h"
#include "storage/SaveDataManager.h"
#include "tests/present/Screens.h"
#include "ui/ArmsListNode.h"
#include "ui/ButtonExtension.h"
#include "ui/UnitListNode.h"
#include "ui/UnitSortFilterModal.h"
#include "unit/UnitDataManager.h"
#include "unit/UnitManager.h"

namespace Tessmoor::Rix::Unit {
namespace {

using Common::UI::ArmsListNode;
using Common::UI::UnitListNode;
using SortFilterUtility::SortOrder;
using SortFilterUtility::SortType;
using SortFilterUtility::UnitFilterFlag;
using State = UnitManager::State;
using Ids = std::vector<std::string>;

class UnitBoxTest : public PresentScreens {
 protected:
  static constexpr char kUnits[] = "UnitListObject/UnitList/Viewport/Content";
  static constexpr char kArms[] = "ArmsListObject/ArmsList/Viewport/Content";

  // Marks the help of this screen as read before entering; otherwise the first visit would open it
  // over the list. The test of that help therefore opens the scene directly.
  void OpenBox() {
    LogIn();
    ASSERT_TRUE(Run(help->ReadSubtutorialWWW(Data::SubtutorialKind::Unit)));
    Open(SCENE::Unit);
  }
  static UnitManager& Screen() { return *UnitManager::Instance(); }
  static Ids Shown() {
    Ids ids;
    for (UnitListNode* node : At(kUnits).GetAllBelow<UnitListNode>()) ids.push_back(node->TUnitId());
    return ids;
  }
  static Ids Wanted(SortType type, SortOrder order, UnitFilterFlag filter = UnitFilterFlag::All) {
    return DataManager::Instance()->GetSortAndFilterTUnitIdList(type, order, filter);
  }
  /// Opens the dialog, presses these buttons and closes it.
  void Choose(const std::vector<std::string>& buttons) {
    // The steps after opening and after closing let the dialog's movement end, so the buttons can
    // be hit and the list is free again when this returns.
    Tap("UnitSortFilterBtn");
    EXPECT_EQ(Screen().state(), State::DisplaySortFilterModal);
    Step(40);
    auto& dialog = *ModalManager::Instance()->GetNode().GetBelow<UI::UnitSortFilterModal>(true);
    for (const std::string& button : buttons) Tap(*dialog.GetNode().FindDeep(button));
    dialog.CloseEvent();
    Step(40);
  }
};

TEST_F(UnitBoxTest, TheOrderIsRememberedAndTheFilterLastsForOneVisit) {
  OpenBox();
  Shot("unit");
  EXPECT_EQ(Shown(), Wanted(SortType::Rare, SortOrder::Desc));
  const size_t all = Shown().size();
  Choose({"SortLevelBtn", "FilterRare3Btn"});
  // Stars and roles are separate groups in one set of flags: pressing the button for three stars
  // narrows the first and leaves all roles on.
  const auto rare3 = UnitFilterFlag(int(UnitFilterFlag::Rare3) | int(UnitFilterFlag::AllRole));
  EXPECT_EQ(Shown(), Wanted(SortType::Level, SortOrder::Desc, rare3));
  // Without this the test would also pass with a filter that hides nothing.
  EXPECT_LT(Shown().size(), all);
  Tap("UnitSortOrderBtn");
  EXPECT_EQ(Shown(), Wanted(SortType::Level, SortOrder::Asc, rare3));
  EXPECT_EQ(TextAt("UnitSortOrderBtn/OrderBtnImage/Text"), "▲");

  Open(SCENE::Home);
  Open(SCENE::Unit);
  // Level and rising order are kept from the last visit, but the filter is back to all units.
  EXPECT_EQ(Shown(), Wanted(SortType::Level, SortOrder::Asc));
  EXPECT_EQ(Shown().size(), all);
  EXPECT_EQ(TextAt("UnitSortOrderBtn/OrderBtnImage/Text"), "▲");
}

TEST_F(UnitBoxTest, TheFirstVisitBeginsWithTheHelp) {
  Open(SCENE::Unit);
  EXPECT_TRUE(Until([this] { return help->IsDisp(); }));
  Step(40);
  Shot("unit_help");
}

TEST_F(UnitBoxTest, AListThatIsStillBeingBuiltCanBeTurnedRound) {
  OpenBox();
  Open(SCENE::Home);
  header->Start(Stack().Transition(TransitionScene::Create("Unit")));
  // Catches the list with just two rows built. The state is then set by hand, so that the order
  // button is accepted before the scene is ready.
  ASSERT_TRUE(Until([] { return UnitManager::Instance() && Node::FindInWorld(kUnits) && Shown().size() == 2; }));
  Screen().ChangeState(State::DisplayUnitList);
  Tap("UnitSortOrderBtn");
  ASSERT_TRUE(Until([] { return IsReady(SCENE::Unit); }));
  Step(30);
  // Rows built after the tap must follow the new order as well, and none may be missing or
  // doubled.
  EXPECT_EQ(Shown(), Wanted(SortType::Rare, SortOrder::Asc));
}

TEST_F(UnitBoxTest, ATappedUnitIsOpenedAndMayComeBackChanged) {
  OpenBox();
  const std::string id = Shown().at(2);
  Tap(*At(kUnits).ChildAt(2));
  ASSERT_TRUE(Until([] { return IsReady(SCENE::UnitDetail); }));
  EXPECT_EQ(SaveDataManager::Instance()->TmpLoad<std::string>(SaveKeys::KEY_TMP_UNIT_DETAIL_SELECT_ID, false), id);
  EXPECT_EQ(Screen().SelectedUnitId(), id);
  EXPECT_FALSE(Screen().GetMainCamera()->IsEnabled());
  // Changes the unit while its detail screen lies on top; the list must show the new level when it
  // comes back, without being opened anew.
  DataManager::Instance()->GetPlayerUnit(id)->lv = 49;
  header->ExecBackButton();
  ASSERT_TRUE(Until([] { return IsReady(SCENE::Unit); }));
  Step(30);
  EXPECT_TRUE(Screen().GetMainCamera()->IsEnabled());
  EXPECT_TRUE(At("UnitAndArmsObject").Get<Canvas>()->IsEnabled());
  EXPECT_EQ(At("UnitAndArmsObject").Get<CanvasGroup>()->alpha, 1);
  EXPECT_THAT(Texts(kUnits, "UnitListNodeLvText"), testing::HasSubstr(">49<"));
}

TEST_F(UnitBoxTest, TabsWorkWhenOneListHasComeToRest) {
  OpenBox();
  const auto isOn = [](const char* list) { return At(list).Get<Canvas>()->IsEnabled(); };
  Tap("ArmsTabBtn");
  // The lists are still fading, so this tap must do nothing and the change to the arms must go on.
  TryTap("UnitTabBtn");
  EXPECT_EQ(Screen().state(), State::FromUnitToArmsAnimation) << "the second tap came too early";
  Step(15);
  EXPECT_EQ(Screen().state(), State::DisplayArmsList) << "the units have faded out";
  Step(10);
  Shot("arms");
  EXPECT_FALSE(isOn("UnitListObject"));
  EXPECT_TRUE(isOn("ArmsListObject"));
  EXPECT_EQ(int(At(kArms).GetAllBelow<ArmsListNode>().size()), DataManager::Instance()->HaveArmsCount());
  EXPECT_THAT(TextAt("ArmsCapacityText"), testing::StartsWith("14/"));
  // Calls the button directly, past whatever covers it, so it is the handler itself that must
  // ignore the order button of a hidden tab.
  At("UnitSortOrderBtn").Get<ButtonExtension>()->Click();  // no finger gets at it
  EXPECT_EQ(Shown(), Wanted(SortType::Rare, SortOrder::Desc)) << "a button of the other tab";
  Tap("UnitTabBtn");
  Step(30);
  EXPECT_EQ(Screen().state(), State::DisplayUnitList);
  EXPECT_TRUE(isOn("UnitListObject"));
  EXPECT_FALSE(isOn("ArmsListObject"));
}

TEST_F(UnitBoxTest, TheBoxOpensWithoutItsCampaign) {
  OpenBox();
  EXPECT_TRUE(UnitDataManager::Instance()->m_Data);
  Open(SCENE::Home);
  // Only the campaign's data fails. Once the error is answered, the scene must still open with its
  // full list and hold no data from the earlier visit.
  Refuse("unit/get_data");
  header->Start(Stack().Transition(TransitionScene::Create("Unit")));
  ASSERT_TRUE(Until([] { return HasError(); }));
  AnswerError();
  ASSERT_TRUE(Until([] { return IsReady(SCENE::Unit); }));
  Step(30);
  EXPECT_FALSE(UnitDataManager::Instance()->m_Data);
  EXPECT_EQ(Shown(), Wanted(SortType::Rare, SortOrder::Desc));
}

}  // namespace
}  // namespace Tessmoor::Rix::Unit
