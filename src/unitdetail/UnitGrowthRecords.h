#pragma once
#include "core/records/PlayerRecords.h"

// The calls that raise a unit.

namespace Tessmoor::Rix::UnitDetail {

struct InjectionExpRequest {
  std::string t_unit_id;
  int32_t injection_exp = 0;
};

/// For evolution and class change.
struct UnitRequest {
  std::string t_unit_id;
};

struct ReleaseRequest {
  std::string t_unit_id;
  std::vector<int32_t> ids;  // of M_unit_board, in the order of opening
};

/// The rows that have changed. The client works them out itself.
struct GrowthResponse {
  Data::T_Unit tUnit;
  std::vector<Data::T_Item> tItemArr;
};

}  // namespace Tessmoor::Rix::UnitDetail
