#pragma once
// What the square icons of units and arms have in common.
#include <functional>

#include "core/player/SortFilterUtility.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Common::UI::ListNodeParts {

using SortFilterUtility::SortType;

inline constexpr Color s_WhiteTransparent{1, 1, 1, 0};
inline constexpr std::string_view kLvText = "Lv<size=16>{0}</size>";

/// Without an action the node neither sounds nor moves when it is pressed.
void SetClick(ButtonExtension& button, std::function<void()> action);
/// Fades it in from nothing, whatever it showed before.
void Appear(Graphic& graphic, double seconds);
/// At once, with all that was on the way.
void Vanish(Graphic& graphic);
/// "戦力:1234" and so on; `values` are those of `Power` to `Move`. Empty when the list isn't sorted by one of them.
std::string ParameterText(SortType sortType, const std::array<int32_t, 8>& values);
/// The rarity, or the value by which the list is sorted.
void ShowRareOrParameter(Image& rareImage, Text& parameterText, SortType sortType);
/// The metal edge of a rarity, and the ground below the picture; 0 has plain ones.
void SetFrame(Image* frame, Image* ground, int rare);

}  // namespace Tessmoor::Rix::Common::UI::ListNodeParts
