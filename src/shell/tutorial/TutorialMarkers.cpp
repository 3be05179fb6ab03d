/*
 * Keeps markers over targets that other cameras may draw, and animates them. `Follow` stores the
 * target and places the marker at once; `OnLateFrame` then repeats the conversion between the two
 * cameras. Sizes must be set before `Play`.
 */
#include "shell/tutorial/TutorialMarkers.h"

#include "core/Utility.h"
#include "engine/ui/Canvas.h"

namespace Tessmoor::Rix::Tutorial {

// Starts at the parent, so a canvas on the node itself doesn't count.
Camera* CameraAbove(const Node& node) {
  const Canvas* canvas = node.Parent() ? Canvas::Of(*node.Parent()) : nullptr;
  return canvas ? canvas->GetCamera() : nullptr;
}

TutorialMarker::TutorialMarker() = default;

void TutorialMarker::Follow(Node& target, Vec3 offset) {
  if (!CameraAbove(target)) throw std::runtime_error(Fill("cam == null(obj.name:{0})", target.Name()));
  m_Target = &target;
  m_Offset = offset;
  OnLateFrame();
}

void TutorialMarker::OnLateFrame() {
  const Camera *source = m_Target ? CameraAbove(*m_Target) : nullptr, *own = CameraAbove(GetNode());
  // Without a target or either camera the marker stays where it was.
  if (!source || !own) return;
  const Vec3 centre = Utility::GetWorldPosWithPivot(*m_Target);
  GetNode().SetWorldPosition(Utility::WorldToUIPos(*own, *Canvas::Of(GetNode()), *source, centre) + m_Offset);
}

TutorialCircle::TutorialCircle() = default;

void TutorialCircle::Play() {
  m_Sequence.Kill();
  ShowPulse(0);
  const auto start = [](TutorialCircle&) { return 0.0f; };
  m_Sequence = Animate(*this, start, &TutorialCircle::ShowPulse, 1.0f, kAnimeTime).SetEase(Ease::Linear).SetLoops(-1);
}

// The margin runs from 60 through 30 at half time to 20, while the finger shrinks from 1.25 to 1.
// Alpha falls only after 0.8, and is 0.5 at 0.9.
void TutorialCircle::ShowPulse(float part) {
  // The size, not the scale: the line of a frame keeps its width.
  const float margin = std::lerp(kScaleEndMargin, kScaleStartMargin, (1 - part) * (1 - part));
  m_AnimeTop->SetSize(m_Size + Vec2{margin, margin});
  if (m_Finger) m_Finger->SetScale(1 + (margin - kScaleEndMargin) / 160);
  m_CanvasGroup->alpha = std::min(1.0f, (1 - part) / kFadeTimeRate);
}

void TutorialArrow::Play(Kind kind) {
  m_CanvasGroup->alpha = kind == Kind::None ? 0.0f : 1.0f;
  if (kind == Kind::None) return;
  // The order of the child pictures must match the values of `Kind`.
  for (Node* picture : m_AnimeTop->Children()) picture->SetActive(picture->SiblingIndex() == int(kind));

  const Vec2 side = {IsLeft(kind) ? -1.0f : 1.0f, IsBottom(kind) ? -1.0f : 1.0f};
  // For `LeftBottom` on a 100 x 60 button the edge is -50, -30 and the swing starts at -70, -50.
  const Vec2 edge = side * m_BtnSize / 2;
  KillTweens(m_AnimeTop);
  m_AnimeTop->SetPosition(edge + side * kSwingDistance);
  if (IsLongTap(kind)) {
    MoveTo(m_AnimeTop, edge, kAnimeTime).SetEase(Ease::OutExpo).SetLoops(-1);
  } else {
    MoveTo(m_AnimeTop, edge, kAnimeTime / 2).SetLoops(-1, Loop::Yoyo);
  }
}

}  // namespace Tessmoor::Rix::Tutorial
