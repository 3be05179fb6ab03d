#include "story/PlayStoryResourceManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/AssetName.h"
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
  co_await bundles.UnloadLater(bundle);
  co_return asset;
}

Task<> PlayStoryResourceManager::LoadFullScreenEffect() {
  for (int type : {int(StoryLineData::ScreenAnimationEffectType::IntensiveLine)}) {
    if (m_FullScreenEffectDic.contains(type)) continue;
    auto effect = co_await Load<std::shared_ptr<Node>>(AssetName(Fill(kRootFullScreenEffectDataPath, type), ".prefab"));
    m_FullScreenEffectDic[type] = std::move(effect);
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

Sprite PlayStoryResourceManager::GetStill(int stillId) const {
  const auto found = m_StillDic.find(stillId);
  return found == m_StillDic.end() ? Sprite() : found->second;
}

}  // namespace Tessmoor::Rix::PlayStory
