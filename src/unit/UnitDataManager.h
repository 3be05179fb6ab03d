#pragma once
#include "base/SingletonComponent.h"
#include "unit/UnitBoxRecords.h"

namespace Tessmoor::Rix::Unit {

/// What the unit box needs beside the player's own data.
class UnitDataManager : public SingletonComponent<UnitDataManager> {
 public:
  struct GetData {
    using Response = UnitBoxResponse;
    static Task<> WWW();
  };

  /// Part of the set-up. The box does without its own call, but not without the player's data.
  Task<> Setup();
  bool IsDataSetup() const { return m_IsDataSetup; }

  std::optional<GetData::Response> m_Data;

 private:
  bool m_IsDataSetup = false;
};

}  // namespace Tessmoor::Rix::Unit
