#pragma once
#include "assets/CharaResourceManager.h"
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// The guide at the side of a page, who speaks when shown and when tapped.
class PageCharaObject : public Component {
 public:
  enum class PageCharaType { Archive, QuestInfinite, Exchange, Event };
  static constexpr float kDefaultPosX = -710, kMoveRangeX = 10, kMoveDuration = 0.5f;

  void OnCreate() override { m_CharaImage->SetEnabled(false); }
  /// Loads the picture and the voices.
  Task<> Setup(PageCharaType type);
  void Show();
  void Hide();
  /// 0: any but the last one.
  Task<> PlayVoice(int no);
  void StopVoice();
  int VoiceNo() const { return m_VoiceNo; }

 private:
  struct ResourceInfo {
    int64_t mCharaId;
    PageCharaKind image;
    int voiceNum;
  };
  static const ResourceInfo& InfoOf(PageCharaType type);

  Child<Image> m_CharaImage{this, ""};
  int m_VoiceNo = 0;
  int m_VoiceNum = 0;
  PageCharaType m_PageCharaType = PageCharaType::Archive;
  std::vector<Tween> m_Tweens;
  bool m_IsListening = false;
};

}  // namespace Tessmoor::Rix
