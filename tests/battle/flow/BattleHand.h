#pragma once
#include "Game.h"
#include "battle/events/ReserveEventData.h"
#include "battle/flow/BattleStateParam.h"
#include "battle/model/BattleRequest.h"
#include "battle/model/BattleTypes.h"
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::Battle {

/// A player who knows the battle, for tests and for the steps of the tour.
class BattleHand {
 public:
  explicit BattleHand(Game& game) : game(game) {}
  /// "battle STAGE", "wait turn" and the like.
  static void AddWords(Game& game);

  /// With the first party, as from the sortie screen. Waits for nothing.
  void Enter(int32_t stage, bool isAuto = false);
  void Enter(const RequestGetBattleInitData& request, bool isAuto);
  /// Without a request: an interrupted battle goes on.
  void Enter();

  static EState State();
  static BattleUnit& Active();
  static Vec2 PosOf(const BattleUnit& unit);
  /// The path of a cell, and of the button of a command.
  static std::string Chip(Vec2 pos);
  static std::string Button(RixDef::Skill::Kind command);
  /// A place to tap at.
  static Vec2 HeadOf(const BattleUnit& unit);

  /// In long frames, for what takes minutes.
  void HurryTo(const std::string& what, const std::function<bool()>& done);
  void WaitState(EState state);
  /// Until the player has to choose a command.
  void WaitTurn();
  /// The acting unit does nothing, and the player is asked again.
  void Pass();
  /// Slides the view when the cell can't be reached. The cell of a unit is tapped beside a figure that hides it.
  void TapCell(Vec2 pos);
  /// Moves as near to the nearest enemy as it can.
  void Approach();
  /// Until the aim is shown.
  void Choose(RixDef::Skill::Kind command);
  /// Taps the banner of victory or defeat away.
  void TapResult();

  // Not a player's doing: they bring about what would take many turns.
  /// On the nearest free cell.
  static void Put(BattleUnit& unit, Vec2 pos);
  /// Puts the first living enemy before the acting unit.
  static BattleUnit& BringEnemy();
  static void Attach(BattleUnit& unit, EventId id, EventParam param);
  /// All of the acting unit's skills are ready, and its turn begins anew.
  void Charge();

 private:
  Game& game;
};

}  // namespace Tessmoor::Rix::Battle
