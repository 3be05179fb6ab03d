#include "assets/AssetBundleManager.h"

#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

void AssetBundleManager::DeleteAll() {
  SaveDataManager& store = *SaveDataManager::Instance();
  for (const std::string& path : store.GetBinaryFilePaths("Assets")) store.BinaryDeleteDirectPath(path);
}

}  // namespace Tessmoor::Rix
