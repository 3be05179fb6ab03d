#pragma once
#include "base/SingletonComponent.h"
#include "engine/draw/Texture.h"

namespace Tessmoor::Rix::PlayStory {

/// The pictures and full-screen effects of stories. It outlives their screen, since a battle loads those of its talks
/// before any of them is played.
class PlayStoryResourceManager : public SingletonComponent<PlayStoryResourceManager> {
 public:
  static constexpr char kRootFullScreenEffectDataPath[] =
      "Assets/Resources/Assetbundles/Effects/Story/FullScreenEffect/FullScreenEffect_{0}/FullScreenEffect_{0}";

  Task<> LoadAll() { return LoadFullScreenEffect(); }
  /// A new copy below the parent; null when there is no such effect.
  Node* InstantiateFullScreenEffect(int effectType, Node* parent) const;

  Task<> LoadStill(int stillId);
  /// Empty when it isn't loaded.
  Sprite GetStill(int stillId) const;
  void ReleaseStills() { m_StillDic.clear(); }

  // Places and characters come from the shared caches, which may drop them before the story shows them.
  Task<> LoadBackground(int backgroundId);
  Task<> LoadChara(int64_t mCharaId, int faceNo);
  Sprite GetBackground(int backgroundId) const;
  /// With a face's number that face, with 0 the whole character.
  Sprite GetChara(int64_t mCharaId, int faceNo = 0) const;
  void ReleaseStage() { m_BackgroundDic.clear(), m_CharaDic.clear(); }

 private:
  Task<> LoadFullScreenEffect();

  std::map<int, std::shared_ptr<Node>> m_FullScreenEffectDic;  // null: there is none
  std::map<int, Sprite> m_StillDic, m_BackgroundDic;
  std::map<std::pair<int64_t, int>, Sprite> m_CharaDic;
};

}  // namespace Tessmoor::Rix::PlayStory
