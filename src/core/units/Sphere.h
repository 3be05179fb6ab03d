#pragma once
#include "base/OrderedMap.h"
#include "core/master/MasterTable.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Data {

/// A cell of a sphere board by itself, without the way to it; `SphereData` has that.
struct Sphere {
  enum class ReleaseType : int32_t { None, Open, Release };

  int32_t id = 0;
  int32_t no = 0;
  int32_t diaOpen = 0;
  int32_t addType = 0;
  int32_t addParam = 0;
  int32_t nextSphereId = 0;
  int32_t useGil = 0;
  std::vector<UseItem> items;
  int32_t requiredRare = 0;
  bool openFlg = false;
  bool openConditionFlg = true;
  bool completedFlg = false;
  MasterRow<M_unit_board_position> mUnitBoardPosition;

  ReleaseType GetReleaseType() const {
    return !openFlg ? ReleaseType::None : completedFlg ? ReleaseType::Release : ReleaseType::Open;
  }
  bool IsRare(int32_t rare) const { return rare >= requiredRare; }
  /// Raises the unit's own stat.
  void AddEffectParam(UnitFields& unit) const {
    constexpr std::array kStats = {&UnitFields::hp,   &UnitFields::patk, &UnitFields::pdef,
                                   &UnitFields::matk, &UnitFields::mdef, &UnitFields::agi};
    if (addType >= 1 && addType <= int32_t(kStats.size())) unit.*kStats[addType - 1] += addParam;
  }
};

/// By id.
using SphereBoard = OrderedMap<int32_t, Sphere>;

}  // namespace Tessmoor::Rix::Data
