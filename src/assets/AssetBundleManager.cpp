// The list, and the way of one bundle from the host into memory.
#include "assets/AssetBundleManager.h"

#include "app/CommonErrorModal.h"
#include "app/StorageNotice.h"
#include "assets/AssetName.h"
#include "assets/QuietDownloads.h"
#include "engine/Http.h"
#include "net/AppManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

static constexpr int kMaxTries = 3;
static constexpr double kTimeout = 60;  // seconds, times the number of the try

static void TellFailure(const char* code) {
  // Background downloads fail without a message.
  if (!QuietDownloads::IsOn()) CommonErrorModal::TellConnectionLost(code);
}

// --- the list ---

/// Names become file names and addresses, and so do the paths of movies.
static bool IsUsable(const std::string& name) {
  // Refuses ".." anywhere, so "a..b" is out as well. The characters are taken as unsigned, because
  // as negative values the bytes from 0x80 up would be below 0x20 and names in UTF-8 would be
  // refused.
  const bool isPlain = !name.empty() && name.front() != '/' && name.back() != '/' &&
                       name.find("..") == std::string::npos &&
                       std::ranges::none_of(name, [](unsigned char c) { return c < 0x20 || c == 0x7F || c == '\\'; });
  if (!isPlain) Log::Warning("the bundle list has a name that can't be used");
  return isPlain;
}

Task<> AssetBundleManager::DownloadList() {
  // A loop, because the other task may end without a list. Then one of those waiting takes over
  // and the rest wait again.
  while (m_IsGettingList) {  // what another task gets serves this one too
    co_await While([this] { return m_IsGettingList; });
    if (m_IsGetDownloadList) co_return;
  }
  m_IsGettingList = true;
  // Lowers the flag however the task ends, or those waiting would wait for good.
  const Guard getting([this] { m_IsGettingList = false; });
  // From here until the end the list is empty, which is why other tasks copy what they need from
  // it before they wait.
  m_AssetBundleList.clear();
  m_AssociateAssetBundleDic.clear();
  m_IsGetDownloadList = m_IsListMissing = false;

  SaveDataManager& store = *SaveDataManager::Instance();
  std::vector<AssetBundleData> list;
  co_await store.BinaryLoadAsync<std::vector<AssetBundleData>>(
      SaveKeys::KEY_BINARY_ASSET_VERSION_DATA, [&](auto stored) { list = std::move(stored); }, kSaveDirName);
  // The host is asked only when the stored list gives nothing, so a stored one is used without
  // looking for a newer.
  if (list.empty()) {  // missing or damaged
    auto result = HttpManager::ResponseStatus::ERROR_DEFAULT;
    co_await HttpManager::Instance()->GetAssetBundleList([&](auto fetched, auto status) {
      list = std::move(fetched);
      result = status;
    });
    m_IsListMissing = result != HttpManager::ResponseStatus::SUCCESS;
    if (!m_IsListMissing) {
      // Only a list that the host really gave is stored; after a failure the next call asks again.
      co_await store.BinarySaveAsync(SaveKeys::KEY_BINARY_ASSET_VERSION_DATA, list, kSaveDirName);
    } else {
      TellFailure("C:A100001");
    }
  }

  // Has to happen before the table is filled, since that holds places in the list and a later
  // removal would shift them.
  std::erase_if(list, [](const AssetBundleData& data) { return !IsUsable(data.Name); });
  m_AssetBundleList = std::move(list);
  for (size_t i = 0; i < m_AssetBundleList.size(); ++i) {
    for (const std::string& path : m_AssetBundleList[i].FilePaths) {
      // An unusable path is left out while its bundle stays. Emplace keeps the first bundle for a
      // path. The path goes in as the list spells it, so it must already have the form that
      // AssetName gives, or lookups miss it.
      if (IsUsable(path)) m_AssociateAssetBundleDic.emplace(path, i);
    }
  }
  // Set after a failure too, so loaders work with the empty list instead of each asking the host
  // again.
  m_IsGetDownloadList = true;
}

