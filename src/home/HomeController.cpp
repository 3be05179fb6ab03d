#include "home/HomeController.h"

#include "home/HomeManager.h"

namespace Tessmoor::Rix::Home {

void HomeController::Prepare() { HomeManager::Instance()->Init(); }

Task<> HomeController::Setup() { return HomeManager::Instance()->Setup(); }

}  // namespace Tessmoor::Rix::Home
