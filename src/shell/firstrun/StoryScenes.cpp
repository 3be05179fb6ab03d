/*
 * Drives three story scenes that share one pattern: Prepare sets up the manager, Setup waits until
 * the story is told and the screen is dark, then leads on to the battle, the introduction or home.
 */
#include "shell/firstrun/StoryScenes.h"

#include "app/SceneMoves.h"
#include "engine/ui/UiTweens.h"
#include "header/CommonHeaderManager.h"
#include "shell/firstrun/FirstFlowStep.h"
#include "shell/firstrun/TransitionTutorialBattle.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix {

using PlayStory::PlayStoryUtility;
using RixDef::FirstFlow::Step;

static constexpr float kFadeSeconds = 2;

Task<> Detail::BeginFadingStory(int storyId, Ref<Image> fader, std::function<void()> onDark) {
  CommonHeaderManager::Instance()->Hide();
  // Captures by value, since it runs after this function has returned. The fader must still exist
  // then, because onDark hangs on its fade and PlayStory waits for that.
  const auto fade = [fader, onDark] {
    if (fader) FadeTo(*fader, 1, kFadeSeconds).OnComplete(onDark);
  };
  return PlayStoryUtility::CallStory(storyId, nullptr, fade, PlayStoryUtility::UseUI::Log);
}

void OpeningStoryBeforeController::Prepare() { OpeningStoryBeforeManager::Instance()->Init(); }

Task<> OpeningStoryBeforeController::Setup() {
  co_await OpeningStoryBeforeManager::Instance()->PlayStory();
  co_await FirstFlowStep::ReflectStep(Step::OpeningStoryBefore);
  Tutorial::TransitionTutorialBattle::Start();
}

void OpeningStoryAfterController::Prepare() { OpeningStoryAfterManager::Instance()->Init(); }

Task<> OpeningStoryAfterController::Setup() {
  // The tutorial battle is reported here, by the scene that follows it, and before the story
  // begins.
  co_await FirstFlowStep::ReflectStep(Step::TutorialBattle);
  co_await OpeningStoryAfterManager::Instance()->PlayStory();
  ReplaceScene("IntroductionMovie");
}

void FirstStoryController::Prepare() { FirstStoryManager::Instance()->Init(); }

Task<> FirstStoryController::Setup() {
  co_await FirstStoryManager::Instance()->PlayStory();
  ReplaceScene("Home");
}

}  // namespace Tessmoor::Rix
