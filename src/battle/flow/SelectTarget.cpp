/*
 * Lets the player or the computer aim the chosen command, and confirm or cancel it. The aim itself
 * is kept in the work record, and the routines draw it: the attack range, the impact range and the
 * window with the estimate follow each other and end in SelectIdling. From there the flow goes
 * back only as far as needed, to the ranges if the impact range has changed and to the window if
 * only the target has. A decision leads to FightInit, while a cancel goes through TargetCancel to
 * the choice of command or to waiting.
 */
#include "battle/flow/SelectTarget.h"

#include "battle/flow/Managers.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/UnitEffect.h"
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/TargetMarker.h"
#include "battle/ui/UnitLaneUI.h"

namespace Tessmoor::Rix::Battle {

using AboveKind = Mapchip::AboveKind;

namespace {

void changeUIState(bool isNpcTurn) { ChangeUIState(isNpcTurn ? UIState::TargetSelectNpc : UIState::TargetSelect); }

bool IsAttack() {
  return Mapchip::IsAboveAttackKind(*TheBattle().selectedCommandSkill(), *TheBattle().selectedCommandSkillClass());
}

// A unit without an entry counts as unchanged, not as an error.
int32_t HpDelta(const SelectTargetWork& work, const BattleUnit& unit) {
  const auto found = work.HpDeltaDic.find(unit.UniqueTag());
  return found == work.HpDeltaDic.end() ? 0 : found->second;
}

/// Whom the window tells of. An area that is aimed at nobody in particular shows the nearest of those in it.
BattleUnit* ShownUnit(const TargetAim& aim) {
  if (aim.TappedUnit()) return aim.TappedUnit();
  // No value is treated like an empty list; the result is then null, and the window shows
  // placeholders.
  const Units targets = sortSelectableUnit(ActingUnit(), aim.TargetUnits().value_or(Units()));
  return targets.empty() ? nullptr : targets.front();
}

void QuitEstimates() {
  // Goes through all units rather than HpDeltaDic, which ReflectedSelected has already replaced by
  // the time SelectIdling calls this. Units of the former aim would keep their estimate otherwise.
  for (const BattleUnit* unit : TheUnits().GetAllUnits()) {
    unit->hpBar->QuitEstimateHp(unit->unitType, unit->CurrentHp(), unit->Hp());
  }
}

/// Takes away all that shows the aim.
void EndAiming(SelectTargetWork& work) {
  // The flag makes a second call do nothing: a decision or a cancel ends the aim, and
  // FinishDerived calls this once more on leaving.
  if (!std::exchange(work.IsAiming, false)) return;
  BattleCameraManager::Instance()->SetAiming(false);
  BattleUIManager& ui = TheUI();
  ui.targetSelectWindow().SetVisible(false);
  ui.unitLane().SetVisible(false);
  ui.SetVisibleUnitTargetMarkerAll(false);
  ui.HideMapTargetMarker();
  TheField().ResetMapchip(false);
  QuitEstimates();
}

}  // namespace

void SelectTarget::StartDerived(Work& work) {
  BattleManager& battle = TheBattle();
  work.aim.Start(battle.IsHumanTurn());
  battle.SetTapPosLog(BattleManager::TapPosKind::SelectTarget, RixDef::Battle::kFieldOutPos);
  work.IsNpcTurn = battle.IsNpcTurn();
  work.IsAiming = work.IsAttackRangeAnime = true;
  BattleCameraManager::Instance()->SetAiming(true);
  changeUIState(work.IsNpcTurn);
  TheField().ResetMapchip(true);
  SetNextRoutine(ERoutine::ShowAttackRange);
  // Tested only after the setup, so that EndAiming finds IsAiming set and takes everything down
  // again. The routine set here replaces the one set just above.
  if (work.aim.IsNowhere()) {
    ChangeUIState(UIState::TargetSelectCancel);
    EndAiming(work);
    SetNextRoutine(ERoutine::TargetCancel);
  }
}

void SelectTarget::UpdateDerived(Work& work) {
  const bool isNpcTurn = TheBattle().IsNpcTurn();
  // The exchange stores the new side and yields the old one, so the UI changes once per switch and
  // not each frame. IsAiming is asked first, which keeps a late switch from overwriting the UI
  // state that a decision or a cancel has set.
  if (work.IsAiming && std::exchange(work.IsNpcTurn, isNpcTurn) != isNpcTurn) changeUIState(isNpcTurn);
}

/// A withdrawal may come at any time.
void SelectTarget::FinishDerived(Work& work) { EndAiming(work); }

// --- what the aim shows ---

struct SelectTarget::ShowAttackRange : RoutineBase {
  void StartDerived() override {
    Work& work = *WorkRef();
    // Takes away the former impact range as well, which is why a changed impact range starts again
    // from this routine.
    TheField().ResetMapchipAbove(false);
    const AboveKind kind = IsAttack() ? AboveKind::AttackRange : AboveKind::SupportRange;
    for (Vec2 cell : work.aim.AttackRange()) TheField().ChangeMapchipAbove(cell, kind, work.IsAttackRangeAnime);
    // Only the first drawing is animated; the range stays still when the aim is changed later.
    work.IsAttackRangeAnime = false;
  }
  void Next() override { SetNextRoutine(ERoutine::ShowImpactRange); }
};

struct SelectTarget::ShowImpactRange : RoutineBase {
  void StartDerived() override {
    const TargetAim& aim = WorkRef()->aim;
    const AboveKind kind = IsAttack() ? AboveKind::AttackImpact : AboveKind::SupportImpact;
    // Follows the attack range, so that a cell in both ends up with the impact mark.
    for (Vec2 cell : aim.ImpactRange()) TheField().ChangeMapchipAbove(cell, kind, true);
    for (const BattleUnit* unit : TheUnits().GetAliveAllUnits()) {
      // The acting unit stays lit and keeps its HP bar even if it can't be chosen itself.
      const bool isConcerned = unit->IsSame(ActingUnit()) || aim.IsSelectable(unit);
      (isConcerned ? UnitEffect::White : UnitEffect::Gray)(FigureOf(*unit), 0.2f);
      unit->hpBar->SetVisible(isConcerned);
    }
  }
  void Next() override { SetNextRoutine(ERoutine::ReflectedSelected); }
};

struct SelectTarget::ReflectedSelected : RoutineBase {
  void StartDerived() override {
    Work& work = *WorkRef();
    // Stored in the work record because SelectIdling puts the same changes on the HP bars.
    work.HpDeltaDic = work.aim.CalculateHpDelta();
    BattleUnit* target = ShownUnit(work.aim);
    const int32_t currentHp = target ? target->CurrentHp() : 0;
    // Not bounded here: 30 HP and a change of -50 give -20, which ReflectEstimateDeltaHp gets as
    // it is. ReflectStatus bounds it for the status, to 0 in this case, and 130 to 100 for a unit
    // with 100 at most.
    const int32_t estimate = target ? currentHp + HpDelta(work, *target) : 0;

    TargetSelectWindow& window = TheUI().targetSelectWindow();
    window.SetVisible(true);
    window.ReflectEstimateDeltaHp(TheBattle().selectedCommandSkill()->Category(), ActingUnit().unitType, currentHp,
                                  estimate);
    ReflectStatus(window.targetStatus(), target, estimate);
    window.ReflectTargetFieldEffect(TheField().Describe(work.aim.TappedPos()));
    window.ReflectSelectedActiveSkill(ActingUnit());
    window.ReflectTargetElementAttributeResist(target);
  }
  void Next() override { SetNextRoutine(ERoutine::SelectIdling); }

