#pragma once
#include <string>

#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"

namespace Engine {

/// Something that can be pressed, with a colour for each state on its target graphic (its own node's, if none is set).
/// Derived buttons override the four steps of a press and call the base part.
class Button : public Component, public IPressable {
 public:
  Prop<bool> interactable{this, "interactable", true};
  Prop<Color> normal{this, "normal", Color::White()};
  Prop<Color> pressed{this, "pressed", Color{0.78f, 0.78f, 0.78f, 1}};
  Prop<Color> disabled{this, "disabled", Color{0.5f, 0.5f, 0.5f, 1}};
  Prop<Ref<Graphic>> target{this, "target"};
  Event<> onClick;

  void SetInteractable(bool value);
  void SetTints(Color whenNormal, Color whenPressed, Color whenDisabled);
  /// With all canvas groups above.
  bool IsInteractable() const { return interactable && CanvasGroup::IsInteractable(GetNode()); }
  /// Runs the click listeners as if it had been tapped.
  void Click();
  void RefreshTint();

  void OnEnable() override;
  void OnPress(const PointerEvent&) override;
  void OnRelease(const PointerEvent&) override;
  void OnLeave(const PointerEvent&) override;
  void OnTap(const PointerEvent&) override;

 protected:
  Graphic* Target() const;
  bool m_Down = false;
};

class ToggleGroup;

/// On or off. A change by code reports inside the call; adding listeners reports nothing.
class Toggle : public Button {
 public:
  Prop<bool> isOn{this, "isOn", false};
  Prop<Ref<ToggleGroup>> group{this, "group"};
  Prop<Ref<Graphic>> mark{this, "mark"};  // seen only while it is on
  Event<bool> onChange;

  void Set(bool on);
  /// Changes the value and the mark, and reports nothing.
  void SetSilently(bool on);
  void OnCreate() override;
  void OnTap(const PointerEvent&) override;
};

/// Of its toggles one is on. A tap on that one changes nothing; code may switch all off.
class ToggleGroup : public Component {
 public:
  std::vector<Toggle*> Toggles() const;
  Toggle* On() const;
  void SetAllOff();
};

/// A value within a range, set by a drag or a tap. Reports values set by code too.
class Slider : public Component, public IPressable, public IDraggable {
 public:
  Slider();
  Prop<float> least{this, "least", 0.0f};
  Prop<float> most{this, "most", 1.0f};
  Prop<float> value{this, "value", 0.0f};
  Prop<bool> whole{this, "whole", false};
  Prop<bool> interactable{this, "interactable", true};
  Child<Node> fill{this, "Fill", Optional};      // spans the part up to the value
  Child<Node> handle{this, "Handle", Optional};  // stands at the value
  Event<float> onChange;

  void Set(float v);
  void Refresh();
  void OnEnable() override { Refresh(); }
  void OnPress(const PointerEvent& event) override { Follow(event); }
  void OnDrag(const PointerEvent& event) override { Follow(event); }

 private:
  void Follow(const PointerEvent& event);
};

}  // namespace Engine
