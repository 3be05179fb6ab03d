#include "media/Types.h"

#include "assets/BackgroundManager.h"
#include "media/PlaySounds.h"

namespace Tessmoor::Rix {

void RegisterMediaTypes() {
  Types::Add<BackgroundObject>("BackgroundObject");
  Types::Add<PlayBGM>("PlayBGM");
  Types::Add<PlaySE>("PlaySE");
  Types::Add<PlayVoice>("PlayVoice");
}

}  // namespace Tessmoor::Rix