 private:
  static void ReflectStatus(TargetSelectWindow::UnitStatus& status, const BattleUnit* unit, int32_t estimate) {
    constexpr int32_t kNoSet = TargetSelectWindow::kNoSet;
    if (unit) {
      status.SetCharaImg(unit->unitType, unit->mCharaId);
      status.SetUnitText(unit->lv, unit->name);
      status.SetHpInfo(unit->unitType, unit->isBoss, unit->CurrentHp(), unit->Hp(),
                       std::clamp(estimate, 0, unit->Hp()));
    } else {
      // Without a unit every field gets a placeholder, or the last target would stay in the
      // window.
      status.SetCharaImg(UnitType::None, kNoSet);
      status.SetUnitText(kNoSet, "");
      status.SetHpInfo(UnitType::None, false, kNoSet, kNoSet, 0);
    }
    status.ReflectUnitStatus(unit);
    status.ReflectSecretGauge(unit);
    status.ReflectStatusIconList(unit);
  }
};

// --- the choice ---

struct SelectTarget::SelectIdling : RoutineBase {
  using Finish = TargetAim::Finish;
  static constexpr float kComputerPause = 0.6f;  // for the player to see the aim
  Finish m_Finish = Finish::None;

  void StartDerived() override {
    const Work& work = *WorkRef();
    TheBattle().ResetTapPos();
    QuitEstimates();
    for (const auto& [tag, delta] : work.HpDeltaDic) {
      const BattleUnit& unit = *TheUnits().GetUnit(tag);
      unit.hpBar->ReflectEstimateHp(unit.unitType, unit.CurrentHp(), unit.Hp(), unit.CurrentHp() + delta);
    }
    dispTargetMarker(work.aim);
    TheUI().decideWindow().SetInteractableDecideBtn(work.aim.IsEnableDecide());
  }
  Task<> UpdateDerived() override {
    Work& work = *WorkRef();
    for (m_Finish = Finish::None; m_Finish == Finish::None;) {
      co_await NextFrame();
      // Asked before whose turn it is, so the button also stops an aim of the computer.
      if (TheUI().decideWindow().isPushedCancelBtn) {
        m_Finish = Finish::Cancel;
        break;
      }
      if (TheBattle().IsNpcTurn()) co_await Seconds(kComputerPause);
      // The player may have taken over meanwhile.
      m_Finish = TheBattle().IsNpcTurn() ? work.aim.Judge() : CheckPlayer(work);
    }
    // Only these two outcomes end the aim. The others lead back to this routine and keep it on the
    // screen.
    if (m_Finish == Finish::DecidedTarget) {
      work.aim.Decide();
      ChangeUIState(UIState::Battle);
      EndAiming(work);
    } else if (m_Finish == Finish::Cancel) {
      ChangeUIState(UIState::TargetSelectCancel);
      EndAiming(work);
    }
  }
  void Next() override {
    switch (m_Finish) {
      case Finish::ChangedImapctRange:
        return SetNextRoutine(ERoutine::ShowAttackRange);
      case Finish::ChangedTarget:
        return SetNextRoutine(ERoutine::ReflectedSelected);
      case Finish::UnitDetail:
        return SetNextRoutine(ERoutine::UnitDetail);
      case Finish::Cancel:
        return SetNextRoutine(ERoutine::TargetCancel);
      // The loop doesn't end with None, so what is left is a decided target.
      default:
        return SetNextState(EState::FightInit);
    }
  }

