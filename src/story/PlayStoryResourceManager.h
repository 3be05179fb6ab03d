#pragma once
#include "base/SingletonComponent.h"
#include "engine/draw/Texture.h"

namespace Tessmoor::Rix::PlayStory {

/// The stills and full-screen effects of stories. It outlives their screen, since a battle loads those of its talks
/// before any of them is played.
class PlayStoryResourceManager : public SingletonComponent<PlayStoryResourceManager> {
 public:
  static constexpr char kRootFullScreenEffectDataPath[] =
      "Assets/Resources/Assetbundles/Effects/Story/FullScreenEffect/FullScreenEffect_{0}/FullScreenEffect_{0}";

  void InitLoad() {}
  Task<> LoadAll() { return LoadFullScreenEffect(); }
  void ReleaseAll() {}
  /// A new copy below the parent; null when there is no such effect.
  Node* InstantiateFullScreenEffect(int effectType, Node* parent) const;

  Task<> LoadStill(int stillId);
  /// Empty when it isn't loaded.
  Sprite GetStill(int stillId) const;
  void ReleaseStills() { m_StillDic.clear(); }

 private:
  Task<> LoadFullScreenEffect();

  std::map<int, std::shared_ptr<Node>> m_FullScreenEffectDic;  // null: there is none
  std::map<int, Sprite> m_StillDic;
};

}  // namespace Tessmoor::Rix::PlayStory
