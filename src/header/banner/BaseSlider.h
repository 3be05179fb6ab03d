#pragma once
#include "engine/ui/Input.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Banner {

/// An endless row of pages, turned by drags or arrows: a ring of a few nodes of which the middle one is seen.
class BaseSlider : public Component, public IDraggable {
 public:
  static constexpr float FlickDistance = 50;  // pixels
  enum class SlideDirection { Left, Right };  // to the previous page, to the next

  BaseSlider();
  Prop<bool> isButton{this, "isButton", false};
  Prop<float> space{this, "space", 0.0f};
  Prop<float> speed{this, "speed", 0.3f};  // seconds for one page

  void Clear();
  void SetUpSlider(std::vector<Node*> nodes);
  void SetBurette();
  void Slide(SlideDirection direction);
  int CurrentNo() const { return currentNo; }

  void OnDragBegin(const PointerEvent&) override;
  void OnDrag(const PointerEvent&) override;
  void OnDragEnd(const PointerEvent&) override { isDrag = false; }

 protected:
  /// The page has changed; the nodes are on their way and still in their old order.
  virtual void OnSlide(SlideDirection direction) {}
  void SetPosition();

  Child<Node> parentContainer{this, "Container"};
  Child<Node> baseContainer{this, "Container/Base"};
  std::vector<Ref<Node>> NodeList;  // from left to right
  int currentMax = 0;
  int currentNo = 1;

 private:
  void FixPosition(SlideDirection direction);

  Child<ButtonExtension> arrowLeftBtn{this, "Container/LeftArrow", Optional};
  Child<ButtonExtension> arrowRightBtn{this, "Container/RightArrow", Optional};
  Child<Node> Burette{this, "Burette", Optional};
  std::vector<Ref<Node>> BuretteObjectList;
  float touchPosition = 0;  // x in pixels where the drag began
  bool isSlide = false;
  bool isDrag = false;
};

}  // namespace Tessmoor::Rix::Banner
