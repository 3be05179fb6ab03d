/*
 * Turns presses, drags and taps into tints, clicks and values. A press or release merely changes
 * the held state and its tint; the click listeners run on the tap. Toggles change all values of a
 * group before the first listener hears of it, so that listeners see a settled group. As a
 * listener may destroy toggles or switch them again, references are held and tested before each
 * report.
 */
#include "engine/ui/Button.h"

#include "engine/ui/Canvas.h"

namespace Engine {

Graphic* Button::Target() const {
  if (Graphic* set = target->Get()) return set;
  return Component::Get<Graphic>();
}

void Button::RefreshTint() {
  if (Graphic* graphic = Target()) graphic->SetTint(!interactable ? disabled : m_Down ? pressed : normal);
}

void Button::SetInteractable(bool value) {
  interactable = value;
  RefreshTint();
}

void Button::SetTints(Color whenNormal, Color whenPressed, Color whenDisabled) {
  normal = whenNormal;
  pressed = whenPressed;
  disabled = whenDisabled;
  RefreshTint();
}

void Button::Click() { onClick(); }

void Button::OnEnable() {
  m_Down = false;
  RefreshTint();
}

void Button::OnPress(const PointerEvent&) {
  m_Down = IsInteractable();
  RefreshTint();
}

void Button::OnRelease(const PointerEvent&) {
  m_Down = false;
  RefreshTint();
}

void Button::OnLeave(const PointerEvent&) {
  m_Down = false;
  RefreshTint();
}

void Button::OnTap(const PointerEvent&) {
  if (IsInteractable()) onClick();
}

void Toggle::OnCreate() {
  Button::OnCreate();
  SetSilently(isOn);
}

void Toggle::SetSilently(bool on) {
  isOn = on;
  if (Graphic* graphic = mark->Get()) graphic->SetEnabled(on);
}

void Toggle::Set(bool on) {
  // Setting the present value again ends here, so a listener may call this with the same value
  // without going round in circles.
  if (isOn == on) return;
  // All values first, then the old one reports, then the new one.
  std::vector<Ref<Toggle>> off;
  SetSilently(on);
  if (on && group.Get()) {
    for (Toggle* other : group.Get()->Toggles()) {
      if (other == this || !other->isOn) continue;
      other->SetSilently(false);
      off.push_back(other);
    }
  }
  const Ref<Toggle> self = this;
  for (const Ref<Toggle>& other : off) {
    // An earlier listener may have destroyed this one or switched it on again; then there is
    // nothing to report.
    if (other && !other->isOn) other->onChange(false);
  }
  if (self && isOn == on) onChange(on);
}

void Toggle::OnTap(const PointerEvent& event) {
  if (!IsInteractable()) return;
  const Ref<Toggle> self = this;
  // A toggle that is on within a group stays on, yet its click listeners still run below.
  if (!(isOn && group.Get())) Set(!isOn);
  if (self) Button::OnTap(event);
}

std::vector<Toggle*> ToggleGroup::Toggles() const {
  // Members may stand anywhere in the scene; most stand below the group.
  std::vector<Toggle*> members;
  for (Toggle* toggle : GetNode().Root().GetAllBelow<Toggle>(true)) {
    if (toggle->group->Get() == this) members.push_back(toggle);
  }
  return members;
}

Toggle* ToggleGroup::On() const {
  for (Toggle* toggle : Toggles()) {
    if (toggle->isOn) return toggle;
  }
  return nullptr;
}

void ToggleGroup::SetAllOff() {
  std::vector<Ref<Toggle>> changed;
  for (Toggle* toggle : Toggles()) {
    if (!toggle->isOn) continue;
    toggle->SetSilently(false);
    changed.push_back(toggle);
  }
  for (const Ref<Toggle>& toggle : changed) {
    if (toggle) toggle->onChange(false);
  }
}

Slider::Slider() = default;

void Slider::Set(float v) {
  // The upper limit is at least `least`: with 5 and 2 as limits each value becomes 5.
  v = std::clamp(v, least.Get(), std::max(least.Get(), most.Get()));
  if (whole) v = std::round(v);
  if (v == value) return;
  value = v;
  Refresh();
  onChange(v);
}

void Slider::Refresh() {
  const float range = most - least;
  // The share of the range: 30 between 20 and 60 gives 0.25, and an empty range gives 0.
  const float part = range > 0 ? Clamp01((value - least) / range) : 0;
  if (fill) {
    const Place& place = fill->GetPlace();
    fill->SetAnchors({0, place.anchorMin.y}, {part, place.anchorMax.y});
  }
  if (handle) {
    const Place& place = handle->GetPlace();
    handle->SetAnchors({part, place.anchorMin.y}, {part, place.anchorMax.y});
  }
}

void Slider::Follow(const PointerEvent& event) {
  if (!interactable || !CanvasGroup::IsInteractable(GetNode())) return;
  const Rect area = GetNode().GetRect();
  const float x = PixelsToLocal(GetNode(), event.pixels).x;
  // A pointer 50 into a width of 200 gives a share of 0.25, so 2.5 in a range from 0 to 10.
  if (area.width > 0) Set(least + (most - least) * Clamp01((x - area.x) / area.width));
}

}  // namespace Engine
