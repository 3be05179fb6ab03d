/*
 * Loads the pictures and effects of stories ahead of time and keeps them in maps by id. The `Load`
 * methods fill the maps and may wait; the getters only look there and never load. Stills and
 * effects come from asset bundles, backgrounds and characters from `ResourceManager`.
 */
#include "story/PlayStoryResourceManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/records/StoryData.h"
#include "story/StillManager.h"

namespace Tessmoor::Rix::PlayStory {

/// Empty when there is none.
template <class T>
static Task<T> Load(std::string path) {
  AssetBundleManager& bundles = *AssetBundleManager::Instance();
  const auto bundle = co_await bundles.LoadFromCacheOrDownload(path);
  T asset = bundle ? bundle->template Take<T>(path) : T();
  // The asset is taken out before its bundle is given up for unloading.
  co_await bundles.UnloadLater(bundle);
  // A sprite can be in hand before it is ready to draw, so this waits; other kinds of asset are
  // returned at once.
  if constexpr (std::is_same_v<T, Sprite>) co_await Until([&] { return asset.IsReady(); });
  co_return asset;
}

Task<> PlayStoryResourceManager::LoadFullScreenEffect() {
  for (int type : {int(StoryLineData::ScreenAnimationEffectType::IntensiveLine)}) {
    if (m_FullScreenEffectDic.contains(type)) continue;
    auto effect = co_await Load<std::shared_ptr<Node>>(AssetName(Fill(kRootFullScreenEffectDataPath, type), ".prefab"));
    // A failed load leaves no entry, so the next `LoadAll` tries again.
    if (effect) m_FullScreenEffectDic[type] = std::move(effect);
  }
}

Node* PlayStoryResourceManager::InstantiateFullScreenEffect(int effectType, Node* parent) const {
  const auto found = m_FullScreenEffectDic.find(effectType);
  if (found == m_FullScreenEffectDic.end() || !found->second) return nullptr;
  return &Node::Instantiate(*found->second, parent);
}

Task<> PlayStoryResourceManager::LoadStill(int stillId) {
  if (stillId <= 0 || m_StillDic.contains(stillId)) co_return;
  if (Sprite still = co_await Load<Sprite>(AssetName(Fill(StillManager::kStillPath, stillId), ".png"))) {
    m_StillDic[stillId] = std::move(still);
  }
}

Task<> PlayStoryResourceManager::LoadBackground(int backgroundId) {
  if (backgroundId <= 0) co_return;
  ResourceManager& shared = *ResourceManager::Instance();
  co_await shared.PreloadBackground(backgroundId);
  // Holding the sprite here keeps it for the story even if the shared cache drops its own.
  m_BackgroundDic[backgroundId] = shared.GetBackgroundStandard(backgroundId);
}

Task<> PlayStoryResourceManager::LoadChara(int64_t mCharaId, int faceNo) {
  if (mCharaId <= 0 || m_CharaDic.contains({mCharaId, faceNo})) co_return;
  ResourceManager& shared = *ResourceManager::Instance();
  if (!shared.IsAlreadyLoadCharaIllustHome(mCharaId)) co_await shared.PreloadCharaIllustHome(mCharaId);
  // Asked again after the preload, since that may have failed. No entry is made then, and a later
  // call tries once more.
  if (!shared.IsAlreadyLoadCharaIllustHome(mCharaId)) co_return;
  // A face brings the whole character along: face 3 of character 7 fills {7, 3} and {7, 0}, face 0
  // only {7, 0}.
  m_CharaDic[{mCharaId, 0}] = shared.GetCharaIllustHome(mCharaId);
  if (faceNo >= 1) m_CharaDic[{mCharaId, faceNo}] = shared.GetCharaIllustFace(mCharaId, faceNo);
}

// Looks up without adding, so asking for an unknown key leaves the map as it was and gives an
// empty sprite.
template <class Key>
static Sprite Held(const std::map<Key, Sprite>& pictures, const Key& key) {
  const auto found = pictures.find(key);
  return found == pictures.end() ? Sprite() : found->second;
}

Sprite PlayStoryResourceManager::GetStill(int stillId) const { return Held(m_StillDic, stillId); }

Sprite PlayStoryResourceManager::GetBackground(int backgroundId) const { return Held(m_BackgroundDic, backgroundId); }

Sprite PlayStoryResourceManager::GetChara(int64_t mCharaId, int faceNo) const {
  return Held(m_CharaDic, {mCharaId, faceNo});
}

}  // namespace Tessmoor::Rix::PlayStory
