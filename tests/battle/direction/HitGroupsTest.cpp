// How results are gathered for their display, and how an amount is cut into shares.
#include "battle/direction/DisplayDamage.h"
#include "battle/direction/HitDirection.h"
#include "tests/battle/BattleTest.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using enum RixDef::Battle::EffectKind;
using IconEffectKind::TextKind;
using RixDef::Battle::EffectKind;
using RixDef::Battle::MapEffectId;
using RixDef::Battle::NumEffect;
using testing::ElementsAre;
using HitGroupsTest = BattleTest;

// A queued result for one unit. The last two members of UnitData stay empty, as grouping is tested
// here without them.
UnitDataPtr Entry(std::string tag, EffectKind kind, NumEffectInfo number = {}, std::vector<IconEffectInfo> icons = {}) {
  return std::make_shared<UnitData>(UnitData{std::move(tag), kind, number, std::move(icons), {}, {}});
}
IconEffectInfo Icon(EventId id, std::vector<TextKind> labels) {
  return {IconEffectKind::MoveKind::Down, id, 0, std::move(labels)};
}
// Keys in the order in which the map is walked, which is what the tests are about; a lookup by key
// would not show it.
template <class K, class V>
std::vector<K> Keys(const OrderedMap<K, V>& map) {
  std::vector<K> keys;
  for (const auto& entry : map) keys.push_back(entry.first);
  return keys;
}

// Kinds are expected as heal, then debuff. ActiveSkill gets no group, Hidden gets a report, and
// unit D with the kind None is left out. B comes before A because it was first in the debuffs,
// although A had already appeared under another kind.
TEST_F(HitGroupsTest, KindsAndUnitsKeepTheOrderInWhichTheyFirstCome) {
  const auto groups = PlayHitDirection::Group({
      {CommonHeal, {Entry("C", CommonHeal)}},
      {ActiveSkill, {Entry("A", ActiveSkill)}},
      {CommonDebuff,
       {Entry("B", CommonDebuff, {}, {Icon(EventId::None, {TextKind::PatkDown, TextKind::PdefDown})}), Entry("D", None),
        Entry("A", CommonDebuff)}},
      {Hidden},
      {CommonDebuff,
       {Entry("B", CommonDebuff, {},
              {Icon(EventId::DBF_Stun, {}), Icon(EventId::None, {TextKind::PdefDown, TextKind::AgiDown})})}},
  });
  // An ASSERT, because the lines below reach into the groups with at().
  ASSERT_THAT(Keys(groups), ElementsAre(CommonHeal, CommonDebuff));
  ASSERT_THAT(Keys(groups.at(CommonDebuff).unitDic), ElementsAre("B", "A"));
  const auto& icons = groups.at(CommonDebuff).unitDic.at("B").iconEffectList;
  ASSERT_EQ(icons.size(), 2);
  // Both icons of B without an id become one, and a label that comes twice is kept once: PatkDown
  // and PdefDown, then PdefDown and AgiDown, make three. The stun has its own id and stays an icon
  // of its own.
  EXPECT_THAT(icons[0].textKindList, ElementsAre(TextKind::PatkDown, TextKind::PdefDown, TextKind::AgiDown));
  EXPECT_EQ(icons[1].id, EventId::DBF_Stun);
  EXPECT_THAT(reports, ElementsAre(testing::HasSubstr("effectKind(=Hidden)")));
}

TEST_F(HitGroupsTest, NumbersOfOneKindAddUpAndASecondRunShowsTheSame) {
  std::vector<HitDirection> queue;
  // Only numbers of the same kind add up: 120 + 30 = 150. The empty one is ignored, and the damage
  // of 7 is left out and reported.
  for (NumEffectInfo number :
       {NumEffectInfo{}, {NumEffect::Heal, 120}, {NumEffect::Damage, 7}, {NumEffect::Heal, 30}}) {
    queue.push_back({CommonHeal, {Entry("A", CommonHeal, number)}});
  }
  // The entries are held by shared pointers. Were the sum written into a queued entry, the second
  // run would start from a changed number and not show 150 again. Each run reports the damage
  // once, which makes two.
  for (int run = 0; run < 2; ++run)
    EXPECT_EQ(PlayHitDirection::Group(queue).at(CommonHeal).unitDic.at("A").numEffect.value, 150);
  EXPECT_EQ(reports.size(), 2);
}

TEST_F(HitGroupsTest, APairAnnouncesTheLastSkillOfEachAndACellItsFirstEffect) {
  using Owner = SkillParam::Owner;
  const auto fired = [](const char* name, Owner owner, const char* tag) {
    return PassiveSkillActiveInfo{1, name, UnitType::Player, owner, tag};
  };
  // Unit A has a main skill in both queue items and a buddy's in the first; the later main skill
  // takes the place of the earlier. Cell {1, 2} gets an effect in both, and there the first one
  // stays.
  const PlayHitDirection group =
      PlayHitDirection::Group(
          {
              {AddMapEffect,
               {},
               {fired("buddy", Owner::Sub, "A"), fired("old", Owner::Main, "A")},
               {{MapEffectId::StateHeal, {1, 2}}}},
              {AddMapEffect,
               {},
               {fired("other", Owner::Main, "B"), fired("new", Owner::Main, "A"), fired("clan", Owner::Out, "C")},
               {{MapEffectId::StateDamage, {1, 2}}, {MapEffectId::StateStop, {2, 2}}}},
          })
          .at(AddMapEffect);
  std::string names;
  for (const auto& pair : group.passiveSkillActiveList) {
    for (const auto& banner : pair.dispList) names += banner.skillName + " ";
    names += "/ ";
  }
  // One "/" closes each unit's banners. Within A the main skill stands before the buddy's though
  // it came later, and the skill with the owner Out makes no banner.
  EXPECT_EQ(names, "new buddy / other / ");
  ASSERT_EQ(group.mapEffectList.size(), 2);
  // Three effects for two cells leave two: StateHeal holds {1, 2} against StateDamage, and
  // StateStop has {2, 2} to itself.
  EXPECT_EQ(group.mapEffectList[0].effectId, MapEffectId::StateHeal);
}

// A share is amount * weight / sum of the weights still to come, rounded down. With 1000 and {1,
// 1, 2} that is 1000 / 4 = 250, then 750 / 3 = 250, and the last takes the remaining 500.
TEST(DamageShares, OnlyTheLastEmptiesTheAmount) {
  const struct {
    int32_t amount;
    std::vector<int32_t> weights, shares;
  } cases[] = {{1000, {1, 1, 2}, {250, 250, 500}},
               {1, {1, 1}, {0, 1}},
               {77, {5}, {77}},
               {10, {3, 0}, {9, 1}},
               {10, {0, 0}, {0, 10}}};
  // Amount and weights are copies, so the loop may use them up although the cases are const.
  for (auto [amount, weights, expected] : cases) {
    std::vector<int32_t> shares;
    for (; !weights.empty(); weights.erase(weights.begin())) {
      // Takes what is left of the amount, this weight, how many shares remain and the sum of their
      // weights. With {3, 0} the first would get all 10, but 1 is kept back for the last; with {0,
      // 0} the sum is 0, and the first gets 0 without a division by it.
      shares.push_back(DisplayDamage::ShareOf(amount, weights[0], int32_t(weights.size()),
                                              std::accumulate(weights.begin(), weights.end(), 0)));
      amount -= shares.back();
    }
    EXPECT_EQ(shares, expected);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle::Direction
