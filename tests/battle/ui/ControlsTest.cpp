// What each step of a turn shows; the auto, speed and menu buttons; the way out of a lost battle.
#include "battle/ui/LoseTransitionModal.h"
#include "battleresult/ResultData.h"
#include "storage/GameSettingManager.h"
#include "storage/SaveDataManager.h"
#include "tests/battle/ui/UiTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

using Auto = RixDef::Battle::AutoPlayKind;

// Tests of what the player can press in a battle. The base class has already entered one that
// waits for the first command, so a test can tap at once. Many checks compare the screen with the
// clock or the saved values, as a button can show a choice that is not saved yet.
class ControlsTest : public BattleUiTest {
 protected:
  static int32_t Stored(const char* key) { return SaveDataManager::Instance()->BinaryLoad<int32_t>(key); }
  std::string Picture(const std::string& path) const { return At(path).Get<Image>()->sprite->name; }
  /// Up to the banner that waits for a tap.
  void Withdraw() {
    Tap("MenuBtn");
    Tap("MenuModalWithdrawBtn");
    Tap("MenuConfirmModalOkBtn");
    WaitFor("the result", [this] { return Calls().ends_with("battle/result "); });
    Wait(2);
  }
};

TEST_F(ControlsTest, EachStateShowsItsParts) {
  const std::pair<State, std::string> rows[] = {{State::Start, ""},
                                                {State::UnitSortie, "MenuBtn GilText FieldEffect Order0 "},
                                                {State::CommandSelect, "MenuBtn GilText FieldEffect Order0 NormalBtn "},
                                                {State::UnitMoving, "MenuBtn GilText FieldEffect Order0 NormalBtn "},
                                                {State::TargetSelect, "MenuBtn FieldEffect Order0 DecideBtn "},
                                                {State::AllUIDisable, "MenuBtn FieldEffect Order0 DecideBtn "},
                                                {State::TargetSelectNpc, "MenuBtn FieldEffect Order0 "},
                                                {State::Battle, "MenuBtn "},
                                                {State::DefeatTreasure, "MenuBtn GilText "},
                                                {State::BattleEnd, "MenuBtn GilText FieldEffect Order0 "}};
  for (const auto& [state, parts] : rows) {
    Show(state);
    std::string seen;
    for (std::string part : {"MenuBtn", "GilText", "FieldEffect", "Order0", "NormalBtn", "DecideBtn"}) {
      // Parts are appended in the order of the inner list with a blank after each, so the texts in
      // the table must keep that order and the final blank.
      if (IsSeen("UIRoot//" + part + (part == "Order0" ? "/OrderIcon" : ""))) seen += part + " ";
    }
    EXPECT_EQ(seen, parts) << int(state);
  }
  // The loop ends with BattleEnd, where the menu button is seen but must not react. TurnStart then
  // unlocks it, so being visible and being usable are two things.
  TryTap("MenuBtn");
  EXPECT_FALSE(ui().IsShowMenu()) << "locked from the action on";
  Show(State::TurnStart);
  Tap("MenuBtn");
  EXPECT_TRUE(ui().IsShowMenu());
}

TEST_F(ControlsTest, WhatTheAutoButtonMeansDependsOnWhatIsShown) {
  // After Off, On, OnMargin, OnReserve and OffReserve.
  const std::pair<State, std::array<Auto, 5>> rows[] = {
      {State::CommandSelect, {Auto::OnMargin, Auto::Off, Auto::Off, Auto::Off, Auto::On}},
      {State::TargetSelectNpc, {Auto::On, Auto::Off, Auto::Off, Auto::Off, Auto::On}},
      {State::UnitMoving, {Auto::Off, Auto::Off, Auto::OnMargin, Auto::OnReserve, Auto::OffReserve}},
      {State::DefeatPlayer, {Auto::OnReserve, Auto::OffReserve, Auto::Off, Auto::Off, Auto::On}},
      {State::UnitSortie, {Auto::On, Auto::Off, Auto::Off, Auto::Off, Auto::On}}};
  for (const auto& [state, next] : rows) {
    Show(state);
    std::array<Auto, 5> found;
    int i = 0;
    // The order here must be that of the columns. Forcing the kind before each press keeps the
    // columns independent: with CommandSelect a press on Off gives OnMargin, with UnitMoving it
    // leaves Off as it is.
    for (Auto kind : {Auto::Off, Auto::On, Auto::OnMargin, Auto::OnReserve, Auto::OffReserve}) {
      battle().ForceReflectAutoPlay(kind);
      battle().ReflectClickedBtnAutoPlay();
      found[size_t(i++)] = battle().autoPlayKind();
    }
    EXPECT_EQ(found, next) << int(state);
  }
}

