/*
 * Puts one unit's name, rarity, role and level into the header's child nodes; the role icon is
 * sized anew each time before its picture is chosen.
 */
#include "ui/UnitDetailHeader.h"

#include "base/Text.h"
#include "core/units/Unit.h"
#include "ui/UnitIcons.h"

namespace Tessmoor::Rix::Common::UI {

UnitDetailHeader::UnitDetailHeader() = default;

void UnitDetailHeader::ReflectUnitInfo(const Data::Unit& unit) {
  setUnitName(unit.name);
  m_RareIcon->ReflectIcon(unit.rare, unit.class_change_flg);
  m_RoleIcon->Init(kRoleIconSize);
  m_RoleIcon->ReflectIcon(unit.GetRole());
  m_Lv->SetText(Fill("Lv.{0}", unit.lv));
}

}  // namespace Tessmoor::Rix::Common::UI
