#pragma once

namespace Tessmoor::Rix {

/// What differs between builds of the client: `config/client.json`. The keys are secrets and never logged.
struct ClientSettings {
  std::string appVersion;
  std::string hostUrl, assetsUrl, tessmoorIdUrl;  // each ends in "/"
  std::string officialPageUrl, clanBoardUrl;
  std::string trafficKey;             // 32 characters; the server has the same
  std::string storeKey, storeVector;  // 32 and 16; stored data is readable only with the same ones
  int adAppId = 0;                    // for ad attribution; a desktop has no such service, and no key or salt
  std::string adAppKey, adAppSalt;

  static constexpr int kLocalPort = 8350;
  /// A file without a server's address means the local one, on its usual port.
  static ClientSettings Read(const std::string& file);
  /// The same build, with the local server that listens on this port.
  ClientSettings AtLocalServer(int port) const;
  /// The ones in use. Set before the managers are made.
  static const ClientSettings& Get();
  static void Set(ClientSettings settings);
};

}  // namespace Tessmoor::Rix