std::string AssetBundleManager::GetAssetBundleName(const std::string& path) const {
  const auto found = m_AssociateAssetBundleDic.find(AssetName(path));
  // The empty name stands for an unknown path; ExistAssetBundle relies on it.
  return found == m_AssociateAssetBundleDic.end() ? "" : m_AssetBundleList[found->second].Name;
}

// --- the store ---

std::string AssetBundleManager::GetDataKey(const std::string& keyName) {
  // "chara/12" becomes "Assets_chara%2F12".
  std::string key = BINARY_ASSETS_PREFIX;
  for (char c : keyName) {
    if (c == '/') {
      key += "%2F";  // all files lie in one folder
    } else {
      key += c;
    }
  }
  return key;
}

Task<> AssetBundleManager::SaveAssetBundle(AssetBundleData data, std::string_view actualData) {
  SaveDataManager& store = *SaveDataManager::Instance();
  // The record gets the true length of the bytes instead of the list's figure, because LoadStored
  // cuts to it.
  data.size = static_cast<int64_t>(actualData.size());
  // The view doesn't own the bytes, so the caller has to keep them until both saves are done. If
  // this one throws, no new record is written and the bundle still counts as missing or outdated.
  co_await store.AssetBundleSaveAsync(GetActualDataKey(data.Name), actualData, kSaveDirName, false, kUseHashName);
  co_await store.BinarySaveAsync(GetDataKey(data.Name), data, kSaveDirName, false, kUseHashName);
}

std::optional<AssetBundleData> AssetBundleManager::LoadRecord(const std::string& name) {
  return SaveDataManager::Instance()->BinaryLoad<AssetBundleData>(GetDataKey(name), kSaveDirName, kUseHashName);
}

Task<AssetBundleManager::BundlePtr> AssetBundleManager::LoadStored(std::string name) {
  const auto record = LoadRecord(name);
  if (!record) co_return nullptr;
  std::optional<std::string> bytes;
  co_await SaveDataManager::Instance()->AssetBundleLoadAsync(
      GetActualDataKey(name), [&](auto loaded) { bytes = std::move(loaded); }, kSaveDirName, kUseHashName);
  const auto size = static_cast<size_t>(record->size);
  // With 1000 in the record, 1008 loaded bytes are cut to 1000, while 990 count as damaged and
  // give null.
  if (!bytes || size > bytes->size()) co_return nullptr;
  bytes->resize(size);  // the store gives a little more than it got
  co_return Bundle::Open(std::move(*bytes));
}

void AssetBundleManager::DeleteAll() {
  SaveDataManager& store = *SaveDataManager::Instance();
  // Only files go; the list and the loaded bundles in memory stay as they are.
  for (const std::string& path : store.GetBinaryFilePaths(kSaveDirName)) store.BinaryDeleteDirectPath(path);
}

Task<> AssetBundleManager::DeleteAllAsync() { return SaveDataManager::Instance()->BinaryDeleteAllAsync(kSaveDirName); }

// --- loading ---

