/*
 * Draws the button of one skill and passes taps on to the listeners. ReflectSkill sets target
 * mark, name and face from the skill's record, while SetRecastRemain and SwitchSecretChargeEffect
 * are called apart from it as the battle goes on. The burst before the glow runs as a task kept in
 * m_Charge, so that a later call can break it off.
 */
#include "battle/ui/CommandBtn.h"

#include "ui/AnimatorExtensions.h"
#include "ui/ButtonExtension.h"
#include "ui/ChildSwitch.h"

namespace Tessmoor::Rix::Battle {

using Category = RixDef::Skill::Category::Kind;

// A normal attack has one face whatever its category. For the others the category decides, and
// secret and coop skills take the special variant: a Coop skill that heals gives SpecialHeal.
static CommandBtn::BtnType TypeOf(CommandBtn::Kind kind, Data::DamageAttribute::E damageAttribute, Category category) {
  using enum CommandBtn::BtnType;
  if (kind == CommandBtn::Kind::ActiveNormal) return Normal;
  const bool isSpecial = kind == CommandBtn::Kind::ActiveSecret || kind == CommandBtn::Kind::Coop;
  switch (category) {
    case Category::Heal:
      return isSpecial ? SpecialHeal : Heal;
    case Category::Support:
      return isSpecial ? SpecialSupport : Support;
    case Category::Attack:
      // Attacks that IsPatkDamage turns down all count as Matk.
      if (Data::DamageAttribute::IsPatkDamage(damageAttribute)) return isSpecial ? SpecialPatk : Patk;
      return isSpecial ? SpecialMatk : Matk;
    default:
      return None;
  }
}

CommandBtn::CommandBtn() = default;

void CommandBtn::AddListenerClick(Action action) { m_Btn->onClick.Add(std::move(action)); }
void CommandBtn::AddListenerHoldTapDown(Action action) { m_Btn->onHoldTapDown.Add(std::move(action)); }
void CommandBtn::AddListenerHoldTapUp(Action action) { m_Btn->onHoldTapUp.Add(std::move(action)); }
void CommandBtn::SetHoldTapTime(float seconds) { m_Btn->HoldTapTime = seconds; }
void CommandBtn::SetInteractable(bool interactable) { m_Btn->SetInteractable(interactable); }
void CommandBtn::SetButtonEnable(bool enable) { m_Btn->SetEnabled(enable); }

void CommandBtn::ReflectSkill(Kind kind, const Data::ActiveSkill& skill, bool showName) {
  SetTargetKind(skill.TargetKind());
  SetCommandName(showName, skill.name);
  SetBtnType(kind, skill.DamageAttribute(), skill.Category());
}

void CommandBtn::SetBtnType(Kind kind, Data::DamageAttribute::E damageAttribute, Category category) {
  const BtnType type = TypeOf(kind, damageAttribute, category);
  // The face is found by the number of its type, so the order of BtnType is tied to the node names
  // in the template. Patk is 3 and looks for a name that ends in "_3". The underscore keeps a
  // number such as 13 from matching as well.
  const std::string ending = Fill("_{0}", int(type));
  const auto faces = m_BtnImgTable->Children();
  const auto face = std::ranges::find_if(faces, [&](const Node* node) { return node->Name().ends_with(ending); });
  // Without a matching node the button gets an empty sprite and not the face of the skill before.
  m_BtnImage->SetSprite(face == faces.end() ? Sprite() : (*face)->Get<Image>()->sprite.Get());
  SetSizeForce(type == BtnType::Normal ? kNormalBtnSize : kCommnadBtnSize);
}

void CommandBtn::SetTargetKind(TargetKind targetKind) {
  const bool isAll = targetKind == TargetKind::EnemyAll || targetKind == TargetKind::AllyAll;
  ChildSwitch::ShowOnly(*m_TargetKind, int(isAll ? Target::All : Target::None));
}

void CommandBtn::SetCommandName(bool show, const std::string& name) {
  m_CommandNameObj->SetActive(show);
  m_CommandNameText->SetText(name);
}

bool CommandBtn::isShowEnableEffect(Kind kind, int32_t remain) {
  return RixDef::SkillFunc::IsRecastSkill(kind) && remain < 1;
}

// With 2 turns left the badge shows "2" and the ready effect is off. At 0 text and badge go, and
// the effect comes on only for a skill that has a recast.
void CommandBtn::SetRecastRemain(Kind kind, int32_t remain) {
  m_Recast->SetText(remain > 0 ? std::to_string(remain) : "");
  m_RecastBadge->SetEnabled(remain > 0);
  const bool isReady = isShowEnableEffect(kind, remain);
  m_EnableEffect->SetActive(isReady);
  if (isReady) m_EnableEffect->Play("Base Layer.btl_SkillButton_effect", 0, 1);
}

// Changes only the colour; whether the button takes taps is up to SetInteractable and
// SetButtonEnable.
void CommandBtn::SetOnDisp(bool on) { m_BtnImage->SetColor(on ? Color::White() : Color{0.5f, 0.5f, 0.5f, 1}); }

void CommandBtn::SetSizeForce(Vec2 size) {
  m_BtnImage->GetNode().SetSize(size);
  // The touch image follows the face at 0.7 of its size, so 80 by 80 gives 56 by 56.
  m_TouchImg->GetNode().SetSize(size * kTouchImgScale);
}

void CommandBtn::SwitchSecretChargeEffect(bool visible, bool isStartEffect) {
  // A burst still running has to stop first, or it would switch the glow on later, even after a
  // call that hides it. Stopping it leaves its effect node as it was, hence the next line.
  Stop(std::exchange(m_Charge, {}));
  m_SecretStartEffect->SetActive(false);
  // An inactive button skips the burst and has its glow set directly.
  if (visible && isStartEffect && IsActive()) {
    m_Charge = Start(PlayCharge());
  } else {
    m_SecretEnableEffect->SetActive(visible);
  }
}

Task<> CommandBtn::PlayCharge() {
  m_SecretEnableEffect->SetActive(false);
  m_SecretStartEffect->SetActive(true);
  co_await WaitForAnimation(*m_SecretStartEffect, 0);
  m_SecretEnableEffect->SetActive(true);
}

}  // namespace Tessmoor::Rix::Battle
