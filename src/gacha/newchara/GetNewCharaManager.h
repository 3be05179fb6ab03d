#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::GetNewChara {

/// Introduces characters that the player has just met, one after another, over the screen that gave them. A tap goes
/// on.
class GetNewCharaManager : public SingletonComponent<GetNewCharaManager> {
 public:
  static constexpr float kFadeTime = 0.2f;

  GetNewCharaManager();
  void OnCreate() override;
  /// All three steps below, with the loading under the overlay.
  Task<> Introduce(std::vector<int64_t> mCharaId);

  void SetNewChara(std::vector<int64_t> mCharaId) { m_CharaList = std::move(mCharaId); }
  /// Loads their voices.
  Task<> Prepare();
  /// Nothing while it runs already.
  Task<> Play();
  bool IsPlay() const { return m_IsPlay; }
  void SetEnable(bool enable);

 private:
  enum class State { Init, Start, Finish };  // fading in, waiting for a tap, tapped

  void OnTap();
  Task<> ShowChara(int64_t mCharaId);
  Task<> ShowTalkWindow(int64_t mCharaId);

  Child<Canvas> m_Canvas{this, "Camera/Canvas"};
  Child<Image> m_CharaImg{this, "Camera/Canvas/CharaImg"};
  Child<ButtonExtension> m_TapBtn{this, "Camera/Canvas/TapBtn"};
  Child<CanvasGroup> m_TalkWindow{this, "Camera/Canvas/TalkWindowTop/TalkWindow"};
  Child<Text> m_Speaker{this, "Camera/Canvas/TalkWindowTop/TalkWindow/SpeakerWindow/Speaker"};
  Child<Text> m_Talk{this, "Camera/Canvas/TalkWindowTop/TalkWindow/Talk"};
  Child<Node> m_NextIcon{this, "Camera/Canvas/TalkWindowTop/TalkWindow/NextIcon"};
  Vec2 m_CharaPosition;  // before any character's own offset
  std::vector<int64_t> m_CharaList;
  bool m_IsPlay = false;
  State m_State = State::Init;
};

}  // namespace Tessmoor::Rix::GetNewChara
