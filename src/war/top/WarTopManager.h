/*
 * Declares one shared part for the war's top screen and a thin manager for each season. The
 * managers differ in the season that they pass on in Init, and the one for the current season also
 * looks after the tutorial.
 */
#pragma once
#include "war/WarScreens.h"

namespace Tessmoor::Rix::War {

// Declarations are enough for the members below, but code that calls these types needs their
// headers.
class RegionInfoWindow;
class RegionObject;
class WarInfoBoard;
class WarMenuObject;

/// The top screen of either season: "Prefabs/War/Top".
class WarTopManagerBase : public ScreenPart {
 public:
  WarTopManagerBase();
  void Init(ISceneBase& sceneManager, Season season);
  Task<> Setup();
  Task<> OnReturn();

 private:
  Task<> setupData();
  void selectRegion(int32_t regionId);

  // Set by Init, and needed by OnReturn to show the scene.
  Ref<ISceneBase> m_SceneManager;
  Season m_Season = Season::Current;
  Child<WarInfoBoard> m_WarInfoBoard{this, "InfoBoard"};
  Child<WarMenuObject> m_WarMenuObject{this, "Menu/WarMenu"};
  Child<RegionInfoWindow> m_RegionInfoWindow{this, "RegionInfoWindow"};
  // Filled by Init. A marker's index is also the index of its region in the data.
  std::vector<Ref<RegionObject>> m_RegionObjectList;
  // The window's running update, kept so that the next choice can stop it.
  TaskHandle m_Selection;
};

/// The entry to the clan war.
class WarTopManager : public WarScreen<WarTopManager> {
 public:
  WarTopManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override { return m_WarTopManagerBase->OnReturn(); }

 private:
  Child<WarTopManagerBase> m_WarTopManagerBase{this, "MainCamera/MainCanvas/MainRoot"};
};

/// How the season before has ended.
class WarTopPreSeasonManager : public SceneBaseManager<WarTopPreSeasonManager> {
 public:
  WarTopPreSeasonManager();
  void Init() override;
  // Unlike the other manager's Setup, this doesn't go on to a tutorial.
  Task<> Setup() { return m_WarTopManagerBase->Setup(); }
  Task<> OnReturn() override { return m_WarTopManagerBase->OnReturn(); }

 private:
  Child<WarTopManagerBase> m_WarTopManagerBase{this, "MainCamera/MainCanvas/MainRoot"};
};

using WarTopController = WarController<WarTopManager>;
using WarTopPreSeasonController = WarController<WarTopPreSeasonManager>;

}  // namespace Tessmoor::Rix::War
