#pragma once
#include "base/SingletonComponent.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Tutorial {

class ScenarioBase;

/// Leads a new player through the first battle, by the steps of Scenarios.cpp. The stage's set-up calls `RewriteData`,
/// `Load` and `Play`.
class TutorialBattleManager : public SingletonComponent<TutorialBattleManager> {
 public:
  static constexpr float kWhiteOutTime = 1;

  TutorialBattleManager();
  ~TutorialBattleManager() override;
  void OnCreate() override;
  void OnFrame() override;
  void OnLateFrame() override;
  void OnDestroy() override;

  /// Gives the battle the order of turns that the lesson tells of, and has each skill ready in time. Throws when one
  /// of its units is missing.
  void RewriteData();
  Task<> Load();
  void Play() { Start(RunSteps()); }
  int scenarioIdx() const { return m_ScenarioIdx; }

  /// No other button of the battle can be used until the next call. Their long taps are switched off.
  void AllowOnly(std::vector<std::string> btnNames);
  Task<> ShowWhiteOut(std::function<void()> onComplete);

 private:
  Task<> RunSteps();

  const std::vector<std::unique_ptr<ScenarioBase>> kScenarioTable;
  int m_ScenarioIdx = 0;
  std::vector<std::string> m_AllowedBtn;
  bool m_IsAskedToQuit = false;
  Child<Camera> m_Camera{this, "TutorialCamera"};
  Child<Canvas> m_Canvas{this, "TutorialCamera/Canvas"};
  Child<Image> m_White{this, "TutorialCamera/Canvas/White"};
};

}  // namespace Tessmoor::Rix::Tutorial
