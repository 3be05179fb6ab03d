/*
 * Fetches which quests exist and how far the player has come, and answers queries on the overlap.
 * Init loads the request parameters that both calls send. GetQuestMasterData must finish before
 * GetMemberQuestData, which keeps just those reached ids that the master data lists. Chapters,
 * episodes and stages are then looked up anew on each query, filtered by the current selection, so
 * a changed selection takes effect at once.
 */
#include "quest/story/QuestDataManager.h"

#include "core/master/MasterDataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "quest/QuestMovieManager.h"

namespace Tessmoor::Rix::Quest {

using Url = Data::Url::Quest::Story;

// The sort is stable, so rows with an equal number keep the order in which they came.
template <class Row>
static MasterRows<Row> ByNumber(MasterRows<Row> rows) {
  std::ranges::stable_sort(rows, {}, [](const auto& row) { return row->no; });
  return rows;
}

void QuestDataManager::Init() { m_QuestRequestParam = QuestRequestParam::Load(); }

template <class Answer>
Task<std::optional<Answer>> QuestDataManager::Ask(const std::string& url) const {
  return FetchByPost<Answer>(url, m_QuestRequestParam.GetQuestMapIdToArray());
}

// A failed call stores empty master data as well as returning false, so ids from an earlier call
// don't remain.
Task<bool> QuestDataManager::GetQuestMasterData() {
  const auto answer = co_await Ask<Quest::QuestMasterData>(Url::GetMasterDataUrl);
  m_QuestMasterData = answer.value_or(Quest::QuestMasterData());
  co_return answer.has_value();
}

// A failed call returns before anything is stored. A player without stage records is a success,
// and nothing is worked out from the empty list.
Task<bool> QuestDataManager::GetMemberQuestData() {
  auto answer = co_await Ask<MemberStoryQuestData>(Url::GetMemberStoryQuestDataUrl);
  if (!answer) co_return false;
  m_FirstMStoryId = answer->m_story_id;
  m_UserStageData = std::move(answer->TQuestStage);
  if (m_UserStageData.empty()) co_return true;
  QuestMovieManager::MarkWatched(answer->played_intermission_array);
  m_MasterChapterIdList = Reached(&TQuestStage::m_quest_chapter_id, m_QuestMasterData.MQuestChapterId);
  m_MasterEpisodeIdList = Reached(&TQuestStage::m_quest_episode_id, m_QuestMasterData.MQuestEpisodeId);
  m_MasterStegeIdList = Reached(&TQuestStage::m_quest_stage_id, m_QuestMasterData.MQuestStageId);
  co_return true;
}

// The member pointer chooses which id is collected, so one loop serves all three levels. Each id
// is kept once, in order of first appearance, and only if known: episode ids 4, 4, 7 with 4 and 9
// known give just 4.
std::vector<int32_t> QuestDataManager::Reached(int32_t TQuestStage::* id, const std::vector<int32_t>& known) const {
  std::vector<int32_t> ids;
  for (const TQuestStage& record : m_UserStageData) {
    if (!std::ranges::count(ids, record.*id) && std::ranges::count(known, record.*id)) ids.push_back(record.*id);
  }
  return ids;
}

MasterRows<Data::M_quest_chapter> QuestDataManager::GetChapters() const {
  return ByNumber(MasterDataManager::Instance()->GetMQuestChapters(m_MasterChapterIdList));
}

// With chapters 11 and 12 in order, selecting 12 gives 1. The result 0 can mean the first chapter
// or no selection at all, so callers who care must check the selected id too.
int QuestDataManager::GetSelectChapterIndex() const {
  if (m_SelectChapterId < 1) return 0;
  const auto chapters = GetChapters();
  const auto found = std::ranges::find(chapters, m_SelectChapterId, [](const auto& row) { return row->id; });
  return found == chapters.end() ? -1 : int(found - chapters.begin());
}

MasterRows<Data::M_quest_episode> QuestDataManager::GetEpisodes() const {
  auto rows = MasterDataManager::Instance()->GetMQuestEpisodes(m_MasterEpisodeIdList);
  std::erase_if(rows, [this](const auto& row) { return row->m_quest_chapter_id != m_SelectChapterId; });
  return ByNumber(std::move(rows));
}

MasterRow<Data::M_quest_episode> QuestDataManager::GetFirstSelectEpisode() const {
  const auto episodes = GetEpisodes();
  return episodes.empty() ? nullptr : episodes.front();
}

MasterRows<Data::M_quest_stage> QuestDataManager::GetStages() const {
  auto rows = MasterDataManager::Instance()->GetMQuestStages(m_MasterStegeIdList);
  std::erase_if(rows, [this](const auto& row) { return row->m_quest_episode_id != m_SelectEpisodeId; });
  return ByNumber(std::move(rows));
}

// Searches the selected episode's stages alone, so a stage id left over from another episode gives
// null.
MasterRow<Data::M_quest_stage> QuestDataManager::GetSelectStageData() const {
  for (const auto& row : GetStages()) {
    if (row->id == m_SelectStageId) return row;
  }
  return nullptr;
}

MasterRow<Data::M_quest_stage> QuestDataManager::GetLatesteStageData() const {
  const auto stages = GetStages();
  return stages.empty() ? nullptr : stages.back();
}

// The pointer leads into m_UserStageData and is good until GetMemberQuestData replaces that list.
const TQuestStage* QuestDataManager::GetUserStageByStageId(int32_t stageId) const {
  const auto found = std::ranges::find(m_UserStageData, stageId, &TQuestStage::m_quest_stage_id);
  return found == m_UserStageData.end() ? nullptr : &*found;
}

}  // namespace Tessmoor::Rix::Quest
