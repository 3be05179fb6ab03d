#pragma once
#include <functional>
#include <map>

#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::PlayStory {

/// What the player can do in a story: a tap anywhere, and the buttons for the log and for skipping.
class StoryUIManager : public SingletonComponent<StoryUIManager> {
 public:
  using Action = std::function<void()>;
  static constexpr double kFirstLineTime = 0.5;

  StoryUIManager();
  void Init();
  /// Begins when the first line can be seen, and waits a little: who hurried through the screen before still taps.
  Task<> TakeTaps();

  void ShowSkipBtn();
  void HideSkipBtn();
  void ShowLogBtn();
  void HideLogBtn();
  bool IsActiveSkipBtn() const;
  /// Shows the summary, which asks whether to skip.
  void SkipConf();
  void onSkipBtn() { SkipConf(); }
  void OnLogBtn();

  void AddOnEndTalkEvent(Action action) { m_onEndTalkEventList.push_back(std::move(action)); }
  /// Once, in place of the next line, at the tap after so many lines. Raises an error when that tap has an action.
  void AddOnNextTalkEvent(int talkCount, Action action);

  /// The tap: ends what is running, else brings the next line, an action or the story's end.
  void OnNextTalk();
  void OnEndTalk();

 private:
  Child<Node> m_RootObject{this, "UIRoot"};
  Child<ButtonExtension> m_TapArea{this, "UIRoot/TapArea"};
  Child<ButtonExtension> m_LogBtn{this, "UIRoot/LogBtn"};
  Child<ButtonExtension> m_SkipBtn{this, "UIRoot/SkipBtn"};
  std::vector<Action> m_onEndTalkEventList;
  std::map<int, Action> m_onNextTalkEventDic;
};

}  // namespace Tessmoor::Rix::PlayStory
