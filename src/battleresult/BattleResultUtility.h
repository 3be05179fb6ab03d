#pragma once
#include "battleresult/ResultData.h"

namespace Tessmoor::Rix::BattleResult {

/// The way from a battle back to the quest screen that it came from.
class BattleResultUtility {
 public:
  static constexpr char kDelimiterChars[] = "_";

  static void BackScene(const ResultData& data) { BackScene(data.back_scene_name, data.is_new_stage_open); }
  /// "QuestStory_Stage_1001_100101": the screen, what of it opens, and ids. A name that can't be read leads home.
  static void BackScene(const std::string& back_scene_name, bool is_new_stage_open);
  /// Without the move: leaves the values for the screen that the name means, and tells its scene.
  static std::string HandOver(const std::string& back_scene_name, bool is_new_stage_open);
  /// At least one part.
  static std::vector<std::string> Split(const std::string& back_scene_name);
};

}  // namespace Tessmoor::Rix::BattleResult
