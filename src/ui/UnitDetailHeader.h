/*
 * Binds four child nodes by path and passes a unit's data on to them.
 */
#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

namespace Data {
class Unit;
}

namespace Common::UI {

class UnitRareIcon;
class UnitRoleIcon;

/// Who a unit is: rarity, role, name and level.
class UnitDetailHeader : public Component {
 public:
  static constexpr Vec2 kRoleIconSize{45, 45};
  // Defined in the .cpp, where the icon types are complete; here they are only declared.
  UnitDetailHeader();
  void ReflectUnitInfo(const Data::Unit& unit);
  // Can be called alone to change just the name.
  void setUnitName(const std::string& name) { m_UnitName->SetText(name); }

 private:
  Child<Text> m_UnitName{this, "UnitName"};
  Child<UnitRareIcon> m_RareIcon{this, "RareIcon/UnitRareIcon"};
  Child<UnitRoleIcon> m_RoleIcon{this, "RoleIcon/UnitRoleIcon"};
  Child<Text> m_Lv{this, "Lv"};
};

}  // namespace Common::UI
}  // namespace Tessmoor::Rix
