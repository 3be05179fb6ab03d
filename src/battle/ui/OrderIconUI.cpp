/*
 * Shows a unit's face that may first have to load, and keeps late or outdated loads from
 * disturbing the icon. ReflectIcon starts a task, which hands the loaded face to ShowFace;
 * IsReflected tells when that has happened. These steps share the request number, the loaded flag
 * and the hidden flag.
 */
#include "battle/ui/OrderIconUI.h"

#include "assets/ResourceManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/ui/SecretGauge.h"
#include "ui/ButtonExtension.h"
#include "ui/ChildSwitch.h"

namespace Tessmoor::Rix::Battle {

OrderIconUI::OrderIconUI() = default;

void OrderIconUI::OnCreate() {
  m_BtnTrigger->SetButtonOnClick([this] { isClicked = true; });
  m_BtnTrigger->onLongTap.Add([this] { isLongTapped = true; });
}

// Also lifts an earlier SetVisible(false). An icon without a sprite stays transparent until
// ShowFace.
void OrderIconUI::ReflectIcon(UnitType unitType, int64_t mCharaId) {
  m_IsLoaded = m_IsHidden = false;
  m_IconImg->SetEnabled(m_IconImg->HasSprite());
  m_AlphaGroup->alpha = m_IconImg->HasSprite() ? 1.0f : 0.0f;
  // Not on the icon, which may be switched off now or before the face is there.
  ResourceManager::Instance()->Start(reflectIconLocal(this, unitType, mCharaId));
}

Task<> OrderIconUI::reflectIconLocal(Ref<OrderIconUI> icon, UnitType unitType, int64_t mCharaId) {
  // Two quick calls get the numbers 1 and 2; if the first load ends after that, `m_Request` is 2
  // and its face is dropped. The icon itself may be gone after the wait, so the Ref is tested
  // first.
  const uint32_t request = ++icon->m_Request;
  ResourceManager& resources = *ResourceManager::Instance();
  if (!resources.IsAlreadyLoadCharaIllustIcon(mCharaId)) co_await resources.PreloadCharaIllustIcon(mCharaId);
  if (icon && icon->m_Request == request) icon->ShowFace(unitType, resources.GetCharaIllustIcon(mCharaId));
}

void OrderIconUI::ShowFace(UnitType unitType, const Sprite& face) {
  m_IsLoaded = true;
  m_IconImg->SetSprite(face);
  m_IconImg->SetEnabled(true);
  if (!m_IsHidden) m_AlphaGroup->alpha = 1;
  ChildSwitch::ShowOnly(*m_Bg, int(unitType) - 1);
  m_IconEffectAlly->SetActive(unitType == UnitType::Player);
  m_IconEffectEnemy->SetActive(unitType == UnitType::Enemy);
}

void OrderIconUI::ReflectSecretGauge(const BattleUnit& unit) {
  m_SecretGauge->ReflectSecretGauge(unit);
  m_IconEffectTop->SetActive(unit.GetSecretGaugeRate() == 1.0f);
}

void OrderIconUI::SetVisible(bool visible) {
  // Remembered for ShowFace, which would otherwise set the alpha back to 1.
  m_IsHidden = !visible;
  m_AlphaGroup->alpha = visible ? 1.0f : 0.0f;
}

void OrderIconUI::SetBtnTriggerEnabled(bool enabled) { m_BtnTrigger->SetEnabled(enabled); }

void OrderIconUI::SetBtnTriggerName(std::string name) { m_BtnTrigger->GetNode().SetName(std::move(name)); }

}  // namespace Tessmoor::Rix::Battle
