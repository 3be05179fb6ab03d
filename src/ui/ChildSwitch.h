#pragma once
#include "engine/ui/Graphic.h"

/// Signs with one child for each value that they can show.
namespace Tessmoor::Rix::ChildSwitch {

/// Activates the child of this index and no other.
inline void ShowOnly(const Node& parent, int index) {
  for (int i = 0; i < parent.ChildCount(); ++i) parent.ChildAt(i)->SetActive(i == index);
}

/// The same with the images of the children, which stay active.
inline void ShowOnlyImage(const Node& parent, int index) {
  for (int i = 0; i < parent.ChildCount(); ++i) {
    if (Image* image = parent.ChildAt(i)->Get<Image>()) image->SetEnabled(i == index);
  }
}

}  // namespace Tessmoor::Rix::ChildSwitch
