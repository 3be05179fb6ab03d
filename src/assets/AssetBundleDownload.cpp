// All that is missing at once; the movies, which are played from files; and what came with the app's package.
#include "assets/AssetBundleManager.h"
#include "base/Hash.h"
#include "base/Record.h"
#include "core/master/MasterDataManager.h"
#include "engine/Files.h"
#include "engine/Resources.h"
#include "engine/Worker.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

// --- the batch ---

struct AssetBundleManager::Batch {
  // Transfers begun and not yet ended; AllDownload waits on it both for a free place and for the
  // end.
  int running = 0;
  // Stays set once a transfer has ended without storing its bundle.
  bool failed = false;
};

Task<std::vector<AssetBundleData>> AssetBundleManager::FindMissing(bool firstDownload) {
  if (!m_IsGetDownloadList) co_await DownloadList();
  // A copy, because another task may empty or replace the list while this one waits for a frame.
  const std::vector<AssetBundleData> listed = m_AssetBundleList;
  std::vector<AssetBundleData> missing;
  for (size_t i = 0; i < listed.size(); ++i) {
    // Waits at i = 127, 255 and so on, so 300 bundles are spread over three frames.
    if (i % 128 == 127) co_await NextFrame();  // small files, but many
    if (firstDownload && !m_FirstDownloadAssetBundleList.contains(listed[i].Name)) continue;
    if (IsDownload(LoadRecord(listed[i].Name), listed[i])) missing.push_back(listed[i]);
  }
  co_return missing;
}

Task<int64_t> AssetBundleManager::GetDownloadSize(bool firstDownload, std::function<void(int64_t)> callback) {
  int64_t size = 0;
  // Adds up the sizes that the list gives, so nothing is fetched to find the total; with nothing
  // missing it is 0.
  for (const AssetBundleData& data : co_await FindMissing(firstDownload)) size += data.size;
  if (callback) callback(size);
  co_return size;
}

int64_t AssetBundleManager::GetDownloadedSize() const {
  uint64_t size = 0;
  // Adds the latest count of each bundle. A retry overwrites its bundle's count, so 300 bytes
  // followed by a new try at 50 count as 50, and the sum can go down.
  for (const auto& [name, bytes] : m_DownloadedSizeDic) size += bytes;
  return static_cast<int64_t>(size);
}

Task<> AssetBundleManager::Download(std::shared_ptr<Batch> batch, AssetBundleData data) {
  bool isStored = false;
  ++batch->running;
  // Runs however the task ends. An exception leaves isStored false, so it too lowers the count and
  // marks the batch as failed.
  const Guard end([&] {
    --batch->running;
    batch->failed |= !isStored;
  });
  isStored = co_await SingleDownload(data, [&](uint64_t bytes) { m_DownloadedSizeDic[data.Name] = bytes; });
}

