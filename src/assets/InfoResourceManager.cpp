/*
 * Finds the sprite for an information tag by its number in an atlas that is kept by name.
 */
#include "assets/InfoResourceManager.h"

#include "engine/Resources.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

void InfoResourceManager::Init() {
  if (!infoDic.empty()) return;
  for (const Sprite& sprite : Resources::Atlas("Sprites/Information/InfomationUIAtlas")) {  // sic
    infoDic.emplace(sprite.name, sprite);
  }
}

void InfoResourceManager::SetResourceToTagImage(Image* image, int tag) {
  if (tag == 0 || !image) return;
  // Fills the table again if ReleaseAll has emptied it; otherwise it returns at once.
  Init();
  const auto found = infoDic.find("icon_attention_" + std::to_string(tag));
  if (found == infoDic.end()) return;
  image->SetSprite(found->second);
  image->SetEnabled(true);
}

}  // namespace Tessmoor::Rix
