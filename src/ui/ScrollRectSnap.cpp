/*
 * Scrolls a row of pages and eases the content onto a whole page after a drag, arrow or wheel
 * step. Page indexes run from 0 downwards, as the content moves left, while m_Index counts up from
 * 1. Drags, arrows and wheel all end in Snap, whose completion updates page, arrows and dots and
 * then runs the injected action. Until then isSlide blocks arrows and wheel.
 */
#include "ui/ScrollRectSnap.h"

#include "engine/Resources.h"
#include "engine/ui/Layout.h"

namespace Tessmoor::Rix {

ScrollRectSnap::ScrollRectSnap() = default;

void ScrollRectSnap::OnCreate() {
  if (const Grid* grid = content->Get<Grid>()) pageWidth = grid->cell->x + grid->spacing->x;
  if (!isButton) return;
  AvailableButtons();
  arrowLeftBtn.Get()->onClick.Add([this] { SlideLeft(); });
  arrowRightBtn.Get()->onClick.Add([this] { SlideRight(); });
}

void ScrollRectSnap::OnDragBegin(const PointerEvent& event) {
  m_Snap.Kill();
  isSlide = true;
  m_Delta = {};
  ScrollView::OnDragBegin(event);
}

void ScrollRectSnap::OnDrag(const PointerEvent& event) {
  m_Delta = event.delta;
  ScrollView::OnDrag(event);
}

/// To the nearest; a half goes to the even neighbour.
static int Nearest(float value) { return static_cast<int>(std::nearbyint(value)); }

void ScrollRectSnap::OnDragEnd(const PointerEvent&) {
  EndDrag();
  int index = Nearest(content->Position().x / pageWidth);
  // A quick flick turns the page even if the content is still nearest to the old one: at index -1,
  // a last movement of -60 pixels gives -2.
  if (index == prevPageIndex && std::fabs(m_Delta.x) >= 50) index += m_Delta.x > 0 ? 1 : -1;
  Snap(index);
}

bool ScrollRectSnap::OnWheel(Vec2 steps) {
  const float across = steps.x - steps.y;
  if (across == 0) return false;
  Slide(across > 0 ? -1 : 1);
  return true;
}

void ScrollRectSnap::Slide(int way) {
  if (isSlide) return;
  isSlide = true;
  Snap(Nearest((content->Position().x + static_cast<float>(way) * pageWidth) / pageWidth));
}

void ScrollRectSnap::Snap(int index) {
  // Three pages allow -2 to 0. The inner std::min keeps the lower bound at 0 for empty content, as
  // std::clamp needs ordered bounds.
  index = std::clamp(index, std::min(1 - content->ChildCount(), 0), 0);
  m_Snap = MoveXTo(content, static_cast<float>(index) * pageWidth, 0.4f).SetEase(Ease::InOutQuart);
  m_Snap.OnComplete([this, index] {
    isSlide = false;
    SetPage(index);
    ReflectBurette();
    // Runs a copy, because the action may call SetAction and replace the stored function
    // meanwhile.
    if (const auto action = injectionAction) action();
  });
}

void ScrollRectSnap::SetPage(int index) {
  prevPageIndex = index;
  m_Index = std::abs(index) + 1;
  if (isButton) AvailableButtons();
}

void ScrollRectSnap::AvailableButtons() {
  m_Index = std::abs(prevPageIndex) + 1;
  arrowLeftBtn.Get()->SetActive(m_Index != 1);
  arrowRightBtn.Get()->SetActive(m_Index != content->ChildCount());
}

// Neither repaints the dots nor runs the action; a later SetUpBurette paints them from the page
// set here.
void ScrollRectSnap::DefaultPage(int page) {
  content->SetPosition({static_cast<float>(1 - page) * pageWidth, content->Position().y});
  SetPage(1 - page);
}

void ScrollRectSnap::SetUpBurette() {
  if (!isBurette) return;
  Node* holder = Node::FindInWorld("Burette", &GetNode());
  const Node* icon = Resources::Template("Prefabs/Quest/BuretteIcon");
  if (!holder || !icon) throw std::runtime_error("no place or picture for the pages' dots");
  const int count = content->ChildCount();
  const float width = icon->Size().x, offset = count % 2 == 0 ? std::fabs(width * 0.5f) : 0;
  for (int i = 0; i < count; ++i) {
    Node& dot = Node::Instantiate(*icon, holder);
    // Dots stand 1.5 widths apart: three of width 20 land at -30, 0 and 30.
    dot.SetLocalPosition({offset - 1.5f * width * static_cast<float>(count / 2 - i), 0, 0});
    dot.SetName(std::to_string(i));
    BuretteList.emplace_back(dot.Get<Image>());
  }
  ReflectBurette();
}

void ScrollRectSnap::ReflectBurette() const {
  for (size_t i = 0; i < BuretteList.size(); ++i) {
    const bool isOn = m_Index == static_cast<int>(i) + 1;
    BuretteList[i]->SetSprite(Resources::FindSprite(isOn ? "Sprites/Common/page_1" : "Sprites/Common/page_2"));
  }
}

void ScrollRectSnap::SetAction(std::function<void()> action) {
  if (action) action();
  injectionAction = std::move(action);
}

}  // namespace Tessmoor::Rix
