#pragma once
#include "base/NamedEnum.h"
#include "engine/ui/Canvas.h"
#include "ui/BaseTabContent.h"
#include "ui/CommonSelectable.h"
#include "ui/TabPages.h"

namespace Tessmoor::Rix::Clan {
class ClanInfoBoard;
}

namespace Tessmoor::Rix::Profile {

/// The tabs, by the names of their toggles and pages.
NAMED_ENUM(ProfileTabKind, ProfileTab, RecordTab)

/// The profile itself: the display character, the clan's plate and the two pages.
class ProfileObject : public Component {
 public:
  using ProfileTab = ProfileTabKind;

  ProfileObject();
  void Init();
  Task<> Setup();
  Task<> IESetup();
  void UpdateItem();
  void ValidateButton();
  void Show();
  void Hide();
  Task<> OnTabGroup(bool activeState, Ref<BaseTabContent> tab, bool playSe);
  Task<> SetImageObject();

 private:
  void OnCharaExchangeButton();
  Task<> OnSupportButton();

  Child<Canvas> m_Canvas{this, ""};
  TabPages<ProfileTab> tabContentDic;
  Child<Image> m_CharaImage{this, "CharaImage"};
  Child<Clan::ClanInfoBoard> m_ClanInfoBoard{this, "ClanInfoBoard"};
  Child<Common::UI::CommonButton> charaExchangeButton{this, "CharaExchangeButton"};
  Child<Common::UI::CommonButton> supportButton{this, "SupportButton"};
};

}  // namespace Tessmoor::Rix::Profile
