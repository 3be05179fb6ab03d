/*
 * Plays one announcement as a chain of tweens and waits. `Play` makes a label for each text from a
 * hidden template, lets the icon float in with the first, passes from label to label while the
 * icon stays, and lets the icon leave with the last. `Flight` holds the heights for the chosen
 * direction and starts the tweens without waiting for them. `Play` therefore has to keep the time,
 * and it destroys the labels once they have faded.
 */
#include "battle/presentation/IconEffect.h"

#include "base/FixedMap.h"
#include "battle/model/BattleException.h"
#include "battle/ui/UnitStatusIcon.h"

namespace Tessmoor::Rix::Battle {
namespace {

using IconEffectKind::MoveKind;
using IconEffectKind::TextKind;

// Things rest at 130 and travel 60 on either side. `Up` goes from 70 over 130 to 190, `Down` from
// 190 over 130 to 70.
constexpr float kBasePosY = 130, kMoveY = 60;
constexpr float kTextPosXWithIcon = -20;
// `kDispTime` must not be shorter than `kFadeTime`: a label is sent out `kDispTime` after its way
// in at the earliest, and a way in that still ran would pull against the way out.
constexpr float kFadeTime = 0.1f, kDispTime = 0.2f;
// The way in is fast at first and settles, the way out starts slowly and speeds up, so the label
// seems to linger at the resting height.
constexpr Ease kFadeInEase = Ease::OutQuint, kFadeOutEase = Ease::InQuint;

// A new kind needs a row here and a size raised by one, or `LabelOf` reports it as an error.
// Labels aren't unique: `GiveDamageUp` and `ReceiveDamageUp` read the same, so a text can't be
// turned back into its kind.
constexpr FixedMap<TextKind, std::string_view, 54> kTextTable{{{TextKind::HpUp, "HP上昇"},
                                                               {TextKind::PatkUp, "物攻上昇"},
                                                               {TextKind::PdefUp, "物防上昇"},
                                                               {TextKind::MatkUp, "魔攻上昇"},
                                                               {TextKind::MdefUp, "魔防上昇"},
                                                               {TextKind::AgiUp, "速さ上昇"},
                                                               {TextKind::MoveUp, "移動上昇"},
                                                               {TextKind::HealUp, "回復量上昇"},
                                                               {TextKind::Reflect, "反射"},
                                                               {TextKind::Avoid, "回避"},
                                                               {TextKind::Regene, "リジェネ"},
                                                               {TextKind::Maregene, "マリジェネ"},
                                                               {TextKind::Surehit, "必中"},
                                                               {TextKind::PatkBarrier, "物攻バリア"},
                                                               {TextKind::MatkBarrier, "魔攻バリア"},
                                                               {TextKind::DebuffBarrier, "デバフバリア"},
                                                               {TextKind::MapEffectUp, "地形効果上昇"},
                                                               {TextKind::GiveDamageUp, "ダメージ上昇"},
                                                               {TextKind::ReceiveDamageDown, "ダメージ減少"},
                                                               {TextKind::HpDown, "HP減少"},
                                                               {TextKind::PatkDown, "物攻減少"},
                                                               {TextKind::PdefDown, "物防減少"},
                                                               {TextKind::MatkDown, "魔攻減少"},
                                                               {TextKind::MdefDown, "魔防減少"},
                                                               {TextKind::AgiDown, "速さ減少"},
                                                               {TextKind::HealDown, "回復量減少"},
                                                               {TextKind::MapEffectDown, "地形効果減少"},
                                                               {TextKind::ReceiveDamageUp, "ダメージ上昇"},
                                                               {TextKind::Silent, "沈黙"},
                                                               {TextKind::Stone, "石化"},
                                                               {TextKind::Sleep, "眠り"},
                                                               {TextKind::Numb, "麻痺"},
                                                               {TextKind::Poison, "毒"},
                                                               {TextKind::DeadlyPoison, "猛毒"},
                                                               {TextKind::Stun, "気絶"},
                                                               {TextKind::Cursed, "呪い"},
                                                               {TextKind::Bleed, "出血"},
                                                               {TextKind::DeadlyInjury, "大怪我"},
                                                               {TextKind::Doom, "死の宣告"},
                                                               {TextKind::InfernoMark, "奈落"},
                                                               {TextKind::CharmPdamage, "起爆札（物攻）"},
                                                               {TextKind::CharmMdamage, "起爆札（魔攻）"},
                                                               {TextKind::PhoenixMark, "不死鳥の紋章"},
                                                               {TextKind::DebuffRateUp, "アドプロネ"},
                                                               {TextKind::InvalidateAutoSkill, "オートスキル無効"},
                                                               {TextKind::MapEffectDamage, "ダメージ床"},
                                                               {TextKind::MapEffectHeal, "回復床"},
                                                               {TextKind::Heal, "HP回復"},
                                                               {TextKind::Revive, "蘇生"},
                                                               {TextKind::DecreaseRecast, "リキャスト減少"},
                                                               {TextKind::IncreaseRecast, "リキャスト増加"},
                                                               {TextKind::DecreaseWait, "ウェイト減少"},
                                                               {TextKind::GiveEventUp, "確率上昇"},
                                                               {TextKind::Hidden, "隠れる"}}};

/// The heights from which something floats in, and to which it floats out.
struct Flight {
  float startY = 0, endY = 0;

