#pragma once
#include "tests/life/Life.h"

namespace Tessmoor::Rix {

/// The same life with a server that fails. A call fails for as long as the client insists on it, and never again.
/// The player answers the error, finds home, and does again what hasn't been done.
class ShakenLife : public Life {
 public:
  struct Way {
    const char* name;
    const char* fault;  // as `Break` takes it
    bool isCarriedOut;
  };

  /// From now on each of these calls fails when it first comes.
  /// The player has to hear of it, unless the call is one of `silent`.
  void Shake(const Way& way, std::set<std::string> calls, std::set<std::string> silent);

  std::set<std::string> toFail;  // haven't come yet

 private:
  struct Told {};

  void Do(const std::string& call, const std::function<void()>& taps) override;
  void OnCall(const std::string& path) override;
  void AfterFrame() override;
  void Arm(std::set<std::string> calls);
  void Recover();

  const Way* m_Way = nullptr;
  std::set<std::string> m_Silent, m_Armed;
  std::string m_Failed;   // the last one
  std::string m_Failing;  // the same until the player has heard of it
  int m_FramesSince = 0;  // the failure, or the player's answer to it
  bool m_IsAnswering = false;
  bool m_IsClosed = false;  // was that answer
};

}  // namespace Tessmoor::Rix
