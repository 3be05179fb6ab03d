/*
 * Holds the settings from which server addresses are joined, and a number that rises with each
 * `Init`. `Bases::Get` compares that number with its own and rebuilds its addresses when they
 * differ; the plain getters read the settings anew at each call.
 */
#include "net/Url.h"

#include "net/ClientSettings.h"

namespace Tessmoor::Rix::Data::Url {

namespace {
ClientSettings s_Settings;
// `ChangeHostUrl` leaves this alone, so `Bases` that are already filled don't notice the change.
int s_Init = 0;
}  // namespace

void Init(const ClientSettings& settings) {
  s_Settings = settings;
  ++s_Init;
}

const std::string& GetHostUrl() { return s_Settings.hostUrl; }
void ChangeHostUrl(const std::string& newUrl) { s_Settings.hostUrl = newUrl; }
void ChangeAssetsUrl(const std::string& newAssetsUrl) { s_Settings.assetsUrl = newAssetsUrl; }

std::string GetImageUrl(const std::string& path) { return s_Settings.hostUrl + ImageRoute + path; }
std::string GetAssetsUrl(const std::string& version, const std::string& assetName) {
  return s_Settings.assetsUrl + "android/" + version + "/" + assetName;
}
std::string GetAssetDownloadListUrl(const std::string& version) { return GetAssetsUrl(version, "downloadList.dat"); }
std::string GetMovieUrl() { return s_Settings.hostUrl + "movies/"; }

const std::string& Bases::Get(Base base) {
  if (m_Init != s_Init) {
    m_Init = s_Init;
    // In the order of `Base`, whose values index them.
    m_Addresses = {s_Settings.hostUrl + AppRoute, s_Settings.hostUrl, s_Settings.tessmoorIdUrl,
                   s_Settings.officialPageUrl, s_Settings.clanBoardUrl};
  }
  return m_Addresses[static_cast<size_t>(base)];
}

}  // namespace Tessmoor::Rix::Data::Url
