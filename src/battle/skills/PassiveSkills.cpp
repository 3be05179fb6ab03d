// Passive skills: those that change stats, those that attach events, and those with a logic of their own.
#include "battle/events/Barriers.h"
#include "battle/events/Bombers.h"
#include "battle/events/DamageModifiers.h"
#include "battle/events/RateModifiers.h"
#include "battle/events/StatChanges.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/Saturated.h"
#include "battle/skills/Families.h"
#include "battle/skills/PassiveSkillBase.h"
#include "battle/skills/SkillPlan.h"

namespace Tessmoor::Rix::Battle {
namespace {

using enum SkillValue;
using RixDef::Battle::EffectKind;
using RixDef::Unit::ParamBit;
using RixDef::Unit::ParamKind;
using SkillParam::ActiveTrigger;
using SkillParam::ServantOption;
using TextKind = IconEffectKind::TextKind;
constexpr auto kConfirmed = AnimationScenario::ReserveStatus::Confirmed;
constexpr int32_t kNeighbours = 1;

BattleUnitManager& UnitManager() { return *BattleUnitManager::Instance(); }
BattleAnimationManager& Scenarios() { return *BattleAnimationManager::Instance(); }

/// Who has fallen in this turn is still selected, but gets nothing more: who rises again is only seen to do so after
/// it. Without anybody else nothing is announced.
Units Standing(Units units) {
  // The list is taken by value, so the caller's own selection keeps its fallen units.
  std::erase_if(units, [](const BattleUnit* unit) { return unit->IsDead() || unit->IsRevive() || unit->IsEscaped(); });
  return units;
}

/// When a passive skill fires and how often.
struct Firing {
  Timing timing;
  int32_t useNum = SkillBase::kUseNumInfinity;
  int32_t range = 0;  // a Range of the level goes first
  ActiveTrigger trigger = ActiveTrigger::Master;
};

class PassiveSkill : public PlannedSkill<PassiveSkillBase> {
 public:
  // Timing, trigger, uses and range are members of base classes, so they are assigned in the body
  // once the bases have been built from the data and the plan.
  PassiveSkill(const CtorDataBase& data, const Firing& firing, SkillPlan plan) : PlannedSkill(data, std::move(plan)) {
    m_ActiveTiming = firing.timing;
    activeTrigger = firing.trigger;
    useNum = firing.useNum;
    SkillRange() = Values().Has(Range) ? Values()[Range] : firing.range;
  }
};

// --- stats ---

std::vector<ParamKind> StatsOf(ParamBit bits) {
  std::vector<ParamKind> stats;
  for (int stat = 0; stat < RixDef::Unit::ParamKindRange::Nr; ++stat) {
    // Bit n stands for the stat with number n: bits 0 and 2 give stats 0 and 2, in rising order.
    if (int(bits) >> stat & 1) stats.push_back(ParamKind(stat));
  }
  return stats;
}

/// Takes `times` raises back. The HP have to fit into the new maximum.
void LowerStats(BattleUnit& unit, ParamBit bits, int32_t up, int32_t times) {
  for (ParamKind stat : StatsOf(bits)) {
    // Each raise was a call of its own and is taken back by a call of its own: three raises of 10
    // need three reciprocals of 10, not one of 30. With `times` at 0 no stat is lowered.
    for (int32_t i = 0; i < times; ++i) unit.SetPercentParamDeltaReciprocal(stat, up);
    if (stat == ParamKind::Hp) unit.SetCurrentHp(BattleUnit::ClampCurrentHp(unit.CurrentHp(), unit.Hp()));
  }
}

/// Raises stats as soon as its owner is on the field.
class PS_StatusUpBase : public PassiveSkill {
 public:
  PS_StatusUpBase(const CtorDataBase& data, ParamBit paramBit)
      : PassiveSkill(data, {Timing::UnitAppear}, {{Amount}}), m_ParamBit(paramBit) {}
  void Active(BattleUnit& unit, const Units& servants) override {
    const int32_t up = Values()[Amount];
    // The firing sets no limit of uses, so the skill can fire again when its owner appears again.
    // This tells the first time from the later ones.
    const bool isFirst = totalActiveNum() == 0;
    for (ParamKind stat : StatsOf(m_ParamBit)) {
      for (BattleUnit* servant : servants) {
        // The first time, the current HP go up along with the maximum. Later the HP are raised
        // like the other stats, so that firing again doesn't hand out current HP a second time.
        if (stat == ParamKind::Hp && isFirst) {
          servant->SetPercentHpDeltaWithCurrentHp(up);
        } else {
          servant->SetPercentParamDelta(stat, up);
        }
      }
    }
    // The stats above are set on each firing, but the raise is announced on the first one alone.
    if (!isFirst) return;
    Scenarios().ReflectStatusUpNoIconScenario(ScenarioTiming::TurnStart, kConfirmed, *this, &unit, m_ParamBit, {&unit});
  }
  /// A second ban finds nothing left to take.
  void InvalidateDerived(BattleUnit& unit) override {
    // At most one raise is taken back, however often the skill has fired: a count of 3 gives 1, a
    // count of 0 gives 0. InvalidateMain clears the count right after this call, which is why a
    // second one lowers nothing.
    LowerStats(unit, m_ParamBit, Values()[Amount], std::min(activeNum(), 1));
  }

