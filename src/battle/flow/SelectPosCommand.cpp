/*
 * Lets the acting unit walk and pick its command, by taps or by the computer's plan. The first
 * routines make that plan, settle the HP and mark the cells in reach; a unit that can't act then
 * waits, and any other enters SelectIdling. That routine looks for a choice each frame: a move
 * runs through MoveAnimation and UnitEffect and comes back, a look at another unit comes back
 * directly, and a command, the overview or waiting leaves the state. The goal, the cell looked at
 * and the cells in reach are shared through the work record.
 */
#include "battle/flow/SelectPosCommand.h"

#include "app/TouchManager.h"
#include "battle/ai/BattleNpcManager.h"
#include "battle/flow/BattleAutoManager.h"
#include "battle/flow/Managers.h"
#include "battle/input/CommandSkill.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/ui/TargetMarker.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::kFieldOutPos;
using RixDef::Skill::Kind;

namespace {

/// Of the acting unit's cell or of another that the player looks at.
void dispFieldEffect(Vec2 pos, float delay) {
  TheUI().CommonUI().ShowFieldEffect(TheField().Describe(pos), delay, pos == ActingUnitPos() ? "行動者" : "マス");
}

/// Where the unit on that cell could go, unless it is the acting one.
void tapUnitMovableDisp(Vec2 tapPos) {
  BattleFieldManager& field = TheField();
  // Old marks go in every case, so a tap on an empty cell or on the acting unit clears the range
  // shown for another.
  field.ResetMapchipAbove(false);
  BattleUnit* unit = field.GetFieldUnit(tapPos);
  if (!unit || unit->IsSame(ActingUnit())) return;
  // Movable positions are turned into all the cells that a unit of this size would cover there.
  for (Vec2 cell : GetCoveredCells(field.GetMovablePos(*unit), unit->objSize)) {
    field.ChangeMapchipAbove(cell, Mapchip::AboveKind::OtherMove, false);
  }
}

void PointAt(const BattleUnit& unit) {
  TheUI().HideMapTargetMarker();
  TheUI().SetVisibleUnitTargetMarkerAll(false);
  unit.targetMarker->SetVisible(true);
  unit.targetMarker->ReflectMarker(TargetMarker::Disp::ActiveArrow);
}

void ZoomOnActingUnit() { TheAnimations().CameraUnitZoom(ActingUnitPos(), 0.1f, true); }

}  // namespace

void SelectPosCommand::StartDerived(Work&) {
  // The computer's judgement is made on a human turn too, so a plan is at hand if the computer
  // takes over in mid-choice.
  SetNextRoutine(ERoutine::NpcJudge);
  BattleAutoManager::Instance()->InitSelectPosCommand();
  // After a cancelled aim the flow comes back here with the former command still set.
  TheBattle().SetSelectedCommandSkill(Kind::None);
  // A tap that came before isn't meant for this choice.
  TheUI().CommandUI().isPushedWaitBtn = TheUI().CommandUI().isPushedTacticsSituationBtn = false;
  TheUI().ForgetTappedActOrder();
}

void SelectPosCommand::FinishDerived(Work& work) {
  TheUI().SetVisibleUnitTargetMarkerAll(false);
  TheUI().HideMapTargetMarker();
  // UnitEffect reads tapPos at the next entry and would otherwise show the range of a unit looked
  // at earlier.
  work.tapPos = kFieldOutPos;
}

// --- before the choice ---

struct SelectPosCommand::NpcJudge : RoutineBase {
  void StartDerived() override { BattleNpcManager::Instance()->Judge(ActingUnit().UniqueTag()); }
  void Next() override { SetNextRoutine(ERoutine::StartAnimation); }
};

