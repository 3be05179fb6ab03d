#pragma once
#include <cstdint>
#include <string>

/// What rewards and costs are called: the id is an `M_unit` id for characters, an `M_arms_equipment` id for arms and an
/// `M_item` id for all others. Without a type, `M_item` tells it. Unknown ids give 0 or an empty text.
namespace Tessmoor::Rix::Data::ItemUtil {

inline constexpr int32_t kCharaSoulIdDiff = 200000000;

int32_t GetItemType(int32_t mItemId);

std::string GetItemName(int32_t mItemId, int32_t mItemType);
int32_t GetRare(int32_t mItemId, int32_t mItemType);
std::string GetDescription(int32_t mItemId, int32_t mItemType);
int32_t GetSort(int32_t mItemId, int32_t mItemType);

std::string GetItemName(int32_t mItemId);
int32_t GetRare(int32_t mItemId);
std::string GetDescription(int32_t mItemId);
int32_t GetSort(int32_t mItemId);

/// Whose pieces these are.
constexpr int64_t GetMCharaIdFromCharaSoulId(int32_t mItemId) { return (mItemId - kCharaSoulIdDiff) / 10; }

}  // namespace Tessmoor::Rix::Data::ItemUtil
