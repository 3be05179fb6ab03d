#pragma once
#include "quest/QuestRecords.h"

namespace Tessmoor::Rix::Quest {

/// Which quest map the story quest screen is to open. It lies in the local store while the scene changes.
struct QuestRequestParam {
  static constexpr const char* kRequestParamKey = "quest_request_param_key";
  static constexpr const char* kBinaryDir = "";
  static constexpr bool kIsBinaryBackup = false, kIsHashName = false;

  Quest::QuestMapKind m_QuestMapKind = Quest::QuestMapKind::Story;
  std::vector<int32_t> m_QuestMapId{int32_t(QuestMapId::Story1)};

  /// The stored one. One that is missing or can't be read is replaced by the default.
  static QuestRequestParam Load();
  void Save() const;

  void SetQuestMap(Quest::QuestMapKind questMapKind, const std::vector<QuestMapId>& questMapId);
  Quest::QuestMapKind QuestMapKind() const { return m_QuestMapKind; }
  /// The picture to show; 0 for kinds without a map.
  int32_t GetMapId(Quest::QuestMapKind mapKind) const;
  const std::vector<int32_t>& GetQuestMapIdToArray() const { return m_QuestMapId; }
};

}  // namespace Tessmoor::Rix::Quest
