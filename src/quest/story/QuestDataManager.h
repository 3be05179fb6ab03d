#pragma once
#include "core/master/MasterTable.h"
#include "core/records/MasterRows.h"
#include "quest/QuestRequestParam.h"

namespace Tessmoor::Rix::Quest {

/// The chapters, episodes and stages that the player has reached, and which of them are selected. What it offers is
/// given; not all of it is used.
class QuestDataManager : public SingletonComponent<QuestDataManager> {
 public:
  void Init();
  // In this order. False when the call has failed.
  Task<bool> GetQuestMasterData();
  Task<bool> GetMemberQuestData();

  /// Plays before the map is shown; below 1: none.
  int32_t FirstMStoryId() const { return m_FirstMStoryId; }
  const Quest::QuestMasterData& QuestMasterData() const { return m_QuestMasterData; }
  QuestMapKind GetQuestMapKind() const { return m_QuestRequestParam.QuestMapKind(); }
  int32_t GetMapId() const { return m_QuestRequestParam.GetMapId(GetQuestMapKind()); }

  // Lists are ordered by `no`. Those of episodes and stages belong to what is selected above them.
  MasterRows<Data::M_quest_chapter> GetChapters() const;
  void SelectChapter(int32_t chapterId) { m_SelectChapterId = chapterId; }
  void ResetSelectChapter() { SelectChapter(0); }
  int32_t GetSelectChapterId() const { return m_SelectChapterId; }
  /// In `GetChapters`; -1 when it isn't there, 0 without a selection.
  int GetSelectChapterIndex() const;

  MasterRows<Data::M_quest_episode> GetEpisodes() const;
  MasterRow<Data::M_quest_episode> GetFirstSelectEpisode() const;
  void SelectEpisode(int32_t episodeId) { m_SelectEpisodeId = episodeId; }
  void ResetSelectEpisode() { SelectEpisode(0); }
  int32_t GetSelectEpisodeId() const { return m_SelectEpisodeId; }

  MasterRows<Data::M_quest_stage> GetStages() const;
  void SelectStage(int32_t stageId) { m_SelectStageId = stageId; }
  void ResetSelectStage() { SelectStage(0); }
  // Null when there is none.
  MasterRow<Data::M_quest_stage> GetSelectStageData() const;
  MasterRow<Data::M_quest_stage> GetLatesteStageData() const;  // sic
  const TQuestStage* GetUserStageByStageId(int32_t stageId) const;

 private:
  template <class Answer>
  Task<std::optional<Answer>> Ask(const std::string& url) const;
  std::vector<int32_t> Reached(int32_t TQuestStage::* id, const std::vector<int32_t>& known) const;

  int32_t m_FirstMStoryId = 0;
  QuestRequestParam m_QuestRequestParam;
  Quest::QuestMasterData m_QuestMasterData;
  std::vector<TQuestStage> m_UserStageData;
  std::vector<int32_t> m_MasterChapterIdList, m_MasterEpisodeIdList, m_MasterStegeIdList;  // reached; sic
  int32_t m_SelectChapterId = 0, m_SelectEpisodeId = 0, m_SelectStageId = 0;
};

}  // namespace Tessmoor::Rix::Quest
