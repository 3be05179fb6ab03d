#pragma once
// The first run's scenes that tell a story, fade to black and lead on.
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix {

namespace Detail {
/// Ends when the first line is on the screen. After the last one the fader darkens all, and `onDark` runs.
Task<> BeginFadingStory(int storyId, Ref<Image> fader, std::function<void()> onDark);
}  // namespace Detail

/// Stands on a copy of the template "Scenes/FirstRunRoot".
template <class T>
class StorySceneManager : public SceneBaseManager<T> {
 public:
  /// Ends when the story is told and the screen is dark.
  Task<> PlayStory() {
    co_await BeginStory();
    co_await UntilDark();
  }

 protected:
  Task<> BeginStory() {
    m_IsFinished = false;
    return Detail::BeginFadingStory(T::kStoryId, m_Fader.Get(), [this] { m_IsFinished = true; });
  }
  Task<> UntilDark() {
    co_await Until([this] { return m_IsFinished; });
  }

 private:
  Child<Image> m_Fader{this, "FaderCamera/FaderCanvas/Fader"};
  bool m_IsFinished = false;
};

class OpeningStoryBeforeManager : public StorySceneManager<OpeningStoryBeforeManager> {
 public:
  static constexpr int kStoryId = 7000001;
};

class OpeningStoryBeforeController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

class OpeningStoryAfterManager : public StorySceneManager<OpeningStoryAfterManager> {
 public:
  static constexpr int kStoryId = 7000021;
};

class OpeningStoryAfterController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

class FirstStoryManager : public StorySceneManager<FirstStoryManager> {
 public:
  static constexpr int kStoryId = 1100001;
};

class FirstStoryController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix
