#pragma once
#include <cstdint>
#include <functional>
#include <optional>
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
/// None when there is no such file. One that can't be read is tried a second time: the trouble may have been passing.
std::optional<std::string> ReadIfThere(const std::string& path);
/// Replaces an old file only when the new one is complete, and makes its folder when that is gone. A durable one is on
/// the disk when this returns.
void Write(const std::string& path, std::string_view bytes, bool durable = false);
/// A missing file is fine.
void Delete(const std::string& path);
void MakeFolder(const std::string& path);
/// Full paths of the files directly in the folder; none when it is missing.
std::vector<std::string> List(const std::string& folder);

/// Takes this file's lock until the program ends. False when another program has it.
bool Lock(const std::string& path);
/// Removes what a program that ended in the middle of a write has left there. Only for the one that has the folder.
void Sweep(const std::string& folder, bool alsoBelow = true);

enum class Access { Read, Write, Delete };
using Trouble = std::function<void(const std::string& path, Access access)>;
/// For tests: asked before each access, on any thread. What it throws is the access's error. Null ends it.
void SetTrouble(const Trouble* trouble);

}  // namespace Engine::Files
