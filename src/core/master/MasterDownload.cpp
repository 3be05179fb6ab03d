// Where the master tables come from: the server, or their copies on the device.
#include "app/CommonErrorModal.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {
using namespace Data;

namespace {

constexpr auto& kDir = MasterTableBase::kMasterDataCacheDir;

/// Of the version to which the table's copy belongs.
std::string HashKey(std::string_view table) { return Fill(SaveKeys::KEY_BINARY_DB_TABLE_HASH, table); }

std::optional<std::string> LoadHash(std::string_view table) {
  SaveDataManager& store = *SaveDataManager::Instance();
  const std::string key = HashKey(table);
  if (store.IsTmpSave(key)) return store.TmpLoad<std::string>(key, false);
  return store.BinaryLoad<std::optional<std::string>>(key, kDir);
}

/// A full disk may have room for the hash alone, which would then make the old table pass for the new one. So only this
/// run knows it.
void SaveHash(std::string_view table, const std::string& hash) {
  SaveDataManager& store = *SaveDataManager::Instance();
  const std::string key = HashKey(table);
  if (store.HasLost()) return store.TmpSave(key, hash);
  store.TmpFlush(key);
  store.BinarySave(key, hash, kDir);
}

void TellLoadError() { CommonErrorModal::Tell(MasterDataManager::kDownloadErrorMsg); }

}  // namespace

Task<bool> MasterDataManager::DownloadList() {
  SaveDataManager& store = *SaveDataManager::Instance();
  const bool isChanged = store.ExistBinary(SaveKeys::KEY_BINARY_UPDATE_DB);
  if (!isChanged && store.ExistBinary(SaveKeys::KEY_BINARY_DB_VERSION_DATA, kDir)) co_return true;
  store.BinaryDelete(SaveKeys::KEY_BINARY_DB_VERSION_DATA, kDir);  // an outdated list must not pass for the new one
  const auto list = co_await FetchByGet<VersionList>(Url::MasterData::GetMasterDataVersionUrl);
  if (!list) co_return false;
  co_await store.BinarySaveAsync(SaveKeys::KEY_BINARY_DB_VERSION_DATA, *list, kDir);
  co_return true;
}

/// The stored list, fetched when there is none. None when that failed; the player has been told.
Task<std::optional<MasterDataManager::VersionList>> MasterDataManager::GetVersions() {
  const auto load = [] {
    return SaveDataManager::Instance()->BinaryLoad<std::optional<VersionList>>(SaveKeys::KEY_BINARY_DB_VERSION_DATA,
                                                                               kDir);
  };
  auto versions = load();
  if (!versions) {
    SaveDataManager::Instance()->BinaryDelete(SaveKeys::KEY_BINARY_DB_VERSION_DATA, kDir);  // damaged
    if (co_await DownloadList()) versions = load();
  }
  co_return versions;
}

Task<bool> MasterDataManager::CreateDownloadList() {
  m_DownloadSize = 0;
  m_DownloadMasterTableList.clear();
  const auto versions = co_await GetVersions();
  if (!versions) co_return false;
  for (const auto& version : *versions) {
    if (!FindTable(version.table_name)) continue;
    if (LoadHash(version.table_name) == version.hash) continue;
    m_DownloadSize += version.size;
    m_DownloadMasterTableList.push_back(version.table_name);
  }
  co_return true;
}

Task<> MasterDataManager::FirstSetVersionIOS() {
  SaveDataManager& store = *SaveDataManager::Instance();
  for (const MasterTableBase* table : m_Tables) {
    if (store.ExistBinary(HashKey(table->name), kDir)) store.BinarySave(HashKey(table->name), "", kDir);
  }
  co_return;
}

Task<bool> MasterDataManager::LoadMasterAll() {
  co_await While([this] { return m_RuntimeLoadMasterAll; });
  m_RuntimeLoadMasterAll = true;
  Guard running([this] { m_RuntimeLoadMasterAll = false; });
  std::vector<std::string_view> names;
  for (const MasterTableBase* table : m_Tables) names.push_back(table->name);
  co_return co_await LoadFromCacheOrDownload(std::move(names));
}

Task<bool> MasterDataManager::LoadFromCacheOrDownload(std::vector<std::string_view> masterTableNameArr) {
  m_LoadCount = 0;
  const auto versions = co_await GetVersions();
  if (!versions) co_return false;
  SaveDataManager& store = *SaveDataManager::Instance();
  if (store.ExistBinary(SaveKeys::KEY_BINARY_UPDATE_DB)) {
    ReleaseAll();
    store.BinaryDelete(SaveKeys::KEY_BINARY_UPDATE_DB);
  }
  for (const std::string_view name : masterTableNameArr) {
    MasterTableBase* table = FindTable(name);
    const auto version = std::ranges::find(*versions, name, &ResponseMasterVersionData::table_name);
    if (!table || version == versions->end()) {
      store.BinaryDelete(SaveKeys::KEY_BINARY_DB_VERSION_DATA, kDir);
      TellLoadError();
      co_return false;
    }
    if (!co_await LoadFromCacheOrDownloadExec(*table, version->hash)) co_return false;
    ++m_LoadCount;
  }
  co_return true;
}

Task<bool> MasterDataManager::LoadFromCacheOrDownloadExec(MasterTableBase& table, std::string hash) {
  co_await NextFrame();
  const std::string name(table.name);
  const bool isChosen = std::ranges::count(m_DownloadMasterTableList, name) > 0;
  if (!isChosen && table.Load()) co_return true;
  const auto json = co_await DownloadMasterData(name);
  if (!json) co_return false;
  co_await NextFrame();  // unpacking a large table has taken one already
  if (!table.ReadJson(*json)) {
    TellLoadError();
    co_return false;
  }
  co_await table.SaveAsync();  // before its hash: one without the other is fetched again
  SaveHash(name, hash);
  std::erase(m_DownloadMasterTableList, name);
  co_return true;
}

/// The table's rows as JSON; none when they can't be had. The player has been told then.
Task<std::optional<std::string>> MasterDataManager::DownloadMasterData(std::string masterTableName) {
  auto answer = co_await FetchByPost<std::vector<ResponseMasterData>>(Url::MasterData::DownloadMasterDataUrl,
                                                                      std::vector<std::string>{masterTableName});
  if (!answer) co_return std::nullopt;
  const auto found = std::ranges::find(*answer, masterTableName, &ResponseMasterData::table_name);
  if (found == answer->end()) {
    TellLoadError();
    co_return std::nullopt;
  }
  co_return std::move(found->master_data);
}

void MasterDataManager::CacheDeleteAll() {
  SaveDataManager& store = *SaveDataManager::Instance();
  for (const std::string& path : store.GetBinaryFilePaths(kDir)) store.BinaryDeleteDirectPath(path);
  for (const MasterTableBase* table : m_Tables) store.TmpFlush(HashKey(table->name));
}

}  // namespace Tessmoor::Rix
