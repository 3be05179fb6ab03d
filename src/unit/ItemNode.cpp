/*
 * Draws one row of the item box. SetItem must come before UpdateItem, which takes the count and
 * the picture from the stored item.
 */
#include "unit/ItemNode.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "assets/ResourceManager.h"

namespace Tessmoor::Rix::Item {

ItemNode::ItemNode() = default;

void ItemNode::Setup() {
  // The item is read at the tap, so a row given another item opens that one.
  button->SetButtonOnClick(
      [this] { ModalManager::Instance()->ItemModal()->Show(m_PlayerItem, Modal::ItemModalObject::Disp::Have); },
      ButtonExtension::kDecisionBtnSePath);
}

Task<> ItemNode::UpdateItem() {
  haveText->SetText(std::to_string(m_PlayerItem.Num()));
  // Hidden while the picture loads, so a reused row doesn't show its former one.
  itemImage->SetEnabled(false);
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.SetPicture(itemImage, PictureKind::ItemIcon, m_PlayerItem.MItemId());
  itemImage->SetEnabled(true);
}

}  // namespace Tessmoor::Rix::Item
