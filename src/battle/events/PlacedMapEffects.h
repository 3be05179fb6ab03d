#pragma once
#include "battle/events/EventBase.h"
#include "battle/events/MapchipEffect.h"

namespace Tessmoor::Rix::Battle {

/// A map effect that a skill has put on a cell. It lies there as long as this event is on the unit that has placed it,
/// also while the event still sleeps.
class OTH_AddMapEffect : public EventBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    Vec2 pos() const { return {float(GetInt(0)), float(GetInt(1))}; }
    MapchipEffect::Kind effectKind() const { return MapchipEffect::Kind(GetInt(2)); }
    float effectValue() const { return GetFloat(0); }  // percent
    static EventParam Create(int32_t stackNum, Vec2 pos, MapchipEffect::Kind effectKind, float effectValue) {
      return {.stackNum = stackNum,
              .m_Int = {int32_t(pos.x), int32_t(pos.y), int32_t(effectKind)},
              .m_Float = {effectValue}};
    }
  };

  /// Throws when the cell has a map effect already.
  explicit OTH_AddMapEffect(const CtorData& data);
  void FinishDerived(BattleUnit& masterUnit) override;
  MapchipEffect::Kind GetEffectKind() const { return param.effectKind(); }

 private:
  Param param{eventParam()};
};

}  // namespace Tessmoor::Rix::Battle