TEST_F(ControlsTest, TheComputerTakesOverASecondLaterOrWithTheNextTurn) {
  constexpr auto kKey = SaveKeys::KEY_BINARY_BATTLE_AUTO;
  BattleUnit& unit = Active();
  const Image& face = *At("AutoBtn").Get<Image>();
  BattleStateManager::Instance()->SetEnabled(false);  // the states are set here
  Show(State::CommandSelect);
  Tap("AutoBtn");
  // The saved value follows the settled choice. The press has led to OnMargin, yet 4, the value
  // also found with Off at the end of this test, stays until the unit is handed over; then it
  // becomes 1.
  EXPECT_EQ(Stored(kKey), 4);
  TryTap("MenuBtn");
  EXPECT_FALSE(ui().IsShowMenu()) << "only the auto button counts in that second";
  Wait(0.3);
  EXPECT_EQ(Picture("AutoBtn"), "auto_on");
  EXPECT_LT(face.Alpha(), 1) << "it blinks";
  // The first of these two taps calls the change off and the second asks for it again, about 0.3
  // seconds after the first request. After 0.8 seconds more the old second would be over (1.1),
  // but the new one is not, so the unit must still be Human.
  TryTap("AutoBtn");
  TryTap("AutoBtn");
  Wait(0.8);
  EXPECT_EQ(unit.controlType(), ControlType::Human) << "the second starts anew";
  ASSERT_TRUE(Until([&] { return unit.controlType() == ControlType::Npc; }, 0.3));
  EXPECT_EQ(Stored(kKey), 1);
  EXPECT_EQ(face.color.Get(), Color::White());

  Show(State::Battle);
  // During an action the press is merely noted. The picture changes at once, but the kind is
  // OffReserve and the saved value stays 1 until the next turn, here an enemy's, makes it Off.
  TryTap("AutoBtn");
  EXPECT_EQ(battle().autoPlayKind(), Auto::OffReserve);
  EXPECT_EQ(Picture("AutoBtn"), "auto_off");
  EXPECT_EQ(Stored(kKey), 1);
  Show(State::TurnStartEnemy);
  EXPECT_EQ(battle().autoPlayKind(), Auto::Off);
  EXPECT_EQ(Stored(kKey), 4);
}

TEST_F(ControlsTest, TheSpeedIsThatOfTheWholeClockAndIsKeptForTheNextBattle) {
  Tap("SpeedUpBtn");
  EXPECT_EQ(TimeScale(), 1.75f);
  // Going to normal speed must not forget the chosen one, or RestoreBattleSpeed() would have
  // nothing to return to.
  battle().DefaultBattleSpeed();
  EXPECT_EQ(TimeScale(), 1);
  battle().RestoreBattleSpeed();
  EXPECT_EQ(TimeScale(), 1.75f);
  Withdraw();
  Open("Home");
  Enter();
  EXPECT_EQ(TimeScale(), 1.75f);
  EXPECT_EQ(Picture("SpeedUpBtn"), "speed_2");
  Tap("SpeedUpBtn");
  EXPECT_EQ(TimeScale(), 1);

  ui().ChangeBattleSpeed(3);
  ui().ChangeBattleSpeed(0);
  EXPECT_EQ(TimeScale(), 2.5f);
  Tap("SpeedUpBtn");
  EXPECT_EQ(TimeScale(), 1);
  EXPECT_EQ(Stored(SaveKeys::KEY_BINARY_BATTLE_SPEED), 1);
}

TEST_F(ControlsTest, TheBattleRestsUntilTheMenuIsClosedAlsoUnderAutomaticPlay) {
  // The faster speed is chosen first so that the end of the test can tell a restored 1.75 from a
  // clock merely set to 1.
  Tap("SpeedUpBtn");
  battle().ForceReflectAutoPlay(Auto::On);
  TryTap("MenuBtn");
  Tap("MenuModalWithdrawBtn");
  WaitText("以下の獲得物が失われます");
  EXPECT_TRUE(IsSeen("MenuConfirmModal//GilText"));
  Tap("MenuConfirmModalCancelBtn");
  WaitText("BGM");
  Settle();
  EXPECT_FALSE(Sees("本当に撤退"));
  Drag("SettingBgmVolumeObject/Slider", {-60, 0});
  EXPECT_LT(GameSettingManager::Instance()->BgmVolume(), 0.5f);
  EXPECT_EQ(TimeScale(), 0);
  Back();
  WaitGone("MenuModalWithdrawBtn");
  EXPECT_EQ(TimeScale(), 1.75f);
}

