#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::UI {

/// What dialogs and balloons have in common: a sheet of their own with a layer behind that catches taps, a frame with a
/// title and a message, and short animations in real time. A new show or hide ends the one under way, with all that was
/// due at its end.
class WindowObject : public Component {
 public:
  enum class State { None, Showing, Showed, Hiding, Hided };  // sic
  using Action = std::function<void()>;
  static constexpr double kShowDuration = 0.18, kHideDuration = 0.1;

  void OnCreate() override;
  void OnFrame() override {
    if (m_Canvas->IsEnabled()) CoverScreen();
  }

  State state() const { return m_State; }
  bool IsShow() const { return m_State == State::Showing || m_State == State::Showed; }
  bool IsAnimation() const { return m_State == State::Showing || m_State == State::Hiding; }
  /// Shown, and not below a sheet that is off, as the windows of a covered screen are.
  bool IsOnScreen() const;
  /// Its place among the windows that are drawn above each other.
  int Order() const { return m_Canvas->order; }

  void AddShowEndEvent(Action action) { m_ShowEndEvent.Add(std::move(action)); }
  void ClearShowEndEvent() { m_ShowEndEvent.Clear(); }
  void SetShowEndEvent(Action action) { m_ShowEndEvent.Set(std::move(action)); }
  void AddHideEndEvent(Action action) { m_HideEndEvent.Add(std::move(action)); }
  void ClearHideEndEvent() { m_HideEndEvent.Clear(); }
  void SetHideEndEvent(Action action) { m_HideEndEvent.Set(std::move(action)); }

 protected:
  /// A new node with its sheet, the layer behind and copies of these part templates.
  template <class T>
  static T& Build(Node* parent, const std::string& name, const std::vector<std::string>& parts) {
    Node& node = Node::Make(name, parent);
    node.Add<Canvas>();
    node.Add<CanvasGroup>();
    T& window = node.Add<T>();
    window.AddParts(parts);
    return window;
  }
  /// Finds the parts; invisible from here on until it is shown.
  void Bind(const char* frame);
  void SetTitle(bool display, const std::string& text);
  /// `top` and `bottom` stay free above and below the text.
  void SetMessage(Node& parent, float fontSize, float top, float bottom, bool display, const std::string& text,
                  float lineSpacing);

  /// The new state; ends the animation under way.
  void Begin(State state);
  void SwitchOn(int order);
  /// Both end at once without an animation.
  void FadeIn(bool isAnime, Action atEnd);
  void FadeOut(bool isAnime, Action atEnd);
  void Keep(const Tween& tween) { m_Tweens.push_back(tween); }
  /// Runs the actions. False when one of them has destroyed this window or begun a new show or hide.
  bool Run(const Event<>& actions);

  Ref<Canvas> m_Canvas;
  Ref<CanvasGroup> m_CanvasGroup;
  Ref<Image> m_OverlayImage, m_WindowImage, m_TitleImage;
  Ref<Text> m_TitleText, m_MessageText;
  Event<> m_ShowEndEvent, m_HideEndEvent;
  State m_State = State::None;

 private:
  void AddParts(const std::vector<std::string>& parts);
  void CoverScreen();
  std::vector<Tween> m_Tweens;
  int m_Turn = 0;  // counts shows and hides
};

}  // namespace Tessmoor::Rix::UI
