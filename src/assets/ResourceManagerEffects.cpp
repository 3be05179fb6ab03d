// Battle effects: templates that the battle copies, loaded once for the run.
#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "assets/ResourceManager.h"
#include "base/FixedMap.h"
#include "engine/view/Layers.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix {

static constexpr char kBattleEffectDataPath[] = "Assets/Resources/Assetbundles/Effects/Battle/{0}/{1}";
// Key of a template within its group, for example StatusAilment###hit_heal. Type and name together
// keep effects of different types apart.
static constexpr char kBattleEffectNameFormat[] = "{0}###{1}";
static constexpr float kHitMissScale = 0.6f;

// One row of the tables below. The rows are static, so pointers to them stay valid across every
// wait of a preload. An empty SeName means that the effect has no sound.
struct ResourceManager::EffectData {
  const char* EffectType;
  const char* EffectName;
  const char* SeName = "";

  std::string Key() const { return Fill(kBattleEffectNameFormat, EffectType, EffectName); }
};

using MapEffectId = ResourceManager::MapEffectId;
using UnitEffectId = ResourceManager::UnitEffectId;
using EffectKind = ResourceManager::EffectKind;

// Null for an id without a row. Type and name go letter for letter into both the template key and
// the asset path, so a change to either one asks the host for another file.
const ResourceManager::EffectData* ResourceManager::DataOf(MapEffectId id) {
  static constexpr FixedMap<MapEffectId, EffectData, 6> kTable = {{
      {MapEffectId::StateAttackUp, {"MapEffect", "field_attackup"}},
      {MapEffectId::StateDefenseUp, {"MapEffect", "field_ defenseup"}},  // sic
      {MapEffectId::StateHeal, {"MapEffect", "field_heal"}},
      {MapEffectId::StateDamage, {"MapEffect", "field_damage"}},
      {MapEffectId::StateStop, {"MapEffect", "field_stop"}},
      {MapEffectId::PlaceMapEffect, {"MapEffect", "hit_place_effect", "BattleEffect/Skill/holy_019"}},
  }};
  return kTable.Find(id);
}

