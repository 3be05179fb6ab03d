// The sortie screen and the list of supporters.
#include "SortieFixture.h"
#include "battleresult/BattleResultDataManager.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "engine/Preferences.h"
#include "localserver/Players.h"
#include "party/PartyEditDataManager.h"
#include "quest/sortie/QuestFieldModal.h"
#include "quest/sortie/QuestSelectSupportManager.h"

namespace Tessmoor::Rix::Quest {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

constexpr int32_t kFirstEpisode = 100101, kSecondEpisode = 100102, kSkip = RixDef::Item::kQuestSkipID;

// Tests of the sortie screen, mostly from a prepared account and an empty log of calls. They
// compare what the screen shows, what was sent and what stayed in the stores.
class SortieTest : public SortieFixture {
 protected:
  /// A player who has read the help, on a stage that can be skipped.
  void Begin(int32_t episode = kFirstEpisode, int index = 1, const std::function<void(LocalServer::Owner)>& set = {}) {
    Start("rookie");
    OnServer([&](LocalServer::Owner owner) {
      owner.account.readHelps = {"Quest"};
      if (set) set(owner);
    });
    // The account was edited after Start, so the client has to load it again before the stage is
    // chosen.
    Restart();
    // Episode 100101 with index 1 is stage 10010102: the index counts from 0, the stages from 1.
    ChooseStoryStage(episode, index);
    // Drops the requests of the preparation, so that a test can compare the whole log exactly.
    ForgetCalls();
  }
  // Removes the item's row instead of setting its number to 0, so the client has to cope with an
  // item that isn't there at all.
  static void Lose(LocalServer::Owner owner, int32_t item) {
    std::erase_if(owner.account.items, [&](const Data::T_Item& row) { return row.m_item_id == item; });
  }
  // Swaps the first two units and leaves the party changed but unsaved, which is what the
  // questions about saving depend on. While the order is being edited, the sortie button must stay
  // blocked.
  void ChangeParty() {
    TapText("並び替え");
    Tap("Slot1//MainUnit");
    Tap("Slot2//MainUnit");
    Wait(1);
    EXPECT_FALSE(At("SortieButton").Get<CanvasGroup>()->interactable);
    TapText("完了");
    Wait(0.3);
  }
  // Reads the supporters from the nodes on the screen, in their displayed order and not the
  // server's.
  std::vector<Supporter> Listed() {
    std::vector<Supporter> list;
    for (const auto* node : At("Support//Content").GetAllBelow<SupportNode>()) list.push_back(node->supporter());
    return list;
  }
};

TEST_F(SortieTest, TheRequestCarriesTicketsAndSupporterAndTheBattleSpendsThem) {
  Begin(kFirstEpisode, 1, [](LocalServer::Owner owner) {
    Lose(owner, int32_t(TicketItemId::GilUp));
    std::ranges::find(owner.account.items, int32_t(TicketItemId::DropUp), &Data::T_Item::m_item_id)->num = 12345;
  });
  // Leftovers of an earlier quest and battle. The request must not pick up the 7; its event is
  // expected to be 0.
  Store().TmpSave(SaveKeys::KEY_TMP_QUEST_EVENT_ID, 7);
  Store().BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA, 1);
  // ManaUp is tapped twice and so ends up off again, while DropUp and ExpUp stay on. GilUp has no
  // ticket left and can't be switched on.
  for (const char* ticket : {"DropUp", "ManaUp", "ExpUp", "ManaUp"}) Tap(Fill("{0}/Toggle", ticket));
  TryTap("GilUp/Toggle");
  // A chosen ticket shows its number before and after, as in 5→4; the others show just what is
  // owned.
  EXPECT_EQ(Texts("TicketNum"), "5→4|5|0|12345→12344|");
  Shot("tickets");
  EXPECT_TRUE(IsSeen("BattleAutoBtn/Off"));
  Tap("BattleAutoBtn");
  EXPECT_EQ(Store().BinaryLoad<int32_t>(SaveKeys::KEY_BINARY_BATTLE_AUTO), 1);
  ChooseSupporter(2);
  // Takes a copy, because the comparison with the request comes after the sortie, when the cached
  // supporter has been removed.
  const Supporter chosen = *Party::PartyEditDataManager::Instance()->GetSelectPartySupporterData()->supporter;
  EXPECT_TRUE(Sees(chosen.name, "Slot5"));

