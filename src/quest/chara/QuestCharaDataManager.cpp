/*
 * Loads what the player owns and then the state of the characters' quests, and keeps the open ones
 * in a map by character id. Find answers from that map alone, so it gives null until Setup has
 * succeeded.
 */
#include "quest/chara/QuestCharaDataManager.h"

#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::Quest::Chara {

Task<bool> QuestCharaDataManager::Setup() {
  if (!co_await DataManager::Instance()->GetCommonData()) co_return false;
  const auto quests = co_await FetchByGet<std::vector<QuestCharaData>>(Data::Url::Quest::Chara::GetDataUrl);
  if (!quests) co_return false;
  for (const QuestCharaData& quest : *quests) {
    const auto& chara = MasterDataManager::Instance()->GetMChara(quest.m_chara_id);
    if (!quest.open_flg || !chara) continue;
    // The quest's own id overwrites what is there, while the id of the other class is only filled
    // in when free. An entry loaded for that other id itself therefore wins, whichever of the two
    // comes first.
    m_QuestData[chara->id] = quest;
    m_QuestData.try_emplace(chara->GetClassChangeId(), quest);
  }
  co_return true;
}

const QuestCharaData* QuestCharaDataManager::Find(int64_t mCharaId) const {
  const auto found = m_QuestData.find(mCharaId);
  return found == m_QuestData.end() ? nullptr : &found->second;
}

}  // namespace Tessmoor::Rix::Quest::Chara
