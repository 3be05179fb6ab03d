#pragma once

namespace Tessmoor::Rix {

namespace UI {
class ModalObject;
}

namespace Battle {

/// After a lost quest: a piece of advice, the way to the screen that it speaks of, and the way back. Nothing else
/// closes it.
class LoseTransitionModal : public Component {
 public:
  /// An advice, or a way back.
  struct Transition {
    std::string_view scene;  // empty: it has no button
    std::string_view btnName;
    int fontSize = 0;
    std::string_view advice;

    bool isBtnDisp() const { return !scene.empty(); }
  };

  void Init();
  void ShowDerived();
  /// By chance, but none that leads where the way back does.
  static const Transition& DrawAdvice(bool isAutoPlay, std::string_view backScene);

 private:
  Ref<UI::ModalObject> m_ModalObject;
};

}  // namespace Battle
}  // namespace Tessmoor::Rix
