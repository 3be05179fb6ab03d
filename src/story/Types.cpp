/*
 * Enters the story components into the type registry under string names, all in one call that
 * keeps no state of its own. The names are written out apart from the C++ identifiers, so renaming
 * a class leaves its registered name unchanged until the string is edited too.
 */
#include "story/Types.h"

#include "story/ArchiveStoryFinishMenu.h"
#include "story/BackgroundManager.h"
#include "story/LogModalObject.h"
#include "story/PlayStoryDataManager.h"
#include "story/PlayStoryManager.h"
#include "story/PlayStoryResourceManager.h"
#include "story/PlayStoryUtility.h"
#include "story/ScreenEffectManager.h"
#include "story/SetupManager.h"
#include "story/StillManager.h"
#include "story/StoryCharaManager.h"
#include "story/StoryEffectManager.h"
#include "story/StoryManager.h"
#include "story/StoryUIManager.h"
#include "story/SummaryModalObject.h"
#include "story/TalkManager.h"
#include "story/TalkWindowObject.h"
#include "story/TransitionEffectManager.h"

namespace Tessmoor::Rix {

void RegisterStoryTypes() {
  using namespace PlayStory;
  Types::Add<PlayStoryUtility>("PlayStory.PlayStoryUtility");
  Types::Add<PlayStoryResourceManager>("PlayStory.PlayStoryResourceManager");
  // No include above is named after this class, nor after LogModalSlider or LogNode; their
  // declarations arrive through other headers, so an include that looks unneeded may still be
  // required.
  Types::Add<PlayStoryController>("PlayStory.PlayStoryController");
  Types::Add<PlayStoryManager>("PlayStory.PlayStoryManager");
  Types::Add<PlayStoryDataManager>("PlayStory.PlayStoryDataManager");
  Types::Add<SetupManager>("PlayStory.SetupManager");
  Types::Add<StoryUIManager>("PlayStory.StoryUIManager");
  Types::Add<TalkManager>("PlayStory.TalkManager");
  Types::Add<LogModalObject>("PlayStory.LogModalObject");
  Types::Add<LogModalSlider>("PlayStory.LogModalSlider");
  Types::Add<LogNode>("PlayStory.LogNode");
  Types::Add<SummaryModalObject>("PlayStory.SummaryModalObject");
  Types::Add<TalkWindowManager>("PlayStory.TalkWindowManager");
  Types::Add<TalkWindowObject>("PlayStory.TalkWindowObject");
  // Spelled with its namespace although the using directive is in force, which picks this class
  // whatever else of that name is visible.
  Types::Add<PlayStory::BackgroundManager>("PlayStory.BackgroundManager");
  Types::Add<StoryCharaManager>("PlayStory.StoryCharaManager");
  Types::Add<StillManager>("PlayStory.StillManager");
  Types::Add<ScreenEffectManager>("PlayStory.ScreenEffectManager");
  Types::Add<TransitionEffectManager>("PlayStory.TransitionEffectManager");
  Types::Add<StoryEffectManager>("PlayStory.StoryEffectManager");

  // The using directive does not open Story, so these classes are qualified, and their names carry
  // a different prefix.
  Types::Add<Story::StoryController>("Story.StoryController");
  Types::Add<Story::StoryManager>("Story.StoryManager");
  Types::Add<Story::StoryDataManager>("Story.StoryDataManager");
  Types::Add<Story::ArchiveStoryFinishMenu>("Story.ArchiveStoryFinishMenu");
}

}  // namespace Tessmoor::Rix
