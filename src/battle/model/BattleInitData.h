#pragma once
#include "base/OrderedMap.h"
#include "battle/model/BattleUnit.h"
#include "core/records/ClanRecords.h"
#include "core/records/StoryData.h"

namespace Tessmoor::Rix::Battle {

using UnitPtr = std::shared_ptr<BattleUnit>;

struct PlayerUnitParam {
  std::string uniqueTag;
  int32_t no = 0;  // party slot
  bool isSubUnit = false;
};

struct PlayerAppearance {
  std::string uniqueTag;
  Vec2 pos;
};

/// A unit that another player has lent, with its buddy if it has one.
struct SuppoterUnit {  // sic
  int32_t no = 0;
  UnitPtr mainUnit;
  UnitPtr subUnit;
};

struct PlayerUnitCoopSkill {
  std::string uniqueTag;  // of the pair's main unit
  Data::ActiveSkill coopSkill;
  int32_t directId = 0;
  int64_t mainCharaId = 0;
  int64_t subCharaId = 0;
  bool isSpecialCoopSkill = false;
};

struct EnemyUnitParam {
  struct DropItem {
    int32_t m_item_id = 0;
    int32_t m_item_type = 0;
    int32_t num = 0;
  };

  std::string uniqueTag;
  std::string subUniqueTag;  // empty without a buddy
  int32_t aiPersonality = 0;
  int32_t pExp = 0;
  int32_t uExp = 0;
  int32_t fExp = 0;
  int32_t gil = 0;
  int32_t mana = 0;
  bool isBoss = false;
  bool isEscape = false;
  std::shared_ptr<DropItem> dropItem;

  BattleNpcParam::Personality GetAiPersonality() const;
};

/// When and where an enemy enters the field.
struct EnemyAppearance {
  enum class Condition : int32_t { Init, Defeat, MultipleDefeat };

  std::string enemyId;  // the enemy's `tUnitId`
  int32_t condition = 0;
  std::string trigger;  // `tUnitId`s of enemies, between commas
  Vec2 pos;
};

struct Obstacle {
  Vec2 pos;
  int32_t type = 0;
  int32_t hp = 0;
};

struct FieldEffect {
  Vec2 pos;
  int32_t type = 0;   // MapchipEffect::Kind
  int32_t value = 0;  // thousandths of a percent
};

/// A short story that plays when one character acts on another.
struct BattleStoryData {
  int64_t id = 0;
  bool alreadyRead = false;
  int32_t storyTrigger = 0;  // BattleStoryManager::StoryTrigger
  int32_t actorBaseCharaId = 0;
  int32_t targetBaseCharaId = 0;
  PlayStory::StoryData storyData;
};

/// The server's initial record of a battle: the map, all units and how they enter.
struct BattleInitDataFields {
  int32_t mEventId = 0;
  int32_t stageId = 0;
  std::string stageTitle;
  std::string battleId;
  int32_t battleType = 0;
  Vec2 mapSize;
  int32_t backgroundId = 0;
  std::string bgm;
  int32_t clearConditional = 0;
  std::vector<UnitPtr> playerUnits;  // buddies too
  std::vector<PlayerUnitParam> playerUnitParams;
  std::shared_ptr<SuppoterUnit> suppoterUnit;  // sic
  std::vector<PlayerUnitCoopSkill> playerUnitCoopSkill;
  std::vector<PlayerAppearance> playerAppearances;
  std::vector<UnitPtr> enemyUnits;
  std::vector<UnitPtr> enemySubUnits;
  std::vector<EnemyUnitParam> enemyUnitParams;
  std::vector<EnemyAppearance> enemyAppearances;
  std::vector<PlayerUnitCoopSkill> enemyUnitCoopSkill;
  std::vector<Obstacle> obstacle;
  std::vector<FieldEffect> fieldEffects;
  std::vector<BattleStoryData> battleStory;
  std::vector<int32_t> itemIds;
  int32_t partyNo = 0;
  std::vector<Data::MClanCircleLv> clanCircleLvs;
};

class BattleInitData : public BattleInitDataFields {
 public:
  using Parts = RecordParts<BattleInitDataFields>;
  /// By party slot.
  using SlotUnits = OrderedMap<int32_t, UnitPtr>;
  static constexpr int32_t kSupportUnitNo = 4;

  /// Prepares a received record; the operations below need it. Throws for one that no battle could begin with.
  void Init();
  const SlotUnits& GetPlayerMainUnitDic() const { return m_PlayerMainUnitDic; }
  const SlotUnits& GetPlayerSubUnitDic() const { return m_PlayerSubUnitDic; }
  /// The buddy of the enemy with the parameters at `index`, or null.
  UnitPtr GetEnemySubUnit(size_t index) const;
  /// The presentations of all cooperation skills, each once.
  std::vector<int32_t> GetCoopSkillDirectId() const;

 private:
  SlotUnits m_PlayerMainUnitDic;
  SlotUnits m_PlayerSubUnitDic;
};

}  // namespace Tessmoor::Rix::Battle
