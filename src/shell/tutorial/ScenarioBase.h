#pragma once
#include "shell/tutorial/TutorialBalloonFlow.h"
#include "shell/tutorial/TutorialTalk.h"

namespace Tessmoor::Rix::Tutorial {

/// One step of the lesson. It begins with all of the battle's buttons locked.
class ScenarioBase {
 public:
  virtual ~ScenarioBase() = default;
  /// Throws when the battle isn't as the step needs it.
  void InitMain();
  void UpdateMain() { UpdateDerived(); }
  virtual bool IsFinish() const = 0;
  void Finish();

 protected:
  virtual void ErrorCheck() {}
  virtual void InitDerived() = 0;
  virtual void UpdateDerived() {}
  virtual void FinishDerived() {}

  void AddBalloon(const std::vector<BalloonGuide>& balloons);
  const std::vector<BalloonGuide>& balloonArray() const { return m_BalloonList; }
  // Nothing for a step that has none.
  void ShowBalloon() const;
  void ShowTalk(bool isForceFinishHide) const;
  static bool IsShowTalk();
  static int GetPlayingTalkIdx();

  std::vector<TutorialTalk> talkArray;

 private:
  std::vector<BalloonGuide> m_BalloonList;
};

/// The whole lesson, in its order.
std::vector<std::unique_ptr<ScenarioBase>> MakeScenarioTable();

}  // namespace Tessmoor::Rix::Tutorial