  Tap("SortieButton");
  WaitScene("Battle");
  const auto sent = LastSent<Battle::RequestGetBattleInitData>("battle/get");
  EXPECT_EQ(std::tuple(sent.stage_id, sent.m_event_id, sent.main_party_no, sent.battle_id),
            std::tuple(10010102, 0, 1, ""));
  // DropUp was tapped first but its id comes second, so the order of the taps doesn't decide the
  // order sent.
  EXPECT_THAT(sent.item_ids, ElementsAre(101000016, 101000017));
  const auto& lent = *sent.select_supporter;
  EXPECT_EQ(std::tuple(lent.is_npc, lent.t_member_id, lent.party_no, lent.main_unit_id, lent.sub_unit_id),
            std::tuple(false, chosen.tMemberId, 5, chosen.tUnitMain.id, chosen.tUnitSub.id));
  EXPECT_EQ(DataManager::Instance()->GetItem(101000016)->Num(), 4);
  EXPECT_FALSE(Store().ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_QUEST_SUPPORTER));
  // The party wasn't changed, so there is nothing to save before the battle.
  EXPECT_THAT(Calls(), Not(HasSubstr("party/set")));
}

TEST_F(SortieTest, NothingGoesOnWithoutTheSavedParty) {
  Begin();
  ChangeParty();
  // Two refusals: one for the sortie and one for the way back. Each has to stop what was asked
  // for, and no battle may have been prepared.
  Refuse("party/set", 2);
  Tap("SortieButton");
  AnswerError();
  Back();
  TapText("はい");
  AnswerError();
  Settle();
  EXPECT_EQ(Top(), "QuestReady");
  EXPECT_FALSE(Store().ExistBinaryCache(SaveKeys::KEY_BATTLE_PREPARE_DATA));
  // The question is still open after the failed save, so the same answer tries a third time and
  // now gets through. The log shows it: two saves each followed by a login, then one that
  // succeeds.
  TapText("はい");
  WaitScene("QuestStage");
  EXPECT_EQ(Calls(), "party/set login party/set login party/set ");

  ChooseStage(1);
  ChangeParty();
  ForgetCalls();
  Back();
  // Declining leaves the screen without any request, and the change is given up.
  TapText("いいえ");
  WaitScene("QuestStage");
  EXPECT_EQ(Calls(), "");
}

TEST_F(SortieTest, APartyNeedsAUnitOfItsOwn) {
  Begin(kFirstEpisode, 1, [](LocalServer::Owner owner) {
    Data::TParty& party = owner.account.parties.at(0);
    // Clears the buddies along with the main units. The places themselves remain in the party,
    // with no unit in them.
    for (auto* places : {&party.main_units, &party.sub_units}) {
      for (Data::PartyUnit& place : *places) place.id.clear();
    }
  });
  // Waits until earlier sounds have ended, so that the one heard after the tap must come from the
  // refusal.
  WaitFor("silence", [] { return !Hears(); });
  Tap("SortieButton");
  EXPECT_TRUE(Hears()) << "it refuses";
  WaitText("メインユニットが一人もいない状態で");
  TapText("OK");
  // With a supporter the party is no longer empty, so a different message is due. Neither the
  // sortie nor the skip may reach the server.
  ChooseSupporter(0);
  Tap("BattleSkipButton");
  TapText("はい");
  WaitText("サポートユニットだけで出撃することはできません");
  TapText("OK");
  EXPECT_THAT(Calls(), Not(HasSubstr("battle/")));
}

