/*
 * Turns each step of the battle into a set of interface parts to show, hide or unlock.
 * ChangeUIState records the new state and looks up its row in kLooks, and Apply carries that row
 * out on the parts behind BattleUIManager. UnitMoving has no row: it only locks the commands, and
 * the row for CommandSelect unlocks them again.
 */
#include "battle/ui/BattleUIStateManager.h"

#include "battle/ui/BattleUIManager.h"

namespace Tessmoor::Rix::Battle {

namespace {

using State = BattleUIStateManager::State;

enum class Parts { All, Nothing, AfterFirstTurn, Buttons, ButtonsAndField, ButtonsAndItems };
// Keep carries over what an earlier state has set. TurnStart switches both buttons on,
// CommandSelect leaves them on, Battle switches them off, and a Wait after it leaves them off
// until a turn starts again.
enum class MenuAndSpeed { Keep, On, Off };
enum class Choice { None, Command, Target };  // what the player is asked for; only then the order's icons take taps

struct Look {
  Parts common;
  MenuAndSpeed menuAndSpeed;
  Choice choice;
  bool actOrder;
  bool statusIcons;
};

/// Other states leave everything as it is.
const std::map<State, Look> kLooks = {
    {State::Init, {Parts::Nothing, MenuAndSpeed::Keep, Choice::None, false, false}},
    {State::Start, {Parts::Nothing, MenuAndSpeed::Keep, Choice::None, false, false}},
    {State::UnitSortie, {Parts::AfterFirstTurn, MenuAndSpeed::Keep, Choice::None, true, false}},
    {State::TurnStart, {Parts::All, MenuAndSpeed::On, Choice::None, true, false}},
    {State::TurnStartEnemy, {Parts::All, MenuAndSpeed::On, Choice::None, true, false}},
    {State::CommandSelect, {Parts::All, MenuAndSpeed::Keep, Choice::Command, true, true}},
    {State::CommandSelectNpc, {Parts::All, MenuAndSpeed::Keep, Choice::None, true, true}},
    {State::TargetSelect, {Parts::ButtonsAndField, MenuAndSpeed::Keep, Choice::Target, true, true}},
    {State::TargetSelectNpc, {Parts::ButtonsAndField, MenuAndSpeed::Keep, Choice::None, true, true}},
    {State::TargetSelectCancel, {Parts::ButtonsAndField, MenuAndSpeed::Keep, Choice::None, true, true}},
    {State::Battle, {Parts::Buttons, MenuAndSpeed::Off, Choice::None, false, false}},
    {State::Wait, {Parts::All, MenuAndSpeed::Keep, Choice::None, true, false}},
    {State::DefeatPlayer, {Parts::Buttons, MenuAndSpeed::Keep, Choice::None, false, false}},
    {State::DefeatTreasure, {Parts::ButtonsAndItems, MenuAndSpeed::Keep, Choice::None, false, false}},
    {State::BattleEnd, {Parts::All, MenuAndSpeed::Keep, Choice::None, true, false}},
};

void ShowCommon(BattleCommonUI& ui, Parts common) {
  // Resolved first, so that the code below meets only the other kinds. A sortie at turn 0 shows
  // nothing, one at turn 3 shows everything.
  if (common == Parts::AfterFirstTurn) {
    common = BattleManager::Instance()->nowTurnNum() > 0 ? Parts::All : Parts::Nothing;
  }
  if (common == Parts::All) return ui.Show();
  // Hiding comes before the single parts are switched on, or it could take them away again.
  ui.Hide(common == Parts::Nothing);
  if (common == Parts::ButtonsAndField) ui.SetActiveEach(BattleCommonUI::Disp::FieldEffect, true);
  if (common == Parts::ButtonsAndItems) ui.SetActiveEach(BattleCommonUI::Disp::ItemInfo, true);
}

void Apply(BattleUIManager& ui, const Look& look) {
  if (look.choice == Choice::Command) ui.SetUIInteractable(true);
  ShowCommon(ui.CommonUI(), look.common);
  if (look.menuAndSpeed != MenuAndSpeed::Keep) {
    const bool isOn = look.menuAndSpeed == MenuAndSpeed::On;
    // In a tutorial both buttons stay locked even when the row says On. The reserved automatic
    // play below is taken over all the same, since it goes by isOn alone.
    const bool takesTaps = isOn && !BattleManager::Instance()->IsTutorial();
    ui.CommonUI().SetInteractableMenuBtn(takesTaps);
    ui.CommonUI().SetInteractableSpeedUpBtn(takesTaps);
    if (isOn) BattleManager::Instance()->ReflectReserveAutoPlay();
  }
  look.choice == Choice::Command ? ui.CommandUI().Show() : ui.CommandUI().Hide();
  // Show and Hide both clear the window's pushed flags, so a tap has to be read before a change to
  // a state with a row.
  look.choice == Choice::Target ? ui.decideWindow().Show(false) : ui.decideWindow().Hide();
  ui.ReflectDispActOrder(look.actOrder, look.choice != Choice::None);
  look.statusIcons ? ui.ShowUnitStatusIconAll() : ui.HideUnitStatusIconAll();
}

}  // namespace

// There is no early return for a state that is set twice: its row is applied again in full.
void BattleUIStateManager::ChangeUIState(State state) {
  m_NowState = state;
  BattleUIManager& ui = *BattleUIManager::Instance();
  if (state == State::UnitMoving) ui.SetUIInteractable(false);
  if (const auto look = kLooks.find(state); look != kLooks.end()) Apply(ui, look->second);
}

}  // namespace Tessmoor::Rix::Battle
