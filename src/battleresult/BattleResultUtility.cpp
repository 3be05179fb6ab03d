#include "battleresult/BattleResultUtility.h"

#include <charconv>

#include "app/TransitionSceneManager.h"
#include "quest/QuestRequestParam.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::BattleResult {

static constexpr auto kChara = Quest::QuestMapKind(2), kInfinite = Quest::QuestMapKind(4);

static std::vector<std::string> Split(const std::string& name) {
  std::vector<std::string> parts;
  for (size_t begin = 0, end = 0; end != std::string::npos; begin = end + 1) {
    end = name.find('_', begin);
    parts.push_back(name.substr(begin, end - begin));
  }
  return parts;
}

void BattleResultUtility::BackScene(const std::string& back_scene_name, bool is_new_stage_open) {
  using Keys = SaveKeys;
  SaveDataManager& store = *SaveDataManager::Instance();
  const std::vector<std::string> parts = Split(back_scene_name);
  const std::string& screen = parts[0];
  const std::string level = parts.size() > 1 ? parts[1] : "";
  const auto id = [&](size_t part) {
    int32_t value = 0;
    const char* end = part < parts.size() ? parts[part].data() + parts[part].size() : nullptr;
    if (!end || std::from_chars(parts[part].data(), end, value).ptr != end || parts[part].empty()) {
      throw std::invalid_argument("a way back lacks an id: " + back_scene_name);
    }
    return value;
  };
  const auto go = [](const std::string& scene) {
    TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
    scenes.Start(scenes.Transition(TransitionScene::Create(scene)));
  };

  if (screen == "QuestStory") {
    const bool isStage = level == "Stage", isChapter = level == "Chapter";
    if (!isStage && !isChapter && level != "Episode") return;
    const int32_t chapter = id(2), episode = id(3);
    store.TmpSave(Keys::KEY_TMP_QUEST_KIND, Quest::QuestMapKind::Story);
    store.TmpSave(isChapter ? Keys::KEY_TMP_QUEST_STORY_NEW_CHAPTER_ID : Keys::KEY_TMP_QUEST_STORY_CHAPTER_ID, chapter);
    store.TmpSave(isStage ? Keys::KEY_TMP_QUEST_STORY_EPISODE_ID : Keys::KEY_TMP_QUEST_STORY_NEW_EPISODE_ID, episode);
    if (isStage) store.TmpSave(Keys::KEY_TMP_QUEST_NEW_STAGE_OPEN, is_new_stage_open);
    go("QuestStory");
  } else if (screen == "QuestChara") {
    const int32_t chara = id(1);
    store.TmpSave(Keys::KEY_TMP_QUEST_KIND, kChara);
    store.TmpSave(Keys::KEY_TMP_QUEST_CHARA_ID, chara);
    go("QuestStage");
  } else if (screen == "QuestGuild" || screen == "EventTower") {
    go(screen);
  } else if (screen == "QuestInfinity") {
    const bool isStage = level == "Stage";
    if (!isStage && level != "Episode") return;
    const int32_t episode = id(2);
    store.TmpSave(Keys::KEY_TMP_QUEST_KIND, kInfinite);
    store.TmpSave(isStage ? Keys::KEY_TMP_QUEST_INFINITY_EPISODE_ID : Keys::KEY_TMP_QUEST_INFINITY_NEW_EPISODE_ID,
                  episode);
    if (isStage) store.TmpSave(Keys::KEY_TMP_QUEST_NEW_STAGE_OPEN, is_new_stage_open);
    go(isStage ? "QuestStage" : "QuestInfinity");
  }
}

}  // namespace Tessmoor::Rix::BattleResult
