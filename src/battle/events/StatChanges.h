#pragma once
#include "battle/events/BuffDebuffBase.h"

// Buffs and debuffs that raise and lower the numbers of their unit. Several of a kind work together, and each takes
// back its own share when it ends.
namespace Tessmoor::Rix::Battle {

/// What has a single number: mostly a percentage.
class ValueChangeBase : public BuffDebuffBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t value() const { return GetInt(0); }
    static EventParam Create(int32_t stackNum, int32_t value) { return {.stackNum = stackNum, .m_Int = {value}}; }
  };

  ValueChangeBase(const CtorData& data, Category2 category)
      : BuffDebuffBase(data, {.registerType = Register::Add, .cancelTiming = kReleasable}, category) {}
  int32_t GetEffectValue() override { return param.value(); }

 protected:
  Param param{eventParam()};
};

/// Changes a stat. What no longer fits into the maximum HP is lost; a higher maximum heals nobody.
class StatChangeBase : public ValueChangeBase {
 public:
  using ParamKind = RixDef::Unit::ParamKind;

  StatChangeBase(const CtorData& data, ParamKind kind, int32_t sign)
      : ValueChangeBase(data, sign > 0 ? Category2::Idx1 : Category2::Idx2), m_Kind(kind), m_Sign(sign) {}
  void StartDerived(BattleUnit& masterUnit) override;
  void FinishDerived(BattleUnit& masterUnit) override;

 private:
  ParamKind m_Kind;
  int32_t m_Sign;
};
template <RixDef::Unit::ParamKind kind, int32_t sign>
struct StatChange : StatChangeBase {
  explicit StatChange(const CtorData& data) : StatChangeBase(data, kind, sign) {}
};

// clang-format off
struct BF_HpUp : StatChange<RixDef::Unit::ParamKind::Hp, 1> { using StatChange::StatChange; };
struct BF_PatkUp : StatChange<RixDef::Unit::ParamKind::Patk, 1> { using StatChange::StatChange; };
struct BF_PdefUp : StatChange<RixDef::Unit::ParamKind::Pdef, 1> { using StatChange::StatChange; };
struct BF_MatkUp : StatChange<RixDef::Unit::ParamKind::Matk, 1> { using StatChange::StatChange; };
struct BF_MdefUp : StatChange<RixDef::Unit::ParamKind::Mdef, 1> { using StatChange::StatChange; };
struct BF_AgiUp : StatChange<RixDef::Unit::ParamKind::Agi, 1> { using StatChange::StatChange; };
struct DBF_HpDown : StatChange<RixDef::Unit::ParamKind::Hp, -1> { using StatChange::StatChange; };
struct DBF_PatkDown : StatChange<RixDef::Unit::ParamKind::Patk, -1> { using StatChange::StatChange; };
struct DBF_PdefDown : StatChange<RixDef::Unit::ParamKind::Pdef, -1> { using StatChange::StatChange; };
struct DBF_MatkDown : StatChange<RixDef::Unit::ParamKind::Matk, -1> { using StatChange::StatChange; };
struct DBF_MdefDown : StatChange<RixDef::Unit::ParamKind::Mdef, -1> { using StatChange::StatChange; };
struct DBF_AgiDown : StatChange<RixDef::Unit::ParamKind::Agi, -1> { using StatChange::StatChange; };
// clang-format on

/// Cells more to move.
class BF_MoveUp : public ValueChangeBase {
 public:
  explicit BF_MoveUp(const CtorData& data) : ValueChangeBase(data, Category2::Idx1) {}
  void StartDerived(BattleUnit& masterUnit) override;
  void FinishDerived(BattleUnit& masterUnit) override;
};

/// The heals that the unit receives.
class HealRateChangeBase : public ValueChangeBase {
 public:
  HealRateChangeBase(const CtorData& data, int32_t sign) : ValueChangeBase(data, Category2::Idx1), m_Sign(sign) {}
  void StartDerived(BattleUnit& masterUnit) override;
  void FinishDerived(BattleUnit& masterUnit) override;

 private:
  int32_t Delta() const;

  int32_t m_Sign;
};
class BF_HealUp : public HealRateChangeBase {
 public:
  explicit BF_HealUp(const CtorData& data) : HealRateChangeBase(data, 1) {}
};
class DBF_HealDown : public HealRateChangeBase {
 public:
  explicit DBF_HealDown(const CtorData& data) : HealRateChangeBase(data, -1) {}
};

/// What the unit feels of map effects: 100 percent leaves it as it is.
class MapEffectRateBase : public BuffDebuffBase {
 public:
  MapEffectRateBase(const CtorData& data, Battle::CancelTiming cancelTiming)
      : BuffDebuffBase(data, {.registerType = Register::Add, .cancelTiming = cancelTiming}) {}
  void StartDerived(BattleUnit& masterUnit) override;
  void FinishDerived(BattleUnit& masterUnit) override;

 private:
  int32_t Rate() const;
};
class BF_MapEffectUp : public MapEffectRateBase {
 public:
  struct Param {
    static EventParam Create(int32_t stackNum, int32_t rate);  // at least 100
  };
  explicit BF_MapEffectUp(const CtorData& data)
      : MapEffectRateBase(data, Battle::CancelTiming::Left | Battle::CancelTiming::Stone) {}
};
class DBF_MapEffectDown : public MapEffectRateBase {
 public:
  struct Param {
    static EventParam Create(int32_t stackNum, int32_t rate);  // at most 100
  };
  explicit DBF_MapEffectDown(const CtorData& data) : MapEffectRateBase(data, kReleasable) {}
};

/// Raises an attack until the unit uses it. Time doesn't end it.
class BF_MountUpBase : public BuffDebuffBase {
 public:
  using ParamKind = RixDef::Unit::ParamKind;
  struct Param : EventParam::View {
    using View::View;
    int32_t up() const { return GetInt(1); }  // percent
    static EventParam Create(ParamKind paramKind, int32_t stackNum, int32_t up) {
      return {.stackNum = stackNum, .m_Int = {int32_t(paramKind), up}};
    }
  };

  BF_MountUpBase(ParamKind kind, const CtorData& data)
      : BuffDebuffBase(data,
                       {.registerType = Register::Add, .cancelTiming = kReleasable | Battle::CancelTiming::Attack},
                       Category2::Idx1),
        m_Kind(kind) {}
  void StartDerived(BattleUnit& masterUnit) override;
  void FinishDerived(BattleUnit& masterUnit) override;
  bool IsEnableReduceStack(BattleUnit& masterUnit) override { return false; }

 private:
  Param param{eventParam()};
  ParamKind m_Kind;
};
class BF_MountUpPatk : public BF_MountUpBase {
 public:
  explicit BF_MountUpPatk(const CtorData& data) : BF_MountUpBase(ParamKind::Patk, data) {}
};
class BF_MountUpMatk : public BF_MountUpBase {
 public:
  explicit BF_MountUpMatk(const CtorData& data) : BF_MountUpBase(ParamKind::Matk, data) {}
};

/// Makes further debuffs land more often, by percentage points.
class DBF_DebuffRateUp : public ValueChangeBase {
 public:
  explicit DBF_DebuffRateUp(const CtorData& data) : ValueChangeBase(data, Category2::Idx1) {}
  /// An event of its own does it, which lasts exactly as long as this one.
  void StartDerived(BattleUnit& masterUnit) override;
  void FinishDerived(BattleUnit& masterUnit) override;
  int32_t GetEffectValue() override { return 0; }
};

}  // namespace Tessmoor::Rix::Battle