  // With `None` both heights are the resting height, so things fade without moving. A value
  // outside the three cases is reported, and the zero heights after that matter only if `Throw`
  // returns.
  static Flight Of(MoveKind moveKind) {
    switch (moveKind) {
      case MoveKind::None:
        return {kBasePosY, kBasePosY};
      case MoveKind::Up:
        return {kBasePosY - kMoveY, kBasePosY + kMoveY};
      case MoveKind::Down:
        return {kBasePosY + kMoveY, kBasePosY - kMoveY};
    }
    BattleException::Throw("m_MoveKind(={0}) is error", moveKind);
    return {};
  }
  // Sets the starting height at once but not the alpha: `fading` has to be at 0 already, or
  // nothing would be seen to fade. `MakeLabels` sees to that for labels, `SetVisible(false)` for
  // the icon. `fading` is the canvas group for the icon and the text itself for a label.
  void In(Node& node, auto& fading) const {
    node.SetPosition({node.Position().x, startY});
    MoveYTo(node, kBasePosY, kFadeTime).SetEase(kFadeInEase);
    FadeTo(fading, 1, kFadeTime).SetEase(kFadeInEase);
  }
  // Goes on from the present height and alpha. It returns at once, so the node has to live for
  // another `kFadeTime`.
  void Out(Node& node, auto& fading) const {
    MoveYTo(node, endY, kFadeTime).SetEase(kFadeOutEase);
    FadeTo(fading, 0, kFadeTime).SetEase(kFadeOutEase);
  }
};

}  // namespace

IconEffect::IconEffect() = default;

// The view points into the constant table and stays valid.
std::string_view IconEffect::LabelOf(TextKind textKind) {
  const std::string_view* label = kTextTable.Find(textKind);
  if (!label) BattleException::Throw("kTextTable.ContainsKey (textKind(={0})) is false", textKind);
  return label ? *label : "";
}

// Gives at least one label, blank if there are no kinds, so that `Play` can use the first and the
// last without a check.
std::vector<Ref<Text>> IconEffect::MakeLabels(const std::vector<TextKind>& textKinds, bool withIcon) {
  // Beside an icon the text starts at a fixed place and runs to the right. Alone it is centred,
  // and its parent moves left by half the template's width: a width of 200 gives -100.
  m_TextTop->SetPosition({withIcon ? kTextPosXWithIcon : -m_TextBase->GetNode().Size().x / 2, 0});
  std::vector<Ref<Text>> labels;
  for (size_t i = 0; i < std::max<size_t>(textKinds.size(), 1); ++i) {
    Node& node = Node::Instantiate(m_TextBase->GetNode(), m_TextTop);
    node.SetName(Fill("Text{0}", i));
    Text& label = *node.Get<Text>();
    label.SetText(std::string(textKinds.empty() ? "" : LabelOf(textKinds[i])));
    label.align = withIcon ? TextAlign::MiddleLeft : TextAlign::MiddleCenter;
    // All labels are made in advance, so each has to stay unseen until its turn.
    label.SetAlpha(0);
    labels.emplace_back(&label);
  }
  return labels;
}

// One label takes 0.1 s to come in, 0.2 s to stay and 0.1 s to go, 0.4 s together. Each further
// label adds 0.2 s and a frame, so three take about 0.8 s and two frames.
Task<> IconEffect::Play(MoveKind moveKind, EventId id, int32_t turn, std::vector<TextKind> textKinds) {
  m_Icon->ReflectIcon(id, turn);
  const std::vector<Ref<Text>> labels = MakeLabels(textKinds, id != EventId::None);
  const Flight flight = Flight::Of(moveKind);

  // The group may still be opaque from an earlier use; the fade in needs it at 0.
  SetVisible(false);
  flight.In(*m_IconTop, *m_AlphaGroup);
  flight.In(labels[0]->GetNode(), *labels[0]);
  co_await Seconds(kFadeTime + kDispTime);
  // The next label comes in while the one before goes out. The icon and the group are left alone
  // here, so they stay through the whole series.
  for (size_t i = 1; i < labels.size(); ++i) {
    flight.In(labels[i]->GetNode(), *labels[i]);
    flight.Out(labels[i - 1]->GetNode(), *labels[i - 1]);
    co_await NextFrame();
    co_await Seconds(kDispTime);
  }
  flight.Out(*m_IconTop, *m_AlphaGroup);
  flight.Out(labels.back()->GetNode(), *labels.back());
  // The way out has to end before its nodes are destroyed. Only the copies go; `m_TextBase`
  // remains for the next call.
  co_await Seconds(kFadeTime);
  for (const Ref<Text>& label : labels) Node::Destroy(&label->GetNode());
}

}  // namespace Tessmoor::Rix::Battle
