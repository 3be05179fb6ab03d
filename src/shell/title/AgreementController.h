/*
 * Declares the two steps that bring up the legal texts.
 */
#pragma once
#include "app/BaseController.h"

namespace Tessmoor::Rix {

class AgreementController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix
