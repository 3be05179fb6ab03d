#pragma once

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Clan {

/// Offers the lead of a clan whose leader has stayed away.
class ClanBecomeLeaderConfirm : public Component {
 public:
  void Init();
  void Show();
  /// When the server makes the offer, once on each day of the calendar.
  void ShowWhenDue();

 private:
  Task<> BecomeLeader();

  Ref<UI::ModalObject> m_ModalObject, m_ConfirmModal;
};

}  // namespace Tessmoor::Rix::Clan
