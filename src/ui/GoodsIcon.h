#pragma once

namespace Tessmoor::Rix::Common::UI {

/// Fills the place with the square icon of a character (by its unit's id) or of arms, behind what is there already. It
/// takes no taps. False for all other goods, which have a plain picture.
bool AddGoodsIcon(Node& place, int32_t itemType, int32_t itemId);

}  // namespace Tessmoor::Rix::Common::UI
