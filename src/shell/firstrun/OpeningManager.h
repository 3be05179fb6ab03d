#pragma once
#include "net/Connection.h"
#include "shell/firstrun/NameModals.h"
#include "shell/firstrun/StoryScenes.h"

namespace Tessmoor::Rix {

/// The story in which the player is asked for a name.
class OpeningManager : public StorySceneManager<OpeningManager> {
 public:
  static constexpr int kStoryId = 7000002, kDispInputNameModalTalkCount = 6;

  OpeningManager();
  void Init() override;
  /// Ends when the story is told and the screen is dark.
  Task<> Setup();

 private:
  void BindButtons();
  Task<> UpdateName();
  void TellRefusal(const std::string& reason);

  Child<InputNameModal> m_InputNameModal{this, "MainCamera/MainCanvas/InputNameModal"};
  Child<ConfirmNameModal> m_ConfirmNameModal{this, "MainCamera/MainCanvas/ConfirmNameModal"};
  Ref<UI::ModalObject> m_ErrorModal;
};

class OpeningController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix
