/*
 * Runs a whole client whose scenes are all read from one small test scene, with a screen and a
 * controller that note what happens to them. The fixture registers those types before it loads
 * Title, because the scene is built from them. A test then asks for moves, lets time pass with
 * Seconds, and compares Calls and Open with the expected text. The notes and the replacement
 * set-up are static and outlive a test, so the fixture clears both.
 */
#pragma once
// The running client with small screens that write down what happens to them.
#include "CommonObject.h"
#include "Types.h"
#include "app/SceneBaseManager.h"
#include "app/TransitionSceneManager.h"
#include "engine/App.h"
#include "engine/Resources.h"
#include "engine/scene/SceneReader.h"
#include "net/Client.h"

namespace Tessmoor::Rix {

inline std::string s_Calls;

class TestScreen : public SceneBaseManager<TestScreen> {
 public:
  void Init() override {
    SceneBaseManager::Init();
    // The scene files are all the same, so the screen learns who it is from the stack, which must
    // already name the new scene here.
    name = Name(TransitionSceneManager::Instance()->NowScene());
    Write("init");
  }
  Task<> OnReturn() override {
    Write("return");
    co_await SceneBaseManager::OnReturn();
  }
  void OnAndroidBackBtn() override { Write("back"); }
  void Show() override { Write("show"); }
  void Hide() override { Write("hide"); }

 private:
  void Write(const char* what) { s_Calls += name + "." + what + " "; }
  std::string name;
};

class TestController : public BaseController {
 public:
  inline static std::function<Task<>(TestController&)> s_Setup;  // once, instead of the usual one

 private:
  void Prepare() override { Get<TestScreen>()->Init(); }
  Task<> Setup() override {
    // Emptied before it's called, so it serves one screen only and the next has the usual set-up
    // again.
    if (auto other = std::exchange(s_Setup, nullptr)) return other(*this);
    return BaseController::Setup();
  }
};

class ScreensTest : public testing::Test {
 protected:
  ScreensTest() {
    ClientSettings::Set(ClientSettings::Read(SOURCE_FOLDER "/config/client.json"));
    RegisterTypes();
    Types::Add<TestScreen>("TestScreen");
    Types::Add<TestController>("TestController");
    Resources::AddFolder(SOURCE_FOLDER "/tests/app/content");
    app.GetWorld().openScene = [](const std::string&, std::vector<Node*>& roots) {
      return SceneReader::Read("Scenes/TestScreen", roots);
    };
    app.GetWorld().Begin("Title");
    Common::CommonObject::Init();
    Scenes::Load("Title", LoadMode::Single);
    Seconds(0.1);
    // Drops what Title wrote while it began, so that a test sees only its own calls and log lines.
    s_Calls.clear();
    Log::Taken();
  }
  ~ScreensTest() override { TestController::s_Setup = nullptr; }

  void Seconds(double seconds) {
    // The half rounds to the nearest frame: 0.29 * 100 is slightly below 29 in floating point and
    // would be cut to 28.
    for (int i = static_cast<int>(seconds * 100 + 0.5); i > 0; --i) app.Step(0.01);
  }
  static std::string Calls() { return std::exchange(s_Calls, {}); }
  /// The stack's top and size, and what is loaded.
  static std::string Open() {
    // Unit pushed over a loaded Title, for instance, gives "Unit 2: Title Unit".
    std::string text = std::string(Name(Stack().NowScene())) + " " + std::to_string(Stack().SceneCount()) + ":";
    for (const auto& scene : Scenes::All()) text += " " + scene->Name();
    return text;
  }
  static TransitionSceneManager& Stack() { return *TransitionSceneManager::Instance(); }
  static Component& Screen() { return dynamic_cast<Component&>(*Stack().NowSceneBase()); }

  // Declared before the app, so it's there before the app starts and goes after the app has ended.
  TestFolder folder;
  App app;
};

}  // namespace Tessmoor::Rix
