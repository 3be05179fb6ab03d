/*
 * Turns names into paths, and stored forms into preference texts or files. The header's templates
 * pack and encipher a value before it gets here and undo that after a load; bundles are enciphered
 * here without packing, and movies are left as they are. Small files go through SmallFiles, which
 * keeps in memory what the disk refuses, while bundles and movies are written straight to the disk
 * so that a failure reaches the caller. OnCreate has to come first, since it makes the cipher. The
 * asynchronous functions look into m_Files before they hand work to the background, which gets
 * copies of what it needs.
 */
#include "storage/SaveDataManager.h"

#include "base/Hash.h"
#include "engine/Files.h"
#include "engine/Preferences.h"
#include "engine/Worker.h"
#include "net/ClientSettings.h"
#include "storage/SaveFile.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {

// An object that doesn't become the instance returns without a cipher. ToForm and FromForm use the
// cipher unchecked, so no value may be put through such an object.
void SaveDataManager::OnCreate() {
  if (!BecomeInstance()) return;
  const ClientSettings& settings = ClientSettings::Get();
  cipher = std::make_unique<Cipher>(settings.storeKey, settings.storeVector);
}

// Preference values: the stored form as hexadecimal text.

void SaveDataManager::SaveForm(const std::string& key, const std::string& form) {
  // The form is arbitrary bytes, which a text value can't be relied on to carry. Two digits stand
  // for each byte, so 32 bytes take 64 characters.
  Preferences::SetText(key, Hash::ToHex(form));
  FlushPreferences();
}

SaveDataManager::Form SaveDataManager::LoadForm(const std::string& key) const {
  const std::string text = Preferences::GetText(key);
  if (text.empty()) return std::nullopt;
  return Hash::FromHex(text);
}

void SaveDataManager::Delete(const std::string& key) {
  Preferences::Delete(key);
  FlushPreferences();
}

void SaveDataManager::FlushPreferences() {
  bool isLost = false;
  try {
    Preferences::Flush();
  } catch (const std::runtime_error& error) {
    Log::Warning(error.what());
    isLost = true;
  }
  // The flag tells of the latest flush only: one that succeeds clears it again. Being static, this
  // function can run while there is no instance, and then a failure is just logged.
  if (SaveDataManager* store = Instance()) store->m_HasLost = isLost;
}

// Paths.

static const std::string& CheckName(const std::string& name) {
  // The explicit length 3 keeps the zero character in the set; without it the view would end after
  // the backslash. Only whole names of one or two dots are refused, so "a..b" passes.
  if (name.empty() || name == "." || name == ".." || name.find_first_of(std::string_view("/\\\0", 3)) != name.npos) {
    throw std::invalid_argument("not a file name: \"" + name + "\"");
  }
  return name;
}

// The slash at the end is part of the contract: callers append the file name directly, and
// SmallFiles::List compares the folder with a path cut just after its last slash.
std::string SaveDataManager::GetBinaryDirPath(const std::string& subDir) const {
  const std::string& data = Files::GetFolders().data;
  return subDir.empty() ? data + "/" : data + "/" + subDir + "/";
}
// A hashed name may hold any characters, since only its digest gets into the path. A plain one
// becomes part of the path itself and has to pass CheckName. Loading needs the same isHashName as
// saving, or it looks for another file.
std::string SaveDataManager::GetBinaryFileName(const std::string& name, bool isHashName) const {
  return (isHashName ? Hash::calcSHA256(name) : CheckName(name)) + ".dat";
}
std::string SaveDataManager::GetBinaryFilePath(const std::string& name, const std::string& subDir,
                                               bool isHashName) const {
  return GetBinaryDirPath(subDir) + GetBinaryFileName(name, isHashName);
}
std::vector<std::string> SaveDataManager::GetBinaryFilePaths(const std::string& subDir) const {
  return m_Files.List(GetBinaryDirPath(subDir));
}
std::string SaveDataManager::GetBinaryCacheFilePath(const std::string& cacheDataPath) const {
  return Files::GetFolders().cache + "/" + BINARY_CACHE_PREFIX + Hash::calcSHA256(cacheDataPath) + ".dat";
}

// Binary files.

void SaveDataManager::WriteBinary(const std::string& name, const std::string& form, const std::string& subDir,
                                  bool isHashName) {
  m_Files.Write(GetBinaryFilePath(name, subDir, isHashName), SaveFile::Write(form));
}

