#include "localserver/Server.h"

#include <httplib.h>
#include <simdjson.h>

#include <chrono>
#include <filesystem>
#include <iostream>
#include <mutex>
#include <thread>

#include "base/Hash.h"
#include "clan/ClanCallRecords.h"
#include "engine/Parse.h"
#include "localserver/Players.h"
#include "localserver/Store.h"
#include "localserver/Wire.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace LocalServer {

static constexpr size_t kAnswersKept = 8;  // for each account
static constexpr size_t kLongestRequest = 64 << 20;
static constexpr size_t kThreads = 32;
static constexpr std::chrono::seconds kReadTimeout{2};

static std::string Lower(std::string text) {
  for (char& c : text) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  return text;
}

std::string Call::Header(const std::string& name) const {
  auto found = headers.find(Lower(name));
  return found == headers.end() ? "" : found->second;
}

/// Errors for which the tower, the opening, the profile and the clan have dialogs of their own.
static bool IsToldByItsScreen(const std::string& path, int status) {
  using enum Clan::ClanError;
  if (status == ResponseStatusExtension::Event::kErrorEventNotResetWasDayOver) return true;
  if (path == "firstFlow/updateUserName" || path == "profile/set") return status == int(ResponseStatus::ERROR_NGWARD);
  if (path == "profile/get_other") return status == kPlayerRefused;
  return path.starts_with("clan/") && (status == int(ERROR_NGWORD) ||
                                       (status >= int(ERROR_CLAN_NOT_ENTRY) && status <= int(ERROR_CLAN_STORY_UPDATE)));
}

Answer Answer::Error(int status, const std::string& message, int buttonPattern, const std::string& target) {
  return {Pack(Data::ErrorModalParam{"エラー", message, buttonPattern, target}), static_cast<ResponseStatus>(status)};
}

Answer Answer::Refuse(int status, const std::string& message) {
  return Error(status, message, RixDef::ErrorModal::kButtonPatternClose);
}
Answer Answer::Refuse(const std::string& message) {
  return Refuse(static_cast<int>(ResponseStatus::ERROR_DEFAULT), message);
}

std::string SampleFolder() {
  // The program is built somewhere below the sources.
  std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe");
  do {
    folder = folder.parent_path();
    const auto data = folder / "localserver/data/";
    if (std::filesystem::exists(data)) return data;
  } while (folder.has_relative_path());
  throw std::runtime_error("there is no sample data above the program");
}

std::optional<Fault> Fault::Parse(const std::string& text) {
  static const std::map<std::string, Fault::Kind> kKinds = {
      {"drop", Drop},     {"slow", Slow},     {"hash", WrongHash}, {"damaged", DamagedBody}, {"http", HttpStatus},
      {"app", AppStatus}, {"token", NoToken}, {"lost", Lost},      {"refuse", Refusal}};
  const size_t at = std::min(text.find('@'), text.size()), colon = std::min(text.find(':'), at);
  const auto kind = kKinds.find(text.substr(0, colon));
  if (kind == kKinds.end()) return std::nullopt;
  Fault fault{.kind = kind->second, .times = -1};
  const bool needsValue = fault.kind == Slow || fault.kind == HttpStatus || fault.kind == AppStatus;
  if (needsValue != (colon < at)) return std::nullopt;
  if (needsValue && !ParseNumber(text.substr(colon + 1, at - colon - 1), fault.value)) return std::nullopt;
  if (at < text.size()) fault.path = text.substr(at + 1);
  return fault;
}

struct Server::Inside {
  struct Entry {
    Access access;
    Endpoint endpoint;
  };
  struct Start {
    std::string about, basedOn;
    std::vector<StartStep> steps;
  };

  ClientSettings settings;
  State state;
  std::map<std::string, Start> starts;
  std::string start = "new";
  std::map<std::string, Entry> endpoints;
  std::map<std::string, std::string> files;
  std::vector<FileSource> sources;
  std::vector<Fault> faults;
  std::vector<Call> seen;
  bool isWatching = true;
  std::vector<std::string> failures;
  mutable std::recursive_mutex mutex;  // endpoints may use the server
  std::unique_ptr<httplib::Server> http;
  std::thread thread;
  int port = 0;
  std::string folder;  // "" keeps nothing

  void Keep() {
    if (!folder.empty()) Save(state, folder);
  }

  void Begin(const std::string& name, PlayerAccount& account) {
    const Start& point = starts.at(name);
    if (!point.basedOn.empty()) Begin(point.basedOn, account);
    for (StartStep step : point.steps) step({state, account});
  }

