/*
 * Shows a reward as a picture, either in an icon created for it or in an image the caller has.
 * Show picks the way by item type: units and arms get a RewardIcon with role or type and rarity
 * marks, while other items use the caller's image. Each path loads its picture first and then
 * shows it.
 */
#include "present/RewardIcon.h"

#include "assets/CommonResourceManager.h"
#include "assets/PrefabResourceManager.h"
#include "assets/ResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "engine/ui/UiTweens.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

RewardIcon::RewardIcon() = default;

RewardIcon& RewardIcon::Create(Node* parent) {
  return *PrefabResourceManager::Instance()->InstantiatePrefabComponent<RewardIcon>(
      PrefabResourceManager::Tag::Common, "Prefabs/Present", "RewardIcon", parent);
}

// An empty sprite leaves the image disabled, so no blank square appears. Others start at alpha 0
// and fade in.
void RewardIcon::ShowPicture(const Sprite& sprite) {
  m_Image->SetSprite(sprite);
  m_Image->SetEnabled(static_cast<bool>(sprite));
  m_Image->SetAlpha(0);
  FadeTo(*m_Image, 1, 0.2);
}

Task<> RewardIcon::ShowChara(int64_t mCharaId, bool withMarks) {
  // An id without a master row skips only the marks; the picture is still requested. A role or
  // rarity of 0 hides its mark.
  if (const auto chara = MasterDataManager::Instance()->GetMChara(mCharaId); chara && withMarks) {
    CommonResourceManager::Instance()->SetResourceToRoleImage(m_Sign, chara->role);
    CommonResourceManager::Instance()->SetResourceToRareImage(m_Rare, chara->base_rare, false);
    m_Sign->SetEnabled(chara->role != 0);
    m_Rare->SetEnabled(chara->base_rare != 0);
  }
  ResourceManager& resources = *ResourceManager::Instance();
  // The getter below is called only after this wait, when the preload has ended.
  co_await resources.PreloadCharaIllustIcon(mCharaId);
  ShowPicture(resources.GetCharaIllustIcon(mCharaId));
}

Task<> RewardIcon::ShowArms(int32_t mArmsEquipmentId) {
  if (const auto arms = MasterDataManager::Instance()->GetMArmsEquipment(mArmsEquipmentId)) {
    m_Sign->SetSprite(CommonResourceManager::Instance()->GetArmsTypeIcon(arms->equipment_type));
    CommonResourceManager::Instance()->SetResourceToRareImage(m_Rare, arms->base_rare, false);
    // Unlike a role, the arms type is judged by whether an icon was found for it.
    m_Sign->SetEnabled(m_Sign->HasSprite());
    m_Rare->SetEnabled(arms->base_rare != 0);
  }
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.PreloadArmsIcon(mArmsEquipmentId);
  ShowPicture(resources.GetArmsIcon(mArmsEquipmentId));
}

void RewardIcon::SetOnClickEvent(std::function<void()> action) {
  ButtonExtension& button = *Get<ButtonExtension>();
  // An empty action turns the press animation off along with the handler.
  button.ScaleAnimation = static_cast<bool>(action);
  button.SetButtonOnClick(std::move(action), ButtonExtension::kDecisionBtnSePath);
  Get<Image>()->taps = true;
}

Task<> RewardIcon::Show(Ref<Node> parent, Ref<Image> itemImage, int32_t itemType, int32_t itemId) {
  // Hidden first so that an earlier picture doesn't show while the new one loads. For units and
  // arms it stays hidden, as their icon is a node of its own. Each call adds another icon, so a
  // parent that is used again has to be emptied by the caller.
  itemImage->SetEnabled(false);
  if (itemType == RixDef::Item::kTypeChara) {
    // The item id names a unit row, but the icon is loaded by character id, hence the lookup. An
    // unknown unit creates no icon.
    const auto unit = MasterDataManager::Instance()->GetMUnit(itemId);
    if (unit) co_await Create(parent.Get()).ShowChara(unit->mCharaId);
  } else if (itemType == RixDef::Item::kTypeArms) {
    co_await Create(parent.Get()).ShowArms(itemId);
  } else {
    ResourceManager& resources = *ResourceManager::Instance();
    co_await resources.SetPicture(itemImage, PictureKind::ItemIcon, itemId);
    // The image can be destroyed during the wait, for instance when its row is removed, so it is
    // tested again before use.
    if (!itemImage) co_return;
    itemImage->SetEnabled(itemImage->HasSprite());
  }
}

}  // namespace Tessmoor::Rix
