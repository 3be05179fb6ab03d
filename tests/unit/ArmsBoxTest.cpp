// Selling and raising arms, by taps and against the server's own books.
#include "battle/model/BattleUnitManager.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "core/units/Discount.h"
#include "engine/drive/Sight.h"
#include "engine/sound/SoundChannel.h"
#include "localserver/Goods.h"
#include "localserver/Missions.h"
#include "localserver/Server.h"
#include "media/SoundManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "tests/quest/SortieFixture.h"
#include "ui/ArmsListNode.h"
#include "unit/UnitManager.h"
#include "unit/arms/ArmsDetailModal.h"
#include "unit/arms/ArmsRecords.h"

namespace Tessmoor::Rix::Unit {
namespace {

using Common::UI::ArmsListNode;
using LocalServer::PlayerAccount;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using Ids = std::vector<std::string>;
using State = UnitManager::State;

constexpr char kBox[] = "ArmsList", kDialogList[] = "SelectableArmsList";
constexpr char kSaturday[] = "2026-04-18 12:00:00";

// Of the sample arms, "a1" (two stars, level 8) is worn by "u1"; "a10" has one star and its top level; "a11" and "a12"
// are materials of one star, "a13" and "a14" of two.
class ArmsBoxTest : public SortieFixture {
 protected:
  static DataManager& Owned() { return *DataManager::Instance(); }
  static int32_t Mana() { return UserItemManager::Instance()->GetMana(); }
  static State Now() { return UnitManager::Instance()->state(); }
  static bool IsOn(const std::string& button) { return At(button).Get<Button>()->IsInteractable(); }

  // The first account is taken for the player's. An edit here reaches the server's books alone;
  // the client goes on with what it has read until it loads again.
  void Change(const std::function<void(PlayerAccount&)>& change) {
    server.Change([&](LocalServer::State& state) { change(state.accounts.begin()->second); });
  }
  PlayerAccount Kept() {
    PlayerAccount copy;
    Change([&](PlayerAccount& account) { copy = account; });
    return copy;
  }
  /// The server puts the player's number before the sample's ids.
  static std::string Id(const std::string& sample) {
    // Compared by the end, because of the number in front. The letter keeps the samples apart: an
    // id ending in "a11" does not end in "a1".
    for (const auto& arms : Owned().GetAllArmsData()) {
      if (arms->t_arms_id.ends_with(sample)) return arms->t_arms_id;
    }
    // Tests also use this throw to tell that arms are gone after a sale.
    throw std::out_of_range(sample);
  }
  // The account must already have a row for the item: its number is replaced, and no row is added.
  static void Set(PlayerAccount& account, int32_t item, int32_t num) {
    std::ranges::find(account.items, item, &Data::T_Item::m_item_id)->num = num;
  }