  /// False, with the cause in `errno`, when it can't have its port.
  bool Listen(Server& server) {
    http = std::make_unique<httplib::Server>();
    http->Get(".*", [this, &server](const httplib::Request& request, httplib::Response& response) {
      Handle(server, request, response);
    });
    // The library itself reads no form above 8 KB.
    http->Post(".*", [this, &server](httplib::Request request, httplib::Response& response,
                                     const httplib::ContentReader& read) {
      std::string form;
      if (!read([&](const char* bytes, size_t size) { return form.append(bytes, size).size() <= kLongestRequest; })) {
        response.status = form.size() > kLongestRequest ? 413 : 400;
        return;
      }
      httplib::detail::parse_query_text(form, request.params);  // private in 0.11, which has no public way
      Handle(server, request, response);
    });
    http->set_keep_alive_max_count(1);  // else it ends only when the clients close their connections
    // Clients that connect and say nothing hold a thread each.
    http->set_read_timeout(kReadTimeout);
    http->new_task_queue = [] { return new httplib::ThreadPool(kThreads); };
    // The library's own options would let a second server share the port. These give a port that was just left.
    http->set_socket_options([](socket_t socket) {
      const int yes = 1;
      ::setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    if (port == 0) {
      port = std::max(0, http->bind_to_any_port("127.0.0.1"));
      if (port == 0) return false;
    } else if (!http->bind_to_port("127.0.0.1", port)) {
      return false;
    }
    thread = std::thread([this] { http->listen_after_bind(); });
    while (!http->is_running()) std::this_thread::yield();
    return true;
  }
  void End() {
    if (!thread.joinable()) return;
    http->stop();
    thread.join();
  }

  std::optional<std::string> FindFile(Call& call) {
    if (auto file = files.find(call.path); file != files.end()) return file->second;
    for (FileSource source : sources) {
      if (auto file = source(call)) return file;
    }
    return std::nullopt;
  }

  std::optional<Fault> TakeFault(const std::string& path) {
    for (Fault& fault : faults) {
      if (fault.times == 0 || (!fault.path.empty() && fault.path != path)) continue;
      if (fault.times > 0) --fault.times;
      return fault;
    }
    return std::nullopt;
  }

  void Handle(Server& server, const httplib::Request& request, httplib::Response& response) {
    std::unique_lock lock(mutex);
    const std::string route = std::string("/") + Data::Url::AppRoute;
    const bool isGame = request.path.starts_with(route);
    Call call{server, state, request.path.substr(isGame ? route.size() : 1)};
    for (const auto& [name, value] : request.headers) call.headers[Lower(name)] = value;
    const auto fault = TakeFault(call.path);
    if (fault && fault->kind == Fault::Slow) {
      lock.unlock();
      std::this_thread::sleep_for(std::chrono::milliseconds(fault->value));
      lock.lock();
    }
    const auto is = [&](Fault::Kind kind) { return fault && fault->kind == kind; };
    if (is(Fault::Drop)) {
      // Nothing is carried out.
    } else if (isGame && (endpoints.contains(call.path) || !FindFile(call))) {  // pages lie among the endpoints
      AnswerGame(call, request, fault, response);
    } else if (request.has_param("payload")) {
      call.data = request.get_param_value("payload");
      Answer answer =
          is(Fault::Refusal) ? Answer{R"({"error": "だめでした"})", ResponseStatus::SUCCESS, 400} : AnswerMember(call);
      if (is(Fault::DamagedBody)) answer.data.resize(answer.data.size() / 2);
      response.status = answer.httpStatus;
      response.set_content(answer.data, "application/json");
    } else {
      auto file = FindFile(call);
      if (file && is(Fault::DamagedBody)) file->resize(file->size() / 2);
      response.status = is(Fault::HttpStatus) ? fault->value : file ? 200 : 404;
      // A browser saves what isn't called a page.
      const bool isPage = file && file->starts_with("<html>");
      if (file) response.set_content(*file, isPage ? "text/html; charset=utf-8" : "application/octet-stream");
    }
    if (is(Fault::Drop) || is(Fault::Lost)) {
      // An answer that is never finished: the connection is closed in its midst.
      response.status = 200;
      response.headers.clear();
      response.body.clear();
      response.set_content_provider(100, "application/octet-stream",
                                    [](size_t, size_t, httplib::DataSink&) { return false; });
    }
    call.account = nullptr;
    if (isWatching) seen.push_back(std::move(call));
  }

  void AnswerGame(Call& call, const httplib::Request& request, const std::optional<Fault>& fault,
                  httplib::Response& response) {
    const auto is = [&](Fault::Kind kind) { return fault && fault->kind == kind; };
    Answer answer = Run(call, request,
                        is(Fault::HttpStatus) || is(Fault::AppStatus) || is(Fault::UnuseModal) || is(Fault::Refusal));
    if (is(Fault::HttpStatus)) answer.httpStatus = fault->value;
    if (is(Fault::AppStatus)) answer = Answer::Error(fault->value, "だめでした{{0}}");
    if (is(Fault::Refusal)) answer = Answer::Refuse("だめでした");
    Write(call, answer, response);
    if (!fault) return;
    // Of two headers with one name some clients take the first, others the last.
    const auto replace = [&](const char* name, const std::string& value) {
      response.headers.erase(name);
      response.set_header(name, value);
    };
    switch (fault->kind) {
      case Fault::WrongHash:
        replace(HttpManager::HTTP_HEADER_APP_HASH, std::string(64, '0'));
        break;
      case Fault::DamagedBody: {
        const std::string damaged = "damaged";
        response.headers.erase(HttpManager::HTTP_HEADER_APP_HASH);
        response.set_content(damaged, "application/octet-stream");
        break;
      }
      case Fault::NoToken:
        response.headers.erase(HttpManager::HTTP_HEADER_TOKEN);
        break;
      case Fault::UnuseModal:
        replace(HttpManager::HTTP_HEADER_APP_STATUS, std::to_string(fault->value));
        replace(HttpManager::HTTP_HEADER_UNUSE_ERRORMODAL, "True");
        break;
      default:
        break;
    }
  }

  static void Tell(const std::string& fault) { std::cerr << "local server: " << fault << std::endl; }

  Answer Run(Call& call, const httplib::Request& request, bool isUndone) {
    auto entry = endpoints.find(call.path);
    if (entry == endpoints.end()) {
      Tell(call.path + ": there is no such endpoint");
      return Answer::Http(404);
    }
    if (request.has_param("data")) {
      auto data = Wire::OpenData(request.get_param_value("data"), request.get_param_value("h"), settings.trafficKey);
      if (!data) return Answer::Http(400);
      call.data = *data;
    }
    // What isn't UTF-8 couldn't be read again where it is kept.
    const auto isText = [](const auto& header) { return simdjson::validate_utf8(header.second); };
    if (!std::ranges::all_of(call.headers, isText) || !Wire::HasSoundTexts(call.data)) return Answer::Http(400);
    if (call.Header(HttpManager::HTTP_HEADER_APPLICATION_VERSION) != state.appVersion) return Answer::Http(426);
    const std::string token = call.Header(HttpManager::HTTP_HEADER_TOKEN);
    for (auto& [uuid, account] : state.accounts) {
      if (!token.empty() && account.token == token) call.account = &account;
    }
    const Access access = entry->second.access;
    if (access != Access::Anyone && !call.account) return Answer::Http(401);
    if (access == Access::Player &&
        (call.Header(HttpManager::HTTP_HEADER_APP_RESOURCE_VERSION) != state.resourceVersion ||
         call.Header(HttpManager::HTTP_HEADER_APP_DB_VERSION) != state.dbVersion)) {
      return Answer::Http(427);
    }
    if (call.account) {
      const auto& given = call.account->answers;
      const auto first =
          std::ranges::find(given, call.Header(HttpManager::HTTP_HEADER_REQUEST_ID), &GivenAnswer::requestId);
      if (first != given.end()) return {std::string(first->data.begin(), first->data.end())};
    }
    return CarryOut(call, entry->second, isUndone);
  }

  /// All or nothing. What has changed is in the folder before the answer leaves.
  Answer CarryOut(Call& call, const Entry& entry, bool isUndone) {
    const Snapshot before(state);
    PlayerAccount* const caller = call.account;
    Answer answer;
    try {
      answer = entry.endpoint(call);
      if (!answer.IsRefusal() && !isUndone) {
        if (Snapshot(state) == before) return answer;
        if (entry.access != Access::Anyone) Remember(call, answer);  // a login has to be done again
        Keep();
        return answer;
      }
    } catch (const Answer& refusal) {
      answer = refusal;
    } catch (const std::exception& error) {
      const std::string failure = call.path + ": " + error.what();
      Tell(failure);
      if (!std::ranges::count(failures, failure)) failures.push_back(failure);
      answer = Answer::Http(500);
    }
    before.Restore(state);
    call.account = caller;
    return answer;
  }

  static void Remember(const Call& call, const Answer& answer) {
    const std::string id = call.Header(HttpManager::HTTP_HEADER_REQUEST_ID);
    if (id.empty()) return;
    std::vector<GivenAnswer>& given = call.account->answers;
    if (given.size() >= kAnswersKept) given.erase(given.begin());
    given.push_back({id, {answer.data.begin(), answer.data.end()}});
  }

  void Write(const Call& call, const Answer& answer, httplib::Response& response) {
    const std::string body = Wire::Seal(answer.data, settings.trafficKey);
    response.status = answer.httpStatus;
    response.set_content(body, "application/octet-stream");
    response.set_header(HttpManager::HTTP_HEADER_APP_HASH, Hash::calcSHA256(body));
    response.set_header(HttpManager::HTTP_HEADER_APP_RESOURCE_VERSION, state.resourceVersion);
    response.set_header(HttpManager::HTTP_HEADER_APP_DB_VERSION, state.dbVersion);
    response.set_header(HttpManager::HTTP_HEADER_APP_SERVER_UNIXTIME, std::to_string(state.Now()));
    if (answer.status != ResponseStatus::SUCCESS) {
      response.set_header(HttpManager::HTTP_HEADER_APP_STATUS, std::to_string(static_cast<int>(answer.status)));
    }
    if (IsToldByItsScreen(call.path, int(answer.status))) {
      response.set_header(HttpManager::HTTP_HEADER_UNUSE_ERRORMODAL, "True");
    }
    if (!call.account) return;
    response.set_header(HttpManager::HTTP_HEADER_TOKEN, call.account->token);
    char mask[9];
    std::snprintf(mask, sizeof mask, "%x", call.account->liberation);
    response.set_header(HttpManager::HTTP_HEADER_APP_LIBERATION, mask);
  }
};

Server::Server(ClientSettings settings) : m_Inside(std::make_unique<Inside>()) {
  m_Inside->settings = std::move(settings);
  m_Inside->state.appVersion = m_Inside->settings.appVersion;
  AddFeatures(*this);
  GoOn();
}

Server::~Server() { Pause(); }

ClientSettings Server::ForClient() const { return m_Inside->settings.AtLocalServer(Port()); }
int Server::Port() const { return m_Inside->port; }
void Server::Pause() { m_Inside->End(); }
void Server::GoOn(int port, bool orNext) {
  if (port) m_Inside->port = port;
  while (!m_Inside->Listen(*this)) {
    const int cause = errno;
    if (!orNext || cause != EADDRINUSE || m_Inside->port == 65535) {
      throw std::runtime_error(
          Fill("the local server can't listen on port {0}: {1}", m_Inside->port, std::strerror(cause)));
    }
    ++m_Inside->port;
  }
}

void Server::KeepIn(const std::string& folder) {
  std::lock_guard lock(m_Inside->mutex);
  Load(m_Inside->state, folder);
  m_Inside->folder = folder;
}
void Server::Restart() {
  std::lock_guard lock(m_Inside->mutex);
  Load(m_Inside->state, m_Inside->folder);
}

void Server::StartAs(const std::string& name) {
  std::lock_guard lock(m_Inside->mutex);
  if (!m_Inside->starts.contains(name)) throw std::invalid_argument("there is no starting point " + name);
  m_Inside->start = name;
}
std::map<std::string, std::string> Server::Starts() const {
  std::map<std::string, std::string> abouts;
  for (const auto& [name, start] : m_Inside->starts) abouts[name] = start.about;
  return abouts;
}
void Server::AddStart(const std::string& name, const std::string& about, const std::string& basedOn, StartStep step) {
  Inside::Start& start = m_Inside->starts[name];
  start.about = about;
  start.basedOn = basedOn;
  start.steps.insert(start.steps.begin(), step);
}
void Server::AddToStart(const std::string& name, StartStep step) { m_Inside->starts[name].steps.push_back(step); }
void Server::Begin(PlayerAccount& account) { m_Inside->Begin(m_Inside->start, account); }

void Server::Break(Fault fault) {
  std::lock_guard lock(m_Inside->mutex);
  std::erase_if(m_Inside->faults, [](const Fault& spent) { return spent.times == 0; });
  m_Inside->faults.push_back(std::move(fault));
}
void Server::Mend() {
  std::lock_guard lock(m_Inside->mutex);
  m_Inside->faults.clear();
}
std::vector<std::string> Server::Failures() const {
  std::lock_guard lock(m_Inside->mutex);
  return m_Inside->failures;
}
void Server::StopWatching() {
  std::lock_guard lock(m_Inside->mutex);
  m_Inside->isWatching = false;
  m_Inside->seen.clear();
}
std::vector<Call> Server::Seen() const {
  std::lock_guard lock(m_Inside->mutex);
  return m_Inside->seen;
}
void Server::ForgetSeen() {
  std::lock_guard lock(m_Inside->mutex);
  m_Inside->seen.clear();
}
void Server::Change(const std::function<void(State&)>& change) {
  std::lock_guard lock(m_Inside->mutex);
  change(m_Inside->state);
  m_Inside->state.read.clear();  // the tables may be others now
  m_Inside->Keep();
}
void Server::Add(const std::string& path, Access access, Endpoint endpoint) {
  std::lock_guard lock(m_Inside->mutex);
  m_Inside->endpoints[path] = {access, endpoint};
}
void Server::AddFile(const std::string& path, std::string bytes) {
  std::lock_guard lock(m_Inside->mutex);
  m_Inside->files[path] = std::move(bytes);
}
void Server::AddFiles(FileSource source) { m_Inside->sources.push_back(source); }

}  // namespace LocalServer