// Null for an id without a row, None among them. The Hit rows carry a sound; the defeat, State and
// Cutin rows have none.
const ResourceManager::EffectData* ResourceManager::DataOf(UnitEffectId id) {
  static constexpr FixedMap<UnitEffectId, EffectData, 40> kTable = {{
      {UnitEffectId::DefeatEffect, {"90", "Eff_dead"}},
      {UnitEffectId::DefeatEffectLoop, {"90", "Eff_dead_loop"}},
      {UnitEffectId::HitRegenerate, {"StatusAilment", "hit_regenerate", "BattleEffect/Skill/holy_004"}},
      {UnitEffectId::HitHighRegenerate, {"StatusAilment", "hit_high_regenerate", "BattleEffect/Skill/holy_003"}},
      {UnitEffectId::HitHidden, {"StatusAilment", "hit_hidden", "BattleEffect/Skill/holy_006"}},
      {UnitEffectId::HitSilence, {"StatusAilment", "hit_silence", "BattleEffect/Skill/skill_007"}},
      {UnitEffectId::HitPetrifaction, {"StatusAilment", "hit_petrifaction", "BattleEffect/Skill/gravity_001"}},
      {UnitEffectId::HitPoison, {"StatusAilment", "hit_poison", "BattleEffect/Skill/curse_002"}},
      {UnitEffectId::HitDeadlyPoison, {"StatusAilment", "hit_deadly_poison", "BattleEffect/Skill/curse_001"}},
      {UnitEffectId::HitStun, {"StatusAilment", "hit_stun", "BattleEffect/Knock/knock_007"}},
      {UnitEffectId::HitCurse, {"StatusAilment", "hit_curse", "BattleEffect/Swing/swing_009"}},
      {UnitEffectId::HitBleeding, {"StatusAilment", "hit_bleeding", "BattleEffect/Sword/sword_002"}},
      {UnitEffectId::HitMajorBleeding, {"StatusAilment", "hit_major_bleeding", "BattleEffect/Skill/poison_001"}},
      {UnitEffectId::HitSleep, {"StatusAilment", "hit_sleep", "BattleEffect/Skill/skill_006"}},
      {UnitEffectId::HitPalsy, {"StatusAilment", "hit_palsy", "BattleEffect/Skill/skill_004"}},
      {UnitEffectId::HitRevive, {"StatusAilment", "hit_revive", "BattleEffect/Skill/holy_002"}},
      {UnitEffectId::HitHeal, {"StatusAilment", "hit_heal", "BattleEffect/Skill/holy_019"}},
      {UnitEffectId::HitBuffRed, {"StatusAilment", "hit_buff_red", "BattleEffect/Skill/holy_006"}},
      {UnitEffectId::HitBuffYellow, {"StatusAilment", "hit_buff_yellow", "BattleEffect/Skill/holy_006"}},
      {UnitEffectId::HitEthna, {"StatusAilment", "hit_ethna", "BattleEffect/Skill/skill_005"}},
      {UnitEffectId::HitDispel, {"StatusAilment", "hit_dispel", "BattleEffect/Skill/holy_001"}},
      {UnitEffectId::HitDebuff, {"StatusAilment", "hit_debuff", "BattleEffect/Skill/gravity_002"}},
      {UnitEffectId::HitMiss, {"StatusAilment", "hit_miss", "BattleEffect/gacha/gacha_001"}},
      {UnitEffectId::HitBarrier, {"StatusAilment", "hit_barrier", "BattleEffect/Swing/swing_008"}},
      {UnitEffectId::HitExplosion, {"StatusAilment", "hit_explosion", "BattleEffect/Explosion/explosion_002"}},
      {UnitEffectId::StateRegenerate, {"StatusAilment", "state_regenerate"}},
      {UnitEffectId::StateHighRegenerate, {"StatusAilment", "state_high_regenerate"}},
      {UnitEffectId::StateHidden, {"StatusAilment", "state_hidden"}},
      {UnitEffectId::StateSilence, {"StatusAilment", "state_silence"}},
      {UnitEffectId::StatePetrifaction, {"StatusAilment", "state_petrifaction"}},
      {UnitEffectId::StatePoison, {"StatusAilment", "state_poison"}},
      {UnitEffectId::StateDeadlyPoison, {"StatusAilment", "state_deadly_poison"}},
      {UnitEffectId::StateStun, {"StatusAilment", "state_stun"}},
      {UnitEffectId::StateCurse, {"StatusAilment", "state_curse"}},
      {UnitEffectId::StateBleeding, {"StatusAilment", "state_bleeding"}},
      {UnitEffectId::StateMajorBleeding, {"StatusAilment", "state_major_bleeding"}},
      {UnitEffectId::StateSleep, {"StatusAilment", "state_sleep"}},
      {UnitEffectId::StateAvoid, {"StatusAilment", "state_avoid"}},
      {UnitEffectId::Cutin1_1, {"Cutin", "cutin_1"}},
      {UnitEffectId::Cutin2_1, {"Cutin", "cutin_2"}},
  }};
  return kTable.Find(id);
}

