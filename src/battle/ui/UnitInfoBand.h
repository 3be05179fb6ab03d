#pragma once

namespace Tessmoor::Rix::Battle {

class BattleUnit;
class HpBarDisp;

/// A unit's level, name and HP on the colour of its side.
class UnitInfoBand : public Component {
 public:
  UnitInfoBand();
  void Init();
  /// By the active flag.
  void SetVisible(bool visible) { SetActive(visible); }
  /// The bar takes `duration` seconds to get there.
  void ReflectUnitInfo(const BattleUnit& unit, float duration);

 private:
  Child<Text> m_UnitText{this, "UnitText"};
  Child<HpBarDisp> m_HpBar{this, "HpBarDisp"};
  Child<Node> m_Bg{this, "Bg"};  // one child for each `UnitType`
};

}  // namespace Tessmoor::Rix::Battle
