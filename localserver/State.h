#pragma once
#include <ctime>

#include "core/records/PlayerRecords.h"

namespace LocalServer {

/// What the server keeps of one device account.
struct KeptAccount {
  Tessmoor::Rix::Data::AuthData login;  // with the password's digest
  bool registered = false;
  Tessmoor::Rix::Data::TMember member;
  Tessmoor::Rix::Data::Player player;
  uint32_t liberation = 0;  // steps done, as bits
  std::string tessmoorId;
  std::vector<std::string> readHelps;
  std::vector<Tessmoor::Rix::Data::T_Unit> units;
  std::vector<Tessmoor::Rix::Data::T_Item> items;
  std::vector<Tessmoor::Rix::Data::T_Arms> arms;
  std::vector<Tessmoor::Rix::Data::TParty> parties;
  Tessmoor::Rix::Data::ArmsCapacity armsCapacity;
};

struct PlayerAccount : KeptAccount {
  using Parts = Tessmoor::Rix::RecordParts<KeptAccount>;

  std::string token;  // empty when logged out
};

struct State {
  std::map<std::string, PlayerAccount> accounts;  // by uuid
  std::map<std::string, std::string> tables;      // the master tables' rows as JSON, by name
  std::string appVersion = "1.0.0";
  std::string resourceVersion = "1.0.0";
  std::string dbVersion = "1";
  int64_t time = 0;       // UTC seconds; 0 for the real time
  bool firstRun = false;  // new players see the first-run scenes

  int64_t Now() const { return time ? time : std::time(nullptr); }
};

}  // namespace LocalServer
