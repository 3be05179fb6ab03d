// Command skills with a logic of their own.
#include <charconv>

#include "battle/events/DamageModifiers.h"
#include "battle/events/Drain.h"
#include "battle/events/ExtraTurns.h"
#include "battle/events/PlacedMapEffects.h"
#include "battle/events/StatChanges.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/Saturated.h"
#include "battle/skills/CommandSkillBase.h"
#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {
namespace {

using enum SkillValue;
using DamageCritical = DamageCalculate::CriticalKind;
using HealCritical = HealCalculate::CriticalKind;
using SkillParam::ServantOption;
using Step = SkillPlan::Step;

// Dereferences the instance at once, so it may be called only while a battle field exists.
BattleFieldManager& Field() { return *BattleFieldManager::Instance(); }

// --- damage ---

/// Pushes the targets away from its user.
class AS_DamageThrustAwayBase : public DamageSkill {
 public:
  explicit AS_DamageThrustAwayBase(const CtorDataBase& data) : DamageSkill(data, {{Damage}}) {}
  void Active(BattleUnit& unit, const Units& targets) override {
    // The strike comes first and the push second. The user's position is looked up after the
    // strike, and it is the point from which the targets are pushed.
    DamageSkill::Active(unit, targets);
    ThrustAwayAdd(Field().GetUnitPos(unit), targets);
  }
};

/// Strikes with a share of the user's maximum HP in place of the attack.
class AS_DamageByHp : public DamageSkill {
 public:
  explicit AS_DamageByHp(const CtorDataBase& data) : DamageSkill(data, {{Hp}}) {}
  // Uses the maximum HP, so wounds do not weaken the skill: with 2000 HP and a value of 15 the
  // base is 300.
  std::optional<int32_t> GetAttackBase(const BattleUnit& unit) const override {
    return Saturated::WholePercent(unit.Hp(), Values()[Hp]);
  }
  void Active(BattleUnit& unit, const Units& targets) override {
    // The override above gives a value in every case, which is why the optional can be
    // dereferenced without a test.
    const ReserveEventData data{.id = EventId::OTH_ForceAttackBase,
                                .eventParam = OTH_ForceAttackBase::Param::Create(*GetAttackBase(unit))};
    // Has to come before the strike, so that the forced base is already on the user when the
    // damage is worked out. The full rate leaves the attachment out of chance.
    unit.AttachEventForce(std::make_shared<ReserveEventData>(data), &unit, UnitEventParam::kRndRate100);
    DamageSkill::Active(unit, targets);
  }
};

/// Grows with a number of events. The level has a damage for one event, for two and so on; the last is for more too.
class AS_AtkUpByEventNum : public DamageSkill {
 public:
  // The list of values is empty because their number differs from skill to skill; they are read by
  // index instead.
  explicit AS_AtkUpByEventNum(const CtorDataBase& data) : DamageSkill(data, {}) {}
  bool IsNoError() override { return true; }  // any number of values will do

