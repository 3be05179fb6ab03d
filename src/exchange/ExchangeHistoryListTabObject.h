#pragma once
#include "exchange/ExchangeItemNode.h"
#include "exchange/ExchangePage.h"

namespace Engine {
class ScrollView;
}

namespace Tessmoor::Rix::Exchange {

/// What the player got in a trade.
class ExchangeHistoryItemNode : public GoodsNode {
 public:
  ExchangeHistoryItemNode();
  void Setup(const Data::TExchangeItemHistory& row);

 private:
  Child<Text> m_TradeDateText{this, "TradeDate"};
};

/// The tab with the trades in the open shop. Further rows come when the list is scrolled to its end.
class ExchangeHistoryListTabObject : public ExchangePage {
 public:
  ExchangeHistoryListTabObject();
  void Init();
  Task<> Show();
  Task<> Hide();
  Task<> MoreReadHistory();

 private:
  /// Fetches the rows behind those that are listed.
  Task<> ReadPage();
  void AddHistoryNode(const Data::TExchangeItemHistory& row);
  void Clear();

  Child<Node> m_ExchangeItemNode{this, "ExchangeHistoryItemNode"};
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<Text> m_NoticeText{this, "NoticeText"};  // there are no trades
  std::vector<Ref<ExchangeHistoryItemNode>> m_HistoryNodeList;
  bool m_IsMoreReadHistory = false;  // rows are on the way
  bool m_HasMore = false;
};

}  // namespace Tessmoor::Rix::Exchange
