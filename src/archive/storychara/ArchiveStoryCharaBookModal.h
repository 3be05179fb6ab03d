/*
 * Declares the dialog for one character's history and the nodes it writes to. Init has to run
 * before Show, because it creates m_ModalObject.
 */
#pragma once
#include "archive/ArchiveRecords.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace UI {
class ModalObject;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Archive::StoryChara {

/// One character's history.
class ArchiveStoryCharaBookModal : public Component {
 public:
  ArchiveStoryCharaBookModal();
  void Init();
  // Takes the record by value, since the coroutine may wait for a picture while the caller's
  // record changes or goes away.
  Task<> Show(StoryCharaData data);

 private:
  /// Once the dialog stands.
  void ShowContent();

  // The close button lies outside this group, so its alpha does not hide the button.
  Child<CanvasGroup> m_CanvasGroup{this, "Content"};
  Child<Image> m_CharaImage{this, "Content/CharaFrame/CharaImage"};
  Child<Text> m_CharaName{this, "Content/CharaName"};
  Child<Text> m_Country{this, "Content/Country/Text"};
  Child<Text> m_Birthday{this, "Content/Birthday/Text"};
  Child<ScrollView> m_ScrollRect{this, "Content/Scroll View"};
  Child<Text> m_CharaDescription{this, "Content/Scroll View/Viewport/Content/CharaDescription"};
  Child<ButtonExtension> m_CloseButton{this, "BackgroundFrame/CloseButton"};
  Ref<UI::ModalObject> m_ModalObject;
  StoryCharaData m_Data;
  // Kept so that a new Show can stop a fade that is still running.
  Tween m_Fade;
};

}  // namespace Tessmoor::Rix::Archive::StoryChara
