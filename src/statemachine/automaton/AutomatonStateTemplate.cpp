/*
 * A pattern for a state whose two processes create each other without end. `Init` sets the first
 * one; the base then runs each and asks it for a next state and a next process.
 */
#include "statemachine/automaton/AutomatonStateTemplate.h"

#include "statemachine/automaton/FiniteAutomatonManager.h"

namespace Tessmoor::Rix::FiniteAutomaton {

/// What the processes share: `ProcessData::Instance()`.
class AutomatonStateTemplate::ProcessData : public ProcessDataBase<ProcessData> {};

class AutomatonStateTemplate::Sample0 : public SubroutineProcess {
 public:
  void Process() override {}
  State NextState() override { return State::None; }
  std::shared_ptr<ProcessBase> NextProcess() override;
};

class AutomatonStateTemplate::Smaple1 : public CoroutineProcess {
 public:
  // This wait spreads the cycle over frames; without it the base would run 1000 processes before
  // pausing by itself.
  Task<> Process() override { co_await NextFrame(); }
  State NextState() override { return State::None; }
  std::shared_ptr<ProcessBase> NextProcess() override { return std::make_shared<Sample0>(); }
};

std::shared_ptr<AutomatonStateTemplate::ProcessBase> AutomatonStateTemplate::Sample0::NextProcess() {
  return std::make_shared<Smaple1>();
}

void AutomatonStateTemplate::Init() { ChangeProcess(std::make_shared<Sample0>()); }
void AutomatonStateTemplate::Finish() {}

}  // namespace Tessmoor::Rix::FiniteAutomaton