/// The enciphered value, when the file holds an undamaged one.
static std::optional<std::string> OpenBinary(const std::optional<std::string>& file) {
  if (!file) return std::nullopt;
  auto content = SaveFile::Read(*file);
  // The digest covers the enciphered bytes, so damage is found before anything is deciphered.
  if (!content || !content->IsWhole()) return std::nullopt;
  // A copy, because the content only points into the file's bytes, which the caller may drop right
  // after this.
  return std::string(content->form);
}

SaveDataManager::Form SaveDataManager::ReadBinary(const std::string& name, const std::string& subDir,
                                                  bool isHashName) const {
  return OpenBinary(m_Files.Read(GetBinaryFilePath(name, subDir, isHashName)));
}

bool SaveDataManager::ExistBinary(const std::string& name, const std::string& subDir, bool isHashName) const {
  return m_Files.Exists(GetBinaryFilePath(name, subDir, isHashName));
}
void SaveDataManager::BinaryDelete(const std::string& name, const std::string& subDir, bool isHashName) {
  m_Files.Delete(GetBinaryFilePath(name, subDir, isHashName));
}
void SaveDataManager::BinaryDeleteDirectPath(const std::string& path) {
  // Forget comes first: it waits for a write in progress and takes a newer turn, so that a
  // background write still waiting finds itself outdated and doesn't bring the file back. It also
  // drops bytes kept in memory, which would otherwise go on being read.
  m_Files.Forget(path);
  Files::Delete(path);
}
void SaveDataManager::BinaryDeleteAll() {
  for (const std::string& path : GetBinaryFilePaths()) BinaryDeleteDirectPath(path);
}

void SaveDataManager::AssetBundleSave(const std::string& name, std::string_view assetData, const std::string& subDir,
                                      bool, bool isHashName) {
  const std::string path = GetBinaryFilePath(name, subDir, isHashName);
  Files::MakeFolder(GetBinaryDirPath(subDir));
  Files::Write(path, SaveFile::Write(cipher->Encrypt(assetData)));
}
std::optional<std::string> SaveDataManager::AssetBundleLoad(const std::string& name, const std::string& subDir,
                                                            bool isHashName) {
  Form form = ReadBinary(name, subDir, isHashName);
  // A bundle was enciphered without being packed, so it is only deciphered here; FromForm would
  // try to unpack it.
  if (form) form = cipher->Decrypt(*form);
  return form;
}

void SaveDataManager::MovieSave(const std::string& name, std::string_view data) {
  const std::string path = GetMoviePath() + CheckName(name);
  Files::MakeFolder(GetMoviePath());
  Files::Write(path, data);
}
bool SaveDataManager::ExistMovie(const std::string& name) const {
  return Files::Exists(GetMoviePath() + CheckName(name));
}

// Cache files.

void SaveDataManager::WriteCache(const std::string& key, const std::string& form, int64_t lifeTime) {
  // The expiry is fixed at saving, by the device's clock. Saved at 1000 with a lifetime of 60, the
  // file carries 1060: it still loads at 1060 and is deleted by a load at 1061.
  m_Files.Write(GetBinaryCacheFilePath(key), SaveFile::WriteCache(form, UnixTime::NowDeviceTime() + lifeTime));
}

SaveDataManager::Form SaveDataManager::ReadCache(const std::string& key,
                                                 const std::function<void(int64_t)>& getLifeTime) {
  const std::string path = GetBinaryCacheFilePath(key);
  const auto file = m_Files.Read(path);
  if (!file) return std::nullopt;
  const auto content = SaveFile::ReadCache(*file);
  // Called before the checks below, so the caller learns the expiry even of a file that is then
  // deleted as expired or damaged. Without a file, or with one whose blocks can't be read, there
  // is no call.
  if (content && getLifeTime) getLifeTime(content->expiry);
  if (!content || !content->IsWhole() || content->expiry < UnixTime::NowDeviceTime()) {
    m_Files.Delete(path);
    return std::nullopt;
  }
  return std::string(content->form);
}

bool SaveDataManager::ExistBinaryCache(const std::string& key) const {
  return m_Files.Exists(GetBinaryCacheFilePath(key));
}
void SaveDataManager::BinaryCacheDelete(const std::string& key) { m_Files.Delete(GetBinaryCacheFilePath(key)); }

std::vector<std::string> SaveDataManager::CacheFiles() const {
  const std::string folder = Files::GetFolders().cache + "/";
  std::vector<std::string> paths = m_Files.List(folder);
  // The cache folder may hold files of others; only those with the store's prefix are listed, and
  // so deleted.
  std::erase_if(paths,
                [start = folder + BINARY_CACHE_PREFIX](const std::string& path) { return !path.starts_with(start); });
  return paths;
}
void SaveDataManager::BinaryCacheDeleteAll() {
  for (const std::string& path : CacheFiles()) BinaryDeleteDirectPath(path);
}

