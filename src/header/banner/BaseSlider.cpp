/*
 * Moves a ring of nodes by one page per slide and keeps the page number and its marks in step.
 * Slide starts the move, updates currentNo and the marks, then runs the action. When the move
 * ends, FixPosition takes the outermost node to the other end and allows the next slide; until
 * then isSlide makes drags and arrows do nothing. The derived class sets currentMax and hands over
 * the nodes.
 */
#include "header/banner/BaseSlider.h"

#include "engine/Tween.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Banner {

BaseSlider::BaseSlider() = default;

void BaseSlider::Clear() {
  for (const Ref<Node>& mark : BuretteObjectList) Node::Destroy(mark.Get());
  for (Node* node : std::vector(baseContainer->Children().begin(), baseContainer->Children().end()))
    Node::Destroy(node);
  BuretteObjectList.clear();
  NodeList.clear();
  isSlide = false;
}

void BaseSlider::SetUpSlider(std::vector<Node*> nodes) {
  NodeList.assign(nodes.begin(), nodes.end());
  if (!isButton) return;
  arrowLeftBtn->SetButtonOnClick([this] { Slide(SlideDirection::Left); });
  arrowRightBtn->SetButtonOnClick([this] { Slide(SlideDirection::Right); });
}

void BaseSlider::SetShown(bool isShown) {
  parentContainer->SetActive(isShown);
  if (!isButton) return;
  arrowLeftBtn->SetActive(isShown);
  arrowRightBtn->SetActive(isShown);
}

void BaseSlider::SetBurette() {
  const Node& base = *Burette->Find("Base");
  // One mark for each page, so currentMax must be set before this runs.
  for (int i = 0; i < currentMax; ++i) {
    BuretteObjectList.push_back(&AddCopy(base, *Burette));
  }
  SetPosition();
}

void BaseSlider::SetPosition() {
  for (size_t i = 0; i < BuretteObjectList.size(); ++i) {
    BuretteObjectList[i]->Find("on")->SetActive(currentNo == static_cast<int>(i) + 1);
  }
}

void BaseSlider::Slide(SlideDirection direction) {
  if (isSlide || NodeList.empty() || currentMax == 0) return;
  isSlide = true;
  slideDirection = direction;
  Move();
  UpdateCurrentNo();
  SetPosition();
  if (injectionAction) injectionAction();
}

void BaseSlider::UpdateCurrentNo() {
  const int step = slideDirection == SlideDirection::Right ? 1 : -1;
  // Counts from 1 and wraps at both ends; adding currentMax keeps the left step from going below
  // 0. With 3 pages, left from 1 gives (0 - 1 + 3) % 3 + 1 = 3.
  currentNo = (currentNo - 1 + step + currentMax) % currentMax + 1;
}

void BaseSlider::Move() {
  const bool right = slideDirection == SlideDirection::Right;
  const float step = baseContainer->Size().x + space;
  Tween last;
  for (const Ref<Node>& node : NodeList) {
    last = MoveXTo(*node, node->Position().x + (right ? -step : step), speed).SetEase(Ease::InCirc);
  }
  // All the moves have the same length, so the end of the last one serves for the whole row.
  last.OnComplete([this] { FixPosition(); });
}

void BaseSlider::FixPosition() {
  // Two pages from the middle, the outer place in a ring of five: with a width of 600 and a space
  // of 20 it is 1240.
  const float end = 2 * (baseContainer->Size().x + space);
  if (slideDirection == SlideDirection::Right) {
    // The list stays in order from left to right: A B C D E becomes B C D E A, and A is then
    // placed at the right end.
    std::ranges::rotate(NodeList, NodeList.begin() + 1);
    NodeList.back()->SetPosition({end, NodeList.back()->Position().y});
    NodeList.back()->SetLast();
  } else {
    std::ranges::rotate(NodeList, NodeList.end() - 1);
    NodeList.front()->SetPosition({-end, NodeList.front()->Position().y});
    NodeList.front()->SetFirst();
  }
  isSlide = false;
}

void BaseSlider::OnDragBegin(const PointerEvent& event) {
  touchPosition = event.pixels.x;
  isDrag = true;
}

void BaseSlider::OnDrag(const PointerEvent& event) {
  const float dx = event.pixels.x - touchPosition;
  if (!isDrag || isSlide || std::abs(dx) <= FlickDistance) return;
  isDrag = false;  // one page for each drag
  // Pulling the row to the right brings in the page on its left.
  Slide(dx > 0 ? SlideDirection::Left : SlideDirection::Right);
}

}  // namespace Tessmoor::Rix::Banner
