/*
 * Sorts action records into one group for each effect kind that is played, so that the results of
 * a kind can be shown together. Group walks the records in order, drops those whose kind IsPlayed
 * refuses, and folds the units, passive skills and map effects of the rest into the group of the
 * record's kind. The merge helpers change nothing but that group. Entries that contradict each
 * other are reported through BattleException::Throw, and what the group held first stays.
 */
#include "battle/direction/HitDirection.h"

#include "battle/model/BattleException.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using RixDef::Battle::EffectKind;
using RixDef::Battle::NumEffect;

bool IsPlayed(EffectKind kind) {
  const bool* isHit = RixDef::Battle::kIsHitEffectKindTable.Find(kind);
  if (!isHit) {
    BattleException::Throw("RixDef.Battle.kIsHitEffectKindTable.ContainsKey (direction.effectKind(={0})) is false",
                           kind);
  }
  // A kind that the table lacks counts as not played, should Throw return.
  return isHit && *isHit;
}

void MergeNumber(NumEffectInfo& kept, const NumEffectInfo& number, EffectKind recordKind) {
  if (number.effectKind == NumEffect::None) return;
  if (kept.effectKind == NumEffect::None) {
    kept = number;
  } else if (kept.effectKind == number.effectKind) {
    // Numbers of the same kind add up: 120 and 80 become 200. Whatever else the number holds stays
    // as the first entry gave it.
    kept.value += number.value;
  } else {
    BattleException::Throw(
        "u.numEffect.effectKind(={0}) != NumEffect.None, but unitData.numEffect.effectKind(={1}) != NumEffect.None "
        "(direction.effectKind = {2})",
        kept.effectKind, number.effectKind, recordKind);
  }
}

/// Labels without an icon gather in one entry, each once.
void MergeIcon(std::vector<IconEffectInfo>& kept, const IconEffectInfo& icon) {
  const auto labels = std::ranges::find(kept, EventId::None, &IconEffectInfo::id);
  // An icon with an id is added even if the list has the same one. Labels are joined instead: {A,
  // B} that meets {B, C} ends as {A, B, C}.
  if (icon.id != EventId::None || labels == kept.end()) return kept.push_back(icon);
  for (IconEffectKind::TextKind text : icon.textKindList) {
    if (std::ranges::count(labels->textKindList, text) == 0) labels->textKindList.push_back(text);
  }
}

void MergeUnit(PlayHitDirection& group, const UnitData& entry, EffectKind recordKind) {
  // Left before unitDic gets an entry, so this entry alone doesn't make the unit one that the
  // group concerns.
  if (entry.effectKind == EffectKind::None) return;
  PlayHitDirection::Unit& unit = group.unitDic[entry.uniqueTag];
  if (unit.effectKind == EffectKind::None) unit.effectKind = entry.effectKind;
  if (unit.effectKind != entry.effectKind) {
    BattleException::Throw("u.hitEffectKind(={0}) != unitData.effectKind(={1})", unit.effectKind, entry.effectKind);
  }
  MergeNumber(unit.numEffect, entry.numEffect, recordKind);
  for (const IconEffectInfo& icon : entry.iconEffectList) MergeIcon(unit.iconEffectList, icon);
}

/// A pair shows the main unit's last skill, and then the buddy's.
void MergePassive(std::vector<PassiveSkillActive>& pairs, const PassiveSkillActiveInfo& info) {
  if (info.owner != SkillParam::Owner::Main && info.owner != SkillParam::Owner::Sub) {
    return BattleException::Throw("info.owner is error (owner:{0})", info.owner);
  }
  // Each pair in the list has a dispList[0], since a new one gets its first banner below, before
  // the next search.
  const auto found = std::ranges::find(pairs, info.mainUnitTag,
                                       [](const PassiveSkillActive& it) { return it.dispList[0].mainUnitTag; });
  auto& banners = (found != pairs.end() ? *found : pairs.emplace_back(PassiveSkillActive{info.unitType, {}})).dispList;
  std::erase_if(banners, [&](const PassiveSkillActive::Disp& it) { return it.owner == info.owner; });
  // The main unit's banner stands in front, whichever came first: Main A, Sub B and then Main C
  // leave C, B.
  banners.insert(info.owner == SkillParam::Owner::Main ? banners.begin() : banners.end(),
                 {info.skillName, info.owner, info.mainUnitTag});
}

}  // namespace

PlayHitDirection::Groups PlayHitDirection::Group(const std::vector<HitDirection>& records) {
  Groups groups;
  for (const HitDirection& record : records) {
    if (!IsPlayed(record.effectKind)) continue;
    PlayHitDirection& group = groups[record.effectKind];
    for (const UnitDataPtr& entry : record.m_DirectionUnitList) MergeUnit(group, *entry, record.effectKind);
    for (const PassiveSkillActiveInfo& info : record.passiveSkillActive)
      MergePassive(group.passiveSkillActiveList, info);
    for (const MapEffectInfo& effect : record.m_MapEffectList) {
      // The first effect for a pos stays; a later one there is dropped, even with another
      // effectId.
      if (std::ranges::count(group.mapEffectList, effect.pos, &MapEffectInfo::pos) == 0)
        group.mapEffectList.push_back(effect);
    }
  }
  return groups;
}

}  // namespace Tessmoor::Rix::Battle::Direction
