#pragma once
#include "base/SingletonComponent.h"
#include "core/records/StoryData.h"
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::PlayStory {

/// A large picture over the stage, which may move slowly.
class StillManager : public SingletonComponent<StillManager> {
 public:
  static constexpr char kRootDataPath[] = "Assets/Resources/Assetbundles/Sprite/Still/";
  static constexpr char kStillPath[] = "Assets/Resources/Assetbundles/Sprite/Still/Still_{0}";

  StillManager();
  void Init();
  /// Sizes, places and scales are those of a 16:9 window: the whole grows with a window of another shape, whatever the
  /// picture does.
  void OnFrame() override;
  /// Works without a stage, too.
  static Task<> PreloadResourceImage(int stillId);
  void PlayStill(const StillData& stillData);
  bool IsAnimation() const { return m_IsAnimation; }
  void SkipStillAnimation();

 private:
  void PlayAnimation(const std::string& script);

  Child<Image> m_StillImage{this, "StillImage"};
  Tween m_Fade;
  Tween m_StillAnimation;
  bool m_IsAnimation = false;
};

}  // namespace Tessmoor::Rix::PlayStory
