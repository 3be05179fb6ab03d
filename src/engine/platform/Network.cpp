/*
 * Tells whether a request could leave the device at all, not whether the server answers. SetServer
 * settles if a network matters; if so, LeadsToServer takes the pretended answer or looks through
 * the system's interfaces anew.
 */
#include "engine/platform/Network.h"

#include <ifaddrs.h>
#include <net/if.h>

namespace Engine::Network {

static bool s_IsRemote = false;
static std::optional<bool> s_Pretended;

/// Some interface that leads out of the device is up and has an address.
static bool IsConnected() {
  ifaddrs* list = nullptr;
  if (::getifaddrs(&list) != 0) return true;  // unknown: the request will tell
  bool found = false;
  for (const ifaddrs* entry = list; entry && !found; entry = entry->ifa_next) {
    // An entry may come without an address, and its pointer is then null.
    const int family = entry->ifa_addr ? entry->ifa_addr->sa_family : AF_UNSPEC;
    // All three flags are masked but only two expected: a loopback interface doesn't count.
    found = (family == AF_INET || family == AF_INET6) &&
            (entry->ifa_flags & (IFF_UP | IFF_RUNNING | IFF_LOOPBACK)) == (IFF_UP | IFF_RUNNING);
  }
  ::freeifaddrs(list);
  return found;
}

void SetServer(const std::string& url) {
  const size_t scheme = url.find("://");
  const std::string host = scheme == url.npos ? url : url.substr(scheme + 3);
  s_IsRemote = !host.starts_with("127.") && !host.starts_with("localhost") && !host.starts_with("[::1]");
}

bool LeadsToServer() { return !s_IsRemote || (s_Pretended ? *s_Pretended : IsConnected()); }

void Pretend(std::optional<bool> isConnected) { s_Pretended = isConnected; }

}  // namespace Engine::Network
