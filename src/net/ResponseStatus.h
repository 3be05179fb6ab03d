#pragma once
#include "base/NamedEnum.h"

namespace Tessmoor::Rix {

// How a server call ended. Features have codes of their own, which travel as further numbers of this type.
NAMED_ENUM(ResponseStatus, UNKNOWN = 0, SUCCESS = 10000, ERROR_DEFAULT = 80000, ERROR_VALIDATE = 80001,
           ERROR_HASH = 80002, ERROR_DATABASE = 80003, ERROR_TIMEOUT = 81000, ERROR_AUTH = 81001, ERROR_NETWORK = 81002,
           ERROR_NGWARD = 83000, APP_VERSION_UP = 90000, ASSET_DATA_VERSION_UP = 90001, FORCE_HANDOVER = 99990,
           MAINTENANCE = 99999)

/// By a member's name or as a decimal number, whether it is a member or not.
std::optional<ResponseStatus> ParseResponseStatus(std::string_view text);

/// The codes of features; the clan keeps its own.
namespace ResponseStatusExtension {
struct Exchange {
  static constexpr int kErrorShopTimeover = 130001;
  static constexpr int kErrorTradeSheetUpdate = 130002;
  static constexpr int kErrorTradeLimitover = 130003;
  static constexpr int kErrorManualupdateSheetUpdate = 130004;
};
struct War {
  static constexpr int ERROR_WAR_IS_REST = 150001;
  static constexpr int ERROR_WAR_BATTLE_DATA_IS_OVERTIME = 150002;
  static constexpr int ERROR_WAR_BATTLE_DATA_IS_NOT_CLAN_ENTRY = 150003;
  static constexpr int ERROR_WAR_NOT_CLAN_ENTRY = 150004;
};
struct Event {
  static constexpr int kErrorEventNotResetWasDayOver = 220003;
};
}  // namespace ResponseStatusExtension

}  // namespace Tessmoor::Rix
