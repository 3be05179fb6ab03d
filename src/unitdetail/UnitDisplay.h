#pragma once

// A unit's numbers and its figure, as the screens that raise it show them.

namespace Engine {
class Figure;
}
namespace Tessmoor::Rix::Data {
class Unit;
}

namespace Tessmoor::Rix::UnitDetail {

/// Power, HP, physical attack and defence, magic attack and defence, agility and move.
using Parameters = std::array<int32_t, 8>;
Parameters ParametersOf(const Data::Unit& unit);

// Both end a count that is still under way on the text.
void SetNumber(Text& text, int32_t value);
Tween CountTo(Text& text, int32_t value, float seconds);
/// Counts to them, or with 0 seconds sets them.
void ShowParameters(std::span<const Child<Text>, 8> texts, const Data::Unit& unit, float seconds);

/// An inactive copy of a loaded model. Null when it couldn't be had.
Figure* CopyCharaModel(int64_t mCharaId, Node& parent, float scale);
/// The same, standing idle in front of the screen's sheets.
Figure* StageCharaModel(int64_t mCharaId, Node& parent, const std::string& name);
/// Linear. It takes the place of the last one in `fade`; nothing without a model.
void FadeModel(Ref<Figure> model, Color color, double seconds, Tween& fade);

/// An inactive copy on the layer of its parent. A missing template gives an empty node.
Node& CopyEffect(const Node* source, Node& parent);

inline constexpr Color kUnseen{0, 0, 0, 0};

}  // namespace Tessmoor::Rix::UnitDetail
