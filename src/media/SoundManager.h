#pragma once
#include <string>

#include "app/SingletonComponent.h"
#include "core/RixDef.h"

namespace Tessmoor::Rix {

/// Music, sound effects, jingles and voices.
class SoundManager : public SingletonComponent<SoundManager> {
 public:
  /// Plays an effect once; ends when it has fallen silent.
  Task<> PlaySe(std::string se);
  Task<> PreloadSe(std::vector<std::string> se) { return {}; }
  bool IsLoadSe(const std::string& se) const { return false; }
  Task<> PreloadVoice(int64_t mCharaId) { return {}; }
  Task<> PlayVoice(int64_t mCharaId, RixDef::Voice::VoiceList voice, bool isOverlap) { return {}; }
  void StopSeAll(bool isFade);
  void StopVoiceAll(bool isFade);
  void ChangeBGMVolume(float volume, bool isFade);
  void ChangeSeVolume(float volume);
  void ChangeVoiceVolume(float volume);
};

}  // namespace Tessmoor::Rix