TEST_F(SortieTest, ASkipSpendsItsTicketAndComesBackToTheList) {
  Begin();
  const int tickets = UserItemManager::Instance()->GetQuestSkip();
  Tap("ExpUp/Toggle");
  // The first skip fails and the second succeeds. The count must fall by one over both, and the
  // chosen ExpUp must still be in the request beside the skip ticket.
  Refuse("battle/skip");
  Tap("BattleSkipButton");
  TapText("はい");
  AnswerError();
  Tap("BattleSkipButton");
  WaitText("スキップチケットを使用しますか？");
  TapText("はい");
  WaitScene("BattleResult");
  EXPECT_THAT(Prepared().item_ids, ElementsAre(101000016, kSkip));
  EXPECT_EQ(UserItemManager::Instance()->GetQuestSkip(), tickets - 1);
  TapThroughResult();
  WaitScene("QuestStage");
  EXPECT_TRUE(Sees("影の狼"));
}

TEST_F(SortieTest, AGuildQuestGivesThriceWhatItIsNamedAfter) {
  Start("last-skip");
  Open("QuestGuild");
  const int mana = DataManager::Instance()->GetItem(RixDef::Item::kManaID)->Num();
  EXPECT_TRUE(Sees("までイベント開催", "GuildQuestNode[0]"));
  Tap("GuildQuestNode[0]/Image");
  ChooseStage(0);
  Tap("BattleSkipButton");
  TapText("はい");
  WaitScene("BattleResult");
  const BattleResult::ResultData& result = *BattleResult::BattleResultDataManager::Instance()->resultData();
  const Campaign::QuestCampaignBonus& bonus = result.campaign_bonus;
  // Without this the next check could pass on nothing, since 0 = 3 * 0.
  EXPECT_GT(bonus.mana, 0);
  // The loot already contains the bonus, so loot minus bonus is the plain amount. For example, a
  // plain 100 with a bonus of 200 gives 300, three times the plain amount.
  EXPECT_EQ(result.loot.mana, 3 * (result.loot.mana - bonus.mana));
  EXPECT_EQ(bonus.gil + bonus.free_exp + bonus.unit_exp, 0);
  // Adds the loot alone; adding the bonus on top would count it twice.
  EXPECT_EQ(DataManager::Instance()->GetItem(RixDef::Item::kManaID)->Num(), mana + result.loot.mana);
}

TEST_F(SortieTest, AChangedPartyOutlastsAUnitsDetailsAndIsSavedBeforeTheMenu) {
  Begin();
  ChangeParty();
  // Taken after the swap, so the later comparison shows that the unsaved order came through the
  // visit to the unit's details.
  const std::string first = Texts("Slot1");
  Hold("Slot2//MainUnit");
  Tap("UnitDetailModalUnitPowerUpBtn");
  WaitScene("UnitDetail");
  Back();
  WaitScene("QuestReady");
  EXPECT_EQ(Texts("Slot1"), first);
  ForgetCalls();
  Tap("CommonHeaderRoot/MenuButton");
  WaitText("編成内容を保存しますか？");
  TapText("はい");
  Settle();
  // The save has to be the first request after the answer, ahead of anything the menu asks for.
  EXPECT_THAT(Calls(), testing::StartsWith("party/set "));
  EXPECT_FALSE(Party::PartyEditDataManager::Instance()->isDirty());
}

TEST_F(SortieTest, EveryWayOutAsksForAChangedParty) {
  // Each way ends in the step that would leave the party behind. Two of them pass through another
  // screen first, where the unsaved change has to be remembered.
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"Exchange",
       [this] {
         Tap("BattleSkipButton");
         TapText("交換所へ");
       }},
      {"Home",
       [this] {
         OpenSupporters();
         Tap("CommonHeaderRoot/MenuButton");
         Tap("CommonHomeMenuRoot/HomeButton");
       }},
      {"GachaTop",
       [this] {
         Hold("Slot2//MainUnit");
         Tap("UnitDetailModalUnitPowerUpBtn");
         WaitScene("UnitDetail");
         Tap("CommonHeaderRoot/MenuButton");
         Tap("HomeMenuObject/GachaButton");
       }},
  };
  // Without skip tickets the skip button offers the exchange, which the first way needs.
  Begin(kSecondEpisode, 0, [](LocalServer::Owner owner) { Lose(owner, kSkip); });
  for (const auto& [scene, leave] : ways) {
    SCOPED_TRACE(scene);
    // The first round already stands on the sortie screen. Later rounds stand wherever the last
    // way led and have to come back in.
    if (Top() != "QuestReady") {
      Restart();
      ChooseStoryStage(kSecondEpisode, 0);
    }
    ChangeParty();
    ForgetCalls();
    leave();
    WaitText("編成内容を保存しますか？");
    // The question alone must not save; the request may go out after the yes, and it must have
    // gone out once the new screen is there.
    EXPECT_THAT(Calls(), Not(HasSubstr("party/set")));
    TapText("はい");
    WaitScene(scene);
    EXPECT_THAT(Calls(), HasSubstr("party/set"));
  }
}

