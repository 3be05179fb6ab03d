/*
 * Runs an experience bar and its two labels through level-ups. SetParam must come first: it stores
 * the totals and turns them into start and end percentages. AddExp then fills the bar once for
 * each level gained and once more up to the end, while every tween step calls FollowBar to count
 * the labels along. lvUpNum is the number of level-ups still to play, and through Level it also
 * selects the range being counted.
 */
#include "ui/PointGaugeObject.h"

namespace Tessmoor::Rix {

PointGaugeObject::PointGaugeObject() = default;

static int RateOf(int64_t exp, int64_t begin, int64_t end) {
  // Whole percent, cut off: 150 between 100 and 300 gives 25. An empty range gives 0 instead of a
  // division by zero.
  return end == begin ? 0 : static_cast<int>(static_cast<float>(exp - begin) / static_cast<float>(end - begin) * 100);
}

void PointGaugeObject::SetParam(int64_t beforeExp, int64_t afterExp, int64_t beforeExpRangeMin, int _lvUpNum,
                                std::vector<int64_t> nextExpList, Text* nowExpText, Text* nextExpText) {
  m_BeforeExp = beforeExp;
  m_AfterExp = afterExp;
  m_BeforeExpRangeMin = beforeExpRangeMin;
  lvUpNum = _lvUpNum;
  m_NextExpList = std::move(nextExpList);
  m_NowExpText = nowExpText;
  m_NextExpText = nextExpText;
  const size_t levels = m_NextExpList.size();
  // The new level begins where the one before it ends: with {100, 300} that is 100, and with a
  // single entry it is the old level's own start.
  const int64_t lastBegin = levels > 1 ? m_NextExpList[levels - 2] : beforeExpRangeMin;
  // The list must not be empty: at() throws here otherwise.
  beforeExpRate = RateOf(beforeExp, beforeExpRangeMin, m_NextExpList.at(0));
  afterExpRate = RateOf(afterExp, lastBegin, m_NextExpList.back());
  ShowReached(beforeExp, m_NextExpList[0]);
}

size_t PointGaugeObject::Level() const {
  const int last = static_cast<int>(m_NextExpList.size()) - 1;
  // Counted from the end: with three entries and two level-ups left it is 0, then 1, then 2. The
  // clamp also covers lvUpNum at -1, which happens when Skip sets 0 during a filling and AddExp
  // then takes one off. Callers check for an empty list first.
  return static_cast<size_t>(std::clamp(last - lvUpNum, 0, last));
}

void PointGaugeObject::ShowReached(int64_t reached, int64_t end) const {
  if (m_NowExpText) m_NowExpText->SetText(std::to_string(reached));
  if (m_NextExpText) m_NextExpText->SetText(std::to_string(end - reached));
}

void PointGaugeObject::FollowBar() const {
  if (!HasLabels()) return;
  const size_t level = Level();
  const int64_t end = m_NextExpList[level], begin = level < 1 ? m_BeforeExpRangeMin : m_NextExpList[level - 1];
  const float scale = gaugeImage->GetNode().Scale().x;
  // Read back from the bar's scale: 0.5 between 100 and 300 shows 200 reached and 100 to go.
  ShowReached(static_cast<int64_t>(static_cast<float>(end - begin) * scale + static_cast<float>(begin)), end);
}

void PointGaugeObject::ShowEnd() const {
  // Writes the exact total, as the figures from FollowBar went through a rounded percentage and
  // floats.
  if (HasLabels()) ShowReached(m_AfterExp, m_NextExpList[Level()]);
}

float PointGaugeObject::Filling(float percent) const { return Clamp01(percent / maxValue); }

void PointGaugeObject::Jump(float percent) const { gaugeImage->GetNode().SetScale({Filling(percent), 1, 1}); }

void PointGaugeObject::AnimateBar() {
  // Lowered before the tween starts, or the wait in AddExp would end at once on the last filling's
  // flag.
  isCompleteAnimation = false;
  m_Filling = ScaleXTo(gaugeImage, Filling(value), speed).OnStep([this] { FollowBar(); }).OnComplete([this] {
    isCompleteAnimation = true;
  });
}

Task<> PointGaugeObject::AddExp(std::function<void()> onLevelUp, std::function<void()> onComplete) {
  // Without both labels an unchanged total still takes the other branch and animates.
  if (m_AfterExp == m_BeforeExp && m_NowExpText && m_NextExpText) {
    co_await Seconds(speed);
    isCompleteAnimation = true;
    co_await NextFrame();
  } else {
    value = static_cast<float>(beforeExpRate);
    Jump(value);
    while (lvUpNum >= 1) {
      value = 100;
      AnimateBar();
      co_await Until([this] { return isCompleteAnimation; });
      value = 0;
      // Lowered before onLevelUp, so that the callback finds the number of level-ups that remain.
      --lvUpNum;
      Jump(value);
      if (onLevelUp) onLevelUp();
    }
    value = static_cast<float>(afterExpRate);
    AnimateBar();
    co_await Until([this] { return isCompleteAnimation; });
  }
  ShowEnd();
  if (onComplete) onComplete();
}

void PointGaugeObject::Skip() {
  // Comes before ShowEnd, which then counts by the last level's end; it also stops AddExp from
  // starting further full fillings.
  lvUpNum = 0;
  value = static_cast<float>(afterExpRate);
  Jump(value);
  ShowEnd();
}

void PointGaugeObject::UpdateItem() {
  Jump(static_cast<float>(beforeExpRate));
  if (!m_NextExpList.empty() && m_NextExpText) {
    m_NextExpText->SetText(std::to_string(m_NextExpList[0] - m_BeforeExp));
  }
}

}  // namespace Tessmoor::Rix
