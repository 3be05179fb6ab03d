#pragma once

namespace Tessmoor::Rix::Common {
class TouchScreen;
}

namespace Tessmoor::Rix::Battle {

/// The banners of victory and defeat, and the prompt to go on: the template "Prefabs/Battle/ResultEffect". It begins
/// switched off; `SetActive` shows it.
class ResultEffect : public Component {
 public:
  ResultEffect();
  void ShowWin();
  void ShowLose();
  void SetDispTouchScreen(bool disp);

 private:
  Child<Node> m_Win{this, "EffectTop/btl_clear"}, m_Lose{this, "EffectTop/btl_failed"};
  Child<Common::TouchScreen> m_TouchScreen{this, "TouchScreenTop/TouchScreen"};
};

}  // namespace Tessmoor::Rix::Battle
