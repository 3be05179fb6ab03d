#pragma once
#include "shell/account/HandoverModals.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix::Handover {

enum class EState : int32_t { None = -1, NoProcess, Handover, End, Min = -1, Prev = -2, Next = 3, Max = 2, Nr = 4 };

/// Brings the data of an account that is linked to an account ID onto this device. It comes with the title scene, as
/// "Prefabs/Title/HandoverManager".
class HandoverManager : public StateMachine::StateMachineManager<HandoverManager, EState> {
 public:
  HandoverManager();
  /// Whenever the title begins; the dialogs lie below this node.
  void Init(Node& title);
  void StartHandover() { SetNextState(EState::Handover); }

  HandoverNoticeModal* handoverNoticeModal() const { return m_HandoverNoticeModal.Get(); }
  HandoverModal* handoverModal() const { return m_HandoverModal.Get(); }
  HandoverConfirmModal* handoverConfirmModal() const { return m_HandoverConfirmModal.Get(); }

 protected:
  void InitDerived() override { SetNextState(EState::NoProcess); }

 private:
  Ref<HandoverNoticeModal> m_HandoverNoticeModal;
  Ref<HandoverModal> m_HandoverModal;
  Ref<HandoverConfirmModal> m_HandoverConfirmModal;
};

}  // namespace Tessmoor::Rix::Handover
