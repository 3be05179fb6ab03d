/*
 * Starts the home screen's state machine when the controller prepares.
 */
#include "home/HomeController.h"

#include "home/HomeStateManager.h"

namespace Tessmoor::Rix::Home {

void HomeController::Prepare() { HomeStateManager::Instance()->Init(); }

}  // namespace Tessmoor::Rix::Home
