#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::PlayStory {

/// The screen on which stories are played. `PlayStoryUtility` opens it.
class PlayStoryManager : public SceneBaseManager<PlayStoryManager> {
 public:
  PlayStoryManager();
  void Init() override;
  void OnDestroy() override;

 private:
  Child<Camera> m_TalkCamera{this, "TalkCamera"};  // what lies over the stage
};

class PlayStoryController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::PlayStory
