/*
 * Hides the common header and initialises the agreement manager, then leaves the rest to that
 * manager's Setup task.
 */
#include "shell/AgreementController.h"

#include "app/CommonHeaderManager.h"
#include "shell/AgreementManager.h"

namespace Tessmoor::Rix {

void AgreementController::Prepare() {
  CommonHeaderManager::Instance()->Hide();
  AgreementManager::Instance()->Init();
}

Task<> AgreementController::Setup() { return AgreementManager::Instance()->Setup(); }

}  // namespace Tessmoor::Rix
