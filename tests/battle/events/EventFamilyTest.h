#pragma once
// Units that can be hit without a skill: damage, heals and debuffs are written down as a skill would leave them.
#include "../BattleTest.h"
#include "battle/events/ArmsBase.h"
#include "battle/events/StatusDebuffs.h"
#include "core/GameData.h"

namespace Tessmoor::Rix::Battle {

class EventFamilyTest : public BattleTest {
 protected:
  using DamageKind = RixDef::Battle::DamageKind;
  using SkillKind = RixDef::Skill::Kind;
  using Attribute = Data::DamageAttribute::E;
  static constexpr int64_t kSkillId = 7;

  EventFamilyTest() {
    EXPECT_TRUE(tables.FindTable("m_battle_unit_status")->ReadJson(ReadSample("master/m_battle_unit_status.json")));
  }

  static Data::ActiveSkill NormalAttack(TargetKind targetKind, Attribute attribute = Attribute::PatkNormal) {
    Data::ActiveSkill skill;
    skill.id = kSkillId;
    skill.lv = 1;
    skill.skillType = int32_t(SkillParam::TypeId::AS1000102_PatkNormalDamage);
    skill.targetKind = int32_t(targetKind);
    skill.category = 1;
    skill.damageAttribute = int32_t(attribute);
    skill.levelEffects = {{1, {}, ""}};
    return skill;
  }
  /// With that skill as its normal attack.
  BattleUnit& Fighter(UnitType side, Vec2 pos, Stats stats = {}, TargetKind targetKind = TargetKind::EnemySingle,
                      Attribute attribute = Attribute::PatkNormal) {
    BattleUnit& fighter = AddUnit(side, pos, stats, {NormalAttack(targetKind, attribute)});
    fighter.RegisterSkill(SkillParam::Owner::Main, SkillKind::ActiveNormal, fighter.activeSkills[0], 1);
    return fighter;
  }

  void Hit(BattleUnit& target, int32_t damage, Attribute attribute = Attribute::PatkNormal, bool isDirect = true,
           DamageKind kind = DamageKind::ActiveSkill) {
    battle.AddDamageData(kind, Timing::ActCommand, attribute, kSkillId, isDirect, battle.ActiveUnit(), target,
                         {damage});
  }
  void ReserveDebuff(BattleUnit& target, EventId id = EventId::DBF_Stun) {
    ReserveEventData data{.id = id, .eventParam = {.stackNum = 2}};
    EXPECT_TRUE(target.ReserveEvent(std::make_shared<ReserveEventData>(std::move(data)), nullptr, 100));
  }
  int32_t DamageOn(const BattleUnit& target) { return battle.GetAllDamageSum(target.UniqueTag()); }

  static void End(BattleUnit& of, const EventBase* event) {
    of.CancelEvent(CancelTiming::Left, of, nullptr, std::vector{event->EventUniqueTag()});
  }
  /// As a battle goes on that was saved: the unit and its events are built again from the snapshot.
  static void Resume(BattleUnit& unit) {
    const auto saved = unit.EntityUnitEvent().m_EventList;
    ASSERT_TRUE(unit.Init(unit.unitType, unit.objSize, unit.isSubUnit));
    for (const auto& event : saved) unit.ReserveEvent(*event);
    unit.AttachEventAll();
  }
};

}  // namespace Tessmoor::Rix::Battle
