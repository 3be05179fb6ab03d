#include "app/TouchManager.h"
#include "battle/flow/BattleNetworkManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

void DefeatEffect::StartDerived(Work& work) {
  SetNextRoutine(ERoutine::DefeatProcess);
  work = {};
  BattleUnitManager& units = *BattleUnitManager::Instance();
  for (const DefeatData& data : units.GetDefeatAllData()) {
    BattleUnit* unit = units.GetUnit(data.uniqueTag);
    Units& list = unit->unitType != UnitType::Enemy ? work.AllyDefeatList
                  : unit->isEscape                  ? work.EscapeList
                                                    : work.EnemyDefeatList;
    list.push_back(unit);
  }
  units.ClearDefeatData();
}

struct DefeatEffect::DefeatProcess : RoutineBase {
  void StartDerived() override { BattleManager::Instance()->TriggerEnemyAppearance(); }
  void Next() override { SetNextRoutine(ERoutine::DefeatDirect); }
};

struct DefeatEffect::DefeatDirect : RoutineBase {
  Task<> UpdateDerived() override {
    const Work& work = *WorkRef();
    for (BattleUnit* unit : work.EscapeList) co_await PlayEscape(*unit);
    if (!work.AllyDefeatList.empty()) co_await PlayAllies(work.AllyDefeatList);
    co_await PlayEnemies(work.EnemyDefeatList, work.EscapeList);
    if (!work.EscapeList.empty()) co_await Seconds(0.2 * double(work.EscapeList.size()) + 0.4);
    BattleManager::Instance()->ResolveEnemyAppearance();
  }
  void Next() override { SetNextState(EState::TurnEndRevive); }

 private:
  static const Units& AllUnits() { return BattleUnitManager::Instance()->GetAllUnits(); }

  Task<> PlayEscape(BattleUnit& unit) {
    if (unit.isCommonEnemy()) ReportEscape(unit);
    co_await Seconds(0.2);
    unit.IsDisp = false;
  }
  /// Common enemies have no figure that could flee.
  static void ReportEscape(const BattleUnit& unit) {
    const BattleInitData& data = *BattleNetworkManager::Instance()->BattleInitData();
    const auto param = std::ranges::find(data.enemyUnitParams, unit.UniqueTag(), &EnemyUnitParam::uniqueTag);
    const size_t index = size_t(param - data.enemyUnitParams.begin());
    if (index < data.enemyAppearances.size()) {
      BattleException::Throw("escapeUnit.IsCommonEnemy is true, but try to play 'escape' (enemy_id:{0})",
                             data.enemyAppearances[index].enemyId);
    } else {
      BattleException::Throw("escapeUnit.IsCommonEnemy is true, but try to play 'escape' (unknown enemy_id)");
    }
  }

  Task<> PlayAllies(Units fallen) {
    BattleUIStateManager::Instance()->ChangeUIState(BattleUIStateManager::State::DefeatPlayer);
    BattleUIManager::Instance()->SetAllVisibleHpBar(false);
    Vec2 pos;
    for (BattleUnit* unit : fallen) {
      if (unit->unitType != UnitType::Player) continue;
      BattleUnitManager::Instance()->VisibleUnitState(false, BattleUnitManager::Instance()->GetFieldAllUnits());
      pos = BattleFieldManager::Instance()->GetUnitPos(*unit);
      co_await playDyingMessage(*unit);
      co_await Seconds(0.2);
      unit->IsDisp = false;
    }
    co_await Seconds(0.1);
    BattleUnitManager::Instance()->VisibleUnitState(true, BattleUnitManager::Instance()->GetFieldAllUnits());
  }

  /// The unit's last words. A touch cuts them short.
  Task<> playDyingMessage(BattleUnit& fallen) {
    SoundManager& sound = *SoundManager::Instance();
    StartCoroutine(sound.PlayVoice(fallen.mCharaId, RixDef::Voice::VoiceList::Defeat1, false));
    co_await Seconds(0.5);
    co_await Until([&sound] { return TouchManager::Instance()->IsTouchBegan() || !sound.IsPlayVoice(); });
    StartCoroutine(sound.PlaySe("BattleCommon/UnitDead"));
    sound.StopVoiceAll(true);
  }

  Task<> PlayEnemies(Units fallen, Units escaped) {
    BattleManager& battle = *BattleManager::Instance();
    BattleUIManager& ui = *BattleUIManager::Instance();
    Units deads = fallen;
    deads.insert(deads.end(), escaped.begin(), escaped.end());
    BattleUIManager::DropPlaces chests;
    for (const BattleUnit* unit : deads) {
      const EnemyDropItem* item = battle.GetNowReceivedItem(unit->UniqueTag());
      if (Vec3 place; item && item->treasure && BattleUnitManager::Instance()->GetUnitWorldPos(*unit, place)) {
        chests.emplace_back(unit->UniqueTag(), place);
      }
    }
    if (!fallen.empty()) {
    }
    for (BattleUnit* unit : deads) unit->IsDisp = false;
    if (!chests.empty()) {
      BattleUIStateManager::Instance()->ChangeUIState(BattleUIStateManager::State::DefeatTreasure);
      co_await ui.PlayDropTreasure(chests);
    }
    ui.ReflectItemInfo(battle.GetReceivedGil(), battle.GetReceivedMana(), battle.GetReceivedTreasureNum());
  }
};

DefeatEffect::DefeatEffect() { SetRoutines<DefeatProcess, DefeatDirect>(); }

}  // namespace Tessmoor::Rix::Battle
