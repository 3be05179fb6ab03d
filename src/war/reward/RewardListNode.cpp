/*
 * Fills one row of a reward list with its title, an optional grade badge and its items. The row
 * has a fixed set of ItemNode places, and Setup walks these, not the items.
 */
#include "war/reward/RewardListNode.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "assets/ResourceManager.h"
#include "clan/ClanResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "core/player/PlayerItem.h"
#include "core/player/UserItemManager.h"

namespace Tessmoor::Rix::War {

ItemNode::ItemNode() = default;

void ItemNode::Setup(const Data::M_item& mItem, int count) {
  // Holds the player's own stock, not the reward's count. It is read now and captured by value, so
  // the dialog shows the number from the time of Setup.
  Data::PlayerItem held;
  held.Init(mItem.id, UserItemManager::Instance()->GetItemNum(mItem.id));
  ResourceManager& pictures = *ResourceManager::Instance();
  pictures.Start(pictures.SetPicture(m_ItemImage, ResourceManager::IconKind(mItem.type), mItem.id));
  m_Button->SetButtonOnClick(
      [held] { ModalManager::Instance()->ItemModal()->Show(held, Modal::ItemModalObject::Disp::Have); });
  m_CountText->SetText(Fill("×{0}", count));
}

RewardListNode::RewardListNode() = default;

Task<> RewardListNode::Setup(Reward reward, int grade) {
  if (grade > 0 && m_GradeImage) {
    co_await ClanResourceManager::Instance()->SetResourceToImage(ClanResourceManager::ResourceKind::GradeIcon,
                                                                 m_GradeImage, grade);
  }
  for (size_t i = 0; ItemNode * node : m_Items->GetAllBelow<ItemNode>(true)) {
    // With 2 items and 4 places, the last two places look up an empty MReward. A place is hidden
    // when its lookup finds nothing, and later items don't move up.
    const MReward item = i < reward.item_arr.size() ? reward.item_arr[i++] : MReward();
    const auto master = MasterDataManager::Instance()->GetMitem(item.m_item_id);
    node->SetActive(master != nullptr);
    if (master) node->Setup(*master, item.num);
  }
  m_ScoreBoarderText->SetText(reward.title);
}

}  // namespace Tessmoor::Rix::War
