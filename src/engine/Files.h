#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// Whole files and the folders in which the program may write. What fails raises a `std::runtime_error`.
namespace Engine::Files {

struct Folders {
  std::string data;  // what the game stores; it deletes every file directly in here
  std::string cache;
  std::string own;  // preferences, logs and locks: outlive all that the game deletes

  /// The usual places of the desktop's user.
  static Folders OfUser(const std::string& program);
  /// All three below one folder.
  static Folders Below(const std::string& root);
};
/// Names the folders and makes them.
void SetFolders(Folders folders);
const Folders& GetFolders();

/// Of the volume that holds the cache folder, in bytes.
uint64_t FreeSpace();

bool Exists(const std::string& path);
std::string Read(const std::string& path);
/// Replaces an old file only when the new one is complete. A durable one is on the disk when this returns.
void Write(const std::string& path, std::string_view bytes, bool durable = false);
/// A missing file is fine.
void Delete(const std::string& path);
void MakeFolder(const std::string& path);
/// Full paths of the files directly in the folder; none when it is missing.
std::vector<std::string> List(const std::string& folder);

}  // namespace Engine::Files