// Several kinds may share one effect: CommonHeal and MapHeal both show HitHeal, and the two
// explosions both show HitExplosion. A kind that isn't listed shows nothing.
static constexpr FixedMap<EffectKind, UnitEffectId, 23> s_TableHitBattleEffect = {{
    {EffectKind::Revive, UnitEffectId::HitRevive},
    {EffectKind::CommonBuff, UnitEffectId::HitBuffYellow},
    {EffectKind::StatusUpBuff, UnitEffectId::HitBuffRed},
    {EffectKind::Hidden, UnitEffectId::HitHidden},
    {EffectKind::AttachBarrier, UnitEffectId::HitBarrier},
    {EffectKind::CommonDebuff, UnitEffectId::HitDebuff},
    {EffectKind::Silent, UnitEffectId::HitSilence},
    {EffectKind::Stone, UnitEffectId::HitPetrifaction},
    {EffectKind::Sleep, UnitEffectId::HitSleep},
    {EffectKind::Numb, UnitEffectId::HitPalsy},
    {EffectKind::Poison, UnitEffectId::HitPoison},
    {EffectKind::DeadlyPoison, UnitEffectId::HitDeadlyPoison},
    {EffectKind::Cursed, UnitEffectId::HitCurse},
    {EffectKind::Bleed, UnitEffectId::HitBleeding},
    {EffectKind::Stun, UnitEffectId::HitStun},
    {EffectKind::CommonHeal, UnitEffectId::HitHeal},
    {EffectKind::MapHeal, UnitEffectId::HitHeal},
    {EffectKind::ReleaseBuff, UnitEffectId::HitDispel},
    {EffectKind::ReleaseDebuff, UnitEffectId::HitEthna},
    {EffectKind::CharmExplosion, UnitEffectId::HitExplosion},
    {EffectKind::BomberExplosion, UnitEffectId::HitExplosion},
    {EffectKind::Miss, UnitEffectId::HitMiss},
    {EffectKind::ActBarrier, UnitEffectId::HitBarrier},
}};

// The parameter is auto because EffectData is a private type of the manager, which a free function
// can't name.
static std::string EffectPath(const auto& effect) {
  return AssetName(Fill(kBattleEffectDataPath, effect.EffectType, effect.EffectName), ".prefab");
}

/// False when the host has one that could not be had this time.
static bool IsComplete(const auto& group, const auto& effects) {
  // An effect that the host doesn't offer counts as done. Otherwise a single absent file would
  // keep the group from ever being reported as loaded.
  return std::ranges::all_of(effects, [&](const auto* effect) {
    return group.templates.contains(effect->Key()) ||
           !AssetBundleManager::Instance()->ExistAssetBundle(EffectPath(*effect));
  });
}

// Loads one effect after the other into the group and skips what is there, so a repeated call
// fetches just what is still missing. The rows are taken by value since the coroutine outlives the
// caller's list; the group must be a member that lives as long as the manager. No pointer in the
// list may be null.
Task<> ResourceManager::PreloadEffects(EffectGroup& group, std::vector<const EffectData*> effects) {
  // The tutorial preload and the full one fill the same unit group. The second waits for the first
  // to end and then finds its templates by key, instead of loading them twice.
  co_await While([&] { return group.loading; });
  group.loading = true;
  const Guard end([&] { group.loading = false; });
  AssetBundleManager& bundles = *AssetBundleManager::Instance();
  for (const EffectData* effect : effects) {
    // Stands before the check for a kept template, so that a sound which is no longer loaded is
    // fetched again even when its template is still there. It is started and not awaited: when the
    // preload ends, sounds may still be on their way.
    if (SoundManager* sound = SoundManager::Instance(); sound && *effect->SeName && !sound->IsLoadSe(effect->SeName)) {
      Start(sound->PreloadSe({effect->SeName}));
    }
    const std::string key = effect->Key();
    if (group.templates.contains(key)) continue;
    const std::string name = EffectPath(*effect);
    const BundlePtr bundle = co_await bundles.LoadFromCacheOrDownload(name);
    // One failed download doesn't stop the rest. The key stays absent, which IsComplete notices
    // afterwards and a later preload makes good.
    if (!bundle) continue;
    if (const auto source = bundle->Take<std::shared_ptr<Node>>(name)) {
      group.templates[key] = Keep(*source, group.holder);
    }
    co_await bundles.UnloadLater(bundle);
  }
}

