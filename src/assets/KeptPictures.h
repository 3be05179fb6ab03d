#pragma once
#include "engine/draw/Texture.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix {

/// A picture of the asset host by its path without extension; empty when it can't be had. Its bundle stays loaded for
/// the next one.
Task<Sprite> LoadSprite(std::string path);

/// Pictures of one kind by id, kept until all are released together with the images that show them.
class KeptPictures {
 public:
  /// "{0}" in the path is the id.
  explicit KeptPictures(const char* path) : m_Path(path) {}

  bool Has(int id) const {
    const auto found = m_Pictures.find(id);
    return found != m_Pictures.end() && found->second;
  }
  /// Also true for one that could not be had. It is asked for again the next time.
  bool WasAskedFor(int id) const { return m_Pictures.contains(id); }
  Task<> Preload(int id);
  Task<> SetToImage(Ref<Image> image, int id);
  void Release();

 private:
  const char* m_Path;
  std::map<int, Sprite> m_Pictures;
  std::vector<Ref<Image>> m_Images;
};

}  // namespace Tessmoor::Rix
