#pragma once
#include "engine/ui/Button.h"

namespace Tessmoor::Rix {

/// A character as at home, who says something when tapped.
class CharactorImage : public Component {  // sic
 public:
  CharactorImage();
  void OnCreate() override;
  /// Once.
  Task<> Setup(int64_t mCharaId);
  /// One of two voices by chance; the argument has no effect.
  Task<> PlayVoice(int no);

 private:
  Child<Image> m_CharaImage{this, ""};
  Child<Button> m_Button{this, ""};
  int64_t m_CharaId = 0;
};

}  // namespace Tessmoor::Rix