TEST_F(SortieTest, AWarStageTakesTheWarsPartyAndNoTickets) {
  Start("veteran");
  QuestStageUtility::GotoSceneQuestWarStage();
  ChooseStage(0);
  EXPECT_TRUE(IsSeen("TicketSeal/Plate"));
  EXPECT_EQ(Party::PartyEditDataManager::Instance()->GetSelectPartyKind(), RixDef::Party::Kind::War);
}

TEST_F(SortieTest, ASkipWantsAllMissions) {
  // This stage still lacks missions, while the account does have skip tickets, so the missions are
  // what stops the skip.
  Begin(kSecondEpisode, 0);
  Tap("BattleSkipButton");
  WaitText("ミッションをすべて達成した");
}

TEST_F(SortieTest, WithoutSkipTicketsTheWayLeadsToTheShop) {
  // The same stage with its missions still incomplete, but now without tickets: the missing ticket
  // is reported ahead of the missions.
  Begin(kSecondEpisode, 0, [](LocalServer::Owner owner) { Lose(owner, kSkip); });
  Tap("BattleSkipButton");
  TapText("交換所へ");
  WaitScene("Exchange");
}

TEST_F(SortieTest, ThePreviewCanBeSetUpAgain) {
  Begin();
  Tap("QuestFieldButton");
  WaitText("ユニット配置確認");
  auto& preview = *At("Position1").GetAbove<QuestFieldModal>();
  const auto start = [](int x, int y) {
    return std::make_shared<Data::M_battle_player_appearance_pos>(Data::M_battle_player_appearance_pos{.x = x, .y = y});
  };
  // Fills the whole grid of 10 by 7 with three starting places first, so that the smaller setup
  // after it has something to clear away.
  preview.Setup({10, 7}, {start(9, 6), start(8, 6), start(7, 6)});
  preview.Setup({6, 5}, {start(0, 0), start(6, 0)});
  // A field of 6 by 5 is centred in the grid, with (10 - 6) / 2 = 2 columns and (7 - 5) / 2 = 1
  // row left free on each side. Row 0 of the field lies at the bottom, which is grid row 5, so the
  // place at (0, 0) has index 5 * 10 + 2 = 52.
  EXPECT_EQ(At("Position1").Parent()->SiblingIndex(), 52);
  // The second start has x = 6, outside the columns 0 to 5, and there is no third this time, so
  // both markers must go.
  EXPECT_FALSE(IsSeen("Position2") || IsSeen("Position3"));
  int lit = 0;
  for (int cell = 0; cell < 70; ++cell) {
    // Panel (2, 1) is a corner of the centred field and serves as the sample. Just the 6 * 5 = 30
    // panels of the field may share its picture; one left over from the first setup would raise
    // the count.
    lit += preview.GetPanel(cell % 10, cell / 10).sprite.Get() == preview.GetPanel(2, 1).sprite.Get();
  }
  EXPECT_EQ(lit, 30);
}

