#pragma once
#include "app/SceneBaseManager.h"
#include "base/NamedEnum.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Mission {

class MissionObject;

/// The tabs, by the names of their toggles and pages.
NAMED_ENUM(MissionTabKind, DailyTab = 1, AchievementTab)

/// Says what a mission has given.
class MissionModal : public Component {
 public:
  void Init();
  /// The server's text.
  void Show(const std::string& message);

 private:
  Ref<UI::ModalObject> m_ModalObject;
};

/// The screen of the daily missions and the achievements.
class MissionManager : public SceneBaseManager<MissionManager> {
 public:
  using Tab = MissionTabKind;

  MissionManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override { m_MainCanvas->SetEnabled(true); }
  void Hide() override { m_MainCanvas->SetEnabled(false); }
  void OnBackButton();
  /// Shows the missions as the data manager has them now.
  Task<> UpdateItem();
  /// Asks for the reward and shows what came. It runs here, since the rows may go meanwhile.
  Task<> Receive(Tab tab, int32_t clearCategory);
  Task<> ShowMissionModal(Tab tab, std::string message);

 private:
  Child<MissionObject> missionObject{this, "MainCamera/MainCanvas/MissionObject"};
  Child<MissionModal> missionModal{this, "MissionModal"};
};

class MissionController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Mission
