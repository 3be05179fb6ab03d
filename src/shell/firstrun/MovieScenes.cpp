/*
 * Runs two film scenes. In each, Prepare sets up the manager and hides the header, and Setup lifts
 * the loading overlay, waits for the film to end and replaces the scene. The introduction is a
 * timeline watched by its clock, the first movie a player watched by its flag.
 */
#include "shell/firstrun/MovieScenes.h"

#include "app/SceneMoves.h"
#include "engine/anim/Timeline.h"
#include "header/CommonHeaderManager.h"
#include "shell/firstrun/FirstFlowStep.h"
#include "shell/firstrun/FirstMoviePlayManager.h"
#include "shell/firstrun/StoryScenes.h"
#include "shell/tracking/FoxManager.h"

namespace Tessmoor::Rix {

using RixDef::FirstFlow::Step;

void IntroductionNarrator::Narrate() { Start(SoundManager::Instance()->PlayVoicePageChara(kCharaId, kVoice, false)); }

IntroductionMovieController::IntroductionMovieController() = default;

void IntroductionMovieController::Prepare() {
  IntroductionMovieManager::Instance()->Init();
  CommonHeaderManager::Instance()->Hide();
  m_Timeline->Pause();  // else its beginning would pass under the overlay
}

Task<> IntroductionMovieController::Setup() {
  // Reports the story before this scene, so a run broken off during the film comes back to the
  // film and not to that story.
  co_await FirstFlowStep::ReflectStep(Step::OpeningStoryAfter);
  co_await LoadingManager::Instance()->HideAsync();
  SoundManager& sound = *SoundManager::Instance();
  // Not awaited, so the voice loads while the music does. Only the music holds the timeline back,
  // so that both begin together.
  Start(sound.PreloadVoicePageChara(IntroductionNarrator::kCharaId, {IntroductionNarrator::kVoice}));
  const std::string music = RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Generic04);
  co_await sound.PreloadBgm({music});
  Start(sound.PlayBgm(music));
  m_Timeline->Play();
  co_await While([this] { return m_Timeline->Time() < m_Timeline->Duration(); });
  ReplaceScene("Opening");
}

namespace FirstMovie {

void FirstMovieManager::Init() {
  SceneBaseManager::Init();
  CommonHeaderManager::Instance()->Hide();
  FirstMoviePlayManager::Instance()->Init();
}

Task<> FirstMovieManager::PlayMovie() {
  co_await LoadingManager::Instance()->HideAsync();
  FirstMoviePlayManager& player = *FirstMoviePlayManager::Instance();
  player.ShowMovie(kMovieId);
  co_await While([&player] { return player.m_PlayMovie; });
}

void FirstMovieController::Prepare() { FirstMovieManager::Instance()->Init(); }

Task<> FirstMovieController::Setup() {
  co_await FirstMovieManager::Instance()->PlayMovie();
  Common::FoxManager::Instance()->EventMeasureTutorial();
  // Sent after the film, so a run broken off while it plays shows it again.
  co_await FirstFlowStep::ReflectStep(Step::FirstMovie);
  ReplaceScene("Download");
}

}  // namespace FirstMovie
}  // namespace Tessmoor::Rix