 private:
  ParamBit m_ParamBit;
};

/// Raises an attack in every turn that finds its owner unhurt.
class PS_StatusUpByHpFullBase : public PassiveSkill {
 public:
  PS_StatusUpByHpFullBase(const CtorDataBase& data, ParamBit paramBit)
      : PassiveSkill(data, {Timing::EveryTurnStart}, {{Amount}}), m_ParamBit(paramBit) {}
  bool IsEnableActive(BattleUnit& unit) override { return unit.CurrentHp() >= unit.Hp(); }
  void Active(BattleUnit& unit, const Units&) override {
    // This is a delta for the turn, set anew at each turn start while the HP are full. That's why
    // the class has no InvalidateDerived of its own.
    for (ParamKind stat : StatsOf(m_ParamBit)) unit.SetTurnPercentParamDelta(stat, Values()[Amount]);
    // The exchange sets the flag and returns its old value, so the first firing goes on to the
    // announcement and those that follow end here.
    if (std::exchange(m_IsHitDirection, true)) return;
    Scenarios().ReflectStatusUpNoIconScenario(ScenarioTiming::TurnStart, kConfirmed, *this, &unit, m_ParamBit, {&unit});
  }
  // Clearing the flag lets the raise be announced again the next time it sets in.
  void ActiveDisableDerived(BattleUnit&) override { m_IsHitDirection = false; }

 private:
  ParamBit m_ParamBit;
  bool m_IsHitDirection = false;  // shown once as long as it goes on
};

/// Raises a stat for every ally that falls, until its owner falls too.
class PS_StatusUpByMemberDeadBase : public PassiveSkill {
 public:
  PS_StatusUpByMemberDeadBase(const CtorDataBase& data, ParamBit paramBit)
      : PassiveSkill(data, {.timing = Timing::Dead, .trigger = ActiveTrigger::MasterMember}, {{Amount}}),
        m_ParamBit(paramBit) {}
  bool IsEnableActive(BattleUnit& unit) override {
    // A petrified owner gets no raise. The fallen aren't entered in m_Counted either, as that
    // happens in Active, so they can still count if a later check finds them.
    if (unit.ExistsEvent(EventId::DBF_Stone)) return false;
    // The list is kept for Active, which relies on this check having run just before it.
    m_DeadMemberUnits = UnitManager().GetNowIncompleteDeadUnits(unit.unitType);
    // A turn can have two rounds of deaths, and the second finds those of the first again.
    std::erase_if(m_DeadMemberUnits, [this](const BattleUnit* member) {
      // Members that have been revived are left out, and so are those already counted. m_Counted
      // isn't emptied anywhere in the class, so a member brings one raise at most.
      return member->isHaveRevived() || std::ranges::count(m_Counted, member);
    });
    return !m_DeadMemberUnits.empty();
  }
  void Active(BattleUnit& unit, const Units&) override {
    for (BattleUnit* member : m_DeadMemberUnits) {
      m_Counted.push_back(member);
      // This counts falls, not stats. Two falls with an Amount of 10 make it 2, and each stat in
      // the mask has then been raised twice by 10.
      ++upNum();
      for (ParamKind stat : StatsOf(m_ParamBit)) unit.SetPercentParamDelta(stat, Values()[Amount]);
    }
    Scenarios().ReflectStatusUpNoIconScenario(ScenarioTiming::TurnEnd, kConfirmed, *this, &unit, m_ParamBit, {&unit});
  }
  void InvalidateDerived(BattleUnit& unit) override {
    // The count is zeroed as it's read, so a second call, say a ban followed by the owner's death,
    // takes nothing more away.
    LowerStats(unit, m_ParamBit, Values()[Amount], std::exchange(upNum(), 0));
  }
  // Going through InvalidateMain applies its check of the target kind and clears the count of
  // activations too.
  void DeadDerived(BattleUnit& unit) override { InvalidateMain(unit); }

