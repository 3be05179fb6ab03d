/*
 * Declares a badge whose entrance, once played, reports back to whoever started it.
 */
#pragma once
#include "engine/anim/Animator.h"
#include "engine/anim/Cue.h"

namespace Tessmoor::Rix::War {

/// A grade's badge that makes an entrance: "Prefabs/War/ResultGradeIcon".
class WarResultGradeIcon : public Component {
 public:
  WarResultGradeIcon();
  Task<> Setup(int grade);
  void In(bool isLvUp, std::function<void()> endAction);
  void OnInEnd();

 private:
  Child<Image> m_GradeImage{this, "Grade"};
  Child<Animator> m_Animator{this, ""};
  // Both entrance states are listed, so OnInEnd serves In whichever of them isLvUp has chosen.
  Cue m_End{this, "OnInEnd", &WarResultGradeIcon::OnInEnd, {"In", "In_LvUp"}};
  std::function<void()> m_EndAction;
};

}  // namespace Tessmoor::Rix::War
