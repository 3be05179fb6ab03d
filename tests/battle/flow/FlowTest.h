#pragma once
// The whole client with a battle of the sample data in it.
#include "BattleHand.h"
#include "base/Random.h"
#include "base/Text.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/flow/Managers.h"
#include "localserver/Server.h"
#include "localserver/Sortie.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Battle {

class FlowTest : public GameTest, public BattleHand {
 protected:
  static constexpr int32_t kEasyStage = 10010102, kHardStage = 10020303, kWarStage = 70010101;

  FlowTest() : BattleHand(static_cast<Game&>(*this)) {
    Start();
    server.Change(LocalServer::OpenAllStages);
    Random::Seed(1);
  }

  /// Up to the player's first turn.
  void Begin(int32_t stage = kEasyStage) {
    Enter(stage);
    WaitTurn();
  }
  /// The aim is taken, and the player is asked again.
  void Decide() {
    Tap("DecideBtn");
    WaitState(EState::Fighting);
    WaitTurn();
  }
  void Withdraw() {
    Tap("MenuBtn");
    TapText("撤退");
    Tap("MenuConfirmModalOkBtn");
  }

  int Count(const std::string& path) const {
    std::istringstream calls(Calls());
    return int(std::count(std::istream_iterator<std::string>(calls), {}, path));
  }
  static bool HasSnapshot() {
    return SaveDataManager::Instance()->ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
  }
  /// The turn, and every unit's HP, state and cell.
  static std::string Describe() {
    std::string text = std::to_string(TheBattle().nowTurnNum()) + Active().UniqueTag();
    for (const BattleUnit* unit : TheUnits().GetAllUnits()) {
      const Vec2 pos = unit->IsAlive() ? PosOf(*unit) : Vec2();
      text += Fill(" {0}:{1}/{2}@{3},{4}", unit->UniqueTag(), unit->CurrentHp(), int(unit->UnitState()), int(pos.x),
                   int(pos.y));
    }
    return text;
  }
};

}  // namespace Tessmoor::Rix::Battle
