// What points at the place to tap or to look at.
#pragma once
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Tutorial {

/// Stays over its target, whichever camera sees that and however it moves. Takes no taps.
class TutorialMarker : public Component {
 public:
  TutorialMarker();
  void OnCreate() override { m_CanvasGroup->blocksTaps = false; }
  void OnLateFrame() override;
  void SetParent(Node& parent) { GetNode().SetParent(&parent); }
  /// Throws for a target that no camera sees.
  void Follow(Node& target, Vec3 offset);

 protected:
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Node> m_AnimeTop{this, "AnimeTop"};

 private:
  Ref<Node> m_Target;
  Vec3 m_Offset;
};

/// An outline that closes in on its target again and again: a ring, or with another picture the frame of an area.
class TutorialCircle : public TutorialMarker {
 public:
  static constexpr float kAnimeTime = 1.4f;
  static constexpr float kFadeTimeRate = 0.2f;  // the last part of a pulse
  static constexpr float kScaleStartMargin = 60, kScaleEndMargin = 20;

  TutorialCircle();
  void SetBtnSize(Vec2 size, Vec3 scale) { m_Size = size * scale.XY(); }
  void Play();
  /// For a target that can't be mistaken for its neighbours.
  void HideFinger() { m_Finger->SetActive(false); }
  void OnDisable() override { m_Sequence.Kill(); }

 private:
  /// From 0 to 1.
  void ShowPulse(float part);

  Child<Node> m_Finger{this, "Finger", Optional};  // points at the middle
  Vec2 m_Size;
  Tween m_Sequence;
};

/// Swings towards a corner of its target, and says whether to tap or to hold.
class TutorialArrow : public TutorialMarker {
 public:
  static constexpr float kSwingDistance = 20, kAnimeTime = 2;
  static constexpr int kRightLeftShift = 0, kTopBottomShift = 1, kTapTimeShift = 2;

  /// The corner at which it stands. `RightTop` is `None` too, and is never seen.
  enum class Kind {
    None = 0,
    Right = 0,
    Top = 0,
    NormalTap = 0,
    Left = 1 << kRightLeftShift,
    Bottom = 1 << kTopBottomShift,
    LongTap = 1 << kTapTimeShift,
    RightTop = 0,
    LeftTop,
    RightBottom,
    LeftBottom,
    LongRightTop,
    LongLeftTop,
    LongRightBottom,
    LongLeftBottom,
  };
  static bool IsLeft(Kind kind) { return int(kind) & int(Kind::Left); }
  static bool IsBottom(Kind kind) { return int(kind) & int(Kind::Bottom); }
  static bool IsLongTap(Kind kind) { return int(kind) & int(Kind::LongTap); }

  void SetBtnSize(Vec2 size) { m_BtnSize = size; }
  void Play(Kind kind);

 private:
  Vec2 m_BtnSize;
};

/// The camera of the nearest canvas above that has one; null without.
Camera* CameraAbove(const Node& node);

}  // namespace Tessmoor::Rix::Tutorial
