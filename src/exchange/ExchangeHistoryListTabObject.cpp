/*
 * Shows the trade history of the selected shop page by page. `Show` empties the list, fades in and
 * reads the first page; scrolling to the end reads another. The number of rows in
 * `m_HistoryNodeList` is also the offset of the next page, so each received row has to be added
 * and the list emptied before another shop's history is read.
 */
#include "exchange/ExchangeHistoryListTabObject.h"

#include "app/Waiting.h"
#include "base/Text.h"
#include "engine/ui/ScrollView.h"
#include "exchange/ExchangeDataManager.h"
#include "exchange/ExchangeItemListObject.h"
#include "exchange/ExchangeManager.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Exchange {

ExchangeHistoryItemNode::ExchangeHistoryItemNode() = default;

void ExchangeHistoryItemNode::Setup(const Data::TExchangeItemHistory& row) {
  ShowGoods(row.m_item_type, row.m_item_id, row.m_item_num);
  m_TradeDateText->SetText(Fill("交換：{0}", row.created));
}

ExchangeHistoryListTabObject::ExchangeHistoryListTabObject() = default;

void ExchangeHistoryListTabObject::Init() {
  m_ExchangeItemNode->SetActive(false);
  m_ScrollRect->onScroll.Add([this](Vec2 position) {
    // The scroll position nears 0 at the list's end and may be reported there many times; the flag
    // lets one page load at a time.
    if (position.y < 0.01f && m_HasMore && !m_IsMoreReadHistory) Start(MoreReadHistory());
  });
  Close();
}

Task<> ExchangeHistoryListTabObject::Show() {
  if (IsOpen()) co_return;
  Clear();
  ExchangeItemListObject& page = ExchangeManager::Instance()->ItemList();
  // Started on the other page and not awaited, so it runs alongside the fade.
  page.Start(page.HideUpdateView());
  if (co_await Fade(true)) co_await MoreReadHistory();
}

Task<> ExchangeHistoryListTabObject::MoreReadHistory() {
  m_IsMoreReadHistory = true;
  // Resets the flag however the task ends; left set, it would stop all further loading by
  // scrolling. It holds until the new rows have moved the list and the overlay is gone.
  const Guard end([this] { m_IsMoreReadHistory = false; });
  Overlay overlay = co_await Overlay::Show();
  co_await ReadPage();
  co_await NextFrame();  // the new rows move the list
  co_await overlay.Hide();
}

Task<> ExchangeHistoryListTabObject::ReadPage() {
  ExchangeDataManager& data = *ExchangeDataManager::Instance();
  const int count = static_cast<int>(m_HistoryNodeList.size());
  co_await data.GetHistoryData(ExchangeManager::Instance()->m_SelectedMExchangeId, count);
  // After a failure the player can scroll to the end again.
  if (data.m_ResultState != ExchangeDataManager::ResultState::Success) co_return;
  for (const Data::TExchangeItemHistory& row : data.m_TExchangeItemHistoryArray) AddHistoryNode(row);
  // Looks at the whole list, not the page: an empty page after 20 rows brings no notice.
  m_NoticeText->SetActive(m_HistoryNodeList.empty());
  // The end is known by an empty page. If 45 rows came by 20, the pages would hold 20, 20, 5 and
  // 0.
  m_HasMore = !data.m_TExchangeItemHistoryArray.empty();
}

void ExchangeHistoryListTabObject::AddHistoryNode(const Data::TExchangeItemHistory& row) {
  auto& node = AddCopy<ExchangeHistoryItemNode>(*m_ExchangeItemNode, *m_ScrollRect->content);
  m_HistoryNodeList.emplace_back(&node)->Setup(row);
}

Task<> ExchangeHistoryListTabObject::Hide() {
  // Cleared after the fade, so that the rows don't vanish while they can still be seen.
  if (co_await Fade(false)) Clear();
}

void ExchangeHistoryListTabObject::Clear() {
  // The list is emptied before the first node is destroyed, so it holds no row that is on its way
  // out.
  for (const auto& row : std::exchange(m_HistoryNodeList, {})) {
    if (row) Node::Destroy(&row->GetNode());
  }
  m_NoticeText->SetActive(false);
  m_HasMore = false;
}

}  // namespace Tessmoor::Rix::Exchange