struct SelectPosCommand::StartAnimation : RoutineBase {
  void StartDerived() override {
    // What the turn's start has done to the HP counts from here on.
    const bool isDamaged = TheUnits().ReflectAllDamageData();
    // Only after ReflectAllDamageData, which needs the data that is cleared here.
    TheBattle().ClearDamageAll();
    const bool isHealed = TheUnits().ReflectAllHealData();
    BattleUnit& active = ActingUnit();
    ZoomOnActingUnit();
    if (isDamaged || isHealed) {
      TheUI().ReflectHpBarAnimeAll(1);
      TheUI().ReflectOrderActiveUnitHp(active, 1);
    }
    StartCoroutine(TheUI().CommandBtnAnimation());
    Cells& movable = WorkRef()->MovablePosArray;
    // Reckoned from where the turn began, not from where the unit stands, so repeated moves don't
    // add up. On open ground with a reach of 3 from column 5, a unit that has gone to column 8 may
    // still choose column 2, but not 9.
    movable = TheField().GetMovablePos(TheBattle().turnStartData().activeUnitPos, active);
    // For a large unit more cells are marked than movable holds. IsMovable looks only in movable,
    // so a tap on one of the extra cells is no move.
    for (Vec2 cell : GetCoveredCells(movable, active.objSize)) {
      TheField().ChangeMapchipBase(cell, Mapchip::BaseKind::Move, true);
    }
    TheUnits().ReflectUnitStateMotion();
  }
  void Next() override { SetNextRoutine(ERoutine::UnitEffect); }
};

// Passed on entry and again after each move, so that the markers and the saved camera place fit
// where the unit now stands. After a move tapPos is off the field, and tapUnitMovableDisp merely
// clears the old marks.
struct SelectPosCommand::UnitEffect : RoutineBase {
  void StartDerived() override {
    ActingUnit().AttachedMapEffect();
    TheUnits().ReflectUnitStateMotion();
    PointAt(ActingUnit());
    dispFieldEffect(ActingUnitPos(), 0);
    tapUnitMovableDisp(WorkRef()->tapPos);
    BattleCameraManager::Instance()->SaveBackPos();
    BattleCameraManager::Instance()->SaveBackRotate();
  }
  void Next() override { SetNextRoutine(ERoutine::DisableMoveCheck); }
};

struct SelectPosCommand::DisableMoveCheck : RoutineBase {
  void Next() override {
    // Asked after every UnitEffect, hence after each move and not just once a turn.
    const bool canAct = !ActingUnit().ExistsEventOr(UnitEventParam::kNotDisableActDebuff);
    SetNextRoutine(canAct ? ERoutine::SelectIdling : ERoutine::DisableMoveWait);
  }
};

struct SelectPosCommand::DisableMoveWait : RoutineBase {
  Task<> UpdateDerived() override { co_await Seconds(0.5); }
  void Next() override { SetNextState(EState::WaitCommand); }
};

// --- the choice ---

struct SelectPosCommand::SelectIdling : RoutineBase {
  // None means that the choice is still open: it keeps the loop in UpdateDerived going, and in
  // Next it starts the routine anew.
  enum class IdlingAction { None, Move, UnitTap, UnitLongTap, Command, TacticsSituationBtn, Wait };
  static constexpr float kComputerPause = 0.3f;  // for the player to see who moves, and whereto
  IdlingAction idlingAction = IdlingAction::None;

