#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Data {
class PlayerUnit;
}

namespace Tessmoor::Rix::Clan {
class ClanInfo;
}

namespace Tessmoor::Rix::Profile {

class ProfileObject;
class ProfileUnitListObject;
class SupporterModal;

/// A player's profile, over the screen that it was opened from.
class ProfileManager : public SceneBaseManager<ProfileManager> {
 public:
  enum class Phase { Profile, UnitList };

  ProfileManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override;
  void Hide() override;
  /// From the list of characters to the profile, and from there to the screen below.
  void OnBackButton();

  void ShowUnitExchangeModal();
  void HideUnitExchangeModal();
  Task<> ShowSupporterModal();
  /// Ends when the dialog is there. `sub` may be null.
  Task<> ShowUnitDetailModal(std::shared_ptr<Data::PlayerUnit> main, std::shared_ptr<Data::PlayerUnit> sub);
  void ShowClanInfoModal();
  /// Shows the display character anew.
  Task<> UpdateImage();
  void ShowHeader();

 private:
  Phase nowPhase = Phase::Profile;
  Child<ProfileObject> profileObject{this, "MainCamera/MainCanvas/ProfileObject"};
  Child<ProfileUnitListObject> unitListObject{this, "MainCamera/MainCanvas/ProfileUnitListObject"};
  Child<SupporterModal> supporterModal{this, "SupporterModal"};
  Child<Clan::ClanInfo> clanInfo{this, "ClanInfo"};
};

class ProfileController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Profile
