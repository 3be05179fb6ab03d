/*
 * Holds the app, resource and table versions and the player's two records in memory, with a stored
 * copy of each behind it. Versions named by the server come in through TakeVersions, which checks
 * them and passes them to the setters; these also void stored data that belongs to the former
 * version. Init reads the records once, and GetData replaces them in memory and store when an
 * answer brings them. The resource and table versions are loaded on first use instead.
 */
#include "net/AppManager.h"

#include "engine/Preferences.h"
#include "net/ClientSettings.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "net/WebRequestExtensions.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

static constexpr char kNoResourceVersion[] = "0.0.0";

/// Versions go along with every request and into addresses: one that isn't fit for that would end them all.
static bool IsVersion(const std::string& text) {
  constexpr char kSigns[] = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ.-_+:";
  // "1.2.0-b3" passes; a slash, a space, a line break or a non-ASCII byte fails, and so does a
  // text of 65 characters.
  return !text.empty() && text.size() <= 64 && text.find_first_not_of(kSigns) == text.npos;
}

static std::string LoadVersion(const char* key) {
  const auto stored = SaveDataManager::Instance()->Load<std::string>(key);
  // Stored text that fails the check counts as none, so the getters fall back to their defaults.
  return IsVersion(stored) ? stored : "";
}

void AppManager::OnCreate() {
  if (BecomeInstance()) Init();
}

void AppManager::Init() {
  // A second call ends here, before it could overwrite newer records with stored ones.
  if (std::exchange(IsInit, true)) return;
  SetVersion();
  SaveDataManager& store = *SaveDataManager::Instance();
  TMember = store.Load<Data::TMember>(SaveKeys::KEY_TMEMBER_DATA);
  Player = store.Load<Data::Player>(SaveKeys::KEY_PLAYER_DATA);
}

const std::string& AppManager::Version() {
  if (m_Version.empty()) SetVersion();
  return m_Version;
}

void AppManager::SetVersion() {
  m_Version = Preferences::GetText(KEY_MY_APP_VERSION);
  const std::string& installed = ClientSettings::Get().appVersion;
  if (installed == m_Version) return;
  m_Version = installed;
  Preferences::SetText(KEY_MY_APP_VERSION, installed);
}

std::string AppManager::ResourceVersion() {
  // Empty means that nothing usable has been found yet, so the store is asked again on the next
  // call.
  if (m_ResourceVersion.empty()) m_ResourceVersion = LoadVersion(KEY_MY_RESOURCE_VERSION);
  return m_ResourceVersion.empty() ? kNoResourceVersion : m_ResourceVersion;
}

std::string AppManager::DbVersion() {
  if (m_DbVersion.empty()) m_DbVersion = LoadVersion(KEY_MY_DB_VERSION);
  return m_DbVersion.empty() ? "0" : m_DbVersion;
}

void AppManager::SetResourceVersion(const std::string& newResourceVersion) {
  // The getter must run first: it loads the stored version into the member that the right-hand
  // side compares. With "1.4.0" stored, a new "1.4.0" changes nothing, while "1.4.1" is saved and
  // drops the list.
  if (ResourceVersion() != kNoResourceVersion && m_ResourceVersion == newResourceVersion) return;
  m_ResourceVersion = newResourceVersion;
  SaveDataManager& store = *SaveDataManager::Instance();
  store.Save(KEY_MY_RESOURCE_VERSION, newResourceVersion);
  store.BinaryDelete(SaveKeys::KEY_BINARY_ASSET_VERSION_DATA, "Assets");
}

void AppManager::SetDbVersion(const std::string& newDbVersion) {
  SaveDataManager& store = *SaveDataManager::Instance();
  // Compared before the member is overwritten below. With nothing stored DbVersion gives "0", so a
  // first "15" counts as a change and a first "0" does not.
  if (!newDbVersion.empty() && DbVersion() != newDbVersion) {
    store.BinarySave(SaveKeys::KEY_BINARY_UPDATE_DB, true);
    store.BinaryDelete(SaveKeys::KEY_BINARY_DB_VERSION_DATA, "AppMasterData");
  }
  m_DbVersion = newDbVersion;
  store.Save(KEY_MY_DB_VERSION, newDbVersion);
}

void AppManager::TakeVersions(const HttpRequest& answer) {
  const std::string resources = WebRequestExtensions::GetResourceVersion(answer);
  const std::string tables = WebRequestExtensions::GetDbVersion(answer);
  // "0.0.0" is what the getter returns for no version, so it is not taken as one. The two are
  // judged apart: a missing one does not hold up the other.
  if (resources != kNoResourceVersion && IsVersion(resources)) SetResourceVersion(resources);
  if (IsVersion(tables)) SetDbVersion(tables);
}

Task<> AppManager::GetData::WWW() {
  auto con = Connection::Make(Data::Url::User::GetDataUrl, Connection::MethodType::Get);
  con->AddSuccessHandler([](ResponseStatus, const HttpRequest* request) {
    auto answer = HttpManager::Instance()->Unpack<Response>(request->Bytes());
    if (!answer) return;
    AppManager& app = *AppManager::Instance();
    SaveDataManager& store = *SaveDataManager::Instance();
    if (answer->tMember) {
      app.TMember = answer->tMember;
      store.Save(SaveKeys::KEY_TMEMBER_DATA, *answer->tMember);
    }
    if (answer->player) {
      app.Player = answer->player;
      store.Save(SaveKeys::KEY_PLAYER_DATA, *answer->player);
    }
  });
  co_await HttpManager::Instance()->WWW(con);
}

}  // namespace Tessmoor::Rix
