#pragma once
#include "engine/Node.h"

namespace Tessmoor::Rix {

/// For the content check. A dialog view names its window after its node, and a screen has one window of each name: the
/// second view of a name would get none. Gives the names that stand twice below these roots.
std::vector<std::string> DoubleDialogViews(const std::vector<Node*>& roots);

}  // namespace Tessmoor::Rix
