#pragma once

namespace Tessmoor::Rix {

/// One bundle in the asset host's list.
struct AssetBundleData {
  std::string Name;
  uint32_t CRC = 0;
  int64_t size = 0;
  std::vector<std::string> FilePaths;
};

}  // namespace Tessmoor::Rix