  void StartDerived() override {
    ChangeUIState(TheBattle().IsNpcTurn() ? UIState::CommandSelectNpc : UIState::CommandSelect);
    BattleUnit& active = ActingUnit();
    BattleCommandUI& commands = TheUI().CommandUI();
    // Refreshed whenever the flow returns here, as a move may change which commands can be used.
    for (Kind kind : RixDef::Skill::kSelectableSkillTable)
      commands.SetEnableBtn(kind, IsEnableCommandButton(active, kind));
    const bool isCoop = active.IsEnableCoopSkill();
    commands.SetDispFlickIcon(isCoop);
    // One button serves both kinds, and the coop skill has precedence over the secret one.
    commands.SwitchSecretBtn(isCoop ? Kind::Coop : Kind::ActiveSecret);
    TheBattle().ResetTapPos();
  }
  Task<> UpdateDerived() override {
    // Cleared at each entry, or a button or goal from the last round would be taken for a new
    // choice.
    TheUI().pushedCommandBtn() = Kind::None;
    WorkRef()->tapPos = WorkRef()->movePos = kFieldOutPos;
    do {
      // Whose turn it is gets asked anew each frame, so control can pass between player and
      // computer while the choice is open.
      idlingAction = TheBattle().IsNpcTurn() ? CheckComputer() : CheckPlayer();
      if (idlingAction == IdlingAction::None) LookAround();
      co_await NextFrame();
    } while (idlingAction == IdlingAction::None);
    // A command has its aim shown instead.
    if (!TheBattle().IsNpcTurn() || idlingAction == IdlingAction::Command) co_return;
    co_await Seconds(kComputerPause);
    if (!TheBattle().IsNpcTurn()) idlingAction = IdlingAction::None;  // the player has taken over meanwhile
  }
  void Next() override {
    switch (idlingAction) {
      // Comes up when the player takes over during the computer's pause; the new start brings in
      // the player's UI.
      case IdlingAction::None:
        return SetNextRoutine(ERoutine::SelectIdling);
      case IdlingAction::Move:
        return SetNextRoutine(ERoutine::MoveAnimation);
      case IdlingAction::UnitTap:
        return SetNextRoutine(ERoutine::TapUnitMovableRange);
      case IdlingAction::UnitLongTap:
        return SetNextRoutine(ERoutine::LongTapUnitDetail);
      case IdlingAction::Command:
        return SetNextState(EState::SelectTarget);
      case IdlingAction::TacticsSituationBtn:
        return SetNextState(EState::TacticsSituation);
      default:
        return SetNextState(EState::WaitCommand);
    }
  }

 private:
  bool IsMovable(Vec2 pos) const { return std::ranges::count(WorkRef()->MovablePosArray, pos); }
  IdlingAction MoveTo(Vec2 pos) {
    WorkRef()->movePos = pos;
    return IdlingAction::Move;
  }
  static IdlingAction Use(Kind command) {
    TheBattle().SetSelectedCommandSkill(command);
    return IdlingAction::Command;
  }

  /// A unit that can't get where it is meant to go waits.
  IdlingAction CheckComputer() {
    // The plan is carried out in two passes. With the goal at column 6 and the unit at column 4,
    // the first pass returns Move; after MoveAnimation the flow comes back, finds the unit at its
    // goal and uses the command. The plan is taken over from the judgement only if none has been
    // set yet, and a command that can't be used ends in waiting.
    BattleAutoManager& choice = *BattleAutoManager::Instance();
    if (!choice.isSetPosCommand()) {
      const BattleNpcManager& npcs = *BattleNpcManager::Instance();
      choice.SelectPosCommand(npcs.GetSelectedMovePos(), npcs.GetSelectedCommand());
    }
    if (choice.selectedPos() != ActingUnitPos()) {
      return IsMovable(choice.selectedPos()) ? MoveTo(choice.selectedPos()) : IdlingAction::Wait;
    }
    const Kind command = choice.selectedCommand();
    return RixDef::ActiveSkillFunc::IsEnableKind(command) ? Use(command) : IdlingAction::Wait;
  }

