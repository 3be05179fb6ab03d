#pragma once
// The whole client without a window, at the beginning of its way, and the local server in the same process.
#include "Game.h"
#include "app/ModalManager.h"
#include "net/Client.h"

namespace Tessmoor::Rix {

class RoadTest : public GameTest {
 protected:
  /// Starts the program with this scene.
  void Begin(const std::string& scene) { Install("new", scene); }
  /// The scene is open and nothing covers it.
  bool Reaches(const std::string& scene) {
    return Until([&] { return IsAt(scene) && !LoadingManager::Instance()->IsShow(); });
  }
  /// The dialog on the screen that holds this text, or null.
  static UI::ModalObject* Dialog(const std::string& text) {
    for (Node* root : Scenes::Persistent().Roots()) {
      for (UI::ModalObject* dialog : root->GetAllBelow<UI::ModalObject>()) {
        if (!dialog->IsOnScreen()) continue;
        for (const Text* part : dialog->GetNode().GetAllBelow<Text>()) {
          if (part->GetText().find(text) != std::string::npos) return dialog;
        }
      }
    }
    return nullptr;
  }
  bool Comes(const std::string& text) {
    return Until([&] { return Dialog(text) && !Dialog(text)->IsAnimation(); });
  }
  /// Presses the button with this caption in the dialog that shows this text.
  void Press(const std::string& text, const std::string& caption) {
    for (auto* button : Dialog(text)->GetNode().GetAllBelow<Common::UI::CommonButton>()) {
      if (button->text() == caption) return Tap(button->button()->GetNode());
    }
    FAIL() << "no button " << caption;
  }
  static bool IsAgreed() { return SaveDataManager::Instance()->BinaryLoad<bool>(SaveKeys::KEY_POLICY_DATA); }
};

}  // namespace Tessmoor::Rix
