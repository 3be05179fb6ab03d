#pragma once

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Archive {

struct History {
  std::string m_Year, m_Detail;
};

/// A line of a chronicle.
class HistoryTextNode : public Component {
 public:
  void SetYear(const std::string& year) { m_YearText->SetText("<" + year + ">"); }
  void SetDetail(const std::string& detail) { m_DetailText->SetText(detail); }

 private:
  Child<Text> m_YearText{this, "Year"}, m_DetailText{this, "Detail"};
};

/// A book's chronicle. It scrolls to its end by itself, again and again, and faster while its button is held.
class HistoryList : public Component {
 public:
  static constexpr float kBaseContentRextX = 1000;  // sic; a chronicle of this height passes in ten seconds
  static constexpr double kPause = 1, kFastSpeed = 5;

  HistoryList();
  void Init(Node& linePrefab);
  void Setup(const std::vector<History>& lines);
  /// Seconds for one pass.
  static float Duration(float height);

 private:
  Task<> Animation();
  void SetFastScroll(bool isFast);

  Child<ScrollView> m_ScrollRect{this, "ScrollView"};
  Child<Node> m_LastSpace{this, "ScrollView/Viewport/Content/LastSpace"};
  Child<ButtonExtension> m_Button{this, "FastScrollBtn"};
  Ref<Node> m_HistoryTextNodePrefab;
  Tween m_Tweener;
  bool m_FastScroll = false;
};

}  // namespace Tessmoor::Rix::Archive
