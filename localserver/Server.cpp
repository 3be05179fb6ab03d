#include "localserver/Server.h"

#include <httplib.h>

#include <charconv>
#include <chrono>
#include <filesystem>
#include <mutex>
#include <thread>

#include "base/Hash.h"
#include "base/Record.h"
#include "engine/Files.h"
#include "localserver/Wire.h"
#include "net/HttpManager.h"
#include "net/Url.h"

template struct Tessmoor::Rix::Describes<LocalServer::PlayerAccount>;

namespace LocalServer {

static std::string Lower(std::string text) {
  for (char& c : text) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  return text;
}

std::string Call::Header(const std::string& name) const {
  auto found = headers.find(Lower(name));
  return found == headers.end() ? "" : found->second;
}

Answer Answer::Error(int status, const std::string& message, int buttonPattern, const std::string& target) {
  return {Pack(Data::ErrorModalParam{"エラー", message, buttonPattern, target}), static_cast<ResponseStatus>(status)};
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
      {"drop", Drop},       {"slow", Slow},     {"hash", WrongHash}, {"damaged", DamagedBody},
      {"http", HttpStatus}, {"app", AppStatus}, {"token", NoToken}};
  const size_t at = std::min(text.find('@'), text.size()), colon = std::min(text.find(':'), at);
  const auto kind = kKinds.find(text.substr(0, colon));
  if (kind == kKinds.end()) return std::nullopt;
  Fault fault{.kind = kind->second, .times = -1};
  if (colon < at) {
    const auto [end, error] = std::from_chars(&text[colon + 1], text.data() + at, fault.value);
    if (error != std::errc() || end != text.data() + at) return std::nullopt;
  }
  const bool needsValue = fault.kind == Slow || fault.kind == HttpStatus || fault.kind == AppStatus;
  if (needsValue != (colon < at)) return std::nullopt;
  if (at < text.size()) fault.path = text.substr(at + 1);
  return fault;
}

struct Server::Inside {
  struct Entry {
    Access access;
    Endpoint endpoint;
  };

  ClientSettings settings;
  State state;
  std::map<std::string, Entry> endpoints;
  std::map<std::string, std::string> files;
  std::vector<FileSource> sources;
  std::vector<Fault> faults;
  std::vector<Call> seen;
  mutable std::recursive_mutex mutex;  // endpoints may use the server
  std::unique_ptr<httplib::Server> http;
  std::thread thread;
  int port = 0;
  std::string accountsFile;  // "" keeps nothing

  void Keep() const {
    if (accountsFile.empty()) return;
    std::vector<PlayerAccount> accounts;
    for (const auto& [uuid, account] : state.accounts) accounts.push_back(account);
    Files::Write(accountsFile, ToJson(accounts));
  }

  void Listen(Server& server) {
    http = std::make_unique<httplib::Server>();
    auto handle = [this, &server](const httplib::Request& request, httplib::Response& response) {
      Handle(server, request, response);
    };
    http->Get(".*", handle);
    http->Post(".*", handle);
    http->set_keep_alive_max_count(1);  // else it ends only when the clients close their connections
    if (port == 0) {
      port = http->bind_to_any_port("127.0.0.1");
    } else if (!http->bind_to_port("127.0.0.1", port)) {
      port = -1;
    }
    if (port <= 0) throw std::runtime_error("the local server can't listen");
    thread = std::thread([this] { http->listen_after_bind(); });
    while (!http->is_running()) std::this_thread::yield();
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
    if (fault && fault->kind == Fault::Drop) {
      // An answer that is never finished: the connection is closed in its midst.
      response.set_content_provider(100, "application/octet-stream",
                                    [](size_t, size_t, httplib::DataSink&) { return false; });
      seen.push_back(call);
      return;
    }
    if (!isGame && request.has_param("payload")) {
      call.data = request.get_param_value("payload");
      const Answer answer = AnswerMember(call);
      response.status = answer.httpStatus;
      response.set_content(answer.data, "application/json");
      seen.push_back(call);
      return;
    }
    if (!isGame) {
      seen.push_back(call);
      auto file = FindFile(call);
      if (file && fault && fault->kind == Fault::DamagedBody) file->resize(file->size() / 2);
      response.status = fault && fault->kind == Fault::HttpStatus ? fault->value : file ? 200 : 404;
      if (file) response.set_content(*file, "application/octet-stream");
      return;
    }
    Answer answer = Run(call, request);
    seen.push_back(call);
    if (request.method == "POST") Keep();
    if (fault && fault->kind == Fault::HttpStatus) answer.httpStatus = fault->value;
    if (fault && fault->kind == Fault::AppStatus) answer = Answer::Error(fault->value, "だめでした{{0}}");
    Write(call, answer, response);
    if (!fault) return;
    switch (fault->kind) {
      case Fault::WrongHash:
        response.set_header(HttpManager::HTTP_HEADER_APP_HASH, std::string(64, '0'));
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
        response.set_header(HttpManager::HTTP_HEADER_APP_STATUS, std::to_string(fault->value));
        response.set_header(HttpManager::HTTP_HEADER_UNUSE_ERRORMODAL, "True");
        break;
      default:
        break;
    }
  }

