#pragma once
#include "core/definitions/RixDef.h"
#include "core/definitions/SceneNames.h"

/// What the archive's screens have in common.
namespace Tessmoor::Rix::Archive::ArchiveScreen {

/// Over the present screen.
Task<> Push(SCENE scene);
/// The same, for who doesn't wait.
void Open(SCENE scene);
void Close();
/// Lets a voice fade on the way.
void CloseQuietly();

/// With the back and menu buttons.
void ShowHeader(std::function<void()> back = Close);
void SetTitle(RixDef::Common::HeaderTitle title);
Task<> ShowBackground();
/// The archive's music, which is that of home; `MenuScreen` loads it and starts it without waiting.
Task<> PlayBgm();
/// For a controller's end.
void ReleasePageCharas();

}  // namespace Tessmoor::Rix::Archive::ArchiveScreen