  // The order of the checks is their precedence: a long tap, a tap on a unit, a move, a command
  // button, and last waiting and the overview.
  IdlingAction CheckPlayer() {
    const BattleManager& battle = TheBattle();
    BattleUIManager& ui = TheUI();
    if (LooksAt(ui.GetUnitLongTappedActOrder(), battle.longTapPos)) return IdlingAction::UnitLongTap;
    // With taps on units switched off the cell is off the field, but a click on an icon still
    // counts.
    if (LooksAt(ui.GetUnitClickedActOrder(), battle.isEnableTapUnitSelectPosCommand ? battle.tapPos : kFieldOutPos)) {
      return IdlingAction::UnitTap;
    }
    if (IsMovable(battle.tapPos)) return MoveTo(battle.tapPos);
    // Kept for LookAround, which shows this cell. A position off the field leaves the earlier one
    // in place.
    if (!TheField().IsPosFieldOut(battle.tapPos)) WorkRef()->tapPos = battle.tapPos;
    if (ui.pushedCommandBtn() != Kind::None) return Use(ui.pushedCommandBtn());
    if (ui.decideWindow().isPushedCancelBtn) ui.decideWindow().Hide();
    // Reading the flag also clears it, so one press counts once.
    if (std::exchange(ui.CommandUI().isPushedWaitBtn, false)) {
      ChangeUIState(UIState::AllUIDisable);
      return IdlingAction::Wait;
    }
    const bool isOverview = std::exchange(ui.CommandUI().isPushedTacticsSituationBtn, false);
    return isOverview ? IdlingAction::TacticsSituationBtn : IdlingAction::None;
  }
  /// At the unit of an icon, else at one on the cell.
  bool LooksAt(const BattleUnit* iconUnit, Vec2 cell) {
    if (iconUnit) cell = TheField().GetUnitPos(*iconUnit);
    if (!TheField().ExistsUnit(cell)) return false;
    // Written only when a unit stands there. TapUnitMovableRange and LongTapUnitDetail rely on
    // that and use the unit on tapPos without asking.
    WorkRef()->tapPos = cell;
    return true;
  }

  void LookAround() const {
    const TouchManager& touch = *TouchManager::Instance();
    // A slide goes before a tap, so dragging the view neither shows a cell nor zooms back to the
    // acting unit.
    if (TheBattle().IsSlide()) {
      BattleCameraManager::Instance()->BattleCameraSlide();
    } else if (touch.IsClickedBtn()) {
      if (TheField().IsPosFieldOut(WorkRef()->tapPos)) return;
      dispFieldEffect(WorkRef()->tapPos, 0.2f);
      TheUI().ShowMapTargetMarker(WorkRef()->tapPos);
    } else if (!TheUI().IsShowMenu() && touch.IsClicked()) {
      ZoomOnActingUnit();
    }
  }
};

// --- what leads back to it ---

struct SelectPosCommand::MoveAnimation : RoutineBase {
  void StartDerived() override {
    TheUI().CommonUI().HideFieldEffect();
    WorkRef()->tapPos = kFieldOutPos;
    PointAt(ActingUnit());
    ChangeUIState(ActingUnit().unitType == UnitType::Player ? UIState::UnitMoving : UIState::UnitMovingNpc);
  }
  Task<> UpdateDerived() override {
    // Both are read before UpdateUnitPos, which changes what ActingUnitPos gives; the field has
    // the unit at its goal before the animation begins.
    const Vec2 from = ActingUnitPos(), to = WorkRef()->movePos;
    TheField().UpdateUnitPos(to, ActingUnit().UniqueTag());
    StartCoroutine(SoundManager::Instance()->PlaySe("BattleCommon/Move"));
    co_await TheAnimations().MoveDirect(ActingUnit(), from, to);
    SoundManager::Instance()->StopSeAll(false);
  }
  void Next() override { SetNextRoutine(ERoutine::UnitEffect); }
};

struct SelectPosCommand::TapUnitMovableRange : RoutineBase {
  void StartDerived() override {
    PointAt(*TheField().GetFieldUnit(WorkRef()->tapPos));
    dispFieldEffect(WorkRef()->tapPos, 0);
    tapUnitMovableDisp(WorkRef()->tapPos);
  }
  Task<> UpdateDerived() override { co_await Seconds(0.2); }
  void Next() override { SetNextRoutine(ERoutine::SelectIdling); }
};

struct SelectPosCommand::LongTapUnitDetail : RoutineBase {
  void StartDerived() override { tapUnitMovableDisp(WorkRef()->tapPos); }
  Task<> UpdateDerived() override { return LookAtUnit(TheField().GetFieldUnit(WorkRef()->tapPos)); }
  void Next() override { SetNextRoutine(ERoutine::SelectIdling); }
};

SelectPosCommand::SelectPosCommand() {
  SetRoutines<NpcJudge, StartAnimation, UnitEffect, DisableMoveCheck, DisableMoveWait, SelectIdling, MoveAnimation,
              TapUnitMovableRange, LongTapUnitDetail>();
}

}  // namespace Tessmoor::Rix::Battle
