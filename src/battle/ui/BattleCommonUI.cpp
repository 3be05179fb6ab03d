/*
 * Passes presses of the menu, auto and speed buttons to BattleUIManager and draws the state it is
 * told, so what a press does is not decided here. OnCreate fills a table from Disp to scene nodes,
 * which the showing, hiding and enabling methods work through, so it has to run before them. The
 * blink and the slide each keep their tween, so that a new state can stop the old one.
 */
#include "battle/ui/BattleCommonUI.h"

#include "battle/ui/BattleItemInfoUI.h"
#include "battle/ui/BattleUIManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::AutoPlayKind;

/// The picture of that child, if there is one.
static void TakePicture(Image& button, int child) {
  // Where there is no such child, the button keeps the sprite it had.
  if (const Node* store = button.GetNode().ChildAt(child)) button.SetSprite(store->Get<Image>()->sprite);
}

BattleCommonUI::BattleCommonUI() = default;

void BattleCommonUI::OnCreate() {
  m_MenuBtn->onClick.Add([] { BattleUIManager::Instance()->OnMenuBtn(); });
  m_AutoBtn->onClick.Add([] { BattleUIManager::Instance()->OnAutoBtn(); });
  m_SpeedUpBtn->onClick.Add([] { BattleUIManager::Instance()->OnSpeedUpBtn(); });
  SetDispAutoBtn(AutoPlayKind::Off);
  SwitchSpeedUpBtn(Normal);
  m_dispObjectDic = {{Disp::MenuBtn, &m_MenuBtn->GetNode()},
                     {Disp::ItemInfo, &m_BattleItemInfoUI->GetNode()},
                     {Disp::FieldEffect, m_FieldEffectObj.Get()},
                     {Disp::AutoBtn, &m_AutoBtn->GetNode()},
                     {Disp::SpeedUpBtn, &m_SpeedUpBtn->GetNode()}};
  // Reads m_dispObjectDic, so it has to follow the filling above: at() throws for a missing key.
  SetEnableDAlwaysDispBtn(false);
}

void BattleCommonUI::Show() {
  for (const auto& [disp, part] : m_dispObjectDic) part->SetActive(true);
}

void BattleCommonUI::Hide(bool isAllHide) {
  // Those that stay are not switched off in between, which would take a press from under the finger.
  for (const auto& [disp, part] : m_dispObjectDic)
    part->SetActive(!isAllHide && std::ranges::count(kAlwaysDispBtn, disp));
}

void BattleCommonUI::SetActiveEach(Disp disp, bool flg) {
  // A kind without a part, such as Disp::None, is ignored.
  if (const auto part = m_dispObjectDic.find(disp); part != m_dispObjectDic.end()) part->second->SetActive(flg);
}

void BattleCommonUI::SetEnableDAlwaysDispBtn(bool enabled) {
  for (const Disp disp : kAlwaysDispBtn) m_dispObjectDic.at(disp)->Get<ButtonExtension>()->SetEnabled(enabled);
}

void BattleCommonUI::SetInteractableMenuBtn(bool interactable) { m_MenuBtn->SetInteractable(interactable); }
void BattleCommonUI::SetInteractableSpeedUpBtn(bool interactable) { m_SpeedUpBtn->SetInteractable(interactable); }
bool BattleCommonUI::IsMenuButtonActive() const { return m_MenuBtn->IsOn() && m_MenuBtn->interactable; }

// On and Off are settled, and any other kind is pending. OnReserve, for example, takes picture 1,
// turns grey and blinks.
void BattleCommonUI::SetDispAutoBtn(AutoPlayKind kind) {
  using enum AutoPlayKind;
  const bool isPending = kind != On && kind != Off;
  // The old fade has to stop before the colour is set, or it would go on changing the alpha that
  // SetColor restores.
  m_AutoBtnTweener.Kill();
  TakePicture(*m_AutoBtnImage, kind == On || kind == OnMargin || kind == OnReserve ? 1 : 0);
  m_AutoBtnImage->SetColor(isPending ? Color{0.5f, 0.5f, 0.5f, 1} : Color::White());
  if (isPending) m_AutoBtnTweener = FadeTo(*m_AutoBtnImage, 0.2f, 0.5).SetEase(Ease::InCubic).SetLoops(-1);
}

// Normal is 1 but the pictures count from 0, so Double (2) takes child 1.
void BattleCommonUI::SwitchSpeedUpBtn(int32_t nowSpeed) { TakePicture(*m_SpeedUpImage, nowSpeed - Normal); }

void BattleCommonUI::ShowFieldEffect(const std::string& text, float delay, const std::string& owner) {
  Node& banner = *m_FieldEffectObj;
  banner.SetActive(true);
  m_FieldEffectText->SetText(text);
  m_FieldEffectOwner->SetText(owner);
  // Stops a slide still running before the banner is put one width of its own to the right, from
  // where it moves to x 0.
  m_FieldEffectAnime.Kill();
  banner.SetPosition({banner.Size().x, banner.Position().y});
  m_FieldEffectAnime = MoveXTo(banner, 0, 0.1).SetDelay(delay).SetEase(Ease::OutExpo);
}

void BattleCommonUI::ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure) {
  m_BattleItemInfoUI->ReflectItemInfo(gil, mana, treasure);
}

}  // namespace Tessmoor::Rix::Battle
