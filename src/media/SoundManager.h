#pragma once
#include <string>

#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Music, sound effects, jingles and voices.
class SoundManager : public SingletonComponent<SoundManager> {
 public:
  /// Plays an effect once; ends when it has fallen silent.
  Task<> PlaySe(std::string se);
  void StopSeAll(bool isFade);
  void StopVoiceAll(bool isFade);
  void ChangeBGMVolume(float volume, bool isFade);
  void ChangeSeVolume(float volume);
  void ChangeVoiceVolume(float volume);
};

}  // namespace Tessmoor::Rix
