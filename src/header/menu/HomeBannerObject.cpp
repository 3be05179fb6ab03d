/*
 * Holds only the default constructor; the panel's work is inline in its header.
 */
#include "header/menu/HomeBannerObject.h"

namespace Tessmoor::Rix::Home {

HomeBannerObject::HomeBannerObject() = default;

}  // namespace Tessmoor::Rix::Home
