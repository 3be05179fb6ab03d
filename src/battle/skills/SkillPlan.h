#pragma once
// Skills as data: what the numbers of a level say, and which status events are made of them.
#include "battle/skills/SkillBase.h"

namespace Tessmoor::Rix::Battle {

/// What a number of a level says. Shares and changes are in percent.
enum class SkillValue : int32_t {
  Damage,     // against a plain attack
  DamageNum,  // hits on each target
  Heal,
  Hp,        // a share of somebody's HP
  Rate,      // the chance of the events
  Range,     // cells
  StackNum,  // how long, or how often, the events last
  Amount,    // what the events or the direct effect change
  Amount2,
  Limit  // uses in a row
};

/// One of them with a constant: `100 - SkillValue::Amount`.
struct SkillTerm {
  int32_t constant;
  int32_t factor;
  SkillValue value;
};
constexpr SkillTerm operator-(int32_t constant, SkillValue value) { return {constant, -1, value}; }
constexpr SkillTerm operator-(SkillValue value, int32_t constant) { return {-constant, 1, value}; }
constexpr SkillTerm operator+(SkillValue value, int32_t constant) { return {constant, 1, value}; }

/// The numbers of a skill's level by what they say.
class LevelValues {
 public:
  using Order = std::vector<SkillValue>;
  LevelValues(const SkillBase& skill, const Order& order) : m_Skill(skill), m_Order(order) {}

  bool Has(SkillValue value) const { return std::ranges::count(m_Order, value) > 0; }
  /// 0 for what the level doesn't have.
  int32_t operator[](SkillValue value) const {
    return m_Skill.EffectValue(int32_t(std::ranges::find(m_Order, value) - m_Order.begin()));
  }
  int32_t Get(SkillValue value) const { return (*this)[value]; }
  int32_t Get(SkillTerm term) const { return term.constant + term.factor * (*this)[term.value]; }
  template <class T>
  T Get(T constant) const {
    return constant;
  }

 private:
  const SkillBase& m_Skill;
  const Order& m_Order;
};

/// A status event that a skill attaches.
struct SkillEvent {
  EventId id;
  std::function<EventParam(const LevelValues&)> create;
  RegisterType registerType = RegisterType::Reserve;
};
using SkillEvents = std::vector<SkillEvent>;

/// An event with the parameters that `T::Param::Create` makes of the arguments: numbers of the level and constants.
template <class T, class... Args>
SkillEvent EventOf(EventId id, Args... args) {
  return {id, [args...](const LevelValues& level) { return T::Param::Create(level.Get(args)...); }};
}
/// The same for a class that is named like its id: `Event<BF_PatkUp>(SkillValue::StackNum, SkillValue::Amount)`.
template <class T, class... Args>
SkillEvent Event(Args... args) {
  return EventOf<T>(ParseEnum<EventId>(ClassName<T>()).value(), args...);
}
SkillEvents HpAtkDefAgiUp();
/// Not with the unit's next attach point, but right away.
SkillEvents AtOnce(SkillEvents events);

/// An operation of the unit manager on the targets, with the level's Amount.
struct DirectEffect {
  SkillParam::AffectedUnitFunc func = nullptr;
  SkillParam::AffectedTargets (*create)(int32_t value, const Units& units) = nullptr;
};
extern const DirectEffect kReleaseDebuff;

struct SkillPlan {
  /// What a command skill does, one after the other. Hp: damage and heals.
  enum class Step { Hp, Events, EventsOnUser, Direct };

  LevelValues::Order values;
  SkillEvents events = {};
  DirectEffect direct = {};
  std::vector<Step> steps = {Step::Hp, Step::Events, Step::Direct};
  SkillParam::ServantOption servantOption = SkillParam::ServantOption::Field;
};

/// A skill that has a plan.
template <class Base>
class PlannedSkill : public Base {
 public:
  PlannedSkill(const SkillBase::CtorDataBase& data, SkillPlan plan) : Base(data), m_Plan(std::move(plan)) {
    this->ServantOption = m_Plan.servantOption;
  }

  bool IsNoError() override {
    this->CheckEffectValueLength(int32_t(m_Plan.values.size()));
    return true;
  }
  SkillBase::RegisterEventTable CreateRegisterEventTableDerived() override {
    SkillBase::RegisterEventTable table;
    for (const SkillEvent& event : m_Plan.events) {
      table.emplace_back(event.id, [this, &event] { return event.create(Values()); });
    }
    return table;
  }
  SkillBase::AffectedUnitTable CreateAffectedUnitFunc() override {
    if (!m_Plan.direct.func) return {};
    return {{m_Plan.direct.func, [this](const Units& units) {
               return m_Plan.direct.create(Values().Has(SkillValue::Amount) ? Values()[SkillValue::Amount] : 0, units);
             }}};
  }

 protected:
  LevelValues Values() const { return {*this, m_Plan.values}; }
  void RegisterPlanned(ScenarioTiming timing, BattleUnit& masterUnit, const Units& targetUnits) {
    for (size_t i = 0; i < m_Plan.events.size(); ++i) {
      this->RegisterEvent(this->registerEventTable()[i], m_Plan.events[i].registerType, timing, masterUnit, targetUnits,
                          Values().Has(SkillValue::Rate) ? Values()[SkillValue::Rate] : UnitEventParam::kRndRate100);
    }
  }

  const SkillPlan m_Plan;
};

}  // namespace Tessmoor::Rix::Battle
