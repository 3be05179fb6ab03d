#pragma once
#include "base/SingletonComponent.h"
#include "engine/draw/Texture.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix {

/// The tags of the information list. Its atlas is loaded when it is needed, and let go with the screen.
class InfoResourceManager : public SingletonComponent<InfoResourceManager> {
 public:
  void OnCreate() override {
    Init();
    BecomeInstance();
  }
  void Init();
  /// Tag 0 and tags without a picture leave the image as it is.
  void SetResourceToTagImage(Image* image, int tag);
  void ReleaseAll() { infoDic.clear(); }

 private:
  std::map<std::string, Sprite> infoDic;
};

}  // namespace Tessmoor::Rix