TEST_F(SortieTest, SupportersAreCachedChosenAndRemoved) {
  Begin();
  Refuse("quest/get_follow_list");
  TapText("サポート切替");
  AnswerError();
  WaitScene("QuestReady");
  ChooseSupporter(1);
  OpenSupporters();
  // The helpers' list arrived before the refusal and isn't asked for again; just the followed
  // players are. The last opening adds no request, since both lists are cached by then.
  EXPECT_EQ(Calls(), "quest/get_npc_list quest/get_follow_list login quest/get_follow_list ");
  EXPECT_EQ(Texts("RemoveImage"), "はずす|");
  EXPECT_TRUE(Sees(Listed().at(1).mainUnit->name, "Content/1"));
  // Going back keeps the supporter, while the remove button takes it away and returns to the
  // sortie screen by itself.
  Back();
  WaitScene("QuestReady");
  EXPECT_TRUE(IsSeen("Slot5//PlayerState"));
  OpenSupporters();
  Tap("Content/1/RemoveImage");
  WaitScene("QuestReady");
  EXPECT_FALSE(IsSeen("Slot5//PlayerState"));
}

TEST_F(SortieTest, OnlyPlayersAreSortedAndTheTypeIsKept) {
  using Data::SupportUnitSort::Type;
  Begin();
  OpenSupporters();
  const auto shown = [&] {
    const std::vector<Supporter> list = Listed();
    // The first two places belong to the helpers whatever the order and type, so this is checked
    // at each reading of the list.
    EXPECT_EQ(list.at(0).tUnitMain.id + list.at(1).tUnitMain.id, "npc1npc2");
    std::vector<int> all;
    for (const auto* node : At("Support//Content").GetAllBelow<SupportNode>() | std::views::drop(2)) {
      const std::string text = node->GetNode().FindDeep("ParamText")->Get<Text>()->GetText();
      // The number follows the last "=16>" of the markup, and 4 is the length of that mark. stoi
      // stops at the first character that isn't a digit, so a closing tag does no harm.
      all.push_back(std::stoi(text.substr(text.rfind("=16>") + 4)));
    }
    // A list of equal values would count as sorted both ways, so the ends have to differ.
    EXPECT_NE(all.front(), all.back());
    return all;
  };
  EXPECT_TRUE(std::ranges::is_sorted(shown(), std::greater()));
  Tap("SortOrderButton");
  // Holding the button opens the choice of types, while the taps further down step to the next
  // one.
  Hold("DisplayExchangeObject");
  TapText("速さ");
  Settle();
  EXPECT_TRUE(std::ranges::is_sorted(shown()));
  EXPECT_EQ(Preferences::GetText(SaveKeys::KEY_PLAYER_PREFS_PARTY_EXCHANGE), "Agi");
  for (const char* next : {"パッシブ", "戦闘力"}) {
    Tap("DisplayExchangeObject");
    EXPECT_EQ(TextAt("DisplayExchangeObject"), next);
  }

  // Between equals the smaller character comes first on the way down.
  Supporter small = Listed().at(2), large = small;
  // The copied supporter still shares its main unit. Without a copy of its own, raising the
  // character's number would change both sides.
  large.mainUnit = small.mainUnit->GetCopy();
  ++large.mainUnit->mCharaId;
  EXPECT_TRUE(IsBefore(Type::Hp, true, small, large));
  EXPECT_TRUE(IsBefore(Type::Hp, false, large, small));
  // Between equal passives the level counts before the power, and a buddy's level in place of the unit's.
  small.subUnit = large.subUnit = nullptr;
  // The passives are still equal, so the additional 1000 hp decides and puts this one first.
  large.mainUnit->hp += 1000;
  EXPECT_TRUE(IsBefore(Type::Skill, true, large, small));
  // Another separate copy, so that lowering the buddy's passive leaves the main unit's as it was.
  // One level less now outweighs the 1000 hp.
  large.subUnit = large.mainUnit->GetCopy();
  --large.subUnit->passiveSkill.lv;
  EXPECT_TRUE(IsBefore(Type::Skill, true, small, large));
}

// The comma runs its operands in order, so the random taps start from a prepared sortie screen.
// The tests after it do the same from the supporters and from a battle's result, with failing
// requests.
TEST_F(SortieTest, Monkey) { Begin(), Monkey(); }
TEST_F(SortieTest, FailingMonkey) { Begin(), OpenSupporters(), Monkey({.seed = 2, .failing = true}); }
TEST_F(SortieTest, ResultMonkey) { Tour("result", "missions"), Monkey({.steps = 60, .failing = true}); }

}  // namespace
}  // namespace Tessmoor::Rix::Quest
