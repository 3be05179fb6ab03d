/*
 * Builds the rows of a shop's line-up and carries a trade from the tap to the result message. A
 * row's button opens the confirm dialog, whose OK goes through ExchangeManager and the shop page
 * to Trade. Depending on the result, the rows get new counts, the whole list is fetched again, or
 * the player is led back to the shops. Rows are made anew whenever the closed tab is shown.
 */
#include "exchange/ExchangeItemListTabObject.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/units/ItemUtil.h"
#include "engine/ui/ScrollView.h"
#include "exchange/ExchangeDataManager.h"
#include "exchange/ExchangeItemListObject.h"
#include "exchange/ExchangeItemNode.h"
#include "exchange/ExchangeManager.h"
#include "header/CommonHeaderManager.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Exchange {

// Null means that the player has no trade row for this offer. The pointer goes into the data
// manager's array, so it is for immediate use; Init and Reload copy the row.
static const Data::TExchangeSheetItem* TradesOf(const Data::MExchangeSheetItem& row) {
  const auto& all = ExchangeDataManager::Instance()->m_ViewTExchangeSheetItemArray;
  const auto found = std::ranges::find(all, row.id, &Data::TExchangeSheetItem::m_exchange_sheet_item_id);
  return found == all.end() ? nullptr : &*found;
}

ExchangeItemListTabObject::ExchangeItemListTabObject() = default;

void ExchangeItemListTabObject::Init() {
  m_ExchangeItemNode->SetActive(false);
  Close();
}

Task<> ExchangeItemListTabObject::Show() {
  // An open tab keeps its rows, which is why ListReload has to hide it first.
  if (IsOpen()) co_return;
  m_ScrollRect->SetVertical(1);
  ExchangeManager& manager = *ExchangeManager::Instance();
  if (manager.IsSelectedExchangeUpdatable()) manager.ItemList().Start(manager.ItemList().ShowUpdateView());
  // The member is emptied before the nodes are destroyed, so it never lists a row that is going
  // away.
  for (const auto& node : std::exchange(m_ExchangeItemList, {})) {
    if (node) Node::Destroy(&node->GetNode());
  }
  for (const Data::ExchangeShopItemData& item : ExchangeDataManager::Instance()->m_ViewExchangeShopItemDataArray) {
    m_ExchangeItemList.emplace_back(&CreateNode(item));
  }
  co_await Fade(true);
}

Task<> ExchangeItemListTabObject::Hide() { co_await Fade(false); }

Task<> ExchangeItemListTabObject::ListReload() {
  co_await Hide();
  co_await ExchangeDataManager::Instance()->GetSheetData(ExchangeManager::Instance()->m_SelectedMExchangeId);
  co_await Show();
}

void ExchangeItemListTabObject::NodeReload() {
  for (const auto& node : m_ExchangeItemList) {
    // For an offer without a trade row this passes null, and the row keeps its count.
    if (node) node->Reload(TradesOf(node->Item().m_exchange_sheet_item));
  }
}

ExchangeItemNode& ExchangeItemListTabObject::CreateNode(const Data::ExchangeShopItemData& item) {
  auto& node = AddCopy<ExchangeItemNode>(*m_ExchangeItemNode, *m_ScrollRect->content);
  node.Init(item, TradesOf(item.m_exchange_sheet_item));
  // Setup draws from what Init has stored, so the order is fixed.
  node.Setup();
  node.SetButtonEvent([&node] { Confirm(node); });
  return node;
}

void ExchangeItemListTabObject::Confirm(ExchangeItemNode& node) {
  const Data::MExchangeSheetItem& row = node.Item().m_exchange_sheet_item;
  ModalManager::Instance()
      ->ItemPurchaseConfirmModal()
      ->ResetButtonAction()
      .SetTitle(std::string(RixDef::Exchange::kTradeTitle))
      .SetBody(Fill(RixDef::Exchange::kTradeBody, node.GetItemName(), row.m_item_num))
      .SetConsumptionItem({{row.amount_m_item_type, row.amount_m_item_id, node.Item().price}})
      .SetOkButtonAction([ref = Ref<ExchangeItemNode>(&node)] {
        // The list may have been rebuilt while the dialog was open; then the row is gone and
        // nothing is traded.
        if (ref) ExchangeManager::Instance()->Trade(*ref);
      })
      .Show();
}

Task<> ExchangeItemListTabObject::Trade(Ref<ExchangeItemNode> node, Ref<ExchangeHaveItemNode> haveItemNode) {
  using State = ExchangeDataManager::ResultState;
  ExchangeDataManager& data = *ExchangeDataManager::Instance();
  ExchangeManager& manager = *ExchangeManager::Instance();
  // A copy, because a reload of the list destroys the node while the row is still needed for the
  // message.
  const Data::MExchangeSheetItem row = node->Item().m_exchange_sheet_item;
  Overlay overlay = co_await Overlay::Show(LoadingParam::Transparent(0.5f));
  ModalManager::Instance()->ItemPurchaseConfirmModal()->Hide();
  co_await data.ExecuteTrade({manager.m_SelectedMExchangeId, row.id});
  if (data.m_ResultState == State::Success) {
    co_await ShowTraded(haveItemNode, row, overlay);
    co_return;
  }
  // Any state other than these two just takes the overlay away.
  if (data.m_ResultState == State::ListReload) co_await ListReload();
  if (data.m_ResultState == State::GoToTop) co_await manager.ItemList().LeaveClosedShop();
  co_await overlay.Hide();
}

Task<> ExchangeItemListTabObject::ShowTraded(Ref<ExchangeHaveItemNode> haveItemNode, Data::MExchangeSheetItem row,
                                             Overlay& overlay) {
  ExchangeDataManager& data = *ExchangeDataManager::Instance();
  ExchangeManager& manager = *ExchangeManager::Instance();
  const bool isChara = row.m_item_type == RixDef::Item::kTypeChara;
  // Comes before everything below that draws amounts again.
  co_await data.CommonDataSet();
  // A new character goes into the unit data and the line-up is fetched again; for other goods new
  // counts on the present rows are enough.
  if (isChara) {
    DataManager::Instance()->InsertOrUpdateUnitData(data.m_TradeResultData.t_unit_array);
    co_await ListReload();
  } else {
    NodeReload();
  }
  CommonHeaderManager::Instance()->UpdateItem();
  haveItemNode->Reload();
  overlay = {};
  manager.ShowMessage(Fill(RixDef::Exchange::kTradeEndBody, Data::ItemUtil::GetItemName(row.m_item_id, row.m_item_type),
                           row.m_item_num));
  if (isChara) {
    // For a character the item id is a unit id, and the master data gives the character id that
    // belongs to it.
    co_await manager.IntroduceChara(
        FieldOf(MasterDataManager::Instance()->GetMUnit(row.m_item_id), &Data::M_unit::mCharaId));
  }
}

}  // namespace Tessmoor::Rix::Exchange
