/*
 * Reads the client's settings from a JSON file and holds the one set in use. Read checks the file
 * and returns a value without putting it in use; AtLocalServer derives a copy with its addresses
 * on this machine; Set puts a value in use and passes it on to the addresses in Data::Url.
 */
#include "net/ClientSettings.h"

#include <nlohmann/json.hpp>

#include "base/Text.h"
#include "engine/Files.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

static ClientSettings s_Settings;

static nlohmann::json Parse(const std::string& file, const std::string& text) {
  try {
    return nlohmann::json::parse(text);
  } catch (const nlohmann::json::parse_error& error) {
    // Its own words may hold a part of a key. The byte counts from 1, and a line's end belongs to its line.
    const auto end = text.begin() + static_cast<ptrdiff_t>(std::clamp<size_t>(error.byte, 1, text.size() + 1)) - 1;
    throw std::runtime_error(Fill("{0} is damaged in line {1}", file, 1 + std::count(text.begin(), end, '\n')));
  }
}

ClientSettings ClientSettings::Read(const std::string& file) {
  const auto json = Parse(file, Files::Read(file));
  auto text = [&](const char* name) {
    auto found = json.find(name);
    if (found == json.end() || !found->is_string()) throw std::runtime_error(file + " has no text \"" + name + "\"");
    return found->get<std::string>();
  };
  // The first eight must be present as strings, though they may be empty. The ad entries may be
  // missing, but one of the wrong type raises the library's own error.
  const ClientSettings settings{.appVersion = text("appVersion"),
                                .hostUrl = text("hostUrl"),
                                .assetsUrl = text("assetsUrl"),
                                .tessmoorIdUrl = text("tessmoorIdUrl"),
                                .officialPageUrl = text("officialPageUrl"),
                                .clanBoardUrl = text("clanBoardUrl"),
                                .trafficKey = text("trafficKey"),
                                .storeKey = text("storeKey"),
                                .storeVector = text("storeVector"),
                                .adAppId = json.value("adAppId", 6493),
                                .adAppKey = json.value("adAppKey", ""),
                                .adAppSalt = json.value("adAppSalt", "")};
  return settings.hostUrl.empty() ? settings.AtLocalServer(kLocalPort) : settings;
}

ClientSettings ClientSettings::AtLocalServer(int port) const {
  ClientSettings settings = *this;
  // Set first, because the other four addresses are built from it.
  settings.hostUrl = Fill("http://127.0.0.1:{0}/", port);
  settings.assetsUrl = settings.hostUrl + "assets/";
  settings.tessmoorIdUrl = settings.hostUrl + "tessmoorId/";
  settings.officialPageUrl = settings.hostUrl + "pages/official";
  settings.clanBoardUrl = settings.hostUrl + "pages/clanBoard";
  return settings;
}

const ClientSettings& ClientSettings::Get() { return s_Settings; }

void ClientSettings::Set(ClientSettings settings) {
  s_Settings = std::move(settings);
  // Takes the stored set, not the parameter, which has been moved from.
  Data::Url::Init(s_Settings);
}

}  // namespace Tessmoor::Rix
