/*
 * Runs the player's command buttons in battle: it fills them with the active unit's skills, fans
 * them out, and turns presses into state for others to read. OnCreate must come first, since it
 * wires the buttons and fills the table that nearly all other methods look into. A click is stored
 * in pushedCommandBtn if its command is enabled, and holding a button shows the skill's details
 * and stops dragging until release. The secret and the cooperative button share a place, and the
 * flick icon changes between them.
 */
#include "battle/ui/BattleCommandUI.h"

#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/ui/BattleUIStateManager.h"
#include "battle/ui/CommandBtn.h"
#include "ui/ButtonExtension.h"
#include "ui/SkillDisp.h"

namespace Tessmoor::Rix::Battle {

using SkillParam::Owner;

BattleCommandUI::BattleCommandUI() = default;

void BattleCommandUI::OnCreate() {
  m_WaitBtn->onClick.Add([this] { OnWaitBtn(); });
  m_FlickIcon->onClick.Add([this] { OnFlickIcon(); });
  // Only raises a flag; nothing is opened from here.
  m_TacticsSituationBtn->onClick.Add([this] { isPushedTacticsSituationBtn = true; });
  m_CommandBtnTable = {{Kind::ActiveNormal, {m_NormalBtn.Get()}},
                       {Kind::ActiveSpecial1, {m_Special1Btn.Get()}},
                       {Kind::ActiveSpecial2, {m_Special2Btn.Get()}},
                       {Kind::ActiveSecret, {m_SecretBtn.Get()}},
                       {Kind::Coop, {m_CoopBtn.Get()}}};
  for (const auto& [kind, command] : m_CommandBtnTable) {
    CommandBtn& button = *command.button;
    // The kind is captured by value, because the loop variable is gone when the click arrives.
    button.AddListenerClick([this, kind] { OnCommandBtn(kind); });
    // The normal attack shows no details, so it gets no hold listeners.
    if (kind == Kind::ActiveNormal) continue;
    // The node is captured by reference and has to live as long as the listener. Position and size
    // are read at the moment of holding, so a button that has moved is still met.
    button.AddListenerHoldTapDown([this, kind, &node = button.GetNode()] {
      OnHoldTapDownCommandBtn(kind, node.Parent()->LocalPosition(), node.Size());
    });
    button.AddListenerHoldTapUp([this] { OnHoldTapUpCommandBtn(); });
  }
}

void BattleCommandUI::SetShown(bool shown) {
  m_Canvas->SetEnabled(shown);
  m_Canvas->takesTaps = shown;
  for (const auto& [kind, command] : m_CommandBtnTable) {
    // The normal button keeps its own alpha; only the others are faded with the canvas.
    if (kind != Kind::ActiveNormal) command.button->SetAlfa(shown ? 1 : 0);
  }
}

void BattleCommandUI::Hide() {
  SetShown(false);
  // The charge effect is switched separately from the canvas, so it has to be ended here as well.
  SwitchSecretChargeEffect(false, false);
}

void BattleCommandUI::SetBtnData(const BattleUnit& activeUnit, Kind kind) {
  const Data::ActiveSkill* skill = activeUnit.GetSkillData(Owner::Main, kind).Active();
  const auto command = m_CommandBtnTable.find(kind);
  // Without an active skill of this kind the button keeps what it showed before; clearing it is
  // not done here.
  if (!skill || command == m_CommandBtnTable.end()) return;
  CommandBtn& button = *command->second.button;
  // The last argument is false for the normal attack alone.
  button.ReflectSkill(kind, *skill, kind != Kind::ActiveNormal);
  button.SetRecastRemain(kind, activeUnit.GetSkillRecastRemain(kind));
}

Task<> BattleCommandUI::CommandBtnAnimation() {
  constexpr double kTime = 0.2;
  // The reference is used again after the wait below, so the unit has to stay alive for that time.
  const BattleUnit& unit = *BattleManager::Instance()->ActiveUnit();
  // An earlier fan-out may still be running. Completing it puts the buttons in their final places;
  // otherwise positions on the way would be taken for the goals. The list is emptied before the
  // tweens are completed.
  for (const Tween& tween : std::exchange(m_FanOut, {})) tween.Complete();  // their places are read next
  const auto place = [](const Component* button) { return button->GetNode().WorldPosition(); };
  const Vec3 wait = place(m_WaitBtn), normal = place(m_NormalBtn);
  const Vec3 special1 = place(m_Special1Btn), special2 = place(m_Special2Btn);
  // Every path starts at the normal button and ends at the button's own place. The secret and the
  // cooperative one travel by way of both special buttons. Paths that need fewer stops repeat
  // their goal, so that all have four points.
  const std::pair<Component*, std::vector<Vec3>> paths[] = {
      {m_WaitBtn, {normal, wait, wait, wait}},
      {m_Special1Btn, {normal, special1, special1, special1}},
      {m_Special2Btn, {normal, special1, special2, special2}},
      {m_SecretBtn, {normal, special1, special2, place(m_SecretBtn)}},
      {m_CoopBtn, {normal, special1, special2, place(m_CoopBtn)}}};
  for (const auto& [button, path] : paths) {
    // All goals were read above, so moving the buttons now no longer disturbs them.
    button->GetNode().SetWorldPosition(normal);
    m_FanOut.push_back(WorldMoveAlong(*button, path, kTime, PathType::CatmullRom).SetEase(Ease::Linear));
  }
  const bool isJustFull = unit.IsSecretGaugeFulledTurn();
  // If the gauge has filled this very turn, the effect is put out during the movement, so that it
  // can start visibly once the buttons have arrived.
  if (isJustFull) SwitchSecretChargeEffect(false, false);
  co_await Seconds(kTime);
  // Shows the effect only if the secret skill can be used; the opening part is played only in the
  // turn in which the gauge filled.
  SwitchSecretChargeEffect(unit.IsEnableSecretSkill(), isJustFull);
}

void BattleCommandUI::SetEnableBtn(Kind kind, bool enable) {
  Command& command = m_CommandBtnTable.at(kind);
  // The flag is what OnCommandBtn tests. The button itself stays interactable, so holding it is
  // not blocked here. A kind that is not in the table makes the lookup throw.
  command.isEnableClick = enable;
  command.button->SetOnDisp(enable);
}

void BattleCommandUI::SetEnableWaitBtn(bool enable) { m_WaitBtn->SetInteractable(enable); }

void BattleCommandUI::SetUIEnable(bool enable) {
  for (const Kind kind : RixDef::Skill::kSelectableSkillTable) SetEnableBtn(kind, enable);
  SetEnableWaitBtn(enable);
  m_TacticsSituationBtn->SetInteractable(enable);
}

void BattleCommandUI::SetInteractableBtn(Kind kind, bool interactable) {
  CommandBtn& button = *m_CommandBtnTable.at(kind).button;
  button.SetInteractable(interactable);
  // The kinds that share the secret place keep their look here, while the others change it
  // together with their interactability.
  if (!std::ranges::count(kSecretBtnDispKind, kind)) button.SetOnDisp(interactable);
}

void BattleCommandUI::SetUIInteractable(bool interactable) {
  for (const Kind kind : RixDef::Skill::kSelectableSkillTable) SetInteractableBtn(kind, interactable);
  SetEnableWaitBtn(interactable);
  m_TacticsSituationBtn->SetInteractable(interactable);
}

void BattleCommandUI::SetDispFlickIcon(bool disp) { m_FlickIcon->SetActive(disp); }

void BattleCommandUI::OnFlickIcon() {
  // The remainder leads from the last kind back to the first: with two kinds, index 1 gives (1 +
  // 1) % 2 = 0.
  SwitchSecretBtn(kSecretBtnDispKind[(m_SecretBtnDispIdx + 1) % kSecretBtnDispKind.size()]);
}

void BattleCommandUI::SwitchSecretBtn(Kind kind) {
  const auto found = std::ranges::find(kSecretBtnDispKind, kind);
  // A kind that does not belong to the shared place changes neither the index nor the buttons.
  if (found == kSecretBtnDispKind.end()) return;
  m_SecretBtnDispIdx = size_t(found - kSecretBtnDispKind.begin());
  // The chosen button is switched on and the rest off in one pass, so two never lie on top of each
  // other.
  for (const Kind each : kSecretBtnDispKind) m_CommandBtnTable.at(each).button->SetActive(each == kind);
}

void BattleCommandUI::SwitchSecretChargeEffect(bool visible, bool isStartEffect) {
  // Both buttons get the effect although only one is shown, so it is already right when the player
  // flicks to the other.
  m_SecretBtn->SwitchSecretChargeEffect(visible, isStartEffect);
  m_CoopBtn->SwitchSecretChargeEffect(visible, isStartEffect);
}

void BattleCommandUI::OnCommandBtn(Kind kind) {
  // A disabled command can still be clicked, so the click is dropped here.
  if (!m_CommandBtnTable.at(kind).isEnableClick) return;
  BattleUIStateManager::Instance()->ChangeUIState(BattleUIStateManager::State::AllUIDisable);
  // Just records the choice, after the interface has changed its state. A later click that gets
  // through would replace it.
  pushedCommandBtn = kind;
}

void BattleCommandUI::OnHoldTapDownCommandBtn(Kind kind, Vec3 slotPos, Vec2 btnSize) {
  BattleManager& battle = *BattleManager::Instance();
  const BattleUnit& unit = *battle.ActiveUnit();
  const SkillBase* skill = unit.GetSkillClass(Owner::Main, kind);
  // Leaves before anything is shown and before dragging is stopped if the unit has no skill of
  // this kind set.
  if (!skill || !unit.IsSetSkill(Owner::Main, kind)) return;
  // Distance between the centres of button and panel: half of each width plus the gap. With a gap
  // of 10, a button of 100 and a panel of 300 it is 10 + 400 / 2 = 210.
  const float distance = kCommandDetailSpace + (btnSize.x + m_CommandDetailDisp->GetNode().Size().x) / 2;
  m_CommandDetail->SetActive(true);
  // Places the panel to the left of the button. The position is that of the button's parent, so
  // the panel must lie in the same space as that parent.
  m_CommandDetail->SetLocalPosition(slotPos - Vec3(distance, 0, 0));
  m_CommandDetailDisp->ReflectActiveSkill(kind, skill->skillData.Active(), skill->skillLv,
                                          unit.GetSelfSkillDescription(kind));
  battle.SetIsEnableDrag(false);
}

void BattleCommandUI::OnHoldTapUpCommandBtn() {
  // Takes back both things that holding did. It also runs when holding showed nothing, and then
  // merely confirms that dragging is allowed.
  m_CommandDetail->SetActive(false);
  BattleManager::Instance()->SetIsEnableDrag(true);
}

}  // namespace Tessmoor::Rix::Battle
