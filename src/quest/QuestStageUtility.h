#pragma once
#include "quest/QuestRecords.h"

namespace Tessmoor::Rix::Quest {

/// The ways into the stage list. Each leaves the keys that say what to list, starts the move and returns.
class QuestStageUtility {
 public:
  /// The map stays visible until the list is built.
  static void AddSceneQuestStoryStage(int32_t episodeId);
  static void AddSceneQuestCharaStage(int64_t mCharaId);
  /// In place of the present screen.
  static void GotoSceneQuestCharaStage(int64_t mCharaId);
  static void AddSceneQuestEventStage(EventType eventType, int32_t episodeId);
  static void AddSceneQuestGuerrillaStage(int32_t episodeId);
  static void AddSceneQuestInfinityStage(int32_t episodeId);
  static void GotoSceneQuestWarStage();
};

}  // namespace Tessmoor::Rix::Quest
