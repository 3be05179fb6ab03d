/*
 * Explicitly instantiates Describes for the records that the arms' calls send and receive.
 */
#include "unit/arms/ArmsRecords.h"

#include "base/Record.h"

namespace Tessmoor::Rix {

template struct Describes<Arms::EquipRequest, Arms::LockRequest, Arms::Sale, Arms::SaleAnswer, Arms::LvUpRequest,
                          Arms::EvolveRequest>;

}  // namespace Tessmoor::Rix
