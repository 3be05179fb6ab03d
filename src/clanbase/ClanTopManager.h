#pragma once
#include "app/SceneBaseManager.h"
#include "core/records/ClanRecords.h"

namespace Tessmoor::Rix {
class NotifyModalObject;
}

namespace Tessmoor::Rix::Clan {

class ClanBaseInfo;
class ClanBecomeLeaderConfirm;
class ClanCircleObject;
class ClanDefault;
class ClanInfo;
class ClanIslandObject;
class ClanRegionDetailModal;
class ClanRegionEditFlow;
class ClanRegionSelectTop;

/// The way into everything clan: the island of the player's clan, or the ways into one. A story of the war may come
/// first, and after that of a new season the choice of a region.
class ClanTopManager : public SceneBaseManager<ClanTopManager> {
 public:
  enum class State { Default, MainNoEntry, MainEntry, PlayStory, NewSeasonRegionSelect, NewSeasonRegionSelectComplete };

  ClanTopManager();
  ~ClanTopManager() override;
  void OnDestroy() override;
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override { m_MainCamera->SetEnabled(true); }
  void Hide() override { m_MainCamera->SetEnabled(false); }

  /// Without an action the back button leaves the screen.
  void SetBackBtnAction(std::function<void()> action) { m_BackButtonAction = std::move(action); }
  void ShowBaseInfo();
  void HideBaseInfo();
  /// Fetches the player and the clan anew, after a facility has risen. False when the clan could not be had.
  Task<bool> UpdateCircleStatus();
  /// What the latest answer has brought besides, which no other will bring again: a story of the war, or a notice.
  Task<> TellNews();
  void TransitionClanAdmin();
  ClanCircleObject& GetClanCircleObject(int idx) const;

 private:
  void OnBackButton();
  Task<> setupFace();
  Task<> setupEntry();
  Task<> setupNoEntry();
  Task<> setupPlayStory(Data::ClanTopWarData war);
  Task<> endStory(bool isNewSeason);
  Task<> setupNewSeasonRegionSelect();
  Task<> showMain();
  void showNotifyModal();

  Child<Node> m_Sky{this, "MainCamera/MainCanvas/Sky"};
  Child<ClanIslandObject> m_ClanIslandObject{this, "MainCamera/MainCanvas/ClanIsland"};
  Child<ClanBaseInfo> m_ClanBaseInfo{this, "MainCamera/MainCanvas/ClanBaseInfo"};
  Child<ClanDefault> m_ClanDefault{this, "MainCamera/MainCanvas/ClanDefault"};
  Child<Image> m_Fader{this, "MainCamera/MainCanvas/Fader"};
  Child<ClanInfo> m_ClanInfoModal{this, "ClanInfo"};
  Child<ClanBecomeLeaderConfirm> m_ClanBecomeLeaderConfirm{this, "BecomeLeader"};
  Child<NotifyModalObject> m_NotifyModalObject{this, "Notify"};
  Child<ClanRegionSelectTop> m_ClanRegionSelectTop{this, "NewSeasonSelectTop"};
  Child<ClanRegionDetailModal> m_ClanRegionDetail{this, "NewSeasonDetailModal"};
  std::unique_ptr<ClanRegionEditFlow> m_NewSeasonFlow;
  std::function<void()> m_BackButtonAction;
  State m_State = State::Default;
};

class ClanTopController : public BaseController {
  void Prepare() override { ClanTopManager::Instance()->Init(); }
  Task<> Setup() override { return ClanTopManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Clan
