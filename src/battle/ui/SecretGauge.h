#pragma once

namespace Tessmoor::Rix {

namespace Common::UI {
class UnitRoleIcon;
}

namespace Battle {

class BattleUnit;

/// How full a unit's secret gauge is, beside the sign of its role.
class SecretGauge : public Component {
 public:
  SecretGauge();
  void OnCreate() override;
  void ReflectSecretGauge(const BattleUnit& unit);

 private:
  Child<Node> m_Gauge{this, "Gauge"};
  Child<Image> m_Gauge2{this, "Gauge/2"}, m_Gauge3{this, "Gauge/3"};  // the third is the look of a full one
  Child<Common::UI::UnitRoleIcon> m_RoleIcon{this, "RoleIcon/UnitRoleIcon"};
  Vec2 m_GaugeSize;  // when it is full
};

}  // namespace Battle
}  // namespace Tessmoor::Rix
