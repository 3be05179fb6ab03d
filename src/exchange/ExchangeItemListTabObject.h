#pragma once
#include "app/Waiting.h"
#include "core/records/ExchangeRecords.h"
#include "exchange/ExchangePage.h"

namespace Engine {
class ScrollView;
}

namespace Tessmoor::Rix::Exchange {

class ExchangeHaveItemNode;
class ExchangeItemNode;

/// The tab with what the open shop offers.
class ExchangeItemListTabObject : public ExchangePage {
 public:
  ExchangeItemListTabObject();
  void Init();
  /// Shows the line-up that came last; it asks for nothing.
  Task<> Show();
  Task<> Hide();
  /// With the line-up as the server has it now.
  Task<> ListReload();
  /// The trade counts only.
  void NodeReload();
  Task<> Trade(Ref<ExchangeItemNode> node, Ref<ExchangeHaveItemNode> haveItemNode);

 private:
  ExchangeItemNode& CreateNode(const Data::ExchangeShopItemData& item);
  static void Confirm(ExchangeItemNode& node);
  Task<> ShowTraded(Ref<ExchangeHaveItemNode> haveItemNode, Data::MExchangeSheetItem row, Overlay& overlay);

  Child<Node> m_ExchangeItemNode{this, "ExchangeItemNode"};
  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  std::vector<Ref<ExchangeItemNode>> m_ExchangeItemList;
};

}  // namespace Tessmoor::Rix::Exchange
