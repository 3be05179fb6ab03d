#pragma once
#include "engine/draw/Texture.h"

namespace Engine {
class Image;
}

namespace Tessmoor::Rix {

/// A wish to put a picture on an image once it is there. Of all wishes for one image the latest wins, however long
/// the others take. `ResourceManager::SetPicture` is the short form.
///
///   const ImageRequest request(m_Banner);
///   request.Show(co_await LoadSprite(path));
class [[nodiscard]] ImageRequest {
 public:
  explicit ImageRequest(Ref<Image> image);
  ImageRequest(const ImageRequest&) = delete;
  ~ImageRequest();

  /// The image still stands, and nobody has asked for another picture since.
  bool IsLatest() const;
  /// Sets it, an empty one too, when this is the latest request.
  void Show(const Sprite& sprite) const;
  /// For who sets a picture at hand, or none: what is still on its way won't be shown.
  static void Cancel(const Image& image);

 private:
  Ref<Image> m_Image;
  const Image* m_Key;
};

}  // namespace Tessmoor::Rix
