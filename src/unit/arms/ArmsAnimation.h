/*
 * Declares a component that holds two effects and one flag for both. The start calls share Play,
 * which raises the flag before it shows an effect and lowers it after hiding it.
 */
#pragma once

namespace Engine {
class Animator;
}

namespace Tessmoor::Rix::UI::Arms {

/// What plays over the arms' dialog when they have grown.
class ArmsAnimation : public Component {
 public:
  ArmsAnimation();
  void Init();
  Task<> StartLvUpAnimation();
  Task<> StartEvolveAnimation();
  bool IsAnimation() const { return m_IsAnimation; }

 private:
  Animator* CreateEffect(std::string_view name, Vec2 position);
  void SetPlaying(bool isPlaying);
  Task<> Play(Ref<Animator> effect);

  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Ref<Animator> m_LvUpAnimation, m_EvolveAnimation;
  bool m_IsAnimation = false;
};

}  // namespace Tessmoor::Rix::UI::Arms
