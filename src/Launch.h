#pragma once

namespace Engine {
class App;
}

namespace Tessmoor::Rix {

/// Starts the game in a new app: its types, its managers and the first scene. False when there is no such scene.
bool Launch(App& app, const std::string& scene);

}  // namespace Tessmoor::Rix
