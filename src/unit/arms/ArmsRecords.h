#pragma once
// The calls that change the player's arms. Only the sale's answer is read: the client applies the others by itself.
#include "core/records/PlayerRecords.h"

namespace Tessmoor::Rix::Arms {

struct EquipRequest {
  std::string t_unit_id;
  int32_t equipment_type = 0;
  std::string t_arms_id;  // empty takes the slot's arms off
};

/// Locks and unlocks in turn.
struct LockRequest {
  std::string t_arms_id;
};

struct Sale {
  static constexpr int kMaxCount = 10;

  std::vector<std::string> t_arms_id_array;
};

struct SaleAnswer {
  std::vector<std::string> t_arms_id_array;               // those that were sold
  std::optional<std::vector<Data::T_Item>> t_item_array;  // as they stand now; not every server tells
};

struct LvUpRequest {
  std::string t_arms_id;
  int32_t count = 0;               // also when fewer levels are left
  int32_t m_campaign_arms_id = 0;  // 0 without a campaign
};

struct EvolveRequest {
  std::string evolve_t_arms_id;
  std::vector<std::string> material_t_arms_id;
  int32_t m_campaign_arms_id = 0;
};

}  // namespace Tessmoor::Rix::Arms
