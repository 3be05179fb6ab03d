/*
 * Hides the header and prepares the buttons, then leaves the background, header and end of loading
 * to the manager's Setup.
 */
#include "shell/title/AgreementController.h"

#include "header/CommonHeaderManager.h"
#include "shell/title/AgreementManager.h"

namespace Tessmoor::Rix {

void AgreementController::Prepare() {
  CommonHeaderManager::Instance()->Hide();
  AgreementManager::Instance()->Init();
}

Task<> AgreementController::Setup() { return AgreementManager::Instance()->Setup(); }

}  // namespace Tessmoor::Rix
