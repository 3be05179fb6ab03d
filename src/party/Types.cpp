/*
 * Ties the party classes to text names in the type registry.
 */
#include "party/Types.h"

#include "party/PartyEditDataManager.h"
#include "party/PartyEditManager.h"
#include "party/PartyManager.h"
#include "party/PartyNode.h"
#include "party/PartyResourceManager.h"
#include "party/PartyUnitListManager.h"
#include "party/PartyUnitListObject.h"
#include "ui/CommonSelectable.h"
#include "ui/SortOrderButton.h"

namespace Tessmoor::Rix {

// Registration is a plain function and not a static initialiser, so the names exist only once it
// has been called.
void RegisterPartyTypes() {
  Types::Add<Party::PartyController>("Party.PartyController");
  Types::Add<Party::PartyEditDataManager>("Party.PartyEditDataManager");
  Types::Add<Party::PartyEditManager>("Party.PartyEditManager");
  Types::Add<Party::PartyManager>("Party.PartyManager");
  Types::Add<Party::PartyNode>("Party.PartyNode");
  Types::Add<Party::PartyResourceManager>("Party.PartyResourceManager");
  Types::Add<Party::PartySlider>("Party.PartySlider");
  // This controller is declared beside its manager in PartyUnitListManager.h. The strings are
  // independent of the C++ names: renaming a class does not change its key.
  Types::Add<Party::PartyUnitListController>("Party.PartyUnitListController");
  Types::Add<Party::PartyUnitListManager>("Party.PartyUnitListManager");
  Types::Add<Party::PartyUnitListObject>("Party.PartyUnitListObject");
  Types::Add<Party::PartyUnitNode>("Party.PartyUnitNode");
}

}  // namespace Tessmoor::Rix
