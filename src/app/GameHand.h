#pragma once
#include "engine/drive/Hand.h"

namespace Tessmoor::Rix {

/// A hand that knows the game's frame: the stack of screens, the overlay, dialogs and the back key's rest.
class GameHand : public Hand {
 public:
  GameHand();

  /// In place of all open screens, or over the present one. Both end when it has settled.
  void Open(const std::string& scene);
  void Push(const std::string& scene);
  /// The name of the present screen.
  static std::string Top();
  /// The pipeline's error dialog is shown.
  static bool HasError();
  /// Until the error dialog is at rest; then taps this button of it.
  void AnswerError(const std::string& caption = "閉じる");
  /// What takes all taps away from the player; "" for nothing.
  std::string Blocker() const;
  void Back() override;

 protected:
  std::string Busy() const override;
  bool IsAt(const std::string& scene) const override;
  void AfterFrame() override;

 private:
  int m_Windows = 0;       // a number that changes when one opens or closes
  int m_SinceWindows = 0;  // frames
};

}  // namespace Tessmoor::Rix
