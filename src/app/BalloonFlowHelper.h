#pragma once
#include "app/BalloonManager.h"

namespace Tessmoor::Rix {

/// Base of what guides the player through numbered balloons.
class BalloonFlowHelper : public Component {
 public:
  virtual void StartFlow() = 0;

 protected:
  /// The first balloon of a step stays.
  void AddBalloon(int flow_no, UI::BalloonObject* balloon) { m_Flow.Add(flow_no, balloon); }
  void ChangeFlow(int flow_no, bool isAnime = false);
  /// -1 is the step that was added first.
  void StartFlowImpl(int flow_no = -1, UI::BalloonObject* defaultBalloon = nullptr);
  UI::BalloonObject* GetBalloon(int flow_no) const { return m_Flow.Get(flow_no); }
  /// Ends the guide with all balloons of the present scene.
  void DestroyBalloon();

 private:
  FlowSteps<UI::BalloonObject> m_Flow;
};

}  // namespace Tessmoor::Rix
