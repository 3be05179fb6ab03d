#pragma once
#include <functional>
#include <map>

#include "app/SingletonComponent.h"
#include "core/Notify.h"
#include "engine/draw/Texture.h"

namespace Tessmoor::Rix {

/// The pictures of the help slides.
class SubTutorialResourceManager : public SingletonComponent<SubTutorialResourceManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  /// Loads all slides of a kind anew, then runs `onComplete`. A missing slide is an error: there is no half help.
  Task<> PreloadResourceImage(Data::SubtutorialKind kind, std::function<void()> onComplete = nullptr);
  /// In slide order; empty when nothing is loaded.
  std::vector<Sprite> GetSlideImages(Data::SubtutorialKind kind) const;
  void ReleaseImage(Data::SubtutorialKind kind) { ImageResourceDic.erase(kind); }
  void ReleaseAll() { ImageResourceDic.clear(); }

 private:
  std::map<Data::SubtutorialKind, std::vector<Sprite>> ImageResourceDic;
};

}  // namespace Tessmoor::Rix
