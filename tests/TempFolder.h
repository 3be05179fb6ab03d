#pragma once
#include <filesystem>

/// A folder of its own, which goes with it. What lies beside it in the common one may be another user's.
struct TempFolder {
  TempFolder() : path(std::filesystem::temp_directory_path() / "client-XXXXXX") { ::mkdtemp(path.data()); }
  ~TempFolder() { std::filesystem::remove_all(path); }
  std::string path;
};
