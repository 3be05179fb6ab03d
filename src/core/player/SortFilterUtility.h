#pragma once
#include "base/NamedEnum.h"

/// How lists of units and arms can be sorted and filtered, and what the player last chose for each list, by its
/// `RixDef::CacheKeys`. The buttons of the sort and filter dialogs go by the members' names.
namespace Tessmoor::Rix::SortFilterUtility {

NAMED_ENUM(SortType, Rare = 1, Level, GetDate, Power, Hp, Patk, Pdef, Matk, Mdef, Agi, Move)
NAMED_ENUM(SortOrder, Asc, Desc)

FLAG_ENUM(UnitFilterFlag, Rare1 = 1, Rare2 = 2, Rare3 = 4, Rare4 = 8, Rare5 = 16, Role1 = 32, Role2 = 64, Role3 = 128,
          Role4 = 256, Role5 = 512, Role6 = 1024, Role7 = 2048, Role8 = 4096, AllRare = 31, AllRole = 8160, All = 8191)
FLAG_ENUM(ArmsFilterFlag, Rare1 = 1, Rare2 = 2, Rare3 = 4, Rare4 = 8, Rare5 = 16, Role1 = 32, Role2 = 64, Role3 = 128,
          Role4 = 256, Role5 = 512, Role6 = 1024, Role7 = 2048, Role8 = 4096, Type1 = 8192, Type2 = 16384,
          Type3 = 32768, Type91 = 65536, AllRare = 31, AllRole = 8160, AllType = 122880, All = 131071)

// The default is stored when nothing is.
SortType GetSortType(std::string_view cacheKey, SortType defaultSortType);
SortOrder GetSortOrder(std::string_view cacheKey, SortOrder defaultSortOrder);
UnitFilterFlag GetUnitFilterFlag(std::string_view cacheKey, UnitFilterFlag defaultFilterFlag);
ArmsFilterFlag GetArmsFilterFlag(std::string_view cacheKey, ArmsFilterFlag defaultFilterFlag);

void SaveSortType(std::string_view cacheKey, SortType sortType);
void SaveSortOrder(std::string_view cacheKey, SortOrder sortOrder);
void SaveUnitFilterFlag(std::string_view cacheKey, UnitFilterFlag filterFlag);
void SaveArmsFilterFlag(std::string_view cacheKey, ArmsFilterFlag filterFlag);

constexpr std::string_view GetSortOrederSymbol(SortOrder sortOrder) {  // sic
  return sortOrder == SortOrder::Asc ? "▲" : "▼";
}

}  // namespace Tessmoor::Rix::SortFilterUtility
