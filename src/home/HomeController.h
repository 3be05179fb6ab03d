#pragma once
#include "app/BaseController.h"

namespace Tessmoor::Rix::Home {

class HomeController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Home
