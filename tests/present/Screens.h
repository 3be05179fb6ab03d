#pragma once
// The running client with a local server, on one of the screens.
#include "app/HeaderFixture.h"
#include "media/LoadingManager.h"

namespace Tessmoor::Rix {

class PresentScreens : public HeaderFixture {
 protected:
  static TransitionSceneManager& Stack() { return *TransitionSceneManager::Instance(); }
  static bool IsReady(SCENE scene) {
    return Stack().NowScene() == scene && Scenes::Find(Name(scene)) && !LoadingManager::Instance()->IsShow();
  }
  void Open(SCENE scene) {
    LogIn();
    header->Start(Stack().Transition(TransitionScene::Create(std::string(Name(scene)))));
    ASSERT_TRUE(StepUntil([&] { return IsReady(scene); })) << Log::Taken();
    Step(30);
  }
  static Node& At(const std::string& path) {
    Node* node = Node::FindInWorld(path);
    if (!node) throw std::runtime_error("there is no " + path);
    return *node;
  }
  static bool IsSeen(const std::string& path) {
    Node* node = Node::FindInWorld(path);
    return node && node->IsActive();
  }
  /// The texts of this name below the node, one for each row that can be seen.
  static std::string Texts(const std::string& path, const std::string& name) {
    std::string texts;
    for (Text* text : At(path).GetAllBelow<Text>()) {
      if (text->NodeName() == name) texts += text->GetText() + "|";
    }
    return texts;
  }
  static std::string TextAt(const std::string& path) { return At(path).Get<Text>()->GetText(); }
  static bool Waits(const std::function<bool()>& done) { return StepUntil(done); }
  std::string Paths() const {
    std::string paths;
    for (const auto& call : server.Seen()) {
      if (!call.path.starts_with("images/") && !call.path.starts_with("assets/")) paths += call.path + " ";
    }
    return paths;
  }
  template <class Record>
  Record LastSent(const std::string& path) const {
    std::optional<Record> record;
    for (const auto& call : server.Seen()) {
      if (call.path == path) record = call.Read<Record>();
    }
    EXPECT_TRUE(record) << path;
    return record.value_or(Record());
  }
  /// The server says no from now on; the player can close the dialog.
  void Refuse(const std::string& path) {
    server.Add(path, LocalServer::Access::Player, [](LocalServer::Call&) {
      return LocalServer::Answer::Error(80003, "だめでした", RixDef::ErrorModal::kButtonPatternClose);
    });
  }
  /// The pipeline's own dialog.
  static bool HasError() { return LoadingManager::Instance()->GetErrorModal()->ModalObject()->IsShow(); }
  void CloseError() {
    Step(60);
    const Node* buttons = LoadingManager::Instance()->GetErrorModal()->ModalObject()->Find("Buttons");
    buttons->GetBelow<ButtonExtension>()->Click();
    Step(30);
  }
};

}  // namespace Tessmoor::Rix
