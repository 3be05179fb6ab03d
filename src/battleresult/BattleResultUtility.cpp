/*
 * Turns the name of the screen that a battle came from into a scene to load, and leaves in the
 * temporary save what that scene has to open. HandOver splits the name and tries the rows of
 * kWays; the first that ReadIds accepts decides the kind, the ids and the scene. Ids are read in
 * full before the first value is saved, so a name that matches no row changes nothing and gives
 * "Home".
 */
#include "battleresult/BattleResultUtility.h"

#include "app/SceneMoves.h"
#include "base/SplitText.h"
#include "engine/Parse.h"
#include "quest/QuestRequestParam.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::BattleResult {

namespace {

using Keys = SaveKeys;
using Kind = Quest::QuestMapKind;

struct WayBack {
  std::vector<std::string> begin;  // the name's first parts
  const char* scene;
  // Without a kind, KEY_TMP_QUEST_KIND keeps its earlier value.
  std::optional<Kind> kind;
  std::vector<const char*> ids;  // the keys of the parts that follow
  bool tellsNewStage = false;
};

// No two rows accept the same first parts, so their order doesn't matter. A new row has to keep it
// so, and to list its keys in the order in which the ids stand in the name.
const WayBack kWays[] = {
    {{"QuestStory", "Stage"},
     "QuestStory",
     Kind::Story,
     {Keys::KEY_TMP_QUEST_STORY_CHAPTER_ID, Keys::KEY_TMP_QUEST_STORY_EPISODE_ID},
     true},
    {{"QuestStory", "Episode"},
     "QuestStory",
     Kind::Story,
     {Keys::KEY_TMP_QUEST_STORY_CHAPTER_ID, Keys::KEY_TMP_QUEST_STORY_NEW_EPISODE_ID}},
    {{"QuestStory", "Chapter"},
     "QuestStory",
     Kind::Story,
     {Keys::KEY_TMP_QUEST_STORY_NEW_CHAPTER_ID, Keys::KEY_TMP_QUEST_STORY_NEW_EPISODE_ID}},
    {{"QuestChara"}, "QuestStage", Kind::Chara, {Keys::KEY_TMP_QUEST_CHARA_ID}},
    {{"QuestGuild"}, "QuestGuild"},
    {{"EventTower"}, "EventTower"},
    {{"QuestInfinity", "Stage"}, "QuestStage", Kind::Infinite, {Keys::KEY_TMP_QUEST_INFINITY_EPISODE_ID}, true},
    {{"QuestInfinity", "Episode"}, "QuestInfinity", Kind::Infinite, {Keys::KEY_TMP_QUEST_INFINITY_NEW_EPISODE_ID}},
};

/// None when the name isn't one of this way. Only a character's id may take more than 32 bits.
std::optional<std::vector<int64_t>> ReadIds(const WayBack& way, const std::vector<std::string>& parts) {
  // Also keeps the comparison below within `parts`. "QuestStory_Stage_1001" has three parts where
  // four are needed, so it is refused; surplus parts are ignored.
  if (parts.size() < way.begin.size() + way.ids.size()) return std::nullopt;
  if (!std::equal(way.begin.begin(), way.begin.end(), parts.begin())) return std::nullopt;
  std::vector<int64_t> ids;
  for (size_t i = 0; i < way.ids.size(); ++i) {
    const auto id = ParseNumber<int64_t>(parts[way.begin.size() + i]);
    // 3000000000 is therefore refused as a chapter but accepted as a character.
    if (!id || (way.kind != Kind::Chara && !std::in_range<int32_t>(*id))) return std::nullopt;
    ids.push_back(*id);
  }
  return ids;
}

}  // namespace

std::string BattleResultUtility::HandOver(const std::string& back_scene_name, bool is_new_stage_open) {
  SaveDataManager& store = *SaveDataManager::Instance();
  const std::vector<std::string> parts = Split(back_scene_name);
  for (const WayBack& way : kWays) {
    const auto ids = ReadIds(way, parts);
    if (!ids) continue;
    if (way.kind) store.TmpSave(Keys::KEY_TMP_QUEST_KIND, *way.kind);
    // "QuestStory_Stage_1001_100101" saves 1001 as the chapter and 100101 as the episode.
    for (size_t i = 0; i < ids->size(); ++i) store.TmpSave(way.ids[i], (*ids)[i]);
    if (way.tellsNewStage) store.TmpSave(Keys::KEY_TMP_QUEST_NEW_STAGE_OPEN, is_new_stage_open);
    return way.scene;
  }
  return "Home";
}

std::vector<std::string> BattleResultUtility::Split(const std::string& back_scene_name) {
  return SplitText(back_scene_name, kDelimiterChars);
}

void BattleResultUtility::BackScene(const std::string& back_scene_name, bool is_new_stage_open) {
  ReplaceScene(HandOver(back_scene_name, is_new_stage_open));
}

}  // namespace Tessmoor::Rix::BattleResult