Task<bool> AssetBundleManager::AllDownload(bool firstDownload) {
  m_DownloadedSizeDic.clear();
  m_LoadedMovieAssetList.clear();
  if (!m_IsGetDownloadList) co_await DownloadList();
  // With no known path, this is a success if the host did give a list and a failure if not.
  // Returning here also keeps the clean-up below from taking the stored files for stale ones.
  if (m_AssociateAssetBundleDic.empty()) co_return !m_IsListMissing;
  // Loaded bundles are let go, or a later load would get the old one from memory instead of the
  // new file.
  loadAssetBundleDic.clear();
  Bundle::CloseAll();

  SaveDataManager& store = *SaveDataManager::Instance();
  const std::vector<std::string> files = store.GetBinaryFilePaths(kSaveDirName);
  // What lies in the folder counts as stale until a listed bundle claims it. The bundle "a/b"
  // claims the files of the keys "Assets_a%2Fb" and "Assets_a%2Fb_Dat". The whole list is gone
  // through, also on a first download, so bundles outside the first set keep their files.
  std::set<std::string> stale(files.begin(), files.end());
  for (const AssetBundleData& data : m_AssetBundleList) {
    stale.erase(store.GetBinaryFilePath(GetDataKey(data.Name), kSaveDirName, kUseHashName));
    stale.erase(store.GetBinaryFilePath(GetActualDataKey(data.Name), kSaveDirName, kUseHashName));
  }

  const std::vector<AssetBundleData> missing = co_await FindMissing(firstDownload);
  const auto batch = std::make_shared<Batch>();
  std::vector<TaskHandle> transfers;
  const Guard stop([&] {  // nothing of this batch goes on behind the next one
    for (const TaskHandle& transfer : transfers) Stop(transfer);
  });
  for (const AssetBundleData& data : missing) m_DownloadedSizeDic[data.Name] = 0;
  for (const AssetBundleData& data : missing) {
    // With 3 running the next one starts, with 4 it waits. A failure ends the wait too, so the
    // result doesn't hang on the transfers still under way.
    co_await While([&] { return batch->running > kMaxMultipleDownloadRequestCount && !batch->failed; });
    if (batch->failed) co_return false;
    transfers.push_back(Start(Download(batch, data)));
  }
  co_await While([&] { return batch->running > 0 && !batch->failed; });
  if (batch->failed) co_return false;
  // Reached only when the whole batch is stored; a failed download deletes no stale files.
  for (const std::string& path : stale) store.BinaryDeleteDirectPath(path);
  co_return true;
}

// --- movies ---

static constexpr std::string_view kMovieEnding = ".mp4.bytes";
static constexpr char kMovieFolder[] = "Movies";
static constexpr char kOpeningMovie[] = "0.mp4";

/// Lies beside each movie.
struct MovieSource {
  uint32_t CRC = 0;  // of the bundle that it was written from
  // SHA-256 of the movie's bytes, by which a cut or changed file is found out.
  std::string digest;
};
template struct Describes<MovieSource>;

static bool IsWhole(const std::string& path, const std::string& digest) {
  try {
    return Hash::calcSHA256(Files::Read(path)) == digest;
  } catch (const std::runtime_error&) {
    // A file that can't be read counts as damaged, so the movie is written again.
    return false;
  }
}

Task<> AssetBundleManager::CreateMovieFiles(bool onlyOpening) {
  SaveDataManager& store = *SaveDataManager::Instance();
  const std::vector<AssetBundleData> listed = m_AssetBundleList;
  for (const AssetBundleData& data : listed) {
    for (const std::string& path : data.FilePaths) {
      // A path listed by two bundles belongs to the first, so the second one skips it here.
      if (!path.ends_with(kMovieEnding) || GetAssetBundleName(path) != data.Name) continue;
      const size_t begin = path.rfind('/') + 1;
      // "a/0.mp4.bytes" has 13 characters and begin is 2, so 13 - 2 - 6 = 5 of them are left:
      // "0.mp4". Without a slash begin is 0, as npos + 1 wraps round.
      const std::string file = path.substr(begin, path.size() - begin - std::string_view(".bytes").size());
      if (onlyOpening && file != kOpeningMovie) continue;
      const auto source = store.BinaryLoad<MovieSource>(file, kMovieFolder, false);
      // Whether a file already there may stay: for the opening any version will do, otherwise its
      // source must have the list's CRC.
      const bool isWanted = onlyOpening || (source && source->CRC == data.CRC);
      const auto check = [movie = store.GetMoviePath() + file, source] {
        return !source || IsWhole(movie, source->digest);  // one from the app's package has none
      };
      // The cheap tests come first; reading and hashing a whole movie is left to a worker, so the
      // frames go on.
      if (isWanted && store.ExistMovie(file) && co_await OnWorker(check)) continue;

      if (IsDownload(LoadRecord(data.Name), data))
        loadAssetBundleDic.erase(data.Name);  // or the loaded one would serve
      const BundlePtr bundle = co_await LoadFromCacheOrDownload(path);
      if (!bundle) continue;
      // Remembered so that UnloadMovieAssetBundle can let it go later.
      m_LoadedMovieAssetList.push_back(bundle);
      const auto movie = bundle->Take<std::shared_ptr<TextAsset>>(path);
      if (!movie) continue;
      // After a failed download that is the old one, not the list's.
      const auto stored = LoadRecord(data.Name);
      // Taken before the bytes are moved away by the save.
      const std::string digest = Hash::calcSHA256(movie->bytes);
      try {
        co_await store.MovieSaveAsync(file, std::move(movie->bytes));
      } catch (const std::runtime_error& error) {
        Log::Warning(error.what());  // the story goes on without it, and the next start tries again
        continue;
      }
      // Follows the movie, so a failed save, which skips this line, leaves no new source for bytes
      // that weren't written.
      if (stored) co_await store.BinarySaveAsync(file, MovieSource{stored->CRC, digest}, kMovieFolder, false, false);
    }
  }
}

