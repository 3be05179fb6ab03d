#pragma once
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"

namespace Tessmoor::Rix {

/// A scroll view over a row of equal pages, which comes to rest on one of them. A quick flick turns one page.
class ScrollRectSnap : public ScrollView {
 public:
  ScrollRectSnap();
  Prop<bool> isButton{this, "isButton", false};
  Prop<bool> isBurette{this, "isBurette", false};
  Prop<Ref<Button>> arrowLeftBtn{this, "arrowLeft"};
  Prop<Ref<Button>> arrowRightBtn{this, "arrowRight"};

  void OnCreate() override;
  void OnDragBegin(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent& event) override;
  bool OnWheel(Vec2 steps) override;
  void SlideLeft() { Slide(1); }
  void SlideRight() { Slide(-1); }
  void AvailableButtons();
  /// At once. Pages count from 1.
  void DefaultPage(int page);
  /// A dot for each page, below the scene's object "Burette".
  void SetUpBurette();
  /// Runs at once, and after each turn.
  void SetAction(std::function<void()> action);
  int Index() const { return m_Index; }

 private:
  void Slide(int way);
  void Snap(int index);
  void SetPage(int index);
  void ReflectBurette() const;

  float pageWidth = 0;
  int prevPageIndex = 0;  // 0 for the first page, -1 for the second...
  int m_Index = 1;
  bool isSlide = false;
  Vec2 m_Delta;  // of the latest movement, in pixels
  std::function<void()> injectionAction;
  std::vector<Ref<Image>> BuretteList;
  Tween m_Snap;
};

}  // namespace Tessmoor::Rix
