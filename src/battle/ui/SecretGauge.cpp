/*
 * Narrows a bar to the unit's gauge rate and switches on the look of a full one when the rate
 * reaches 1.
 */
#include "battle/ui/SecretGauge.h"

#include "battle/model/BattleUnit.h"
#include "ui/UnitIcons.h"

namespace Tessmoor::Rix::Battle {

SecretGauge::SecretGauge() = default;

// Taken before any rate is applied; read later, it would be an already narrowed width.
void SecretGauge::OnCreate() { m_GaugeSize = m_Gauge->Size(); }

void SecretGauge::ReflectSecretGauge(const BattleUnit& unit) {
  const float rate = unit.GetSecretGaugeRate();
  m_Gauge->SetSize({m_GaugeSize.x * rate, m_GaugeSize.y});
  m_Gauge2->SetEnabled(false);
  m_Gauge3->SetEnabled(std::abs(rate - 1) < std::numeric_limits<float>::epsilon());
  m_RoleIcon->ReflectIcon(unit.GetRole());
}

}  // namespace Tessmoor::Rix::Battle
