#pragma once
#include <string>

namespace Tessmoor::Rix::Data {

/// Names things by item id and item type. Nothing is known until the master tables are read.
class ItemUtil {
 public:
  static int GetItemType(int mItemId) { return 0; }
  static std::string GetItemName(int mItemId, int mItemType) { return {}; }
  static std::string GetDescription(int mItemId, int mItemType) { return {}; }
};

}  // namespace Tessmoor::Rix::Data
