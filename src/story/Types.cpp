#include "story/Types.h"

#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix {

void RegisterStoryTypes() { Types::Add<PlayStory::PlayStoryUtility>("PlayStory.PlayStoryUtility"); }

}  // namespace Tessmoor::Rix
