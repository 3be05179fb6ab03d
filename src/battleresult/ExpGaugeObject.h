#pragma once

namespace Tessmoor::Rix {

/// An experience gauge that fills level by level. Its fill is the width scale of "GaugeImage".
/// It is set up with the three percentages, or with `SetParam`, which also lets two texts count along.
class ExpGaugeObject : public Component {
 public:
  using Action = std::function<void()>;

  ExpGaugeObject();

  /// `nextExpList` has the totals at which the levels end, from the level before to the level after.
  void SetParam(int64_t beforeExp, int64_t afterExp, int64_t beforeExpRangeMin, int lvUpNum,
                std::vector<int64_t> nextExpList, Text* nowExpText, Text* nextExpText);
  /// Shows the state before.
  void UpdateItem();
  void ResetItem() { gaugeImage->GetNode().SetScale({value / maxValue, 1, 1}); }
  /// One segment for each level, and one more. Both callbacks may be none.
  Task<> AddExp(Action onLevelUp, Action onComplete);
  /// Ends the running segment; the next ones play as usual.
  void SetForceComplete() { m_Segment.Complete(); }
  void Skip();
  bool IsCompleteAnimation() const { return isCompleteAnimation; }

  int LvUpNum = 0;  // still to cross
  int BeforeExpRate = 0, AfterExpRate = 0;

 private:
  Task<> AnimateBar(float to);
  bool HasTexts() const { return !m_NextExpList.empty() && m_NowExpText && m_NextExpText; }
  size_t LevelIndex() const;
  int64_t getRangeMax() const { return m_NextExpList[LevelIndex()]; }
  int64_t getRangeMin() const { return LevelIndex() < 1 ? m_BeforeExpRangeMin : m_NextExpList[LevelIndex() - 1]; }
  void WriteExp(int64_t now, int64_t next);
  void updateExpText();
  void completeExpText();

  Child<Image> gaugeImage{this, "GaugeImage"};
  Prop<float> maxValue{this, "maxValue", 100.0f};
  Prop<float> speed{this, "speed", 0.5f};  // seconds of a segment
  float value = 0;
  bool isCompleteAnimation = false;
  Tween m_Segment;
  int64_t m_BeforeExp = 0, m_AfterExp = 0, m_BeforeExpRangeMin = 0;
  std::vector<int64_t> m_NextExpList;
  Ref<Text> m_NowExpText, m_NextExpText;
};

}  // namespace Tessmoor::Rix
