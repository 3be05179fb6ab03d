// Skills that help the unit's own side by its HP.
#include "base/Extensions.h"
#include "battle/ai/UseRules.h"
#include "battle/events/PlacedMapEffects.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

using Choice = JudgeBase::Choice;
using Form = ReachRule::Form;
using RixDef::Skill::AiCategory::Id;

namespace {

Choice Self(JudgeBase& judge) { return Units{&judge.NpcUnit()}; }

// Picks the weakest ally in reach that is weak enough, but only while GetScapegoatUnit finds none
// for this unit. The steps narrow the list, and it is checked again before front(), which needs an
// element.
Choice ScapegoatSingle(JudgeBase& judge) {
  Units units = judge.GetMovableSelectableUnitMax();
  if (units.empty() || BattleUnitManager::Instance()->GetScapegoatUnit(judge.NpcUnit())) return {};
  std::erase_if(units, [](const BattleUnit* unit) { return unit->ExistsEvent(EventId::BF_Scapegoat); });
  units = FilterByWeakest(units, [&](auto& unit) { return judge.IsHpRateAtMost(unit, 40); });
  if (units.empty()) return {};
  return Units{LowestHpFirst(units).front()};
}

/// Puts the effect under the weakest ally, or beside it when another effect is there.
Choice SetMapEffect(JudgeBase& judge) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  BattleUnit& npcUnit = judge.NpcUnit();
  const SkillBase& skill = *judge.SkillClass();
  const auto& events = skill.registerEventTable();
  // The skill's own event table tells which effect it would place. Without such an entry the kind
  // is unknown, so this is reported and nothing is chosen.
  auto placing = std::ranges::find(events, EventId::OTH_AddMapEffect, [](auto& entry) { return entry.first; });
  if (placing == events.end()) {
    BattleException::Throw("placeMapEffectSkill(={0}) == null", Name(SkillParam::TypeId(skill.SkillTypeId())));
    return {};
  }
  EventParam placed = placing->second();
  const MapchipEffect::Kind kind = OTH_AddMapEffect::Param(placed).effectKind();
  // One effect of this kind still held by the unit rules out another, wherever it lies.
  for (const auto* event : npcUnit.GetEventArray<OTH_AddMapEffect>(EventId::OTH_AddMapEffect)) {
    if (event->GetEffectKind() == kind) return {};  // the last one still works
  }

  // Considers all living allies on the field, not just those in reach, and keeps the ones with low
  // HP.
  Units allies = BattleUnitManager::Instance()->GetAllyAllAliveUnits(npcUnit);
  std::erase_if(allies, [&](const BattleUnit* ally) { return !judge.IsHpRateAtMost(*ally, 30); });
  auto kindOn = [&](Vec2 cell) {
    const MapchipEffect* effect = field.GetMapEffect(cell);
    return effect ? effect->kind() : MapchipEffect::Kind::None;
  };
  for (const BattleUnit* ally : LowestHpFirst(allies)) {
    const Vec2 pos = field.GetUnitPos(*ally);
    // This ally stands on such an effect already, so the next weakest gets its turn.
    if (kindOn(pos) == kind) continue;
    // The choice is a cell here, not a list of units.
    if (kindOn(pos) == MapchipEffect::Kind::None) return pos;
    for (Vec2 cell : field.GetDonutPos(pos, 1)) {
      // Leaves only the loop over the neighbours: an effect of the same kind met there sends the
      // search on to the next ally.
      if (kindOn(cell) == kind) break;
      // Obstacles are tested only for neighbours, as the ally's own cell is evidently one that can
      // be stood on.
      if (kindOn(cell) == MapchipEffect::Kind::None && !field.IsObstaclePos(cell)) return cell;
    }
  }
  return {};
}

/// The more of its side have fallen, the likelier.
bool IsHitByDead(const JudgeBase& judge, const Units& dead, const std::vector<CountRow>& rows) {
  // Nobody fallen means no roll at all.
  return !dead.empty() && IsHitByCount(judge, dead.size(), rows);
}

}  // namespace

void AddHealUses(UseRules& rules) {
  rules[Id::HealSingle] = HealWeakest(39);
  rules[Id::HealSingleSmall] = [](JudgeBase& judge) -> Choice {
    // Stricter than a plain filter on reach alone: the HP limit of 50 comes first, then a roll
    // with 80.
    const Units units = FilterByWeakest(judge.GetMovableSelectableUnitMax(),
                                        [&](auto& unit) { return judge.IsHpRateAtMost(unit, 50); });
    if (units.empty() || !judge.IsHitRandom(80)) return {};
    return LowestHpFirst(units);
  };
  rules[Id::HealSelf] = [](JudgeBase& judge) -> Choice {
    if (!judge.IsHpRateAtMost(judge.NpcUnit(), 40) || !judge.IsHitRandom(70)) return {};
    return Self(judge);
  };
  rules[Id::HealRange] = [](JudgeBase& judge) -> Choice {
    // The rule is built anew on each call because its filter refers to this judge; it is used up
    // before the judge can go away.
    return ReachRule{.filter = [&](auto& unit) { return judge.IsHpRateAtMost(unit, 50); },
                     .rows = {{2, 70}},
                     .form = Form::Cell}(judge);
  };
  rules[Id::HealAll] = [](JudgeBase& judge) -> Choice {
    // Looks from the current cell only. One hurt ally isn't enough: the skill waits for two.
    Units units = judge.GetSelectableUnit(judge.NpcPos());
    std::erase_if(units, [&](const BattleUnit* unit) { return !judge.IsHpRateAtMost(*unit, 50); });
    if (units.size() < 2) return {};
    return LowestHpFirst(units);
  };
  rules[Id::Revive] = [](JudgeBase& judge) -> Choice {
    // Units of the same unitType are the unit's own side, so only its own fallen count.
    const Units dead = BattleUnitManager::Instance()->GetDeadUnits(judge.NpcUnit().unitType);
    // With two fallen the row with 80 applies, with one the row with 30.
    if (!IsHitByDead(judge, dead, {{2, 80}, {1, 30}})) return {};
    return dead;
  };
  rules[Id::Necromancy] = [](JudgeBase& judge) -> Choice {
    const Units dead = BattleUnitManager::Instance()->GetDeadUnits(judge.NpcUnit().unitType);
    if (!IsHitByDead(judge, dead, {{2, 70}, {1, 30}})) return {};
    // The fallen only decide whether the skill is used; its target is the unit itself.
    return Self(judge);
  };
  rules[Id::SelfSacrifice] = [](JudgeBase& judge) -> Choice {
    // Used only with plenty of HP left, the opposite of HealSelf.
    if (!judge.IsHpRateAtLeast(judge.NpcUnit(), 80)) return {};
    return Self(judge);
  };
  rules[Id::ScapegoatSingle] = ScapegoatSingle;
  rules[Id::SetMapEffect] = SetMapEffect;
}

}  // namespace Tessmoor::Rix::Battle
