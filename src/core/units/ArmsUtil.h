#pragma once
#include "core/master/MasterTable.h"

/// What the master tables and the player's box tell about arms.
namespace Tessmoor::Rix::Data::ArmsUtil {

inline constexpr std::string_view kArmsCapacityTextTemplate = "{0}/{1}";

MasterRow<M_arms_effect> GetMArmsEffect(int32_t mArmsEffectId);
MasterRow<M_arms_parameter> GetMArmsPrameter(int32_t mArmsEquipmetId, int32_t rare, int32_t lv);  // sic
/// To evolve from this rarity.
int32_t GetEvolveNeedMana(int32_t mArmsEquipmetId, int32_t rare);
/// Empty for unknown arms.
std::string GetArmsName(int32_t mArmsEquipmetId);
std::vector<int32_t> GetArmsEquipUnitType(int32_t mArmsEquipmetId);
/// How full the player's box is.
std::string GetArmsCapacityText();

}  // namespace Tessmoor::Rix::Data::ArmsUtil
