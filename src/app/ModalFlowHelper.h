#pragma once
#include "app/ModalManager.h"

namespace Tessmoor::Rix {

/// Walks the player through several dialogs. The steps are data:
///   flow.AddModal(Ask, ask).AddModal(Done, done).StartFlowImpl();
///   ask->SetButtonEvent(1, [&flow] { flow.ChangeFlow(Done); });
class ModalFlowHelper : public Component {
 public:
  /// The first dialog of a step stays.
  ModalFlowHelper& AddModal(int flow_no, UI::ModalObject* modal);
  /// Takes the place of the dialog that is open already, if there is one. -1 is the step that was added first.
  void StartFlowImpl(int flow_no = -1, UI::ModalObject* defaultModal = nullptr);
  void ChangeFlow(int flow_no);
  UI::ModalObject* GetModal(int flow_no) const { return m_Flow.Get(flow_no); }

 private:
  FlowSteps<UI::ModalObject> m_Flow;
};

}  // namespace Tessmoor::Rix
