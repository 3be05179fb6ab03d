#pragma once
// Who can be taken along to a stage, and what can be spent on it.
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Data {
class PlayerUnit;
}

namespace Tessmoor::Rix::Quest {

// The boost tickets, by their items' ids.
NAMED_ENUM(TicketItemId, ExpUp = 101000016, ManaUp = 101000014, GilUp = 101000015, DropUp = 101000017)
/// Other kinds of quest take no tickets.
bool TakesTickets(int32_t questKind);

/// A unit and its buddy that a player, or the stage itself, lends.
struct Supporter {
  int64_t tMemberId = 0;
  int32_t lv = 0;
  std::string name;
  int64_t mCharaId = 0;
  int32_t gainKizuna = 0;
  bool isNpc = false;
  bool isClan = false;
  bool isFollow = false;
  int32_t no = 0;                                       // the lender's slot
  std::shared_ptr<Data::PlayerUnit> mainUnit, subUnit;  // the buddy may be null
  Data::T_Unit tUnitMain, tUnitSub;

  /// The lender's, or the unit's where no player lends it.
  const std::string& GetName() const;
};

struct NpcListRequest {
  int32_t stage_id = 0;
};
struct NpcListResponse {
  std::vector<Supporter> npc_arr;
};
struct SupporterListResponse {
  std::vector<Supporter> supporter_arr;
};

}  // namespace Tessmoor::Rix::Quest
