/*
 * Fills and fades a window of resistance rows. Both RelfectResist overloads end in Reflect, which
 * asks two callbacks for the percentage that gets through and hands 100 minus it to the row of
 * each attribute and ailment category. OnCreate labels those rows by the same index, so names and
 * numbers stay paired. Show and Hide both go through FadeTo, which keeps the flags for visible and
 * animating.
 */
#include "ui/ResistWindow.h"

#include "base/Text.h"
#include "battle/model/BattleUnit.h"
#include "engine/ui/UiTweens.h"
#include "ui/ChildSwitch.h"
#include "ui/UnitIcons.h"

namespace Tessmoor::Rix::Common::UI {

using RixDef::Battle::DebuffStatusCategory;
using RixDef::Battle::DebuffStatusCategoryRange;
using RixDef::Unit::Attribute;
using RixDef::Unit::AttributeRange;

ResistNode::ResistNode() = default;

void ResistNode::ReflectElementAttribute(Attribute attr) {
  m_DebuffCategoryIcon->SetActive(false);
  m_ElementAttributeIcon->Reflect(attr);
  m_Label->SetText(std::string(RixDef::Unit::GetAttributeName(attr)));
}

void ResistNode::ReflectDebuffCategory(DebuffStatusCategory category) {
  m_ElementAttributeIcon->SetActive(false);
  m_DebuffCategoryIcon->Reflect(category);
  m_Label->SetText(std::string(RixDef::Battle::GetStatusAilmentName(category)));
}

// Takes the amount resisted, not the rate that gets through: 25 gives a green "+25%", -50 a red
// "-50%", and 0 counts as positive, "+0%". The sign is written apart, hence std::abs.
void ResistNode::SetResit(int resist) {
  m_Resit->SetText(Fill("{0}{1}%", resist < 0 ? "-" : "+", std::abs(resist)));
  m_Resit->SetColor(resist < 0 ? kMinusResistColor : kPlusResistColor);
}

// Rows are matched by index alone, so a list with fewer rows than the enum range throws.
ResistNode& ResistWindow::At(const Node& list, int index) const {
  const Node* row = list.ChildAt(index);
  if (!row) throw std::runtime_error("the resistance window lacks rows");
  return *row->Get<ResistNode>();
}

void ResistWindow::OnCreate() {
  for (int i = 0; i < AttributeRange::ElementNr; ++i) {
    At(*m_ElementAttributeList, i).ReflectElementAttribute(Attribute(AttributeRange::ElementMin + i));
  }
  for (int i = 0; i < DebuffStatusCategoryRange::Nr; ++i) {
    At(*m_DebuffCategoryList, i).ReflectDebuffCategory(DebuffStatusCategory(DebuffStatusCategoryRange::Min + i));
  }
  // Skipped when Show has already run, so that creation doesn't undo it.
  if (!m_IsShow) Hide(false);
}

void ResistWindow::FadeTo(float alpha, double seconds, bool isFade) {
  // Ends a running fade first, so that it can't go on changing the alpha against the new one.
  m_Fade.Kill();
  m_Animation = isFade;
  m_IsShow = alpha > 0;
  if (!isFade) {
    m_CanvasGroup->alpha = alpha;
    m_Canvas->SetEnabled(m_IsShow);
    return;
  }
  // The canvas stays enabled until the end, so a fade-out can be seen; m_IsShow then decides
  // whether it is switched off.
  m_Fade = Engine::FadeTo(*m_CanvasGroup, alpha, seconds).OnComplete([this] {
    m_Animation = false;
    m_Canvas->SetEnabled(m_IsShow);
  });
}

void ResistWindow::Show(bool isFade) {
  if (const Node* parent = GetNode().Parent()) GetNode().SetLayerBelow(parent->Layer());
  m_Canvas->SetEnabled(true);
  FadeTo(1, 0.3f, isFade);
}

void ResistWindow::Hide(bool isFade) { FadeTo(0, 0.2f, isFade); }

template <class F, class G>
void ResistWindow::Reflect(F&& damageRateOf, G&& rndRateOf) {
  for (int i = 0; i < AttributeRange::ElementNr; ++i) {
    At(*m_ElementAttributeList, i).SetResit(100 - damageRateOf(Attribute(AttributeRange::ElementMin + i)));
  }
  for (int i = 0; i < DebuffStatusCategoryRange::Nr; ++i) {
    const auto category = DebuffStatusCategory(DebuffStatusCategoryRange::Min + i);
    At(*m_DebuffCategoryList, i).SetResit(100 - rndRateOf(category));
  }
}

void ResistWindow::RelfectResist(const Battle::BattleUnit& unit) {
  Reflect([&](Attribute attribute) { return unit.GetAttributeResistDamageRate(attribute); },
          [&](DebuffStatusCategory category) { return unit.GetRndRateDebuffResist(category); });
}

void ResistWindow::RelfectResist(const Data::Unit& unit) {
  // The character's own, then what its arms add.
  std::vector<std::vector<Data::AttributeResist>> attributes{Data::Unit::ShapeCharaAttributeResist(unit)};
  std::vector<std::vector<Data::DebuffResist>> debuffs{Data::Unit::ShapeCharaDebuffResist(unit)};
  for (const auto& arms : unit.armsData()) {
    attributes.push_back(Data::Unit::ShapeArmsAttributeResist(arms.get()));
    debuffs.push_back(Data::Unit::ShapeArmsDebuffResist(arms.get()));
  }
  // A key that the merged list lacks counts as 100, the full rate, and so shows as "+0%".
  const auto rateOf = [](const auto& resists, auto key, auto keyOf, auto rateOf) {
    const auto found = std::ranges::find(resists, key, keyOf);
    return found == resists.end() ? 100 : std::invoke(rateOf, *found);
  };
  using Data::AttributeResist, Data::DebuffResist;
  const auto allAttributes = AttributeResist::Merge(attributes);
  const auto allDebuffs = DebuffResist::Merge(debuffs);
  Reflect(
      [&](Attribute a) { return rateOf(allAttributes, a, &AttributeResist::attribute, &AttributeResist::damageRate); },
      [&](DebuffStatusCategory c) { return rateOf(allDebuffs, c, &DebuffResist::category, &DebuffResist::rndRate); });
}

// No child has index -1, so no picture is chosen until SetIconImage passes an enum value as the
// index.
void ResistIcon::OnCreate() { ChildSwitch::ShowOnly(GetNode(), -1); }
void ResistIcon::SetIconImage(IconImage img) { ChildSwitch::ShowOnly(GetNode(), static_cast<int>(img)); }

}  // namespace Tessmoor::Rix::Common::UI