 protected:
  float GetRate(int32_t eventNum) const {
    // With the values 120, 150 and 200, one event gives index 0 and a rate of 1.2, two give 1.5,
    // and five are held to index 2 and give 2. Without events the rate is 1, which leaves the
    // damage unchanged.
    return eventNum < 1 ? 1 : float(EffectValue(std::min(eventNum, EffectValueLength()) - 1)) / 100;
  }
};
// Counts the buffs on the user, so the rate is the same for every target of a strike.
class AS_AtkUpByBuffNumBase : public AS_AtkUpByEventNum {
 public:
  using AS_AtkUpByEventNum::AS_AtkUpByEventNum;
  float GetDamageRate(BattleUnit& unit, BattleUnit&) override { return GetRate(unit.HasCountEvent(EventKind::Buff)); }
  /// With the present rate in place of the first.
  std::string GetDescription(BattleUnit& unit) override {
    // Writes the shortest digits that still give the same float, so 150 percent reads "1.5" and
    // 200 percent reads "2". The description must spell its rate the same way, or nothing is
    // replaced.
    auto text = [](float rate) {
      char digits[32];
      return std::string(digits, std::to_chars(digits, std::end(digits), rate).ptr);
    };
    // The rate for one buff is the text to look for. Without buffs the present rate is 1, so that
    // is what the player then reads.
    const std::string first = text(GetRate(1)), now = text(GetRate(unit.HasCountEvent(EventKind::Buff)));
    std::string description = skillData->GetNowLevelEffect().description;
    // The search goes on behind the inserted text. If "1.2" became "1.25", starting again at the
    // same place would find "1.2" inside it and never end.
    for (size_t at = 0; (at = description.find(first, at)) != description.npos; at += now.size()) {
      description.replace(at, first.size(), now);
    }
    return description;
  }
};
// Counts the debuffs on the target, so in contrast to the buff variant the rate can differ between
// the targets of one strike.
class AS_AtkUpByDebuffNumBase : public AS_AtkUpByEventNum {
 public:
  using AS_AtkUpByEventNum::AS_AtkUpByEventNum;
  float GetDamageRate(BattleUnit&, BattleUnit& target) override {
    return GetRate(target.HasCountEvent(EventKind::Debuff));
  }
};

/// Grows with every cell that the user has moved in this turn.
class AS1005002_PatkDamageByMovedBox : public DamageSkill {
 public:
  explicit AS1005002_PatkDamageByMovedBox(const CtorDataBase& data) : DamageSkill(data, {{Amount}}) {}
  float GetDamageRate(BattleUnit& unit, BattleUnit&) override {
    // Measures from where the turn began to where the user stands now, not along the way taken:
    // going out and back to the start counts as 0.
    int32_t moved = BattleFieldManager::CalcBoxDistance(Field().TurnStartPos(), Field().GetUnitPos(unit));
    // With an Amount of 10 and 3 cells this is (30 + 100) / 100, a rate of 1.3. Without movement
    // it is exactly 1.
    return float(moved * Values()[Amount] + 100) / 100;
  }
};

/// Lets the user act once more after a kill, but not with the same skill.
class AS1005502_PatkPercentDamageBonusReattack : public DamageSkill {
 public:
  // The steps are spelled out so that the HP change comes first and the event then goes to the
  // user instead of the targets.
  explicit AS1005502_PatkPercentDamageBonusReattack(const CtorDataBase& data)
      : DamageSkill(
            data,
            {{Damage}, {Event<OTH_Reattack>(OTH_Reattack::Condition::KillEnemy)}, {}, {Step::Hp, Step::EventsOnUser}}) {
  }
  // Outside a repeated action the skill is free. Within one it is refused only if its own id is
  // that of the skill used before, which prevents an endless chain.
  bool IsEnableActive(BattleUnit&) override {
    const BattleManager& battle = *BattleManager::Instance();
    return !battle.IsReattack() || battle.reattackData().preSkillId != skillData->id;
  }
};

/// Takes a share of the targets' present HP and gives it to the user.
class AS1004302_Drain : public DamageSkill {
 public:
  explicit AS1004302_Drain(const CtorDataBase& data) : DamageSkill(data, {{Hp}, AtOnce({Event<OTH_Drain>()})}) {}
  // Ignores attack, critical and both rates; only the target's present HP and the level's share
  // count.
  DamageResults CalculateTargetUnitDamage(BattleUnit&, const Units& targets, DamageCritical, float, float) override {
    DamageResults results;
    for (const BattleUnit* target : targets) {
      // Rounds up, so a share with a fraction gains a point: 10 percent of 55 HP is 5.5 and takes
      // 6.
      float damage = DamageCalculate::RoundDamage(Saturated::Percent(target->CurrentHp(), Values()[Hp]), 0,
                                                  Utility::RoundKind::Ceiling);
      results.Add(target->UniqueTag(), {.damages = {Saturated::Cut(damage)}});
    }
    return results;
  }
  // Works out the same damage again and adds it up, so that the user gains what the targets lose.
  // This reads their present HP anew, and the two sums agree only if that HP has not changed in
  // between. The critical kind and the zeros are fillers that the override above does not look at.
  HealResults CalculateHeal(BattleUnit& unit, const Units& targets, HealCritical, float, float) override {
    int32_t heal = 0;
    for (const auto& [tag, damage] : CalculateTargetUnitDamage(unit, targets, DamageCritical::AllMiss, 0, 0)) {
      // The sum stops at the limit of the type instead of wrapping round when many large values
      // meet.
      heal = Saturated::Add(heal, damage.damageSum());
    }
    // The only entry belongs to the user; the targets get no heal.
    return {{unit.UniqueTag(), {.heal = heal}}};
  }
};

// --- heals ---

/// Raises the maximum HP and heals what is gained.
class AS_HpUpHealBase : public CommandSkillBase {
 public:
  explicit AS_HpUpHealBase(const CtorDataBase& data)
      : CommandSkillBase(data, {{StackNum, Amount}, AtOnce({Event<BF_HpUp>(StackNum, Amount)})}) {}
  // Measures the gain instead of predicting it. The old maximum is noted as a negative heal, the
  // events are registered, and the new maximum is added: from 1000 to 1200 that gives -1000 + 1200
  // = 200. The scenario must come last, since it needs the finished results.
  void Active(BattleUnit& unit, const Units& targets) override {
    m_HpUpResultDic = {};
    for (const BattleUnit* target : targets) m_HpUpResultDic[target->UniqueTag()].heal = -target->Hp();
    // Has to stand between the two loops, for the difference is made here. A target whose maximum
    // stays the same ends with a heal of 0.
    RegisterPlanned(ScenarioTiming::FightAfter, unit, targets);
    for (const BattleUnit* target : targets) m_HpUpResultDic[target->UniqueTag()].heal += target->Hp();
    ActiveSkillScenarioDamageHeal(unit, targets);
  }
  // Empties the measured results, so that later questions about the heal get an estimate again and
  // not the figures of the last use.
  void ActiveFinish(BattleUnit&) override { m_HpUpResultDic = {}; }
  HealResults CalculateHeal(BattleUnit&, const Units& targets, HealCritical, float, float) override {
    // Measured results win while the skill acts. Otherwise the heal is estimated from the present
    // maximum, rounded up: 20 percent of 1001 is 200.2 and shows as 201.
    if (!m_HpUpResultDic.empty()) return m_HpUpResultDic;
    HealResults expected;
    for (const BattleUnit* target : targets) {
      const float heal = Saturated::Percent(target->Hp(), Values()[Amount]);
      expected.Add(target->UniqueTag(), {.heal = Saturated::RoundUp(heal)});
    }
    return expected;
  }

