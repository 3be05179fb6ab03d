#pragma once
#include "clan/ConfirmFlow.h"

namespace Tessmoor::Rix::Clan {

/// Ends the player's membership. Afterwards nothing of the clan is kept, and its top screen is loaded anew.
class LeaveFlow : public ConfirmFlow {
 public:
  void Setup() override;
  void StartFlow() { StartFlowImpl(Confirm); }

 protected:
  using ConfirmFlow::ConfirmFlow;

 private:
  void OnOutcome(const Outcome& outcome) override;
};

class ClanEscapeFlow : public LeaveFlow {
 public:
  ClanEscapeFlow();

 private:
  Task<Outcome> Send() override;
};

class ClanDissolutionFlow : public LeaveFlow {
 public:
  ClanDissolutionFlow();

 private:
  Task<Outcome> Send() override;
};

}  // namespace Tessmoor::Rix::Clan
