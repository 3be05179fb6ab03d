#pragma once
#include "battle/model/IconEffectKind.h"

namespace Tessmoor::Rix::Battle {

class UnitStatusIcon;

/// Announces a change of status over a unit: an icon and its labels float in, stay, and float out.
class IconEffect : public Component {
 public:
  using MoveKind = IconEffectKind::MoveKind;
  using TextKind = IconEffectKind::TextKind;

  IconEffect();
  /// Empty for a kind without one.
  static std::string_view LabelOf(TextKind textKind);

  /// By alpha.
  void SetVisible(bool visible) { m_AlphaGroup->alpha = visible ? 1.0f : 0.0f; }
  /// One at a time. It runs in its caller, so it ends also on a unit that is switched off. `EventId::None`: no icon.
  Task<> Play(MoveKind moveKind, EventId id, int32_t turn, std::vector<TextKind> textKinds);

 private:
  std::vector<Ref<Text>> MakeLabels(const std::vector<TextKind>& textKinds, bool withIcon);

  Child<CanvasGroup> m_AlphaGroup{this, ""};
  Child<Node> m_IconTop{this, "IconTop"}, m_TextTop{this, "TextTop"};
  Child<UnitStatusIcon> m_Icon{this, "IconTop/IconPrefab"};
  Child<Text> m_TextBase{this, "TextBase"};
};

}  // namespace Tessmoor::Rix::Battle
