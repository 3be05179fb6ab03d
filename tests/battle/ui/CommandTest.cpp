// The commands, the target's window and the overview, as a player works them.
#include "assets/ResourceManager.h"
#include "battle/ui/BattleButtonManager.h"
#include "battle/ui/OrderIconUI.h"
#include "core/master/MasterDataManager.h"
#include "engine/drive/Sight.h"
#include "tests/battle/ui/UiTest.h"
#include "ui/UIExclusion.h"

namespace Tessmoor::Rix::Battle {
namespace {

using Kind = RixDef::Skill::Kind;

// Adds a long press in two halves to the battle's UI test, so that a test can look at the screen,
// or change the battle, while the finger is still down. Each Press needs its Lift before the next
// touch.
class CommandTest : public BattleUiTest {
 protected:
  // The unit must have an active skill of this kind, as the result is dereferenced unchecked.
  static const Data::ActiveSkill& Skill(const BattleUnit& unit, Kind kind) {
    return *unit.GetSkillData(SkillParam::Owner::Main, kind).Active();
  }
  bool IsOn(const std::string& button, const std::string& effect) const {
    return At(button).FindDeep(effect)->IsActive();
  }
  void Press(const std::string& path) {
    finger = Sight::Reach(At(path)).value();
    Input::Feed({RawInput::Down, 0, finger.x, finger.y, {}});
    // Long enough to count as a hold, which opens the skill's detail where a tap would choose the
    // skill.
    Wait(0.6);
  }
  // Releases at the point where Press touched, without looking for the button again: it may have
  // gone or moved in the meantime.
  void Lift() {
    Input::Feed({RawInput::Up, 0, finger.x, finger.y, {}});
    Step(2);
  }