Task<bool> AssetBundleManager::SingleDownload(AssetBundleData data, std::function<void(uint64_t)> downloadedSize,
                                              int count, bool isQuiet) {
  // Only the last part of the name is asked for: "a/b" becomes "b.asset".
  const std::string file = data.Name.substr(data.Name.rfind('/') + 1) + ".asset";
  // Without a network no try is made and the download counts as failed. A caller that passes 3 for
  // the count gets a single try.
  for (; count <= kMaxTries && Http::IsReachable(); ++count) {
    HttpRequest request(Data::Url::GetAssetsUrl(AppManager::Instance()->ResourceVersion(), file));
    // 60, 120 and 180 seconds for the three tries.
    request.SetTimeout(kTimeout * count);
    {
      // Held for the transfer only; the block ends before the bytes are checked and stored.
      const auto open = HttpManager::Instance()->HoldConnection();
      request.Start();
      while (!request.IsDone()) {
        if (downloadedSize) downloadedSize(request.ReceivedBytes());
        co_await NextFrame();
      }
    }
    // The loop ends without reporting what came in last, so the final count is given here.
    if (downloadedSize) downloadedSize(request.ReceivedBytes());
    // A broken transfer is worth another try, while an answer with another status ends the loop
    // below.
    if (request.IsTransportError()) continue;
    if (request.Status() != HttpManager::kSuccess) {
      // The stored list may name what is no longer there: the next start asks for a new one.
      SaveDataManager::Instance()->BinaryDelete(SaveKeys::KEY_BINARY_ASSET_VERSION_DATA, kSaveDirName);
      break;
    }
    // Opened just as a test, so damaged bytes don't reach the store.
    if (!Bundle::Open(request.Bytes())) continue;  // damaged on its way
    try {
      co_await SaveAssetBundle(data, request.Bytes());
      co_return true;
    } catch (const std::exception& error) {
      Log::Error(std::string("a bundle can't be stored: ") + error.what());
      if (!isQuiet && !QuietDownloads::IsOn()) CommonErrorModal::Tell(StorageNotice::kText);
      // Leaves at once: another transfer wouldn't help a store that fails, and the message about
      // the connection below would be wrong.
      co_return false;
    }
  }
  if (!isQuiet) TellFailure("C:A100000");
  co_return false;
}

Task<AssetBundleManager::BundlePtr> AssetBundleManager::Load(AssetBundleData data, bool isQuiet) {
  const bool isOld = IsDownload(LoadRecord(data.Name), data);
  // The result isn't looked at: if the update fails, the loaded or stored older version serves.
  if (isOld) co_await SingleDownload(data, nullptr, 1, isQuiet);
  const auto loaded = loadAssetBundleDic.find(data.Name);
  // A loaded bundle wins even after an update, so whoever needs the new one has to take the old
  // one out first, as CreateMovieFiles does.
  if (loaded != loadAssetBundleDic.end()) co_return loaded->second;
  BundlePtr bundle = co_await LoadStored(data.Name);
  // Tried only when the record was up to date but its bytes weren't usable. An outdated bundle has
  // had its download above and gets no second one.
  if (!bundle && !isOld && co_await SingleDownload(data, nullptr, 1, isQuiet)) {  // it was damaged
    bundle = co_await LoadStored(data.Name);
  }
  // A null isn't kept, so the next request tries again.
  if (bundle) loadAssetBundleDic[data.Name] = bundle;
  co_return bundle;
}

Task<AssetBundleManager::BundlePtr> AssetBundleManager::LoadFromCacheOrDownload(std::string path,
                                                                                std::function<void(BundlePtr)> callback,
                                                                                bool isQuiet) {
  if (!m_IsGetDownloadList) co_await DownloadList();
  BundlePtr bundle;
  const auto place = m_AssociateAssetBundleDic.find(AssetName(path));
  if (place != m_AssociateAssetBundleDic.end()) {
    // A copy, as the list may be replaced during the waits that follow.
    const AssetBundleData data = m_AssetBundleList[place->second];
    // A second request for the same bundle waits here and then finds it loaded, instead of
    // downloading it twice.
    co_await While([&] { return m_LoadingAssetBundleName.contains(data.Name); });
    m_LoadingAssetBundleName.insert(data.Name);
    // Takes the mark away also when loading throws, or later requests for this bundle would wait
    // forever.
    const Guard loading([&] { m_LoadingAssetBundleName.erase(data.Name); });
    bundle = co_await Load(data, isQuiet);
  }
  if (callback) callback(bundle);
  co_return bundle;
}

void AssetBundleManager::UnloadAssetBundle(const BundlePtr& assetBundle) {
  // Goes by the bundle, not by its name, so a newer one loaded under the same name stays.
  std::erase_if(loadAssetBundleDic, [&](const auto& entry) { return entry.second == assetBundle; });
}

Task<> AssetBundleManager::UnloadLater(BundlePtr assetBundle) {
  if (!assetBundle) co_return;
  const Guard unload([&] { UnloadAssetBundle(assetBundle); });
  co_await NextFrame();
}

}  // namespace Tessmoor::Rix
