/*
 * Keeps the choice of quest map in the local store, so that it outlasts a change of scene.
 * SetQuestMap changes only the object; Save must follow for Load to see it.
 */
#include "quest/QuestRequestParam.h"

#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Quest {

QuestRequestParam QuestRequestParam::Load() {
  auto stored = SaveDataManager::Instance()->BinaryLoad<QuestRequestParam>(kRequestParamKey, kBinaryDir, kIsHashName);
  // The default is saved as well, so the next Load finds an entry.
  if (!stored) stored.emplace().Save();
  return std::move(*stored);
}

void QuestRequestParam::Save() const {
  SaveDataManager::Instance()->BinarySave(kRequestParamKey, *this, kBinaryDir, kIsBinaryBackup, kIsHashName);
}

void QuestRequestParam::SetQuestMap(Quest::QuestMapKind questMapKind, const std::vector<QuestMapId>& questMapId) {
  m_QuestMapKind = questMapKind;
  m_QuestMapId.clear();
  for (QuestMapId id : questMapId) m_QuestMapId.push_back(int32_t(id));
}

int32_t QuestRequestParam::GetMapId(Quest::QuestMapKind mapKind) const {
  using enum Quest::QuestMapKind;
  // Guerrilla has no picture of its own here and shares that of Event, 5001. Story uses the first
  // id that was set, and 0 if the list is empty.
  if (mapKind == Event || mapKind == Guerrilla) return int32_t(QuestMapId::Event1);
  return mapKind == Story && !m_QuestMapId.empty() ? m_QuestMapId.front() : 0;
}

}  // namespace Tessmoor::Rix::Quest
