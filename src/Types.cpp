#include "Types.h"

#include "app/DialogTypes.h"
#include "app/HeaderTypes.h"
#include "ui/Types.h"

namespace Tessmoor::Rix {

void RegisterTypes() {
  RegisterUiTypes();
  RegisterDialogTypes();
  RegisterHeaderTypes();
}

}  // namespace Tessmoor::Rix
