#pragma once

namespace Tessmoor::Rix {

class ButtonExtension;

namespace Battle {

class BattleUnit;
class CommandBtn;
class OrderIconUI;
class UnitInfoBand;

/// In the overview of the field: the tapped unit with its two special skills, and the way back.
class TacticsUnitInfo : public Component {
 public:
  TacticsUnitInfo();
  void Init();
  /// By the active flag.
  void SetVisible(bool visible) { SetActive(visible); }
  /// The turns that its skills have to wait are shown less `diffRecast`.
  void ReflectUnit(const BattleUnit& unit, int32_t diffRecast);

 private:
  Child<OrderIconUI> m_OrderIcon{this, "OrderIcon/OrderIcon"};
  Child<UnitInfoBand> m_UnitInfoBand{this, "UnitInfoBand/UnitInfoBand"};
  Child<CommandBtn> m_Command1Btn{this, "Command1Btn/CommandBtn"}, m_Command2Btn{this, "Command2Btn/CommandBtn"};
  Child<ButtonExtension> m_ReturnBtn{this, "TacticsSituationReturnBtn"};
};

}  // namespace Battle
}  // namespace Tessmoor::Rix
