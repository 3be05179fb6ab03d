#pragma once
#include "engine/ui/Graphic.h"
#include "ui/PageSteps.h"

namespace Tessmoor::Rix {

class ArrowBase;
class ButtonExtension;

/// What a slider shows: one node, filled anew for each page.
class UISliderNode : public Component {
 public:
  /// Ends when the page is ready. Pages count from 1.
  virtual Task<> UpdateItem(int currentNo) = 0;
};

/// Shows one page of a series, turned by a flick or by arrows:
///   slider->Init(UISlider::SlideType::HorizonFade, true, true, 300);
///   node.SetParent(slider->content());
///   slider->SetNode(node);
///   co_await slider->Setup(pages);
class UISlider : public Component, public IDraggable {
 public:
  enum class SlideType { Horizon, HorizonFade };
  enum class SlideDirection { None, Left, Right };  // to the previous page, to the next one
  static constexpr float kDefaultDuration = 0.2f;
  static constexpr float kFlickDistance = PageFlick::kDistance;

  /// Once. With `isLoop` the last page is followed by the first. `moveRangeUnit` is how far a new page slides in.
  virtual void Init(SlideType slideType, bool isLoop, bool isButton, float moveRangeUnit);
  void SetNode(Node& node);
  Task<> Setup(int currentMax);
  /// Also when it was set up before; begins again with the first page.
  Task<> SetupForce(int currentMax);
  void SetBuretteDisp(bool visible) { m_Burette.SetVisible(visible); }
  SlideDirection GetSlideDirection() const { return slideDirection; }
  int CurrentNo() const { return currentNo; }
  Node* content() const { return m_Content.Get(); }
  float Duration() const { return m_Duration; }
  void SetDuration(float seconds) { m_Duration = seconds; }

  void OnDragBegin(const PointerEvent& event) override { m_Flick.Begin(event); }
  void OnDrag(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent&) override { m_Flick.End(); }

 protected:
  int currentMax = 0;
  int currentNo = 1;

 private:
  void Turn(SlideDirection direction);
  Task<> Slide();
  /// Moves by these shares of the range, from and to the node's place.
  Task<> Move(float from, float to, float alpha);
  void ReflectArrows();

  Ref<Node> m_Content, m_NodeObj;
  Ref<ButtonExtension> m_ArrowLeftBtn, m_ArrowRightBtn;
  Ref<ArrowBase> m_ArrowLeftAnim, m_ArrowRightAnim;
  Ref<UISliderNode> m_Node;
  Ref<CanvasGroup> m_NodeCanvasGroup;
  PageFlick m_Flick;
  PageDots m_Burette;
  SlideType m_SlideType = SlideType::Horizon;
  SlideDirection slideDirection = SlideDirection::None;
  float m_Duration = kDefaultDuration, m_MoveRangeUnit = 0;
  bool m_IsLoop = true, isInit = false, isSetup = false, m_IsSlide = false;
};

}  // namespace Tessmoor::Rix