  Vec2 finger;
};

TEST_F(CommandTest, ASkillThatHasToWaitIgnoresTapsButTellsOfItself) {
  const Data::ActiveSkill& skill = Skill(Active(), Kind::ActiveSpecial1);
  const int32_t remain = Active().GetSkillRecastRemain(Kind::ActiveSpecial1);
  // With nothing left to wait for, the tap below would be a valid choice and the test would prove
  // nothing.
  ASSERT_GT(remain, 0);
  EXPECT_EQ(TextAt("Special1Btn/RecastRemain"), std::to_string(remain));
  EXPECT_EQ(TextAt("Special1Btn/CommandName"), skill.name);
  EXPECT_FALSE(IsSeen("NormalBtn/CommandName"));
  EXPECT_FALSE(IsOn("Special1Btn", "btl_SkillButton_effect"));
  Tap("Special1Btn");
  Wait(0.3);
  // A tap that was taken would have left CommandSelect.
  EXPECT_EQ(BattleUIStateManager::Instance()->nowState(), State::CommandSelect);

  Press("Special1Btn");
  EXPECT_TRUE(Sees(skill.name, "CommandDetail"));
  // The right edge of the detail ends before the button's name begins, so the window does not
  // cover what is being held.
  EXPECT_LT(PixelsOf(At("CommandDetail/Ground")).Max().x, PixelsOf(At("Special1Btn/CommandName")).x);
  Lift();
  EXPECT_FALSE(IsSeen("CommandDetail/SkillDisp"));

  Press("Special2Btn");
  ASSERT_TRUE(IsSeen("CommandDetail/SkillDisp"));
  // Called with the finger still down: the detail has to close and give up the exclusion without
  // waiting for a release.
  BattleButtonManager::Instance()->AutoPlayOnMarginEnable();
  EXPECT_FALSE(IsSeen("CommandDetail/SkillDisp")) << "taking the buttons away ends the hold";
  EXPECT_FALSE(UIExclusion::IsExclusion());
  Lift();
  BattleButtonManager::Instance()->EnableBtnAll();

  hand.Charge();
  // At the end of the wait the counter is empty rather than 0.
  EXPECT_EQ(At("Special1Btn/RecastRemain").Get<Text>()->GetText(), "");
  EXPECT_TRUE(IsOn("Special1Btn", "btl_SkillButton_effect"));
}

TEST_F(CommandTest, AFullGaugeBurstsAndThenGlows) {
  EXPECT_FALSE(IsOn("SecretBtn", "btl_secretcharge_commandbtn"));
  // Taken before the gauge fills, as the fanning out and the return are both measured against it.
  const Vec3 place = At("SecretBtn").WorldPosition();
  Active().SetSecretGaugeValueDirect(Active().GetSecretGaugeMax());
  BattleStateManager::Instance()->ForceState(EState::SelectPosCommand);
  ASSERT_TRUE(Until([&] { return At("SecretBtn").WorldPosition().x < place.x; }, 1)) << "it fans out";
  // Kept in a variable because it has to be asked while the button is still moving; the sound is
  // due only within the next 0.3 seconds.
  const bool isQuiet = !Hears();
  Wait(0.3);
  EXPECT_TRUE(isQuiet && Hears()) << "the burst is heard";
  EXPECT_NEAR(At("SecretBtn").WorldPosition().x, place.x, 0.01);
  EXPECT_TRUE(IsOn("SecretBtn", "btl_secret_gauge_full"));
  // Burst and glow follow one another: here only btl_secret_gauge_full is on, and the glow joins
  // 0.6 seconds later.
  EXPECT_FALSE(IsOn("SecretBtn", "btl_secretcharge_commandbtn"));
  Wait(0.6);
  EXPECT_TRUE(IsOn("SecretBtn", "btl_secretcharge_commandbtn"));

  ui().ReflectSecretGauge();
  EXPECT_TRUE(At("Order0//SecretGauge/Gauge/3").Get<Image>()->IsEnabled());
  // The width at a full gauge is the measure for the half one below.
  const float full = At("Order0//SecretGauge/Gauge").Size().x;
  Active().SetSecretGaugeValueDirect(Active().GetSecretGaugeMax() / 2);
  // The value was set directly, so the icon is brought up to date by hand before it is read. Half
  // a gauge gives half the width, and the image named 3 goes off.
  ui().ReflectSecretGauge();
  EXPECT_FALSE(At("Order0//SecretGauge/Gauge/3").Get<Image>()->IsEnabled());
  EXPECT_NEAR(At("Order0//SecretGauge/Gauge").Size().x, full / 2, 1);
}

TEST_F(CommandTest, TheFlickHintSwapsTheCooperationSkillForTheSecretOne) {
  // The hint swaps two buttons, so the unit needs a cooperation skill to begin with.
  ASSERT_TRUE(Active().IsSetSkill(SkillParam::Owner::Main, Kind::Coop));
  EXPECT_FALSE(IsSeen("FlickIcon"));
  Active().SetCurrentHp(1);
  hand.BringEnemy();
  hand.Charge();
  Press("CoopBtn");
  EXPECT_TRUE(Sees(Skill(Active(), Kind::Coop).name, "CommandDetail"));
  Shot("command-detail");
  Lift();
  Tap("FlickIcon");
  EXPECT_TRUE(IsSeen("SecretBtn") && !IsSeen("CoopBtn"));
  // A second tap swaps back; without it CoopBtn would be out of sight and could not be tapped.
  Tap("FlickIcon");
  Tap("CoopBtn");
  WaitNode("DecideBtn");
  EXPECT_EQ(battle().selectedCommandSkillKind(), Kind::Coop);
}

TEST_F(CommandTest, AButtonWithoutASkillOpensNoDetail) {
  // All of the party have a buddy, so an enemy is given the commands.
  BattleStateManager::Instance()->SetEnabled(false);
  // Each round pulls the first enemy 1000 forward, pushes the active unit back and sorts the list
  // anew, until an enemy is the active unit. The limit of 20 keeps a failure from looping forever.
  for (int turns = 0; turns < 20 && Active().unitType != UnitType::Enemy; ++turns) {
    battle().DecreaseWait(BattleUnitManager::Instance()->GetEnemyUnits().front()->UniqueTag(), 1000);
    battle().AddWaitForActiveUnit();
    battle().SortWaitList();
  }
  // Also stops the test if the loop ran out with one of the party still active, since they do have
  // the skill.
  ASSERT_FALSE(Active().GetSkillClass(SkillParam::Owner::Main, Kind::Coop));
  ui().CommandUI().SwitchSecretBtn(Kind::Coop);
  Press("CoopBtn");
  EXPECT_FALSE(IsSeen("CommandDetail/SkillDisp"));
  Lift();
}

TEST_F(CommandTest, TheWindowTellsWhatTheAttackWillDo) {
  BattleUnit& enemy = hand.BringEnemy();
  hand.Charge();
  // Read from the unit's own attack, so the test holds whichever unit is active.
  const auto element = Skill(Active(), Kind::ActiveNormal).AttackTypes()[0];
  // A value of 150 for the attack's element has to show as Weak, not as Resist.
  enemy.allAttributeResist = {{element, 150}};
  Tap("NormalBtn");
  WaitText(Fill("Lv.{0} {1}", enemy.lv, enemy.name));
  Wait(0.3);
  EXPECT_TRUE(Sees(Skill(Active(), Kind::ActiveNormal).name, "SelectedActiveSkill"));
  EXPECT_EQ(TextAt("TargetStatus//Pdef"), std::to_string(enemy.Pdef()));
  // A dash in place of the number would make stoi throw, so this also checks that there is an
  // estimate.
  EXPECT_GT(std::stoi(TextAt("EstimateDeltaHp/DeltaHp")), 0);
  EXPECT_TRUE(At("LabelImg/Weak").Get<Image>()->IsEnabled());
  EXPECT_FALSE(At("LabelImg/Resist").Get<Image>()->IsEnabled());
  Shot("weak-target");

  Hold("TargetStatus/OrderIcon/OrderIcon/TargetStatus");
  Tap("UnitDetailModalMiniCloseButton");
  Tap("DecideWindow/CancelBtn");
  WaitNode("NormalBtn");
  EXPECT_FALSE(IsSeen("TargetStatus"));
}

TEST_F(CommandTest, TheEstimateIsANumberOnlyWhereItFitsTheSkill) {
  using enum RixDef::Skill::Category::Kind;
  // Each row gives the category, the HP afterwards and the texts, with 500 HP before. An attack
  // down to 320 reads 180, and one down to -90 reads 590, so damage beyond the last HP counts in
  // full. A change in the wrong direction, such as an attack that ends at 501, gives a dash, as
  // does any support skill; a heal that does not fit falls back to the damage label.
  const std::tuple<RixDef::Skill::Category::Kind, int32_t, const char*> rows[] = {
      {Attack, 320, "ダメージ|180|"}, {Attack, 500, "ダメージ|0|"}, {Attack, -90, "ダメージ|590|"},
      {Attack, 501, "ダメージ|ー|"},  {Heal, 650, "回復|150|"},     {Heal, 499, "ダメージ|ー|"},
      {Support, 320, "ダメージ|ー|"}};
  TargetSelectWindow& window = ui().targetSelectWindow();
  window.SetVisible(true);
  for (const auto& [category, after, texts] : rows) {
    window.ReflectEstimateDeltaHp(category, UnitType::Player, 500, after);
    EXPECT_EQ(Texts("EstimateDeltaHp"), texts);
  }
}

TEST_F(CommandTest, NoFaceComesAfterTheAimHasLeftAllUnits) {
  ui().targetSelectWindow().SetVisible(true);
  TargetSelectWindow::UnitStatus& panel = ui().targetSelectWindow().targetStatus();
  int64_t notLoaded = 0;
  for (const auto& chara : MasterDataManager::Instance()->GetMCharaAll()) {
    // Picks the first character whose icon is not loaded yet; 0 stands for none found so far.
    if (!notLoaded && !ResourceManager::Instance()->IsAlreadyLoadCharaIllustIcon(chara->id)) notLoaded = chara->id;
  }
  panel.SetCharaImg(UnitType::Player, notLoaded);
  // Proves that the load is still under way, without which there would be no late face to guard
  // against.
  ASSERT_FALSE(panel.orderIcon().IsReflected());
  panel.SetCharaImg(UnitType::Player, Active().mCharaId);
  panel.SetCharaImg(UnitType::None, -1);
  // Time for the pending load to finish; its face must not appear now that the panel shows no
  // unit.
  Wait(1);
  EXPECT_EQ(panel.orderIcon().iconColor().a, 0);
  // Clearing must not last: the next unit aimed at gets its face again.
  panel.SetCharaImg(UnitType::Player, Active().mCharaId);
  Wait(0.1);
  EXPECT_EQ(panel.orderIcon().iconColor().a, 1);
}

TEST_F(CommandTest, TheOverviewShowsAUnitsSkillsAsTheyWillBeAtItsTurn) {
  // The search gives an iterator to a pointer, hence the two dereferences; the party needs a
  // second unit for it to find.
  const BattleUnit& ally = **std::ranges::find_if(
      BattleUnitManager::Instance()->GetAllUnits(),
      [](const BattleUnit* unit) { return unit != &Active() && unit->unitType == UnitType::Player; });
  Tap("TacticsSituationBtn");
  WaitNode("TacticsSituationReturnBtn");
  EXPECT_FALSE(IsSeen("NormalBtn"));
  // The overview opens on the active unit, before any cell is tapped.
  EXPECT_TRUE(Sees(Active().name, "TacticsUnitInfo"));
  Wait(0.4);
  hand.TapCell(hand.PosOf(ally));
  WaitFor("the ally", [&] { return Sees(ally.name, "TacticsUnitInfo"); });
  // The wait is shown one lower than the unit's present one, as it will be when its turn comes: 3
  // left now reads 2.
  EXPECT_EQ(Texts("Command2Btn"), Fill("{0}|{1}|", Skill(ally, Kind::ActiveSpecial2).name,
                                       ally.GetSkillRecastRemain(Kind::ActiveSpecial2) - 1));
}

TEST_F(CommandTest, WithdrawingWhileAimingLeavesOnlyTheBanner) {
  hand.BringEnemy();
  hand.Charge();
  Tap("NormalBtn");
  WaitNode("TargetStatus");
  Tap("MenuBtn");
  Tap("MenuModalWithdrawBtn");
  Tap("MenuConfirmModalOkBtn");
  WaitNode("ResultEffect//btl_failed/*");
  Settle();
  // Neither the target's window, the commands nor the menu may leave a text behind.
  EXPECT_EQ(Texts("UICamera"), "");
}

TEST_F(CommandTest, Monkey) { Monkey({.steps = 60}); }

}  // namespace
}  // namespace Tessmoor::Rix::Battle
