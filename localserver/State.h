#pragma once
#include "core/records/PlayerRecords.h"

namespace LocalServer {

using namespace Tessmoor::Rix;

struct KeptText {
  std::string name, json;
};
struct KeptTexts {
  std::vector<KeptText> texts;
};

/// What the features keep, each in a record of its own that names itself: `static constexpr char kKeptAs[] = "box";`.
/// A record that isn't there yet has its defaults. References hold until the request ends.
class Kept : public KeptTexts {
 public:
  using Parts = RecordParts<KeptTexts>;

  Kept();
  Kept(const Kept& other);
  Kept& operator=(const Kept& other);
  ~Kept();

  template <class Record>
  Record& Get() {
    return *static_cast<Record*>(Open(Record::kKeptAs, kWireType<Record>, Make<Record>, true));
  }
  template <class Record>
  const Record& Get() const {
    return *static_cast<Record*>(Open(Record::kKeptAs, kWireType<Record>, Make<Record>, false));
  }
  /// Writes the records that were opened back into `texts`.
  void Close();

 private:
  struct Opened;
  template <class Record>
  static std::shared_ptr<void> Make() {
    return std::make_shared<Record>();
  }
  void* Open(const char* name, const WireType& type, std::shared_ptr<void> (*make)(), bool mayChange) const;
  void WriteInto(std::vector<KeptText>& to) const;

  mutable std::vector<Opened> m_Opened;
};

/// The answer to a request that has changed something, for when the request comes again.
struct GivenAnswer {
  std::string requestId;
  std::vector<uint8_t> data;
};

/// What the server keeps of one player.
struct KeptAccount {
  Data::AuthData login;  // with the password's digest
  bool registered = false;
  Data::TMember member;
  Data::Player player;
  uint32_t liberation = 0;  // steps done, as bits
  std::string tessmoorId;
  std::string linkedAt = "不明";  // the time, as screens show it
  std::vector<std::string> readHelps;
  std::vector<Data::T_Unit> units;
  std::vector<Data::T_Item> items;
  std::vector<Data::T_Arms> arms;
  std::vector<Data::TParty> parties;
  std::vector<Data::TSupporter> supporters;
  Data::ArmsCapacity armsCapacity;
  int32_t rowsGiven = 0;  // numbers new units and arms
  std::vector<GivenAnswer> answers;
  Kept kept;
};

struct PlayerAccount : KeptAccount {
  using Parts = RecordParts<KeptAccount>;

  std::string token;  // empty when logged out
};

/// What the server keeps beside the devices' accounts.
struct KeptWorld {
  std::vector<PlayerAccount> samples;  // empty until `SamplePlayers` is asked
  int32_t samplesDay = 0;              // on which they have last played
  uint64_t seed = 1;                   // moves on with every draw
  std::vector<std::string> forsaken;   // devices whose player has moved to another one, until they are told
  Kept kept;
};

/// The latest login of a member of the account-ID service.
struct MemberLogin {
  int64_t time = 0;    // UTC seconds
  std::string device;  // that acts as the member; empty until one does
};

/// All that the server knows. The world and the accounts outlive it in its folder; the rest is set at its start.
struct State : KeptWorld {
  State();
  ~State();

  std::map<std::string, PlayerAccount> accounts;  // by uuid

  std::map<std::string, std::string> tables;                  // the master tables' rows as JSON, by name
  mutable std::map<std::string, std::shared_ptr<void>> read;  // tables and sample files that have been read
  std::string appVersion = "1.0.0";
  std::string resourceVersion = "1.0.0";
  std::string dbVersion = "1";
  int64_t time = 0;       // UTC seconds at which the clock stands still; 0 lets it run
  int64_t timeShift = 0;  // seconds that the running clock is ahead of the real one
  bool firstRun = false;  // new players see the first-run scenes
  std::map<std::string, MemberLogin> memberLogins;

  /// UTC seconds. `Clock.h` has the game's dates.
  int64_t Now() const;
  /// A whole number from `first` to `last`, both included: the server's one source of chance.
  int32_t Draw(int32_t first, int32_t last);
};

/// A player in the world. A `Call` turns into that of its caller.
struct Owner {
  State& state;
  PlayerAccount& account;
};

}  // namespace LocalServer
