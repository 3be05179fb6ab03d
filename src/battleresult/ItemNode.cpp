/*
 * Fills an item's icon and opens its details on a tap.
 */
#include "battleresult/ItemNode.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "ui/GoodsIcon.h"

namespace Tessmoor::Rix::BattleResult {

ItemNode::ItemNode() = default;

void ItemNode::OnCreate() {
  m_Button->SetButtonOnClick(
      [this] { ModalManager::Instance()->ItemModal()->Show(m_PlayerItem, Modal::ItemModalObject::Disp::Get); });
}

void ItemNode::SetData(const Item& item) {
  m_PlayerItem.Init(item.m_item_type, item.m_item_id, item.num);
  // A single item shows no number; three show "×3".
  m_NumText->SetText(item.num > 1 ? Fill("×{0}", item.num) : "");
  // The picture loads in its own task, so SetData returns before it is there.
  Start(Common::UI::ShowGoods(m_ItemImage, item.m_item_type, item.m_item_id));
}

}  // namespace Tessmoor::Rix::BattleResult
