#pragma once
#include <string>

#include "engine/draw/TextBlock.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Visual.h"

namespace Engine {

bool ParseValue(std::string_view text, Sprite& value, Component& owner);

/// Part of a texture in part of the node's rectangle. `uvMin` is the lower left corner's.
void PaintQuad(const PaintState& state, const std::shared_ptr<Texture>& texture, Rect area, Vec2 uvMin, Vec2 uvMax,
               uint32_t color);
/// Until `PopClip` only what lies within part of the node's rectangle is seen. Turned or in perspective it cuts at the
/// upright box around that.
void PushClip(const PaintState& state, Rect area);

/// Something coloured within the node's rectangle.
class Graphic : public Visual {
 public:
  Prop<Color> color{this, "color", Color::White()};
  /// Catches taps, also when it can't be seen.
  Prop<bool> taps{this, "taps", true};

  float Alpha() const { return color->a; }
  void SetAlpha(float alpha) { color = color->WithAlpha(alpha); }
  void SetColor(Color c) { color = c; }
  /// Multiplied in by the widget that owns it: pressed, disabled...
  void SetTint(Color tint) { m_Tint = tint; }
  bool Catches(const TouchState& state) const override { return taps && state.Area().Contains(state.point); }

 protected:
  Color Shown(const PaintState& state) const {
    const Color c = color.Get() * m_Tint;
    return {c.r, c.g, c.b, c.a * state.alpha};
  }

 private:
  Color m_Tint;
};

/// A picture, or a plain colour when it never had one. One that was set to nothing draws nothing.
class Image : public Graphic {
 public:
  enum class Form { Simple, Sliced, Filled, Tiled };
  enum class Fill { Left, Right, Bottom, Top, Pie };  // where the filling begins

  Prop<Sprite> sprite{this, "sprite"};
  Prop<Form> form{this, "form", Form::Simple};
  Prop<Fill> fillFrom{this, "fillFrom", Fill::Left};
  Prop<float> fill{this, "fill", 1.0f};
  Prop<bool> keepShape{this, "keepShape", false};  // fits the picture into the rectangle

  void SetSprite(const Sprite& s);
  bool HasSprite() const { return static_cast<bool>(sprite.Get()); }
  void SetFill(float amount) { fill = Clamp01(amount); }
  void SetNativeSize();
  void Paint(const PaintState&) override;

 private:
  Prop<bool> m_Emptied{this, "emptied", false};
};
bool Parse(std::string_view text, Image::Form& value);
bool Parse(std::string_view text, Image::Fill& value);

/// A whole texture, which may move within its rectangle and wraps round.
class RawImage : public Graphic {
 public:
  Prop<Sprite> picture{this, "picture"};
  Prop<Vec2> scroll{this, "scroll"};  // in picture widths and heights
  void SetTexture(std::shared_ptr<Texture> texture);
  void Paint(const PaintState&) override;
};

/// Text in one style. Nine alignments, tags, outline, gradient: see TextStyle.
class Text : public Graphic {
 public:
  Text();
  Prop<std::string> text{this, "text"};
  Prop<std::string> font{this, "font", "Sans"};
  Prop<float> size{this, "fontSize", 18.0f};
  Prop<TextAlign> align{this, "align", TextAlign::MiddleCenter};
  Prop<bool> wrap{this, "wrap", true};
  Prop<float> leastSize{this, "leastSize", 0.0f};
  Prop<float> lineSpacing{this, "lineSpacing", 0.7f};
  Prop<bool> tags{this, "tags", true};
  Prop<float> letterSpacing{this, "letterSpacing", 0.0f};
  Prop<Color> outline{this, "outline", Color{0, 0, 0, 0}};
  Prop<float> outlineWidth{this, "outlineWidth", 1.2f};
  Prop<Color> shadow{this, "shadow", Color{0, 0, 0, 0}};
  Prop<Vec2> shadowOffset{this, "shadowOffset", Vec2{1, -1}};
  Prop<bool> gradient{this, "gradient", true};
  Prop<Color> above{this, "above", Color::White()};  // the gradient's colours, times the text's own
  Prop<Color> below{this, "below", Color::White()};

  void SetText(std::string value);
  const std::string& GetText() const { return text; }
  /// -1 shows all. Tags don't count.
  void ShowOnly(int characters) { m_Block.ShowOnly(characters); }
  TextBlock& Block() { return m_Block; }
  TextStyle Style() const;
  /// The size that the present text wants.
  Vec2 Wanted(float width) const { return TextBlock::Measure(text.Get(), Style(), width); }
  void Paint(const PaintState&) override;

 private:
  TextBlock m_Block;
};

/// Alpha and taps for everything below: alpha multiplies down, `interactable` ANDs down.
class CanvasGroup : public Visual {
 public:
  Prop<float> alpha{this, "alpha", 1.0f};
  Prop<bool> interactable{this, "interactable", true};
  Prop<bool> blocksTaps{this, "blocksTaps", true};
  bool Enter(PaintState& state) override;
  bool EnterTouch(TouchState& state) override;
  /// No group above the node says no.
  static bool IsInteractable(const Node& node);
};

/// Shows only what lies within its rectangle.
class Mask : public Visual {
 public:
  bool Enter(PaintState& state) override;
  void Leave(const PaintState& state) override;
  bool EnterTouch(TouchState& state) override;
};

}  // namespace Engine
