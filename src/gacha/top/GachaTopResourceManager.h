#pragma once
#include "assets/KeptPictures.h"
#include "base/NamedEnum.h"
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::GachaTop {

NAMED_ENUM(GachaResourceKind, Banner, Title, ButtonOn, ButtonOff, Num, DrawButton)

/// The pictures of the top screen. All are loaded before it is shown, and go when it closes.
class GachaTopResourceManager : public SingletonComponent<GachaTopResourceManager> {
 public:
  using ResourceKind = GachaResourceKind;
  static constexpr int kNumMax = 12;

  GachaTopResourceManager();
  void OnCreate() override { BecomeInstance(); }
  Task<> PreloadResourceImage(ResourceKind kind, int imageId);
  bool IsCompletedPreload() const { return m_PreloadCnt < 1; }
  /// An error when it wasn't preloaded. One that could not be had empties the image.
  void SetResourceToImage(ResourceKind kind, Image* image, int imageId);
  void ReleaseImage(ResourceKind kind) { Of(kind).Release(); }
  void ReleaseAll();

 private:
  KeptPictures& Of(ResourceKind kind) { return m_Pictures.at(size_t(kind)); }

  std::array<KeptPictures, 6> m_Pictures;  // by kind
  int m_PreloadCnt = 0;
};

}  // namespace Tessmoor::Rix::GachaTop
