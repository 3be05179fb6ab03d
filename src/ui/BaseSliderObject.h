#pragma once
#include "engine/ui/Graphic.h"
#include "storage/SaveKeys.h"
#include "ui/PageSteps.h"

namespace Tessmoor::Rix {

class ButtonExtension;

/// Base of the pager of parties: the page fades out, is filled anew and fades in. Pages go round in a ring, and the
/// present one is remembered on the device.
class BaseSliderObject : public Component, public IDraggable {
 public:
  enum class SlideDirection { Left, Right };  // to the previous page, to the next one
  static constexpr float FlickDistance = PageFlick::kDistance;
  static constexpr float move = 300;
  static constexpr const char* kPageKey = SaveKeys::KEY_PLAYER_PREFS_PARTY_NO;
  struct Parts {
    Ref<Node> m_BasePrefab;  // what moves and fades
    Ref<CanvasGroup> m_CanvasGroup;
    Ref<ButtonExtension> m_ArrowLeftButton, m_ArrowRightButton;
  };

  virtual void Init() { Burette.Bind(Find("Parts/Burette")); }
  void OnDragBegin(const PointerEvent& event) override { m_Flick.Begin(event); }
  void OnDrag(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent&) override { m_Flick.End(); }
  /// With fewer than two pages there is nothing to turn.
  void SetSlideFlg(bool b) { m_SlideFlg = b && currentMax >= 2; }

 protected:
  /// Fills the hidden page for the new `currentNo`.
  virtual Task<> OnSlideOutEndAction() = 0;
  /// After `currentMax` is known.
  void SetupSlider(Parts parts);
  void SetBurette() { Burette.Make(currentMax, currentNo); }

  int currentMax = 0;
  int currentNo = 1;
  SlideDirection slideDirection = SlideDirection::Left;
  bool isSlide = false;
  PageDots Burette;

 private:
  void Turn(SlideDirection direction);
  Task<> Slide();

  Parts m_Parts;
  PageFlick m_Flick;
  bool m_SlideFlg = true;
};

}  // namespace Tessmoor::Rix
