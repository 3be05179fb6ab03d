#pragma once
#include <functional>

#include "app/ModalManager.h"

namespace Tessmoor::Rix::UI {

/// Where the player chooses the order of a list of arms and what it shows. Its window is not there yet.
class ArmsSortFilterModal : public Component {
 public:
  using SortType = SortFilterUtility::SortType;
  using FilterFlag = SortFilterUtility::ArmsFilterFlag;

  void Init() {}
  void Setup(SortType sortType, FilterFlag filterFlag) {}
  void SetCloseEvent(std::function<void(SortType, FilterFlag)> closeEvent) {}
  void Show() {}
  bool IsShow() const { return false; }
  bool IsAnimation() const { return false; }
};

}  // namespace Tessmoor::Rix::UI
