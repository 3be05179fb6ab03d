#pragma once
#include <set>

#include "base/SingletonComponent.h"
#include "core/records/AssetBundleData.h"
#include "engine/bundle/Bundle.h"

namespace Tessmoor::Rix {

/// Which bundles the asset host has, which of them the device has, and which are loaded. Every loader asks it:
///
///   AssetBundleManager& bundles = *AssetBundleManager::Instance();
///   const auto bundle = co_await bundles.LoadFromCacheOrDownload(path);  // null: there is no such asset
///   if (bundle) picture = bundle->Take<Sprite>(path);
///   co_await bundles.UnloadLater(bundle);
///
/// A bundle counts as stored when its record is there with the `CRC` of the list; its bytes are written first.
class AssetBundleManager : public SingletonComponent<AssetBundleManager> {
 public:
  using BundlePtr = std::shared_ptr<Bundle>;

  static constexpr char kSaveDirName[] = "Assets";
  static constexpr bool kUseHashName = false;
  static constexpr char BINARY_ASSETS_PREFIX[] = "Assets_";
  static constexpr char BINARY_ASSETS_BINARY_SUFFIX[] = "_Dat";
  static constexpr int kMaxMultipleDownloadRequestCount = 3;  // one more starts while no more than these are under way
  static constexpr char kInstallFromAssetPath[] = "/InstallData/iOS/Assets/";
  static constexpr char kInstallFromMoviePath[] = "/InstallData/iOS/Movies/";
  static constexpr char kInstallFromMasterDataPath[] = "/InstallData/iOS/AppMasterData/";

  void OnCreate() override { BecomeInstance(); }

  // --- the list ---

  /// Loads the list anew. When it can't be had the player is told, and it is empty until the next call.
  Task<> DownloadList();
  bool isGetDownloadList() const { return m_IsGetDownloadList; }
  int AssetBundleNum() const { return static_cast<int>(m_AssetBundleList.size()); }
  // Paths in any letter case, with extension.
  bool ExistAssetBundle(const std::string& path) const { return !GetAssetBundleName(path).empty(); }
  std::string GetAssetBundleName(const std::string& path) const;

  // --- single bundles ---

  /// The loaded bundle with this asset, downloaded first when the device lacks it. Null, also to the callback, when it
  /// can't be had; the player is told of a failed download, unless `isQuiet`.
  Task<BundlePtr> LoadFromCacheOrDownload(std::string path, std::function<void(BundlePtr)> callback = nullptr,
                                          bool isQuiet = false);
  /// What was taken from the bundle stays valid, and so does the bundle for those who still hold it.
  void UnloadAssetBundle(const BundlePtr& assetBundle);
  void UnloadAssetBundle() { loadAssetBundleDic.clear(); }
  /// The same in the next frame, or when the task ends before it. Null is fine.
  Task<> UnloadLater(BundlePtr assetBundle);

  static std::string GetDataKey(const std::string& keyName);
  static std::string GetActualDataKey(const std::string& keyName) {
    return GetDataKey(keyName) + BINARY_ASSETS_BINARY_SUFFIX;
  }
  /// Whether the device has none, or another version of it.
  static bool IsDownload(const std::optional<AssetBundleData>& saved, const AssetBundleData& listed) {
    return !saved || saved->CRC != listed.CRC;
  }
  /// Downloads and stores it; `count` is the first try's number. False when it failed, after the player has been told.
  Task<bool> SingleDownload(AssetBundleData data, std::function<void(uint64_t)> downloadedSize = nullptr, int count = 1,
                            bool isQuiet = false);
  Task<> SaveAssetBundle(AssetBundleData data, std::string_view actualData);

  void DeleteAll();
  Task<> DeleteAllAsync();

  // --- everything that is missing, for the download scene ---

  /// The bundles that a first-run download is about.
  void SetFirstDownloadAssetBundleList(const std::vector<std::string>& names) {
    m_FirstDownloadAssetBundleList = {names.begin(), names.end()};
  }
  /// Bytes that `AllDownload` would fetch.
  Task<int64_t> GetDownloadSize(bool firstDownload, std::function<void(int64_t)> callback = nullptr);
  /// Fetches what is missing or outdated, four bundles at a time, and deletes the files of bundles that are gone. False
  /// as soon as one can't be had, after the player has been told.
  Task<bool> AllDownload(bool firstDownload);
  void ResetDownloadSize() { m_DownloadedSizeDic.clear(); }
  int64_t GetDownloadedSize() const;

  // --- movies, which are played from files ---

  /// Writes those that are missing or come from another version of their bundle.
  Task<> CreateMovieFile() { return CreateMovieFiles(false); }
  /// Only "0.mp4", and only when it is missing.
  Task<> CreateOpeningMovieFile() { return CreateMovieFiles(true); }
  void UnloadMovieAssetBundle();

  /// Takes over the bundles, movies and tables that came inside the app's package.
  Task<> FirstAssetBundleInstall();

 private:
  struct Batch;

  static std::optional<AssetBundleData> LoadRecord(const std::string& name);
  static Task<BundlePtr> LoadStored(std::string name);
  Task<BundlePtr> Load(AssetBundleData data, bool isQuiet);
  Task<std::vector<AssetBundleData>> FindMissing(bool firstDownload);
  Task<> Download(std::shared_ptr<Batch> batch, AssetBundleData data);
  Task<> CreateMovieFiles(bool onlyOpening);

  std::vector<AssetBundleData> m_AssetBundleList;
  std::unordered_map<std::string, size_t> m_AssociateAssetBundleDic;  // path in lower case: place in the list
  bool m_IsGetDownloadList = false;
  bool m_IsGettingList = false;
  bool m_IsListMissing = false;  // the host didn't give it
  std::map<std::string, BundlePtr> loadAssetBundleDic;
  std::set<std::string> m_LoadingAssetBundleName;
  std::set<std::string> m_FirstDownloadAssetBundleList;
  std::map<std::string, uint64_t> m_DownloadedSizeDic;
  std::vector<BundlePtr> m_LoadedMovieAssetList;
};

}  // namespace Tessmoor::Rix
