#pragma once
#include <array>

#include "base/SingletonComponent.h"
#include "core/records/StoryData.h"
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::PlayStory {

/// Up to three characters on the stage, with their faces, entrances and exits.
class StoryCharaManager : public SingletonComponent<StoryCharaManager> {
 public:
  static constexpr int STORY_CHARA_MAX = 3;
  static constexpr float CHARA_SLIDE_DISTANCE = 50;
  static constexpr float kScale = 0.85f;  // of a character whose line says 1
  enum class CharaNo { One, Two, Three };

  struct StoryChara {
    Ref<Node> obj;
    Ref<CanvasGroup> canvasGroup;
    Ref<Image> image, faceImage;
    std::vector<Tween> tweens;  // of the line on the screen
  };

  void Init();
  /// One entry for each place.
  void PlayChara(const std::vector<CharaData>& charaData);

 private:
  /// False when the character or its position isn't known.
  static bool Place(StoryChara& chara, const CharaData& data);
  static void Enter(StoryChara& chara, CharaData::EffectType effect);
  static void Tint(StoryChara& chara, CharaData::FeelingType feeling);

  std::array<StoryChara, STORY_CHARA_MAX> StoryCharaDic;  // by `CharaNo`
};

}  // namespace Tessmoor::Rix::PlayStory
