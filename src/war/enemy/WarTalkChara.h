#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::War {

/// The region's character, who has a word for the player.
class WarTalkChara : public Component {
 public:
  static constexpr float kDefaultPosX = 0, kMoveRangeX = 10, kMoveDuration = 0.5f;

  WarTalkChara();
  Task<> Setup(int64_t mCharaId, int expressionId, std::string comment);
  void Show();

 private:
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Text> m_Comment{this, "TalkImage/Comment"};
  Child<Text> m_CharaName{this, "TalkImage/Name"};
  Child<Image> m_CharaImage{this, "Chara"};
  Child<Image> m_FaceImage{this, "Chara/FaceRoot/Face"};
};

}  // namespace Tessmoor::Rix::War
