/*
 * Loads the numbered slides of one help topic, keeps them by kind and puts single slides into
 * images. The table of slides says how many a kind has and how they are named, and both loading
 * and lookup go through it. Preloading must be over before a slide is set, because the lookup only
 * searches what is kept.
 */
#include "assets/SubTutorialResourceManager.h"

#include "assets/KeptPictures.h"
#include "base/FixedMap.h"
#include "base/Text.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

using Data::SubtutorialKind;

namespace {

constexpr char kFolder[] = "Assets/Resources/Assetbundles/SubTutorial/{0}";

struct Slides {
  int count;
  const char* name;
};
// The number in a name counts from 1: Home has sub_home_1 and sub_home_2. A kind without a row
// here makes both methods that use the table throw.
constexpr FixedMap<SubtutorialKind, Slides, 9> kSlides = {{
    {SubtutorialKind::Home, {2, "sub_home_{0}"}},
    {SubtutorialKind::Quest, {5, "sub_quest_{0}"}},
    {SubtutorialKind::Exchange, {1, "sub_exchange_{0}"}},
    {SubtutorialKind::Unit, {8, "sub_unit_{0}"}},
    {SubtutorialKind::Clan, {2, "sub_clan_{0}"}},
    {SubtutorialKind::Gacha, {2, "sub_gacha_{0}"}},
    {SubtutorialKind::Follow, {2, "sub_follow_{0}"}},
    {SubtutorialKind::Other, {2, "sub_other_{0}"}},
    {SubtutorialKind::War, {2, "sub_war_{0}"}},
}};

}  // namespace

Task<> SubTutorialResourceManager::PreloadResourceImage(SubtutorialKind kind, std::function<void()> onComplete) {
  const Slides* slides = kSlides.Find(kind);
  if (!slides) throw std::runtime_error(Fill("kImageNumTable.ContainsKey(kind = {0}) is false", Name(kind)));
  // Collected apart from the dictionary, so a slide that fails and throws leaves the earlier
  // pictures of this kind in place.
  std::vector<Sprite> sprites;
  for (int i = 0; i < slides->count; ++i) {
    sprites.push_back(co_await LoadSprite(Fill(kFolder, Name(kind)) + "/" + Fill(slides->name, i + 1)));
    if (!sprites.back()) {
      throw std::runtime_error(
          Fill("sprites [idx(={0})] == null(kind:{1}, imageNum:{2})", i, Name(kind), slides->count));
    }
  }
  co_await NextFrame();
  ImageResourceDic[kind] = std::move(sprites);
  if (onComplete) onComplete();
}

std::vector<Sprite> SubTutorialResourceManager::GetSlideImages(SubtutorialKind kind) const {
  const auto found = ImageResourceDic.find(kind);
  return found == ImageResourceDic.end() ? std::vector<Sprite>() : found->second;
}

void SubTutorialResourceManager::SetResourceToImage(SubtutorialKind kind, Image& image, int id) const {
  const Slides* slides = kSlides.Find(kind);
  if (!slides) {
    throw std::runtime_error(Fill("kSpriteNameTable.ContainsKey (subtutorialKind = {0}) is false", Name(kind)));
  }
  const std::vector<Sprite> sprites = GetSlideImages(kind);
  // Searched by sprite name and not by position. A kind that isn't loaded, or an id past its last
  // slide, clears the image to an empty sprite.
  const auto found = std::ranges::find(sprites, Fill(slides->name, id), &Sprite::name);
  image.SetSprite(found == sprites.end() ? Sprite() : *found);
}

}  // namespace Tessmoor::Rix
