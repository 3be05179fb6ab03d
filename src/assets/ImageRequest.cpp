/*
 * Notes the newest request for each waiting image in one shared table, so that an older load that
 * ends later changes nothing.
 */
#include "assets/ImageRequest.h"

#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// Only images that wait have an entry.
static std::unordered_map<const Image*, const ImageRequest*> s_Latest;

ImageRequest::ImageRequest(Ref<Image> image) : m_Image(image), m_Key(image.Get()) { s_Latest[m_Key] = this; }

ImageRequest::~ImageRequest() {
  const auto latest = s_Latest.find(m_Key);
  // An older request that ends must not remove the entry of a newer one for the same image.
  if (latest != s_Latest.end() && latest->second == this) s_Latest.erase(latest);
}

bool ImageRequest::IsLatest() const {
  const auto latest = s_Latest.find(m_Key);
  return m_Image && latest != s_Latest.end() && latest->second == this;
}

void ImageRequest::Show(const Sprite& sprite) const {
  if (IsLatest()) m_Image->SetSprite(sprite);
}

void ImageRequest::Cancel(const Image& image) { s_Latest.erase(&image); }

}  // namespace Tessmoor::Rix
