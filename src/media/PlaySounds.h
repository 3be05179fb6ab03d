#pragma once
// Components by which a scene makes a sound without code, each time its node is switched on.
#include <string>

#include "engine/sound/SoundClip.h"

namespace Tessmoor::Rix {

class PlayBGM : public Component {
 public:
  Prop<std::shared_ptr<SoundClip>> m_Bgm{this, "bgm"};  // only its name counts
  Prop<float> m_Volume{this, "volume", 1.0f};           // a share of what the player has set
  void OnEnable() override;
};

class PlaySE : public Component {
 public:
  Prop<std::string> m_SePath{this, "se"};
  void OnEnable() override { Start(Play()); }

 private:
  Task<> Play();
};

class PlayVoice : public Component {
 public:
  Prop<int64_t> m_MCharaId{this, "chara", 0};
  Prop<std::string> m_VoiceName{this, "voice"};
  void OnEnable() override { Start(Play()); }

 private:
  Task<> Play();
};

}  // namespace Tessmoor::Rix