 private:
  // A long tap on a unit goes before a tap that changes the aim, and that before a slide and the
  // decide button.
  static Finish CheckPlayer(Work& work) {
    BattleUIManager& ui = TheUI();
    work.UnitForDetail = ui.GetUnitLongTappedActOrder();
    if (!work.UnitForDetail) work.UnitForDetail = ui.GetUnitLongTappedTargetSelectWindow();
    if (work.UnitForDetail) return Finish::UnitDetail;

    const Finish tapped = work.aim.Tap(TheBattle().tapPos);
    // The tap is used up whatever came of it, so the next frame doesn't judge it again.
    TheBattle().ResetTapPos();
    if (tapped != Finish::None) return tapped;
    if (TheBattle().IsSlide()) {
      BattleCameraManager::Instance()->BattleCameraSlide();
      return Finish::None;
    }
    // The press is used up even when the aim can't be decided yet. It would otherwise take effect
    // later, as soon as the aim became a valid one.
    const bool isPushed = std::exchange(ui.decideWindow().isPushedDecideBtn, false);
    return isPushed && work.aim.IsEnableDecide() ? Finish::DecidedTarget : Finish::None;
  }

  static void dispTargetMarker(const TargetAim& aim) {
    using namespace RixDef::SkillFunc;
    using Disp = TargetMarker::Disp;
    TheUI().SetVisibleUnitTargetMarkerAll(false);
    TheUI().HideMapTargetMarker();
    Mark(ActingUnit(), Disp::ActiveArrow, true, true);
    const TargetKind kind = TheBattle().selectedCommandSkillTargetKind();
    // A kind that isn't aimed at units gets one marker on the tapped cell and none on the units
    // that could be chosen.
    if (!IsTargetForUnit(kind)) return TheUI().ShowMapTargetMarker(aim.TappedPos());
    const BattleUnit* shown = ShownUnit(aim);
    for (const BattleUnit* unit : aim.SelectableUnit()) {
      const bool isAimed = unit == shown;
      // For a single target only the aimed unit has its arrow. Otherwise all that can be chosen
      // have one, and it plays only on the unit that the window shows.
      Mark(*unit, IsTargetKindEnemy(kind) ? Disp::RivalArrow : Disp::AllyArrow, isAimed || !IsTargetKindSingle(kind),
           isAimed);
    }
  }
  static void Mark(const BattleUnit& unit, TargetMarker::Disp disp, bool isVisible, bool isPlaying) {
    TargetMarker& marker = *unit.targetMarker;
    marker.SetVisible(isVisible);
    marker.ReflectMarker(disp);
    isPlaying ? marker.Play() : marker.Stop();
  }
};

struct SelectTarget::TargetCancel : RoutineBase {
  Task<> UpdateDerived() override { return TheAnimations().AttackRangeViewZoomIn(); }
  void Next() override {
    // The computer would choose the same command again, for ever.
    if (!TheBattle().IsNpcTurn() || !WorkRef()->aim.IsNowhere()) return SetNextState(EState::SelectPosCommand);
    // With the kind at None the rest of the flow takes the unit for one that waits, as IsCommand
    // does in the fight. A cancel while there is somewhere to aim doesn't come this far.
    TheBattle().SetSelectedCommandSkill(RixDef::Skill::Kind::None);
    SetNextState(EState::WaitCommand);
  }
};

struct SelectTarget::UnitDetail : RoutineBase {
  // CheckPlayer sets UnitForDetail before it returns UnitDetail, so it isn't null here.
  Task<> UpdateDerived() override { return LookAtUnit(WorkRef()->UnitForDetail); }
  void Next() override { SetNextRoutine(ERoutine::SelectIdling); }
};

SelectTarget::SelectTarget() {
  SetRoutines<ShowAttackRange, ShowImpactRange, ReflectedSelected, SelectIdling, TargetCancel, UnitDetail>();
}

}  // namespace Tessmoor::Rix::Battle
