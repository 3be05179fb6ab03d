#pragma once
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// An experience gauge that fills, empties and fills again through any number of level-ups, while two labels count what
/// is reached and what is still needed.
class PointGaugeObject : public Component {
 public:
  PointGaugeObject();
  Prop<float> speed{this, "speed", 0.5f};  // seconds for one filling, and the pause when nothing changes

  /// `nextExpList`: the totals at which the old level and the following ones end; the last one ends the new level.
  void SetParam(int64_t beforeExp, int64_t afterExp, int64_t beforeExpRangeMin, int lvUpNum,
                std::vector<int64_t> nextExpList, Text* nowExpText, Text* nextExpText);
  Task<> AddExp(std::function<void()> onLevelUp = nullptr, std::function<void()> onComplete = nullptr);
  /// To the end at once. A running `AddExp` goes on.
  void Skip();
  /// The filling under way jumps to its end.
  void SetForceComplete() { m_Filling.Complete(); }
  void UpdateItem();
  void ResetItem() { Jump(value); }

  int LvUpNum() const { return lvUpNum; }
  void SetLvUpNum(int n) { lvUpNum = n; }
  int BeforeExpRate() const { return beforeExpRate; }
  void SetBeforeExpRate(int rate) { beforeExpRate = rate; }
  int AfterExpRate() const { return afterExpRate; }
  void SetAfterExpRate(int rate) { afterExpRate = rate; }
  bool IsCompleteAnimation() const { return isCompleteAnimation; }

  float value = 0;  // percent
  Prop<float> maxValue{this, "maxValue", 100.0f};

 private:
  void AnimateBar();
  void Jump(float percent) const;
  /// Experience beyond the table of levels fills no more than the whole bar.
  float Filling(float percent) const;
  bool HasLabels() const { return !m_NextExpList.empty() && m_NowExpText && m_NextExpText; }
  size_t Level() const;  // its end in `m_NextExpList`
  void ShowReached(int64_t reached, int64_t end) const;
  void FollowBar() const;
  void ShowEnd() const;

  Child<Image> gaugeImage{this, "GaugeImage"};  // its horizontal scale is the filling
  int lvUpNum = 0, beforeExpRate = 0, afterExpRate = 0;
  int64_t m_BeforeExp = 0, m_AfterExp = 0, m_BeforeExpRangeMin = 0;
  std::vector<int64_t> m_NextExpList;
  Ref<Text> m_NowExpText, m_NextExpText;
  Tween m_Filling;
  bool isCompleteAnimation = false;
};

}  // namespace Tessmoor::Rix
