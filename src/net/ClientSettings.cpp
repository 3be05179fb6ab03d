#include "net/ClientSettings.h"

#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

static ClientSettings s_Settings;

ClientSettings ClientSettings::Read(const std::string& file) {
  const auto json = nlohmann::json::parse(Files::Read(file), nullptr, false);
  auto text = [&](const char* name) {
    auto found = json.find(name);
    if (found == json.end() || !found->is_string()) throw std::runtime_error(file + " has no text \"" + name + "\"");
    return found->get<std::string>();
  };
  return {text("appVersion"),   text("hostUrl"),    text("assetsUrl"), text("tessmoorIdUrl"), text("officialPageUrl"),
          text("clanBoardUrl"), text("trafficKey"), text("storeKey"),  text("storeVector")};
}

const ClientSettings& ClientSettings::Get() { return s_Settings; }

void ClientSettings::Set(ClientSettings settings) {
  s_Settings = std::move(settings);
  Data::Url::Init(s_Settings);
}

}  // namespace Tessmoor::Rix