 private:
  // The count lives in slot 0 of the entity's work array and not in this object. Any other use of
  // that slot by this skill would make LowerStats take back the wrong number of raises.
  int32_t& upNum() const { return EntityWork().intArray[0]; }  // raises that are in force

  ParamBit m_ParamBit;
  Units m_DeadMemberUnits;
  Units m_Counted;
};

// --- events ---

/// Attaches events to the units in its reach.
class PS_EventBase : public PassiveSkill {
 public:
  // Decides what InvalidateDerived does: Keeps leaves the attached events in place, Cancels calls
  // CancelEvent for the owner.
  enum class Invalidate { Keeps, Cancels };

  PS_EventBase(const CtorDataBase& data, const Firing& firing, SkillPlan plan, ScenarioTiming shown,
               Invalidate invalidate)
      : PassiveSkill(data, firing, std::move(plan)), m_Shown(shown), m_Invalidate(invalidate) {}
  void Active(BattleUnit& unit, const Units& servants) override { RegisterPlanned(m_Shown, unit, Standing(servants)); }
  void InvalidateDerived(BattleUnit& unit) override {
    if (m_Invalidate == Invalidate::Cancels) CancelEvent(unit, unit);
  }

 private:
  ScenarioTiming m_Shown;
  Invalidate m_Invalidate;
};

/// Its owner always carries a bomb.
class PS_DamageToPassActTurnBase : public PassiveSkill {
 public:
  // The same id goes into the plan and into m_BomberDamageId, so the check in IsEnableActive looks
  // for the very event that Active attaches.
  PS_DamageToPassActTurnBase(const CtorDataBase& data, EventId bomberDamageId)
      : PassiveSkill(
            data, {Timing::EveryTurnStart},
            {{StackNum, Range, Damage}, AtOnce({EventOf<OTH_BomberBase>(bomberDamageId, StackNum, Range, Damage)})}),
        m_BomberDamageId(bomberDamageId) {}
  // Asked at every turn start: bombs of this kind don't pile up, and a new one follows once the
  // old one is gone.
  bool IsEnableActive(BattleUnit& unit) override { return !unit.ExistsEvent(m_BomberDamageId); }
  // The plan hands Range to the bomb, but the PassiveSkill constructor also takes it as the reach
  // of the skill. Naming the owner here keeps the bomb off any others among the servants.
  void Active(BattleUnit& unit, const Units&) override { RegisterPlanned(ScenarioTiming::FightAfter, unit, {&unit}); }
  void InvalidateDerived(BattleUnit& unit) override { unit.RemoveEvent(registerEventTags()); }

