#include "ui/Types.h"

#include "ui/ButtonExtension.h"
#include "ui/CommonSelectable.h"
#include "ui/ScreenFitting.h"
#include "ui/SmallWidgets.h"

namespace Tessmoor::Rix {

void RegisterUiTypes() {
  Types::Add<ButtonExtension>("ButtonExtension");
  Types::Add<ToggleExtension>("ToggleExtension");
  Types::Add<Common::UI::CommonButton>("Common.UI.CommonButton");
  Types::Add<Common::UI::CommonToggle>("Common.UI.CommonToggle");
  Types::Add<SafeAreaBoundsRectTransform>("SafeAreaBoundsRectTransform");
  Types::Add<IPhoneXScale>("IPhoneXScale");
  Types::Add<Billboard>("Billboard");
  Types::Add<TouchEffect>("TouchEffect");
  Types::Add<ValidateInputText>("ValidateInputText");
  Types::Add<AlertView>("AlertView");
}

}  // namespace Tessmoor::Rix
