/*
 * Configures the shared sort and filter modal with the rare, role and type groups for arms.
 */
#pragma once
#include "ui/SortFilterModal.h"

namespace Tessmoor::Rix::UI {

/// For lists of arms.
class ArmsSortFilterModal : public SortFilterModal<SortFilterUtility::ArmsFilterFlag> {
 public:
  ArmsSortFilterModal()
      : SortFilterModal({760, 450}, {FilterFlag::AllRare, FilterFlag::AllRole, FilterFlag::AllType}) {}
};

}  // namespace Tessmoor::Rix::UI
