/*
 * Defines what equipment does in battle and adds it to the class table. An effect with events
 * describes them in CreateRegisterEventTableDerived, as pairs of an id and a function that makes
 * the parameters. When the effect becomes active, ActiveDerived passes that table to
 * RegisterEvents, which hands the entries to BattleUnitManager. The two families of ailments share
 * CreateDebuffTable and differ in timing, target, chance and duration. The attribute classes
 * register nothing and only hold values to be read, and SecretGaugeUpStart changes the unit
 * directly.
 */
#include "battle/events/Families.h"
#include "battle/events/StatChanges.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Battle::DebuffStatus;
using RixDef::Unit::Attribute;
using UnitArmsParam::ServantType;

/// Puts the events of its table on whom it acts on.
void RegisterEvents(ArmsBase& arms, BattleUnit& masterUnit, RegisterType registerType, ScenarioTiming timing,
                    int32_t rndRate) {
  // The parameters are made anew at every activation, because createParam runs here and not when
  // the table is built. An empty table registers nothing.
  for (const auto& [id, createParam] : arms.registerEventTable()) {
    BattleUnitManager::Instance()->RegisterEvent(registerType, arms.activeTiming(), id, arms, timing, createParam(),
                                                 rndRate, &masterUnit, arms.ServantUnits());
  }
}

/// Without a value for an ailment that arms can't give.
std::optional<EventParam> CreateDebuffParam(DebuffStatus status, int32_t stackNum, bool isEnableReleased) {
  // Ailments need parameters of different shapes. The first group takes the stack number and the
  // release flag, Cursed also needs a move box, and Stone takes neither argument: it has its own
  // default stack number, so the turns in the arms data don't change it.
  switch (status) {
    case DebuffStatus::Poison:
    case DebuffStatus::Sleep:
    case DebuffStatus::Silent:
    case DebuffStatus::Stun:
    case DebuffStatus::Bleed:
    case DebuffStatus::Numb:
    case DebuffStatus::DeadlyPoison:
      return AilmentBase::Param::Create(stackNum, isEnableReleased);
    case DebuffStatus::Cursed:
      return DBF_Cursed::Param::Create(stackNum, isEnableReleased, DBF_Cursed::kDefaultMoveBox);
    case DebuffStatus::Stone:
      return DBF_Stone::Param::Create(DBF_Stone::kDefaultStackNum);
    default:
      // If Throw comes back, the empty optional makes CreateDebuffTable return an empty table, and
      // the effect then registers no event.
      BattleException::Throw("m_DebuffStatus(={0}) is error", status);
      return std::nullopt;
  }
}

// Builds a table of one entry. The ailment is masked out of the effect type, so it is the enum
// value and not the C++ class that decides which debuff is given.
ArmsBase::RegisterEventTable CreateDebuffTable(UnitArmsParam::EffectType effectType, int32_t stackNum,
                                               bool isEnableReleased) {
  const DebuffStatus status = UnitArmsParam::MaskMinorCategoryDebuffStatus(effectType);
  const auto param = CreateDebuffParam(status, stackNum, isEnableReleased);
  if (!param) return {};
  // The lambda holds its own copy of the parameters, since the table outlives this call.
  return {{RixDef::Battle::GetDebuffEventId(status), [param] { return *param; }}};
}

/// Normal attacks may give an ailment to their targets.
class DebuffStatusAttackBase : public ArmsBase {
 public:
  // The event goes to the target, not to the wearer, and the effect has no limit of uses.
  explicit DebuffStatusAttackBase(const CtorDataBase& data)
      : ArmsBase(Timing::BeforeCommandActive, ServantType::Target, kUseNumInfinity, data) {}
  RegisterEventTable CreateRegisterEventTableDerived() override {
    // The turns of the arms data become the stack number: with a turn of 3, Poison is created with
    // 3 stacks. The flag true lets it be released.
    return CreateDebuffTable(effectType(), effectTurn(), true);
  }
  bool IsEnableActive(BattleUnit&) override {
    // Other kinds of skill don't set it off, even when they deal damage.
    return BattleManager::Instance()->selectedCommandSkillKind() == RixDef::Skill::Kind::ActiveNormal;
  }
  void ActiveDerived(BattleUnit& masterUnit) override {
    // The event is reserved for after the fight and not attached at once. The grant rate of the
    // arms data is the chance passed along.
    RegisterEvents(*this, masterUnit, RegisterType::Reserve, ScenarioTiming::FightAfter, effectGrantRate());
  }
};

/// What the wearer has from the battle's start on.
class WornEffectBase : public ArmsBase {
 public:
  // The wearer is both the master and the one acted on. Derived classes supply a table or replace
  // ActiveDerived.
  explicit WornEffectBase(const CtorDataBase& data)
      : ArmsBase(Timing::BattleStart, ServantType::Self, kUseNumInfinity, data) {}
  bool IsEnableActive(BattleUnit&) override { return true; }
  void ActiveDerived(BattleUnit& masterUnit) override {
    // Attached by force at the full rate, so the grant rate of the arms data plays no part for
    // worn effects.
    RegisterEvents(*this, masterUnit, RegisterType::AttachForce, ScenarioTiming::TurnStart,
                   UnitEventParam::kRndRate100);
  }
};

/// An ailment, which can't be released.
class SelfDebuffStatusBase : public WornEffectBase {
 public:
  using WornEffectBase::WornEffectBase;
  RegisterEventTable CreateRegisterEventTableDerived() override {
    // Unlike the attack family, this ignores the turns of the arms data: the stack number is
    // infinite and the release flag is false.
    return CreateDebuffTable(effectType(), UnitEventParam::kStackNumInfinity, false);
  }
};

