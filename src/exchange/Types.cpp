/*
 * Registers the component types of the exchange screen with Types, each under a string name such
 * as "Exchange.ExchangeManager".
 */
#include "exchange/Types.h"

#include "exchange/ExchangeDataManager.h"
#include "exchange/ExchangeHistoryListTabObject.h"
#include "exchange/ExchangeItemListObject.h"
#include "exchange/ExchangeItemListTabObject.h"
#include "exchange/ExchangeItemNode.h"
#include "exchange/ExchangeManager.h"
#include "exchange/ExchangeResourceManager.h"
#include "exchange/ExchangeTopObject.h"
#include "exchange/ExchangeUpdateViewObject.h"

namespace Tessmoor::Rix {

// The names are written out by hand, with a dot and without the outer namespaces, so renaming a
// class in C++ doesn't change the name it is registered under. ExchangeController,
// ExchangeHaveItemNode, ExchangeHistoryItemNode and ExchangeShopNode have no include of their own
// name above; their declarations come in with the other headers, so an include that seems spare
// may be needed here.
void RegisterExchangeTypes() {
  Types::Add<Exchange::ExchangeController>("Exchange.ExchangeController");
  Types::Add<Exchange::ExchangeDataManager>("Exchange.ExchangeDataManager");
  Types::Add<Exchange::ExchangeHaveItemNode>("Exchange.ExchangeHaveItemNode");
  Types::Add<Exchange::ExchangeHistoryItemNode>("Exchange.ExchangeHistoryItemNode");
  Types::Add<Exchange::ExchangeHistoryListTabObject>("Exchange.ExchangeHistoryListTabObject");
  Types::Add<Exchange::ExchangeItemListObject>("Exchange.ExchangeItemListObject");
  Types::Add<Exchange::ExchangeItemListTabObject>("Exchange.ExchangeItemListTabObject");
  Types::Add<Exchange::ExchangeItemNode>("Exchange.ExchangeItemNode");
  Types::Add<Exchange::ExchangeManager>("Exchange.ExchangeManager");
  Types::Add<Exchange::ExchangeResourceManager>("Exchange.ExchangeResourceManager");
  Types::Add<Exchange::ExchangeShopNode>("Exchange.ExchangeShopNode");
  Types::Add<Exchange::ExchangeTopObject>("Exchange.ExchangeTopObject");
  Types::Add<Exchange::ExchangeUpdateViewObject>("Exchange.ExchangeUpdateViewObject");
}

}  // namespace Tessmoor::Rix