 private:
  HealResults m_HpUpResultDic;  // while it acts
};

/// The user gives HP away. It is the first of those who share them.
class AS1006105_HealMemberBySelfHp : public CommandSkillBase {
 public:
  explicit AS1006105_HealMemberBySelfHp(const CtorDataBase& data) : CommandSkillBase(data, {{Hp}}) {}
  void Active(BattleUnit& unit, const Units& targets) override {
    // Hands over the list with the user in front, because the user's HP changes too.
    ActiveSkillScenarioDamageHeal(unit, GetHpTargets(unit, targets));
  }
  Units GetHpTargets(BattleUnit& unit, const Units& targets) const override {
    Units sharers = {&unit};
    sharers.insert(sharers.end(), targets.begin(), targets.end());
    return sharers;
  }
  // The user's loss comes from the same helper as the heal, so that both sides start from one
  // figure.
  DamageResult CalculateAcitveDamage(BattleUnit& unit) override { return {.damages = {calculateLostHp(unit)}}; }
  HealResults CalculateHeal(BattleUnit& unit, const Units& targets, HealCritical, float, float) override {
    HealResults results;
    int32_t lost = calculateLostHp(unit);
    // An empty list gets a share of 0, which avoids a division by zero.
    const int32_t share = targets.empty() ? 0 : Saturated::Cut(float(lost) / float(targets.size()));
    for (const BattleUnit* target : targets) {
      const bool isLast = target == targets.back();
      // The last target takes what is left, so rounding loses nothing: 100 HP among three give 33,
      // 33 and 34. The last one is told by its pointer, so a unit must not appear twice in the
      // list.
      results.Add(target->UniqueTag(), {.heal = isLast ? lost : share});
      lost -= share;
    }
    return results;
  }

