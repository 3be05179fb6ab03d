#include "media/SoundManager.h"

namespace Tessmoor::Rix {

Task<> SoundManager::PlaySe(std::string se) { co_return; }
void SoundManager::StopSeAll(bool isFade) {}
void SoundManager::StopVoiceAll(bool isFade) {}
void SoundManager::ChangeBGMVolume(float volume, bool isFade) {}
void SoundManager::ChangeSeVolume(float volume) {}
void SoundManager::ChangeVoiceVolume(float volume) {}

}  // namespace Tessmoor::Rix
