#pragma once
#include "core/player/PlayerUnit.h"

/// The sort keys, with their labels, and the one filter of the unit lists of the archive and the character quests.
/// Values outside of the enums give an empty label and 0.
namespace Tessmoor::Rix::Data {

namespace ArchiveUnitSortFilter {
enum class SortType : int32_t { ArchiveSortId, BaseRare, Role };
enum class FilterType : int32_t { GetFlg };
std::string_view GetName(SortType type);
int32_t GetSortValue(const PlayerUnit& unit, SortType type);
int32_t GetFilterValue(const PlayerUnit& unit, FilterType type);
}  // namespace ArchiveUnitSortFilter

namespace ArchiveCharaStoryBookSortFilter {
enum class SortType : int32_t { ArchiveSortId, Rare, Role, ClearedStoryNum };
enum class FilterType : int32_t { GetFlg };
std::string_view GetName(SortType type);
int32_t GetSortValue(const PlayerUnit& unit, SortType type);
int32_t GetFilterValue(const PlayerUnit& unit, FilterType type);
}  // namespace ArchiveCharaStoryBookSortFilter

namespace CharaQuestUnitSortFilter {
enum class SortType : int32_t { ArchiveSortId, Role, Story };
enum class FilterType : int32_t { GetFlg };
std::string_view GetName(SortType type);
int32_t GetSortValue(const PlayerUnit& unit, SortType type);
int32_t GetFilterValue(const PlayerUnit& unit, FilterType type);
}  // namespace CharaQuestUnitSortFilter

}  // namespace Tessmoor::Rix::Data
