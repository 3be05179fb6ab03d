#pragma once
#include "base/Cipher.h"
#include "base/Codec.h"
#include "base/SingletonComponent.h"
#include "engine/Worker.h"
#include "storage/SaveKeys.h"
#include "storage/SmallFiles.h"

namespace Tessmoor::Rix {

/// What a load gives for a `T`: a record or none; any other value, or 0, false or empty.
template <class T>
using Loaded = std::conditional_t<std::is_aggregate_v<T>, std::optional<T>, T>;

/// The one local store. Whatever the kind, a value is kept in one stored form: packed, then enciphered.
///
/// - Preference values survive a restart, and everything that the game deletes.
/// - Binary files lie in the data folder or a folder in it; cache files have a lifetime.
/// - The temporary store carries values from one screen to the next.
///
/// What is missing, damaged, expired or of another type loads as nothing, without a word. A value that the disk doesn't
/// take counts as saved as long as the program runs, and the player hears of it once (`HasLost`). Errors of the file
/// system reach the caller only where he can't go on without the file: bundles, movies, and the deleting of many.
class SaveDataManager : public SingletonComponent<SaveDataManager>, public SaveKeys {
 public:
  static constexpr int64_t kStandardLifeTime = 15768000;  // seconds: half a year

  void OnCreate() override;

  // Preference values.
  template <class T>
  void Save(const std::string& key, const T& saveData) {
    SaveForm(key, ToForm(saveData));
  }
  template <class T>
  Loaded<T> Load(const std::string& key) {
    return FromForm<T>(LoadForm(key));
  }
  void Delete(const std::string& key);
  /// For who sets plain preferences. What isn't written now is tried again with the next.
  static void FlushPreferences();

  /// The disk hasn't taken something: it may be gone with the program's end.
  bool HasLost() const { return m_HasLost || m_Files.IsBehind(); }

  // Temporary store. Every load gives a copy of its own.
  template <class T>
  void TmpSave(const std::string& key, const T& tmpData) {
    TmpDataDic[key] = ToForm(tmpData);
  }
  bool IsTmpSave(const std::string& key) const { return TmpDataDic.contains(key); }
  template <class T>
  Loaded<T> TmpLoad(const std::string& key, bool isFlush = true) {
    auto found = TmpDataDic.find(key);
    if (found == TmpDataDic.end()) return {};
    Loaded<T> value = FromForm<T>(found->second);
    if (isFlush) TmpDataDic.erase(found);
    return value;
  }
  void TmpFlush(const std::string& key) { TmpDataDic.erase(key); }
  void TmpFlushAll() { TmpDataDic.clear(); }

  // Paths. A plain name that would lead elsewhere raises an error: some come from the server's lists.
  std::string GetBinaryDirPath(const std::string& subDir = "") const;
  std::string GetBinaryFileName(const std::string& name, bool isHashName) const;
  std::string GetBinaryFilePath(const std::string& name, const std::string& subDir = "", bool isHashName = true) const;
  std::vector<std::string> GetBinaryFilePaths(const std::string& subDir = "") const;
  std::string GetBinaryCacheFilePath(const std::string& cacheDataPath) const;
  std::string GetMoviePath() const { return GetBinaryDirPath("Movies"); }

  // Binary files. `noBackUp` has no effect.
  template <class T>
  void BinarySave(const std::string& name, const T& cacheData, const std::string& subDir = "", bool noBackUp = false,
                  bool isHashName = true) {
    WriteBinary(name, ToForm(cacheData), subDir, isHashName);
  }
  template <class T>
  Loaded<T> BinaryLoad(const std::string& name, const std::string& subDir = "", bool isHashName = true) {
    return FromForm<T>(ReadBinary(name, subDir, isHashName));
  }
  bool ExistBinary(const std::string& name, const std::string& subDir = "", bool isHashName = true) const;
  void BinaryDelete(const std::string& name, const std::string& subDir = "", bool isHashName = true);
  void BinaryDeleteDirectPath(const std::string& path);
  /// The files directly in the data folder; those of its folders stay.
  void BinaryDeleteAll();

  // Raw bytes in the same kind of file. They come back with up to 15 zero bytes at their end; none is no value.
  void AssetBundleSave(const std::string& name, std::string_view assetData, const std::string& subDir = "",
                       bool noBackUp = false, bool isHashName = true);
  std::optional<std::string> AssetBundleLoad(const std::string& name, const std::string& subDir = "",
                                             bool isHashName = true);

  // Movies lie there as they are.
  void MovieSave(const std::string& name, std::string_view data);
  bool ExistMovie(const std::string& name) const;