  Answer Run(Call& call, const httplib::Request& request) {
    auto entry = endpoints.find(call.path);
    if (entry == endpoints.end()) return Answer::Http(404);
    if (request.has_param("data")) {
      auto data = Wire::OpenData(request.get_param_value("data"), request.get_param_value("h"), settings.trafficKey);
      if (!data) return Answer::Http(400);
      call.data = *data;
    }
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
    return entry->second.endpoint(call);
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
    if (!call.account) return;
    response.set_header(HttpManager::HTTP_HEADER_TOKEN, call.account->token);
    char mask[9];
    std::snprintf(mask, sizeof mask, "%x", call.account->liberation);
    response.set_header(HttpManager::HTTP_HEADER_APP_LIBERATION, mask);
  }
};

Server::Server(ClientSettings settings, int port) : m_Inside(std::make_unique<Inside>()) {
  m_Inside->settings = std::move(settings);
  m_Inside->state.appVersion = m_Inside->settings.appVersion;
  m_Inside->port = port;
  AddAccount(*this);
  AddAssets(*this);
  AddBattle(*this);
  AddExchange(*this);
  AddFirstFlow(*this);
  AddFollow(*this);
  AddHandover(*this);
  AddHelp(*this);
  AddHome(*this);
  AddLiberation(*this);
  AddMasterData(*this);
  AddMission(*this);
  AddParty(*this);
  AddPlayer(*this);
  AddPresent(*this);
  AddProfile(*this);
  AddStory(*this);
  AddUnit(*this);
  GoOn();
}

Server::~Server() { Pause(); }

ClientSettings Server::ForClient() const {
  ClientSettings settings = m_Inside->settings;
  settings.hostUrl = "http://127.0.0.1:" + std::to_string(Port()) + "/";
  settings.assetsUrl = settings.hostUrl + "assets/";
  settings.tessmoorIdUrl = settings.hostUrl + "tessmoorId/";
  return settings;
}
int Server::Port() const { return m_Inside->port; }
void Server::Pause() { m_Inside->End(); }
void Server::GoOn() { m_Inside->Listen(*this); }

void Server::KeepIn(const std::string& folder) {
  std::lock_guard lock(m_Inside->mutex);
  Files::MakeFolder(folder);
  m_Inside->accountsFile = folder + "/accounts.json";
  if (!Files::Exists(m_Inside->accountsFile)) return;
  auto accounts = ReadRows<PlayerAccount>(Files::Read(m_Inside->accountsFile));
  if (!accounts) throw std::runtime_error(m_Inside->accountsFile + " is damaged");
  for (PlayerAccount& account : *accounts) m_Inside->state.accounts[account.login.uuid] = std::move(account);
}

void Server::Break(Fault fault) {
  std::lock_guard lock(m_Inside->mutex);
  m_Inside->faults.push_back(std::move(fault));
}
void Server::Mend() {
  std::lock_guard lock(m_Inside->mutex);
  m_Inside->faults.clear();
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
}
void Server::Add(const std::string& path, Access access, Endpoint endpoint) {
  m_Inside->endpoints[path] = {access, endpoint};
}
void Server::AddFile(const std::string& path, std::string bytes) {
  std::lock_guard lock(m_Inside->mutex);
  m_Inside->files[path] = std::move(bytes);
}
void Server::AddFiles(FileSource source) { m_Inside->sources.push_back(source); }

}  // namespace LocalServer
