#pragma once

namespace Tessmoor::Rix {

/// Files that the game can do without, so that a full disk doesn't stop it. What the disk doesn't take counts as
/// written all the same: it is read from memory, and gets there once the disk takes something again. One that can't be
/// read counts as missing, and stays.
class SmallFiles {
 public:
  using File = std::optional<std::string>;  // none: there is none

  void Write(const std::string& path, std::string bytes) { Change(path, std::move(bytes)); }
  void Delete(const std::string& path) { Change(path, std::nullopt); }
  /// With the disk's work in the background. The file is complete when the task ends.
  Task<> WriteAsync(std::string path, std::string bytes);

  bool Exists(const std::string& path) const;
  /// Whether it is there; none when only the disk knows.
  std::optional<bool> IsKept(const std::string& path) const;
  File Read(const std::string& path) const { return Reader(path)(); }
  /// The same, for any thread.
  std::function<File()> Reader(const std::string& path) const;
  /// Full paths of the files directly in the folder.
  std::vector<std::string> List(const std::string& folder) const;
  /// In the background, but for what is written anew before that gets to it.
  Task<> DeleteAsync(std::vector<std::string> paths);
  /// From now on the disk alone tells what this one is.
  void Forget(const std::string& path);

  /// Something is kept in memory only.
  bool IsBehind() const { return !m_Due.empty(); }

 private:
  void Change(const std::string& path, File file);

  std::map<std::string, File> m_Due;  // what the disk should have
};

}  // namespace Tessmoor::Rix
