/*
 * Checks the rules of party editing without opening a screen. Parties are written as short texts,
 * parsed into data, changed by one call and turned back into text, so a failure shows the whole
 * line-up at once. The tests of the formation rules work on plain data. Those on the fixture at
 * the end also need the player's units or the selection state, which they reach through a
 * PartyEditDataManager added to a node.
 */
#include "core/GameData.h"
#include "party/Formation.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyUnitUtility.h"

namespace Tessmoor::Rix::Party {
namespace {

using Kind = RixDef::Party::Kind;

/// "a+b c - - -": main and buddy of each slot.
Data::TParty Make(const std::string& text) {
  Data::TParty party{.kind = 1, .no = 1};
  std::istringstream in(text);
  std::string slot;
  // Slot numbers start at 1, and an empty place still gets its entries: "a+b c -" gives the mains
  // a, c and "" and the buddies b, "" and "", numbered 1 to 3 in both lists.
  for (int no = 1; in >> slot; ++no) {
    const size_t plus = slot.find('+');
    // Without a plus sign the position is npos, and substr(0, npos) yields the whole word.
    party.main_units.push_back({slot == "-" ? "" : slot.substr(0, plus), no});
    party.sub_units.push_back({plus == std::string::npos ? "" : slot.substr(plus + 1), no});
  }
  return party;
}

// Finds the buddy by the slot's number, not by its place in the list, so the two lists needn't be
// in the same order.
std::string TextOf(const Data::TParty& party) {
  std::string text;
  for (const Data::PartyUnit& place : party.main_units) {
    const std::string& buddy = party.GetSubUnitTUnitId(place.no);
    text += (place.no > 1 ? " " : "") + (place.id.empty() ? "-" : place.id) + (buddy.empty() ? "" : "+" + buddy);
  }
  return text;
}

TEST(PartyFormation, AUnitStandsInOnePlaceOnly) {
  const struct {
    const char* what;
    const char* before;
    int no;
    bool isBuddy;
    const char* unit;
    const char* after;
  } cases[] = {
      {"a new one replaces", "a+b c d e f", 2, false, "x", "a+b x d e f"},
      {"a new buddy", "a+b c d e f", 2, true, "x", "a+b c+x d e f"},
      {"two mains change places", "a b c d+y e", 2, false, "d", "a d c b+y e"},
      {"a slot that gives its main away loses the buddy too", "a - c d+y e", 2, false, "d", "a d c - e"},
      {"main and buddy of one slot change places, from the buddy's side", "a+b c d e f", 1, true, "a", "b+a c d e f"},
      {"and from the main's side", "a+b c d e f", 1, false, "b", "b+a c d e f"},
      {"a main that is chosen again leaves with the buddy", "a b c+x d e", 3, false, "c", "a b - d e"},
      {"a buddy that is chosen again leaves alone", "a b c+x d e", 3, true, "x", "a b c d e"},
  };
  for (const auto& c : cases) {
    Data::TParty party = Make(c.before);
    const Data::TParty& present = party;
    // Put is told who stood in the place before. The id is copied first because Put changes the
    // party it comes from. In the third case b is replaced by d, so b goes to slot 4, whose buddy
    // y stays.
    const std::string replaced = c.isBuddy ? present.GetSubUnitTUnitId(c.no) : present.GetMainUnitTUnitId(c.no);
    Formation::Put(party, c.no, c.isBuddy, c.unit, replaced);
    EXPECT_EQ(TextOf(party), c.after) << c.what;
  }
  // The same choice as in the table's seventh case, but with nobody named as replaced: c then
  // stays where it is instead of leaving with its buddy.
  Data::TParty party = Make("a b c+x d e");
  Formation::Put(party, 3, false, "c", "");
  EXPECT_EQ(TextOf(party), "a b c+x d e") << "a supporter has stood before it";
}

TEST(PartyFormation, TheStrongestOfEachCharacterComeFirst) {
  const auto unit = [](const char* id, int character, int hp) {
    auto made = std::make_shared<Data::PlayerUnit>();
    made->tUnitId = id;
    made->uniqueCharaId = character;
    made->hp = hp;
    return made;
  };
  std::vector<DataManager::UnitPtr> units = {unit("weakA", 1, 1000), unit("a", 1, 7000), unit("b", 2, 9000),
                                             unit("c", 3, 5000),     unit("d", 4, 8000), unit("e", 5, 6000)};
  // Of character 1 the unit with 7000 hp is taken and the one with 1000 is dropped. By hp the rest
  // are b, d, a, e, c.
  const Data::TParty five = Formation::Strongest(Kind::War, 3, units);
  EXPECT_EQ(TextOf(five), "b d a e c");
  EXPECT_EQ(five.GetKind(), Kind::War);
  EXPECT_EQ(five.no, 3);
  units.push_back(unit("f", 6, 4000));
  units.push_back(unit("g", 7, 4000));  // as strong: the order stays
  // With the five main places filled, the sixth and seventh units become the buddies of slots 1
  // and 2.
  EXPECT_EQ(TextOf(Formation::Strongest(Kind::Default, 1, units)), "b+f d+g a e c");
}

TEST(PartyFormation, SlotsHaveOrdinals) {
  // 0 and 6 lie just outside the five slots and give an empty text.
  EXPECT_EQ(PartyUnitUtility::GetParyNoText(0), "");
  EXPECT_EQ(PartyUnitUtility::GetParyNoText(3), "3rd");
  EXPECT_EQ(PartyUnitUtility::GetParyNoText(6), "");
}

class PartyDataTest : public GameDataTest {
 protected:
  PartyEditDataManager& edit = Node::Make("Edit").Add<PartyEditDataManager>();
};

TEST_F(PartyDataTest, ACharacterStandsOnceInAParty) {
  // 1000 and 1500 are one person.
  player.SetupUnitData({{.id = "a", .m_unit_id = 10003},
                        {.id = "other", .m_unit_id = 15003},
                        {.id = "b", .m_unit_id = 20003},
                        {.id = "c", .m_unit_id = 30003}});
  // The character is found as main of the first slot, as main of the last one and as a buddy. The
  // unit that already stands there is no duplicate of itself.
  for (const char* party : {"a b - - -", "b - - - a", "b+a - - - -"}) {
    EXPECT_TRUE(PartyEditDataManager::IsSetDuplicationChara(Make(party), "other")) << party;
    EXPECT_FALSE(PartyEditDataManager::IsSetDuplicationChara(Make(party), "a")) << party;
    EXPECT_FALSE(PartyEditDataManager::IsSetDuplicationChara(Make(party), "c")) << party;
  }
  // An id that belongs to none of the player's units is passed over.
  EXPECT_FALSE(PartyEditDataManager::IsSetDuplicationChara(Make("gone - - - -"), "a"));
}

TEST_F(PartyDataTest, EachPartyHasItsOwnSupporter) {
  edit.SetSelectPartyNo(2);
  EXPECT_EQ(edit.GetSelectSupporterNo(), -1);
  edit.SetSelectSupporter();
  edit.SetSelectSupporterNo(3);
  edit.GetSelectPartySupporterData()->supporter = std::make_shared<Quest::Supporter>();
  EXPECT_TRUE(edit.IsSelectSupporter());
  edit.SetSelectPartyNo(1);
  EXPECT_FALSE(edit.IsSelectSupporter());
  // Resetting party 1 must leave the supporter of party 2 alone, which the return to party 2
  // relies on.
  edit.ResetSelectSupporter();
  EXPECT_EQ(edit.GetSelectSupporterNo(), -1);
  edit.SetSelectPartyNo(2);
  edit.ResetSelectSupporter();
  EXPECT_FALSE(edit.IsSelectSupporter());
  EXPECT_EQ(edit.GetSelectSupporterNo(), 3) << "the slot stays";
}

TEST_F(PartyDataTest, TheClanWarHasPartiesOfItsOwn) {
  EXPECT_EQ(PartyEditDataManager::computePartyKindFromQuestKind(7), Kind::War);
  for (int other : {1, 5, 8}) EXPECT_EQ(PartyEditDataManager::computePartyKindFromQuestKind(other), Kind::Default);
}

}  // namespace
}  // namespace Tessmoor::Rix::Party
