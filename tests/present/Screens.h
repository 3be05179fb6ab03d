#pragma once
// The running client with a local server, on one of the screens.
#include "app/HeaderFixture.h"
#include "media/LoadingManager.h"

namespace Tessmoor::Rix {

class PresentScreens : public HeaderFixture {
 protected:
  static bool IsReady(SCENE scene) {
    return Stack().NowScene() == scene && Scenes::Find(Name(scene)) && !LoadingManager::Instance()->IsShow();
  }
  void Open(SCENE scene) {
    LogIn();
    header->Start(Stack().Transition(TransitionScene::Create(std::string(Name(scene)))));
    ASSERT_TRUE(Until([&] { return IsReady(scene); })) << Log::Taken();
    Step(30);
  }
  /// The texts of this name below the node, one for each row that can be seen.
  static std::string Texts(const std::string& path, const std::string& name) {
    std::string texts;
    for (Text* text : At(path).GetAllBelow<Text>()) {
      if (text->NodeName() == name) texts += text->GetText() + "|";
    }
    return texts;
  }
};

}  // namespace Tessmoor::Rix
