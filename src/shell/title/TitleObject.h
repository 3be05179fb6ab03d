#pragma once
#include <functional>

#include "engine/anim/Animator.h"
#include "engine/anim/PlayedStates.h"
#include "engine/ui/Graphic.h"
#include "ui/ButtonExtension.h"

namespace Engine {
class Canvas;
}

namespace Tessmoor::Rix {

/// What the player sees and taps of the title. A tap anywhere is the way into the game.
class TitleObject : public Component {
 public:
  TitleObject();
  void Init();
  void Setup();
  /// Plays the title's picture; then the title can be tapped.
  Task<> StartTitleAnimation();
  /// After another screen lay over it.
  void Reload();
  void SetFooterEnable(bool enable);

 private:
  static constexpr char kIntroState[] = "TitleAnimation", kLoopState[] = "TitleAnimation_loop";

  Task<> OnTouch();
  /// Calls back when a maintenance is on, and shows its notice. False when nobody could tell: the player has seen the
  /// error then.
  Task<bool> isMaintenance(std::function<void(bool)> callback);

  Child<Animator> m_TitleEffectAnimator{this, "TitleEffect/TitleAnimation"};
  PlayedStates m_TitleStates{this, "TitleEffect/TitleAnimation", {kIntroState, kLoopState}};
  Child<Image> m_TouchImage{this, "TouchImage"};
  Child<ButtonExtension> m_TouchBtn{this, "TouchButton"};
  Child<Canvas> m_FooterMenuCanvas{this, "FooterMenu"};
  Child<CanvasGroup> m_FooterMenuCanvasGroup{this, "FooterMenu"};
  Child<ButtonExtension> m_MenuBtn{this, "FooterMenu/MenuButton"};
  Child<ButtonExtension> m_HandoverBtn{this, "FooterMenu/HandoverButton"};
  Child<Text> m_PlayerIdText{this, "PlayerIdText"};
  Child<Text> m_VersionText{this, "VersionText"};
  TaskHandle m_Touching;
};

}  // namespace Tessmoor::Rix
