/*
 * Defines the banner object's constructor, which does nothing beyond the defaults.
 */
#include "home/HomeBannerObject.h"

namespace Tessmoor::Rix::Home {

HomeBannerObject::HomeBannerObject() = default;

}  // namespace Tessmoor::Rix::Home
