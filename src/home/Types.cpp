#include "home/Types.h"

#include "home/HomeController.h"
#include "home/HomeManager.h"
#include "home/HomeUIManager.h"

namespace Tessmoor::Rix {

void RegisterHomeTypes() {
  Types::Add<Home::HomeController>("Home.HomeController");
  Types::Add<Home::HomeManager>("Home.HomeManager");
  Types::Add<Home::HomeUIManager>("Home.HomeUIManager");
}

}  // namespace Tessmoor::Rix