 private:
  EventId m_BomberDamageId;
};

/// Hits harder where the target has much of its HP left.
class PS_DamageUpByRivalHpBase : public PassiveSkill {
 public:
  // The member pointer selects the kind of damage that the command must deal. Damage is a bonus,
  // and adding 100 makes it a full rate: 30 becomes 130.
  PS_DamageUpByRivalHpBase(const CtorDataBase& data, bool (Data::SkillCommon::*isDamage)() const)
      : PassiveSkill(data, {Timing::BeforeCommandActive},
                     {{Hp, Damage}, AtOnce({Event<OTH_FinalDamageRateChange>(Damage + 100)})}),
        m_IsDamage(isDamage) {}
  bool IsEnableActive(BattleUnit&) override {
    // Without a selected command the pointer is null and the skill stays out.
    const Data::ActiveSkill* command = BattleManager::Instance()->selectedCommandSkill();
    return command && command->IsAttackCategory() && (command->*m_IsDamage)();
  }
  void Active(BattleUnit& unit, const Units& servants) override {
    bool isAny = false;
    // The loop walks a list of its own, so registering events can't disturb it.
    for (BattleUnit* target : Units(BattleManager::Instance()->GetTargetUnitAll())) {
      // The product is formed in 64 bits because 30,000,000 HP times 100 no longer fit into 32.
      // The maximum counts as at least 1 to avoid dividing by zero. The division cuts off: 799 of
      // 1000 is 79 and misses a threshold of 80, while 800 meets it.
      if (int64_t(target->CurrentHp()) * 100 / std::max(target->Hp(), 1) < Values()[Hp]) continue;
      // The event goes to the target and not to the attacker, so other targets of the same command
      // don't share the bonus.
      RegisterPlanned(ScenarioTiming::FightAfter, unit, {target});
      isAny = true;
    }
    if (isAny) Scenarios().ReflectGiveDamageUp(*this, kConfirmed, &unit, servants);
  }

 private:
  bool (Data::SkillCommon::*m_IsDamage)() const;
};

/// Its owner's normal attack lowers stats. One draw decides for all of them.
class PS_ReduceStatusRivalByNormalAtkBase : public PassiveSkill {
 public:
  PS_ReduceStatusRivalByNormalAtkBase(const CtorDataBase& data, const SkillEvents& events)
      : PassiveSkill(data, {Timing::HpReflectedActive}, {{StackNum, Rate, Amount}, events}) {}
  bool IsEnableActive(BattleUnit&) override { return IsNomalSkillAttack(); }
  void Active(BattleUnit& unit, const Units&) override {
    Units targets = Standing(BattleManager::Instance()->GetTargetUnitAll());
    int32_t rate = Values()[Rate];
    // The first event is tried with the level's Rate, and whoever it misses leaves the list. The
    // rate is then 100, so the later events follow without a draw of their own. If the first one
    // lands on one target of three, the second is tried on that one alone.
    for (const auto& entry : registerEventTable()) {
      // The predicate attaches the event while it filters. std::erase_if asks once for each
      // element, so no target is drawn for twice. Each call names one target, hence the result at
      // index 0.
      std::erase_if(targets, [&](BattleUnit* target) {
        return !RegisterEvent(entry, RegisterType::AttachForce, ScenarioTiming::FightAfter, unit, {target}, rate)[0];
      });
      rate = UnitEventParam::kRndRate100;
    }
  }
  void InvalidateDerived(BattleUnit& unit) override { CancelEvent(unit, unit); }
};

// --- with a logic of their own ---

/// Its owner's debuffs land more often.
class PS2001001_GiveDebuffRateUp : public PassiveSkill {
 public:
  explicit PS2001001_GiveDebuffRateUp(const CtorDataBase& data)
      : PassiveSkill(data, {Timing::BeforeCommandActive}, {{Amount}}) {}
  void Active(BattleUnit& unit, const Units& servants) override {
    for (BattleUnit* servant : servants) {
      const ReserveEventData event{
          .id = EventId::OTH_GiveEventRateChange,
          .eventParam = OTH_GiveEventRateChange::Param::Create(1, Values()[Amount], UnitEventParam::DebuffIds())};
      // Each servant gets a copy of its own, so no two units share one reserve object. The rate of
      // 100 leaves nothing to chance.
      servant->AttachEventForce(std::make_shared<ReserveEventData>(event), &unit, UnitEventParam::kRndRate100);
    }
  }
};

/// Heals, each unit by its own amount.
class PS_HealBase : public PassiveSkill {
 public:
  using PassiveSkill::PassiveSkill;

