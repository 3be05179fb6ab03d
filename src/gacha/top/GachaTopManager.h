/*
 * Declares the root component of the gacha top screen, which binds the panel of one gacha, the
 * ticket list, the button list and a back canvas. The state code calls Init, then Setup, then
 * Show, and Hide for a story and at the finish.
 */
#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::GachaTop {

class GachaButtonListObject;
class GachaTopObject;
class TicketGachaObject;

/// The screen with the gachas on offer.
class GachaTopManager : public SceneBaseManager<GachaTopManager> {
 public:
  GachaTopManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override;
  void Hide() override;
  static void ShowHeader();
  /// To the home screen.
  static void OnBackButton();

 private:
  void SetShown(bool shown);

  // GachaTopUIManager binds this node and the next two by the same paths, so a rename in the scene
  // has to be followed in both classes.
  Child<GachaTopObject> m_GachaObject{this, "MainCamera/MainCanvas/MainRoot/GachaTopObject"};
  Child<TicketGachaObject> m_TicketGachaObject{this, "MainCamera/MainCanvas/MainRoot/TicketGachaObject"};
  Child<GachaButtonListObject> m_GachaButtonListObject{this, "MainCamera/MainCanvas/MainRoot/GachaButtonListObject"};
  Child<Canvas> m_BackCanvas{this, "MainCamera/BackCanvas"};
};

}  // namespace Tessmoor::Rix::GachaTop
