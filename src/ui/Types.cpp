#include "ui/Types.h"

#include "ui/ButtonExtension.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix {

void RegisterUiTypes() {
  Types::Add<ButtonExtension>("ButtonExtension");
  Types::Add<ToggleExtension>("ToggleExtension");
  Types::Add<Common::UI::CommonButton>("Common.UI.CommonButton");
  Types::Add<Common::UI::CommonToggle>("Common.UI.CommonToggle");
}

}  // namespace Tessmoor::Rix
