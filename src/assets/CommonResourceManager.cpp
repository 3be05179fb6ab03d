/*
 * Gathers the sprites of four atlases by name at creation and serves them under names built from
 * numbers. Setters go through Set, which raises an error for an unknown name, getters through
 * Find, which gives an empty sprite. Amount icons that aren't in the atlases are loaded by a task
 * of their own, where an ImageRequest makes the latest call for an image win.
 */
#include "assets/CommonResourceManager.h"

#include "assets/ImageRequest.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/units/ItemUtil.h"
#include "engine/Resources.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

void CommonResourceManager::OnCreate() {
  for (const char* atlas : {"Sprites/Common/Unit/IconCharaCommon", "Sprites/Common/RoleAndStElementsIcon",
                            "Sprites/Common/UnitStatusIconAtlas", "Sprites/Common/CommonUIAtlas"}) {
    // emplace keeps the first sprite of a name, so an earlier atlas wins over a later one.
    for (const Sprite& sprite : Resources::Atlas(atlas)) commonDic.emplace(sprite.name, sprite);
  }
  BecomeInstance();
}

Sprite CommonResourceManager::Find(const std::string& name) const {
  const auto found = commonDic.find(name);
  return found == commonDic.end() ? Sprite() : found->second;
}

void CommonResourceManager::Set(Image* image, const std::string& name, bool nativeSize) const {
  if (!image) return;
  const Sprite sprite = Find(name);
  // Raised before the image is touched, so its old sprite and size remain.
  if (!sprite) throw std::out_of_range("there is no common picture " + name);
  image->SetSprite(sprite);
  if (nativeSize) image->SetNativeSize();
}

void CommonResourceManager::SetResourceToRareImage(Image* image, int rare, bool isClassChange) const {
  // Rarity 0 leaves the image as it is. Rarity 5 with a class change gives "rare_5_1".
  if (rare != 0) Set(image, Fill("rare_{0}_{1}", rare, isClassChange ? 1 : 0), true);
}
void CommonResourceManager::SetResourceToRoleImage(Image* image, int role) const {
  if (role != 0) Set(image, Fill("icon_role_{0}", role), false);
}
// The zeros are fixed text, not padding: 3 gives "equip_003", but 12 would give "equip_0012".
Sprite CommonResourceManager::GetArmsTypeIcon(int armsType) const { return Find(Fill("equip_00{0}", armsType)); }
Sprite CommonResourceManager::GetArmsTypeIconLarge(int armsType) const {
  return Find(Fill("equip_large_00{0}", armsType));
}
Sprite CommonResourceManager::GetUnitStatusIcon(int iconNo) const { return Find(Fill("icon_unit_status_{0}", iconNo)); }
void CommonResourceManager::SetResourceToSortImage(Image* image, bool isDesc) const {
  Set(image, isDesc ? "cursor_r" : "cursor_l", true);
}
void CommonResourceManager::SetResourceToSelectNoImage(Image* image, int no) const {
  Set(image, Fill("icon_select_{0}", no), true);
}
void CommonResourceManager::SetResourceToMiniItemIcon(Image* image, int itemId) const {
  Set(image, Fill("mini_item_icon_{0}", itemId), false);
}

void CommonResourceManager::SetAmountIcon(Image* image, int itemType, int itemId) {
  if (!image) return;
  // The image may still wait for the icon of an earlier call, which would otherwise appear in
  // place of the new one.
  ImageRequest::Cancel(*image);
  image->SetEnabled(false);
  using namespace RixDef::Item;
  constexpr int kCurrencies[] = {kGilID,
                                 kManaID,
                                 kGuerrillaQuestOpenID,
                                 kKizunaID,
                                 kClanPointID,
                                 kRareMedalID,
                                 kEventEventRecovery,
                                 kQuestSkipID,
                                 kWarChallengeCountUpID};
  const bool isDia = RixDef::ItemFunc::IsDiaID(itemId);
  if (isDia || std::ranges::count(kCurrencies, itemId)) {
    // All ids that count as dia share the picture of kDiaFreeID; other currencies use their own
    // id.
    Set(image, Fill("mini_item_icon_{0}", isDia ? kDiaFreeID : itemId), true);
    image->SetEnabled(true);
  }
  constexpr int kPictured[] = {kTypeSoul, kTypeCharaGacha, kTypeArmsGacha, kTypeQuestDropUp};
  // Here the type decides, not the id as above. The image stays off until the task has a picture,
  // unless a currency has just switched it on.
  if (std::ranges::count(kPictured, itemType)) {
    Start(ShowWhenLoaded(image, itemType, itemId));
  }
}

Task<> CommonResourceManager::ShowWhenLoaded(Ref<Image> image, int itemType, int itemId) {
  ResourceManager& resources = *ResourceManager::Instance();
  // Made before the first wait, so that the order of the calls decides and not the order in which
  // loads end.
  const ImageRequest request(image);
  Sprite icon;
  if (itemType == RixDef::Item::kTypeSoul) {
    // A soul shows the small icon of its character, so its item id is turned into a character id
    // first.
    const int64_t mCharaId = Data::ItemUtil::GetMCharaIdFromCharaSoulId(itemId);
    co_await resources.PreloadCharaIllustMiniIcon(mCharaId);
    icon = resources.GetCharaIllustMiniIcon(mCharaId);
  } else {
    co_await resources.PreloadItemIcon(itemId);
    icon = resources.GetItemIcon(itemId);
  }
  // During the wait the image may have gone or been given another wish. This covers both, so it
  // has to stand before the image is used.
  if (!request.IsLatest()) co_return;
  image->SetSprite(icon);
  // When no icon could be had the image stays off instead of showing an empty area.
  image->SetEnabled(image->HasSprite());
}

}  // namespace Tessmoor::Rix
