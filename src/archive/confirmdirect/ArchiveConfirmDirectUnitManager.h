#pragma once

namespace Tessmoor::Rix::Battle {
class BattleUnit;
}

namespace Tessmoor::Rix::Archive::ConfirmDirect {

/// Gives the units of a preview their parts in the direction, without damage or heals, and clears them away.
class ArchiveConfirmDirectUnitManager : public SingletonComponent<ArchiveConfirmDirectUnitManager> {
 public:
  void AddActive(const Battle::BattleUnit& battleUnit);
  /// The unit's partner.
  void AddSubActive(const Battle::BattleUnit& battleUnit, int64_t subMCharaId);
  void AddTarget(const Battle::BattleUnit& battleUnit);
  void Reset();
};

}  // namespace Tessmoor::Rix::Archive::ConfirmDirect
