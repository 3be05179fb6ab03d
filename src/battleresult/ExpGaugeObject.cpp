/*
 * Runs the experience bar through each level gained and, if texts were given, counts the numbers
 * along with it. LvUpNum is the state that ties it together: AddExp fills the bar once for each
 * level left, counts down, and at last runs to AfterExpRate. Skip jumps to that end state.
 */
#include "battleresult/ExpGaugeObject.h"

namespace Tessmoor::Rix {

ExpGaugeObject::ExpGaugeObject() = default;

// Truncates: 150 between 100 and 300 gives 25. An empty range gives 0 instead of dividing by zero.
static int Percent(int64_t exp, int64_t from, int64_t to) {
  return to == from ? 0 : int(float(exp - from) / float(to - from) * 100);
}

// `nextExpList` holds the upper bound of each level passed through and must not be empty, or at(0)
// throws. With a minimum of 100, bounds 300, 600 and 1000, and exp going from 200 to 700, the
// rates are 50 and 25.
void ExpGaugeObject::SetParam(int64_t beforeExp, int64_t afterExp, int64_t beforeExpRangeMin, int lvUpNum,
                              std::vector<int64_t> nextExpList, Text* nowExpText, Text* nextExpText) {
  const size_t count = nextExpList.size();
  BeforeExpRate = Percent(beforeExp, beforeExpRangeMin, nextExpList.at(0));
  AfterExpRate = Percent(afterExp, count > 1 ? nextExpList[count - 2] : beforeExpRangeMin, nextExpList.back());
  LvUpNum = lvUpNum;
  m_BeforeExp = beforeExp;
  m_AfterExp = afterExp;
  m_BeforeExpRangeMin = beforeExpRangeMin;
  m_NextExpList = std::move(nextExpList);
  m_NowExpText = nowExpText;
  m_NextExpText = nextExpText;
  if (HasTexts()) WriteExp(beforeExp, m_NextExpList[0]);
}

void ExpGaugeObject::UpdateItem() {
  value = float(BeforeExpRate);
  ResetItem();
  if (!m_NextExpList.empty() && m_NextExpText) m_NextExpText->SetText(std::to_string(m_NextExpList[0] - m_BeforeExp));
}

Task<> ExpGaugeObject::AddExp(Action onLevelUp, Action onComplete) {
  // Equal values mean no gain only when SetParam has set them, which the texts show.
  if (m_AfterExp == m_BeforeExp && HasTexts()) {
    co_await Seconds(speed);
    isCompleteAnimation = true;
  } else {
    value = float(BeforeExpRate);
    ResetItem();
    while (LvUpNum > 0) {
      co_await AnimateBar(100);
      value = 0;
      --LvUpNum;
      ResetItem();
      if (onLevelUp) onLevelUp();
    }
    co_await AnimateBar(float(AfterExpRate));
  }
  completeExpText();
  if (onComplete) onComplete();
}

Task<> ExpGaugeObject::AnimateBar(float to) {
  value = to;
  // Must be cleared before the wait below, which would otherwise end at once on the previous bar's
  // result.
  isCompleteAnimation = false;
  m_Segment = ScaleXTo(gaugeImage, value / maxValue, speed).OnStep([this] { updateExpText(); }).OnComplete([this] {
    isCompleteAnimation = true;
  });
  co_await Until([this] { return isCompleteAnimation; });
}

void ExpGaugeObject::Skip() {
  LvUpNum = 0;
  value = float(AfterExpRate);
  ResetItem();
  completeExpText();
}

// Moves up as LvUpNum counts down: with three bounds, 2 gives index 0, 1 gives 1 and 0 gives 2.
size_t ExpGaugeObject::LevelIndex() const {
  const int last = int(m_NextExpList.size()) - 1;
  return size_t(std::clamp(last - LvUpNum, 0, last));
}

void ExpGaugeObject::WriteExp(int64_t now, int64_t next) {
  m_NowExpText->SetText(std::to_string(now));
  m_NextExpText->SetText(std::to_string(next - now));
}

void ExpGaugeObject::updateExpText() {
  if (!HasTexts()) return;
  const float fill = gaugeImage->GetNode().Scale().x;
  WriteExp(int32_t(float(getRangeMax() - getRangeMin()) * fill + float(getRangeMin())), getRangeMax());
}

void ExpGaugeObject::completeExpText() {
  if (HasTexts()) WriteExp(m_AfterExp, getRangeMax());
}

}  // namespace Tessmoor::Rix
