/*
 * Holds the steps that the clan's screens share: moving to the top screen, header, background and
 * dialogs. MakeMessageDialog builds on MakeDialog, and both return the dialog, so that a caller
 * can go on to replace its button and close actions.
 */
#include "clan/ClanScreens.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::Clan {

using UI::ModalObject;

void LoadClanTop() { ReplaceScene("ClanTop"); }

void ShowSubScreenHeader(RixDef::Common::HeaderTitle title) {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent(PopScene);
  header.ShowButtonHeader();
  header.SetImageHeaderTitle(title);
}

Task<> ShowClanRoom() { co_await BackgroundManager::Instance()->ShowImage(BgDefine::ClanRoom); }

ModalObject& MakeDialog(const std::string& name, const std::string& title, ModalObject::SizeType size) {
  ModalObject* dialog = ModalManager::Instance()->CreateSceneModal(name);
  // Names must be unique within a scene. A second dialog of the same name throws, so two owners
  // never set up one dialog against each other.
  if (!dialog) throw std::logic_error("the screen has a dialog " + name + " already");
  dialog->Init();
  return dialog->SetWindowSize(size).SetDisplayTitle(true, title).SetCloseEvent([dialog] { dialog->Hide(); });
}

ModalObject& MakeMessageDialog(const std::string& name, const std::string& title, const std::string& message,
                               ModalObject::DefaultButtonsType buttons) {
  ModalObject& dialog = MakeDialog(name, title, ModalObject::SizeType::Small);
  // Button 0 is the one that backs out: under CancelOK, ConfirmFlow puts the step forward on
  // button 1.
  return dialog.SetMessageText(true, message).SetDefaultButtons(buttons).SetButtonEvent(0, [&dialog] {
    dialog.Hide();
  });
}

}  // namespace Tessmoor::Rix::Clan
