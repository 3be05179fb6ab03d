/*
 * Puts a unit's numbers into texts and its figure into the scene. The numbers go from ParametersOf
 * through ShowParameters to one text each, at once or as a count. The figures are copies of models
 * that the resource manager already holds, so loading must come first. Counts and fades both kill
 * the running tween before they start another.
 */
#include "unitdetail/UnitDisplay.h"

#include "assets/ResourceManager.h"
#include "core/units/Unit.h"
#include "engine/figure/Figure.h"
#include "ui/TweenEx.h"

namespace Tessmoor::Rix::UnitDetail {

// The order matters: ShowParameters puts entry i into texts[i], so the callers' texts must follow
// it.
Parameters ParametersOf(const Data::Unit& unit) {
  return {unit.GetMainPower(), unit.TotalHp(),   unit.TotalPatk(), unit.TotalPdef(),
          unit.TotalMatk(),    unit.TotalMdef(), unit.TotalAgi(),  unit.TotalMove()};
}

void SetNumber(Text& text, int32_t value) {
  KillTweens(text);
  text.SetText(std::to_string(value));
}

// Starts from the number the text shows now: with 150 on it and a value of 200, it counts from 150
// to 200. Text that doesn't begin with a number is read as 0.
Tween CountTo(Text& text, int32_t value, float seconds) {
  KillTweens(text);
  return TweenEx::DOTextInt(text, std::atoi(text.GetText().c_str()), value, seconds);
}

void ShowParameters(std::span<const Child<Text>, 8> texts, const Data::Unit& unit, float seconds) {
  const Parameters values = ParametersOf(unit);
  for (size_t i = 0; i < values.size(); ++i) {
    if (seconds > 0) {
      CountTo(*texts[i], values[i], seconds);
    } else {
      SetNumber(*texts[i], values[i]);
    }
  }
}

Figure* CopyCharaModel(int64_t mCharaId, Node& parent, float scale) {
  const Node* source = ResourceManager::Instance()->GetCharaModel(mCharaId);
  if (!source || !source->Get<Figure>()) return nullptr;
  Node& model = Node::Instantiate(*source, &parent);
  model.SetLayerBelow(parent.Layer());
  model.SetScale({scale, scale, 1});
  return model.Get<Figure>();
}

Figure* StageCharaModel(int64_t mCharaId, Node& parent, const std::string& name) {
  Figure* model = CopyCharaModel(mCharaId, parent, 75);
  if (!model) return nullptr;
  model->GetNode().SetName(name);
  model->SetMotion("idling", true);
  model->SetSorting("Front", 1);
  model->SetActive(true);
  return model;
}

void FadeModel(Ref<Figure> model, Color color, double seconds, Tween& fade) {
  fade.Kill();
  if (!model) return;
  // Reads the present colour, so a fade that cuts off another goes on from where the figure
  // stands.
  const auto colorOf = [](Figure& figure) { return figure.color.Get(); };
  fade = Animate(*model, colorOf, &Figure::SetColor, color, seconds).SetEase(Ease::Linear);
}

Node& CopyEffect(const Node* source, Node& parent) {
  Node& effect = source ? Node::Instantiate(*source, &parent) : Node::Make("Effect", &parent);
  effect.SetActive(false);
  effect.SetLayerBelow(parent.Layer());
  return effect;
}

}  // namespace Tessmoor::Rix::UnitDetail
