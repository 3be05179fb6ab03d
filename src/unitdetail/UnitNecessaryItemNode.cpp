/*
 * Shows one item of a price per cell, with the amount needed and the amount owned, and opens the
 * item's dialog on a tap. SetRow hands the cost list out to the cells, and SetDisplay stores the
 * player's item where the tap handler finds it. A cell starts out empty and takes no taps until it
 * is filled.
 */
#include "unitdetail/UnitNecessaryItemNode.h"

#include "app/ItemModalObject.h"
#include "app/ModalManager.h"
#include "assets/ImageRequest.h"
#include "assets/ResourceManager.h"
#include "core/player/DataManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::UnitDetail {

constexpr Color kLackingColor{1, 0.2f, 0.2f, 1};

UnitNecessaryItemNode::UnitNecessaryItemNode() = default;

void UnitNecessaryItemNode::OnCreate() {
  SetDisplay(nullptr);
  m_Btn->SetButtonOnClick(
      [this] { ModalManager::Instance()->ItemModal()->Show(m_PlayerItem, Modal::ItemModalObject::Disp::Have); });
}

void UnitNecessaryItemNode::SetDisplay(const Data::UseItem* useItem, bool) {
  const bool isFilled = useItem && useItem->id > 0;
  m_CanvasGroup->alpha = isFilled ? 1.0f : 0.0f;
  m_CanvasGroup->blocksTaps = isFilled;
  if (isFilled) {
    Start(SetImage(useItem->id));
    m_PlayerItem = *DataManager::Instance()->GetItem(useItem->id);
  } else {
    // A picture still on its way could otherwise land in the emptied cell.
    ImageRequest::Cancel(*m_ItemImage);
    m_ItemImage->SetSprite({});
  }
  // An emptied cell keeps its last m_PlayerItem, so the count is set to 0 here.
  const int32_t use = isFilled ? useItem->num : 0, have = isFilled ? m_PlayerItem.Num() : 0;
  m_UseText->SetText(std::to_string(use));
  m_HaveText->SetText(std::to_string(have));
  // Owning 3 of 5 turns the number red; 5 of 5 stays white.
  m_HaveText->SetColor(have < use ? kLackingColor : Color::White());
}

Task<> UnitNecessaryItemNode::SetImage(int32_t mItemId) {
  return ResourceManager::Instance()->SetPicture(m_ItemImage.Get(), PictureKind::ItemIcon, mItemId);
}

// With 3 items and 5 cells the last 2 are emptied; items beyond the last cell aren't shown.
void UnitNecessaryItemNode::SetRow(Node& row, const std::vector<Data::UseItem>& items) {
  size_t index = 0;
  for (UnitNecessaryItemNode* cell : row.GetAllBelow<UnitNecessaryItemNode>(true)) {
    cell->SetDisplay(index < items.size() ? &items[index] : nullptr);
    ++index;
  }
}

}  // namespace Tessmoor::Rix::UnitDetail
