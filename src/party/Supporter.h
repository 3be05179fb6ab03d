#pragma once
#include "core/player/PlayerUnit.h"

namespace Tessmoor::Rix::Quest {

/// A unit and its buddy that somebody lends for a stage.
struct Supporter {
  int64_t tMemberId = 0;
  int32_t lv = 0;
  std::string name;
  int64_t mCharaId = 0;
  int32_t gainKizuna = 0;
  bool isNpc = false;
  bool isClan = false;
  bool isFollow = false;
  int32_t no = 0;
  std::shared_ptr<Data::PlayerUnit> mainUnit, subUnit;  // the buddy may be null
  Data::T_Unit tUnitMain, tUnitSub;

  const std::string& GetName() const { return isNpc ? mainUnit->name : name; }
};

}  // namespace Tessmoor::Rix::Quest