 protected:
  // `healOf` gives the amount for one unit. It's called once for each unit in `healed`, in that
  // order, so the two lists handed to the scenario match index by index.
  void Heal(BattleUnit& unit, const Units& servants, ScenarioTiming shown, auto&& healOf) {
    // What passive skills do at a turn's end comes before the heals, but hasn't reached the HP yet.
    auto hpOf = [](const BattleUnit* servant) {
      // A unit with 100 HP and 30 of such damage outstanding counts as having 70.
      return servant->CurrentHp() -
             BattleManager::Instance()->GetDamageSum(servant->UniqueTag(), RixDef::Battle::DamageKind::PassiveSkill);
    };
    Units healed = Standing(servants);
    // Whoever that damage brings to 0 or below gets no heal, so a heal can't undo a fall that is
    // already settled.
    std::erase_if(healed, [&](const BattleUnit* servant) { return hpOf(servant) <= 0; });
    std::vector<int32_t> heals;
    for (BattleUnit* servant : healed) {
      heals.push_back(healOf(*servant));
      // The heal is recorded for units at full HP as well; whether anyone needs it matters just
      // for the announcement below.
      AddSkillHealData(unit, *servant, float(heals.back()));
    }
    // One unit below its maximum is enough to show the heal for the whole list. If nobody is, or
    // the list is empty, none_of is true and nothing is shown.
    if (std::ranges::none_of(healed, [&](const BattleUnit* servant) { return hpOf(servant) < servant->Hp(); })) return;
    Scenarios().ReflectHealOnlyScenario(shown, kConfirmed, EffectKind::CommonHeal, *this, TextKind::Heal, &unit, healed,
                                        heals);
  }
};

/// Heals its hurt owner at the start of its turn.
class PS2002401_HealBySelfTurn : public PS_HealBase {
 public:
  explicit PS2002401_HealBySelfTurn(const CtorDataBase& data) : PS_HealBase(data, {Timing::SelfTurnStart}, {{Hp}}) {}
  bool IsNoError() override { return true; }
  bool IsEnableActive(BattleUnit& unit) override { return unit.CurrentHp() < unit.Hp(); }
  void Active(BattleUnit& unit, const Units& servants) override {
    Heal(unit, servants, ScenarioTiming::TurnStart, [this](const BattleUnit& servant) {
      // The level's Hp is a percentage, so 15 goes in as a rate of 0.15, applied to each servant
      // separately.
      return HealCalculate::CalculateFinalHealHpRate(servant, float(Values()[Hp]) / 100).heal;
    });
  }
};

/// Heals its owner by a share of the hardest hit of its attack.
class PS2002501_HealByAttack : public PS_HealBase {
 public:
  explicit PS2002501_HealByAttack(const CtorDataBase& data)
      : PS_HealBase(data, {Timing::SelfAfterBuffProcess}, {{Damage}}) {}
  bool IsEnableActive(BattleUnit& unit) override {
    BattleManager& battle = *BattleManager::Instance();
    const Data::ActiveSkill* command = battle.selectedCommandSkill();
    if (!command || !command->IsAttackCategory() || unit.CurrentHp() >= unit.Hp()) return false;
    // The check also finds the figure that Active heals by. It starts from 0 each time, or a
    // harder attack from an earlier turn would still count.
    m_MaxDamage = 0;
    for (const BattleUnit* rival : UnitManager().GetRivalAllUnits(unit)) {
      // Several hits on one rival add up in its sum, but rivals aren't added together: sums of 300
      // and 500 give 500, and a Damage of 20 then heals 100.
      m_MaxDamage =
          std::max(m_MaxDamage, battle.GetDamageSum(rival->UniqueTag(), RixDef::Battle::DamageKind::ActiveSkill));
    }
    return m_MaxDamage > 0;
  }
  void Active(BattleUnit& unit, const Units&) override {
    Heal(unit, {&unit}, ScenarioTiming::FightAfter,
         [this](const BattleUnit&) { return Saturated::WholePercent(m_MaxDamage, Values()[Damage]); });
  }