// In the background: only what touches files runs there.

Task<> SaveDataManager::WriteBinaryAsync(std::string name, std::string form, std::string subDir, bool isHashName) {
  // Path and bytes are made before the task, so a plain name that isn't allowed raises its error
  // at the call itself.
  return m_Files.WriteAsync(GetBinaryFilePath(name, subDir, isHashName), SaveFile::Write(form));
}

/// What `make` gives there is too large to be kept in memory when the disk doesn't take it.
template <class F>
static Task<> WriteLarge(std::string folder, std::string file, F make) {
  Files::MakeFolder(folder);
  // The path and `make` are moved into the job, which then needs nothing of the caller. `make`
  // runs in the background, so the costly part of it does too.
  co_await OnWorker([path = folder + file, make = std::move(make)]() mutable { Files::Write(path, make()); });
}

Task<> SaveDataManager::AssetBundleSaveAsync(std::string name, std::string_view assetData, std::string subDir, bool,
                                             bool isHashName) {
  // The caller's bytes may be gone before the job runs, so it takes a copy. It also has its own
  // cipher, which keeps it off the one that the game's thread goes on using.
  return WriteLarge(
      GetBinaryDirPath(subDir), GetBinaryFileName(name, isHashName),
      [data = std::string(assetData), key = *cipher]() mutable { return SaveFile::Write(key.Encrypt(data)); });
}

Task<> SaveDataManager::MovieSaveAsync(std::string name, std::string data) {
  // The view is made only when the job runs, after the last move of `data`, and points into the
  // lambda, which has to live until the write is done.
  return WriteLarge(GetMoviePath(), CheckName(name), [data = std::move(data)] { return std::string_view(data); });
}

Task<> SaveDataManager::ReadBinaryAsync(std::string name, std::function<void(Form)> callback, std::string subDir,
                                        bool isHashName) {
  // Reader looks into the files kept in memory and so is called here, before the switch of
  // threads; what it returns may run on any. A missing or damaged file still leads to the
  // callback, with none.
  callback(co_await OnWorker(
      [read = m_Files.Reader(GetBinaryFilePath(name, subDir, isHashName))] { return OpenBinary(read()); }));
}

Task<> SaveDataManager::AssetBundleLoadAsync(std::string name, std::function<void(std::optional<std::string>)> callback,
                                             std::string subDir, bool isHashName) {
  // Bundles are large: checking and deciphering one would hold up a frame.
  const auto open = [read = m_Files.Reader(GetBinaryFilePath(name, subDir, isHashName)), key = *cipher] {
    const Form form = OpenBinary(read());
    return form ? Form(key.Decrypt(*form)) : form;
  };
  callback(co_await OnWorker(open));
}

Task<> SaveDataManager::ExistBinaryAsync(std::string name, std::function<void(bool)> callback, std::string subDir,
                                         bool isHashName) {
  const std::string path = GetBinaryFilePath(name, subDir, isHashName);
  // What is kept in memory wins over the disk: after a deletion that the disk refused, `kept` is
  // false and the file counts as missing though it still lies there.
  callback(co_await OnWorker([path, kept = m_Files.IsKept(path)] { return kept.value_or(Files::Exists(path)); }));
}

Task<> SaveDataManager::BinaryDeleteAsync(std::string name, std::string subDir, bool isHashName) {
  return m_Files.DeleteAsync({GetBinaryFilePath(name, subDir, isHashName)});
}

Task<> SaveDataManager::BinaryDeleteAllAsync(std::string subDir) {
  // The files are listed at the call; one that is first stored later isn't among them.
  return m_Files.DeleteAsync(GetBinaryFilePaths(subDir));
}

Task<> SaveDataManager::BinaryDeleteDirectPathAsync(std::string path, std::function<void()> callback) {
  // An error of the deletion leaves here, and the callback is then not called. The callback must
  // not be empty, as it isn't checked.
  co_await m_Files.DeleteAsync({path});
  callback();
}

Task<> SaveDataManager::BinaryCacheTimeOverDeleteAllAsync() {
  co_await OnWorker([paths = CacheFiles(), now = UnixTime::NowDeviceTime()] {
    for (const std::string& path : paths) {
      const auto file = Files::ReadIfThere(path);
      // A file that has gone meanwhile reads as empty, gives no content and is skipped, as is one
      // whose blocks can't be read. Only `expiry` may be used afterwards: the views in the content
      // point into a temporary that ends with this line.
      const auto content = SaveFile::ReadCache(file.value_or(""));
      if (content && content->expiry < now) Files::Delete(path);
    }
  });
}

}  // namespace Tessmoor::Rix
