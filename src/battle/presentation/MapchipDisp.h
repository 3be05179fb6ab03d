#pragma once
#include "battle/model/Mapchip.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Battle {

/// How a cell of the grid looks, and its taps.
class MapchipDisp : public Component {
 public:
  enum class AboveImage { None, MiniLine, MiniSquare };
  struct AboveData {
    AboveImage image = AboveImage::None;
    Color color{0, 0, 0, 0};
  };

  static constexpr char kNamePrefix[] = "chip";
  /// The average of the colours of the kind's bits.
  static Color BaseColor(Mapchip::BaseKind kind);
  static AboveData Above(Mapchip::AboveKind kind);

  MapchipDisp();
  void Init(Vec2 pos, const std::function<void(bool isLongTap)>& onTap);
  /// Automatic play and the tutorial switch cells off.
  bool TakesTaps() const;
  /// Hands the cell to the flow, in a turn of the player's.
  void mapchipSelect(bool isLongTap) const;
  void ChangeBase(Mapchip::BaseKind kind, bool animation);
  void ChangeAbove(const Sprite& picture, Color color, bool animation);
  /// The overlay stays as it is.
  void SetVisible(bool visible);
  /// Makes or removes the marker.
  void ReflectEffectDisp(MapchipEffect::Kind kind);

 private:
  void ChangeImage(Image& image, Color color, bool animation);

  Child<ButtonExtension> button{this, ""};
  Child<Image> m_BackImage{this, "BackImage"};
  Child<Image> m_BaseImage{this, "BaseImage"};
  Child<Image> m_AboveImage{this, "AboveImage"};
  Prop<Sprite> m_PlainSprite{this, "plain"}, m_FilledSprite{this, "filled"};
  Vec2 m_Pos;
  bool m_IsFieldOut = false;
  MapchipEffect::Kind m_EffectKind = MapchipEffect::Kind::None;
  Ref<Node> m_EffectObj;
};

}  // namespace Tessmoor::Rix::Battle
