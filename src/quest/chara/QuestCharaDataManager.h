#pragma once
#include "quest/chara/CharaRecords.h"

namespace Tessmoor::Rix::Quest::Chara {

/// The characters' quests that are open.
class QuestCharaDataManager : public SingletonComponent<QuestCharaDataManager> {
 public:
  /// Also loads what the player owns. False when it has failed.
  Task<bool> Setup();
  /// By the character in either of its classes; null when its quest isn't open.
  const QuestCharaData* Find(int64_t mCharaId) const;

 private:
  std::map<int64_t, QuestCharaData> m_QuestData;
};

}  // namespace Tessmoor::Rix::Quest::Chara
