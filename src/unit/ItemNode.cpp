#include "unit/ItemNode.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "assets/ResourceManager.h"

namespace Tessmoor::Rix::Item {

ItemNode::ItemNode() = default;

Task<> ItemNode::SetItem(Data::PlayerItem item) {
  m_PlayerItem = item;
  button->SetButtonOnClick(
      [item] { ModalManager::Instance()->ItemModal()->Show(item, Modal::ItemModalObject::Disp::Have); },
      ButtonExtension::kDecisionBtnSePath);
  haveText->SetText(std::to_string(item.Num()));
  itemImage->SetEnabled(false);
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.SetPicture(itemImage, PictureKind::ItemIcon, item.MItemId());
  itemImage->SetEnabled(true);
}

}  // namespace Tessmoor::Rix::Item
