#pragma once

/// What the screens around the other menu have in common.
namespace Tessmoor::Rix::MenuScreen {

Task<> PreloadBgm();
void PlayBgm();
/// The back button of screens that the other menu opens: replaces all open screens by it.
void BackToOther();
/// The contact and the help can be opened from the title, where the game's menu is out of reach.
bool IsFromTitle();
void HideMenuButtonIfFromTitle();

}  // namespace Tessmoor::Rix::MenuScreen
