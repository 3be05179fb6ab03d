#pragma once
#include "base/Codec.h"
#include "core/records/AssetBundleData.h"
#include "localserver/State.h"
#include "net/ClientSettings.h"
#include "net/ResponseStatus.h"

/// A small game server, so that the client runs and is tested without the real one. It speaks the real framing, cipher,
/// digests and headers. Each feature has a file with one small function for each endpoint, and adds them in one line
/// to `Server::Server`.
namespace LocalServer {

using namespace Tessmoor::Rix;
class Server;

/// One request, with its body opened.
struct Call {
  Server& server;
  State& state;
  std::string path;                            // behind "game/"
  std::map<std::string, std::string> headers;  // names in lower case
  std::string data;                            // the packed record; empty without one
  PlayerAccount* account = nullptr;            // who is logged in

  std::string Header(const std::string& name) const;
  template <class Record>
  std::optional<Record> Read() const {
    return Unpack<Record>(data);
  }
};

/// What an endpoint answers: a packed record, or a status and the record of an error.
struct Answer {
  std::string data;
  ResponseStatus status = ResponseStatus::SUCCESS;
  int httpStatus = 200;

  template <class Record>
  static Answer Of(const Record& record) {
    return {Pack(record)};
  }
  static Answer Http(int status) { return {"", ResponseStatus::SUCCESS, status}; }
  static Answer Error(int status, const std::string& message, int buttonPattern = 3, const std::string& target = "");
};

using Endpoint = Answer (*)(Call&);
/// Gives the file behind the call's path, or none.
using FileSource = std::optional<std::string> (*)(Call&);

/// Who may call an endpoint.
enum class Access {
  Anyone,      // also without a login
  AnyVersion,  // logged in, whatever data the client has
  Player,      // logged in, with the present data
};

/// Something that goes wrong on purpose.
struct Fault {
  enum Kind { Drop, Slow, WrongHash, DamagedBody, HttpStatus, AppStatus, NoToken, UnuseModal } kind;
  int value = 0;     // milliseconds, or the status
  std::string path;  // at this endpoint only; "" for all
  int times = 1;     // -1: always

  /// "slow:2000", "http:503@player/get_data": kind, value and endpoint. None for anything else.
  static std::optional<Fault> Parse(const std::string& text);
};

class Server {
 public:
  /// Listens on a free port of this machine, or on the given one.
  explicit Server(ClientSettings settings, int port = 0);
  ~Server();

  /// The client's settings with this server's addresses.
  ClientSettings ForClient() const;
  int Port() const;
  /// Refuses connections until it goes on, on the same port.
  void Pause();
  void GoOn();

  /// Goes on with the accounts that are stored in this folder, and keeps them there from now on.
  void KeepIn(const std::string& folder);

  void Break(Fault fault);
  /// Forgets the faults that are still to come.
  void Mend();
  /// The requests so far, oldest first, for tests.
  std::vector<Call> Seen() const;
  void ForgetSeen();
  /// Changes the state between requests.
  void Change(const std::function<void(State&)>& change);

  void Add(const std::string& path, Access access, Endpoint endpoint);
  /// A file as it is, below the host's address: pictures, asset bundles.
  void AddFile(const std::string& path, std::string bytes);
  /// Is asked for files that nobody has added.
  void AddFiles(FileSource source);

 private:
  struct Inside;
  std::unique_ptr<Inside> m_Inside;
};

/// The account-ID service, below the host's address: JSON without a frame. The call's data is the payload.
Answer AnswerMember(Call& call);
/// All bundles of the asset host.
const std::vector<AssetBundleData>& AssetList();
/// With the master tables and what a new player owns; ends in "/".
std::string SampleFolder();
/// What a new player owns.
void GiveStart(State& state, PlayerAccount& account);
/// Changes with every row of the master tables.
std::string MasterVersion(const State& state);

// One for each feature.
void AddAccount(Server& server);
void AddAssets(Server& server);
void AddBattle(Server& server);
void AddExchange(Server& server);
void AddFirstFlow(Server& server);
void AddFollow(Server& server);
void AddHandover(Server& server);
void AddHelp(Server& server);
void AddHome(Server& server);
void AddLiberation(Server& server);
void AddMasterData(Server& server);
void AddMission(Server& server);
void AddParty(Server& server);
void AddPlayer(Server& server);
void AddPresent(Server& server);
void AddProfile(Server& server);
void AddStory(Server& server);
void AddUnit(Server& server);

}  // namespace LocalServer
