/*
 * Instantiates Describes explicitly for the requests and responses of the exchange calls, whose
 * names are reached through ExchangeDataManager as M.
 */
#include "base/Record.h"
#include "exchange/ExchangeDataManager.h"

namespace Tessmoor::Rix {

using M = Exchange::ExchangeDataManager;
template struct Describes<M::GetExchange::Response, M::GetSheet::Request, M::GetHistory::Request,
                          M::GetHistory::Response, M::UpdateSheet::Request, M::UpdateSheet::Response, M::Trade::Request,
                          M::Trade::Response, M::ConversionCharaPiece::Response>;

}  // namespace Tessmoor::Rix
