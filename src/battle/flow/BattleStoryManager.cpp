/*
 * Keeps the conversations of the stage that are still to come and finds the one that fits an
 * acting unit and its target. The ids of those already played lie in the battle's entity data, not
 * here, so SetBattleData can leave them out when the list is filled again.
 */
#include "battle/flow/BattleStoryManager.h"

#include "battle/model/BattleEntityManager.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::Battle {

void BattleStoryManager::SetBattleData(const BattleInitData& initData) {
  for (const BattleStoryData& story : initData.battleStory) {
    if (!std::ranges::count(GetAlreadyReadStoryId(), story.id)) m_BattleStoryList.push_back(story);
  }
}

void BattleStoryManager::AddAlreadyReadStoryId(int64_t mBattleStoryId) {
  EntityInstance::Data().battleSystem.alreadyReadStoryIds.push_back(mBattleStoryId);
}

const std::vector<int64_t>& BattleStoryManager::GetAlreadyReadStoryId() const {
  return EntityInstance::Data().battleSystem.alreadyReadStoryIds;
}

Task<> BattleStoryManager::PreloadStoryResource() {
  // Goes over a copy: each load suspends this coroutine, and GetBattleData may erase from the list
  // meanwhile.
  for (const BattleStoryData& story : std::vector(m_BattleStoryList)) {
    co_await PlayStory::PlayStoryUtility::PreloadResources(story.storyData);
  }
}

std::optional<BattleStoryData> BattleStoryManager::GetBattleData(const BattleUnit& activeUnit,
                                                                 const BattleUnit& targetUnit,
                                                                 GetBattleStoryDataType getType) {
  if (activeUnit.unitType != UnitType::Player) return std::nullopt;
  // A target of any type but Player counts as an enemy here.
  const auto trigger = targetUnit.unitType == UnitType::Player ? StoryTrigger::Ally : StoryTrigger::Enemy;
  const auto found = std::ranges::find_if(m_BattleStoryList, [&](const BattleStoryData& story) {
    return story.actorBaseCharaId == activeUnit.baseId() && story.targetBaseCharaId == targetUnit.baseId() &&
           StoryTrigger(story.storyTrigger) == trigger;
  });
  if (found == m_BattleStoryList.end()) return std::nullopt;
  // Copied before the erase, which makes the iterator invalid.
  BattleStoryData story = *found;
  if (getType == GetBattleStoryDataType::Remove) m_BattleStoryList.erase(found);
  return story;
}

}  // namespace Tessmoor::Rix::Battle
