#pragma once
#include <functional>

#include "story/StoryMenuData.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace Common::UI {
class CommonButton;
}
namespace UI {
class ModalObject;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Story {

/// What next, at the end of a story that is read in a book: the one before, the one after, once more or back.
class ArchiveStoryFinishMenu : public Component {
 public:
  enum class StoryButtonType { Repeat, Prev, Next };

  ArchiveStoryFinishMenu();
  void Init();
  /// For the story at which the book stands now.
  void Setup();
  void Show();
  void Hide(std::function<void()> action);
  /// 0: there is none.
  int GetStoryId(StoryButtonType type) const;

 private:
  void OnStoryButton(StoryButtonType type);
  void OnBackButton();

  Child<ButtonExtension> prevStoryBtn{this, "Contents/PrevStoryBtn"};
  Child<ButtonExtension> nextStoryBtn{this, "Contents/NextStoryBtn"};
  Child<Common::UI::CommonButton> repeatStoryBtn{this, "Contents/RepeatStoryBtn"};
  Child<Common::UI::CommonButton> backMenuBtn{this, "Contents/BackMenuBtn"};
  Ref<UI::ModalObject> m_ModalObject;
};

}  // namespace Tessmoor::Rix::Story
