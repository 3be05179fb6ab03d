/*
 * Loads and keeps the clan's pictures by kind and id. The constructor makes one KeptPictures entry
 * from each path, and the calls that take a kind look it up there and pass the work on. They skip
 * None, so a result of GetCircleResourceKind can be handed on unchecked. Atlas sprites are found
 * by name and don't go through that map.
 */
#include "clan/ClanResourceManager.h"

#include "clan/ClanCallRecords.h"
#include "engine/Resources.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

using Kind = ClanResourceManager::ResourceKind;

// Each kind but None needs a row, since at() throws std::out_of_range for a kind without one.
// Gate's path has no {0}, so no id appears in it.
static constexpr std::pair<Kind, const char*> kAssetPaths[] = {
    {Kind::GradeIcon, "Assets/Resources/Assetbundles/Clan/Grade/icon_rank{0}"},
    {Kind::UI, "Assets/Resources/Assetbundles/Clan/UI/{0}"},
    {Kind::Island, "Assets/Resources/Assetbundles/Clan/Island/{0}"},
    {Kind::Sky, "Assets/Resources/Assetbundles/Clan/Sky/{0}"},
    {Kind::Cloud, "Assets/Resources/Assetbundles/Clan/Cloud/{0}"},
    {Kind::Circle1, "Assets/Resources/Assetbundles/Clan/Icons/Circle/1/{0}"},
    {Kind::Circle2, "Assets/Resources/Assetbundles/Clan/Icons/Circle/2/{0}"},
    {Kind::Circle3, "Assets/Resources/Assetbundles/Clan/Icons/Circle/3/{0}"},
    {Kind::Circle4, "Assets/Resources/Assetbundles/Clan/Icons/Circle/4/{0}"},
    {Kind::Circle5, "Assets/Resources/Assetbundles/Clan/Icons/Circle/5/{0}"},
    {Kind::Circle6, "Assets/Resources/Assetbundles/Clan/Icons/Circle/6/{0}"},
    {Kind::Gate, "Assets/Resources/Assetbundles/Clan/Icons/Gate"},
    {Kind::Status, "Assets/Resources/Assetbundles/Clan/Icons/Status/{0}"},
    {Kind::RegionIcon, "Assets/Resources/Assetbundles/Clan/RegionIcon/{0}"},
    {Kind::RegionSelectIcon, "Assets/Resources/Assetbundles/Clan/RegionSelectIcon/{0}"},
    {Kind::RegionPowerBarOn, "Assets/Resources/Assetbundles/Clan/RegionPowerBar/On/{0}"},
    {Kind::RegionPowerBarOff, "Assets/Resources/Assetbundles/Clan/RegionPowerBar/Off/{0}"},
};

ClanResourceManager::ClanResourceManager() {
  for (const auto& [kind, path] : kAssetPaths) ImageResourceDic.emplace(kind, path);
}

// Relies on Circle1 to Circle6 standing in a row in the enum. Id 1 gives Circle1 itself, and id 3
// gives Circle1 + 3 - 1, which is Circle3.
Kind ClanResourceManager::GetCircleResourceKind(int m_clan_circle_id) {
  if (m_clan_circle_id < 1 || m_clan_circle_id > Clan::Wire::kCircleCount) return Kind::None;
  return static_cast<Kind>(static_cast<int>(Kind::Circle1) + m_clan_circle_id - 1);
}

Task<> ClanResourceManager::SetResourceToImage(Kind resourceKind, Ref<Image> image, int id) {
  if (resourceKind != Kind::None) co_await ImageResourceDic.at(resourceKind).SetToImage(image, id);
}

Task<> ClanResourceManager::PreloadResourceImage(Kind resourceKind, int id) {
  if (resourceKind != Kind::None) co_await ImageResourceDic.at(resourceKind).Preload(id);
}

Sprite ClanResourceManager::GetAtlasSprite(std::string_view name) {
  for (const Sprite& sprite : Resources::Atlas(kClanAtlasPath)) {
    if (sprite.name == name) return sprite;
  }
  return {};
}

void ClanResourceManager::ReleaseImage(Kind resourceKind) {
  if (resourceKind != Kind::None) ImageResourceDic.at(resourceKind).Release();
}

// The entries stay in the map and only their pictures are released, so a later load still finds
// its kind.
void ClanResourceManager::ReleaseAll() {
  for (auto& [kind, pictures] : ImageResourceDic) pictures.Release();
}

}  // namespace Tessmoor::Rix