TEST_F(ControlsTest, AWarHasNoLootToLose) {
  battle().battleType = RixDef::Battle::BattleType::War;
  // The display keeps the format of a normal battle, so the shorter question has to come from
  // battleType.
  ui().ChangeDispFormat(RixDef::Battle::BattleType::Normal);
  Tap("MenuBtn");
  Tap("MenuModalWithdrawBtn");
  WaitText("本当に撤退");
  Settle();
  EXPECT_EQ(Texts("MenuConfirmModal/Contents"), "本当に撤退してもよろしいですか？|");
}

TEST_F(ControlsTest, TheAdviceAfterADefeatLeadsToItsScreen) {
  Withdraw();
  EXPECT_FALSE(IsSeen("MenuBtn"));
  TapAt({480, 270});
  WaitText("クエストへ");
  Settle();
  // The back key must leave this window open, since its button is still read and tapped a second
  // later.
  Back();
  Wait(1);
  const std::map<std::string, std::string> scenes = {{"ユニットへ", "Unit"},
                                                     {"キャラクエストへ", "QuestChara"},
                                                     {"冒険者ギルドへ", "QuestGuild"},
                                                     {"召喚へ", "Gacha"}};
  // The advice is drawn at random, so the label decides which scene to expect. A label missing
  // from the map makes at() throw, which fails the test.
  const std::string scene = scenes.at(TextAt("LoseTransitionModal//OkBtn"));
  Tap("LoseTransitionModal//OkBtn");
  WaitFor(scene, [&] { return Top() == scene; });
}

// One case: the scene name written into the record, the label the cancel button must then bear,
// and the scene it must reach. The last two can differ: QuestStory_Nowhere still offers the quests
// but ends at Home.
struct WayBack {
  const char* name;  // null: the record is lost
  const char* button;
  const char* scene;
};
// GoogleTest finds this through the type of its argument and prints the parameter with it.
// Streaming a null char pointer would be undefined, hence the check.
void PrintTo(const WayBack& way, std::ostream* out) { *out << (way.name ? way.name : "none"); }
class WayBackTest : public ControlsTest, public testing::WithParamInterface<WayBack> {};

TEST_P(WayBackTest, ADefeatAlwaysHasAWayOut) {
  const WayBack& way = GetParam();
  Withdraw();
  SaveDataManager& store = *SaveDataManager::Instance();
  // The record is replaced after the withdrawal and before the tap that opens the window, so the
  // window meets the record of this case, or none.
  store.BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA);
  if (way.name) {
    store.BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA,
                          BattleResult::ResultData{.back_scene_name = way.name});
  }
  TapAt({480, 270});
  TapText(way.button, "LoseTransitionModal//CancelBtn");
  WaitFor(way.scene, [&] { return Top() == way.scene; });
}
INSTANTIATE_TEST_SUITE_P(Records, WayBackTest,
                         testing::Values(WayBack{"QuestGuild_3", "冒険者ギルドへ", "QuestGuild"},
                                         WayBack{"QuestStory_Nowhere", "クエストへ", "Home"},
                                         WayBack{"Elsewhere", "ホームへ", "Home"},
                                         WayBack{nullptr, "ホームへ", "Home"}));

TEST(DefeatAdviceTest, ItNeverLeadsWhereTheWayBackDoesAndBlamesAutoPlayOnlyWhenItWasOn) {
  const auto drawn = [](bool isAutoPlay, std::string_view back) {
    std::set<std::string_view> scenes;
    // 200 tries make it almost sure that an entry which can be drawn turns up: with five equally
    // likely ones, a given one is missed with a chance of 0.8^200, about 4e-20. The set keeps
    // views, so the text of scene must outlive the advice.
    for (int i = 0; i < 200; ++i) scenes.insert(LoseTransitionModal::DrawAdvice(isAutoPlay, back).scene);
    return scenes;
  };
  using Scenes = std::set<std::string_view>;
  EXPECT_EQ(drawn(false, "QuestChara"), (Scenes{"Unit", "QuestGuild", "Gacha"}));
  EXPECT_EQ(drawn(false, "Gacha"), (Scenes{"Unit", "QuestChara", "QuestGuild"}));
  EXPECT_EQ(drawn(true, ""), (Scenes{"", "Unit", "QuestChara", "QuestGuild", "Gacha"}));
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
