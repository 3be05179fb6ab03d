/*
 * Writes a unit's data into the band's text, HP bar and background; Init readies the bar, so it
 * goes before ReflectUnitInfo.
 */
#include "battle/ui/UnitInfoBand.h"

#include "battle/model/BattleUnit.h"
#include "battle/ui/HpBarDisp.h"
#include "ui/ChildSwitch.h"

namespace Tessmoor::Rix::Battle {

UnitInfoBand::UnitInfoBand() = default;

void UnitInfoBand::Init() {
  m_HpBar->Init(HpBarDisp::ImgType::Default, true, false);
  m_HpBar->SetSize({180, 40});
}

void UnitInfoBand::ReflectUnitInfo(const BattleUnit& unit, float duration) {
  m_UnitText->SetText(Fill("Lv.{0} {1}", unit.lv, unit.name));
  m_HpBar->SetBossFrameActive(unit.isBoss);
  m_HpBar->ReflectHpBar(unit.unitType, unit.CurrentHp(), unit.Hp(), duration, 0.5f);
  // The enum's value picks the child, so the children must stand in its order.
  ChildSwitch::ShowOnly(*m_Bg, int(unit.unitType));
}

}  // namespace Tessmoor::Rix::Battle