template <class Id>
std::vector<const ResourceManager::EffectData*> ResourceManager::AllEffects() {
  std::vector<const EffectData*> effects;
  for (const auto& [name, id] : AllOf<Id>()) {
    // Ids without a row, such as None, drop out here, which keeps null pointers out of
    // PreloadEffects.
    if (const EffectData* effect = DataOf(id)) effects.push_back(effect);
  }
  return effects;
}

Task<> ResourceManager::PreloadAllBattleMapEffect() {
  co_await PreloadEffects(m_BattleMapEffect, AllEffects<MapEffectId>());
  // Judged by what the group holds once the load has ended, not by the load having run. After a
  // failed download it is false, and calling again tries the missing ones.
  m_BattleMapEffect.loaded = IsComplete(m_BattleMapEffect, AllEffects<MapEffectId>());
}

Task<> ResourceManager::PreloadAllBattleUnitEffect() {
  co_await PreloadEffects(m_BattleUnitEffect, AllEffects<UnitEffectId>());
  m_BattleUnitEffect.loaded = IsComplete(m_BattleUnitEffect, AllEffects<UnitEffectId>());
}

Task<> ResourceManager::PreloadTutorialBattleUnitEffect() {
  // Leaves the loaded flag alone, so LoadedBattleUnitEffect doesn't take these three for the whole
  // set. A full preload later skips them and adds the others. Each id named here needs a row in
  // the table, because its pointer is used unchecked.
  return PreloadEffects(m_BattleUnitEffect, {DataOf(UnitEffectId::DefeatEffect), DataOf(UnitEffectId::DefeatEffectLoop),
                                             DataOf(UnitEffectId::Cutin1_1)});
}

Node* ResourceManager::FindEffect(const EffectGroup& group, const EffectData* effect) {
  // A null row and a key that isn't loaded both end as null, so callers needn't tell an unknown id
  // from a missing template.
  const auto found = effect ? group.templates.find(effect->Key()) : group.templates.end();
  return found == group.templates.end() ? nullptr : found->second->Get();
}

Node* ResourceManager::GetBattleMapEffect(MapEffectId id) const { return FindEffect(m_BattleMapEffect, DataOf(id)); }

bool ResourceManager::IsAlreadyBattleUnitEffect(UnitEffectId id) const {
  // Asks FindEffect and not GetBattleUnitEffect, which would also change the template.
  return FindEffect(m_BattleUnitEffect, DataOf(id));
}

Node* ResourceManager::GetBattleUnitEffect(UnitEffectId id) const {
  Node* effect = FindEffect(m_BattleUnitEffect, DataOf(id));
  if (!effect) return nullptr;
  // Layer and scale are set on the kept template itself, at every look-up, so that copies made
  // from it afterwards start out with them. Map effects are handed out as they were loaded.
  effect->SetLayerBelow(Layers::Number("FrontEffect"));
  if (id == UnitEffectId::HitMiss) effect->SetScale(kHitMissScale);
  return effect;
}

UnitEffectId ResourceManager::GetBattleHitEffect(EffectKind kind) {
  const UnitEffectId* effect = s_TableHitBattleEffect.Find(kind);
  return effect ? *effect : UnitEffectId::None;
}

std::string ResourceManager::GetBattleHitEffectSeName(EffectKind kind) {
  // Goes from kind to effect to row: MapHeal gives HitHeal, whose row names
  // BattleEffect/Skill/holy_019. A kind without an effect gives None, which has no row, and so the
  // empty name.
  const EffectData* effect = DataOf(GetBattleHitEffect(kind));
  return effect ? effect->SeName : "";
}

// Drops the group's hold on its templates, and clears the flag so that the next battle knows to
// preload again. If a preload is running meanwhile, it goes on with its remaining effects; those
// cleared here are then missing from its final check, and the flag stays false if the host offers
// any of them.
void ResourceManager::UnloadAllBattleMapEffect() {
  m_BattleMapEffect.loaded = false;
  m_BattleMapEffect.templates.clear();
}

}  // namespace Tessmoor::Rix
