#include "assets/SubTutorialResourceManager.h"

#include "engine/Resources.h"

namespace Tessmoor::Rix {

using Data::SubtutorialKind;

namespace {

struct Slides {
  int count;
  const char* name;  // followed by the slide's number, from 1
};
const std::map<SubtutorialKind, Slides> kSlides = {
    {SubtutorialKind::Home, {2, "sub_home_"}},         {SubtutorialKind::Quest, {5, "sub_quest_"}},
    {SubtutorialKind::Exchange, {1, "sub_exchange_"}}, {SubtutorialKind::Unit, {8, "sub_unit_"}},
    {SubtutorialKind::Clan, {2, "sub_clan_"}},         {SubtutorialKind::Gacha, {2, "sub_gacha_"}},
    {SubtutorialKind::Follow, {2, "sub_follow_"}},     {SubtutorialKind::Other, {2, "sub_other_"}},
    {SubtutorialKind::War, {2, "sub_war_"}},
};

}  // namespace

Task<> SubTutorialResourceManager::PreloadResourceImage(SubtutorialKind kind, std::function<void()> onComplete) {
  const std::string kindName(Data::SubtutorialExt::GetName(kind));
  const auto slides = kSlides.find(kind);
  if (slides == kSlides.end()) {
    throw std::runtime_error("kImageNumTable.ContainsKey(kind = " + kindName + ") is false");
  }
  const auto [count, name] = slides->second;
  std::vector<Sprite> sprites;
  for (int i = 0; i < count; ++i) {
    sprites.push_back(Resources::FindSprite("Sprites/SubTutorial/" + kindName + "/" + name + std::to_string(i + 1)));
    if (!sprites.back()) {
      throw std::runtime_error("sprites [idx(=" + std::to_string(i) + ")] == null(kind:" + kindName +
                               ", imageNum:" + std::to_string(count) + ")");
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

}  // namespace Tessmoor::Rix
