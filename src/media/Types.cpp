/*
 * Enters the media components in Types, each under a string equal to its class name. MovieUtility,
 * which has static functions only, isn't among them.
 */
#include "media/Types.h"

#include "media/LoadingIndicator.h"
#include "media/LoadingManager.h"
#include "media/PlaySounds.h"
#include "media/SlowAnswerSign.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix {

void RegisterMediaTypes() {
  Types::Add<LoadingIndicator>("LoadingIndicator");
  Types::Add<LoadingManager>("LoadingManager");
  Types::Add<PlayBGM>("PlayBGM");
  Types::Add<PlaySE>("PlaySE");
  Types::Add<PlayVoice>("PlayVoice");
  Types::Add<SlowAnswerSign>("SlowAnswerSign");
  Types::Add<SoundManager>("SoundManager");
}

}  // namespace Tessmoor::Rix
