#pragma once
#include "base/SingletonComponent.h"
#include "core/records/StoryData.h"

namespace Tessmoor::Rix::PlayStory {

class LogModalObject;
class SummaryModalObject;

/// Goes through the story's lines. Each line sets the whole stage; a tap asks for the next (see `StoryUIManager`).
class TalkManager : public SingletonComponent<TalkManager> {
 public:
  void Init();
  void SetStoryLineData(std::vector<StoryLineData> lines);
  /// Not while a line is typed, and not after the last one.
  void NextStoryLine();
  void ReflectionStoryData();

  void ShowLogModal();
  void ShowSummaryModal();

  /// Lines shown so far: also the index of the next one.
  int GetTalkCounter() const { return talkCounter + 1; }
  int GetMaxCount() const { return maxCount; }
  bool IsLastStoryLine() const { return talkCounter + 1 >= maxCount; }

 private:
  static Task<> PlaySe(SoundData sound);
  Task<> PlayVoice(SoundData sound);

  Ref<SummaryModalObject> summaryModalObject;
  Ref<LogModalObject> logModalObject;
  int talkCounter = -1;  // the line on the screen
  int maxCount = 0;
  std::vector<StoryLineData> storyLineData;
};

}  // namespace Tessmoor::Rix::PlayStory
