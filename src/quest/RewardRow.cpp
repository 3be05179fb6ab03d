/*
 * Fills one reward row with its name, message, picture and earned mark, and makes the button
 * passed in open a dialog for the same item.
 */
#include "quest/RewardRow.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "assets/ResourceManager.h"
#include "core/player/PlayerItem.h"
#include "core/units/ItemUtil.h"
#include "ui/ButtonExtension.h"
#include "ui/GoodsIcon.h"

namespace Tessmoor::Rix::Quest {

RewardRow::RewardRow() = default;

void RewardRow::Show(const Reward& reward, ButtonExtension& button) {
  const std::string name = Data::ItemUtil::GetItemName(reward.id, reward.type);
  // A count of 3 gives the name followed by "×3", while a count of 1 or less gives the bare name.
  m_ItemNameText->SetText(reward.num > 1 ? Fill(kNameText, name, reward.num) : name);
  m_ItemMessageText->SetText(reward.message);
  m_ClearIcon->SetEnabled(reward.isEarned);
  // Not on this node: it arrives also on a page that is switched off.
  ResourceManager::Instance()->Start(Common::UI::ShowGoods(m_ItemImage, reward.type, reward.id));
  Data::PlayerItem item;
  item.Init(reward.type, reward.id, reward.num);
  // The lambda keeps its own copy of the item, since the reward is only a reference and may be
  // gone by the time of the tap.
  button.SetButtonOnClick(
      [item] { ModalManager::Instance()->ItemModal()->Show(item, Modal::ItemModalObject::Disp::Get); });
}

}  // namespace Tessmoor::Rix::Quest
