#pragma once
#include "header/CommonMenuObject.h"
#include "header/menu/HomeObjectGroup.h"
#include "home/HomeDataManager.h"

namespace Tessmoor::Rix {

class CommonHeaderObject;
namespace Home {
class HomeQuestObject;
}

/// The home menu: a full-screen overlay that the header's menu button opens on top of any screen. It repeats the home
/// screen's panels, so that every main feature is two taps away.
class CommonHomeMenuObject : public CommonMenuObject {
 public:
  CommonHomeMenuObject();
  void Init();
  void Setup();
  /// Fills the menu from this data, or from the server when none is given.
  Task<> HomeDataSetup(Home::HomeData homeData = nullptr);
  /// Redraws every panel from the last home data.
  Task<> Reload();
  Task<> UpdateClanObject(int m_region_id, std::string name);
  void UpdateMissionObject(int clear_mission_count);
  void UpdateItem();
  /// Null until the first fill. Kept across screens.
  const Home::HomeData& homeData() const { return m_HomeData; }

  Home::HomeObjectGroup m_HomeObjectGroup;

 private:
  Task<> CheckScene();

  Child<ButtonExtension> m_HomeButton{this, "Overlay/CommonHomeMenuRoot/HomeButton"};
  Child<ButtonExtension> m_CloseButton{this, "Overlay/CommonHomeMenuRoot/CloseButton"};
  Child<Home::HomeMenuObject> m_MenuObject{this, "Overlay/CommonHomeMenuRoot/HomeMenuObject"};
  Child<Home::HomeSubMenuObject> m_SubMenuObject{this, "Overlay/CommonHomeMenuRoot/HomeSubMenuObject"};
  Child<Home::HomeBeginnerMissionObject> m_BeginnerMissionObject{
      this, "Overlay/CommonHomeMenuRoot/HomeBeginnerMissionObject"};
  Child<Home::HomeBannerObject> m_BannerObject{this, "Overlay/CommonHomeMenuRoot/HomeBannerObject"};
  Child<Home::HomeClanObject> m_ClanObject{this, "Overlay/CommonHomeMenuRoot/HomeClanObject"};
  Child<Home::HomeQuestObject> m_HomeQuestObject{this, "Overlay/CommonHomeMenuRoot/HomeQuestObject"};
  Child<CommonHeaderObject> m_CommonHeaderObject{this, "Overlay/CommonHomeMenuRoot/CommonHeaderObject"};
  Home::HomeData m_HomeData;
};

}  // namespace Tessmoor::Rix
