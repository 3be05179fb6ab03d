#include "Types.h"

#include "app/DialogTypes.h"
#include "ui/Types.h"

namespace Tessmoor::Rix {

void RegisterTypes() {
  RegisterUiTypes();
  RegisterDialogTypes();
}

}  // namespace Tessmoor::Rix
