#pragma once
#include "clanbase/ClanInfoBoard.h"
#include "engine/anim/PlayedStates.h"
#include "ui/ButtonExtension.h"
#include "ui/NoticeIcon.h"

namespace Engine {
class Animator;
}

namespace Tessmoor::Rix::Home {

/// The way to the player's clan, or a lock that tells when clans open.
class HomeClanObject : public Component {
 public:
  HomeClanObject();
  void Init();
  Task<> Setup(std::string name, int region_id);
  void SetBadge(bool on) { m_Badge->SetBadge(on); }
  /// The lock breaks open. `Setup` then makes the panel lead to the clan.
  Task<> PlayClanRelease(std::function<void()> onEndAction = nullptr);

  bool isSetup = false;
  bool isPushed = false;

 private:
  void ExplainLock();

  Child<ButtonExtension> clanButton{this, ""};
  Child<Clan::ClanInfoBoardBase> m_ClanInfoBoardBase{this, "ClanInfoBoardBase"};
  Child<ButtonExtension> m_ClanLock{this, "ClanLock"};
  Child<NoticeIcon> m_Badge{this, "NoticeIcon"};
  Child<Animator> m_Animator{this, "", Optional};  // on the home screen only
  PlayedStates m_States{this, "", {"Release"}};
};

}  // namespace Tessmoor::Rix::Home
