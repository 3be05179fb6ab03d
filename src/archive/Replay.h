#pragma once
// How a book hands a story to the scene "Story", which then offers its neighbours.
#include "core/definitions/SceneNames.h"
#include "story/StoryMenuData.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Archive {

namespace Replay {
/// The stories in this order, each with its neighbours. 0 is no story, and left out.
StoryMenuData Link(SCENE book, const std::vector<int32_t>& storyIds);
/// Leaves the book for the story's menu, opened at the first place of this story; -1 when it has none.
void SaveBook(StoryMenuData& book, int32_t storyId);
/// Says which story the scene "Story" is to play.
void SaveStory(int32_t storyId);
}  // namespace Replay

/// A story's row in a book's list.
class StoryBtnBase : public Component {
 public:
  StoryBtnBase();
  void Setup(const std::string& title, int32_t story_id);

 protected:
  /// Leaves the row's book for the story's menu.
  virtual void SaveBook(int32_t storyId) = 0;
  virtual void OpenStory();

 private:
  Child<ButtonExtension> m_Button{this, ""};
  Child<Text> m_Title{this, "Title"};
};

}  // namespace Tessmoor::Rix::Archive
