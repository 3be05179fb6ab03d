/*
 * Draws a cell from three images and a marker, and passes its taps on. `ChangeBase` and
 * `ChangeAbove` set a picture and share `ChangeImage` for colour and animation. The button calls
 * what `Init` was given, and `mapchipSelect` writes the cell into the battle manager for others to
 * read.
 */
#include "battle/presentation/MapchipDisp.h"

#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/presentation/MapEffect.h"
#include "engine/ui/UiTweens.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Battle {

using BaseKind = Mapchip::BaseKind;
using AboveKind = Mapchip::AboveKind;

// A running average, for which the n-th colour found gets the weight 1/n. The first thus replaces
// the starting value: with the bits of Move and Obstacle, red goes 1, 0.4, 0.2. A kind without
// bits keeps the normal colour.
Color MapchipDisp::BaseColor(BaseKind kind) {
  // Normal, Move, Obstacle, FieldOut
  constexpr Color kBaseColorTable[] = {{1, 1, 1, 0.78f}, {0.4f, 0.39f, 0.94f, 1}, {0, 0, 0, 1}, {0, 0, 0, 0}};
  Color average = kBaseColorTable[0];
  int count = 0;
  for (size_t bit = 0; bit < std::size(kBaseColorTable); ++bit) {
    if (uint32_t(kind) >> bit & 1) average = Lerp(average, kBaseColorTable[bit], 1.0f / float(++count));
  }
  return average;
}

MapchipDisp::AboveData MapchipDisp::Above(AboveKind kind) {
  constexpr Color kRed{1, 0, 0, 1}, kDarkGreen{0.06f, 0.74f, 0.33f, 1}, kPurple{0.66f, 0.29f, 0.66f, 1};
  switch (kind) {
    case AboveKind::AttackRange:
      return {AboveImage::MiniLine, kRed};
    case AboveKind::AttackImpact:
      return {AboveImage::MiniSquare, kRed};
    case AboveKind::SupportRange:
      return {AboveImage::MiniLine, kDarkGreen};
    case AboveKind::SupportImpact:
      return {AboveImage::MiniSquare, kDarkGreen};
    case AboveKind::OtherMove:
      return {AboveImage::MiniLine, kPurple};
    default:
      return {};
  }
}

MapchipDisp::MapchipDisp() = default;

void MapchipDisp::Init(Vec2 pos, const std::function<void(bool)>& onTap) {
  m_Pos = pos;
  button->onClick.Set([onTap] { onTap(false); });
  button->onLongTap.Set([onTap] { onTap(true); });
}

bool MapchipDisp::TakesTaps() const { return button->IsOn(); }

void MapchipDisp::ChangeBase(BaseKind kind, bool animation) {
  // Has to come before `SetVisible`, which keeps a cell outside the field hidden.
  m_IsFieldOut = kind == BaseKind::FieldOut;
  SetVisible(true);
  m_BaseImage->SetSprite(kind == BaseKind::Normal || kind == BaseKind::None ? m_PlainSprite : m_FilledSprite);
  ChangeImage(*m_BaseImage, BaseColor(kind), animation);
}

void MapchipDisp::ChangeAbove(const Sprite& picture, Color color, bool animation) {
  m_AboveImage->SetSprite(picture);
  // An empty picture has nothing to animate, so clearing the overlay doesn't make the cell pulse.
  ChangeImage(*m_AboveImage, color, animation && picture);
}

void MapchipDisp::ChangeImage(Image& image, Color color, bool animation) {
  constexpr float kTime = 0.18f;
  image.SetColor(color);
  for (Image* part : {&*m_BackImage, &image}) {
    // A tween cut short leaves its scale halfway. `From` runs from the given value to the present
    // one, so scale and colour must be at their final values first.
    KillTweens(*part);
    part->GetNode().SetScale(1);
    if (animation) ScaleTo(*part, 0.5f, kTime).From().SetEase(Ease::OutCubic);
  }
  if (animation) FadeTo(image, 0, kTime).From();
}

void MapchipDisp::SetVisible(bool visible) {
  m_BackImage->SetEnabled(visible && !m_IsFieldOut);
  m_BaseImage->SetEnabled(visible && !m_IsFieldOut);
}

void MapchipDisp::ReflectEffectDisp(MapchipEffect::Kind kind) {
  // Stores the new kind in any case, and keeps the marker if nothing has changed.
  if (kind == std::exchange(m_EffectKind, kind)) return;
  Node::Destroy(m_EffectObj.Get());
  if (kind == MapchipEffect::Kind::None) return;
  m_EffectObj = MapEffect::Instance()->CreateMapEffect(m_Pos, MapEffect::TranslateEffectKind2EffectId(kind));
}

void MapchipDisp::mapchipSelect(bool isLongTap) const {
  BattleManager& battle = *BattleManager::Instance();
  if (!battle.IsHumanTurn() || BattleFieldManager::Instance()->IsPosFieldOut(m_Pos)) return;
  battle.tapPos = m_Pos;
  // A long tap sets both places, so it counts as a tap as well.
  if (isLongTap) battle.longTapPos = m_Pos;
}

}  // namespace Tessmoor::Rix::Battle
