#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

namespace Data {
class Unit;
}
namespace Battle {
class BattleUnit;
}

namespace Common::UI {

/// A unit's seven values. The table is a window onto the block that holds them: its size and the block's place choose
/// the rows that are seen.
class UnitStatusTable : public Component {
 public:
  enum class Disp { None, All, AtkDef };

  void SetHp(int value) { Set(*m_Hp, value); }
  void SetPatk(int value) { Set(*m_Patk, value); }
  void SetPdef(int value) { Set(*m_Pdef, value); }
  void SetMatk(int value) { Set(*m_Matk, value); }
  void SetMdef(int value) { Set(*m_Mdef, value); }
  void SetAgi(int value) { Set(*m_Agi, value); }
  void SetMove(int value) { Set(*m_Move, value); }
  void ReflectDisp(Disp disp);
  /// The unit's totals.
  void ReflectStatus(Disp disp, const Data::Unit& unit);
  /// The combatant's present values.
  void ReflectStatus(Disp disp, const Battle::BattleUnit& unit);

 private:
  /// Below 0 it is unknown.
  static void Set(Text& text, int value) { text.SetText(value < 0 ? "ー" : std::to_string(value)); }
  void SetAll(const std::array<int, 7>& values);

  Child<Node> m_Status{this, "Status"};
  Child<Text> m_Hp{this, "Status/Hp"};
  Child<Text> m_Patk{this, "Status/Patk"};
  Child<Text> m_Pdef{this, "Status/Pdef"};
  Child<Text> m_Matk{this, "Status/Matk"};
  Child<Text> m_Mdef{this, "Status/Mdef"};
  Child<Text> m_Agi{this, "Status/Agi"};
  Child<Text> m_Move{this, "Status/Move"};
};

}  // namespace Common::UI
}  // namespace Tessmoor::Rix
