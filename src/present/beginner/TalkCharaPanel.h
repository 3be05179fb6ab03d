/*
 * A panel with a character's picture and balloon. It starts inactive through `Init`, and `Setup`
 * has to come before `Show`, which loads the picture of the stored id.
 */
#pragma once
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::BeginnerMission {

/// A character who says something.
class TalkCharaPanel : public Component {
 public:
  TalkCharaPanel();
  void Init() { SetActive(false); }
  void Setup(int64_t mCharaId, const std::string& name, const std::string& comment);
  void Show();
  Task<> ChangeChara(int64_t mCharaId, std::string name, std::string comment);

 private:
  Task<> Load(int64_t mCharaId);

  // The character wanted now; `Load` compares with it when its picture has arrived.
  int64_t m_MCharaId = 0;
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Image> m_CharaImage{this, "CharaMask/CharaImage"};
  Child<Text> m_Name{this, "Balloon/Name"};
  Child<Text> m_Comment{this, "Balloon/Comment"};
};

}  // namespace Tessmoor::Rix::BeginnerMission
