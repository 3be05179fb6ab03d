/*
 * Draws a row of goods and, for an offer, its price, limits and buttons. Init stores copies of the
 * offer and its trade row, and Setup draws them, so Init must come first. Reload then redraws only
 * what a trade can change: price text, trade count and whether the button can be pressed. What the
 * button does is given from outside, while the help button lists a pack's contents by itself.
 */
#include "exchange/ExchangeItemNode.h"

#include "assets/CommonResourceManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/player/UserItemManager.h"
#include "core/units/ItemUtil.h"
#include "exchange/ExchangeDataManager.h"
#include "exchange/ExchangeItemListObject.h"
#include "exchange/ExchangeManager.h"
#include "ui/CommonSelectable.h"
#include "ui/GoodsIcon.h"
#include "ui/ItemListModalObject.h"

namespace Tessmoor::Rix::Exchange {

GoodsNode::GoodsNode() = default;

void GoodsNode::ShowGoods(int itemType, int itemId, int itemNum) {
  m_NameText->SetText(Fill("{0} ×{1}", Data::ItemUtil::GetItemName(itemId, itemType), itemNum));
  // The picture comes in a task of its own, so the name is there without waiting for it.
  Start(Common::UI::ShowGoods(m_ItemImage, itemType, itemId));
}

ExchangeItemNode::ExchangeItemNode() = default;

void ExchangeItemNode::Init(const Data::ExchangeShopItemData& item, const Data::TExchangeSheetItem* trades) {
  m_ExchangeShopItemData = item;
  // Without a trade row a record with count 0 is made up, so the later code needs no null case.
  // Row() reads the item stored just above.
  m_TExchangeSheetItem = trades ? *trades : Data::TExchangeSheetItem{Row().m_exchange_sheet_id, Row().id, 0};
}

void ExchangeItemNode::Setup() {
  const Data::MExchangeSheetItem& row = Row();
  ShowGoods(row.m_item_type, row.m_item_id, row.m_item_num);
  // The colour is not put back anywhere, as a row keeps its offer for life.
  if (m_ExchangeShopItemData.is_discount) m_PriceText->SetColor({0.2f, 1, 0.2f, 1});
  CommonResourceManager::Instance()->SetAmountIcon(m_PriceIcon, row.amount_m_item_type, row.amount_m_item_id);
  m_MaxLimitText->SetText(Fill(RixDef::Exchange::kMaxLimitItemTextOfDay, row.limited_num));
  m_MaxLimitText->SetActive(row.limited_type == static_cast<int>(RixDef::Exchange::LimitedItemType::Day));
  m_HelpBtn->SetActive(isPackItem(row, ExchangeDataManager::Instance()->m_ViewMItemGroupArray));
  m_HelpBtn->SetButtonOnClick([this] { Start(onHelpBtn(Row())); });
  // Null keeps the trade row that Init has stored.
  Reload(nullptr);
}

void ExchangeItemNode::Reload(const Data::TExchangeSheetItem* trades) {
  if (trades) m_TExchangeSheetItem = *trades;
  // Another row's trade may have paid with the same pieces.
  const int price = m_ExchangeShopItemData.price;
  const bool isPieceShop =
      ExchangeManager::Instance()->GetSelectedMExchange().type == Data::MExchange::TYPE_CHARA_PIECE;
  // With 12 pieces and a price of 50 a piece shop shows "12/50", another shop "50".
  m_PriceText->SetText(isPieceShop
                           ? Fill("{0}/{1}", UserItemManager::Instance()->GetItemNum(Row().amount_m_item_id), price)
                           : std::to_string(price));
  m_TradeCountText->SetText(Fill("{0}/{1}", m_TExchangeSheetItem.trade_num, Row().limited_num));
  m_Button->SetInteractable(IsTrade());
}

void ExchangeItemNode::SetButtonEvent(std::function<void()> action) {
  m_Button->Setup("交換");
  m_Button->button()->SetButtonOnClick(std::move(action));
}

bool ExchangeItemNode::IsTrade() const {
  // Exactly the price is enough, but reaching the limit is not allowed: 4 of 5 trades leaves one
  // more, 5 of 5 none.
  return GetHaveAmount() >= m_ExchangeShopItemData.price && m_TExchangeSheetItem.trade_num < Row().limited_num;
}

int ExchangeItemNode::GetHaveAmount() const { return ExchangeHaveItemNode::GetHaveAmount(Row().amount_m_item_id); }

std::string ExchangeItemNode::GetItemName() const {
  return Data::ItemUtil::GetItemName(Row().m_item_id, Row().m_item_type);
}

bool ExchangeItemNode::isPackItem(const Data::MExchangeSheetItem& row, const std::vector<Data::MItemGroup>& groups) {
  // An item is a pack when at least one group row carries its id as group number.
  return std::ranges::count(groups, row.m_item_id, &Data::MItemGroup::group_no) > 0;
}

Task<> ExchangeItemNode::onHelpBtn(Data::MExchangeSheetItem row) {
  // The four lists run in parallel: the same index means the same part, so each pass must add to
  // all of them.
  std::vector<int64_t> ids;
  std::vector<int> types, counts;
  std::vector<std::string> names;
  for (const Data::MItemGroup& part : ExchangeDataManager::Instance()->m_ViewMItemGroupArray) {
    if (part.group_no != row.m_item_id) continue;
    ids.push_back(part.m_item_id);
    types.push_back(part.m_item_type);
    counts.push_back(part.num);
    // Characters are known by their picture.
    names.push_back(part.m_item_type == RixDef::Item::kTypeChara
                        ? ""
                        : Data::ItemUtil::GetItemName(static_cast<int32_t>(part.m_item_id), part.m_item_type));
  }
  ItemListModalObject& dialog = ExchangeManager::Instance()->ItemListModal();
  // The dialog is used again for every pack, so the last contents are cleared first.
  dialog.ResetItem();
  dialog.SetData(std::move(ids), std::move(types), std::move(names), std::move(counts));
  co_await dialog.PreloadItemImage();
  co_await dialog.Setup();
  dialog.Show();
}

}  // namespace Tessmoor::Rix::Exchange
