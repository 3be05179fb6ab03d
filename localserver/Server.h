#pragma once
#include "core/records/AssetBundleData.h"
#include "localserver/State.h"
#include "net/ClientSettings.h"
#include "net/ResponseStatus.h"

/// A small game server, so that the client runs and is tested without the real one. It speaks the real framing, cipher,
/// digests and headers. README.md tells how to add a feature.
namespace LocalServer {

class Server;

/// What an endpoint answers: a packed record, or a status and the record of an error. An error may also be thrown.
/// Either way, all that the request has changed is undone. FORCE_HANDOVER is no error: a device gets that news once.
struct Answer {
  std::string data;
  ResponseStatus status = ResponseStatus::SUCCESS;
  int httpStatus = 200;

  bool IsRefusal() const {
    return httpStatus != 200 || (status != ResponseStatus::SUCCESS && status != ResponseStatus::FORCE_HANDOVER);
  }

  template <class Record>
  static Answer Of(const Record& record) {
    return {Pack(record)};
  }
  static Answer Http(int status) { return {"", ResponseStatus::SUCCESS, status}; }
  static Answer Error(int status, const std::string& message, int buttonPattern = 3, const std::string& target = "");
  /// An error whose dialog can only be closed.
  static Answer Refuse(int status, const std::string& message);
  /// The same with ERROR_DEFAULT. (At ERROR_VALIDATE the client offers only the way to the title.)
  static Answer Refuse(const std::string& message);
};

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
  /// Ends the request with HTTP 400 when it carries no such record.
  template <class Record>
  Record Need() const {
    auto record = Read<Record>();
    if (!record) throw Answer::Http(400);
    return std::move(*record);
  }
  operator Owner() const { return {state, *account}; }
};

using Endpoint = Answer (*)(Call&);
/// Gives the file behind the call's path, or none.
using FileSource = std::optional<std::string> (*)(Call&);

/// Makes something of a player who has just registered.
using StartStep = void (*)(Owner);

/// Who may call an endpoint.
enum class Access {
  Anyone,      // also without a login
  AnyVersion,  // logged in, whatever data the client has
  Player,      // logged in, with the present data
};

/// Something that goes wrong on purpose.
struct Fault {
  /// With `Drop` and the four that give a status the request changes nothing. With the others it is carried out:
  /// `Lost` then breaks the connection off.
  enum Kind { Drop, Slow, WrongHash, DamagedBody, HttpStatus, AppStatus, NoToken, UnuseModal, Lost, Refusal } kind;
  int value = 0;     // milliseconds, or the status
  std::string path;  // at this endpoint only; "" for all
  int times = 1;     // -1: always

  /// "slow:2000", "http:503@player/get_data": kind, value and endpoint. None for anything else.
  static std::optional<Fault> Parse(const std::string& text);
};

class Server {
 public:
  /// Listens on a free port of this machine.
  explicit Server(ClientSettings settings);
  ~Server();

  /// The client's settings with this server's addresses.
  ClientSettings ForClient() const;
  int Port() const;
  /// Refuses connections until it goes on, on the same port or on the given one, `orNext` or on the next free one.
  void Pause();
  void GoOn(int port = 0, bool orNext = false);

  /// Goes on with the world that is stored in this folder, and keeps it there after every change.
  void KeepIn(const std::string& folder);
  /// As if it were killed and started again with the same options: it knows what its folder holds, and nobody is
  /// logged in.
  void Restart();

  /// Accounts that sign up from now on begin there; at first that is "new". Throws for an unknown name.
  void StartAs(const std::string& name);
  /// What each starting point is, by name.
  std::map<std::string, std::string> Starts() const;

  void Break(Fault fault);
  /// Ends all faults.
  void Mend();
  /// The requests so far, oldest first and without their accounts, for tests.
  std::vector<Call> Seen() const;
  void ForgetSeen();
  /// For long runs: `Seen` stays empty from now on.
  void StopWatching();
  /// The errors that have left endpoints, which are the server's own defects; their requests got HTTP 500.
  std::vector<std::string> Failures() const;
  /// Changes the state between requests.
  void Change(const std::function<void(State&)>& change);

  void Add(const std::string& path, Access access, Endpoint endpoint);
  /// A file as it is, below the host's address: pictures, asset bundles.
  void AddFile(const std::string& path, std::string bytes);
  /// Is asked for files that nobody has added.
  void AddFiles(FileSource source);
  /// A starting point: all of `basedOn`, then this step, then those that features add.
  void AddStart(const std::string& name, const std::string& about, const std::string& basedOn, StartStep step);
  void AddToStart(const std::string& name, StartStep step);
  /// Takes a player who has just registered to the chosen starting point.
  void Begin(PlayerAccount& account);

 private:
  struct Inside;
  std::unique_ptr<Inside> m_Inside;
};

/// The account-ID service, below the host's address: JSON without a frame. The call's data is the payload.
Answer AnswerMember(Call& call);
/// All bundles of the asset host.
const std::vector<AssetBundleData>& AssetList();
/// Changes with every file that the bundles are made of; they needn't be packed for it.
std::string AssetVersion();
/// With the master tables and what a new player owns; ends in "/".
std::string SampleFolder();
/// What a new player is and owns, from a sample file.
void GiveStart(State& state, PlayerAccount& account, const std::string& file = "player/start.json");
/// Changes with every row of the master tables.
std::string MasterVersion(const State& state);
void AddFeatures(Server& server);

}  // namespace LocalServer
