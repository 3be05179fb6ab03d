/*
 * Puts background and quest map pictures on an image by way of ResourceManager and scales the
 * image to cover the screen. Both components share the two loading helpers: one works with a
 * camera and canvas that it switches on and off, the other with a single image. Loading and
 * showing are separate steps, which only ShowImage joins. Sizes are worked out anew in every
 * frame, so a changed window needs no further call.
 */
#include "assets/BackgroundManager.h"

#include "assets/AssetBundleManager.h"
#include "assets/ImageRequest.h"
#include "assets/ResourceManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "ui/ScreenUtility.h"

namespace Tessmoor::Rix {

static Task<> SetPicture(Ref<Image> image, int imageId) {
  // Until the list of downloads is there, as when the program begins right in a screen, the built-in one serves all.
  const AssetBundleManager* bundles = AssetBundleManager::Instance();
  if (!bundles || !bundles->isGetDownloadList()) imageId = BgDefine::Default;
  co_await ResourceManager::Instance()->SetPicture(image, PictureKind::Background, imageId);
}

static Task<> SetMap(Ref<Image> image, int mapId) {
  // Quest maps have no built-in substitute here: the id goes on unchanged even without a download
  // list.
  return ResourceManager::Instance()->SetPicture(image, PictureKind::QuestMap, mapId);
}

BackgroundManager::BackgroundManager() = default;

void BackgroundManager::OnCreate() {
  if (!BecomeInstance()) return;
  Hide();
  FixAspectRatio(m_BackgroundImage->GetNode());
}

void BackgroundManager::OnFrame() {
  // It fills a window of any shape without being distorted.
  Node& image = m_BackgroundImage->GetNode();
  // The node's scale enlarges the size once more, so the cover is divided by it. With a scale of
  // 1.15, a cover of 1.38 gives 1.2, while a cover of 1 gives about 0.87, which is raised to 1.
  image.SetSize(Vec2{Screen::kWidth, Screen::kHeight} * std::max(Screen::Cover() / image.Scale().x, 1.0f));
}

void BackgroundManager::FixAspectRatio(Node& target) {
  // A smaller rate means a wider screen.
  if (ScreenUtility::AspectRatioRate() <= ScreenUtility::kAspectRatio_2_1) target.SetScale(1.15f);
}

Task<> BackgroundManager::SetBgImage(int imageId) { return SetPicture(m_BackgroundImage, imageId); }
Task<> BackgroundManager::SetQuestMapBg(int mapId) { return SetMap(m_BackgroundImage, mapId); }

void BackgroundManager::Show() {
  m_BackgroundCamera->SetEnabled(true);
  m_BackgroundCanvas->SetEnabled(true);
}

void BackgroundManager::Hide() {
  m_BackgroundCamera->SetEnabled(false);
  m_BackgroundCanvas->SetEnabled(false);
}

Task<> BackgroundManager::ShowImage(int imageId) {
  // The camera and canvas go on after the wait, so a hidden background doesn't appear before its
  // picture has been dealt with.
  co_await SetBgImage(imageId);
  Show();
}

BackgroundObject::BackgroundObject() = default;

void BackgroundObject::OnFrame() {
  Node& node = GetNode();
  const bool isWide = ScreenUtility::AspectRatioRate() <= ScreenUtility::kAspectRatio_2_1;
  node.SetScale(ScreenUtility::ScaleToFill(node.Size(), isWide ? 1.15f : 1, node.Position()));
}

Task<> BackgroundObject::SetBgImage(int imageId) { return SetPicture(backgroundImage, imageId); }
Task<> BackgroundObject::SetQuestMapBg(int mapId) { return SetMap(backgroundImage, mapId); }
void BackgroundObject::Show() { backgroundImage->SetEnabled(true); }
void BackgroundObject::Hide() { backgroundImage->SetEnabled(false); }
void BackgroundObject::ResetItem() {
  // Must come before the sprite is emptied for good: a picture still on its way would otherwise
  // fill the image again.
  ImageRequest::Cancel(*backgroundImage);
  backgroundImage->SetSprite({});
}

}  // namespace Tessmoor::Rix
