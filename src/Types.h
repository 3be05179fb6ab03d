#pragma once

namespace Tessmoor::Rix {

/// Makes every component class known to the scene files. Called once, before anything is loaded.
void RegisterTypes();

}  // namespace Tessmoor::Rix
