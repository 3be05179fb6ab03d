// What floats over a unit: its HP bar, its statuses and their announcements.
#include "battle/presentation/IconEffect.h"
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/UnitStatusIcon.h"
#include "battle/ui/UnitStatusIconBalloon.h"
#include "battle/ui/UnitStatusIconList.h"
#include "tests/battle/ui/BattleWidgetTest.h"
#include "ui/UnitDetailModal.h"

namespace Tessmoor::Rix::Battle {
namespace {

using testing::ElementsAre;
using List = UnitStatusIconList;

// Tests of the HP bar. It is made 100 wide, so a width reads as a percentage: the start with 800
// of 1000 HP is 80.
class HpBarTest : public BattleWidgetTest {
 protected:
  HpBarTest() {
    bar.Init(HpBarDisp::ImgType::Default, true, false);
    bar.SetSize({100, 40});
    bar.ReflectHpBar(UnitType::Player, 800, 1000, 0, 0.5f);
  }
  /// -1 for one that isn't shown.
  int Width(const std::string& name) const {
    const Image& image = *bar.Find<Image>("BarTop/Bar/" + name);
    return image.IsEnabled() ? int(std::lround(image.GetNode().Size().x)) : -1;
  }
  std::vector<int> Widths() const { return {Width("Main"), Width("Damage"), Width("Heal")}; }

  HpBarDisp& bar = Make<HpBarDisp>("Prefabs/Common/UI/Parts/HpBarDisp");
};

TEST_F(HpBarTest, ALossLeavesATrailAndAGainIsGrownInto) {
  bar.ReflectHpBar(UnitType::Enemy, 500, 1000, 0.35f, 0);
  Wait(0.45);
  // The main bar falls to 50 at once while the trail still stands at the old 80; 0.45 seconds
  // later the trail has caught up.
  EXPECT_THAT(Widths(), ElementsAre(50, 80, -1));
  EXPECT_EQ(TextAt(bar, "TextTop/Value"), "<size=18>500</size><size=14>/1000</size>");
  Wait(0.45);
  EXPECT_THAT(Widths(), ElementsAre(50, 50, -1));

  bar.ReflectHpBar(UnitType::Player, 700, 1000, 0.35f, 1);
  Wait(0.95);
  // A gain works the other way round: the heal part marks the goal of 70 at once and the main bar
  // follows. With 1 as the last argument it still stands at 50 after 0.95 seconds.
  EXPECT_THAT(Widths(), ElementsAre(50, -1, 70));
  Wait(0.45);
  EXPECT_THAT(Widths(), ElementsAre(70, -1, 70));

  // A maximum that falls takes the HP along, and is no loss.
  bar.ReflectHpBar(UnitType::Player, 600, 600, 0.35f, 0.5f);
  EXPECT_THAT(Widths(), ElementsAre(100, -1, 100));
  // With a maximum of 0 there is nothing to divide by, and the bar must come out empty.
  bar.ReflectHpBar(UnitType::Player, 0, 0, 0, 0.5f);
  EXPECT_EQ(Width("Main"), 0);
}

TEST_F(HpBarTest, AnEstimateCoversWhatWouldGoOrCome) {
  bar.ReflectEstimateHp(UnitType::Player, 600, 1000, -50);
  // The last argument is the HP afterwards, not the change. -50 counts as 0, so the whole 600
  // would go and the part is 60 wide; taken as a change it would be 5.
  EXPECT_EQ(Width("DamageEstimate"), 60);
  EXPECT_NEAR(bar.Find("BarTop/Bar/DamageEstimate")->WorldCorners()[2].x,
              bar.Find("BarTop/Bar/Main")->WorldCorners()[2].x, 0.01);
  bar.ReflectEstimateHp(UnitType::Player, 600, 1000, 1500);
  EXPECT_EQ(Width("DamageEstimate"), -1);
  // 1500 is cut to the maximum of 1000. The part spans the bar up to that goal, so it is 100 wide
  // and not the 40 that would be gained.
  EXPECT_EQ(Width("HealEstimate"), 100);
  bar.QuitEstimateHp(UnitType::Player, 600, 1000);
  EXPECT_EQ(Width("HealEstimate"), -1);
}

TEST_F(HpBarTest, HidingBeatsAFadeAndSizesDontAddUp) {
  bar.SetVisible(true);
  bar.SetVisible(false);
  Wait(0.3);
  EXPECT_EQ(bar.Get<CanvasGroup>()->alpha, 0);
  EXPECT_TRUE(bar.GetVisible() && !bar.IsShown());
  // The second call must not scale what the first one has already scaled: the height is 32 after
  // one call or two.
  for (int i = 0; i < 2; ++i) bar.SetSize({100, 80});
  EXPECT_EQ(bar.Find("BarTop")->Size().y, 32);
}

// Tests of the status icons and what explains them. A test attaches events to the unit first, and
// MakeList() then builds the icons from what it finds there.
class StatusIconTest : public BattleWidgetTest {
 protected:
  void Attach(EventId id, int32_t stacks) {
    ReserveEventData data{.id = id, .eventParam = {.stackNum = stacks, .m_Bool = {true}, .m_Int = {20}}};
    unit->AttachEventForce(std::make_shared<ReserveEventData>(std::move(data)), nullptr, 100);
  }
  List& MakeList(List::Disp disp) {
    List& list = Make<List>("Prefabs/Common/UI/Parts/UnitStatusIconList");
    list.Init(true, List::Layout::Center, disp, 4, 1, {1, 1}, UnitStatusIcon::kDefaultIconSize, 10, 14,
              RixDef::BattleUI::kGroupConditionFuncDeafult);
    list.ReflectIconList(*unit);
    return list;
  }
  /// For each page: its icons' numbers, each with its turns.
  static std::vector<std::string> Pages(const List& list) {
    std::vector<std::string> pages;
    for (const Node* page : list.Find("Top")->Children()) {
      // The reference is good until the next emplace_back(), so a line has to be finished within
      // its own pass.
      std::string& line = pages.emplace_back();
      for (const Node* icon : page->Children()) {
        line += Fill("{0}:{1} ", icon->Find<Image>("IconImage")->sprite->name.substr(17),
                     icon->Find<Text>("Turn")->GetText());
      }
    }
    return pages;
  }
  static float AlphaOf(const List& list, int page) {
    return list.Find("Top")->ChildAt(page)->Get<CanvasGroup>()->alpha;
  }

