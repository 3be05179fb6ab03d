#pragma once
#include "base/NamedEnum.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Common::UI {

NAMED_ENUM(NumberColorType, red, blue, yellow, green, white)

/// Gives a number one of five looks: a colour for each corner, a thin white edge and a soft shadow.
class CommonNumberText : public MeshEffect {
 public:
  using ColorType = NumberColorType;
  Prop<ColorType> m_ColorType{this, "colorType", ColorType::white};

  void OnCreate() override { Rebuild(); }
  void Rebuild();
  void SetColorType(ColorType type);
  void Change(std::span<Vertex> corners, const PaintState& state) override;

 private:
  struct Look {
    Color topLeft, topRight, bottomLeft, bottomRight;
  };
  static const Look& LookOf(ColorType type);
};

}  // namespace Tessmoor::Rix::Common::UI

namespace Tessmoor::Rix {

/// Blends a graphic's colours towards one colour along a direction: from left to right at 0 degrees, upwards at 90.
class UIGradation : public MeshEffect {
 public:
  Prop<Color> color{this, "to", Color::White()};
  Prop<float> angle{this, "angle", 0.0f};
  void SetAngle(float newAngle) { angle = std::clamp(newAngle, 0.0f, 360.0f); }
  void Change(std::span<Vertex> corners, const PaintState& state) override;
};

/// Marks a place on a map: a bobbing sign above a circle that grows, over and over.
class StagePosAnimation : public Component {
 public:
  void OnCreate() override;
  Task<> OnStart() override;

 private:
  Child<Node> Icon{this, "Icon"};
  Child<Node> Circle{this, "Circle"};
};

}  // namespace Tessmoor::Rix
