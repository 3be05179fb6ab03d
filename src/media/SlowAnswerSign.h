#pragma once

namespace Tessmoor::Rix {

/// Stands on the overlay's canvas, and says so when the player waits for a server that doesn't answer. A wait that has
/// no picture of its own would look like a game that has stopped.
class SlowAnswerSign : public Component {
 public:
  static constexpr double kPatience = 8;  // seconds

  SlowAnswerSign();
  void OnFrame() override;

 private:
  Child<Node> m_Loading{this, "Loading"};
  Child<Text> m_Caption{this, "Loading/Caption"};
  std::string m_Usual;             // the caption of any other wait
  std::optional<double> m_Begins;  // since when it lasts
};

}  // namespace Tessmoor::Rix
