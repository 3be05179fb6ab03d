#pragma once
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::CharaSelect {

/// One character on the ring of a carousel.
class CharaImageNode : public Component {
 public:
  static constexpr char kTemplate[] = "Prefabs/Common/UI/CharaSelect/CharaImageNode";

  void OnCreate() override { m_CharaImg->SetEnabled(false); }
  /// One whose picture can't be had counts as loaded too.
  void LoadCharaImage(int64_t id) { Start(Load(id)); }
  void SetImageColor(float rgb) { m_CharaImg->SetColor({rgb, rgb, rgb, 1}); }
  void SetImageScale(float scale) { GetNode().SetScale(scale); }
  void SetClickEnable(bool flg) { m_Atari->SetActive(flg); }
  void SetOnClick(std::function<void()> action) { m_Atari->onClick.Add(std::move(action)); }

  int idx = 0;
  int64_t mCharaId = 0;
  bool isLoadedCharaImg = false;
  float theta = 0;  // degrees; 0 is the front

 private:
  Task<> Load(int64_t id);

  Child<Image> m_CharaImg{this, ""};
  Child<ButtonExtension> m_Atari{this, "Atari"};
};

}  // namespace Tessmoor::Rix::CharaSelect
