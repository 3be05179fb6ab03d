/*
 * Puts the effects of cells on two canvases of the scene, looked up once on creation. Lasting
 * states go to the back canvas and belong to the caller; short hits go to the front one and end by
 * themselves. Both pass through `Show`, which turns a cell into a place in the world.
 */
#include "battle/presentation/MapEffect.h"

#include "assets/ResourceManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/presentation/ViewTools.h"

namespace Tessmoor::Rix::Battle {
namespace {

using MapEffectId = MapEffect::MapEffectId;

constexpr FixedMap<MapchipEffect::Kind, MapEffectId, 4> kMapEffectIdTable = {{
    {MapchipEffect::Kind::AtkUp, MapEffectId::StateAttackUp},
    {MapchipEffect::Kind::DefUp, MapEffectId::StateDefenseUp},
    {MapchipEffect::Kind::Heal, MapEffectId::StateHeal},
    {MapchipEffect::Kind::Damage, MapEffectId::StateDamage},
}};

/// Null for an effect that isn't loaded.
Node* Show(MapEffectId effectId, Canvas* canvas, Vec2 mapchipPos, float height) {
  const Node* source = ResourceManager::Instance()->GetBattleMapEffect(effectId);
  if (!source || !canvas) return nullptr;
  const Vec3 pos = BattleFieldManager::Instance()->GetMapchipPos(mapchipPos);
  return &InstantiateEffect(*source, *canvas, pos + Vec3(0, height, 0));
}

}  // namespace

void MapEffect::OnCreate() {
  const std::string top = "BattlePrefab/CanvasRoot/FrontEffect/MapFrontEffect/";
  m_FrontEffectCanvas = FindInScene<Canvas>(top + "MapFrontEffect0", *this);
  m_BackEffectCanvas = FindInScene<Canvas>(top + "MapBackEffect0", *this);
}

// `None` for a kind without a row in the table.
MapEffectId MapEffect::TranslateEffectKind2EffectId(MapchipEffect::Kind effectKind) {
  const MapEffectId* id = kMapEffectIdTable.Find(effectKind);
  return id ? *id : MapEffectId::None;
}

Node* MapEffect::CreateMapEffect(Vec2 mapchipPos, MapEffectId effectId) {
  // Barely above the ground, while a hit stands 10 above it.
  Node* effect = Show(effectId, m_BackEffectCanvas.Get(), mapchipPos, 0.1f);
  if (effect) effect->SetScale(kStateSize);
  return effect;
}

Task<> MapEffect::HitMapEffect(Vec2 mapchipPos, MapEffectId effectId, std::function<void()> callback) {
  {
    // The inner block ends the effect's scope before `callback` runs.
    const ScopedEffect effect(Show(effectId, m_FrontEffectCanvas.Get(), mapchipPos, 10));
    co_await Seconds(1);
  }
  if (callback) callback();
}

// Switches the whole canvas, so the markers on it keep their nodes and come back with it.
void MapEffect::ShowStateMapEffect() {
  if (m_BackEffectCanvas) m_BackEffectCanvas->SetActive(true);
}

void MapEffect::HideStateMapEffect() {
  if (m_BackEffectCanvas) m_BackEffectCanvas->SetActive(false);
}

}  // namespace Tessmoor::Rix::Battle
