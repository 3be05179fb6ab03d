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
};

}  // namespace Tessmoor::Rix
