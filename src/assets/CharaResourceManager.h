#pragma once
#include "base/NamedEnum.h"
#include "base/SingletonComponent.h"
#include "engine/draw/Texture.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix {

// A member's name is the name of its picture.
NAMED_ENUM(PageCharaKind, Archive, Event, Exchange, QuestInfinite)

/// The characters that decorate some pages, one for each kind of page. They go with the screen.
class CharaResourceManager : public SingletonComponent<CharaResourceManager> {
 public:
  using PageCharaKind = Rix::PageCharaKind;

  void OnCreate() override { BecomeInstance(); }

  /// The first picture of a kind stays until all are released.
  Task<> PreloadPageCharaResourceImage(PageCharaKind kind);
  /// Leaves the image as it is when the kind wasn't preloaded.
  void SetPageCharaResourceToImage(PageCharaKind kind, Image& image);
  /// A path without extension. The bundle stays loaded.
  static Task<> LoadResource(std::string path, std::function<void(Sprite)> callback);
  /// Images keep what they show.
  void ReleaseAll() { m_PageCharaResourceDic.clear(); }

 private:
  std::map<PageCharaKind, Sprite> m_PageCharaResourceDic;
};

}  // namespace Tessmoor::Rix
