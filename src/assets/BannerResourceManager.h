#pragma once
#include "assets/KeptPictures.h"
#include "base/SingletonComponent.h"
#include "engine/draw/Texture.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix {

/// Banners: pictures from bundles by id, and pictures that the game server has as files. All go with the screen.
class BannerResourceManager : public SingletonComponent<BannerResourceManager> {
 public:
  enum class ResourceKind { EventOrGuild };

  void OnCreate() override { BecomeInstance(); }

  Task<> PreloadResourceImage(ResourceKind kind, int imageId);
  /// Loads it first when that is due.
  Task<> SetResourceToImage(ResourceKind kind, Ref<Image> image, int imageId);
  /// A path without extension. The bundle stays loaded.
  static Task<> LoadResource(std::string path, std::function<void(Sprite)> callback);
  void ReleaseImage(ResourceKind kind);
  void ReleaseAll();

  /// Calls back once, with none when the server has no such picture.
  Task<> LoadServerBannerResource(std::string imagePath, std::function<void(std::shared_ptr<Texture>)> callback);

 private:
  KeptPictures m_EventOrGuild{"Assets/Resources/Assetbundles/Banner/Guerrilla/{0}"};
  std::map<std::string, std::shared_ptr<Texture>> m_ServerBannerImageDic;
};

}  // namespace Tessmoor::Rix
