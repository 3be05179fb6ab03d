#include "quest/RewardRow.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "assets/ResourceManager.h"
#include "core/player/PlayerItem.h"
#include "core/units/ItemUtil.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Quest {

RewardRow::RewardRow() = default;

void RewardRow::Show(const Reward& reward, ButtonExtension& button) {
  const std::string name = Data::ItemUtil::GetItemName(reward.id, reward.type);
  m_ItemNameText->SetText(reward.num > 1 ? Fill(kNameText, name, reward.num) : name);
  m_ItemMessageText->SetText(reward.message);
  m_ClearIcon->SetEnabled(reward.isEarned);
  m_ItemImage->SetEnabled(false);
  Data::PlayerItem item;
  item.Init(reward.type, reward.id, reward.num);
  button.SetButtonOnClick(
      [item] { ModalManager::Instance()->ItemModal()->Show(item, Modal::ItemModalObject::Disp::Get); });
}

void RewardRow::LoadIcon(int32_t mItemType, int32_t mItemId) {
  ResourceManager& pictures = *ResourceManager::Instance();
  pictures.Start(pictures.PreloadIcon(mItemType, mItemId, [=, image = Ref<Image>(&*m_ItemImage)] {
    const Sprite icon = ResourceManager::Instance()->GetIcon(mItemType, mItemId);
    if (!image || !icon) return;
    image->SetSprite(icon);
    image->SetEnabled(true);
  }));
}

}  // namespace Tessmoor::Rix::Quest
