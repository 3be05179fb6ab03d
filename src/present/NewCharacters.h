#pragma once
#include "engine/Component.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

class ButtonExtension;

/// Introduces characters that the player has just met, one after another. A tap goes on.
class NewCharacters : public Component {
 public:
  NewCharacters();
  void OnCreate() override;
  /// Loads their voices.
  Task<> Prepare(std::vector<int64_t> mCharaIds);
  Task<> Play(std::vector<int64_t> mCharaIds);

 private:
  Child<Canvas> m_Canvas{this, ""};
  Child<Image> m_CharaImg{this, "CharaImg"};
  Child<ButtonExtension> m_TapBtn{this, "TapBtn"};
  Child<CanvasGroup> m_TalkWindow{this, "TalkWindow"};
  Child<Text> m_Speaker{this, "TalkWindow/Speaker"};
  Child<Text> m_Talk{this, "TalkWindow/Talk"};
  bool m_IsTapped = false;
};

}  // namespace Tessmoor::Rix
