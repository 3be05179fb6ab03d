/*
 * Fills one row: the name and count are set before the picture is awaited, so a slow load does not
 * hold them back. The overload without a type passes kTypeEmpty.
 */
#include "ui/ItemListNode.h"

#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "ui/GoodsIcon.h"

namespace Tessmoor::Rix::Common::UI {

Task<> ItemListNode::Setup(int itemType, int64_t itemId, std::string itemName, int itemNum) {
  m_ItemNameText->SetText(itemName);
  m_ItemNumText->SetText(Fill("× {0}", itemNum));
  co_await ShowGoods(m_ItemImage, itemType, static_cast<int>(itemId));
}

Task<> ItemListNode::Setup(int64_t itemId, std::string itemName, int itemNum) {
  return Setup(RixDef::Item::kTypeEmpty, itemId, std::move(itemName), itemNum);
}

}  // namespace Tessmoor::Rix::Common::UI
