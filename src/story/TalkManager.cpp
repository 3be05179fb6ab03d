/*
 * Steps through the story's lines and hands the parts of each to the managers of the stage, the
 * talk window and the sound. SetStoryLineData resets the position, NextStoryLine moves it on, and
 * ReflectionStoryData applies the line found there. Text and sounds run as tasks of their own, so
 * a delayed sound doesn't hold up the rest. The log and summary windows are opened from here too.
 */
#include "story/TalkManager.h"

#include "media/SoundManager.h"
#include "story/BackgroundManager.h"
#include "story/LogModalObject.h"
#include "story/PlayStoryDataManager.h"
#include "story/ScreenEffectManager.h"
#include "story/StillManager.h"
#include "story/StoryCharaManager.h"
#include "story/StoryEffectManager.h"
#include "story/SummaryModalObject.h"
#include "story/TalkWindowManager.h"
#include "story/TransitionEffectManager.h"

namespace Tessmoor::Rix::PlayStory {

void TalkManager::Init() {
  logModalObject = GetNode().GetBelow<LogModalObject>(true);
  logModalObject->Init();
  summaryModalObject = GetNode().GetBelow<SummaryModalObject>(true);
  summaryModalObject->Init();
}

void TalkManager::SetStoryLineData(std::vector<StoryLineData> lines) {
  // One before the first line, so the first NextStoryLine shows index 0.
  talkCounter = -1;
  maxCount = int(lines.size());
  storyLineData = std::move(lines);
  // The log gets all lines in advance, and ShowLogModal passes it the current index. Init must
  // have found the log by then.
  for (const StoryLineData& line : storyLineData) logModalObject->AddNode(line);
}

void TalkManager::NextStoryLine() {
  // An empty story counts as being at its last line (0 >= 0), so the index below is never out of
  // range.
  if (TalkWindowManager::Instance()->IsTarking() || IsLastStoryLine()) return;
  ++talkCounter;
  ReflectionStoryData();
}

void TalkManager::ReflectionStoryData() {
  const StoryLineData& line = storyLineData.at(size_t(talkCounter));
  TransitionEffectManager::Instance()->PlayTransitionEffect(line.transitionEffectType);
  ScreenEffectManager::Instance()->PlayScreenEffect(line.screenEffectType);
  // The delay is stored in milliseconds: 1500 becomes 1.5 seconds.
  StoryEffectManager::Instance()->PlayScreenAnimationEffect(line.screenAnimationEffectType,
                                                            float(line.screenAnimationEffectDelay) / 1000);
  BackgroundManager::Instance()->PlayBg(line.bgData);
  StoryCharaManager::Instance()->PlayChara(line.charaData);
  const TalkData& talk = line.talkData;
  Start(TalkWindowManager::Instance()->PlayTalk(talk.windowType, talk.speaker, talk.text, talk.fontSize));
  StillManager::Instance()->PlayStill(line.stillData);
  Start(SoundManager::Instance()->PlayBgm(line.soundData.bgm));
  Start(PlaySe(line.soundData));
  Start(PlayVoice(line.soundData));
}

// Takes its data by value, because the task may still be waiting when the stored lines are
// replaced.
Task<> TalkManager::PlaySe(SoundData sound) {
  if (sound.se.empty()) co_return;
  if (sound.seDelay > 0) co_await Seconds(sound.seDelay / 1000.0);
  co_await SoundManager::Instance()->PlaySe(sound.se);
}

Task<> TalkManager::PlayVoice(SoundData sound) {
  if (sound.voiceMCharaId < 1) co_return;
  // Remembered to notice a change during the delay: with a delay of 2000 and a tap to the next
  // line after one second, the voice is dropped.
  const int line = talkCounter;
  if (sound.voiceDelay > 0) co_await Seconds(sound.voiceDelay / 1000.0);
  if (line != talkCounter) co_return;  // it would cut off the voice of the line that is shown
  if (sound.voiceMCharaId == int(RixDef::Chara::SpecialCharaId::Dazedozu)) {
    co_await SoundManager::Instance()->PlayVoicePageChara(sound.voiceMCharaId, sound.voiceType, false);
  } else if (const auto voice = ParseEnum<RixDef::Voice::VoiceList>(sound.voiceType)) {
    co_await SoundManager::Instance()->PlayVoice(sound.voiceMCharaId, *voice, false);
  }
}

void TalkManager::ShowLogModal() { Start(logModalObject->Show(talkCounter)); }

void TalkManager::ShowSummaryModal() {
  summaryModalObject->SetData(PlayStoryDataManager::Instance()->StoryData);
  summaryModalObject->Show();
}

}  // namespace Tessmoor::Rix::PlayStory
