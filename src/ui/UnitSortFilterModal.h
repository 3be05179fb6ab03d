#pragma once
#include "ui/SortFilterModal.h"

namespace Tessmoor::Rix::UI {

/// For lists of units.
class UnitSortFilterModal : public SortFilterModal<SortFilterUtility::UnitFilterFlag> {
 public:
  UnitSortFilterModal() : SortFilterModal({760, 400}, {FilterFlag::AllRare, FilterFlag::AllRole}) {}
};

}  // namespace Tessmoor::Rix::UI
