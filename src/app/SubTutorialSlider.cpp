/*
 * Shows pictures one at a time, turned by arrows or by dragging, with a dot for each page. Init
 * builds the parts and must run before SetSlideSprites, which loads the pictures and goes back to
 * the first. Arrows and drags both go through Turn, which starts Slide and refuses while m_Slide
 * still runs. Pages count from 1, so page n shows sprite n - 1.
 */
#include "app/SubTutorialSlider.h"

#include "app/SubTutorialSliderNode.h"
#include "engine/Resources.h"
#include "engine/ui/UiTweens.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix {

static Node& InstantiatePart(const std::string& name, Node* parent) {
  const Node* source = Resources::Template("Prefabs/Common/UI/" + name);
  if (!source) throw std::runtime_error("there is no template " + name);
  return Node::Instantiate(*source, parent);
}

void SubTutorialSlider::Init(bool isButton, float moveRangeUnit) {
  // A second call returns here, so other arguments have no effect by then.
  if (isInit) return;
  isInit = true;
  m_MoveRangeUnit = moveRangeUnit;
  Node& slider = InstantiatePart("UISlider", &GetNode());
  content = slider.Find("Content");
  content->GetOrAdd<Mask>();
  m_Burette = slider.Find("Burette");
  // Without buttons the arrow references stay null, ReflashArrowBtn skips them, and dragging still
  // turns pages.
  if (isButton) {
    auto bind = [&](const char* name, SlideDirection direction) {
      ButtonExtension* button = slider.Find<ButtonExtension>(name);
      button->ScaleAnimation = true;
      button->SetButtonOnClick([this, direction] { Turn(direction); });
      return button;
    };
    m_ArrowLeftBtn = bind("LeftArrow", SlideDirection::Left);
    m_ArrowRightBtn = bind("RightArrow", SlideDirection::Right);
    m_ArrowLeftAnim = m_ArrowLeftBtn->Get<ArrowBase>();
    m_ArrowRightAnim = m_ArrowRightBtn->Get<ArrowBase>();
  }
  Node& node = InstantiatePart("SubTutorialSliderNode", content.Get());
  m_Node = node.Get<SubTutorialSliderNode>();
  m_NodeCanvasGroup = node.Get<CanvasGroup>();
}

void SubTutorialSlider::SetSlideSprites(std::vector<Sprite> sprites) {
  // A turn that still runs belongs to the pictures before.
  Stop(m_Slide);
  m_Slide = {};
  KillTweens(m_Node);
  // A turn cut short can leave the picture off to one side and half faded, so x and alpha are put
  // back; y is kept.
  m_Node->GetNode().SetPosition({0, m_Node->GetNode().Position().y});
  m_NodeCanvasGroup->alpha = 1;
  m_SlideSpriteList = std::move(sprites);
  m_CurrentMax = static_cast<int>(m_SlideSpriteList.size());
  m_CurrentNo = 1;
  SetBurette();
  Reflash();
}

void SubTutorialSlider::ClearSlide() { m_Node->SetSprite({}); }

void SubTutorialSlider::SetBurette() {
  Node& base = *m_Burette->Find("Base");
  // The loop walks a copy of the child list, since destroying dots may change the original. Base
  // is spared as the source of the new dots.
  for (Node* dot : std::vector(m_Burette->Children().begin(), m_Burette->Children().end())) {
    if (dot != &base) Node::Destroy(dot);
  }
  m_BuretteList.clear();
  for (int i = 0; i < m_CurrentMax; ++i) {
    m_BuretteList.push_back(AddCopy(base, *m_Burette).Find("on"));
  }
}

void SubTutorialSlider::Reflash() {
  // With no pictures the old sprite stays, and both arrows go off, as page 1 is neither at least 2
  // nor below 0.
  if (m_CurrentMax > 0) m_Node->SetSprite(m_SlideSpriteList[m_CurrentNo - 1]);
  for (int i = 0; i < m_CurrentMax; ++i) m_BuretteList[i]->SetActive(i + 1 == m_CurrentNo);
  ReflashArrowBtn();
}

// With three pictures, page 1 enables only the right arrow, page 2 both and page 3 only the left.
void SubTutorialSlider::ReflashArrowBtn() {
  auto set = [](const Ref<ButtonExtension>& button, const Ref<ArrowBase>& idle, bool on) {
    if (!button) return;
    button->SetInteractable(on);
    if (on) {
      idle->Restart();
    } else {
      idle->Pause();
    }
  };
  set(m_ArrowLeftBtn, m_ArrowLeftAnim, m_CurrentNo >= 2);
  set(m_ArrowRightBtn, m_ArrowRightAnim, m_CurrentNo < m_CurrentMax);
}

void SubTutorialSlider::Turn(SlideDirection direction) {
  const int next = m_CurrentNo + (direction == SlideDirection::Right ? 1 : -1);
  // Left on page 1 gives 0 and is dropped, so the pages don't wrap around and Slide gets a valid
  // index.
  if (m_Slide.IsRunning() || next < 1 || next > m_CurrentMax) return;
  m_Slide = Start(Slide(direction));
}

Task<> SubTutorialSlider::Slide(SlideDirection direction) {
  // With a range of 600 and a rest at 0, a right turn moves the old picture to -300, places the
  // new one at 300 and brings it back to 0.
  const float side = direction == SlideDirection::Left ? m_MoveRangeUnit / 2 : -m_MoveRangeUnit / 2;
  Node& node = m_Node->GetNode();
  const Vec2 rest = node.Position();

  MoveXTo(node, rest.x + side, kDefaultDuration);
  if (m_CloseButtonImage) FadeTo(*m_CloseButtonImage, 0, 0.02f);
  // Waiting for the fade hides the change of sprite and the jump to the other side.
  co_await FadeTo(*m_NodeCanvasGroup, 0, kDefaultDuration);

  m_CurrentNo += direction == SlideDirection::Right ? 1 : -1;
  m_Node->SetSprite(m_SlideSpriteList[m_CurrentNo - 1]);
  node.SetPosition({rest.x - side, rest.y});
  MoveXTo(node, rest.x, kDefaultDuration);
  if (m_CloseButtonImage) FadeTo(*m_CloseButtonImage, 1, 0.08f).SetDelay(0.8f * kDefaultDuration);
  co_await FadeTo(*m_NodeCanvasGroup, 1, kDefaultDuration);

  // The dots and arrows follow only now, though m_CurrentNo changed halfway through.
  Reflash();
}

void SubTutorialSlider::OnDragBegin(const PointerEvent& event) {
  touchPosition = event.pixels.x;
  isDrag = true;
}

void SubTutorialSlider::OnDrag(const PointerEvent& event) {
  const float distance = event.pixels.x - touchPosition;
  // During a running turn isDrag stays set, so the same drag can still turn a page once the slide
  // has ended.
  if (!isDrag || m_Slide.IsRunning() || std::abs(distance) <= kFlickDistance) return;
  isDrag = false;  // one page for each drag
  // The picture follows the finger: a drag to the right brings the previous page.
  Turn(distance > 0 ? SlideDirection::Left : SlideDirection::Right);
}

}  // namespace Tessmoor::Rix