/// More from every heal.
class HealUpAlways : public WornEffectBase {
 public:
  using WornEffectBase::WornEffectBase;
  RegisterEventTable CreateRegisterEventTableDerived() override {
    // The lambda captures this, so the table must not be used after the effect is gone. The table
    // is a member of the same effect, which keeps the two together as long as it isn't copied
    // elsewhere.
    return {{EventId::BF_HealUp,
             [this] { return BF_HealUp::Param::Create(UnitEventParam::kStackNumInfinity, effectParam()); }}};
  }
};

/// A head start for the secret gauge.
class SecretGaugeUpStart : public WornEffectBase {
 public:
  using WornEffectBase::WornEffectBase;
  // Needs no event: the table stays empty and the gauge is raised once, on activation, by the rate
  // in the arms data.
  void ActiveDerived(BattleUnit& masterUnit) override { masterUnit.AddSecretGaugeDirectRate(effectParam()); }
};

// Binds the attribute at compile time, so that each element gets a class that can be built from
// CtorDataBase alone, as the class table needs.
template <Attribute attribute>
struct AttributeDamageUp : AttributeDamageUpBase {
  explicit AttributeDamageUp(const CtorDataBase& data) : AttributeDamageUpBase(attribute, data) {}
};

// clang-format off
struct AttributeDamageUp_Fire : AttributeDamageUp<Attribute::Fire> { using AttributeDamageUp::AttributeDamageUp; };
struct AttributeDamageUp_Water : AttributeDamageUp<Attribute::Water> { using AttributeDamageUp::AttributeDamageUp; };
struct AttributeDamageUp_Ground : AttributeDamageUp<Attribute::Ground> { using AttributeDamageUp::AttributeDamageUp; };
struct AttributeDamageUp_Wind : AttributeDamageUp<Attribute::Wind> { using AttributeDamageUp::AttributeDamageUp; };
struct AttributeDamageUp_Shine : AttributeDamageUp<Attribute::Shine> { using AttributeDamageUp::AttributeDamageUp; };
struct AttributeDamageUp_Dark : AttributeDamageUp<Attribute::Dark> { using AttributeDamageUp::AttributeDamageUp; };
// clang-format on

// These differ by their name alone: it tells the ailment.
#define ARMS_AILMENT(Family, Status)        \
  struct Family##_##Status : Family##Base { \
    using Family##Base::Family##Base;       \
  }
// The macro joins the names: this line declares DebuffStatusAttack_Poison, derived from
// DebuffStatusAttackBase with its constructor. The part after the underscore has to match the
// effect type that the class is registered for.
ARMS_AILMENT(DebuffStatusAttack, Poison);
ARMS_AILMENT(DebuffStatusAttack, Sleep);
ARMS_AILMENT(DebuffStatusAttack, Silent);
ARMS_AILMENT(DebuffStatusAttack, Stun);
ARMS_AILMENT(DebuffStatusAttack, Cursed);
ARMS_AILMENT(DebuffStatusAttack, Bleed);
ARMS_AILMENT(DebuffStatusAttack, Stone);
ARMS_AILMENT(DebuffStatusAttack, Numb);
ARMS_AILMENT(DebuffStatusAttack, DeadlyPoison);
ARMS_AILMENT(DebuffStatusAttack, DeadlyInjury);
// The wearer's own ailments follow the same pattern on SelfDebuffStatusBase. There is no Stone in
// this family.
ARMS_AILMENT(SelfDebuffStatus, Poison);
ARMS_AILMENT(SelfDebuffStatus, Sleep);
ARMS_AILMENT(SelfDebuffStatus, Silent);
ARMS_AILMENT(SelfDebuffStatus, Stun);
ARMS_AILMENT(SelfDebuffStatus, Cursed);
ARMS_AILMENT(SelfDebuffStatus, Bleed);
ARMS_AILMENT(SelfDebuffStatus, Numb);
ARMS_AILMENT(SelfDebuffStatus, DeadlyPoison);
ARMS_AILMENT(SelfDebuffStatus, DeadlyInjury);
#undef ARMS_AILMENT

}  // namespace

// The classes above are local to this file, so this is where they become reachable. A new effect
// has to be listed here as well as declared.
void AddArmsEffects(ArmsClasses& classes) {
  classes.Add<AttributeDamageUp_Fire, AttributeDamageUp_Water, AttributeDamageUp_Ground, AttributeDamageUp_Wind,
              AttributeDamageUp_Shine, AttributeDamageUp_Dark, HealUpAlways, SecretGaugeUpStart>();
  classes.Add<DebuffStatusAttack_Poison, DebuffStatusAttack_Sleep, DebuffStatusAttack_Silent, DebuffStatusAttack_Stun,
              DebuffStatusAttack_Cursed, DebuffStatusAttack_Bleed, DebuffStatusAttack_Stone, DebuffStatusAttack_Numb,
              DebuffStatusAttack_DeadlyPoison, DebuffStatusAttack_DeadlyInjury>();
  classes.Add<SelfDebuffStatus_Poison, SelfDebuffStatus_Sleep, SelfDebuffStatus_Silent, SelfDebuffStatus_Stun,
              SelfDebuffStatus_Cursed, SelfDebuffStatus_Bleed, SelfDebuffStatus_Numb, SelfDebuffStatus_DeadlyPoison,
              SelfDebuffStatus_DeadlyInjury>();
}

}  // namespace Tessmoor::Rix::Battle
