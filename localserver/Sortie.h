#pragma once
// A battle from its start to its result. A player is in one at a time: a new one gives the last one up.
#include "battle/model/BattleRequest.h"
#include "localserver/Progress.h"

namespace Tessmoor::Rix::Battle {
class BattleInitData;
struct EnemyUnitParam;
}  // namespace Tessmoor::Rix::Battle

namespace LocalServer {

/// What a supporter brings along, as it was when the party set out.
struct Loan {
  int32_t slot = 0;    // in the borrower's party
  int64_t lender = 0;  // a member's id; 0 for the stage's own
  int32_t kizuna = 0;
  Data::T_Unit main, sub;  // the buddy's id may be empty
  std::vector<Data::T_Arms> arms;
};
/// None when nobody was chosen. Ends the request unless that is on offer.
std::optional<Loan> Borrow(Owner owner, const StageRow& stage, const Battle::RequestGetBattleInitData& asked);

struct Sortie {
  std::string id;
  int32_t stage = 0, event = 0;
  Data::TParty party;
  std::vector<int32_t> tickets;
  std::optional<Loan> loan;
  /// As it is fought, whatever becomes of the tables; null once it has ended.
  std::shared_ptr<Battle::BattleInitData> sent;
};
/// Begins a battle and spends its tickets; those of one that has never ended come back.
/// Ends the request unless the player may do that.
Sortie& SetOut(Owner owner, const Battle::RequestGetBattleInitData& asked, Changes& spent);
/// Ends the request unless that is the battle which the player is in.
Sortie NeedRunning(Owner owner, const std::string& battleId);
/// Ends the request unless a battle is fought there.
const StageRow& NeedBattleStage(const State& state, int32_t stageId);
/// From now on every player can fight anywhere, whatever is locked or used up.
void OpenAllStages(State& state);

std::vector<Battle::EnemyUnitParam> EnemiesOf(const State& state, const StageRow& stage);

}  // namespace LocalServer