 private:
  int32_t calculateLostHp(const BattleUnit& unit) const {
    // Takes the share from the present HP, not the maximum, so a wounded user gives less.
    return Saturated::Cut(Saturated::Percent(unit.CurrentHp(), Values()[Hp]));
  }
};

/// Brings fallen allies back with a share of their HP.
class AS_ReviveBase : public CommandSkillBase {
 public:
  // The values come from outside because one form has none. The servant option makes fallen units
  // the ones to look for.
  AS_ReviveBase(const CtorDataBase& data, const LevelValues::Order& values)
      : CommandSkillBase(data, {.values = values, .servantOption = ServantOption::Dead}) {}
  // Both the revival and its forecast ask here, so an override changes the two together.
  virtual int32_t GetReviveHpRate() const { return Values()[Hp]; }
  void Active(BattleUnit& unit, const Units& targets) override {
    BattleUnitManager::Instance()->Revive(ScenarioTiming::FightAfter, *this, unit, targets, GetReviveHpRate());
  }
  HealResults CalculateHeal(BattleUnit&, const Units& targets, HealCritical, float, float) override {
    HealResults results;
    for (const BattleUnit* target : targets) {
      // Asks each unit what it would come back with, and changes nothing.
      results.Add(target->UniqueTag(), {.heal = target->CalculateRevivedCurrentHp(GetReviveHpRate())});
    }
    return results;
  }
};

/// Costs the user's life.
class AS1009207_ReviveFullAll : public AS_ReviveBase {
 public:
  explicit AS1009207_ReviveFullAll(const CtorDataBase& data) : AS_ReviveBase(data, {}) {}
  // Replaces the reading of the level's value, which this skill does not have: its list is empty.
  int32_t GetReviveHpRate() const override { return 100; }
  bool IsNoError() override {
    // The check is turned round for this skill: any value in the level is an error, and the
    // expected number in the message is 0.
    if (EffectValueLength()) {
      BattleException::Throw("[{0}] IsNoError : EffectValueLength(={1}) != (int)Param.Nr(={2})", ClassName(),
                             EffectValueLength(), 0);
    }
    return true;
  }
  // The loss is all of the user's present HP, whatever the maximum.
  DamageResult CalculateAcitveDamage(BattleUnit& unit) override { return {.damages = {unit.CurrentHp()}}; }
  void Active(BattleUnit& unit, const Units& targets) override {
    // The fallen are dealt with before the user's own loss is carried out.
    AS_ReviveBase::Active(unit, targets);
    ActiveSkillScenarioDamageHeal(unit, targets);
  }
};

// --- support ---

/// Raises the user's next attack; a few times in a row, then it has to attack.
class AS_GatherPowerBase : public CommandSkillBase {
 public:
  AS_GatherPowerBase(const CtorDataBase& data, const SkillEvent& event)
      : CommandSkillBase(data, {{Amount, Limit}, {event}}) {}
  // With a Limit of 3 the skill is open at counts of 0, 1 and 2 and closed at 3, until an attack
  // sets the count back.
  bool IsEnableActive(BattleUnit&) override { return activeNum() < Values()[Limit]; }
  // Writes through the returned reference, which starts a new row of uses.
  void AttackDerived(BattleUnit&) override { activeNum() = 0; }
};

/// The user pays for a buff with its HP.
class AS_HpDownAtkUpSelfBase : public CommandSkillBase {
 public:
  AS_HpDownAtkUpSelfBase(const CtorDataBase& data, const SkillEvent& event)
      : CommandSkillBase(data, {{Hp, StackNum, Amount}, {event}}) {}
  DamageResult CalculateAcitveDamage(BattleUnit& unit) override {
    // The price is a share of the present HP, so it shrinks as the user is wounded.
    return {.damages = {Saturated::WholePercent(unit.CurrentHp(), Values()[Hp])}};
  }
  void Active(BattleUnit& unit, const Units& targets) override {
    // The price is paid with the user as the only target, and before the buff is put on. The
    // planned events then go to the real targets.
    ActiveSkillScenarioDamageHeal(unit, {&unit});
    CommandSkillBase::Active(unit, targets);
  }
};

/// Puts a map effect on the chosen cell. Any free cell of the field will do.
class AS_PlaceMapEffectBase : public CommandSkillBase {
 public:
  AS_PlaceMapEffectBase(const CtorDataBase& data, MapchipEffect::Kind effectKind)
      : CommandSkillBase(data, {{Hp, StackNum}, {Placed(effectKind)}}) {}
  std::optional<Cells> GetTargetSelectRangePos() override {
    Cells cells;
    for (int x = 0; x < Field().mapSize().x; ++x) {
      for (int y = 0; y < Field().mapSize().y; ++y) {
        const Vec2 pos{float(x), float(y)};
        const MapchipEffect* effect = Field().GetMapEffect(pos);
        // A cell without an effect object is left out. One whose effect is of kind None counts as
        // free, unless an obstacle stands there.
        if (effect && effect->kind() == MapchipEffect::Kind::None && !Field().IsObstaclePos(pos)) cells.push_back(pos);
      }
    }
    return cells;
  }

