#include "engine/Http.h"

#include <curl/curl.h>
#include <strings.h>

#include "engine/Lockstep.h"
#include "engine/Log.h"
#include "engine/World.h"
#include "engine/platform/Network.h"

namespace Engine {

namespace {

struct NoCase {
  using is_transparent = void;
  bool operator()(std::string_view a, std::string_view b) const {
    const int order = ::strncasecmp(a.data(), b.data(), std::min(a.size(), b.size()));
    return order ? order < 0 : a.size() < b.size();
  }
};
using Headers = std::map<std::string, std::string, NoCase>;

// Of an answer with its headers; a longer one is broken off. A file is asked for without form and headers.
constexpr size_t kLargestAnswer = 32 << 20, kLargestFile = 256 << 20;

bool s_Reachable = true;
double s_TimeoutScale = 1;

/// The library's handle for all transfers.
struct Multi {
  Multi() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    handle = curl_multi_init();
  }
  ~Multi() {
    curl_multi_cleanup(handle);
    curl_global_cleanup();
  }
  CURLM* handle;
  std::vector<std::weak_ptr<HttpRequest::Transfer>> running;
  std::vector<std::weak_ptr<HttpRequest::Transfer>> held;  // in lockstep, until their turn
  std::weak_ptr<int> inWorld;                              // lives as long as the world that steps the transfers
};
Multi& All() {
  static Multi multi;
  return multi;
}

}  // namespace

struct HttpRequest::Transfer {
  CURL* handle = nullptr;
  curl_slist* lines = nullptr;
  std::string url, form;
  Headers headers, answer;
  std::string bytes;
  Receiver receiver;
  size_t delivered = 0;
  size_t room = 0;  // bytes that may still come
  int status = 0;
  int framesHeld = 0;
  bool post = false, started = false, done = false;

  Transfer() {
    All();  // outlives the transfers
    handle = curl_easy_init();
  }
  ~Transfer() {
    if (started && !done) curl_multi_remove_handle(All().handle, handle);
    curl_easy_cleanup(handle);
    curl_slist_free_all(lines);
  }

  bool IsFile() const { return !post && headers.empty(); }
  bool TakeRoom(size_t size) {
    if (size > room) return false;
    room -= size;
    return true;
  }

  static size_t OnBody(char* data, size_t, size_t size, void* self) {
    if (!static_cast<Transfer*>(self)->TakeRoom(size)) return 0;
    static_cast<Transfer*>(self)->bytes.append(data, size);
    return size;
  }
  static size_t OnHeader(char* data, size_t, size_t size, void* self) {
    if (!static_cast<Transfer*>(self)->TakeRoom(size)) return 0;
    Headers& answer = static_cast<Transfer*>(self)->answer;
    std::string_view line(data, size);
    if (line.starts_with("HTTP/")) answer.clear();  // what came before was not the answer itself
    const size_t colon = line.find(':');
    if (colon == line.npos) return size;
    std::string_view value = line.substr(colon + 1);
    const size_t begin = std::min(value.find_first_not_of(" \t\r\n"), value.size());
    value = value.substr(begin, value.find_last_not_of(" \t\r\n") + 1 - begin);
    answer[std::string(line.substr(0, colon))] = value;
    return size;
  }
  void End(CURLcode result) {
    long code = 0;
    if (result == CURLE_OK) {
      curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &code);
    } else {
      Log::Info(std::string("a transfer failed: ") + curl_easy_strerror(result));
    }
    status = static_cast<int>(code);
    curl_multi_remove_handle(All().handle, handle);
    done = true;
  }
};

HttpRequest::HttpRequest(const std::string& url) : m_Transfer(std::make_shared<Transfer>()) {
  m_Transfer->url = Http::Encode(url);
}

HttpRequest::HttpRequest(const std::string& url, const Fields& form) : HttpRequest(url) {
  m_Transfer->post = true;
  auto encode = [](const std::string& text) {
    char* encoded = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
    std::string result = encoded;
    curl_free(encoded);
    return result;
  };
  std::string& body = m_Transfer->form;
  for (const auto& [name, value] : form) {
    if (!body.empty()) body += '&';
    body += encode(name) + "=" + (value.empty() ? "" : encode(value));
  }
}

HttpRequest::~HttpRequest() = default;

void HttpRequest::SetHeader(std::string_view name, std::string_view value) {
  m_Transfer->headers.insert_or_assign(std::string(name), std::string(value));
}
void HttpRequest::SetReceiver(Receiver receiver) { m_Transfer->receiver = std::move(receiver); }

