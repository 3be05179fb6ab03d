/*
 * Declares the contents of the summary window: a title and a scrolling text. Init wraps them in a
 * modal, SetData fills them and Show opens the window.
 */
#pragma once
#include "core/records/StoryData.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class ScrollView;
}
namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::PlayStory {

/// What the story is about, and whether to skip it.
class SummaryModalObject : public Component {
 public:
  SummaryModalObject();
  void Init();
  void SetData(const StoryData& storyData);
  void Show();
  void OnSkipButton();

 private:
  Child<ScrollView> m_ScrollRect{this, "Contents/ScrollView"};
  Child<Text> m_ChapterText{this, "Contents/ChapterText"};
  Child<Text> m_SummaryText{this, "Contents/ScrollView/Viewport/Content/Text"};
  // Null until Init has made the window, so Init comes before Show.
  Ref<UI::ModalObject> m_ModalObject;
};

}  // namespace Tessmoor::Rix::PlayStory