void AssetBundleManager::UnloadMovieAssetBundle() {
  // The member is emptied before the loop, so a second call finds nothing to do.
  for (const BundlePtr& bundle : std::exchange(m_LoadedMovieAssetList, {})) UnloadAssetBundle(bundle);
}

// --- the app's package ---

/// Gives the names of the files that were copied.
static std::vector<std::string> CopyFiles(const std::string& from, const std::string& to, std::string_view ending) {
  Files::MakeFolder(to);
  std::vector<std::string> names;
  for (const std::string& path : Files::List(from)) {
    if (!path.ends_with(ending)) continue;
    names.push_back(path.substr(path.rfind('/') + 1));
    // The bare name is joined directly to the folder, which therefore has to end with a slash.
    Files::Write(to + names.back(), Files::Read(path));
  }
  return names;
}

Task<> AssetBundleManager::FirstAssetBundleInstall() {
  SaveDataManager& store = *SaveDataManager::Instance();
  const std::string& package = Resources::Folder();
  CopyFiles(package + kInstallFromMoviePath, store.GetMoviePath(), ".mp4");
  // Bytes first, records last.
  const std::string bundles = package + kInstallFromAssetPath, target = store.GetBinaryDirPath(kSaveDirName);
  const std::string ending = std::string(BINARY_ASSETS_BINARY_SUFFIX) + ".dat";
  const std::vector<std::string> installed = CopyFiles(bundles, target, ending);
  for (const std::string& file : installed) {
    // "Assets_a%2Fb_Dat.dat" gives the key "Assets_a%2Fb", under which the record lies.
    const std::string key = file.substr(0, file.size() - ending.size());
    // Bytes without a record in the package get none here, so they alone don't make the bundle
    // count as stored.
    if (!Files::Exists(bundles + key + ".dat")) continue;
    Files::Write(target + key + ".dat", Files::Read(bundles + key + ".dat"));
    const auto listed = std::ranges::find(m_AssetBundleList, key, [](auto& data) { return GetDataKey(data.Name); });
    // This function doesn't load the list itself. What the list lacks, or everything if it is
    // empty, is taken over without comparing versions.
    if (listed == m_AssetBundleList.end()) continue;
    // A copy, because the list may be replaced during the download and the iterator would then
    // dangle.
    const AssetBundleData data = *listed;
    // The package can be older than the list. If the download fails, the old record stays and the
    // bundle still counts as outdated.
    if (IsDownload(LoadRecord(data.Name), data)) co_await SingleDownload(data);
  }
  CopyFiles(package + kInstallFromMasterDataPath, store.GetBinaryDirPath("AppMasterData"), ".dat");
  co_await MasterDataManager::Instance()->FirstSetVersionIOS();
  co_await NextFrame();
}

}  // namespace Tessmoor::Rix
