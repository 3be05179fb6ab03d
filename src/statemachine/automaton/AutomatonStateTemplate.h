#pragma once
#include "statemachine/automaton/AutomatonStateBase.h"

namespace Tessmoor::Rix::FiniteAutomaton {

struct AutomatonStateParam {
  AutomatonStateParam() = delete;
  enum class State : int32_t { Min = -1, Prev = -2, None = -1, End, Next, Max = End, Nr = 2 };
};

/// To be copied for a new state. Its two samples take turns for ever.
class AutomatonStateTemplate : public AutomatonStateBase<AutomatonStateParam::State> {
 public:
  void Finish() override;

 protected:
  void Init() override;

 private:
  using State = AutomatonStateParam::State;
  class Sample0;
  class Smaple1;  // sic
  class ProcessData;
};

}  // namespace Tessmoor::Rix::FiniteAutomaton
