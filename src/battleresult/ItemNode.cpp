#include "battleresult/ItemNode.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "assets/CommonResourceManager.h"
#include "assets/ResourceManager.h"
#include "core/units/ItemUtil.h"

namespace Tessmoor::Rix::BattleResult {

ItemNode::ItemNode() = default;

void ItemNode::OnCreate() {
  m_Button->SetButtonOnClick(
      [this] { ModalManager::Instance()->ItemModal()->Show(m_PlayerItem, Modal::ItemModalObject::Disp::Get); });
}

void ItemNode::SetData(const Item& item) {
  m_PlayerItem.Init(item.m_item_type, item.m_item_id, item.num);
  const int rare = Data::ItemUtil::GetRare(item.m_item_id, item.m_item_type);
  CommonResourceManager::Instance()->SetResourceToRareImage(m_RareImage, rare, false);
}

Task<> ItemNode::Reflect() {
  const int type = m_PlayerItem.GetItemType();
  m_RareImage->SetEnabled(false);
  m_ItemImage->SetEnabled(false);
  m_NewImage->SetEnabled(false);
  co_await ResourceManager::Instance()->SetPicture(&*m_ItemImage, ResourceManager::IconKind(type),
                                                   m_PlayerItem.MItemId());
  m_ItemImage->SetEnabled(true);
  m_NumText->SetText(m_PlayerItem.Num() > 1 ? Fill("×{0}", m_PlayerItem.Num()) : "");
  m_RareImage->SetEnabled(type == RixDef::Item::kTypeArms);
}

}  // namespace Tessmoor::Rix::BattleResult
