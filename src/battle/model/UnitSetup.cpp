// How the units of a battle are built and equipped: their skills, what their buddies lend, their arms' effects and, in
// a resumed battle, the events they had.
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/ClanCircle.h"
#include "battle/model/IBattleView.h"
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Skill::Kind;
using SkillParam::Owner;

// Whether the battle already knows this unit is asked before Init runs, so the answer can't depend
// on what Init does. A known unit gets its buddy entered in subUnitDic again, but ReflectSubUnit
// is left out for it. A false from Init makes SetUnitList give up the whole setup.
bool BattleUnitManager::InitUnit(const UnitPtr& unit, UnitType unitType, const UnitPtr& subUnit) {
  if (!unit) throw std::invalid_argument("a party slot of the battle has no unit");
  const bool isSaved = BattleEntityManager::Instance()->ExistsUnit(unit->UniqueTag());
  if (!unit->Init(unitType, {1, 1}, subUnit != nullptr)) return false;
  if (!subUnit) return true;
  subUnitDic[unit->UniqueTag()] = subUnit;
  if (!isSaved) unit->ReflectSubUnit(subUnit.get());
  return true;
}

// Works in passes: the players, the enemies that have parameters, the other enemies, then skills,
// arms and events for all, then the buddies' skills, and the clan circles last. A false from
// InitUnit ends it at once, before anything is registered.
bool BattleUnitManager::SetUnitList(const BattleInitData& battleInitData) {
  const BattleInitData::SlotUnits& mainUnits = battleInitData.GetPlayerMainUnitDic();
  auto buddyOf = [&](int32_t slot) {
    auto found = battleInitData.GetPlayerSubUnitDic().find(slot);
    return found == battleInitData.GetPlayerSubUnitDic().end() ? nullptr : found->second;
  };
  for (const auto& [slot, unit] : mainUnits) {
    if (!InitUnit(unit, UnitType::Player, buddyOf(slot))) return false;
    unit->SetControlType(ControlType::Human);
    unit->personality = BattleNpcParam::Personality::Combative;
    AddUnitList(unit);
  }

  std::vector<BattleUnit*> enemies;  // beside their parameters, which may stand in another order than the units
  // The index i belongs to the parameters, and the enemy's buddy is fetched by it as well. If
  // parameter 0 names the unit that stands third in enemyUnits, that unit gets buddy 0, yet it
  // still enters the unit list third.
  for (size_t i = 0; i < battleInitData.enemyUnitParams.size(); ++i) {
    const EnemyUnitParam& param = battleInitData.enemyUnitParams[i];
    auto found = std::ranges::find_if(battleInitData.enemyUnits,
                                      [&](const UnitPtr& unit) { return unit->UniqueTag() == param.uniqueTag; });
    if (found == battleInitData.enemyUnits.end()) throw std::out_of_range("no enemy has the tag " + param.uniqueTag);
    const UnitPtr& unit = *found;
    if (!InitUnit(unit, UnitType::Enemy, battleInitData.GetEnemySubUnit(i))) return false;
    unit->isBoss = param.isBoss;
    unit->isEscape = param.isEscape;
    unit->personality = param.GetAiPersonality();
    enemies.push_back(unit.get());
  }
  // Enemies are added here and not above, so that they keep the order of enemyUnits. The count
  // comes first in the condition: a unit set up above is not initialised a second time.
  for (const UnitPtr& unit : battleInitData.enemyUnits) {
    // One without parameters is a plain enemy with no personality.
    if (!std::ranges::count(enemies, unit.get()) && !InitUnit(unit, UnitType::Enemy, nullptr)) return false;
    unit->SetControlType(ControlType::Npc);
    AddUnitList(unit);
  }

  // Skills and events may concern anybody, so they come when everybody is there.
  for (BattleUnit* unit : unitList) {
    IBattleView::Now().PreloadChara(unit->mCharaId);
    registerSkillLocal(*unit);
    registerArmsLocal(*unit);
    registerEventLocal(*unit);
  }
  // Only these two groups can have a buddy; an enemy without parameters was initialised with none.
  for (const auto& [slot, unit] : mainUnits) {
    registerBuddySkill(*unit, GetSubUnit(unit->UniqueTag()), battleInitData.playerUnitCoopSkill);
  }
  for (BattleUnit* unit : enemies) {
    registerBuddySkill(*unit, GetSubUnit(unit->UniqueTag()), battleInitData.enemyUnitCoopSkill);
  }

  // The question here is about the whole battle, while InitUnit asks about each unit. Once the
  // entities are loaded, the clan circles are not reflected into the units again.
  if (BattleEntityManager::Instance()->IsLoaded()) return true;
  for (BattleUnit* unit : unitList) {
    ClanCircleFunc::ReflectUnit(*unit, BattleManager::Instance()->GetClanCircleData(unit->unitType));
  }
  return true;
}

