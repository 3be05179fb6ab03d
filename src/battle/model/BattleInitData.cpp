/*
 * Turns a received battle record into something the battle can use: it rejects records that can't
 * be played and gives the player's units a lookup by party slot. Init comes first, since it
 * refuses null units, and the tag searches here dereference the units they pass. The slot maps
 * share ownership of the units with the record's lists. The enemy buddy and cooperation skill
 * queries read the record's fields directly and keep no result.
 */
#include "battle/model/BattleInitData.h"

#include "battle/model/BattleException.h"
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::Battle {
namespace {

// Linear search for the first unit with this tag, or null. The list must hold no null pointers,
// which NeedUnitsAndField makes sure of for the record's lists.
UnitPtr FindUnit(const std::vector<UnitPtr>& units, std::string_view tag) {
  auto found = std::ranges::find(units, tag, [](const UnitPtr& unit) { return std::string_view(unit->uniqueTag); });
  return found == units.end() ? nullptr : *found;
}

// A template because the two appearance types share no base, just a `pos`. An empty list passes.
template <class Appearance>
void CheckField(std::string_view name, const std::vector<Appearance>& appearances, const BattleInitDataFields& data) {
  for (size_t i = 0; i < appearances.size(); ++i) {
    Vec2 pos = appearances[i].pos;
    // The upper bounds are exclusive: on an 8 by 10 map x runs from 0 to 7 and y from 0 to 9, so
    // (8, 0) is reported.
    if (pos.x >= 0 && pos.y >= 0 && pos.x < data.mapSize.x && pos.y < data.mapSize.y) continue;
    BattleException::Throw("{6}[{0}].pos({1}, {2}) is out of field(stageId:{3}, mapSize:({4}, {5}))", i, pos.x, pos.y,
                           data.stageId, data.mapSize.x, data.mapSize.y, name);
  }
}

/// Nobody could fight such a battle.
void NeedUnitsAndField(const BattleInitDataFields& data) {
  for (const auto* units : {&data.playerUnits, &data.enemyUnits, &data.enemySubUnits}) {
    if (std::ranges::count(*units, nullptr)) throw std::runtime_error("the battle's record lacks a unit");
  }
  // A lent unit may come without a buddy, so a null `subUnit` passes here.
  if (data.suppoterUnit && !data.suppoterUnit->mainUnit) throw std::runtime_error("the battle's supporter is missing");
  constexpr Vec2 kMost = RixDef::Battle::kMapSizeMax;
  const Vec2 size = data.mapSize;
  // Unlike a position, a size may equal the limit, and zero passes too.
  if (size.x >= 0 && size.y >= 0 && size.x <= kMost.x && size.y <= kMost.y) return;
  throw std::runtime_error("the battle's field has no possible size");
}

}  // namespace

BattleNpcParam::Personality EnemyUnitParam::GetAiPersonality() const {
  auto personality = BattleNpcParam::Personality(aiPersonality);
  if (IsDefined(personality)) return personality;
  BattleException::Throw("Enum.IsDefined (typeof(BattleNpcParam.Personality), aiPersonality(={0})) is false",
                         aiPersonality);
  return BattleNpcParam::Personality::None;
}

void BattleInitData::Init() {
  // Has to stay ahead of the FindUnit calls below, which would dereference a null unit.
  NeedUnitsAndField(*this);
  // Emptied first so that a second Init leaves no slots from the one before.
  m_PlayerMainUnitDic.clear();
  m_PlayerSubUnitDic.clear();
  CheckField("PlayerAppearance", playerAppearances, *this);
  CheckField("EnemyAppearance", enemyAppearances, *this);
  for (const PlayerUnitParam& param : playerUnitParams) {
    (param.isSubUnit ? m_PlayerSubUnitDic : m_PlayerMainUnitDic)[param.no] = FindUnit(playerUnits, param.uniqueTag);
  }
  if (!suppoterUnit) return;
  // Written after the party, so the supporter replaces a main unit that has the same slot number.
  m_PlayerMainUnitDic[suppoterUnit->no] = suppoterUnit->mainUnit;
  if (suppoterUnit->subUnit) m_PlayerSubUnitDic[suppoterUnit->no] = suppoterUnit->subUnit;
}

UnitPtr BattleInitData::GetEnemySubUnit(size_t index) const {
  // `at` throws for an index beyond the parameters; an empty tag gives null without a search.
  const std::string& tag = enemyUnitParams.at(index).subUniqueTag;
  return tag.empty() ? nullptr : FindUnit(enemySubUnits, tag);
}

std::vector<int32_t> BattleInitData::GetCoopSkillDirectId() const {
  std::vector<int32_t> ids;
  for (const auto* skills : {&playerUnitCoopSkill, &enemyUnitCoopSkill}) {
    for (const PlayerUnitCoopSkill& skill : *skills) {
      // Keeps the order of first appearance, the player's skills first: 5, 7 for the player and 7,
      // 9 for the enemy give 5, 7, 9.
      if (!std::ranges::count(ids, skill.directId)) ids.push_back(skill.directId);
    }
  }
  return ids;
}

}  // namespace Tessmoor::Rix::Battle
