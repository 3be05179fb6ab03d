#pragma once
#include "battle/events/EventParam.h"
#include "battle/model/BattleTypes.h"

namespace Tessmoor::Rix::Battle {

/// What a map effect does to who stands on its cell.
class MapEffectBase {
 public:
  virtual ~MapEffectBase() = default;
  /// For the event that the unit gets.
  virtual EventParam CreateEventParam() const = 0;
  virtual std::string GetDescription() const = 0;
};

NAMED_ENUM(MapchipEffectKind, None, AtkUp, DefUp, Heal, Damage)

/// The map effect of a cell.
class MapchipEffect {
 public:
  using Kind = MapchipEffectKind;

  MapchipEffect() = default;
  MapchipEffect(Kind kind, std::shared_ptr<const MapEffectBase> effect) : m_Kind(kind), m_Effect(std::move(effect)) {}
  /// The value is in thousandths of a percent with `isCoefficient`, else in percent.
  MapchipEffect(int32_t kind, float value, bool isCoefficient)
      : m_Kind(Kind(kind)), m_Effect(CreateMapEffect(m_Kind, value, isCoefficient)) {}
  static std::shared_ptr<const MapEffectBase> CreateMapEffect(Kind effectKind, float effectValue, bool isCoefficient);

  Kind kind() const { return m_Kind; }
  /// Null without one.
  const MapEffectBase* effect() const { return m_Effect.get(); }
  std::string GetDescription() const;

 private:
  Kind m_Kind = Kind::None;
  std::shared_ptr<const MapEffectBase> m_Effect;
};

}  // namespace Tessmoor::Rix::Battle
