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
  /// What runs when the page has changed; the nodes are on their way then, and still in their old order.
  void SetAction(std::function<void()> action) { injectionAction = std::move(action); }
  void SetBurette();
  void Slide(SlideDirection direction);
  int CurrentNo() const { return currentNo; }

  void OnDragBegin(const PointerEvent&) override;
  void OnDrag(const PointerEvent&) override;
  void OnDragEnd(const PointerEvent&) override { isDrag = false; }

 protected:
  void SetPosition();
  /// The whole of it, with its arrows.
  void SetShown(bool isShown);

  Child<Node> parentContainer{this, "Container"};
  Child<Node> baseContainer{this, "Container/Base"};
  std::vector<Ref<Node>> NodeList;  // from left to right
  int currentMax = 0;
  int currentNo = 1;
  SlideDirection slideDirection = SlideDirection::Left;  // of the last change

 private:
  void UpdateCurrentNo();
  void Move();
  void FixPosition();

  Child<ButtonExtension> arrowLeftBtn{this, "LeftArrow", Optional};
  Child<ButtonExtension> arrowRightBtn{this, "RightArrow", Optional};
  Child<Node> Burette{this, "Burette", Optional};
  std::vector<Ref<Node>> BuretteObjectList;
  std::function<void()> injectionAction;
  float touchPosition = 0;  // x in pixels where the drag began
  bool isSlide = false;
  bool isDrag = false;
};

}  // namespace Tessmoor::Rix::Banner
