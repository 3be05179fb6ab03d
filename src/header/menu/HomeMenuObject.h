#pragma once
#include "base/NamedEnum.h"
#include "header/menu/CampaignIcon.h"
#include "header/menu/PushedFlags.h"
#include "home/HomeDataManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Home {

// A member's name is the name of the scene that its button opens.
NAMED_ENUM(HomeMenuKind, None = -1, Party, Unit, Gacha, Nr)

/// The main menu: party, units, gacha. A tap only sets a flag; see HomeObjectGroup.
class HomeMenuObject : public Component {
 public:
  using PushedBtn = PushedFlags<HomeMenuKind>;

  HomeMenuObject();
  void Init();
  Task<> SetData(HomeData homeData);
  void SetBadge(const HomeData& homeData);

  PushedBtn pushedBtn;

 private:
  Child<ButtonExtension> partyButton{this, "PartyButton"};
  Child<ButtonExtension> unitButton{this, "UnitButton"};
  Child<ButtonExtension> gachaButton{this, "GachaButton"};
  Child<Node> unitNoticeObject{this, "UnitButton/NoticeIcon"};
  Child<Node> gachaNoticeObject{this, "GachaButton/NoticeIcon"};
  Child<Campaign::CampaignIcon> m_UnitCampaignIcon{this, "UnitButton/CampaignIcon"};
  Child<Campaign::CampaignIcon> m_GachaCampaignIcon{this, "GachaButton/CampaignIcon"};
};

}  // namespace Tessmoor::Rix::Home
