/*
 * Writes seven values into the table and cuts it to the rows wanted. Both `ReflectStatus`
 * overloads set the cut first and then pass their numbers to `SetAll` in one fixed order.
 */
#include "ui/UnitStatusTable.h"

#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Common::UI {

void UnitStatusTable::ReflectDisp(Disp disp) {
  struct MaskInfo {
    Vec2 size;
    Vec3 statusPos;
  };
  static const std::map<Disp, MaskInfo> kMaskInfoTable = {
      {Disp::None, {{0, 0}, {0, 0, 0}}},
      {Disp::All, {{160, 194}, {0, -97, 0}}},
      {Disp::AtkDef, {{160, 110}, {0, -70, 0}}},
  };
  const auto info = kMaskInfoTable.find(disp);
  // An unknown `disp` leaves size and place as they were.
  if (info == kMaskInfoTable.end()) return;
  GetNode().SetSize(info->second.size);
  m_Status->SetLocalPosition(info->second.statusPos);
  const Node* parent = GetNode().Parent();
  // Moved up by half the parent's height, 100 for a parent of 200; without a parent it stays at 0.
  GetNode().SetPosition({0, parent ? parent->Size().y * 0.5f : 0});
}

void UnitStatusTable::SetAll(const std::array<int, 7>& values) {
  // Must keep the order of the lists in `ReflectStatus`, or values land under the wrong label.
  Text* const texts[] = {m_Hp, m_Patk, m_Pdef, m_Matk, m_Mdef, m_Agi, m_Move};
  for (size_t i = 0; i < values.size(); ++i) Set(*texts[i], values[i]);
}

void UnitStatusTable::ReflectStatus(Disp disp, const Data::Unit& unit) {
  ReflectDisp(disp);
  SetAll({unit.TotalHp(), unit.TotalPatk(), unit.TotalPdef(), unit.TotalMatk(), unit.TotalMdef(), unit.TotalAgi(),
          unit.TotalMove()});
}

void UnitStatusTable::ReflectStatus(Disp disp, const Battle::BattleUnit& unit) {
  ReflectDisp(disp);
  SetAll({unit.Hp(), unit.Patk(), unit.Pdef(), unit.Matk(), unit.Mdef(), unit.Agi(), unit.Move()});
}

}  // namespace Tessmoor::Rix::Common::UI