 private:
  int32_t m_MaxDamage = 0;
};

/// Heals its owner and those beside it when the owner is hurt.
class PS2003806_HealHpRateByDamageRange : public PS_HealBase {
 public:
  explicit PS2003806_HealHpRateByDamageRange(const CtorDataBase& data)
      : PS_HealBase(data, {.timing = Timing::Damaged, .range = kNeighbours}, {{Hp}}) {}
  void Active(BattleUnit& unit, const Units& servants) override {
    // The share is taken from the owner's maximum HP, before any unit is healed. With 1000 HP and
    // 10 percent, each neighbour's heal starts from 100, whatever its own maximum.
    const int32_t amount = Saturated::RoundUp(Saturated::Percent(unit.Hp(), Values()[Hp]));
    Heal(unit, servants, ScenarioTiming::TurnEnd,
         [amount](const BattleUnit& servant) { return HealCalculate::CalculateFinalDirect(servant, amount).heal; });
  }
};

/// Some act earlier.
class PS_DecreaseWaitBase : public PassiveSkill {
 public:
  PS_DecreaseWaitBase(const CtorDataBase& data, const Firing& firing, ScenarioTiming shown)
      : PassiveSkill(data, firing, {{Amount}}), m_Shown(shown) {}
  /// Once for each fall, also in a turn with two rounds of deaths.
  bool IsEnableActive(BattleUnit&) override { return m_ActiveTurn != BattleManager::Instance()->nowTurnNum(); }
  void Active(BattleUnit& unit, const Units& servants) override {
    // The turn is noted even if nobody is left standing, so IsEnableActive refuses a second firing
    // in the same turn.
    m_ActiveTurn = BattleManager::Instance()->nowTurnNum();
    const Units hurried = Standing(servants);
    for (const BattleUnit* servant : hurried) {
      BattleManager::Instance()->DecreaseWait(servant->UniqueTag(), Values()[Amount]);
    }
    if (!hurried.empty()) Scenarios().ReflectDecreaseWait(m_Shown, kConfirmed, *this, &unit, hurried);
  }

