#pragma once
#include "base/Codec.h"

// What the game server is asked when a player's data moves to this device.
namespace Tessmoor::Rix {

namespace Account {
struct RequestHandoverConfirm {
  std::string tessmoorId;  // the member at the account-ID service
};
struct RequestHandover {
  std::string uuid, pw;  // this device's account: a login, never logged
  std::string tessmoorId;
};
}  // namespace Account

namespace Handover {
/// The account that is linked to the member.
struct ResponseHandoverConfirm {
  int64_t handoverMCharaId = 0;
  std::string handoverPlayerName;
  int32_t handoverPlayerLv = 0;
  std::string handoverLastLogin;
};
}  // namespace Handover

}  // namespace Tessmoor::Rix
