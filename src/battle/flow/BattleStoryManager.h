#pragma once
#include "base/SingletonComponent.h"
#include "battle/model/BattleInitData.h"

namespace Tessmoor::Rix::Battle {

/// The stage's short stories: each plays once, when its two characters meet.
class BattleStoryManager : public SingletonComponent<BattleStoryManager> {
 public:
  /// Whom a player's unit acts on.
  enum class StoryTrigger : int32_t { Enemy = 1, Ally };
  enum class GetBattleStoryDataType : int32_t { Keep, Remove };

  /// Without those that were read before the battle was interrupted.
  void SetBattleData(const BattleInitData& initData);
  Task<> PreloadStoryResource();
  /// The first that fits.
  std::optional<BattleStoryData> GetBattleData(const BattleUnit& activeUnit, const BattleUnit& targetUnit,
                                               GetBattleStoryDataType getType);
  void AddAlreadyReadStoryId(int64_t mBattleStoryId);
  const std::vector<int64_t>& GetAlreadyReadStoryId() const;

 private:
  std::vector<BattleStoryData> m_BattleStoryList;  // still to be played
};

}  // namespace Tessmoor::Rix::Battle
