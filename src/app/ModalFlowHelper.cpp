#include "app/ModalFlowHelper.h"

namespace Tessmoor::Rix {

ModalFlowHelper& ModalFlowHelper::AddModal(int flow_no, UI::ModalObject* modal) {
  m_Flow.Add(flow_no, modal);
  return *this;
}

void ModalFlowHelper::StartFlowImpl(int flow_no, UI::ModalObject* defaultModal) {
  m_Flow.current = defaultModal;
  ChangeFlow(m_Flow.Resolve(flow_no));
}

void ModalFlowHelper::ChangeFlow(int flow_no) {
  UI::ModalObject* next = m_Flow.Get(flow_no);
  // A dialog that the player has closed meanwhile leaves no place to take.
  const bool isOpen = m_Flow.current && (m_Flow.current->IsShow() || m_Flow.current->IsAnimation());
  m_Flow.current = next;
  if (isOpen) {
    Start(ModalManager::Instance()->ShowNext(next));
  } else if (next) {
    next->Show();
  }
}

}  // namespace Tessmoor::Rix
