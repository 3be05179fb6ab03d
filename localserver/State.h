#pragma once
#include "core/PlayerRecords.h"

namespace LocalServer {

/// What the server knows of one device account.
struct PlayerAccount {
  Tessmoor::Rix::Data::AuthData login;
  std::string token;  // empty when logged out
  bool registered = false;
  Tessmoor::Rix::Data::TMember member;
  Tessmoor::Rix::Data::Player player;
  uint32_t liberation = 0;  // steps done, as bits
  std::string tessmoorId;
  std::vector<std::string> readHelps;
};

struct State {
  std::map<std::string, PlayerAccount> accounts;  // by uuid
  std::string appVersion = "1.0.0";
  std::string resourceVersion = "1.0.0";
  std::string dbVersion = "1";
  int64_t time = 0;  // UTC seconds; 0 for the real time
};

}  // namespace LocalServer
