/*
 * Dresses the parts that list icons share: the button, the frame and ground, and the spot where
 * either the rarity or a parameter is seen. Nothing is stored here; state lives in the graphics
 * passed in, so a graphic given to Appear must still exist when its fade starts.
 */
#include "ui/ListNodeParts.h"

#include "base/Text.h"
#include "engine/Resources.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::Common::UI {

void ListNodeParts::SetClick(ButtonExtension& button, std::function<void()> action) {
  button.Clear();
  // The action is tested here and in the next line before it is moved into the button, as a
  // moved-from function can't be relied on to tell.
  button.ScaleAnimation = static_cast<bool>(action);
  button.ButtonSePath = std::string(action ? ButtonExtension::kDecisionBtnSePath : ButtonExtension::kNoneBtnSePath);
  if (action) button.onClick.Add(std::move(action));
}

void ListNodeParts::Appear(Graphic& graphic, double seconds) {
  KillTweens(graphic);
  // Colour and visibility change when the fade starts, not at the call.
  FadeTo(graphic, 1, seconds).OnStart([&graphic] {
    graphic.SetColor(s_WhiteTransparent);
    graphic.SetEnabled(true);
  });
}

void ListNodeParts::Vanish(Graphic& graphic) {
  KillTweens(graphic);
  graphic.SetEnabled(false);
}

std::string ListNodeParts::ParameterText(SortType sortType, const std::array<int32_t, 8>& values) {
  static constexpr std::string_view kLabels[] = {"戦力", "HP", "物攻", "物防", "魔攻", "魔防", "速さ", "移動"};
  // Relies on the eight sort types from Power on being consecutive. The one after Power gives
  // index 1, so "HP:350" for values[1] = 350. A type before Power turns into a huge unsigned
  // number and fails the range check.
  const auto index = static_cast<size_t>(static_cast<int>(sortType) - static_cast<int>(SortType::Power));
  return index < std::size(kLabels) ? Fill("{0}:{1}", kLabels[index], values[index]) : std::string();
}

void ListNodeParts::ShowRareOrParameter(Image& rareImage, Text& parameterText, SortType sortType) {
  if (sortType >= SortType::Rare && sortType <= SortType::GetDate) {
    Vanish(parameterText);
    parameterText.SetText("");
    // An image already on fades from its present alpha, so a refresh doesn't blink.
    if (!rareImage.IsEnabled()) rareImage.SetColor(s_WhiteTransparent);
    rareImage.SetEnabled(true);
    FadeTo(rareImage, 1, 0.2f);
  } else {
    Vanish(rareImage);
    KillTweens(parameterText);
    parameterText.SetColor(s_WhiteTransparent);
    parameterText.SetEnabled(true);
    FadeTo(parameterText, 1, 0.1f);
  }
}

void ListNodeParts::SetFrame(Image* frame, Image* ground, int rare) {
  const std::string atlas = "Sprites/Common/Unit/IconCharaCommon/";
  if (frame) frame->SetSprite(rare ? Resources::FindSprite(atlas + "frame_" + std::to_string(rare)) : Sprite());
  if (ground) {
    ground->SetSprite(Resources::FindSprite(atlas + (rare ? "ground_" + std::to_string(rare) : "frame_empty")));
  }
}

}  // namespace Tessmoor::Rix::Common::UI
