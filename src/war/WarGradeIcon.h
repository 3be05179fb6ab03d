#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::War {

/// The badge of a grade in the clan war, or a text where there is none yet: "Prefabs/War/GradeIcon".
class WarGradeIcon : public Component {
 public:
  WarGradeIcon();
  Task<> SetGrade(int grade);

 private:
  Child<Image> m_GradeImage{this, "Image"};
  Child<Text> m_GradeNothingText{this, "Text"};
};

}  // namespace Tessmoor::Rix::War
