#pragma once
// The whole client without a window, with a local server and a battle in it.
#include "CommonObject.h"
#include "Types.h"
#include "app/CommonErrorModal.h"
#include "app/TransitionSceneManager.h"
#include "base/Random.h"
#include "base/Text.h"
#include "battle/flow/BattleAutoManager.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/ui/BattleUIManager.h"
#include "core/player/DataManager.h"
#include "engine/App.h"
#include "engine/ui/Input.h"
#include "tests/net/Client.h"

namespace Tessmoor::Rix::Battle {

class FlowTest : public testing::Test {
 protected:
  static constexpr int32_t kEasyStage = 10010102, kHardStage = 10020303, kWarStage = 70010101;

  FlowTest() {
    ClientSettings::Set(server.ForClient());
    StartClient();
  }

  /// As behind the title screen. What an earlier run has stored is there.
  void StartClient() {
    app.reset();
    Preferences::Reload();
    app = std::make_unique<App>();
    RegisterTypes();
    app->GetWorld().Begin("Home");
    Common::CommonObject::Init();
    const TaskHandle entry = HttpManager::Instance()->Start(Enter());
    EXPECT_TRUE(StepTo([&] { return entry.IsDone(); }));
    Random::Seed(1);
  }
  static Task<> Enter() {
    co_await HttpManager::Instance()->VersionCheck();
    co_await DataManager::Instance()->GetCommonData();
  }
  /// What the sortie screen leaves for the battle.
  static void Prepare(int32_t stage, bool isAuto) {
    SaveDataManager& store = *SaveDataManager::Instance();
    auto request = RequestGetBattleInitData::Make();
    request.stage_id = stage;
    request.main_party_no = 1;
    store.BinaryCacheSave(SaveKeys::KEY_BATTLE_PREPARE_DATA, request, 36000);
    store.BinarySave(SaveKeys::KEY_BINARY_BATTLE_AUTO, int32_t(isAuto ? 1 : 4));
  }
  void Open() {
    auto& scenes = *TransitionSceneManager::Instance();
    scenes.Start(scenes.Transition(TransitionScene::Create("Battle")));
  }
  void Open(int32_t stage, bool isAuto) {
    Prepare(stage, isAuto);
    Open();
  }

  void Step(int frames = 1) {
    while (frames--) {
      Http::Step(HttpManager::Instance()->IsConnection() ? 1 : 0);
      app->Step(0.1);
    }
  }
  /// False when it takes too many frames.
  bool StepTo(const std::function<bool()>& done, int frames = 20000) {
    while (!done()) {
      if (--frames < 0) return false;
      Step();
    }
    return true;
  }
  static EState State() {
    const BattleStateManager* machine = BattleStateManager::Instance();
    return machine ? machine->NowState() : EState::None;
  }
  /// The player has to choose.
  bool StepToCommand() {
    return StepTo([] { return State() == EState::SelectPosCommand && BattleManager::Instance()->IsHumanTurn(); });
  }
  /// The acting unit goes there and uses the command.
  static void Choose(Vec2 pos, RixDef::Skill::Kind command) {
    BattleAutoManager::Instance()->SelectPosCommand(pos, command);
  }
  static void Wait() { Choose(BattleFieldManager::Instance()->GetUnitPos(Active()), RixDef::Skill::Kind::None); }
  static BattleUnit& Active() { return *BattleManager::Instance()->ActiveUnit(); }

  /// The result is there, and the player taps the screen.
  bool TapResult() {
    const bool isSent =
        StepTo([this] { return Count("battle/result") > 0 && !HttpManager::Instance()->IsConnection(); });
    Step(40);
    Tap();
    return isSent;
  }
  void Tap() {
    Input::Feed({RawInput::Down, 0, 100, 100, {}});
    Step();
    Input::Feed({RawInput::Up, 0, 100, 100, {}});
    Step();
  }
  static std::string Scene() { return std::string(Name(TransitionSceneManager::Instance()->NowScene())); }

  int Count(const std::string& path) const {
    return int(std::ranges::count(server.Seen(), path, &LocalServer::Call::path));
  }
  /// The last record that was sent there.
  template <class Record>
  Record Sent(const std::string& path) const {
    std::optional<Record> sent;
    for (const auto& call : server.Seen()) {
      if (call.path == path) sent = call.Read<Record>();
    }
    return sent.value_or(Record());
  }

  TestFolder folder;
  LocalServer::Server server{ClientSettings::Read(SOURCE_FOLDER "/config/client.json")};
  std::unique_ptr<App> app;
};

}  // namespace Tessmoor::Rix::Battle
