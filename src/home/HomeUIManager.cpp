#include "home/HomeUIManager.h"

#include "engine/Tween.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Home {

void HomeUIManager::SetData(Node& badge, const std::string& text) {
  KillTweens(badge);
  badge.SetActive(!text.empty());
  if (text.empty()) return;
  badge.Find<Text>("Text")->SetText(text);
  badge.SetScale(0);
  ScaleTo(badge, 1, 0.2f);
}

}  // namespace Tessmoor::Rix::Home