void HttpRequest::Start() {
  Transfer& t = *m_Transfer;
  if (std::exchange(t.started, true)) return;
  t.room = t.IsFile() ? kLargestFile : kLargestAnswer;
  auto set = [&](auto option, auto value) { curl_easy_setopt(t.handle, option, value); };
  set(CURLOPT_URL, t.url.c_str());
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_PRIVATE, &t);
  set(CURLOPT_WRITEFUNCTION, &Transfer::OnBody);
  set(CURLOPT_WRITEDATA, &t);
  set(CURLOPT_HEADERFUNCTION, &Transfer::OnHeader);
  set(CURLOPT_HEADERDATA, &t);
  if (t.post) {
    set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(t.form.size()));
    set(CURLOPT_POSTFIELDS, t.form.c_str());
  } else if (t.IsFile()) {
    // Logins travel in headers, and headers would go along to another host.
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 10L);
  }
  for (const auto& [name, value] : t.headers) {
    t.lines = curl_slist_append(t.lines, (value.empty() ? name + ";" : name + ": " + value).c_str());
  }
  t.lines = curl_slist_append(t.lines, "Expect:");  // no round trip before a large body
  set(CURLOPT_HTTPHEADER, t.lines);
  if (m_Timeout > 0) {
    set(CURLOPT_TIMEOUT_MS, static_cast<long>(m_Timeout * 1000 * s_TimeoutScale));
  } else {
    set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(15000 * s_TimeoutScale));
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_LOW_SPEED_TIME, std::max(1L, static_cast<long>(30 * s_TimeoutScale)));
  }

  Multi& all = All();
  if (Lockstep::Get().on) return all.held.push_back(m_Transfer);
  if (all.inWorld.expired()) {
    auto alive = std::make_shared<int>();
    all.inWorld = alive;
    World::Get().GetSteps().input.push_back([alive] { Http::Step(); });
  }
  all.running.push_back(m_Transfer);
  curl_multi_add_handle(all.handle, t.handle);
}

bool HttpRequest::IsDone() const { return m_Transfer->done; }
int HttpRequest::Status() const { return m_Transfer->status; }
const std::string& HttpRequest::Bytes() const { return m_Transfer->bytes; }

const std::string* HttpRequest::Header(std::string_view name) const {
  auto found = m_Transfer->answer.find(name);
  return found == m_Transfer->answer.end() ? nullptr : &found->second;
}

float HttpRequest::Progress() const {
  if (IsDone()) return 1;
  curl_off_t whole = 0;
  curl_easy_getinfo(m_Transfer->handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &whole);
  return whole > 0 ? static_cast<float>(ReceivedBytes()) / static_cast<float>(whole) : 0;
}

void Http::Step(int milliseconds) {
  Multi& all = All();
  if (all.running.empty()) return;
  if (milliseconds > 0) curl_multi_poll(all.handle, nullptr, 0, milliseconds, nullptr);
  int open = 0;
  curl_multi_perform(all.handle, &open);
  while (CURLMsg* message = curl_multi_info_read(all.handle, &open)) {
    if (message->msg != CURLMSG_DONE) continue;
    HttpRequest::Transfer* transfer = nullptr;
    curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
    transfer->End(message->data.result);
  }
  // A receiver may start or drop transfers, so it runs when the library is done with all of them.
  for (const auto& entry : std::vector(all.running)) {
    auto transfer = entry.lock();
    if (!transfer || !transfer->receiver || transfer->delivered == transfer->bytes.size()) continue;
    std::string_view fresh = std::string_view(transfer->bytes).substr(transfer->delivered);
    transfer->delivered = transfer->bytes.size();
    transfer->receiver(fresh);
  }
  std::erase_if(all.running, [](const auto& entry) {
    auto transfer = entry.lock();
    return !transfer || transfer->done;
  });
}

void Lockstep::FinishTransfers() {
  Multi& all = All();
  for (const auto& entry : std::exchange(all.held, {})) {
    const auto transfer = entry.lock();
    if (!transfer) continue;
    if (transfer->framesHeld++ < Get().delay) {
      all.held.push_back(entry);
      continue;
    }
    all.running.push_back(entry);
    curl_multi_add_handle(all.handle, transfer->handle);
    while (!transfer->done) Http::Step(100);
  }
}

bool Http::IsReachable() { return s_Reachable && Network::LeadsToServer(); }
void Http::SetReachable(bool reachable) { s_Reachable = reachable; }
void Http::SetTimeoutScale(double scale) { s_TimeoutScale = scale; }

std::string Http::Encode(const std::string& url) {
  std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), &curl_url_cleanup);
  char* encoded = nullptr;
  const unsigned ways = CURLU_URLENCODE | CURLU_ALLOW_SPACE;
  const bool fits = curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), ways) == CURLUE_OK &&
                    curl_url_get(parts.get(), CURLUPART_URL, &encoded, 0) == CURLUE_OK;
  std::string result = fits ? encoded : "";
  curl_free(encoded);
  if (!result.starts_with("http://") && !result.starts_with("https://")) {
    throw std::runtime_error("not an absolute web address");
  }
  return result;
}

}  // namespace Engine
