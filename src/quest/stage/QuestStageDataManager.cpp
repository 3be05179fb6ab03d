/*
 * Fetches the stage list of the quest kind left in the hand-over keys, and answers questions about
 * it for the stage screen and those on top. Setup must come first: it puts the list into m_List
 * or, for character quests, into m_CharaList. Stages reads whichever is there, so its callers need
 * not know the kind. SetStageData stores the choice that IsRead depends on.
 */
#include "quest/stage/QuestStageDataManager.h"

#include "assets/BgDefine.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"
#include "story/StoryRecords.h"

namespace Tessmoor::Rix::Quest::Stage {

namespace Url = Data::Url;
using Keys = SaveKeys;

Task<bool> QuestStageDataManager::Setup() {
  SaveDataManager& store = *SaveDataManager::Instance();
  // This load spends the key, unlike those below that pass false, so the kind can be read here
  // once for each hand-over.
  m_QuestMapKind = store.TmpLoad<QuestMapKind>(Keys::KEY_TMP_QUEST_KIND);
  switch (m_QuestMapKind) {
    case QuestMapKind::Story:
      m_QuestStoryEpisodeId = store.TmpLoad<int32_t>(Keys::KEY_TMP_QUEST_STORY_EPISODE_ID);
      m_List = co_await FetchByPost<StageList>(Url::Quest::Story::GetStoryStageDataUrl,
                                               RequestQuestStoryData{m_QuestStoryEpisodeId});
      break;
    case QuestMapKind::Chara:
      m_QuestCharaId = store.TmpLoad<int64_t>(Keys::KEY_TMP_QUEST_CHARA_ID);
      m_CharaList = co_await FetchByPost<QuestCharaStageData>(Url::Quest::Chara::GetStageListUrl,
                                                              RequestQuestCharaData{m_QuestCharaId});
      break;
    case QuestMapKind::Guerrilla:
      m_List = co_await FetchByPost<StageList>(
          Url::Quest::Guild::GetStageListUrl,
          RequestQuestGuerrillaData{store.TmpLoad<int32_t>(Keys::KEY_TMP_QUEST_GUERRILLA_EPISODE_ID)});
      break;
    case QuestMapKind::Infinite:
      m_List = co_await FetchByPost<StageList>(
          Url::Quest::Infinity::GetStageListUrl,
          RequestQuestInfinityData{store.TmpLoad<int32_t>(Keys::KEY_TMP_QUEST_INFINITY_EPISODE_ID)});
      break;
    case QuestMapKind::Event:  // the event's screen goes on reading its keys
      m_List = co_await FetchByPost<StageList>(
          Url::Event::GetStageListUrl,
          RequestQuestEventData{store.TmpLoad<int32_t>(Keys::KEY_TMP_QUEST_EVENT_ID, false),
                                store.TmpLoad<int32_t>(Keys::KEY_TMP_QUEST_EVENT_EPISODE_ID, false)});
      break;
    case QuestMapKind::War:
      m_List = co_await FetchByGet<StageList>(Url::War::GetStageListUrl);
      break;
    default:
      // True here says only that no call has failed, not that there is a list.
      co_return true;
  }
  // A failed fetch leaves its optional empty, which makes this false; a list that arrives with no
  // stages in it still counts as success.
  co_return m_List || m_CharaList;
}

std::span<const Stage> QuestStageDataManager::Stages() const {
  if (m_CharaList) return m_CharaList->stage_list;
  if (m_List) return m_List->stageList;
  return {};
}

int32_t QuestStageDataManager::GetBackgroundId() const {
  if (questWarStageData()) return BgDefine::War;
  if (Stages().empty()) return 0;
  // The last stage of the list decides, the same one whose character and background the stage
  // screen shows by default.
  const auto& row = MasterDataManager::Instance()->GetMQuestStage(Stages().back().MQuestStageId);
  return row ? row->stage_background_id : 0;
}

std::string QuestStageDataManager::GetBgm() const {
  using enum RixDef::Bgm::BgmList;
  static constexpr std::pair<QuestMapKind, RixDef::Bgm::BgmList> kMusic[] = {
      {QuestMapKind::Story, Quest01},    {QuestMapKind::Chara, Generic04},   {QuestMapKind::Guerrilla, Guerrilla01},
      {QuestMapKind::Infinite, Mugen01}, {QuestMapKind::Event, Guerrilla01}, {QuestMapKind::War, Siege01}};
  for (const auto& [kind, music] : kMusic) {
    // The kind alone is not enough: it is set before the fetch, so after a failed call it would
    // name music for a list that is not there.
    if (kind == m_QuestMapKind && (m_List || m_CharaList)) return RixDef::Bgm::ToString(music);
  }
  return "";
}

Task<bool> QuestStageDataManager::IsRead() {
  // Throws std::bad_optional_access unless SetStageData has been called before. Without a master
  // row the question is put for story 0.
  const auto row = MasterDataManager::Instance()->GetMQuestStage(m_SelectQuestStage.value().MQuestStageId);
  const auto isRead =
      co_await FetchByPost<bool>(Url::Story::IsReadUrl, PlayStory::ReadRequest{row ? row->before_story_id : 0});
  co_return isRead.value_or(false);
}

Task<std::optional<StoryOnlyResponse>> QuestStageDataManager::StoryOnly::WWW(Request req) {
  return FetchByPost<Response>(Url::Battle::StoryUrl, req);
}

}  // namespace Tessmoor::Rix::Quest::Stage