  // Cache files. A load deletes an expired or damaged one. `getLifeTime` learns the time of expiry.
  template <class T>
  void BinaryCacheSave(const std::string& key, const T& cacheData, int64_t lifeTime = kStandardLifeTime) {
    WriteCache(key, ToForm(cacheData), lifeTime);
  }
  template <class T>
  Loaded<T> BinaryCacheLoad(const std::string& key, const std::function<void(int64_t)>& getLifeTime = nullptr) {
    return FromForm<T>(ReadCache(key, getLifeTime));
  }
  bool ExistBinaryCache(const std::string& key) const;
  void BinaryCacheDelete(const std::string& key);
  void BinaryCacheDeleteAll();

  // The same with the file work in the background. Callbacks come once, in a later frame, unless the task's owner is
  // gone or the file system fails: that error ends the task and comes out of an inline `co_await`. Tasks aren't
  // ordered among each other: who needs a file written waits for the task that writes it.
  template <class T>
  Task<> BinarySaveAsync(std::string name, const T& cacheData, std::string subDir = "", bool noBackUp = false,
                         bool isHashName = true) {
    return WriteBinaryAsync(std::move(name), ToForm(cacheData), std::move(subDir), isHashName);
  }
  /// Packed and enciphered there, too.
  template <class T>
  Task<> BinarySaveLargeAsync(std::string name, std::shared_ptr<const T> data, std::string subDir) {
    std::string form = co_await OnWorker([data, key = *cipher]() mutable { return key.Encrypt(Pack(*data)); });
    co_await WriteBinaryAsync(std::move(name), std::move(form), std::move(subDir), true);
  }
  Task<> AssetBundleSaveAsync(std::string name, std::string_view assetData, std::string subDir = "",
                              bool noBackUp = false, bool isHashName = true);
  Task<> MovieSaveAsync(std::string name, std::string data);
  template <class T>
  Task<> BinaryLoadAsync(std::string name, std::function<void(Loaded<T>)> callback, std::string subDir = "",
                         bool isHashName = true) {
    auto read = [this, callback = std::move(callback)](std::optional<std::string> form) {
      callback(FromForm<T>(form));
    };
    return ReadBinaryAsync(std::move(name), std::move(read), std::move(subDir), isHashName);
  }
  Task<> AssetBundleLoadAsync(std::string name, std::function<void(std::optional<std::string>)> callback,
                              std::string subDir = "", bool isHashName = true);
  Task<> ExistBinaryAsync(std::string name, std::function<void(bool)> callback, std::string subDir = "",
                          bool isHashName = true);
  Task<> BinaryDeleteAsync(std::string name, std::string subDir = "", bool isHashName = true);
  /// What is stored from then on stays.
  Task<> BinaryDeleteAllAsync(std::string subDir = "");
  Task<> BinaryDeleteDirectPathAsync(std::string path, std::function<void()> callback);
  Task<> BinaryCacheTimeOverDeleteAllAsync();

 private:
  using Form = std::optional<std::string>;

  template <class T>
  std::string ToForm(const T& value) {
    if constexpr (std::is_convertible_v<const T&, std::string_view>) {
      return cipher->Encrypt(Pack(std::string(value)));
    } else {
      return cipher->Encrypt(Pack(value));
    }
  }
  template <class T>
  Loaded<T> FromForm(const Form& form) const {
    std::optional<T> value;
    if (form) value = Unpack<T>(cipher->Decrypt(*form));
    if constexpr (std::is_same_v<Loaded<T>, std::optional<T>>) {
      return value;
    } else {
      return value ? std::move(*value) : T{};
    }
  }

  void SaveForm(const std::string& key, const std::string& form);
  Form LoadForm(const std::string& key) const;
  void WriteBinary(const std::string& name, const std::string& form, const std::string& subDir, bool isHashName);
  Form ReadBinary(const std::string& name, const std::string& subDir, bool isHashName) const;
  void WriteCache(const std::string& key, const std::string& form, int64_t lifeTime);
  Form ReadCache(const std::string& key, const std::function<void(int64_t)>& getLifeTime);
  std::vector<std::string> CacheFiles() const;
  Task<> WriteBinaryAsync(std::string name, std::string form, std::string subDir, bool isHashName);
  Task<> ReadBinaryAsync(std::string name, std::function<void(Form)> callback, std::string subDir, bool isHashName);

  std::unordered_map<std::string, std::string> TmpDataDic;  // stored forms
  std::unique_ptr<Cipher> cipher;
  SmallFiles m_Files;
  bool m_HasLost = false;
};

}  // namespace Tessmoor::Rix
