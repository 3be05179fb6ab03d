#pragma once
#include "base/Codec.h"

// What the account-ID service and the game server are asked when a player's data moves to this device.
namespace Tessmoor::Rix {

/// A member logs in with the first, and asks for the own id with the token. JSON texts, never logged.
namespace TessmoorId {
struct Login {
  std::string email, password;
};
struct ResponseLogin {
  std::string token;
};
struct GetMember {
  std::string authToken;
};
struct ResponseGetMember {
  struct Member {
    std::string uuid;
  };
  Member member;
};
struct ResponseError {
  std::string error, panic;
};
}  // namespace TessmoorId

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
