/*
 * Turns numbered pages by flicks or arrow buttons. Init places the prefab, SetNode gives the node
 * that shows a page, and Setup brings up page 1; SetNode has to precede Setup, which works through
 * that node. Flicks and arrows both end in Turn, which starts Slide, and while a slide runs
 * further turns are dropped.
 */
#include "ui/UISlider.h"

#include "assets/PrefabResourceManager.h"
#include "engine/ui/UiTweens.h"
#include "ui/ArrowBase.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

void UISlider::Init(SlideType slideType, bool isLoop, bool isButton, float moveRangeUnit) {
  // A second call changes nothing, even with other arguments.
  if (std::exchange(isInit, true)) return;
  m_Duration = kDefaultDuration;
  m_SlideType = slideType;
  m_IsLoop = isLoop;
  m_MoveRangeUnit = moveRangeUnit;
  const Node& body = *PrefabResourceManager::Instance()->InstantiatePrefab(PrefabResourceManager::Tag::Common,
                                                                           "Prefabs/Common/UI", "UISlider", &GetNode());
  m_Content = body.Find("Content");
  Node &left = *body.Find("LeftArrow"), &right = *body.Find("RightArrow");
  left.SetActive(isButton);
  right.SetActive(isButton);
  // The arrow members then stay empty, which ReflectArrows checks for.
  if (!isButton) return;
  m_ArrowLeftBtn = left.Get<ButtonExtension>();
  m_ArrowRightBtn = right.Get<ButtonExtension>();
  m_ArrowLeftAnim = left.Get<ArrowBase>();
  m_ArrowRightAnim = right.Get<ArrowBase>();
  m_ArrowLeftBtn->SetButtonOnClick([this] { Turn(SlideDirection::Left); });
  m_ArrowRightBtn->SetButtonOnClick([this] { Turn(SlideDirection::Right); });
  m_ArrowLeftBtn->ScaleAnimation = m_ArrowRightBtn->ScaleAnimation = true;
}

void UISlider::SetNode(Node& node) {
  m_Node = node.Get<UISliderNode>();
  m_NodeObj = &node;
  m_NodeCanvasGroup = node.Get<CanvasGroup>();
}

Task<> UISlider::Setup(int max) {
  if (!isSetup) co_await SetupForce(max);
}

Task<> UISlider::SetupForce(int max) {
  currentNo = 1;
  currentMax = max;
  m_Burette.Bind(m_NodeObj->Parent()->Parent()->Find("Burette"));
  m_Burette.Make(currentMax, currentNo);
  ReflectArrows();
  co_await m_Node->UpdateItem(currentNo);
  isSetup = true;
}

void UISlider::OnDrag(const PointerEvent& event) {
  if (m_IsSlide) return;
  if (const int way = m_Flick.Drag(event)) Turn(way < 0 ? SlideDirection::Left : SlideDirection::Right);
}

void UISlider::Turn(SlideDirection direction) {
  if (m_IsSlide) return;
  slideDirection = direction;
  const bool isLeft = direction == SlideDirection::Left;
  // Without looping, a turn left on page 1 or right on the last page is ignored.
  if (!m_IsLoop && (isLeft ? currentNo <= 1 : currentNo >= currentMax)) return;
  Start(Slide());
}

Task<> UISlider::Slide() {
  m_IsSlide = true;
  // Clears the flag however the coroutine ends; if it stayed set, no later turn would be accepted.
  const Guard end([this] { m_IsSlide = false; });
  const bool isLeft = slideDirection == SlideDirection::Left, isFade = m_SlideType == SlideType::HorizonFade;
  // The old page goes with the finger, and the new one comes from the other side.
  const float side = isLeft ? 1.0f : -1.0f;
  // A fade has two halves. For a left turn with a range of 200, the old page moves from 0 to 100
  // while it fades out, the number changes unseen, and the new page moves from -100 to 0 while it
  // fades in. Without a fade there is one move only.
  if (isFade) co_await Move(0, side / 2, 0);
  currentNo = TurnedPage(currentNo, currentMax, isLeft);
  co_await m_Node->UpdateItem(currentNo);
  co_await (isFade ? Move(-side / 2, 0, 1) : Move(side, 0, -1));
  m_Burette.Light(currentNo);
  ReflectArrows();
}

Task<> UISlider::Move(float from, float to, float alpha) {
  Node& node = *m_NodeObj;
  const Vec3 at = node.LocalPosition();
  // Also when it is stopped on the way.
  const Guard back([self = m_NodeObj, at] {
    if (self) self->SetLocalPosition({at.x, at.y, 0});
  });
  node.SetLocalPosition({at.x + from * m_MoveRangeUnit, at.y, at.z});
  // Not awaited, so it runs beside the move for the same time. A negative alpha means no fade.
  if (alpha >= 0 && m_NodeCanvasGroup) FadeTo(*m_NodeCanvasGroup, alpha, m_Duration);
  co_await LocalMoveXTo(node, at.x + to * m_MoveRangeUnit, m_Duration);
}

void UISlider::ReflectArrows() {
  if (m_IsLoop || !m_ArrowLeftBtn) return;
  const auto reflect = [](ButtonExtension& button, ArrowBase& arrow, bool isOn) {
    button.SetInteractable(isOn);
    isOn ? arrow.Restart() : arrow.Pause();
  };
  // With 3 pages, page 1 has only the right arrow on, page 2 both and page 3 only the left; with a
  // single page both are off.
  reflect(*m_ArrowLeftBtn, *m_ArrowLeftAnim, currentNo >= 2);
  reflect(*m_ArrowRightBtn, *m_ArrowRightAnim, currentNo < currentMax);
}

}  // namespace Tessmoor::Rix
