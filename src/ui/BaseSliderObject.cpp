/*
 * Turns the pages of a ring, one turn at a time. A flick or an arrow ends in Turn, which ignores
 * the request while isSlide is set or turning is off, and otherwise starts Slide. Slide takes the
 * page out, changes and saves currentNo, waits until the derived class has filled the page and
 * brings it back.
 */
#include "ui/BaseSliderObject.h"

#include "engine/Preferences.h"
#include "engine/ui/UiTweens.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

void BaseSliderObject::SetupSlider(Parts parts) {
  m_Parts = std::move(parts);
  const bool isMany = currentMax >= 2;
  m_SlideFlg = isMany;
  Burette.SetVisible(isMany);
  m_Parts.m_ArrowLeftButton->SetActive(isMany);
  m_Parts.m_ArrowRightButton->SetActive(isMany);
  m_Parts.m_ArrowLeftButton->SetButtonOnClick([this] { Turn(SlideDirection::Left); });
  m_Parts.m_ArrowRightButton->SetButtonOnClick([this] { Turn(SlideDirection::Right); });
}

void BaseSliderObject::OnDrag(const PointerEvent& event) {
  if (isSlide) return;
  if (const int way = m_Flick.Drag(event)) Turn(way < 0 ? SlideDirection::Left : SlideDirection::Right);
}

void BaseSliderObject::Turn(SlideDirection direction) {
  if (isSlide || !m_SlideFlg) return;
  slideDirection = direction;
  Start(Slide());
}

Task<> BaseSliderObject::Slide() {
  isSlide = true;
  // Clears isSlide even when filling the page throws, else no later turn would start.
  const Guard end([this] { isSlide = false; });
  constexpr float kSeconds = 0.2f;
  Node& page = *m_Parts.m_BasePrefab;
  const Vec3 at = page.LocalPosition();
  const bool isLeft = slideDirection == SlideDirection::Left;
  // To the left, a page at x = 0 goes out to 300 and comes in from -150; to the right the signs
  // swap.
  const float side = isLeft ? move : -move;
  FadeTo(*m_Parts.m_CanvasGroup, 0, kSeconds);
  co_await LocalMoveXTo(page, at.x + side, kSeconds);
  page.SetLocalPosition({at.x, at.y, 0});
  currentNo = TurnedPage(currentNo, currentMax, isLeft);
  Preferences::SetInt(kPageKey, currentNo);
  co_await OnSlideOutEndAction();
  Burette.Light(currentNo);
  page.SetLocalPosition({at.x - side / 2, at.y, 0});
  FadeTo(*m_Parts.m_CanvasGroup, 1, kSeconds);
  co_await LocalMoveXTo(page, at.x, kSeconds);
}

}  // namespace Tessmoor::Rix
