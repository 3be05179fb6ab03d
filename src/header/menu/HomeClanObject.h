#pragma once
#include "clanbase/ClanInfoBoard.h"
#include "ui/ButtonExtension.h"
#include "ui/NoticeIcon.h"

namespace Tessmoor::Rix::Home {

/// The way to the player's clan, or a lock that tells when clans open.
class HomeClanObject : public Component {
 public:
  HomeClanObject();
  void Init();
  Task<> Setup(std::string name, int region_id);
  void SetBadge(bool on) { m_Badge->SetBadge(on); }

  bool isSetup = false;
  bool isPushed = false;

 private:
  void ExplainLock();

  Child<ButtonExtension> clanButton{this, ""};
  Child<Clan::ClanInfoBoardBase> m_ClanInfoBoardBase{this, "ClanInfoBoardBase"};
  Child<ButtonExtension> m_ClanLock{this, "ClanLock"};
  Child<NoticeIcon> m_Badge{this, "NoticeIcon"};
};

}  // namespace Tessmoor::Rix::Home
