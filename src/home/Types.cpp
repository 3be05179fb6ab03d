/*
 * Registers the home screen's component classes, each under a text name.
 */
#include "home/Types.h"

#include "home/HomeBgEffectObject.h"
#include "home/HomeCharacterObject.h"
#include "home/HomeController.h"
#include "home/HomeManager.h"
#include "home/HomeStateManager.h"
#include "home/HomeUIManager.h"

namespace Tessmoor::Rix {

// The names are plain strings that the compiler doesn't compare with the classes: renaming a class
// leaves its entry as it was. That is why "Bouns" is spelled here as in the class. The entries are
// in alphabetical order.
void RegisterHomeTypes() {
  Types::Add<Home::ContinueModalObject>("Home.ContinueModalObject");
  Types::Add<Home::HomeAdModalObject>("Home.HomeAdModalObject");
  Types::Add<Home::HomeBgEffectObject>("Home.HomeBgEffectObject");
  Types::Add<Home::HomeCharacterObject>("Home.HomeCharacterObject");
  Types::Add<Home::HomeController>("Home.HomeController");
  Types::Add<Home::HomeDataManager>("Home.HomeDataManager");
  Types::Add<Home::HomeKizunaBounsModalObject>("Home.HomeKizunaBounsModalObject");
  Types::Add<Home::HomeLoginBonusModalObject>("Home.HomeLoginBonusModalObject");
  Types::Add<Home::HomeManager>("Home.HomeManager");
  Types::Add<Home::HomeStateManager>("Home.HomeStateManager");
  Types::Add<Home::HomeUIManager>("Home.HomeUIManager");
  Types::Add<Home::HomeVipModalObject>("Home.HomeVipModalObject");
  Types::Add<Home::HomeVipObject>("Home.HomeVipObject");
}

}  // namespace Tessmoor::Rix
