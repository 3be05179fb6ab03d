#pragma once
#include "quest/stage/StageRecords.h"

namespace Tessmoor::Rix::Quest::Stage {

/// The list of the stage screen, and the stage that was chosen in it. The screens on top of that one read it too. What
/// it offers is given; not all of it is used.
class QuestStageDataManager : public SingletonComponent<QuestStageDataManager> {
 public:
  struct StoryOnly {
    using Request = StoryOnlyRequest;
    using Response = StoryOnlyResponse;
    /// Counts a stage without a battle as played.
    static Task<std::optional<Response>> WWW(Request req);
  };

  /// Fetches the list that the hand-over keys name. False when the call has failed; a kind without a list makes none.
  Task<bool> Setup();

  QuestMapKind questMapKind() const { return m_QuestMapKind; }
  int32_t questStoryEpisodeId() const { return m_QuestStoryEpisodeId; }
  int64_t questCharaId() const { return m_QuestCharaId; }
  /// Of whatever kind; empty without a list.
  std::span<const Stage> Stages() const;
  // Null unless the list is of that kind.
  const QuestStoryStageData* questStoryStageData() const { return ListOf(QuestMapKind::Story); }
  const QuestEventStageData* questEventStageData() const { return ListOf(QuestMapKind::Event); }
  const QuestGuerrillaStageData* questGuerrillaStageData() const { return ListOf(QuestMapKind::Guerrilla); }
  const QuestInfinityStageData* questInfinityStageData() const { return ListOf(QuestMapKind::Infinite); }
  const QuestWarStageData* questWarStageData() const { return ListOf(QuestMapKind::War); }
  const QuestCharaStageData* questCharaStageData() const { return m_CharaList ? &*m_CharaList : nullptr; }

  void SetStageData(const Stage& selectQuestStage) { m_SelectQuestStage = selectQuestStage; }
  /// Null until one is chosen.
  const Stage* selectQuestStage() const { return m_SelectQuestStage ? &*m_SelectQuestStage : nullptr; }

  /// 0 and "" without a list.
  int32_t GetBackgroundId() const;
  std::string GetBgm() const;
  /// Whether the story before the chosen stage has been read; false without an answer.
  Task<bool> IsRead();

 private:
  const StageList* ListOf(QuestMapKind kind) const { return m_List && kind == m_QuestMapKind ? &*m_List : nullptr; }

  QuestMapKind m_QuestMapKind{};
  std::optional<StageList> m_List;
  std::optional<QuestCharaStageData> m_CharaList;
  std::optional<Stage> m_SelectQuestStage;
  int32_t m_QuestStoryEpisodeId = 0;
  int64_t m_QuestCharaId = 0;
};

}  // namespace Tessmoor::Rix::Quest::Stage
