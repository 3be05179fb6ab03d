/*
 * Describes one server call: its address, headers, body, handlers and identity. Make creates it,
 * the chained setters fill it, and HttpManager reads it for each sending. The handler lists are
 * run by Invoke, and the time stamp decides whether a repeated sending carries the same request
 * ID.
 */
#include "net/Connection.h"

#include <chrono>
#include <ctime>

#include "base/Hash.h"
#include "base/SecureRandom.h"
#include "engine/Parse.h"

namespace Tessmoor::Rix {

std::optional<ResponseStatus> ParseResponseStatus(std::string_view text) {
  if (auto member = ParseEnum<ResponseStatus>(text)) return member;
  const auto number = ParseNumber<int32_t>(text);
  // A number without an enumerator is kept as it is, so a switch over the status needs a default.
  return number ? std::optional(static_cast<ResponseStatus>(*number)) : std::nullopt;
}

void ResponseHandlerListExtensions::Invoke(const ResponseHandlerList& list, ResponseStatus status,
                                           const HttpRequest* request) {
  // Runs over a copy, since a handler may replace the connection's own list meanwhile.
  for (const ResponseHandler& handler : ResponseHandlerList(list)) handler(status, request);
}

Connection::Connection() : m_Tag(SecureRandom::Guid()) { ResetTimestamp(); }

std::shared_ptr<Connection> Connection::Make(const std::string& url, MethodType method) {
  auto con = std::make_shared<Connection>();
  con->SetUrl(url).SetMethod(method);
  return con;
}

Connection& Connection::SetUrl(const std::string& url) {
  // Encoded first: if that raises an error, both addresses keep their former values.
  m_Uri = Http::Encode(url);
  m_Url = url;
  return *this;
}

Connection& Connection::AddRequestHeader(const std::string& key, const std::string& value) {
  for (const auto& [name, present] : m_RequestHeader) {
    if (name == key) throw std::invalid_argument("the request has the header " + key + " already");
  }
  m_RequestHeader.emplace_back(key, value);
  return *this;
}

Connection& Connection::Add(ResponseHandlerList& list, ResponseHandler handler) {
  if (std::find(list.begin(), list.end(), handler) == list.end()) list.push_back(std::move(handler));
  return *this;
}

std::string Connection::CreateRequestID() const {
  auto code = [](std::string_view text) { return static_cast<int32_t>(std::hash<std::string_view>()(text)); };
  // A Post without a body hashes "<address code>.1.0.<time stamp>". std::hash need only be stable
  // within one run of the program, so the ID cannot be recomputed in a later one.
  const int32_t data = m_SendData ? code(*m_SendData) : 0;
  return Hash::calcMD5(std::to_string(code(m_Url)) + "." + std::to_string(static_cast<int>(m_Method)) + "." +
                       std::to_string(data) + "." + std::to_string(m_Timestamp));
}

Connection& Connection::ResetTimestamp() {
  using namespace std::chrono;
  const auto now = system_clock::now();
  const std::time_t seconds = system_clock::to_time_t(now);
  std::tm local{};
  ::localtime_r(&seconds, &local);
  // Counted from the first day of year 1.
  constexpr int64_t kUntil1970 = 621'355'968'000'000'000;
  using Ticks = duration<int64_t, std::ratio<1, 10'000'000>>;
  // One hour east of UTC, tm_gmtoff is 3600 and adds 36,000,000,000 units.
  m_Timestamp = kUntil1970 + duration_cast<Ticks>(now.time_since_epoch()).count() + local.tm_gmtoff * 10'000'000;
  return *this;
}

}  // namespace Tessmoor::Rix
