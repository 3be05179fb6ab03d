#pragma once
#include "app/BalloonFlowHelper.h"
#include "app/BalloonObject.h"

namespace Tessmoor::Rix {

struct TutorialBalloonParam {
  static constexpr char kOkBtn[] = "OK", kNextBtn[] = "次へ", kCloseBtn[] = "閉じる";
  enum class AnchorH { Left, Center, Right };
  enum class AnchorV { Top, Middle, Bottom };
};

namespace Tutorial {

/// What one balloon says, and where.
struct BalloonGuide {
  using SizeType = UI::BalloonObject::SizeType;
  using AnchorH = TutorialBalloonParam::AnchorH;
  using AnchorV = TutorialBalloonParam::AnchorV;

  SizeType sizeType = SizeType::Small;
  Vec2 windowSize;  // for `Free`
  std::string title, message, buttonText;
  std::function<void()> onClickBtn;  // runs when the next balloon is there, or the last has gone
  AnchorH anchorH = AnchorH::Center;
  AnchorV anchorV = AnchorV::Middle;
  Vec2 anchoredPosition;

  BalloonGuide& SetWindow(SizeType type, Vec2 size = {});
  BalloonGuide& SetTitle(std::string text);
  BalloonGuide& SetMessage(std::string text);
  BalloonGuide& SetAnchor(AnchorH horizontal, AnchorV vertical, Vec2 offset);
  BalloonGuide& SetBtn(std::string text, std::function<void()> action = nullptr);
};

/// A balloon of the present scene that can be put at an edge or a corner of the screen.
class TutorialBalloonObject {
 public:
  /// Throws when the scene has one of that name.
  static TutorialBalloonObject Create(const std::string& modalObjectName);
  UI::BalloonObject& balloon() const { return *m_BalloonObj; }
  void SetAnchoredPosition(BalloonGuide::AnchorH horizontal, BalloonGuide::AnchorV vertical, Vec2 offset) const;

 private:
  Ref<UI::BalloonObject> m_BalloonObj;
};

/// Balloons one after another: the button of each brings the next.
class TutorialBalloonFlow : public BalloonFlowHelper {
 public:
  /// At least one, and after `Finish` of those before.
  void Show(const std::vector<BalloonGuide>& balloonArray);
  void StartFlow() override { StartFlowImpl(0); }
  /// The last one has been closed.
  bool IsFinish() const;
  void Finish();

 private:
  UI::BalloonObject& Build(const std::string& name, const BalloonGuide& guide);
  void Advance();

  int m_BalloonNum = 0, m_PlayIdx = 0;
};

}  // namespace Tutorial
}  // namespace Tessmoor::Rix