  std::shared_ptr<BattleUnit> unit = Combatant(UnitType::Player);
};

TEST_F(StatusIconTest, GroupsBeginPagesThatTakeTurns) {
  Attach(EventId::DBF_Silent, UnitEventParam::kStackNumInfinity);
  Attach(EventId::DBF_AgiDown, 1);
  for (EventId id : {EventId::BF_HpUp, EventId::BF_PatkUp, EventId::BF_PdefUp, EventId::BF_MatkUp, EventId::BF_MdefUp})
    Attach(id, 3);
  List& list = MakeList(List::Disp::All);
  // Four icons fit on a page, so the five BF events need two. A new group begins a new page even
  // where there is room, and the BF events come first although they were attached last.
  ASSERT_THAT(Pages(list), ElementsAre("11001:3 11002:3 11003:3 11004:3 ", "11005:3 ", "21006:1 ", "22201:∞ "));
  EXPECT_FLOAT_EQ(list.Find("Top/Pager1")->ChildAt(0)->WorldPosition().x, list.GetNode().WorldPosition().x);

  Wait(1.2);
  list.SetIsPauseAnime(true);
  Wait(3);
  list.SetIsPauseAnime(false);
  // The three paused seconds don't count: 1.2 + 0.9 = 2.1 seconds of running leave page 0 in view,
  // and 2.4 more bring page 1.
  Wait(0.9);
  EXPECT_TRUE(AlphaOf(list, 0) == 1 && !list.IsFade());
  Wait(2.4);
  EXPECT_TRUE(AlphaOf(list, 0) == 0 && AlphaOf(list, 1) == 1);
  std::vector<int> tapped;
  list.SetOnClickedIcon([&](int page, int col, int row, Vec3, EventBase&) { tapped = {page, col, row}; });
  Input::Tap(list.Find("Top/Pager1")->ChildAt(0)->Find<Button>("Button")->GetNode());
  // Tapping Pager1 reports 2 as the page, while column and row of its first icon are 0.
  EXPECT_THAT(tapped, ElementsAre(2, 0, 0));

  // Its window closes and opens again.
  list.SetActive(false);
  list.SetActive(true);
  Wait(1.2);
  EXPECT_TRUE(AlphaOf(list, 0) == 1 && AlphaOf(list, 1) == 0);
}

TEST_F(StatusIconTest, OppositesAreSetOffAgainstEachOther) {
  Attach(EventId::BF_PatkUp, 2);
  Attach(EventId::DBF_PatkDown, 3);
  Attach(EventId::BF_PdefUp, 2);
  Attach(EventId::BF_PdefUp, 5);
  Attach(EventId::DBF_PdefDown, 9);
  // Attach() gives the events equal values. One PatkUp and one PatkDown cancel out; two PdefUp
  // outweigh one PdefDown, whose 9 turns don't matter. The icon that is left shows 5, the longer
  // of the two.
  EXPECT_THAT(Pages(MakeList(List::Disp::EffectiverInConflict)), ElementsAre("11003:5 "));
}

TEST_F(StatusIconTest, EveryStatusWithASignHasAPicture) {
  UnitStatusIcon& icon = UnitStatusIcon::Create(*sheet);
  for (EventId id : UnitStatusIcon::kEventIdTable() | std::views::drop(1)) {
    icon.ReflectIcon(id, UnitStatusIcon::kTurnNumNoDisp);
    EXPECT_TRUE(icon.Find<Image>("IconImage")->HasSprite()) << Name(id);
  }
  EXPECT_EQ(TextAt(icon, "Turn"), "");
}

TEST_F(StatusIconTest, TheUnitsDialogExplainsATappedStatus) {
  for (EventId id : {EventId::BF_HpUp, EventId::BF_PatkUp, EventId::BF_PdefUp, EventId::BF_Avoid, EventId::DBF_AgiDown,
                     EventId::DBF_Poison, EventId::DBF_Silent})
    Attach(id, id == EventId::BF_HpUp ? UnitEventParam::kStackNumInfinity : 3);
  Common::UI::UnitDetailModal& modal = *ModalManager::Instance()->UnitDetailModal();
  ModalManager::Instance()->Start(modal.Show(unit, nullptr));
  ASSERT_TRUE(Load([&] { return modal.IsShowedDetail(); }));
  Wait(0.5);
  const auto& balloon = *World::Get().FindComponent<UnitStatusIconBalloon>();
  // The first icon belongs to BF_HpUp, the one status attached without an end here, so its
  // description must contain the sign for infinity.
  Node& first = *World::Get().FindComponent<List>()->Find("Top/Pager0")->ChildAt(0)->Find("Button");
  Input::Tap(first);
  Wait(0.3);
  Shot("status-balloon");
  EXPECT_TRUE(balloon.IsShow());
  EXPECT_EQ(TextAt(balloon, "Name"), unit->GetEvent(EventId::BF_HpUp)->name());
  EXPECT_THAT(TextAt(balloon, "Description"), testing::HasSubstr("∞"));
  EXPECT_GE(PixelsOf(balloon.GetNode()).x, 0);
  Input::Tap(first);
  EXPECT_FALSE(balloon.IsShow());
}

TEST_F(StatusIconTest, AnAnnouncementHandsOverFromLabelToLabelAndEndsAlsoUnseen) {
  using IconEffectKind::TextKind;
  IconEffect& effect = Make<IconEffect>("Prefabs/Battle/Preload/IconEffect");
  TaskHandle play = managers.battle.Start(
      effect.Play(IconEffect::MoveKind::Down, EventId::DBF_Silent, 2, {TextKind::Silent, TextKind::Stone}));
  const Text &first = *effect.Find<Text>("TextTop/Text0"), &second = *effect.Find<Text>("TextTop/Text1");
  EXPECT_EQ(first.GetText() + second.GetText(), "沈黙石化");
  EXPECT_EQ(first.GetNode().Position().y, 190);
  Wait(0.45);
  EXPECT_TRUE(first.Alpha() == 0 && first.GetNode().Position().y == 70);
  // The labels sink from 190 one behind the other: when the first has faded out at 70, the second
  // is still opaque at 130.
  EXPECT_TRUE(second.Alpha() == 1 && second.GetNode().Position().y == 130);
  Wait(0.25);
  EXPECT_TRUE(play.IsDone());
  // The labels have left the tree, so first and second must not be read from here on.
  EXPECT_EQ(effect.Find("TextTop")->ChildCount(), 0);

  // Neither an inactive node nor a kind without a text may keep the task from ending, or whoever
  // waits for it would hang. The missing text is reported once.
  effect.SetActive(false);
  play = managers.battle.Start(effect.Play(IconEffect::MoveKind::None, EventId::None, 0, {TextKind::None}));
  Wait(0.45);
  EXPECT_TRUE(play.IsDone());
  EXPECT_THAT(reports, ElementsAre("kTextTable.ContainsKey (textKind(=None)) is false"));
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
