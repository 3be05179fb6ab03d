/*
 * Opens the story screen over the present one, tells the caller of its start and end, and closes
 * it again. Both forms of `CallStory` end in `Open`, which leaves the story for the new screen,
 * sets up its buttons and waits for its first line. The screen itself calls back into
 * `PreloadResources` during that wait. `m_PlayingOn` ties the playing state to the life of that
 * screen.
 */
#include "story/PlayStoryUtility.h"

#include "app/TransitionSceneManager.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "story/PlayStoryDataManager.h"
#include "story/PlayStoryResourceManager.h"
#include "story/SetupManager.h"
#include "story/StillManager.h"
#include "story/StoryUIManager.h"

namespace Tessmoor::Rix::PlayStory {

void PlayStoryUtility::OnCreate() {
  // Only the component that becomes the instance adds the resource manager, so a duplicate brings
  // no second one.
  if (BecomeInstance()) GetNode().GetOrAdd<PlayStoryResourceManager>();
}

Task<> PlayStoryUtility::CallStory(int storyId, Action onStartEvent, Action onEndEvent, UseUI useUI) {
  auto answer = co_await FetchByPost<DataGetter::Response>(Data::Url::Story::GetData, DataGetter::Request{storyId});
  if (answer)
    co_return co_await Open(std::move(answer->story_data), std::move(onStartEvent), std::move(onEndEvent), useUI);

  LoadingManager& overlay = *LoadingManager::Instance();
  const CommonErrorModal& error = *overlay.GetErrorModal();
  // With no answer, the end action has to wait until the player has closed the error dialog.
  co_await While([&error] { return error.IsShow(); });
  if (error.IsLeaving()) co_return;  // the end action would lead elsewhere than the player has chosen
  co_await overlay.HideAsync();      // in place of the story's screen
  if (onEndEvent) onEndEvent();
}

Task<> PlayStoryUtility::CallStory(StoryData storyData, Action onStartEvent, Action onEndEvent, UseUI useUI) {
  return Open(std::move(storyData), std::move(onStartEvent), std::move(onEndEvent), useUI);
}

Task<> PlayStoryUtility::Open(StoryData storyData, Action onStartEvent, Action onEndEvent, UseUI useUI) {
  // Must come before the transition, as the new screen loads the story while it is being set up.
  PlayStoryDataManager::SetData(storyData);
  co_await TransitionSceneManager::Instance()->PushTransition(
      TransitionScene::Create(std::string(Name(SCENE::PlayStory)), LoadMode::Additive));
  // The managers of the new screen are not taken for granted after the transition; nothing below
  // works without this one.
  co_await Until([] { return StoryUIManager::Instance() != nullptr; });
  StoryUIManager& ui = *StoryUIManager::Instance();
  // The values count up from 0, so `Skip` is 1, `Log` is 2 and `All` is 3. `All` & `Log` is 2,
  // which shows the log button; `Skip` & `Log` is 0, which hides it.
  const auto has = [useUI](UseUI button) { return (uint32_t(useUI) & uint32_t(button)) != 0; };
  has(UseUI::Skip) ? ui.ShowSkipBtn() : ui.HideSkipBtn();
  has(UseUI::Log) ? ui.ShowLogBtn() : ui.HideLogBtn();
  if (onEndEvent) ui.AddOnEndTalkEvent(std::move(onEndEvent));
  // Added after the caller's action, so that `IsPlaying` still holds while that one runs.
  ui.AddOnEndTalkEvent([] { Instance()->m_PlayingOn = nullptr; });
  Instance()->m_PlayingOn = &ui;
  // Set up means that the resources are loaded and the first line is shown, so the start action
  // finds the story on the stage.
  co_await Until([] { return SetupManager::Instance() && SetupManager::Instance()->IsCompleteSetup(); });
  if (onStartEvent) onStartEvent();
}

Task<> PlayStoryUtility::KillStory(Action onEndKillEvent) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // A story that could not be had has no screen of its own: the caller's must stay.
  if (scenes.NowScene() == SCENE::PlayStory) {
    co_await scenes.PopTransition();
    // A closed scene lives for another frame: the next story must not meet its managers.
    co_await While([] { return StoryUIManager::IsInstance(); });
  }
  // Runs in either case, whether or not there was a screen to close.
  if (onEndKillEvent) onEndKillEvent();
}

