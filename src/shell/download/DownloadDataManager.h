#pragma once
#include "base/SingletonComponent.h"
#include "core/definitions/RixDef.h"
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix {

/// What the download scene asks the game server: how far a new player has come.
class DownloadDataManager : public SingletonComponent<DownloadDataManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  /// False when it failed, after the player has been told; what an earlier answer said stays.
  Task<bool> GetFirstFlowData();
  RixDef::FirstFlow::Step firstFlowStep() const;

 private:
  std::optional<Data::FirstFlowData> m_FirstFlowData;
};

}  // namespace Tessmoor::Rix
