/*
 * Declares a reusable board node that is told what to show and keeps nothing of the sphere but its
 * id. The setters return the node itself, so that the board can configure it in one chain ending
 * with Display. Selection and the opening effect are separate calls, made later and matched by the
 * id.
 */
#pragma once
#include "engine/anim/PlayedStates.h"

namespace Engine {
class Animator;
}
namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::UnitDetail {

/// One sphere on the board.
class SphereNode : public Component {
 public:
  static constexpr char kAnimationNameNotOpen[] = "not_open", kAnimationNameOpenable[] = "openable",
                        kAnimationNameOpened[] = "opened";

  SphereNode();
  void Init();
  // The comma operator makes the assignment first and then yields the node for the next call.
  SphereNode& SetSphereId(int32_t id) { return m_SphereId = id, *this; }
  SphereNode& SetSprite(const Sprite& sprite) { return m_SphereImage->SetSprite(sprite), *this; }
  SphereNode& SetEffectText(const std::string& text) { return m_EffectText->SetText(text), *this; }
  SphereNode& SetState(bool isRelease, bool compleateFlg, bool isRare);                        // sic
  SphereNode& EnalbeLockImage(bool enable) { return m_LockImage->SetEnabled(enable), *this; }  // sic
  SphereNode& SetPosition(Vec3 position) { return GetNode().SetLocalPosition(position), *this; }
  SphereNode& EnableButton(bool enable);
  SphereNode& SetButtonEvent(std::function<void()> action);
  void Display() { m_SphereImage->SetEnabled(true); }
  /// Marked when that is its own id.
  void EnableSelectAnimation(int32_t sphereId);
  Task<> PlaySphereSetEffect();

  int32_t SphereId() const { return m_SphereId; }

 private:
  Child<Image> m_SphereImage{this, ""}, m_LockImage{this, "LockImage"};
  Child<Text> m_EffectText{this, "Text"};
  Child<ButtonExtension> m_Btn{this, ""};
  Child<Animator> m_SphereAnimator{this, "SphereAnimation"}, m_SelectAnimator{this, "SelectSphere"},
      m_SetAnimator{this, "SphereSet"};
  // Names the same animator node as m_SphereAnimator and the three animations played on it.
  PlayedStates m_States{this, "SphereAnimation", {kAnimationNameNotOpen, kAnimationNameOpenable, kAnimationNameOpened}};
  // Stays 0 until SetSphereId; EnableSelectAnimation never marks a node with that id.
  int32_t m_SphereId = 0;
};

}  // namespace Tessmoor::Rix::UnitDetail
