/*
 * Opens the stage list for each kind of quest. What to list travels through temporary save keys:
 * the caller's ids are written first, ListOf adds the kind and creates the transition, and only
 * then is the move started. The functions return while the move is still running.
 */
#include "quest/QuestStageUtility.h"

#include "app/TransitionSceneManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Quest {

using Keys = SaveKeys;

// The type is deduced from the argument, so a character id is stored as int64_t and an episode id
// as int32_t.
template <class T>
static void HandOver(const char* key, T value) {
  SaveDataManager::Instance()->TmpSave(key, value);
}

static TransitionScene::Ptr ListOf(QuestMapKind kind, LoadMode mode = LoadMode::Additive) {
  HandOver(Keys::KEY_TMP_QUEST_KIND, kind);
  return TransitionScene::Create("QuestStage", mode);
}

static void Push(TransitionScene::Ptr list) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // The task is started on the manager, not on the calling screen.
  scenes.Start(scenes.PushTransition(std::move(list)));
}

void QuestStageUtility::AddSceneQuestStoryStage(int32_t episodeId) {
  HandOver(Keys::KEY_TMP_QUEST_STORY_EPISODE_ID, episodeId);
  Push(ListOf(QuestMapKind::Story)->SetLoadingParam(LoadingParam::Transparent(0))->SetPushHideForPopScene(false));
}

void QuestStageUtility::AddSceneQuestCharaStage(int64_t mCharaId) {
  HandOver(Keys::KEY_TMP_QUEST_CHARA_ID, mCharaId);
  Push(ListOf(QuestMapKind::Chara));
}

void QuestStageUtility::GotoSceneQuestCharaStage(int64_t mCharaId) {
  HandOver(Keys::KEY_TMP_QUEST_CHARA_ID, mCharaId);
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // Uses Transition with a Single load, where the Add variant above pushes an Additive one.
  scenes.Start(scenes.Transition(ListOf(QuestMapKind::Chara, LoadMode::Single)));
}

void QuestStageUtility::AddSceneQuestEventStage(EventType eventType, int32_t episodeId) {
  // Event is the one kind that needs two keys besides the kind: the type of event and the episode.
  HandOver(Keys::KEY_TMP_QUEST_EVENT_TYPE, eventType);
  HandOver(Keys::KEY_TMP_QUEST_EVENT_EPISODE_ID, episodeId);
  Push(ListOf(QuestMapKind::Event));
}

void QuestStageUtility::AddSceneQuestGuerrillaStage(int32_t episodeId) {
  HandOver(Keys::KEY_TMP_QUEST_GUERRILLA_EPISODE_ID, episodeId);
  Push(ListOf(QuestMapKind::Guerrilla));
}

void QuestStageUtility::AddSceneQuestInfinityStage(int32_t episodeId) {
  HandOver(Keys::KEY_TMP_QUEST_INFINITY_EPISODE_ID, episodeId);
  // The present screen is hidden at once, before the push starts; there may be none.
  if (ISceneBase* screen = TransitionSceneManager::Instance()->NowSceneBase()) screen->Hide();
  Push(ListOf(QuestMapKind::Infinite));
}

// Nothing but the kind is handed over.
void QuestStageUtility::GotoSceneQuestWarStage() { Push(ListOf(QuestMapKind::War, LoadMode::Single)); }

}  // namespace Tessmoor::Rix::Quest
