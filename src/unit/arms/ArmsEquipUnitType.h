#pragma once

namespace Tessmoor::Rix::UI::Arms {

/// An icon for each role, lit for those that can wear the arms.
class ArmsEquipUnitType : public Component {
 public:
  static constexpr int kMaxIconNum = 8;

  void Init() { SetEquipUnitType({}); }
  void SetEquipUnitType(const std::vector<int32_t>& roles) {
    for (int role = 1; role <= kMaxIconNum; ++role) {
      Find<Button>(Fill("ArmsEquipUnitTypeList/ArmsEquipUnitType{0}", role))
          ->SetInteractable(std::ranges::count(roles, role) > 0);
    }
  }
};

}  // namespace Tessmoor::Rix::UI::Arms
