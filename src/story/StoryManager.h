#pragma once
#include "app/SceneBaseManager.h"
#include "story/StoryPrepareData.h"

namespace Tessmoor::Rix::Story {

class ArchiveStoryFinishMenu;

/// What the caller has left for this screen.
class StoryDataManager : public SingletonComponent<StoryDataManager> {
 public:
  Story::StoryPrepareData StoryPrepareData;
  void Init();
};

/// The screen that plays one story and then goes where its caller asked, or offers more stories of the same book.
class StoryManager : public SceneBaseManager<StoryManager> {
 public:
  void Init() override;
  void OnDestroy() override;
  /// Closing a story ends in another one or leaves this screen: whoever does it takes the overlay away.
  Task<> OnReturn() override { return {}; }

  Task<> StartStory(int storyId);
  /// Another one in place of the present one.
  void ChangeStory(int storyId);
  void OnEndTalk();

 private:
  Ref<ArchiveStoryFinishMenu> m_ArchiveStoryFinishMenu;  // null when the story isn't read in a book
};

class StoryController : public Component {
 public:
  void OnCreate() override { StoryManager::Instance()->Init(); }
  Task<> OnStart() override;
  void OnTaskError(std::exception_ptr) override { BaseController::ShowFailure(); }
};

}  // namespace Tessmoor::Rix::Story
