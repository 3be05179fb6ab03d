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

  void Init() {}
  void SetBattleData(const BattleInitData& initData);
  Task<> PreloadStoryResource();
  /// The first that fits.
  std::optional<BattleStoryData> GetBattleData(const BattleUnit& activeUnit, const BattleUnit& targetUnit,
                                               GetBattleStoryDataType getType);
  void AddAlreadyReadStoryId(int64_t mBattleStoryId) { m_AlreadyReadStoryIdList.push_back(mBattleStoryId); }
  const std::vector<int64_t>& GetAlreadyReadStoryId() const { return m_AlreadyReadStoryIdList; }

 private:
  std::vector<BattleStoryData> m_BattleStoryList;  // still to be played
  std::vector<int64_t> m_AlreadyReadStoryIdList;
};

}  // namespace Tessmoor::Rix::Battle
