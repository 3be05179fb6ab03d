#pragma once
// For tests of single parts: the game on an empty screen, with nothing loaded. Tests of screens use `GameTest::Start`.
#include "Game.h"
#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "assets/SubTutorialResourceManager.h"
#include "core/player/UserItemManager.h"
#include "engine/App.h"
#include "engine/Resources.h"
#include "engine/ui/Input.h"
#include "header/CommonHeaderManager.h"
#include "net/Liberation.h"
#include "tests/net/Client.h"

namespace Tessmoor::Rix {

class HeaderFixture : public GameTest {
 protected:
  HeaderFixture() {
    Install("company", "Empty");
    Step(2);
    header = CommonHeaderManager::Instance();
    help = SubtutorialManager::Instance();
  }

  static TransitionSceneManager& Stack() { return *TransitionSceneManager::Instance(); }
  static Node& Create(const std::string& path, Node* parent = nullptr) {
    return Node::Instantiate(*Resources::Template("Prefabs/" + path), parent);
  }
  /// The client knows the server's versions, and no call has been seen.
  void LogIn() {
    ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
    ForgetCalls();
  }

  CommonHeaderManager* header;
  SubtutorialManager* help;
};

}  // namespace Tessmoor::Rix
