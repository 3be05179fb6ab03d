#pragma once
#include "battle/events/BuffDebuffBase.h"

namespace Tessmoor::Rix::Battle {

/// The unit moves no further than the curse lets it.
class DBF_Cursed : public BuffDebuffBase {
 public:
  static constexpr int32_t kDefaultMoveBox = 1;

  struct Param : EventParam::View {
    using View::View;
    bool isEnableReleased() const { return GetBool(0); }
    int32_t moveBox() const { return GetInt(0); }
    static EventParam Create(int32_t stackNum, bool isEnableReleased, int32_t moveBox) {
      return {.stackNum = stackNum, .m_Bool = {isEnableReleased}, .m_Int = {moveBox}};
    }
  };

  explicit DBF_Cursed(const CtorData& data);
  int32_t GetMoveBox() const { return param.moveBox(); }

 private:
  Param param{eventParam()};
};

/// A charm explodes when its time is up, unless something else has ended it.
class DBF_CharmBase : public BuffDebuffBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t normalDamage() const { return GetInt(0); }
    int32_t damageRate() const { return GetInt(1); }  // percent
    void SetDamageRate(int32_t value) { SetInt(1, value); }
    static EventParam Create(int32_t stackNum, int32_t normalDamage, int32_t damageRate) {
      return {.stackNum = stackNum, .m_Int = {normalDamage, damageRate}};
    }
  };

  explicit DBF_CharmBase(const CtorData& data);
  void AddDamageRate(int32_t rate) { param.SetDamageRate(param.damageRate() + rate); }
  void Cancel(BattleUnit& masterUnit) override { isInvalidated = true; }
  void FinishDerived(BattleUnit& masterUnit) override;

 private:
  Param param{eventParam()};
  bool isInvalidated = false;
};

}  // namespace Tessmoor::Rix::Battle
