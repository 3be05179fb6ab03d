#pragma once
#include "core/definitions/RixDefBattle.h"
#include "engine/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

namespace Data {
class Unit;
}
namespace Battle {
class BattleUnit;
}

namespace Common::UI {

class DebuffCategoryIcon;
class ElementAttributeIcon;

/// One resistance: a sign, a name, and a percentage in green or red.
class ResistNode : public Component {
 public:
  static constexpr Color kPlusResistColor{0, 1, 0, 1}, kMinusResistColor{1, 0, 0, 1};

  ResistNode();
  void ReflectElementAttribute(RixDef::Unit::Attribute attr);
  void ReflectDebuffCategory(RixDef::Battle::DebuffStatusCategory category);
  void SetResit(int resist);  // sic

 private:
  Child<ElementAttributeIcon> m_ElementAttributeIcon{this, "IconTop/ElementAttributeIcon"};
  Child<DebuffCategoryIcon> m_DebuffCategoryIcon{this, "IconTop/DebuffCategoryIcon"};
  Child<Text> m_Label{this, "Label"};
  Child<Text> m_Resit{this, "Resist"};
};

/// How well a unit stands the six elements and the eight kinds of ailment.
class ResistWindow : public Component {
 public:
  void OnCreate() override;
  void Show(bool isFade);
  void Hide(bool isFade);
  bool IsAnimation() const { return m_Animation; }
  bool IsShow() const { return m_IsShow; }
  void RelfectResist(const Data::Unit& unit);  // sic
  void RelfectResist(const Battle::BattleUnit& unit);

 private:
  void FadeTo(float alpha, double seconds, bool isFade);
  /// `rateOf`: what is left of damage or chance, in percent.
  template <class F, class G>
  void Reflect(F&& damageRateOf, G&& rndRateOf);
  ResistNode& At(const Node& list, int index) const;

  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Node> m_ElementAttributeList{this, "ElementAttribute/List"};
  Child<Node> m_DebuffCategoryList{this, "DebuffCategory/List"};
  Tween m_Fade;
  bool m_Animation = false;
  bool m_IsShow = false;
};

/// What an element does to a unit, as one of five pictures.
class ResistIcon : public Component {
 public:
  enum class IconImage { None, Invalid, Drain, Resist, Weak };
  void OnCreate() override;
  void SetIconImage(IconImage img);
};

}  // namespace Common::UI
}  // namespace Tessmoor::Rix
