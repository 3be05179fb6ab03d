/*
 * Runs the page of one shop: two tabs, an update view and a counter of the currency that the shop
 * takes. The tabs are opened and closed by their toggles alone, through the callbacks set in Init.
 * Show needs a selected shop with its line-up loaded, since the counter takes its item from there.
 */
#include "exchange/ExchangeItemListObject.h"

#include "assets/CommonResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/UserItemManager.h"
#include "engine/ui/UiTweens.h"
#include "exchange/ExchangeDataManager.h"
#include "exchange/ExchangeHistoryListTabObject.h"
#include "exchange/ExchangeItemListTabObject.h"
#include "exchange/ExchangeItemNode.h"
#include "exchange/ExchangeManager.h"
#include "exchange/ExchangeTopObject.h"
#include "exchange/ExchangeUpdateViewObject.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::Exchange {

ExchangeHaveItemNode::ExchangeHaveItemNode() = default;

void ExchangeHaveItemNode::Setup(int mItemId) {
  m_MItemId = mItemId;
  Reload();
  CommonResourceManager::Instance()->SetAmountIcon(m_ItemIcon, 0, mItemId);
}

// Static, so that the offers check their price against the same amount that the counter shows.
int ExchangeHaveItemNode::GetHaveAmount(int mItemId) {
  const UserItemManager& items = *UserItemManager::Instance();
  return mItemId == RixDef::Item::kDiaFreeID ? items.GetDia() : items.GetItemNum(mItemId);
}

void ExchangeHaveItemNode::Reload() {
  // Until Setup has given an item the id is 0, and the text is left alone.
  if (m_MItemId >= 1) m_ItemNumText->SetText(std::to_string(GetHaveAmount(m_MItemId)));
}

void ExchangeHaveItemNode::OnFrame() {
  m_Time += World::Get().GetClock().delta;
  // With frames of 0.4 s the sum passes 1 on the third, at 1.2; the surplus is dropped.
  if (m_Time <= 1) return;
  m_Time = 0;
  Reload();
}

Task<> ExchangeHaveItemNode::FadeTo(float alpha) { co_await Engine::FadeTo(*m_CanvasGroup, alpha, 0.1); }

ExchangeItemListObject::ExchangeItemListObject() = default;

void ExchangeItemListObject::Init() {
  m_ItemListObject->Init();
  m_HistoryListObject->Init();
  m_UpdateViewObject->Init();
  m_ItemTab->onChange.Add([this](bool on) { Start(on ? m_ItemListObject->Show() : m_ItemListObject->Hide()); });
  m_HistoryTab->onChange.Add(
      [this](bool on) { Start(on ? m_HistoryListObject->Show() : m_HistoryListObject->Hide()); });
  m_ExchangeHaveItemNode->Init();
  m_ExchangeHaveItemNode->SetActive(false);
  Close();
}

Task<> ExchangeItemListObject::Show() {
  // The counter may still show the last shop's currency, so it fades out before the new page
  // comes.
  if (m_ExchangeHaveItemNode->IsActive()) co_await m_ExchangeHaveItemNode->Hide();
  CommonHeaderManager::Instance()->SetBackBtnEvent([this] { Start(GoToTop()); });
  m_ItemTab->Set(true);
  co_await Fade(true);
  ExchangeManager& manager = *ExchangeManager::Instance();
  // The conversion can change both the line-up and the amounts, so it has to end before
  // ShowCurrency reads them.
  if (manager.GetSelectedMExchange().type == Data::MExchange::TYPE_RARE_MEDAL) co_await manager.ConversionCharaPiece();
  co_await ShowCurrency();
}

Task<> ExchangeItemListObject::ShowCurrency() {
  using namespace RixDef::Item;
  const auto& lineUp = ExchangeDataManager::Instance()->m_ViewExchangeShopItemDataArray;
  const bool isPieceShop =
      ExchangeManager::Instance()->GetSelectedMExchange().type == Data::MExchange::TYPE_CHARA_PIECE;
  // The first offer's price item stands for the whole shop. A piece shop gets 0, thus no counter,
  // because its rows show the owned amount beside the price.
  const int id = lineUp.empty() || isPieceShop ? 0 : lineUp.front().m_exchange_sheet_item.amount_m_item_id;
  // The header shows the others.
  const bool isShown = id != 0 && id != kDiaPayID && id != kDiaFreeID && id != kGilID;
  m_ExchangeHaveItemNode->SetActive(isShown);
  if (!isShown) co_return;
  m_ExchangeHaveItemNode->Setup(id);
  co_await m_ExchangeHaveItemNode->Show();
}

Task<> ExchangeItemListObject::Hide() {
  Start(m_UpdateViewObject->Hide());
  // Sets off the toggle callbacks, which hide the open tab while the page itself fades.
  m_TabGroup->SetAllOff();
  co_await Fade(false);
}

Task<> ExchangeItemListObject::GoToTop() {
  // Once Hide has begun, further presses of the back button end here.
  if (!IsOpen()) co_return;
  ExchangeTopObject& top = ExchangeManager::Instance()->Top();
  top.Start(top.Show());
  // The list of shops gets a frame's head start, then both fades overlap.
  co_await NextFrame();
  co_await Hide();
}

Task<> ExchangeItemListObject::LeaveClosedShop() {
  Start(Hide());
  co_await ExchangeManager::Instance()->Top().Reload();
}

Task<> ExchangeItemListObject::ShowUpdateView() { return m_UpdateViewObject->Show(); }
Task<> ExchangeItemListObject::HideUpdateView() { return m_UpdateViewObject->Hide(); }
Task<> ExchangeItemListObject::ReloadItemList() { return m_ItemListObject->ListReload(); }

void ExchangeItemListObject::Trade(ExchangeItemNode& node) {
  m_ItemListObject->Start(m_ItemListObject->Trade(&node, m_ExchangeHaveItemNode.Get()));
}

}  // namespace Tessmoor::Rix::Exchange
