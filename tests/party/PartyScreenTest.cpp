/*
 * Drives the party screen and its unit picker by taps, against a local server. An edit first
 * changes the client's copy of the party and reaches the server when it is saved, so the tests
 * compare the two as short texts. The helpers open the picker, choose a unit and wait until the
 * party screen is back. The later tests cover the ways out with unsaved edits, the exchange of
 * slots, supporters, automatic filling and how the screen's header and animation behave.
 */
#include "app/ModalManager.h"
#include "core/player/DataManager.h"
#include "engine/ui/ScrollView.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyEditManager.h"
#include "party/PartyManager.h"
#include "party/PartyNode.h"
#include "party/PartyUnitListObject.h"
#include "party/PartyUnitNode.h"
#include "present/Screens.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Party {
namespace {

using Common::UI::CommonButton;
using Common::UI::UnitListNode;
using Kind = RixDef::Party::Kind;
using Mode = PartySlider::Mode;

class PartyScreenTest : public PresentScreens {
 protected:
  static PartyEditDataManager& Edit() { return *PartyEditDataManager::Instance(); }
  static CommonButton& Button(const std::string& name) {
    return *At("PartyController").FindDeep(name)->Get<CommonButton>();
  }
  void Press(const std::string& name) { Tap(Button(name).GetNode()); }
  static PartyUnitNode& Slot(int no) {
    return *At("PartyController").FindDeep("Slot" + std::to_string(no))->Get<PartyUnitNode>();
  }
  static std::string TextOf(const std::string& path) {
    return At("PartyController").FindDeep("PartyNode")->Find<Text>(path)->GetText();
  }
  /// The ids without the account's number: "u1+u6 u2+u7 ...".
  static std::string Shorten(const Data::TParty& party) {
    // Cuts the id at its first u, so "7u11" reads "u11". A blank follows each slot, the last one
    // too, which is why the expected texts end with one.
    std::string text;
    const auto add = [&text](const std::string& id) { text += id.empty() ? "-" : id.substr(id.find('u')); };
    for (const Data::PartyUnit& place : party.main_units) {
      add(place.id);
      // The comma operator appends the plus sign before add is called with the buddy.
      if (const std::string& buddy = party.GetSubUnitTUnitId(place.no); !buddy.empty()) add((text += "+", buddy));
      text += " ";
    }
    return text;
  }
  static std::string Edited(int no = 1) { return Shorten(Edit().GetPartyData(Kind::Default, no)); }
  // Reads what is stored for the account. With several accounts the text of the last one would
  // remain, so this suits a server with a single player. Parties are found by position, hence no -
  // 1.
  std::string OnServer(int no = 1) {
    std::string text;
    server.Change([&](LocalServer::State& state) {
      for (const auto& [uuid, account] : state.accounts) text = Shorten(account.parties.at(no - 1));
    });
    return text;
  }
  // The reverse of the shortening. The whole rest of the id is compared, so "u1" doesn't find
  // "u11".
  static std::string IdOf(const std::string& unit) {
    for (const auto& own : DataManager::Instance()->GetAllPlayerUnit()) {
      if (own->tUnitId.substr(own->tUnitId.find('u')) == unit) return own->tUnitId;
    }
    throw std::runtime_error("there is no unit " + unit);
  }
  // Returns nothing because ASSERT_TRUE needs a void function. A failure there leaves this helper
  // but not the test that called it.
  void OpenPicker(int slot, bool isBuddy) {
    Tap(Fill("Slot{0}//{1}", slot, isBuddy ? "SubUnit" : "MainUnit"));
    ASSERT_TRUE(Until([] { return IsReady(SCENE::PartyUnitList); }));
    Step(30);
  }
  // Gives nullptr for a unit that the player owns but the open picker doesn't list. The helpers
  // below use the result directly, so they need a listed unit.
  static UnitListNode* Listed(const std::string& unit) {
    const std::string id = IdOf(unit);
    for (UnitListNode* node : At("PartyUnitListController").GetAllBelow<UnitListNode>()) {
      if (node->TUnitId() == id) return node;
    }
    return nullptr;
  }
  static bool IsChoosable(const std::string& unit) { return Listed(unit)->Get<CanvasGroup>()->interactable; }
  static std::string MarkOf(const std::string& unit) {
    return Listed(unit)->GetNode().FindDeep("UnitListNodeInfoText")->Get<Text>()->GetText();
  }
  // Takes a plain node because the entry that empties a place is picked the same way and is no
  // UnitListNode. The pick itself closes the picker.
  void Pick(Node& node) {
    Tap(node);
    ASSERT_TRUE(Until([] { return IsReady(SCENE::Party); }));
    Step(30);
  }
  void Choose(int slot, bool isBuddy, const std::string& unit) {
    OpenPicker(slot, isBuddy);
    Pick(Listed(unit)->GetNode());
  }
  static bool IsAsking() { return Sees("編成内容を保存しますか？"); }
};

TEST_F(PartyScreenTest, WhatIsChosenIsSavedByTheButton) {
  Open(SCENE::Party);
  Shot("party");
  EXPECT_EQ(TextOf("PartyNumberImage/Text"), "1");
  EXPECT_FALSE(Button("DecideButton").interactable());
  const std::string before = OnServer();
  // At the start slot n holds the main un and the buddy u(n+5), so u2 and u6 are marked with their
  // places and u11 has no mark.
  OpenPicker(2, false);
  Shot("picker");
  EXPECT_EQ(MarkOf("u2"), "2nd　メイン設定中");
  EXPECT_EQ(MarkOf("u6"), "1st　バディ設定中");
  EXPECT_EQ(MarkOf("u11"), "");
  Pick(Listed("u11")->GetNode());
  EXPECT_EQ(Edited(), "u1+u6 u11+u7 u3+u8 u4+u9 u5+u10 ");
  // u4 already stands in slot 4, so the two mains change places: u11 goes there, and the buddies
  // u7 and u9 stay.
  Choose(2, false, "u4");
  EXPECT_EQ(Edited(), "u1+u6 u4+u7 u3+u8 u11+u9 u5+u10 ");
  EXPECT_EQ(OnServer(), before);
  EXPECT_TRUE(Button("DecideButton").interactable());
  // Forgets the calls made so far, so that the check below sees those of the button alone.
  server.ForgetSeen();
  Press("DecideButton");
  WaitText("編成を保存しました");
  EXPECT_EQ(Calls(), "party/set ");
  // The request carries the one party that was changed, not the whole list.
  EXPECT_EQ(LastSent<PartyEditDataManager::SetParty::Request>("party/set").t_party_arr.size(), 1u);
  EXPECT_EQ(OnServer(), Edited());
  Step(60);
  Shot("saved");
  EXPECT_FALSE(Button("DecideButton").interactable());
  server.ForgetSeen();
  // The button is off by now, so the save is called directly. It has to succeed without a call to
  // the server.
  EXPECT_TRUE(Run(PartyEditManager::Instance()->OnDecide([] {})));
  EXPECT_EQ(Calls(), "") << "nothing has changed since";
}

TEST_F(PartyScreenTest, UnsavedEditsAreAskedForOnTheWayOut) {
  Open(SCENE::Party);
  Choose(1, true, "u11");
  // The yes to the question leads to a save that is refused. The edits must survive it and the
  // screen must stay.
  Refuse("party/set");
  Back();
  TapText("はい");
  AnswerError();
  EXPECT_TRUE(Edit().isDirty());
  EXPECT_EQ(Stack().NowScene(), SCENE::Party) << "nothing is lost when saving fails";
  // Drops the refused call from the record. Otherwise the last check would find it and fail,
  // though the no sent nothing.
  server.ForgetSeen();
  TapText("いいえ");
  WaitScene("Home");
  EXPECT_THAT(Calls(), testing::Not(testing::HasSubstr("party/set")));
}

TEST_F(GameTest, APartyThatWasEmptyIsSavedAsItIs) {
  Start("last-skip", "Party");
  PartyEditDataManager& edit = *PartyEditDataManager::Instance();
  // The party is put back with the content it already has, so the save must cope with an edit that
  // alters nothing in it.
  edit.SetPartyData(edit.GetPartyData(Kind::Default, 2), 2);  // as when its slots are exchanged
  EXPECT_TRUE(Run(PartyEditManager::Instance()->OnDecide([] {})));
  EXPECT_FALSE(HasError() || edit.isDirty());
}

TEST_F(PartyScreenTest, TheMenuAsksEachTime) {
  Open(SCENE::Party);
  Choose(1, true, "u11");
  // The order matters: after the no the edits are still unsaved and the question comes again,
  // while the yes saves them and ends it. Both answers open the menu.
  for (const char* answer : {"いいえ", "はい"}) {
    Tap("CommonHeaderRoot/MenuButton");
    WaitFor("the question", IsAsking);
    EXPECT_FALSE(header->IsShowHomeMenu());
    TapText(answer);
    WaitFor("the menu", [this] { return header->IsShowHomeMenu(); });
    Tap("CommonHomeMenuRoot/CloseButton");
    Settle();
  }
  EXPECT_EQ(OnServer(), Edited());
  // Nothing is unsaved any more, so the menu opens without a question.
  Tap("CommonHeaderRoot/MenuButton");
  WaitFor("the menu", [this] { return header->IsShowHomeMenu(); });
}

TEST_F(PartyScreenTest, WhoHasAnsweredTheMenuIsntAskedAgain) {
  Open(SCENE::Party);
  Choose(1, true, "u11");
  Tap("CommonHeaderRoot/MenuButton");
  TapText("いいえ");
  // The edits are still unsaved here, yet leaving through the menu goes straight on because of the
  // answer given before.
  Tap("HomeMenuObject/GachaButton");
  WaitFor("the gacha", [] { return Top().starts_with("Gacha"); });
}

TEST_F(PartyScreenTest, TheMenuOverTheUnitPickerAsksWhenItLeads) {
  for (const char* answer : {"いいえ", "はい"}) {
    Open(SCENE::Party);
    // Read anew in each round, as the value to compare with when the answer is no.
    const std::string before = OnServer();
    Choose(1, true, "u11");
    const std::string edited = Edited();
    OpenPicker(2, false);
    // Over the picker the menu opens at once. The question waits until a button in it would leave
    // the party.
    Tap("CommonHeaderRoot/MenuButton");
    Tap("CommonHomeMenuRoot/HomeButton");
    WaitFor("the question", IsAsking);
    TapText(answer);
    WaitScene("Home");
    // One side is made a std::string so that the texts are compared and not the addresses of two
    // literals.
    EXPECT_EQ(OnServer(), answer == std::string("はい") ? edited : before);
  }
}

TEST_F(PartyScreenTest, SlotsAreExchangedInAModeOfTheirOwn) {
  Open(SCENE::Party);
  PartyEditManager& panel = *PartyEditManager::Instance();
  int entered = 0;
  panel.SetOnExchangeModeEvent([&entered] { ++entered; });
  Press("ExchangeButton");
  // A second tap and the back button come while the mode is still being entered. Neither may start
  // it twice or end it early, so the event is counted once.
  TryTap("ExchangeButton");
  header->ExecBackButton();
  EXPECT_EQ(panel.GetSliderMode(), Mode::Exchange) << "the way in has to end first";
  EXPECT_EQ(entered, 1);
  Step(20);
  Tap("Slot1//MainUnit");
  Step(20);
  Shot("exchange");
  EXPECT_EQ(Slot(1).GetNode().LocalPosition().y, PartyUnitNode::kSelectUp);
  // Tapping the buddy picks the whole slot: u1+u6 and u3+u8 change places as pairs.
  Tap("Slot3//SubUnit");
  const Image& buddy = *Slot(2).GetNode().FindDeep("UnitListNodeUnitIconImage")->Get<Image>();
  bool isStill = true;
  ASSERT_TRUE(Until([&] {
    // Looks at slot 2, which takes no part, on each poll of the wait. One bad frame turns the flag
    // false for good.
    isStill &= buddy.IsOn() && buddy.Alpha() == 1;
    return Edit().isDirty() && Slot(1).Get<CanvasGroup>()->alpha == 1;
  }));
  EXPECT_TRUE(isStill) << "the others don't blink";
  Step(30);
  EXPECT_EQ(Edited(), "u3+u8 u2+u7 u1+u6 u4+u9 u5+u10 ");
  // Saving is off during the mode although there are edits. It comes back on once the mode is
  // left.
  EXPECT_FALSE(Button("DecideButton").interactable());
  header->ExecBackButton();
  Step(20);
  EXPECT_EQ(panel.GetSliderMode(), Mode::PartyList);
  EXPECT_TRUE(Button("DecideButton").interactable());
  // The first step back left the mode, so this second one leaves the screen and meets the
  // question.
  header->ExecBackButton();
  WaitFor("the question on the screen's own way back", IsAsking, 2);
}

TEST_F(PartyScreenTest, ASupporterTakesTheOwnUnitsOfTheSlotAlong) {
  Open(SCENE::Party);
  // The total without slot 5, where the supporter will stand. Adding the supporter's main power
  // must give the new total, so neither u5 nor its buddy u10 may count.
  const int power = std::stoi(TextOf("TotalPowerImage/Text")) - Slot(5).GetPower();
  Edit().SetSelectSupporter();
  auto supporter = std::make_shared<Quest::Supporter>();
  supporter->name = "ヒナギ";
  supporter->gainKizuna = 10;
  supporter->isFollow = true;
  // A copy, so the pointer comparison further down can tell the supporter's unit from the player's
  // own u11.
  supporter->mainUnit = DataManager::Instance()->GetPlayerUnit(IdOf("u11"))->GetCopy();
  Edit().GetSelectPartySupporterData()->supporter = supporter;
  PartyEditManager& panel = *PartyEditManager::Instance();
  ASSERT_TRUE(Run(panel.OnReturn()));
  Shot("supporter");
  EXPECT_EQ(std::stoi(TextOf("TotalPowerImage/Text")), power + supporter->mainUnit->GetMainPower());
  EXPECT_EQ(panel.GetMainUnitCount(), 4);
  // What stands behind the supporter may change before the slots do.
  Choose(1, false, "u5");
  // u5 stood hidden behind the supporter in slot 5. It takes slot 1, and u1 goes behind the
  // supporter beside u10.
  EXPECT_EQ(Edited(), "u5+u6 u2+u7 u3+u8 u4+u9 u1+u10 ");
  PartyNode& page = *At("PartyController").FindDeep("PartyNode")->Get<PartyNode>();
  // Slot 5 moves to slot 2 together with the own units behind it, and the supporter's number
  // follows.
  ASSERT_TRUE(Run(page.ExchangeNode(&Slot(2), &Slot(5))));
  EXPECT_EQ(Edited(), "u5+u6 u1+u10 u3+u8 u4+u9 u2+u7 ");
  EXPECT_EQ(Edit().GetSelectSupporterNo(), 2);
  EXPECT_EQ(Slot(2).GetMainUnit(), supporter->mainUnit);
  // Puts the supporter back after a choice has removed it. The slot needn't be set again, because
  // its number stays at 2.
  const auto cover = [&] {
    Edit().GetSelectPartySupporterData()->supporter = supporter;
    ASSERT_TRUE(Run(panel.OnReturn()));
  };
  Choose(2, false, "u1");
  EXPECT_FALSE(Edit().IsSelectSupporter()) << "the unit behind the supporter takes the slot back";
  EXPECT_EQ(Edited(), "u5+u6 u1+u10 u3+u8 u4+u9 u2+u7 ");
  cover();
  Choose(2, false, "u12");
  EXPECT_FALSE(Edit().IsSelectSupporter());
  EXPECT_EQ(Edited(), "u5+u6 u12+u10 u3+u8 u4+u9 u2+u7 ");
  cover();
  OpenPicker(2, false);
  // The first entry of the list is the one that empties the place. Here it removes both the
  // supporter and u12 behind it.
  Pick(*At("PartyUnitListController").GetBelow<ScrollView>()->content->ChildAt(0));
  EXPECT_FALSE(Edit().IsSelectSupporter());
  EXPECT_EQ(Edited(), "u5+u6 - u3+u8 u4+u9 u2+u7 ") << "the slot is to be empty";
  cover();
  OpenPicker(2, false);
  // Now nobody stands behind the supporter, so the party's data can't change. The choice must
  // still take the supporter away.
  Pick(*At("PartyUnitListController").GetBelow<ScrollView>()->content->ChildAt(0));
  EXPECT_FALSE(Edit().IsSelectSupporter()) << "who stood there alone";
  cover();
  // An earlier wish to empty the slot must not remove a supporter who is set later.
  EXPECT_TRUE(Edit().IsSelectSupporter()) << "that choice is over";
}

TEST_F(PartyScreenTest, ThePickerRefusesWhatWouldSpoilTheParty) {
  // Has to be set before the screen opens, since it decides that the third party is shown.
  Preferences::SetInt(BaseSliderObject::kPageKey, 3);
  Open(SCENE::Party);
  ASSERT_EQ(Edited(3), "u1 - - - - ");
  OpenPicker(1, false);
  // u1 is the party's one main unit, so the entry that would empty its place is left out.
  EXPECT_FALSE(IsSeen("PartyUnitListObject/UnsetNodeText"));
  EXPECT_EQ(At("PartyUnitListController").GetAllBelow<UnitListNode>().size(), 12u);
  // Choosing the unit that already stands in the place would take it out, which would leave the
  // party empty. The tap is refused and the picker stays open.
  Tap(Listed("u1")->GetNode());
  Step(30);
  EXPECT_EQ(Stack().NowScene(), SCENE::PartyUnitList) << "the last one stays";
  header->ExecBackButton();
  ASSERT_TRUE(Until([] { return IsReady(SCENE::Party); }));
  EXPECT_FALSE(Edit().isDirty());

  OpenPicker(1, true);
  // As a buddy u1 would leave its slot without a main. Once u2 is the buddy, the two can change
  // places, so u1 may be chosen.
  EXPECT_FALSE(IsChoosable("u1"));
  EXPECT_TRUE(IsChoosable("u2"));
  Pick(Listed("u2")->GetNode());
  EXPECT_EQ(Edited(3), "u1+u2 - - - - ");
  OpenPicker(1, true);
  EXPECT_TRUE(IsChoosable("u1"));
  Node& unset = *At("PartyUnitListController").GetBelow<ScrollView>()->content->ChildAt(0);
  EXPECT_EQ(unset.FindDeep("UnsetNodeText")->Get<Text>()->GetText(), PartyUnitListObject::kUnsetBuddyText);
  Shot("unset");
  Pick(unset);
  EXPECT_EQ(Edited(3), "u1 - - - - ");
}

TEST_F(PartyScreenTest, ThePartyCanFillItself) {
  Open(SCENE::Party);
  Press("AutoButton");
  TapText("OK");
  // The party is filled some time after the answer, so the test waits for the edit before it reads
  // the units.
  ASSERT_TRUE(Until([] { return Edit().isDirty(); }));
  const Data::TParty& party = Edit().GetPartyData(Kind::Default, 1);
  EXPECT_EQ(party.GetMainUnitCount(), 5);
  const auto powerAt = [&party](int no) {
    return DataManager::Instance()->GetPlayerUnit(party.GetMainUnitTUnitId(no))->GetMainPower();
  };
  // Compares neighbours: slot 1 with 2, up to slot 4 with 5. Equal powers are allowed.
  for (int no = 2; no <= 5; ++no) EXPECT_GE(powerAt(no - 1), powerAt(no));
}

TEST_F(GameTest, ThePartysQuestionEndsWithItsScreen) {
  Tour("party", "changed");
  Break("app:80003@party/set");
  Tap("CommonHeaderRoot/MenuButton");
  TapText("はい");
  AnswerError("タイトルへ");
  WaitScene("Title");
  // Gives the menu that was waiting for the answer time to open. It must not appear on the title
  // screen.
  Wait(1);
  EXPECT_FALSE(CommonHeaderManager::Instance()->IsShowHomeMenu());
  Open("Other");
  // The question belonged to the party screen, so elsewhere the menu opens without it.
  Tap("CommonHeaderRoot/MenuButton");
  WaitFor("the menu", [] { return CommonHeaderManager::Instance()->IsShowHomeMenu(); }, 2);
}

TEST_F(GameTest, TheHeaderAndItsActionEndWithTheirScreen) {
  Start("veteran", "Party");
  Open("Logo");
  EXPECT_FALSE(IsSeen("CommonHeaderRoot/BackButton"));
  // Shows the header on a screen that has set no action for it. Back must lead to the title and
  // not run what the party screen had left there.
  CommonHeaderManager::Instance()->ShowCommonHeader();
  Tap("CommonHeaderRoot/BackButton");
  WaitScene("Title");
}

TEST_F(GameTest, ThePartysExchangeModeComesAtAnEvenPace) {
  Start("veteran", "Party");
  TapText("並び替え");
  // Brings three animations to one scale from 0 to 1: the overlay appears, the parts fade out and
  // the party grows from 1 to 1.05.
  const auto state = [] {
    return std::array<float, 3>{At("PartyEdit/OverlayImage").Get<CanvasGroup>()->alpha,
                                1 - At("PartySlider/Parts").Get<CanvasGroup>()->alpha,
                                (At("PartySlider/PartyNode").Scale().x - 1) / 0.05f};
  };
  const auto before = state();
  Step(2);
  const auto after = state();
  // Two frames of 1/60 second in an animation of 0.18 seconds make 0.0333 / 0.18, about 0.185 of
  // the way. An eased curve would miss that by more than the small tolerance.
  for (size_t i = 0; i < after.size(); ++i) EXPECT_NEAR(after[i] - before[i], 2 / 60.0 / 0.18, 0.002) << i;
}

}  // namespace
}  // namespace Tessmoor::Rix::Party
