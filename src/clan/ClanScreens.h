#pragma once
// What the clan's screens do alike.
#include "app/ModalObject.h"
#include "core/definitions/RixDef.h"

namespace Tessmoor::Rix::Clan {

/// Anew, so that all is set up from the server again: after the player's standing in a clan has changed.
void LoadClanTop();

/// The header of a screen that lies on another: its title, and the way back.
void ShowSubScreenHeader(RixDef::Common::HeaderTitle title);
Task<> ShowClanRoom();

/// A dialog of the present scene that its close button hides.
UI::ModalObject& MakeDialog(const std::string& name, const std::string& title, UI::ModalObject::SizeType size);
/// A small one with a message. Its first button hides it too.
UI::ModalObject& MakeMessageDialog(
    const std::string& name, const std::string& title, const std::string& message,
    UI::ModalObject::DefaultButtonsType buttons = UI::ModalObject::DefaultButtonsType::OK);

}  // namespace Tessmoor::Rix::Clan
