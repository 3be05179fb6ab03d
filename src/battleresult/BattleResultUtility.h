#pragma once
#include "battleresult/ResultData.h"

namespace Tessmoor::Rix::BattleResult {

/// The way from a battle back to the quest screen that it came from.
class BattleResultUtility {
 public:
  static void BackScene(const ResultData& data) { BackScene(data.back_scene_name, data.is_new_stage_open); }
  /// "QuestStory_Stage_1001_100101": the screen, what of it opens, and ids. Unknown names do nothing; a name that lacks
  /// an id raises an error.
  static void BackScene(const std::string& back_scene_name, bool is_new_stage_open);
};

}  // namespace Tessmoor::Rix::BattleResult
