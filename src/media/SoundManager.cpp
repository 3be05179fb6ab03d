#include "media/SoundManager.h"

namespace Tessmoor::Rix {

Task<> SoundManager::PlaySe(std::string se) { co_return; }
void SoundManager::StopSeAll(bool isFade) {}
void SoundManager::StopVoiceAll(bool isFade) {}

}  // namespace Tessmoor::Rix
