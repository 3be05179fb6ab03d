#pragma once
#include "core/player/PlayerUnit.h"

// What the result screens are handed through the temporary store: a unit as it was, and as it is.

namespace Tessmoor::Rix::Unit {

namespace ClassChangeResult {

struct UnitClassChangeReusltData {  // sic
  std::shared_ptr<Data::PlayerUnit> m_BeforeUnit, m_AfterUnit;

  int64_t GetBeforeMCharaID() const { return m_BeforeUnit->mCharaId; }
  int64_t GetAfterMCharaID() const { return m_AfterUnit->mCharaId; }
  int32_t GetBeforeRare() const { return m_BeforeUnit->rare; }
  int32_t GetAfterRare() const { return m_AfterUnit->rare; }
  bool GetClassChangeFlg() const { return m_AfterUnit->class_change_flg; }
};

}  // namespace ClassChangeResult

namespace EvolutionResult {

struct UnitEvolutionResultData {
  std::shared_ptr<Data::PlayerUnit> m_BeforeUnit, m_AfterUnit;

  int64_t GetMCharaID() const { return m_AfterUnit->mCharaId; }
  bool GetClassChangeFlg() const { return m_AfterUnit->class_change_flg; }
  int32_t GetBeforeRare() const { return m_BeforeUnit->rare; }
  int32_t GetAfterRare() const { return m_AfterUnit->rare; }
};

}  // namespace EvolutionResult
}  // namespace Tessmoor::Rix::Unit
