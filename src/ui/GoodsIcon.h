#pragma once

namespace Engine {
class Image;
}

namespace Tessmoor::Rix::Common::UI {

/// Shows goods of any kind: a character (by its unit's id) and arms as their square icon within the image's place, all
/// else as a picture. Takes no taps. It replaces what the image showed before.
Task<> ShowGoods(Ref<Image> image, int32_t itemType, int32_t itemId);

}  // namespace Tessmoor::Rix::Common::UI