/// The different values that `get` gives for the lines, in the order of the lines.
template <class F>
static auto Each(const StoryData& story, const F& get) {
  std::vector<std::decay_t<std::invoke_result_t<F, const StoryLineData&>>> values;
  for (const StoryLineData& line : story.storyLineData) {
    auto value = get(line);
    // The search is linear, which suits the few values of a story. Music "a", "b", "a" gives "a",
    // "b".
    if (!std::ranges::count(values, value)) values.push_back(std::move(value));
  }
  return values;
}

// Gathers first and loads afterwards, so each character is asked for once however many lines it
// speaks. The special character is loaded by the names of its voices, in a single call; the others
// are loaded by id alone, and only if a line names a voice in `VoiceList`. The story is held by
// reference, so the caller must keep it until the task ends.
static Task<> PreloadVoices(const StoryData& story) {
  SoundManager& sound = *SoundManager::Instance();
  std::vector<int64_t> charas;
  std::vector<std::string> namesOfSpecial;
  constexpr auto kSpecial = static_cast<int64_t>(RixDef::Chara::SpecialCharaId::Dazedozu);
  for (const StoryLineData& line : story.storyLineData) {
    const int64_t id = line.soundData.voiceMCharaId;
    const std::string& voice = line.soundData.voiceType;
    // Ids below 1 have no voice to load.
    if (id < 1) continue;
    if (id == kSpecial) {
      if (!std::ranges::count(namesOfSpecial, voice)) namesOfSpecial.push_back(voice);
    } else if (ParseEnum<RixDef::Voice::VoiceList>(voice) && !std::ranges::count(charas, id)) {
      charas.push_back(id);
    }
  }
  for (int64_t id : charas) co_await sound.PreloadVoice(id);
  if (!namesOfSpecial.empty()) co_await sound.PreloadVoicePageChara(kSpecial, namesOfSpecial);
}

// Loads one thing after another and returns when all are done. The story is taken by value, since
// it must last through every wait.
Task<> PlayStoryUtility::PreloadResources(StoryData story) {
  SoundManager& sound = *SoundManager::Instance();
  PlayStoryResourceManager& pictures = *PlayStoryResourceManager::Instance();
  for (const std::string& bgm : Each(story, [](const auto& line) { return line.soundData.bgm; })) {
    if (!bgm.empty()) co_await sound.PreloadBgm({bgm});
  }
  for (const std::string& se : Each(story, [](const auto& line) { return line.soundData.se; })) {
    if (!se.empty()) co_await sound.PreloadSe({se});
  }
  for (int id : Each(story, [](const auto& line) { return line.bgData.id; })) co_await pictures.LoadBackground(id);
  for (int id : Each(story, [](const auto& line) { return line.stillData.stillId; })) {
    co_await StillManager::PreloadResourceImage(id);
  }
  for (const StoryLineData& line : story.storyLineData) {
    // Repeated characters need no filter here: `LoadChara` passes over a pair of character and
    // face that it already holds.
    for (const CharaData& chara : line.charaData) co_await pictures.LoadChara(chara.id, chara.expressionType);
  }
  co_await PreloadVoices(story);
  co_await pictures.LoadAll();
}

// False as well when no story screen is open.
bool PlayStoryUtility::IsActiveSkipBtn() {
  const StoryUIManager* ui = StoryUIManager::Instance();
  return ui && ui->IsActiveSkipBtn();
}

void PlayStoryUtility::SkipConf() {
  if (StoryUIManager* ui = StoryUIManager::Instance()) ui->SkipConf();
}

}  // namespace Tessmoor::Rix::PlayStory
