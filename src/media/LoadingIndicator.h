#pragma once
#include "engine/Tween.h"

namespace Engine {
class CanvasGroup;
class Image;
}  // namespace Engine

namespace Tessmoor::Rix {

/// The sign of waiting: a ring that turns slowly around a breathing crystal. It comes only when a wait gets noticeable.
class LoadingIndicator : public Component {
 public:
  LoadingIndicator();
  void OnCreate() override;
  void OnEnable() override;

 private:
  Child<CanvasGroup> m_Group{this, ""};
  Child<Node> m_Ring{this, "Ring"};
  Child<Image> m_Core{this, "Core"};
  Tween m_Appear;
};

}  // namespace Tessmoor::Rix