 private:
  static SkillEvent Placed(MapchipEffect::Kind effectKind) {
    // The kind is copied into the function, which outlives this call. The chosen cell is read only
    // when the parameter is created, since nothing has been tapped yet when the skill is built.
    // Here Hp is the strength handed to the map effect, not a price.
    return {EventId::OTH_AddMapEffect, [effectKind](const LevelValues& level) {
              Vec2 pos = BattleManager::Instance()->GetTapPosLog(BattleManager::TapPosKind::SelectTarget);
              return OTH_AddMapEffect::Param::Create(level[StackNum], pos, effectKind, float(level[Hp]));
            }};
  }
};

}  // namespace

void AddSpecialSkills(SkillClasses& classes) {
  // These classes bear the names of their ids, so they must be listed before the enumeration below
  // hides them.
  classes.Add<AS1005002_PatkDamageByMovedBox, AS1005502_PatkPercentDamageBonusReattack, AS1004302_Drain,
              AS1006105_HealMemberBySelfHp, AS1009207_ReviveFullAll>();
  using enum SkillParam::TypeId;  // hides the classes
  using RixDef::Unit::ParamKind;
  // Ids that share a class differ here in nothing but the id; target and reach are not set in this
  // call.
  classes.AddShared<AS_DamageThrustAwayBase>({AS1001702_PatkDamageThrustAway, AS1003302_MatkDamageThrustAway,
                                              AS1007203_PatkDamageThrustAwayRange, AS1007204_PatkDamageThrustAwayAll,
                                              AS1008203_MatkDamageThrustAwayRange, AS1008204_MatkDamageThrustAwayAll});
  classes.AddShared<AS_DamageByHp>({AS1006702_PatkDamageByHp, AS1008002_MatkDamageByHp});
  classes.AddShared<AS_AtkUpByBuffNumBase>({AS1001102_PatkUpByBuffNum, AS1002702_MatkUpByBuffNum});
  classes.AddShared<AS_AtkUpByDebuffNumBase>({AS1001202_PatkUpByDebuffNum, AS1002802_MatkUpByDebuffNum});
  classes.AddShared<AS_HpUpHealBase>({AS1009106_HpUpHealRange, AS1009107_HpUpHealAll});
  // What follows the ids goes to the constructor, here the list with the share of HP that the full
  // revival does without.
  classes.AddShared<AS_ReviveBase>({AS1009007_ReviveAll}, LevelValues::Order{Hp});
  // The physical and the magical form share one class and differ only in the event that is passed
  // in.
  classes.AddShared<AS_GatherPowerBase>({AS1000501_GatherPowerPatkUp},
                                        Event<BF_MountUpPatk>(ParamKind::Patk, 1, Amount));
  classes.AddShared<AS_GatherPowerBase>({AS1002101_GatherPowerMatkUp},
                                        Event<BF_MountUpMatk>(ParamKind::Matk, 1, Amount));
  classes.AddShared<AS_HpDownAtkUpSelfBase>({AS1001001_HpDownPatkUpSelf}, Event<BF_PatkUp>(StackNum, Amount));
  classes.AddShared<AS_HpDownAtkUpSelfBase>({AS1002601_HpDownMatkUpSelf}, Event<BF_MatkUp>(StackNum, Amount));
  classes.AddShared<AS_PlaceMapEffectBase>({AS1008511_PlaceMapEffectHeal}, MapchipEffect::Kind::Heal);
}

}  // namespace Tessmoor::Rix::Battle
