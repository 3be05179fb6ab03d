#pragma once
#include "base/SingletonComponent.h"
#include "battle/events/MapchipEffect.h"
#include "core/definitions/RixDefBattle.h"

namespace Tessmoor::Rix::Battle {

/// What cells show of their state, and what they show when they act.
class MapEffect : public SingletonComponent<MapEffect> {
 public:
  using MapEffectId = RixDef::Battle::MapEffectId;
  static constexpr float kStateSize = 0.42f;

  void OnCreate() override;
  static MapEffectId TranslateEffectKind2EffectId(MapchipEffect::Kind effectKind);

  /// It lasts until the caller destroys it. Null for an effect that isn't loaded.
  Node* CreateMapEffect(Vec2 mapchipPos, MapEffectId effectId);
  /// Takes a second, also without the effect.
  Task<> HitMapEffect(Vec2 mapchipPos, MapEffectId effectId, std::function<void()> callback = nullptr);
  void ShowStateMapEffect();
  void HideStateMapEffect();

 private:
  Ref<Canvas> m_FrontEffectCanvas, m_BackEffectCanvas;
};

}  // namespace Tessmoor::Rix::Battle