  void OpenArms(const std::function<void(PlayerAccount&)>& change = nullptr) {
    Start("veteran", "Unit");
    // The client has read the account in Start already, so after a change it must begin anew. The
    // comma puts both calls under the one condition.
    if (change) Change(change), Restart("Unit");
    ToArmsTab();
  }
  // The tab is tapped only once the units are at rest. For the arms the state alone is not enough:
  // the filter button must take taps too, or a test could go on too early.
  void ToArmsTab() {
    WaitFor("the units", [] { return Now() == State::DisplayUnitList; });
    Tap("ArmsTabBtn");
    WaitFor("the arms", [] { return Now() == State::DisplayArmsList && IsOn("ArmsSortFilterBtn"); });
  }
  static std::vector<ArmsListNode*> Rows(const char* list) { return At(list).GetAllBelow<ArmsListNode>(); }
  static ArmsListNode& RowOf(const char* list, const std::string& id) {
    for (ArmsListNode* row : Rows(list)) {
      if (row->tArmsId() == id) return *row;
    }
    throw std::out_of_range("no row shows " + id);
  }
  static bool CanTap(const char* list, const std::string& id) {
    return RowOf(list, id).Get<Button>()->IsInteractable();
  }
  // The ids come in the order of the rows, not in that of the taps.
  static Ids Marked(const char* list) {
    Ids ids;
    for (ArmsListNode* row : Rows(list)) {
      if (row->isSelected()) ids.push_back(row->tArmsId());
    }
    return ids;
  }
  void TapRow(const char* list, const std::string& sample) {
    Tap(RowOf(list, Id(sample)).GetNode());
    Wait(0.3);
    Settle();
  }
  void Filter(const std::string& opener, const std::string& button) {
    Tap(opener);
    Tap(button);
    Close();
  }
  void Close() {
    Wait(1);
    Back();
    Settle();
    Wait(0.2);
  }
  void Ok(const std::string& dialog) { TapText("OK", dialog); }
  // Two frames pass first: right after a tap the state can still be the DisplayArmsDetail from
  // before, and the wait would be over before anything had happened.
  void WaitForDetail() {
    Step(2);
    WaitFor("the dialog at rest", [] { return Now() == State::DisplayArmsDetail; });
    Settle();
  }
  // The first button sets how many levels, the second sends the request. A count needs a button of
  // its own: 10 becomes "LvUp10Btn".
  void LevelUp(int count) {
    Tap(Fill("LvUp{0}Btn", count));
    Tap("ArmsLvUpBtn");
    WaitForDetail();
  }
  void Evolve() {
    Tap("ArmsSelectableListEvolveBtn");
    Ok("ArmsEvolveConfModal");
  }

  // Holds the client's arms, purse and header against the server's books. The counts are compared
  // first: if they are equal and each of the server's rows is found, the client has kept nothing
  // that the server has given up.
  void ExpectAgreement() {
    const PlayerAccount kept = Kept();
    ASSERT_EQ(Owned().HaveArmsCount(), std::ssize(kept.arms));
    for (const Data::T_Arms& row : kept.arms) {
      const Data::ArmsData& arms = *Owned().GetArmsData(row.id);
      EXPECT_EQ(std::tie(arms.rare, arms.lv, arms.is_lock, arms.equip_t_unit_id),
                std::tie(row.rare, row.lv, row.is_lock, row.equip_t_unit_id));
    }
    const auto count = [&](int32_t item) { return LocalServer::CountOf(kept, item); };
    EXPECT_EQ(Mana(), count(RixDef::Item::kManaID));
    Wait(0.3);
    const std::string header = Texts("CommonHeaderObject");
    // The bar ends the number, so 12 is not found at the start of 120.
    EXPECT_THAT(header, HasSubstr(Fill("{0}|", count(RixDef::Item::kManaID))));
    EXPECT_THAT(header, HasSubstr(Fill("{0}|", count(RixDef::Item::kDiaFreeID) + count(RixDef::Item::kDiaPayID))));
    if (Top() == "Unit")
      EXPECT_EQ(TextAt("ArmsCapacityText"), Fill("{0}/{1}", kept.arms.size(), kept.armsCapacity.Capacity));
  }

