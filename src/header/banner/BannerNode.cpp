/*
 * Shows one banner with its picture and, if wanted, its end date. Init hides both, the owner then
 * sets data, and ReflectionData starts the load. Both appear only when the picture has arrived, so
 * an empty path or a failed load leaves the node blank.
 */
#include "header/banner/BannerNode.h"

#include "assets/BannerResourceManager.h"

namespace Tessmoor::Rix::Banner {

BannerNode::BannerNode() = default;

void BannerNode::Init() {
  image->SetEnabled(false);
  btn->Clear();
  m_EndDateText->SetEnabled(false);
}

void BannerNode::ReflectionData() {
  if (!data.imagePath.empty()) Start(LoadPicture(data.imagePath));
}

Task<> BannerNode::LoadPicture(std::string path) {
  auto show = [this, path](std::shared_ptr<Texture> picture) {
    if (!picture || data.imagePath != path) return;  // the node has another banner by now
    image->SetTexture(std::move(picture));
    image->SetEnabled(true);
    m_EndDateText->SetEnabled(data.displayDateFlg);
    m_EndDateText->SetText(data.closeDate + "まで");
  };
  co_await BannerResourceManager::Instance()->LoadServerBannerResource(path, show);
}

}  // namespace Tessmoor::Rix::Banner
