#pragma once
#include <cstdint>

namespace Tessmoor::Rix::Data {

/// Arms of kinds 1 to 3 fill the unit's slot of that number. `ArmsData` offers it as its own.
enum class EquipmentType : int32_t { None = 0, Weapon = 1, Armor = 2, Accessory = 3, EvolveMaterial = 91 };

}  // namespace Tessmoor::Rix::Data
