/*
 * Drives one panel of stats: it is filled for a unit, shown, and then counted up to the values of
 * another. SetStatus has to come first, because SetEffect picks the title text by m_Type and the
 * animation counts from the stored m_PlayerUnit. Effect copies are kept by the text they belong
 * to, which is how ParamAnimation finds the one to switch on.
 */
#include "unitdetail/result/UnitStatusObject.h"

#include "core/player/PlayerUnit.h"
#include "media/SoundManager.h"
#include "ui/TweenEx.h"
#include "unitdetail/UnitDisplay.h"

namespace Tessmoor::Rix::Unit {

using UnitDetail::SetNumber;

constexpr float kCount = 0.2f, kStep = 0.18f;
constexpr float kDiffFromX = 160;

// `index` is that of m_Stats: 0 (Hp) reads entry 1 and 6 (Move) reads entry 7.
static int32_t StatOf(const Data::PlayerUnit& unit, size_t index) {
  return UnitDetail::ParametersOf(unit)[index + 1];  // the power comes first
}

UnitStatusObject::UnitStatusObject() = default;

void UnitStatusObject::Init(bool isDiff) {
  m_IsDiff = isDiff;
  m_Canvas->SetEnabled(false);
  m_CanvasGroup->alpha = 0;
  m_LvObj->SetActive(false);
  m_ClassName->SetActive(false);
  for (const Child<Text>& stat : m_Stats) {
    // The Diff child is optional; a stat without one is passed over.
    if (Node* diff = stat->Find("Diff")) diff->SetActive(false);
  }
  SoundManager& sound = *SoundManager::Instance();
  sound.Start(sound.PreloadSe({kParamUpSe}));
}

void UnitStatusObject::SetStatus(Type type, UnitPtr playerUnit, bool transparent) {
  m_Type = type;
  m_PlayerUnit = playerUnit;
  m_LvObj->SetActive(type == Type::Evolve);
  SetNumber(*m_LvNow, playerUnit->lv);
  SetNumber(*m_LvMax, playerUnit->GetMaxLv());
  m_ClassName->SetActive(type == Type::ClassChange);
  m_ClassName->SetText(playerUnit->className);
  for (size_t i = 0; i < std::size(m_Stats); ++i) {
    SetNumber(*m_Stats[i], StatOf(*playerUnit, i));
    // Only the alpha goes; the text stays active, and its turn in PlayStatusUpAnimation brings it
    // back.
    if (transparent) FadeTo(*m_Stats[i], 0, 0.02);
  }
}

void UnitStatusObject::SetEffect(const Node* nameEffect, const Node* paramEffect) {
  // Empties the map before destroying the old copies, so that a repeated call doesn't pile effects
  // up on the texts.
  for (const auto& [text, effect] : std::exchange(m_EffectDic, {})) Node::Destroy(effect.Get());
  AddEffect(m_Type == Type::ClassChange ? *m_ClassName : *m_LvMax, nameEffect);
  for (const Child<Text>& stat : m_Stats) AddEffect(*stat, paramEffect);
}

void UnitStatusObject::AddEffect(Text& text, const Node* effect) {
  m_EffectDic[&text] = &UnitDetail::CopyEffect(effect, text.GetNode());
}

void UnitStatusObject::Show() {
  m_Canvas->SetEnabled(true);
  FadeTo(*m_CanvasGroup, 1, 0.2);
}

Task<> UnitStatusObject::PlayStatusUpAnimation(UnitPtr afterPlayerUnit) {
  if (m_Type == Type::Evolve) {
    ParamAnimation(*m_LvMax, m_PlayerUnit->GetMaxLv(), afterPlayerUnit->GetMaxLv(), nullptr);
    co_await Seconds(0.12);
  } else {
    m_ClassName->SetText(afterPlayerUnit->className);
    ColorTo(*m_ClassName, kUpColor, kCount);
    // A name can't be counted, so this branch starts the sound that ParamAnimation would have
    // played.
    Start(SoundManager::Instance()->PlaySe(kParamUpSe));
    co_await Seconds(kStep);
  }
  for (size_t i = 0; i < std::size(m_Stats); ++i) {
    Text& stat = *m_Stats[i];
    const int32_t before = StatOf(*m_PlayerUnit, i), after = StatOf(*afterPlayerUnit, i);
    // An unchanged stat just fades in, without sound or effect, but still takes its step in the
    // rhythm.
    if (before == after) {
      FadeTo(stat, 1, 0.1);
    } else {
      ParamAnimation(stat, before, after, m_IsDiff ? stat.Find("Diff") : nullptr);
    }
    co_await Seconds(kStep);
  }
}

void UnitStatusObject::ParamAnimation(Text& text, int32_t before, int32_t after, Node* diff) {
  if (const auto effect = m_EffectDic.find(&text); effect != m_EffectDic.end()) effect->second->SetActive(true);
  Start(SoundManager::Instance()->PlaySe(kParamUpSe));
  TweenEx::DOTextInt(text, before, after, kCount).SetEase(Ease::Linear);
  ColorTo(text, kUpColor, kCount);  // which also fades it in
  if (!diff) return;
  diff->SetActive(true);
  LocalMoveXTo(diff, kDiffFromX, kCount).From().SetEase(Ease::Linear);
  Text& diffText = *Ref<Text>(diff->Find<Text>("Text"));
  const int32_t change = after - before;
  // Counts without a plus sign and adds it at the end: 120 to 150 runs from 0 to 30 and finishes
  // as "+30", while 150 to 120 finishes as "-30".
  TweenEx::DOTextInt(diffText, 0, change, kCount).SetEase(Ease::Linear).OnComplete([&diffText, change] {
    diffText.SetText(Fill(change < 0 ? "-{0}" : "+{0}", std::abs(change)));
  });
}

}  // namespace Tessmoor::Rix::Unit
