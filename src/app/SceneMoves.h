#pragma once
// The usual moves between screens. They run on the scene stack, so the caller may be hidden or die on the way.
// A move that is awaited or has further settings is asked of `TransitionSceneManager` itself.
#include <string_view>

namespace Tessmoor::Rix {

/// In place of all open screens.
void ReplaceScene(std::string_view name);
/// In place of the present screen, which is set up anew on the way back.
void OpenScene(std::string_view name);
/// Over the present screen, which is hidden until the way back.
void PushScene(std::string_view name);
/// The way back.
void PopScene();

}  // namespace Tessmoor::Rix
