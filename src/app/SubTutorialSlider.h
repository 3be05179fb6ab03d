#pragma once
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"
#include "ui/ArrowBase.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

class SubTutorialSliderNode;

/// The pager of the help slides: one picture at a time, turned by arrows or by a drag, with a row of dots.
class SubTutorialSlider : public Component, public IDraggable {
 public:
  static constexpr float kDefaultDuration = 0.2f;
  static constexpr float kFlickDistance = 50;       // pixels
  enum class SlideDirection { None, Left, Right };  // to the previous picture, to the next

  /// Works once. `moveRangeUnit` is how far a turning picture goes, both ways together.
  void Init(bool isButton, float moveRangeUnit);
  /// Begins again with the first picture.
  void SetSlideSprites(std::vector<Sprite> sprites);
  /// This image fades out and in with each turn, until another is set.
  void SetCloseButtonImage(Image* image) { m_CloseButtonImage = image; }
  void ClearSlide();
  int CurrentNo() const { return m_CurrentNo; }

  void OnDragBegin(const PointerEvent&) override;
  void OnDrag(const PointerEvent&) override;
  void OnDragEnd(const PointerEvent&) override { isDrag = false; }

 private:
  void Turn(SlideDirection direction);
  Task<> Slide(SlideDirection direction);
  void SetBurette();
  void Reflash();
  void ReflashArrowBtn();

  Ref<Node> content, m_Burette;
  Ref<ButtonExtension> m_ArrowLeftBtn, m_ArrowRightBtn;
  Ref<ArrowBase> m_ArrowLeftAnim, m_ArrowRightAnim;
  Ref<SubTutorialSliderNode> m_Node;
  Ref<CanvasGroup> m_NodeCanvasGroup;
  Ref<Image> m_CloseButtonImage;
  std::vector<Ref<Node>> m_BuretteList;  // the lit part of each dot
  std::vector<Sprite> m_SlideSpriteList;
  TaskHandle m_Slide;
  float m_MoveRangeUnit = 0;
  float touchPosition = 0;  // x in pixels where the drag began
  int m_CurrentMax = 0;
  int m_CurrentNo = 1;
  bool isDrag = false;  // it may still turn a page
  bool isInit = false;
};

}  // namespace Tessmoor::Rix