  /// In the next battle the unit has the stats of the box, and its arms their effects.
  void ExpectInBattle(const std::string& tUnitId) {
    const auto owned = Owned().GetPlayerUnit(tUnitId);
    const std::array totals{owned->TotalHp(),   owned->TotalPatk(), owned->TotalPdef(),
                            owned->TotalMatk(), owned->TotalMdef(), owned->TotalAgi()};
    // A copy, so it keeps the values from before the battle.
    const Data::ArmsData weapon = *owned->armsData1;
    ChooseStoryStage(100203, 2);
    Tap("SortieButton");
    SkipStory();
    WaitFor("the battle", [&] { return Top() == "Battle"; });
    Battle::BattleHand(*this).WaitTurn();
    const auto unit = Battle::BattleUnitManager::Instance()->GetUnit(tUnitId);
    ASSERT_TRUE(unit);
    EXPECT_EQ((std::array{unit->hp, unit->patk, unit->pdef, unit->matk, unit->mdef, unit->agi}), totals);
    // The unit's patk already contains the arms' share; adding it once more would go beyond the
    // total from the box.
    EXPECT_EQ(unit->TotalPatk(), totals[1]) << "the arms count once";
    EXPECT_EQ(unit->armsData1->AddElementResist(), weapon.AddElementResist());
    EXPECT_EQ(unit->armsData1->activate_m_arms_effect_array.size(), weapon.activate_m_arms_effect_array.size());
  }
};

// Takes one worn piece through a level-up and an evolution and follows the gain from the dialog to
// the box, through a restart of server and client, and into a battle.
TEST_F(ArmsBoxTest, WornArmsGrowAndTheNextBattleKnowsIt) {
  OpenArms([](PlayerAccount& account) {
    account.arms[0].rare = 3, account.arms[0].lv = 27;  // the fourth star releases a bonus
    // Indexes count from zero, so these are "a11" to "a13". They get the three stars of the arms
    // they are to be used up for.
    for (size_t i : {10, 11, 12}) account.arms[i].rare = 3;
  });
  const std::string wearer = Owned().GetArmsData(Id("a1"))->equip_t_unit_id;
  const int32_t attack = Owned().GetPlayerUnit(wearer)->TotalPatk();
  TapRow(kBox, "a1");
  EXPECT_TRUE(Sees("最大レベルで選択可能"));
  Tap("LvUp10Btn");
  // Ten levels would lead to 37, but three stars end at level 30, so the preview stops there.
  EXPECT_EQ(TextAt("ArmsLvNow"), "27→<color=#33FF33>30</color>");
  const int32_t mana = Mana();
  const std::string cost = TextAt("ArmsLvUpNeedManaText");
  LevelUp(10);
  // The request carries the ten of the button, not the three levels that were left.
  EXPECT_EQ(LastSent<Arms::LvUpRequest>("arms/lvup").count, 10);
  // The first line is the mana owned before, the second the price, which must be exactly what the
  // purse has lost.
  EXPECT_EQ(cost, Fill("<color=#33FF33> {0}</color>\n{1}", mana, mana - Mana()));
  EXPECT_EQ(TextAt("ArmsLvUpNeedManaText"), Fill("<color=#FFFFFF> {0}</color>\n---", Mana()));
  EXPECT_FALSE(IsOn("ArmsLvUpBtn"));
  ExpectAgreement();

  // Searches again at each call, since the evolution may redraw the list. The line of a bonus that
  // is not yet released has its button off.
  const auto isReleased = [] {
    return Sight::TextNodes("+12<", "ArmsEffectList").at(0)->Get<Button>()->IsInteractable();
  };
  ASSERT_THAT(Texts("ArmsEffectList"), HasSubstr("【★4解放効果】"));
  EXPECT_FALSE(isReleased());
  EXPECT_FALSE(CanTap(kDialogList, Id("a6"))) << "somebody wears it";
  // Each check comes before its tap, so the button is seen off with none, one and two materials;
  // it takes all three.
  for (const char* material : {"a11", "a12", "a13"}) {
    EXPECT_FALSE(IsOn("ArmsSelectableListEvolveBtn"));
    TapRow(kDialogList, material);
  }
  Evolve();
  WaitText("進化成功");
  WaitForDetail();
  EXPECT_EQ(TextAt("ArmsLvMax"), "40");
  EXPECT_TRUE(isReleased());
  ExpectAgreement();
  Close();
  EXPECT_EQ(std::ssize(Rows(kBox)), Owned().HaveArmsCount());
  // One level-up and one evolution: the deed counts the times arms were raised, not the levels
  // gained.
  EXPECT_EQ(LocalServer::TimesDone(Kept(), LocalServer::Deed::RaiseArms), 2);
  const int32_t grown = Owned().GetPlayerUnit(wearer)->TotalPatk();
  EXPECT_GT(grown, attack);

  RestartServer();
  Restart();
  ExpectAgreement();
  EXPECT_EQ(Owned().GetPlayerUnit(wearer)->TotalPatk(), grown);
  ExpectInBattle(wearer);
}

TEST_F(ArmsBoxTest, MaterialsStayChosenThroughANewOrderAndAFailure) {
  OpenArms();
  TapRow(kBox, "a10");
  TapRow(kDialogList, "a11");
  Tap("ArmsSelectableListSortOrderBtn");
  Filter("ArmsSelectableListSortFilterBtn", "SortLevelBtn");
  EXPECT_THAT(Marked(kDialogList), ElementsAre(Id("a11")));
  for (const ArmsListNode* row : Rows(kDialogList)) {
    EXPECT_EQ(row->Find("ArmsListNodeSelectedIcon")->Scale().x, row->isSelected() ? 1 : 0) << row->tArmsId();
  }
  TapRow(kDialogList, "a12");
  const Ids chosen{Id("a12")};
  // Arms of one star need a single material, so there is one place, and the newer choice takes it.
  EXPECT_EQ(Marked(kDialogList), chosen) << "one too many pushes out the first";

  // The refusal holds for one request: the second Evolve below goes through with the same choice,
  // without a new tap on the material.
  Refuse("arms/evolve");
  Evolve();
  AnswerError();
  WaitForDetail();
  EXPECT_EQ(Marked(kDialogList), chosen);
  ExpectAgreement();
  Evolve();
  WaitForDetail();
  EXPECT_EQ(LastSent<Arms::EvolveRequest>("arms/evolve").material_t_arms_id, chosen);
  EXPECT_EQ(Owned().GetArmsData(Id("a10"))->rare, 2);
  ExpectAgreement();
}

TEST_F(ArmsBoxTest, ALockKeepsArmsFromTheSaleAndIsTakenBackWhenItFails) {
  OpenArms();
  TapRow(kBox, "a11");
  // A material has no next star and no effects, so the dialog says the first and leaves the effect
  // list empty.
  EXPECT_TRUE(Sees("この装備は進化できません"));
  EXPECT_EQ(Texts("ArmsEffectList"), "");
  Refuse("arms/lock");
  Tap("ArmsLockBtn");
  AnswerError();
  Settle();
  // The button must fall back to unlocked, which is what the server still has.
  EXPECT_TRUE(IsSeen("ArmsLockBtn/OffImage"));
  ExpectAgreement();
  Tap("ArmsLockBtn");
  Settle();
  EXPECT_TRUE(IsSeen("ArmsLockBtn/OnImage"));
  ExpectAgreement();
  Close();
  Tap("ArmsSellBtn");
  EXPECT_FALSE(CanTap(kBox, Id("a11")));
  EXPECT_TRUE(CanTap(kBox, Id("a12")));
  Tap("ArmsSellCancelBtn");
  EXPECT_TRUE(CanTap(kBox, Id("a11")));
}

TEST_F(ArmsBoxTest, TenAreSoldAtMostAndAFailureKeepsTheChoice) {
  OpenArms();
  Tap("ArmsSellBtn");
  // The same button first starts the sale and later asks to confirm it, so it is off while nothing
  // is chosen.
  EXPECT_FALSE(IsOn("ArmsSellBtn"));
  for (int i = 0; i < 10; ++i) Tap(Rows(kBox)[i]->GetNode());
  Wait(0.3);
  EXPECT_EQ(TextAt("ArmsSellSelectCountText"), "10/10");
  // With ten chosen, a row outside the choice is barred. Letting one go opens it again, while worn
  // arms stay barred whatever the count.
  EXPECT_FALSE(CanTap(kBox, Id("a11")));
  Tap(Rows(kBox)[0]->GetNode());
  Wait(0.3);
  EXPECT_TRUE(CanTap(kBox, Id("a11")));
  EXPECT_FALSE(CanTap(kBox, Id("a1"))) << "it is worn";

  // Nine of the ten are left. The choice and the promised gain are noted to be compared after the
  // failure and after the sale.
  const Ids chosen = Marked(kBox);
  const std::string gain = TextAt("ArmsSellGainManaText");
  const int32_t mana = Mana();
  Refuse("arms/sell");
  Tap("ArmsSellBtn");
  Ok("ArmsSellConfModal");
  AnswerError();
  Settle();
  EXPECT_EQ(Marked(kBox), chosen);
  ExpectAgreement();
  Tap("ArmsSellBtn");
  Ok("ArmsSellConfModal");
  WaitText("装備を9個売却しました");
  EXPECT_EQ(TextAt("ArmsSellResultGainManaText"), gain);
  EXPECT_EQ(std::to_string(Mana() - mana), gain);
  Close();
  EXPECT_EQ(Now(), State::DisplaySellArms);
  EXPECT_THAT(Marked(kBox), IsEmpty());
  ExpectAgreement();
}

TEST_F(ArmsBoxTest, ASaleUnderAFilterLeavesARowForAllThatAreLeft) {
  OpenArms();
  Tap("ArmsSellBtn");
  Tap(Rows(kBox)[0]->GetNode());
  TapRow(kBox, "a11");
  Filter("ArmsSortFilterBtn", "FilterRare1Btn");
  // The first row was chosen too, but hiding it takes it out of the choice, so one piece is sold
  // and not two.
  EXPECT_THAT(Marked(kBox), ElementsAre(Id("a11"))) << "what the filter hides is not sold";
  Tap("ArmsSellBtn");
  Ok("ArmsSellConfModal");
  WaitText("装備を1個売却しました");
  Close();
  Filter("ArmsSortFilterBtn", "FilterAllBtn");
  EXPECT_EQ(std::ssize(Rows(kBox)), Owned().HaveArmsCount());
}

TEST_F(ArmsBoxTest, OnlyWhatWasOfferedAndSoldIsGone) {
  OpenArms();
  static Arms::Sale told;
  // The answer names "a11", which is offered, "a13", which is not, and an id that nobody has;
  // "a12" is offered but not named. Only "a11" is on both sides, so one piece goes.
  told = {{Id("a11"), Id("a13"), "nobody's"}};
  server.Add("arms/sell", LocalServer::Access::Player,
             [](LocalServer::Call&) { return LocalServer::Answer::Of(told); });
  const int before = Owned().HaveArmsCount();
  Tap("ArmsSellBtn");
  TapRow(kBox, "a11");
  TapRow(kBox, "a12");
  Tap("ArmsSellBtn");
  Ok("ArmsSellConfModal");
  WaitText("装備を1個売却しました");
  // The books are not compared here, because the handler above answers without changing them.
  EXPECT_EQ(Owned().HaveArmsCount(), before - 1);
  EXPECT_THROW(Id("a11"), std::out_of_range);
}

TEST_F(ArmsBoxTest, APurseWithoutRoomStaysAsItIs) {
  // Leaves room for one mana. The gain is not cut to fit: the purse stays at kMaxNum - 1, with the
  // client and with the server.
  OpenArms([](PlayerAccount& account) { Set(account, RixDef::Item::kManaID, RixDef::Item::kMaxNum - 1); });
  Tap("ArmsSellBtn");
  TapRow(kBox, "a11");
  Tap("ArmsSellBtn");
  Ok("ArmsSellConfModal");
  WaitText("装備を1個売却しました");
  EXPECT_EQ(Mana(), RixDef::Item::kMaxNum - 1);
  ExpectAgreement();
}

TEST_F(ArmsBoxTest, TheSaleOfTheLastArmsEndsSelling) {
  // The braces copy the element before the vector is replaced, so it may come from that same
  // vector.
  OpenArms([](PlayerAccount& account) { account.arms = {account.arms[10]}; });
  Tap("ArmsSellBtn");
  TapRow(kBox, "a11");
  Tap("ArmsSellBtn");
  Ok("ArmsSellConfModal");
  WaitText("売却しました");
  Close();
  // With nothing left to sell, the screen leaves the selling state by itself; after other sales it
  // stays in it.
  EXPECT_EQ(Now(), State::DisplayArmsList);
  EXPECT_FALSE(IsSeen("ArmsSellCancelBtn"));
  EXPECT_FALSE(IsOn("ArmsSellBtn"));
}

TEST_F(ArmsBoxTest, RoomIsBoughtUpToItsLimit) {
  OpenArms([](PlayerAccount& account) {
    // The box starts at 100 and grows by ten, so one purchase reaches this limit and the button
    // goes off.
    account.armsCapacity.MaxCapacity = 110;
    Set(account, RixDef::Item::kDiaFreeID, 20);
  });
  Refuse("arms/extension_capacity");
  Tap("ArmsCapacityPlusBtn");
  TapText("はい");
  AnswerError();
  ExpectAgreement();
  Tap("ArmsCapacityPlusBtn");
  TapText("はい");
  WaitText("拡張しました\n(100→110)");
  Close();
  EXPECT_EQ(Now(), State::DisplayArmsList);
  EXPECT_FALSE(IsOn("ArmsCapacityPlusBtn"));
  ExpectAgreement();
}

TEST_F(ArmsBoxTest, RoomThatIsBoughtIsToldAlsoWhenItsRecordDoesNotCome) {
  OpenArms();
  // The purchase itself succeeds; what fails is reading the player's data after it. The message
  // must come all the same.
  Refuse("player/get_common_data");
  Tap("ArmsCapacityPlusBtn");
  TapText("はい");
  AnswerError();
  WaitText("拡張しました\n(100→110)");
}

TEST_F(ArmsBoxTest, ALevelUpSoundsAndKeepsItsDialogAndItsCount) {
  OpenArms();
  TapRow(kBox, "a1");
  Tap("LvUp3Btn");
  Wait(1);
  Lag(10);
  Tap("ArmsLvUpBtn");
  // Silences the sound effects that the tap may have started, so what plays afterwards belongs to
  // the level-up.
  SoundManager::Instance()->StopSeAll(false);
  WaitFor("the effect", [] { return Now() == State::ArmsLvUpAnimationIdling; });
  WaitFor(
      "its sound",
      [] {
        return std::ranges::any_of(SoundManager::Instance()->Find("Se")->GetAllBelow<SoundChannel>(),
                                   &SoundChannel::IsPlaying);
      },
      0.5);
  Wait(0.4);
  // A tap here must not close the dialog or cut the effect short.
  TapAt({480, 530});  // beside the dialog
  EXPECT_EQ(Now(), State::ArmsLvUpAnimationIdling);
  WaitForDetail();
  Tap("ArmsLvUpBtn");
  WaitForDetail();
  // The count of three is chosen once and still holds for the second tap: 8, then 11, then 14.
  EXPECT_EQ(Owned().GetArmsData(Id("a1"))->lv, 8 + 3 + 3);
}

TEST_F(ArmsBoxTest, APersonalBonusCountsForItsWearerOnly) {
  OpenArms([](PlayerAccount& account) {
    // Both pieces become the same arms, so the wearer alone makes the difference: the bonus is on
    // for "a1" and off for "a2", though the dialog lists it for both.
    for (size_t i : {0, 1}) account.arms[i].m_arms_equipment_id = 1005, account.arms[i].rare = 5;  // the hero's
  });
  for (const auto& [sample, isWorn] : {std::pair("a2", false), {"a1", true}}) {
    TapRow(kBox, sample);
    const auto lines = At("ArmsEffectList").GetAllBelow<Text>();
    EXPECT_TRUE(std::ranges::any_of(lines, [](Text* line) { return line->GetText() == "【トモリ装備時効果】"; }));
    EXPECT_EQ(lines.back()->Get<Button>()->IsInteractable(), isWorn);
    Close();
  }
  ExpectInBattle(Owned().GetArmsData(Id("a1"))->equip_t_unit_id);
}

TEST_F(ArmsBoxTest, ThePriceShownIsThePricePaidWithAndWithoutTheCampaign) {
  // Both results are those of rounding up: 51 × 0.5 is 25.5 and gives 26; 0.6f is slightly more
  // than 0.6, so 25 × 0.6f lies just above 15 and gives 16.
  EXPECT_EQ(Data::Discounted(25, 0.6f), 16);
  EXPECT_EQ(Data::Discounted(51, 0.5f), 26);
  Start("veteran");
  SetClock(kSaturday);
  // In the first round the campaign's data is refused, so the client shows no discount and sends
  // no campaign id. The second round enters the scene again from Home and gets it.
  for (const bool isKnown : {false, true}) {
    if (!isKnown) Refuse("unit/get_data");
    Tap("UnitButton");
    if (!isKnown) AnswerError();
    WaitScene("Unit");
    ToArmsTab();
    TapRow(kBox, "a1");
    EXPECT_EQ(Sees("4/20 04:59まで割引中"), isKnown);
    LevelUp(3);
    EXPECT_EQ(LastSent<Arms::LvUpRequest>("arms/lvup").m_campaign_arms_id != 0, isKnown);
    ExpectAgreement();
    if (!isKnown) Close(), Open("Home");
  }
  // The discount's last minute was 04:59, and the dialog is still open with the old offer. The
  // level-up is refused, and client and server must still agree.
  SetClock("2026-04-20 05:00:00");
  Tap("ArmsLvUpBtn");
  WaitText("キャンペーンは終了しました");
  AnswerError();
  WaitForDetail();
  ExpectAgreement();
}

TEST_F(ArmsBoxTest, WithoutManaNothingGrowsAndTheCountBeginsAtOneAgain) {
  // Enough for one level of "a2" but not for five, and too little for the evolution of "a10" even
  // with its material chosen.
  OpenArms([](PlayerAccount& account) { Set(account, RixDef::Item::kManaID, 400); });
  TapRow(kBox, "a2");
  Tap("LvUp5Btn");
  EXPECT_THAT(TextAt("ArmsLvUpNeedManaText"), HasSubstr("#990000"));
  EXPECT_FALSE(IsOn("ArmsLvUpBtn"));
  Close();
  TapRow(kBox, "a2");
  // Not 5→10: the five chosen before are forgotten when the dialog is opened again.
  EXPECT_EQ(TextAt("ArmsLvNow"), "5→<color=#33FF33>6</color>");
  EXPECT_TRUE(IsOn("ArmsLvUpBtn"));
  Close();
  TapRow(kBox, "a10");
  TapRow(kDialogList, "a11");
  EXPECT_FALSE(IsOn("ArmsSelectableListEvolveBtn"));
}

TEST_F(ArmsBoxTest, ForASlotTheDialogOffersWhatFitsAndANewOrderChoosesNothing) {
  Start("company", "Empty");
  ASSERT_TRUE(Run([]() -> Task<> { co_await Owned().GetCommonData(); }()));
  auto& dialog = *Node::Instantiate(*Resources::Template("Prefabs/Unit/ArmsDetailModal")).Get<Arms::ArmsDetailModal>();
  dialog.Init(Arms::ArmsDetailModal::DisplayMode::Equip);
  // The test plays the part of the screen here: the dialog hands over the tapped row, and its user
  // sets the id first and then redraws, so that the panel shows the new choice.
  dialog.SetSelectableArmsNodeEvent([&dialog](ArmsListNode* row) {
    dialog.SetTArmsId(row->tArmsId());
    dialog.RedrawArmsInfoPanel();
  });
  dialog.SetUnitType(int(RixDef::Unit::Role::PatkClose));
  dialog.SetArmsDetail(Id("a1"), Data::EquipmentType::Weapon);
  dialog.Show();
  Settle();
  Ids listed;
  for (ArmsListNode* row : Rows(kDialogList)) listed.push_back(row->tArmsId());
  // The empty id is the row for wearing nothing; the others are the arms that fit this slot and
  // this role.
  EXPECT_THAT(listed, testing::UnorderedElementsAre("", Id("a1"), Id("a2"), Id("a10")));
  EXPECT_THAT(Marked(kDialogList), ElementsAre(Id("a1")));
  TapRow(kDialogList, "a2");
  Shot("equip");
  EXPECT_EQ(TextAt("ArmsLvNow"), "5");
  EXPECT_FALSE(IsSeen("ArmsLvUpBtn"));

  Tap("ArmsSelectableListSortOrderBtn");
  Wait(0.3);
  EXPECT_TRUE(Rows(kDialogList).front()->isSelected());
  // The new order drops the choice of "a2" for the empty row, which comes first, so the panel has
  // no arms to name.
  EXPECT_THAT(Marked(kDialogList), ElementsAre(""));
  EXPECT_TRUE(Sees("装備を選択してください"));
  EXPECT_FALSE(IsSeen("ArmsNameText"));
}

TEST_F(ArmsBoxTest, TheServerRefusesWhatNoScreenOffers) {
  OpenArms([](PlayerAccount& account) {
    Set(account, RixDef::Item::kDiaFreeID, 0), Set(account, RixDef::Item::kDiaPayID, 49);
    Set(account, RixDef::Item::kManaID, 2000);
    account.arms[11].is_lock = true;
  });
  using Url = Data::Url::Arms;
  const std::string wearer = Owned().GetArmsData(Id("a1"))->equip_t_unit_id;
  // Sends the request past the screens, which would not offer it. The error is answered each time,
  // so that the next request does not meet an open dialog.
  const auto expectRefusal = [&](const auto& url, const auto& request, const char* reason) {
    auto con = Connection::Make(url);
    con->SetSendData(request);
    HttpManager::Instance()->Start(HttpManager::Instance()->WWW(con));
    WaitText(reason);
    AnswerError();
    Settle();
  };
  // One piece that may not go, here the worn "a1", stops the whole sale, "a11" included. Naming
  // the same piece twice does so too.
  expectRefusal(Url::SellUrl, Arms::Sale{{Id("a11"), Id("a1")}}, "売却できない");
  expectRefusal(Url::SellUrl, Arms::Sale{{Id("a11"), Id("a11")}}, "売却できない");
  expectRefusal(Url::LvUpUrl, Arms::LvUpRequest{Id("a10"), 1}, "これ以上");
  expectRefusal(Url::LvUpUrl, Arms::LvUpRequest{Id("a1"), 10}, "マナが足りません");
  expectRefusal(Url::EvolveUrl, Arms::EvolveRequest{Id("a2"), {Id("a11")}}, "進化できません");
  // In turn: no material, the arms themselves, "a12", which is locked above, and "a13", which has
  // two stars where one is needed.
  for (const Ids& materials : {Ids{}, {Id("a10")}, {Id("a12")}, {Id("a13")}}) {
    expectRefusal(Url::EvolveUrl, Arms::EvolveRequest{Id("a10"), materials}, "素材が正しくありません");
  }
  expectRefusal(Url::EquipUrl, Arms::EquipRequest{wearer, 2, Id("a10")}, "装備できません");
  expectRefusal(Url::EquipUrl, Arms::EquipRequest{wearer, 1, Id("a3")}, "装備できません");
  expectRefusal(Url::LockUrl, Arms::LockRequest{"nobody's"}, "所持していません");
  expectRefusal(Url::ExtensionCapacityUrl, Arms::LockRequest{}, "神煌石が足りません");
  // The client has seen nothing but refusals, so agreement with it shows that the server has
  // changed nothing either.
  ExpectAgreement();
}

// The tour comes first, because the random taps go on from the place where it ends.
TEST_F(ArmsBoxTest, ListMonkey) { Tour("arms", "sale"), Monkey(); }
TEST_F(ArmsBoxTest, ListMonkeyWithAFailingServer) { Tour("arms", "sale-question"), Monkey({.failing = true}); }
TEST_F(ArmsBoxTest, DialogMonkey) { Tour("arms", "materials"), Monkey(); }
TEST_F(ArmsBoxTest, DialogMonkeyWithAFailingServer) { Tour("arms", "evolution-question"), Monkey({.failing = true}); }

}  // namespace
}  // namespace Tessmoor::Rix::Unit
