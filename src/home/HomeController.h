#pragma once
#include "app/BaseController.h"

namespace Tessmoor::Rix::Home {

class HomeController : public BaseController {
  void Prepare() override;
  /// The states set up, and take the overlay away.
  Task<> Setup() override { co_return; }
};

}  // namespace Tessmoor::Rix::Home
