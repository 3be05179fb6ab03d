#pragma once
#include "ui/NoticeIcon.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Clan {

class ClanRegist;
class ClanSearch;

/// What a player without a clan sees: founding one, looking for one, and invitations and applications.
class ClanDefault : public Component {
 public:
  ClanDefault();
  void Init();
  /// Works once.
  Task<> Setup();
  void Show();
  void Hide();

 private:
  void OnRegistButton();

  Child<Canvas> m_Canvas{this, ""};
  Child<Button> m_RegistButton{this, "RegistButton"};
  Child<Button> m_SubscribeButton{this, "SubscribeButton"};
  Child<Button> m_ScoutRequestButton{this, "ScoutRequestButton"};
  Child<Button> m_LobiButton{this, "LobiButton"};
  Child<NoticeIcon> m_ClanApplyButtonBadge{this, "ScoutRequestButton/NoticeIcon"};
  Ref<ClanRegist> m_ClanRegist;
  Ref<ClanSearch> m_ClanSearch;
  Ref<UI::ModalObject> m_TextModalObject;
  bool m_isSetuped = false;  // sic
};

}  // namespace Tessmoor::Rix::Clan
