#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/Task.h"

namespace Engine {

/// One HTTP transfer: a GET, or the POST of a form. It moves on between frames, beside any number of others, and ends
/// with this object. Whether it is done is seen in a later frame than its start.
/// Headers, bodies and addresses are never logged: they carry logins.
class HttpRequest {
 public:
  using Fields = std::vector<std::pair<std::string, std::string>>;
  /// Gets the pieces of the body as they come, once a frame.
  using Receiver = std::function<void(std::string_view)>;

  explicit HttpRequest(const std::string& url);
  HttpRequest(const std::string& url, const Fields& form);
  ~HttpRequest();
  HttpRequest(const HttpRequest&) = delete;

  /// Replaces an earlier header of that name; letter case doesn't matter.
  void SetHeader(std::string_view name, std::string_view value);
  /// For the whole transfer, in seconds. Without one: 15 s to connect, and 30 s without a byte end it.
  void SetTimeout(double seconds) { m_Timeout = seconds; }
  void SetReceiver(Receiver receiver);

  void Start();
  /// `co_await request.Send();`
  auto Send() {
    Start();
    return Until([this] { return IsDone(); });
  }

  bool IsDone() const;
  /// 0 until it is done, and when no answer came: refused, broken off, timed out.
  int Status() const;
  bool IsTransportError() const { return IsDone() && Status() == 0; }
  /// Of the answer; null when it is absent.
  const std::string* Header(std::string_view name) const;
  /// The body, also with an error status.
  const std::string& Bytes() const;
  /// So far.
  uint64_t ReceivedBytes() const { return Bytes().size(); }
  /// 0 to 1; 1 when it is done, however it ended.
  float Progress() const;

  struct Transfer;

 private:
  std::shared_ptr<Transfer> m_Transfer;
  double m_Timeout = 0;
};

namespace Http {
/// Moves all transfers on. The world does it in each frame; whoever runs no frames for a while calls it instead. Waits
/// up to `milliseconds` for something to happen.
void Step(int milliseconds = 0);

/// Whether the device has a network at all. Tests switch it.
bool IsReachable();
void SetReachable(bool reachable);
/// Shortens all timeouts, for tests.
void SetTimeoutScale(double scale);

/// The address with everything percent-encoded that must be. Raises an error when it isn't an absolute web address.
std::string Encode(const std::string& url);
}  // namespace Http

}  // namespace Engine
