/*
 * Takes the units that were reported as defeated, sorts them by how they left, and plays their
 * exits one group after another. StartDerived fills the lists in the work, which DefeatDirect
 * reads after DefeatProcess has triggered the appearance of enemies. Those who flee go first, then
 * the player's side with last words, then the enemies with their drops. The exits end by clearing
 * IsDisp, and the state passes on to TurnEndRevive.
 */
#include "app/TouchManager.h"
#include "battle/flow/BattleNetworkManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"
#include "battle/model/BattleException.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/UnitEffect.h"
#include "engine/figure/Figure.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

void DefeatEffect::StartDerived(Work& work) {
  SetNextRoutine(ERoutine::DefeatProcess);
  // Lists left from an earlier run must not be shown again.
  work = {};
  BattleUnitManager& units = TheUnits();
  for (const DefeatData& data : units.GetDefeatAllData()) {
    BattleUnit* unit = units.GetUnit(data.uniqueTag);
    // isEscape matters for enemies alone: whoever is of another type lands in AllyDefeatList even
    // with the flag set.
    Units& list = unit->unitType != UnitType::Enemy ? work.AllyDefeatList
                  : unit->isEscape                  ? work.EscapeList
                                                    : work.EnemyDefeatList;
    list.push_back(unit);
  }
  // Cleared once read, so that the next run does not show the same units again.
  units.ClearDefeatData();
}

struct DefeatEffect::DefeatProcess : RoutineBase {
  void StartDerived() override { TheBattle().TriggerEnemyAppearance(); }
  void Next() override { SetNextRoutine(ERoutine::DefeatDirect); }
};

struct DefeatEffect::DefeatDirect : RoutineBase {
  Task<> UpdateDerived() override {
    const Work& work = *WorkRef();
    for (BattleUnit* unit : work.EscapeList) co_await PlayEscape(*unit);
    if (!work.AllyDefeatList.empty()) co_await PlayAllies(work.AllyDefeatList);
    co_await PlayEnemies(work.EnemyDefeatList, work.EscapeList);
    // The escapes were started without waiting for their end, so this gives them time: with two
    // units 0.2 * 2 + 0.4 = 0.8 seconds.
    if (!work.EscapeList.empty()) co_await Seconds(0.2 * double(work.EscapeList.size()) + 0.4);
    TheBattle().ResolveEnemyAppearance();
  }
  void Next() override { SetNextState(EState::TurnEndRevive); }

 private:
  static const Units& AllUnits() { return TheUnits().GetAllUnits(); }

  Task<> PlayEscape(BattleUnit& unit) {
    if (unit.isCommonEnemy()) ReportEscape(unit);
    // Not awaited: the next unit sets off 0.2 seconds later while this one may still be moving.
    StartCoroutine(UnitEffect::Instance()->Escape(ObjectOf(unit), FigureOf(unit)));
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
    ChangeUIState(UIState::DefeatPlayer);
    TheUI().SetAllVisibleHpBar(false);
    Vec2 pos;
    for (BattleUnit* unit : fallen) {
      // The list holds everyone who is not an enemy, but the scene is for the player's units.
      if (unit->unitType != UnitType::Player) continue;
      TheUnits().VisibleUnitState(false, TheUnits().GetFieldAllUnits());
      pos = TheField().GetUnitPos(*unit);
      TheAnimations().CameraDefeatUnitZoom(pos, unit->objSize, 0.2f);
      co_await playDyingMessage(*unit);
      co_await UnitEffect::Instance()->Defeat(ObjectOf(*unit), FigureOf(*unit));
      co_await Seconds(0.2);
      unit->IsDisp = false;
    }
    // Starts from the cell of the last unit shown, which the loop left in pos.
    TheAnimations().CameraUnitZoom(pos, 0.1f, true);
    co_await NextFrame();  // in which the view begins to move
    UnitEffect::Instance()->DefeatLoop(nullptr);
    co_await Seconds(0.1);
    TheUnits().VisibleUnitState(true, TheUnits().GetFieldAllUnits());
  }

  /// The unit's last words. A touch cuts them short.
  Task<> playDyingMessage(BattleUnit& fallen) {
    // Hides every figure but the fallen one. PlayEnemies, which runs after this even with no
    // enemies fallen, brings them back to 1.
    for (const BattleUnit* unit : AllUnits()) UnitEffect::Alpha(FigureOf(*unit), unit == &fallen ? 1 : 0, 0.1f);
    FigureOf(fallen)->SetMotion("dead", false);
    UnitEffect::Instance()->DefeatLoop(ObjectOf(fallen));
    SoundManager& sound = *SoundManager::Instance();
    StartCoroutine(sound.PlayVoice(fallen.mCharaId, RixDef::Voice::VoiceList::Defeat1, false));
    // A touch in this first half second is not looked at, and a voice that has not begun after it
    // counts as finished.
    co_await Seconds(0.5);
    co_await Until([&sound] { return TouchManager::Instance()->IsTouchBegan() || !sound.IsPlayVoice(); });
    StartCoroutine(sound.PlaySe("BattleCommon/UnitDead"));
    sound.StopVoiceAll(true);
  }

  Task<> PlayEnemies(Units fallen, Units escaped) {
    BattleManager& battle = TheBattle();
    BattleUIManager& ui = TheUI();
    // Both kinds can leave a chest and both lose IsDisp at the end, but the camera move and
    // DefeatEnemy are for the fallen alone.
    Units deads = fallen;
    deads.insert(deads.end(), escaped.begin(), escaped.end());
    BattleUIManager::DropPlaces chests;
    for (const BattleUnit* unit : deads) {
      const EnemyDropItem* item = battle.GetNowReceivedItem(unit->UniqueTag());
      // By its cell: one who has escaped is far from it by now.
      const Vec3 place = TheField().GetFieldObjCenterPos(TheField().GetUnitPos(*unit), unit->objSize);
      if (item && item->treasure) chests.emplace_back(unit->UniqueTag(), place);
    }
    for (const BattleUnit* unit : AllUnits()) UnitEffect::Alpha(FigureOf(*unit), 1, 0.1f);
    if (!fallen.empty()) {
      co_await TheAnimations().CameraDefault(0.02f, BattleImageManager::Instance()->m_BgTopDefaultPos.y);
      std::vector<Ref<Node>> objects;
      std::vector<Ref<Figure>> figures;
      for (const BattleUnit* unit : fallen) {
        objects.emplace_back(ObjectOf(*unit));
        figures.emplace_back(FigureOf(*unit));
      }
      co_await UnitEffect::Instance()->DefeatEnemy(fallen, objects, figures);
    }
    for (BattleUnit* unit : deads) unit->IsDisp = false;
    if (!chests.empty()) {
      ChangeUIState(UIState::DefeatTreasure);
      co_await ui.PlayDropTreasure(chests);
    }
    // Runs even when nobody has left. The drops of the fallen were already added in FightInit, so
    // the totals include them.
    ui.ReflectItemInfo(battle.GetReceivedGil(), battle.GetReceivedMana(), battle.GetReceivedTreasureNum());
  }
};

DefeatEffect::DefeatEffect() { SetRoutines<DefeatProcess, DefeatDirect>(); }

}  // namespace Tessmoor::Rix::Battle
