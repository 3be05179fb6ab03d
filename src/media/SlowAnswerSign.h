#pragma once

namespace Tessmoor::Rix {

/// Stands on the overlay's canvas, and gives every wait for the server that gets noticeable its sign, also where the
/// overlay has none. When the server doesn't answer at all, it says so.
class SlowAnswerSign : public Component {
 public:
  static constexpr double kNoticeable = 1, kPatience = 8;  // seconds

  SlowAnswerSign();
  void OnFrame() override;

 private:
  void Show(const std::string& caption);

  Child<Node> m_Loading{this, "Loading"};
  Child<Text> m_Caption{this, "Loading/Caption"};
  std::optional<std::string> m_Usual;  // the caption of any other wait
  std::optional<double> m_Begins;      // since when it lasts
};

}  // namespace Tessmoor::Rix