void BattleUnitManager::registerSkillLocal(BattleUnit& unit) {
  unit.RegisterSkill(Owner::Main, Kind::Passive, unit.passiveSkill, unit.passiveSkill.lv);
  for (Kind kind : {Kind::ActiveNormal, Kind::ActiveSpecial1, Kind::ActiveSpecial2, Kind::ActiveSecret}) {
    // Common enemies have fewer.
    if (const Data::ActiveSkill* skill = unit.GetActiveSkill(kind)) {
      unit.RegisterSkill(Owner::Main, kind, skill, skill->lv);
    }
  }
}

// A buddy lends its passive skill, marked as Owner::Sub. The coop skill counts as the main unit's
// own and needs an entry under the main unit's tag; without one the passive is all that is lent.
void BattleUnitManager::registerBuddySkill(BattleUnit& mainUnit, const BattleUnit* buddyUnit,
                                           const std::vector<PlayerUnitCoopSkill>& coopSkills) {
  if (!buddyUnit) return;
  mainUnit.RegisterSkill(Owner::Sub, Kind::Passive, buddyUnit->passiveSkill, buddyUnit->passiveSkill.lv);
  auto coop = std::ranges::find(coopSkills, mainUnit.UniqueTag(), &PlayerUnitCoopSkill::uniqueTag);
  if (coop == coopSkills.end()) return;
  // The coop skill's level is the sum of both secret skills' levels: 5 and 3 give 8, and a unit
  // without a secret skill adds 0.
  auto secretLv = [](const BattleUnit& unit) {
    const Data::ActiveSkill* secret = unit.GetActiveSkill(Kind::ActiveSecret);
    return secret ? secret->lv : 0;
  };
  // The skill is first stored in m_CoopSkills, and the stored element is what gets registered, so
  // it lasts beyond this call.
  mainUnit.RegisterSkill(Owner::Main, Kind::Coop, m_CoopSkills.emplace_back(coop->coopSkill),
                         secretLv(mainUnit) + secretLv(*buddyUnit));
}

// With no saved records, each effect row of the equipped arms is registered afresh. Otherwise the
// records lead: each one is joined to a row of its slot with the same effect type, and a row that
// no record asks for is not registered.
void BattleUnitManager::registerArmsLocal(BattleUnit& unit) {
  // This is a copy on purpose: the choice between fresh and resumed must hold for all slots, even
  // if registering the first slot's arms adds records to the unit's list.
  const std::vector<std::shared_ptr<EntityData::Arms>> saved = unit.entityUnitArms().m_ArmsList;
  for (Data::EquipmentType slot : RixDef::Arms::kEquipmentTypeTable) {
    auto arms = unit.GetArmsData(slot);
    if (!arms) continue;
    const auto& effects = arms->activate_m_arms_effect_array;
    if (saved.empty()) {
      for (const auto& effect : effects) {
        unit.RegisterArms(slot, UnitArmsParam::EffectType(effect->effect_type), effect);
      }
      continue;
    }
    // Must come before the check below: arms without effects have no records to find, and would be
    // reported as a contradiction.
    if (effects.empty()) continue;
    if (std::ranges::none_of(saved, [slot](const auto& it) { return it->equipmentType == slot; })) {
      BattleException::Throw("entityArmsArray.Any (arms => arms.equipmentType == equipmentType(={0})) is false", slot);
    }
    auto left = effects;  // each serves one record, so that two of one type keep their own rows
    for (const auto& entityArms : saved) {
      if (entityArms->equipmentType != slot) continue;
      auto effect =
          std::ranges::find(left, int32_t(entityArms->effectType), [](const auto& it) { return it->effect_type; });
      // With rows of types 7, 7 and 9 and records 7, 9 and 7, the first record takes the first 7,
      // the second the 9 and the third the remaining 7. One more record of type 7 would find
      // nothing and be reported.
      if (effect != left.end()) {
        unit.RegisterArms(slot, *entityArms, *effect);
        // Only now, because the registration still reads the row through this iterator.
        left.erase(effect);
      } else {
        BattleException::Throw(
            "armsData.activate_m_arms_effect_array.Any (effect => effect.effect_type == (int)entityArms.effectType"
            "(={0})) is false",
            entityArms->effectType);
      }
    }
  }
}

// All saved events are reserved before any is attached. The list is copied, so the loop holds even
// if ReserveEvent changes the unit's own. In a new battle it is empty and only AttachEventAll has
// work to do.
void BattleUnitManager::registerEventLocal(BattleUnit& unit) {
  const std::vector<std::shared_ptr<EntityData::Event>> saved = unit.EntityUnitEvent().m_EventList;
  for (const auto& event : saved) unit.ReserveEvent(*event);
  unit.AttachEventAll();
}

}  // namespace Tessmoor::Rix::Battle
