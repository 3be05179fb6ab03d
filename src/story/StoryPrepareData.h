#pragma once
#include "base/Codec.h"

namespace Tessmoor::Rix::Story {

enum class CallScene : int32_t { None, Quest, BattleBefore, BattleAfter, War, Archive };

/// Which story the scene "Story" plays, and where it goes then. Whoever opens that scene leaves one for it:
///   SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_STORY_PREPARE_DATA, Story::StoryPrepareData{.storyId = id});
struct StoryPrepareData {
  int32_t storyId = 0;
  CallScene callScene = CallScene::None;
  std::string transitionScene;  // empty: back to the screen below

  /// Leaves the story.
  void TransitionScene() const;
};

/// Back to the screen below, with the player that may lie above.
void CloseStory();

}  // namespace Tessmoor::Rix::Story
