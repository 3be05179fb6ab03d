// The traps in the game's definitions and in what the small records can tell.
#include "base/Extensions.h"
#include "base/Random.h"
#include "core/definitions/RixDef.h"
#include "core/definitions/RixDefBattle.h"
#include "core/definitions/RixDefSkill.h"
#include "core/records/ClanRecords.h"
#include "core/records/ExchangeRecords.h"
#include "core/records/MasterRows.h"
#include "core/records/Notify.h"
#include "core/records/PlayerRecords.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix {
namespace {

TEST(DefinitionsTest, EnumsKnowTheirNames) {
  using RixDef::Battle::UnitEffectId;
  // Name and ParseEnum work in opposite directions. ParseEnum minds the case unless its second
  // argument is true, and a text it can't place gives nullopt instead of some default value.
  EXPECT_EQ(Name(SCENE::EventTower), "EventTower");
  EXPECT_EQ(int(SCENE::EventTower), 79);
  EXPECT_EQ(ParseEnum<SCENE>("UnitSphereBoard"), SCENE::UnitSphereBoard);
  EXPECT_EQ(ParseEnum<SCENE>("unitsphereboard"), std::nullopt);
  EXPECT_EQ(ParseEnum<SCENE>("unitsphereboard", true), SCENE::UnitSphereBoard);
  EXPECT_EQ(AllOf<UnitEffectId>().size(), 41u);
  EXPECT_EQ(Name(UnitEffectId::None), "None");
  EXPECT_EQ(Name(UnitEffectId::StateAvoid), "StateAvoid");
  EXPECT_EQ(int(UnitEffectId::StateAvoid), 43);
  // The numbers have gaps: StateAvoid is 43 while 25 names nothing. A cast from a number can
  // therefore give an undefined value without complaint, so numbers from outside need IsDefined
  // first.
  EXPECT_FALSE(IsDefined(UnitEffectId(25)));
  EXPECT_EQ(EnumExtensions::Name(RixDef::Skill::AiCategory::Id::BuffMapEffect), "BuffMapEffect");
  EXPECT_EQ(AllOf<RixDef::Skill::AiCategory::Id>().size(), 55u);
  EXPECT_EQ(int(RixDef::Unit::State::DebuffInvalidateAutoSkill), 49);
  EXPECT_EQ(int(RixDef::Bgm::BgmList::BattleVictory01), 25);
}

TEST(DefinitionsTest, TextsOfScenesTitlesAndDays) {
  using RixDef::Common::HeaderTitle;
  EXPECT_EQ(RixDef::Common::GetHeaderTitle(HeaderTitle::WarEnemyList), "無限戦争");
  EXPECT_EQ(RixDef::Common::GetHeaderTitle(HeaderTitle::Party), "パーティー編成");
  EXPECT_EQ(RixDef::Common::GetHeaderTitle(HeaderTitle::BeginnerMission), "指南所");
  // A number without a title gives an empty text, not an error.
  EXPECT_EQ(RixDef::Common::GetHeaderTitle(HeaderTitle(33)), "");
  EXPECT_EQ(RixDef::SceneFunc::GetJapaneseSceneName("Home"), "ホーム");
  // "Title" gives the same empty text as a name that is no scene, so the result alone can't tell
  // the two cases apart.
  EXPECT_EQ(RixDef::SceneFunc::GetJapaneseSceneName("Title"), "");
  EXPECT_EQ(RixDef::SceneFunc::GetJapaneseSceneName("no scene"), "");
  // Day 0 is Sunday and day 6 Saturday. The flag chooses between the full word and the single
  // character.
  EXPECT_EQ(RixDef::GetWeekString(0, true), "日曜日");
  EXPECT_EQ(RixDef::GetWeekString(6, false), "土");
  EXPECT_EQ(RixDef::Se::GetJingleName(RixDef::Se::Jingle::BattleLose01), "Jingle/BattleLose01");
}

TEST(DefinitionsTest, BattleAndUnitTables) {
  using namespace RixDef::Battle;
  EXPECT_EQ(uint32_t(*kDebuffEventIdTable.Find(DebuffStatus::InvalidateAutoSkill)), 0x20000780u);
  // Two steps lead to the category: the status gives an event id, and that id is the key of the
  // category table. The status itself is not the key.
  EXPECT_EQ(*kDebuffCategoryTable.Find(GetDebuffEventId(DebuffStatus::DeadlyPoison)), DebuffStatusCategory::Poison);
  EXPECT_EQ(*kDebuffCategoryTable.Find(GetDebuffEventId(DebuffStatus::DeadlyInjury)), DebuffStatusCategory::Bleed);
  // Doom has an event id but no category. The result of Find has to be tested before it is
  // dereferenced.
  EXPECT_FALSE(kDebuffCategoryTable.Find(GetDebuffEventId(DebuffStatus::Doom)));
  // Hidden has no entry, while TurnEndReviveHp has an entry that says false. A bare test of Find
  // tells whether an entry exists, not what it holds, hence the star in the next two lines.
  EXPECT_FALSE(kIsHitEffectKindTable.Find(EffectKind::Hidden));
  EXPECT_FALSE(*kIsHitEffectKindTable.Find(EffectKind::TurnEndReviveHp));
  EXPECT_TRUE(*kIsHitEffectKindTable.Find(EffectKind::AddMapEffect));
  EXPECT_EQ(RixDef::UnitState::GetStatePriority(RixDef::Unit::State::DebuffStone), 529);
  // This state has priority 0, so 0 is an ordinary answer here and not an error.
  EXPECT_EQ(RixDef::UnitState::GetStatePriority(RixDef::Unit::State::BuffHpUp), 0);
  EXPECT_FALSE(RixDef::UnitAttribute::IsElement(RixDef::Unit::Attribute::Unattributed));
  // A number that is no role still gets a text to show.
  EXPECT_EQ(RixDef::Unit::GetRoleName(RixDef::Unit::Role(99)), "なし");
  const auto& groups = RixDef::BattleUI::kGroupConditionFuncDeafult;
  // Each group is a predicate over event ids. Group 1 takes 0x20000001 but refuses the id of
  // Poison, so debuffs of that kind must not be counted in it.
  EXPECT_TRUE(groups[0](EventId(0x10000001)));
  EXPECT_TRUE(groups[1](EventId(0x20000001)));
  EXPECT_FALSE(groups[1](GetDebuffEventId(DebuffStatus::Poison)));
}

TEST(DefinitionsTest, CriticalHitsFollowTheirRate) {
  // The seed makes the draws repeatable, so the count below is the same in each run.
  Random::Seed(1);
  int hits = 0;
  for (int i = 0; i < 10000; ++i) {
    // The bool counts as 0 or 1. The second call, with a rate of 100, has to hit in every round
    // and also takes part in the same run of draws.
    hits += RixDef::Battle::CriticalRnd(10);
    ASSERT_TRUE(RixDef::Battle::CriticalRnd(100));
  }
  // A rate of 10 percent over 10000 draws gives 1000 hits with a standard deviation of 30, since
  // 10000 * 0.1 * 0.9 is 900. The margin of 150 is five times that, so another generator or seed
  // should pass as well.
  EXPECT_NEAR(hits, 1000, 150);
}

TEST(DefinitionsTest, SkillKindsAndSlots) {
  using namespace RixDef;
  using RixDef::Skill::Kind;
  EXPECT_EQ(ActiveSkillFunc::TranslateKindIdx(Kind::Coop), 10);
  // Passive skills have no place among the active ones, and -1 says so. It must not be used as an
  // index.
  EXPECT_EQ(ActiveSkillFunc::TranslateKindIdx(Kind::Passive), -1);
  EXPECT_EQ(ActiveSkillFunc::TranslateKind(3), Kind::ActiveSecret);
  // ActiveSecret at 3 is the last index this function knows here; 4 gives None instead of an
  // error.
  EXPECT_EQ(ActiveSkillFunc::TranslateKind(4), Kind::None);
  // This is another numbering: index 4, which gives None in ActiveSkillFunc, gives kind 14 here.
  // The two functions can't stand in for each other.
  EXPECT_EQ(int(SkillFunc::TranslateSkillKind(4)), 14);
  try {
    // 13 is the first index past the end, because ActiveMax itself is excluded.
    SkillFunc::TranslateSkillKind(13);
    // Reached when nothing was thrown. Without it a missing error would let the test pass.
    ADD_FAILURE();
  } catch (const std::out_of_range& error) {
    EXPECT_STREQ(error.what(), "idx < 0 || Skill.Kind.ActiveMax(=13) <= idx(=13)");
  }
}

TEST(DefinitionsTest, TargetKinds) {
  using namespace RixDef::SkillFunc;
  // One letter for each predicate that holds, kinds 0 to 17.
  const char* kExpected[] = {"yu",   "sfyu", "seu", "aeu", "lveu", "syu",  "afyu",  "lfvyu", "hveu",
                             "hveu", "hveu", "sv",  "ayu", "lvyu", "aeru", "afyru", "ayru",  "syu"};
  // The letters are s single, a area, l all, f self, h horizon, v all in view, e enemy, y ally, r
  // free and u for a unit. Kind 14, "aeru", is thus a free area of enemies aimed at units, and
  // kind 11, "sv", is neither for enemies nor for allies.
  for (int i = 0; i < 18; ++i) {
    auto kind = Rix::Battle::TargetKind(i);
    std::string is;
    // The letters are added in a fixed order, and the expected texts depend on it. A new predicate
    // needs its letter at the same position in both.
    if (IsTargetKindSingle(kind)) is += 's';
    if (IsTargetKindArea(kind)) is += 'a';
    if (IsTargetKindAll(kind)) is += 'l';
    if (IsTargetKindSelf(kind)) is += 'f';
    if (IsTargetKindHorizon(kind)) is += 'h';
    if (IsAllViewInTargetSelect(kind)) is += 'v';
    if (IsTargetKindEnemy(kind)) is += 'e';
    if (IsTargetKindAlly(kind)) is += 'y';
    if (IsTargetKindFree(kind)) is += 'r';
    if (IsTargetForUnit(kind)) is += 'u';
    EXPECT_EQ(is, kExpected[i]) << i;
  }
}

TEST(DefinitionsTest, CharacterIds) {
  // The limit itself belongs to the common characters.
  EXPECT_TRUE(Data::M_chara{.id = 1000000000}.IsCommonChara());
  EXPECT_FALSE(Data::M_chara{.id = 999999999}.IsCommonChara());
  EXPECT_EQ(Data::M_chara{.id = 47000}.GetClassChangeId(), 47500);
  // Asking for the changed id of an already changed character gives the same id, so the call can
  // be repeated: 47000 gives 47500, and 47500 stays.
  EXPECT_EQ(Data::M_chara{.id = 47500}.GetClassChangeId(), 47500);
  // A negative id is no changed character, although its last digits are 500 too.
  EXPECT_FALSE(Data::M_chara{.id = -500}.IsClassChange());
  EXPECT_FALSE(Data::M_quest_stage{.quest_kind = 7}.IsSelectSupporter());
  EXPECT_TRUE(Data::M_quest_stage{}.IsSelectSupporter());
  EXPECT_EQ(Data::PlayerNative::Make().unit_look_time, 1483196400);
}

TEST(DefinitionsTest, RefreshPricesAndTrades) {
  // The rates stand out of order on purpose: a lookup must not rely on the order of the rows.
  Data::ExchangeData data{.manualUpdateRate = {{0, 10}, {3, 50}, {1, 20}},
                          .tExchangeSheetItem = {{1, 5, 0}, {1, 6, 0}}};
  EXPECT_EQ(data.GetManualUpdateAmount(0), 10);
  // The row with the greatest count not above the asked one applies. For 2 that is the row of 1
  // with 20, since the 50 starts at 3; for 5 it is the row of 3.
  EXPECT_EQ(data.GetManualUpdateAmount(2), 20);
  EXPECT_EQ(data.GetManualUpdateAmount(5), 50);
  // Now no row covers a count of 0, and that is an error instead of a price of 0.
  data.manualUpdateRate = {{1, 20}};
  EXPECT_THROW(data.GetManualUpdateAmount(0), std::out_of_range);
  data.OverwriteTExchangeSheetItem({1, 6, 3});
  // Overwriting changes a row that is there and adds none, so item 7 is still unknown afterwards.
  data.OverwriteTExchangeSheetItem({1, 7, 3});
  EXPECT_EQ(data.GetTExchangeSheetItemByMExchangeSheetItemId(6)->trade_num, 3);
  EXPECT_EQ(data.GetTExchangeSheetItemByMExchangeSheetItemId(7), nullptr);
  std::vector<Data::MExchangeSheetItem> items(4);
  // The ids are 7, 7, 9, 7, and each comes back once.
  for (int i = 0; i < 4; ++i) items[i].amount_m_item_id = i == 2 ? 9 : 7;
  EXPECT_THAT(Data::MExchangeSheetItemExtensions::GetAmountMItemID(items), testing::ElementsAre(7, 9));
}

TEST(DefinitionsTest, FacilitiesNoticesAndHelpSlides) {
  EXPECT_EQ(Data::MClanCircle{.description = "攻撃力+{0}%"}.GetDescription(1.5f), "攻撃力+1.5%");
  // The value is kept in tenths of a percent: 5 stands for 0.5.
  EXPECT_EQ(Data::MClanCircleLv{.add_value = 5}.GetPercentAddValue(), 0.5f);
  EXPECT_FALSE(Data::Notify{}.IsValid());
  EXPECT_EQ(Data::SubtutorialExt::GetSubtutorialKindBySceneName(SCENE::QuestReady), Data::SubtutorialKind::Quest);
  EXPECT_FALSE(Data::SubtutorialExt::ExistSubtutorialScene(SCENE::Battle));
  EXPECT_EQ(Data::SubtutorialExt::GetName(Data::SubtutorialKind(10)), "War");
  // Kinds without a name give an empty text, here 6.
  EXPECT_EQ(Data::SubtutorialExt::GetName(Data::SubtutorialKind(6)), "");
}

TEST(ExtensionsTest, ListsAndMaps) {
  std::vector<int> list = {5, 1, 5};
  // Replaces the first match in place and returns its index, so the list becomes 7, 1, 5. The next
  // call finds nothing, returns -1 and changes nothing.
  EXPECT_EQ(ListExtensions::Replace(list, 5, 7), 0);
  EXPECT_EQ(ListExtensions::Replace(list, 8, 7), -1);
  // Given a view, Replace yields a new sequence and leaves the list as it was.
  EXPECT_TRUE(std::ranges::equal(ListExtensions::Replace(std::views::all(list), 5, 9), std::array{7, 1, 9}));
  // Both values are read from the list itself: 7 is replaced by 5. Had the view above written its
  // 9 into the list, the result would be 9, 1, 9.
  ListExtensions::ReplaceAll(list, list[0], list[2]);
  EXPECT_THAT(list, testing::ElementsAre(5, 1, 5));
  // Remove drops the first match and returns the rest as a new list. The 5 that FirstPop takes
  // next shows that the list itself still begins with it.
  EXPECT_THAT(ArrayExtensions::Remove(list, 5), testing::ElementsAre(1, 5));
  EXPECT_EQ(ListExtensions::FirstPop(list), 5);
  EXPECT_EQ(ListExtensions::LastPop(list), 5);
  EXPECT_EQ(ListExtensions::LastPop(list), 1);
  // The list is empty by now, and both ends report that as an error.
  EXPECT_THROW(ListExtensions::LastPop(list), std::out_of_range);
  EXPECT_THROW(ListExtensions::FirstPop(list), std::out_of_range);
  EXPECT_EQ(DictionaryExtension::GetValueOrDefault(std::map<int, int>{{1, 2}}, 3), 0);
}

TEST(ExtensionsTest, ADeepCopySharesNothing) {
  Data::UnitFields unit;
  unit.armsData1 = std::make_shared<Data::ArmsData>();
  unit.armsData1->lv = 3;
  const auto copy = Frameworks::Generic::CopyHelper::DeepCopy(unit);
  // The change comes after the copy was taken. With a shared pointer the copy would show 4 as
  // well.
  unit.armsData1->lv = 4;
  EXPECT_EQ(copy.armsData1->lv, 3);
  // An empty pointer stays empty and isn't turned into a default object.
  EXPECT_FALSE(copy.armsData2);
}

TEST(ExtensionsTest, FlagsAndNumbers) {
  using RixDef::Unit::ParamBit;
  // A flag of 0 is contained in nothing, although 7 & 0 equals 0.
  EXPECT_FALSE(uintExtensions::HasFlag(7, 0));
  // All bits of the flag are needed: 5 and 6 share only the 4.
  EXPECT_FALSE(uintExtensions::HasFlag(5, 6));
  EXPECT_EQ(uintExtensions::NTZ(8), 3);
  // With no bit set the answer is the full width of 32, one past the last valid bit index.
  EXPECT_EQ(uintExtensions::NTZ(0), 32);
  EXPECT_EQ(uintExtensions::NLZ(1), 31);
  // The distance counts modulo 32, so 33 shifts by 1. A plain C++ shift by 33 on 32 bits would be
  // undefined.
  EXPECT_EQ(EnumExtensions::ShiftL(ParamBit::Hp, 33), ParamBit::Patk);
  EXPECT_EQ(EnumExtensions::ShiftR(EnumExtensions::Other(ParamBit::None), 31), ParamBit::Hp) << "zeros come in";
  EXPECT_EQ(EnumExtensions::Exclude(RixDef::Unit::kParamBitAllStatus, ParamBit::Move),
            RixDef::Unit::kParamBitStatusWithoutMove);
  // 999 and 1000 are the edge of the first group, and the minus sign must not count as a digit:
  // -999 gets no comma.
  for (auto [number, text] :
       {std::pair(0, "0"), {999, "999"}, {-999, "-999"}, {-1000, "-1,000"}, {1234567, "1,234,567"}}) {
    EXPECT_EQ(intExtensions::ToComma(number), text);
  }
  // The digits are written one by one, with a sign for zero and none for the hundreds.
  EXPECT_EQ(intExtensions::NumToJpString(105), "一〇五");
  float next = std::nextafter(1.0f, 2.0f);
  // The next float after 1 still counts as equal and the one after that doesn't, so the tolerance
  // lies between one and two steps of about 1.2e-7.
  EXPECT_TRUE(floatExtensions::MyEquals(1.0f, next));
  EXPECT_FALSE(floatExtensions::MyEquals(1.0f, std::nextafter(next, 2.0f)));
}

}  // namespace
}  // namespace Tessmoor::Rix
