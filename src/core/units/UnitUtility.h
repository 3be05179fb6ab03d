#pragma once
#include <cstdint>
#include <string>

namespace Tessmoor::Rix::Data {

class PlayerUnit;

namespace UnitUtility {

inline constexpr int64_t kEnemyCharaIdOver = 1000000000;

inline constexpr float kPowerRateHp = 0.7f;
inline constexpr float kPowerRatePatk = 0.9f;
inline constexpr float kPowerRatePdef = 0.5f;
inline constexpr float kPowerRateMatk = 0.9f;
inline constexpr float kPowerRateMdef = 0.5f;
inline constexpr float kPowerRateAgi = 1.3f;

int32_t CalculatePower(int32_t hp, int32_t patk, int32_t pdef, int32_t matk, int32_t mdef, int32_t agi);

constexpr bool IsEnemyChara(int64_t mCharaId) { return mCharaId >= kEnemyCharaIdOver; }
/// The character before its class change.
constexpr int64_t ConvertClassChangeCharaId(int64_t mCharaId) {
  return mCharaId / 100 % 10 == 5 ? mCharaId - 500 : mCharaId;
}
/// Whose pictures and voices a character uses.
int64_t ConvertResourceCharaId(int64_t mCharaId, bool overwriteEnemyChara);

// From the master tables; 0 or empty for unknown ids.
int64_t GetCharaId(int64_t mUnitId);
int32_t GetRare(int64_t mUnitId);
std::string GetCharaName(int64_t mCharaId);
std::string GetDescription(int64_t mCharaId);
int32_t GetSort(int64_t mCharaId);
std::string GetCharaNameByMUnitId(int64_t mUnitId);
std::string GetDescriptionByMUnitId(int64_t mUnitId);
int32_t GetSortByMUnitId(int64_t mUnitId);

/// Puts the arms that the unit's row names into its slots and rebuilds it. Arms that the player doesn't have throw.
PlayerUnit& AssociateEquipArms(PlayerUnit& playerUnit);

}  // namespace UnitUtility
}  // namespace Tessmoor::Rix::Data
