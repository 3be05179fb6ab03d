/*
 * Shows the one picture behind the characters and sizes it anew in each frame; after `Init` it
 * stays hidden until `PlayBg` gets an id other than -1.
 */
#pragma once
#include "base/SingletonComponent.h"
#include "core/records/StoryData.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::PlayStory {

/// The place that the stage shows.
class BackgroundManager : public SingletonComponent<BackgroundManager> {
 public:
  BackgroundManager();
  void Init() { SetBackGroundEnable(false); }
  void OnFrame() override;
  void PlayBg(const BackgroundData& bgData);
  void SetDefaultPos() { GetNode().SetLocalPosition({0, 0, 0}); }
  void SetBackGroundEnable(bool enable) { bgImage->SetEnabled(enable); }

 private:
  Child<Image> bgImage{this, ""};
};

}  // namespace Tessmoor::Rix::PlayStory
