#pragma once
// The call that saves parties.
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Party {

struct SetPartyRequest {
  int32_t party_kind = 0;
  std::vector<Data::TParty> t_party_arr;
};

}  // namespace Tessmoor::Rix::Party