 private:
  ScenarioTiming m_Shown;
  int32_t m_ActiveTurn = -1;
};

/// Brings its owner back, once.
class PS2003901_Revive : public PassiveSkill {
 public:
  // The 1 is the number of uses. ServantOption::Dead asks for fallen units, as the owner is one of
  // them when this fires.
  explicit PS2003901_Revive(const CtorDataBase& data)
      : PassiveSkill(data, {Timing::Dead, 1}, {.values = {Hp}, .servantOption = ServantOption::Dead}) {}
  void Active(BattleUnit& unit, const Units& servants) override {
    // The servants aren't passed through Standing, which would drop the very unit that is to come
    // back.
    UnitManager().Revive(ScenarioTiming::TurnEndRevive, *this, unit, servants, Values()[Hp]);
  }
};

/// Its owner's end shortens the recasts of its side.
class PS2004507_DecreaseRecastBySelfDead : public PassiveSkill {
 public:
  explicit PS2004507_DecreaseRecastBySelfDead(const CtorDataBase& data)
      : PassiveSkill(data, {Timing::Dead, 1},
                     {{Amount}, {}, {&BattleUnitManager::DecreaseRecastAll, DecreaseRecastAllData::Create}}) {}
  void Active(BattleUnit& unit, const Units& servants) override {
    // Active calls the direct effect itself, since no steps are walked here. Standing leaves out
    // the fallen owner if it is among the servants.
    AffectedUnitFunc(ScenarioTiming::TurnEnd, unit, Standing(servants));
  }
};

void AddStatSkills(SkillClasses& classes) {
  using enum SkillParam::TypeId;
  using Bit = ParamBit;
  using Types = std::initializer_list<std::pair<SkillParam::TypeId, ParamBit>>;
  // The skills differ in their mask alone. A mask of two bits raises both stats by the same
  // Amount.
  for (auto [id, stats] : Types{{PS2000101_HpMaxUp, Bit::Hp},
                                {PS2000201_PatkUp, Bit::Patk},
                                {PS2000301_PdefUp, Bit::Pdef},
                                {PS2000401_MatkUp, Bit::Matk},
                                {PS2000501_MdefUp, Bit::Mdef},
                                {PS2000601_AgiUp, Bit::Agi},
                                {PS2000701_AllStatusUp, RixDef::Unit::kParamBitStatusWithoutMove},
                                {PS2000801_PatkPdefUp, Bit::Patk | Bit::Pdef},
                                {PS2000901_MatkMdefUp, Bit::Matk | Bit::Mdef}}) {
    classes.AddShared<PS_StatusUpBase>({id}, stats);
  }
  for (auto [id, stat] : Types{{PS2001101_HpMaxUpByMemberDead, Bit::Hp},
                               {PS2001201_PatkUpByMemberDead, Bit::Patk},
                               {PS2001301_PdefUpByMemberDead, Bit::Pdef},
                               {PS2001401_MatkUpByMemberDead, Bit::Matk},
                               {PS2001501_MdefUpByMemberDead, Bit::Mdef}}) {
    classes.AddShared<PS_StatusUpByMemberDeadBase>({id}, stat);
  }
  classes.AddShared<PS_StatusUpByHpFullBase>({PS2001601_PatkUpByHpFull}, Bit::Patk);
  classes.AddShared<PS_StatusUpByHpFullBase>({PS2001701_MatkUpByHpFull}, Bit::Matk);
}

void AddEventSkills(SkillClasses& classes) {
  using enum SkillParam::TypeId;
  using enum PS_EventBase::Invalidate;
  auto add = [&](SkillParam::TypeId id, const Firing& firing, const SkillPlan& plan, ScenarioTiming shown,
                 PS_EventBase::Invalidate invalidate) {
    classes.AddShared<PS_EventBase>({id}, firing, plan, shown, invalidate);
  };
  const Firing kill{Timing::Kill};
  // The firing has no limit of uses, so each kill can attach the event again, and invalidating the
  // skill cancels it.
  auto killed = [&](SkillParam::TypeId id, const SkillEvent& buff) {
    add(id, kill, {{StackNum, Amount}, AtOnce({buff})}, ScenarioTiming::FightAfter, Cancels);
  };
  killed(PS2001801_PatkUpByRivalDead, Event<BF_PatkUp>(StackNum, Amount));
  killed(PS2001901_MatkUpByRivalDead, Event<BF_MatkUp>(StackNum, Amount));

  // One use, at the owner's own fall. The plans below name no Range, which is why the firing
  // brings one. Keeps lets the allies hold on to what they got.
  const Firing dead{Timing::Dead, 1, kNeighbours};
  auto died = [&](SkillParam::TypeId id, const SkillEvent& buff) {
    add(id, dead, {{StackNum, Amount}, AtOnce({buff})}, ScenarioTiming::TurnEnd, Keeps);
  };
  died(PS2004006_PatkUpRangeBySelfDead, Event<BF_PatkUp>(StackNum, Amount));
  died(PS2004106_PdefUpRangeBySelfDead, Event<BF_PdefUp>(StackNum, Amount));
  died(PS2004206_MatkUpRangeBySelfDead, Event<BF_MatkUp>(StackNum, Amount));
  died(PS2004306_MdefUpRangeBySelfDead, Event<BF_MdefUp>(StackNum, Amount));

  // There's no range here because the plans that follow name Range and so take their reach from
  // the level.
  const Firing turnEnd{Timing::SelfTurnEnd};
  auto atTurnEnd = [&](SkillParam::TypeId id, const SkillPlan& plan) {
    add(id, turnEnd, plan, ScenarioTiming::TurnEnd, Cancels);
  };
  atTurnEnd(PS2002906_TurnEndMoveUpRateRange,
            {{Rate, Range, StackNum, Amount}, AtOnce({Event<BF_MoveUp>(StackNum, Amount)})});
  atTurnEnd(
      PS2003006_TurnEndPatkMatkUpRange,
      {{Range, StackNum, Amount}, AtOnce({Event<BF_PatkUp>(StackNum, Amount), Event<BF_MatkUp>(StackNum, Amount)})});
  atTurnEnd(
      PS2003106_TurnEndPdefMdefUpRange,
      {{Range, StackNum, Amount}, AtOnce({Event<BF_PdefUp>(StackNum, Amount), Event<BF_MdefUp>(StackNum, Amount)})});
  atTurnEnd(PS2003206_TurnEndPatkDamageBarrierRange,
            {{Rate, Range, StackNum}, AtOnce({Event<BF_PatkBarrier>(StackNum)})});
  atTurnEnd(PS2003306_TurnEndMatkDamageBarrierRange,
            {{Rate, Range, StackNum}, AtOnce({Event<BF_MatkBarrier>(StackNum)})});
  atTurnEnd(
      PS2003503_TurnEndPatkMatkDownRange,
      {{Range, StackNum, Amount}, {Event<DBF_PatkDown>(StackNum, Amount), Event<DBF_MatkDown>(StackNum, Amount)}});
  atTurnEnd(
      PS2003603_TurnEndPdefMdefDownRange,
      {{Range, StackNum, Amount}, {Event<DBF_PdefDown>(StackNum, Amount), Event<DBF_MdefDown>(StackNum, Amount)}});
  // It can't go through atTurnEnd, as it is shown at FightAfter; timing and invalidation are the
  // same.
  add(PS2003406_TurnEndResistAbnormalStatusRange, turnEnd,
      {{Rate, Range, StackNum}, AtOnce({Event<BF_DebuffBarrier>(StackNum)})}, ScenarioTiming::FightAfter, Cancels);

  // An Amount of 15 is stored as 85, the percentage of damage that still comes through and that
  // CalcDamageRate multiplies in. One use with an infinite stack number suffices, as the event
  // isn't meant to run out.
  add(PS2003701_ReduceDamage, {Timing::UnitAppear, 1},
      {{Amount}, AtOnce({Event<BF_ReceiveDamageDown>(UnitEventParam::kStackNumInfinity, 100 - Amount, false)})},
      ScenarioTiming::TurnStart, Keeps);

  classes.AddShared<PS_DamageToPassActTurnBase>({PS2002703_PatkDamageToPassActTurn}, EventId::OTH_BomberPdamage);
  classes.AddShared<PS_DamageToPassActTurnBase>({PS2002803_MatkDamageToPassActTurn}, EventId::OTH_BomberMdamage);
  classes.AddShared<PS_DamageUpByRivalHpBase>({PS2002001_PatkDamageUpByRivalHp}, &Data::SkillCommon::IsPatkDamage);
  classes.AddShared<PS_DamageUpByRivalHpBase>({PS2002101_MatkDamageUpByRivalHp}, &Data::SkillCommon::IsMatkDamage);
  // The order of the events matters: the first is the one drawn with Rate, and the second goes to
  // whoever the first has hit.
  classes.AddShared<PS_ReduceStatusRivalByNormalAtkBase>(
      {PS2002201_ReducePatkMatkRivalByNormalAtk},
      SkillEvents{Event<DBF_PatkDown>(StackNum, Amount), Event<DBF_MatkDown>(StackNum, Amount)});
  classes.AddShared<PS_ReduceStatusRivalByNormalAtkBase>(
      {PS2002301_ReducePdefMdefRivalByNormalAtk},
      SkillEvents{Event<DBF_PdefDown>(StackNum, Amount), Event<DBF_MdefDown>(StackNum, Amount)});
}

}  // namespace

void AddPassiveSkills(SkillClasses& classes) {
  AddStatSkills(classes);
  AddEventSkills(classes);
  // These are added by type and have to stand above the using declaration, after which their names
  // would mean enumerators.
  classes.Add<PS2001001_GiveDebuffRateUp, PS2002401_HealBySelfTurn, PS2002501_HealByAttack,
              PS2003806_HealHpRateByDamageRange, PS2003901_Revive, PS2004507_DecreaseRecastBySelfDead>();
  using enum SkillParam::TypeId;  // hides the classes
  classes.AddShared<PS_DecreaseWaitBase>({PS2002601_ReduceWaitInBattleStart}, Firing{Timing::BattleStart, 1},
                                         ScenarioTiming::TurnStart);
  // Unlike the one above, this firing has no limit of uses. The turn kept in m_ActiveTurn is what
  // holds it to one firing a turn.
  classes.AddShared<PS_DecreaseWaitBase>({PS2004406_DecreaseWaitRagngeBySelfDead},
                                         Firing{.timing = Timing::Dead, .range = kNeighbours}, ScenarioTiming::TurnEnd);
}

}  // namespace Tessmoor::Rix::Battle
