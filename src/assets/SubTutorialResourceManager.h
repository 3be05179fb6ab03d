#pragma once
#include "base/SingletonComponent.h"
#include "core/records/Notify.h"
#include "engine/draw/Texture.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix {

/// The pictures of the help slides. They go with the screen.
class SubTutorialResourceManager : public SingletonComponent<SubTutorialResourceManager> {
 public:
  using SubtutorialKind = Data::SubtutorialKind;

  void OnCreate() override { BecomeInstance(); }
  /// Loads all slides of a kind anew, then runs `onComplete`. A missing slide is an error: there is no half help.
  Task<> PreloadResourceImage(SubtutorialKind kind, std::function<void()> onComplete = nullptr);
  /// In slide order; empty when nothing is loaded.
  std::vector<Sprite> GetSlideImages(SubtutorialKind kind) const;
  /// Slides count from 1.
  void SetResourceToImage(SubtutorialKind kind, Image& image, int id) const;
  void ReleaseImage(SubtutorialKind kind) { ImageResourceDic.erase(kind); }
  void ReleaseAll() { ImageResourceDic.clear(); }

 private:
  std::map<SubtutorialKind, std::vector<Sprite>> ImageResourceDic;
};

}  // namespace Tessmoor::Rix
