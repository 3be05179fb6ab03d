#pragma once
// What all kinds of quest share on the wire, and the calls of the story's map.
#include "base/Codec.h"

namespace Tessmoor::Rix::Quest {

enum class QuestMapKind : int32_t { Story = 1, Chara, Guerrilla, Infinite, Event, Collabo, War, Tutorial };

enum class QuestMapId : int32_t {
  Story1 = 1001,
  Chara1 = 2001,
  Guerrilla1 = 3001,
  Infinite1 = 4001,
  Event1 = 5001,
  Collabo1 = 6001,
  War1 = 7001,
};

enum class EventType : int32_t { Tower = 1 };

/// The player's record of one stage.
struct TQuestStage {
  std::string id;
  int64_t t_member_id = 0;
  int32_t m_quest_map_id = 0;
  int32_t m_quest_chapter_id = 0;
  int32_t m_quest_episode_id = 0;
  int32_t m_quest_stage_id = 0;
  int32_t challenge_count = 0;
  int32_t clear_count = 0;
  int32_t remaining_count = 0;
  std::string remaining_reset_date;
  bool is_clear_mission1 = false;
  bool is_clear_mission2 = false;
  bool is_clear_mission3 = false;

  int MissionsDone() const { return is_clear_mission1 + is_clear_mission2 + is_clear_mission3; }
  bool IsCompleteMission() const { return MissionsDone() == 3; }
};

/// All that the maps have.
struct QuestMasterData {
  std::vector<int32_t> MQuestChapterId;
  std::vector<int32_t> MQuestEpisodeId;
  std::vector<int32_t> MQuestStageId;
};

/// How far the player has come on them.
struct MemberStoryQuestData {
  int32_t m_story_id = 0;                          // plays before the map; below 1: none
  std::vector<int32_t> played_intermission_array;  // chapters
  std::vector<Quest::TQuestStage> TQuestStage;
};

struct IntermissionRequest {
  int32_t m_chapter_id = 0;
};

}  // namespace Tessmoor::Rix::Quest
