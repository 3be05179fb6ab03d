#pragma once
#include <string>

#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix {

/// The standard buttons of dialogs and balloons: made once below `templates`, then copied. The copy is inactive until
/// its window takes it.
Common::UI::CommonButton& CopyButton(Node& templates, const char* name, Common::UI::ButtonType type, const char* label,
                                     Node* parent);

/// The name under which the present screen's dialogs and balloons are kept.
std::string NowSceneName();

}  // namespace Tessmoor::Rix
