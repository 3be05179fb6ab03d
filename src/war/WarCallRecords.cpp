#include "war/WarCallRecords.h"

namespace Tessmoor::Rix::War {

int64_t WarRegionData::GetPoint(int32_t regionId) const {
  const auto row = std::ranges::find(region_point_arr, regionId, &TClanBattleRegionPoint::m_region_id);
  return row == region_point_arr.end() ? 0 : row->point;
}

int32_t WarRegionData::GetClanCount(int32_t regionId) const {
  const auto row = std::ranges::find(region_clan_count_arr, regionId, &RegionClanCount::m_region_id);
  return row == region_clan_count_arr.end() ? 0 : row->clan_count;
}

int32_t WarRegionData::GetRank(int32_t regionId) const {
  const int64_t point = GetPoint(regionId);
  const auto isAhead = [&](const auto& row) { return row.m_region_id != regionId && row.point > point; };
  return 1 + int32_t(std::ranges::count_if(region_point_arr, isAhead));
}

int32_t WarRegionData::GetRegionIdByRank(int32_t rank) const {
  for (const TClanBattleRegionPoint& row : region_point_arr) {
    if (GetRank(row.m_region_id) == rank) return row.m_region_id;
  }
  return 0;
}

bool WarRegionData::IsRegionPointAllZero() const {
  return std::ranges::none_of(region_point_arr, [](const auto& row) { return row.point > 0; });
}

int32_t CommonData::GetFirstTargetId() const {
  const int32_t own = t_clan.m_region_id;
  if (const int32_t id = war_region_data.GetRegionIdByRank(war_region_data.GetRank(own) == 1 ? 2 : 1)) return id;
  const auto other = std::ranges::find_if(m_clan_region_arr, [&](const auto& region) { return region.id != own; });
  return other == m_clan_region_arr.end() ? 0 : other->id;
}

const QuestWarPartyListItem* QuestWarEnemyList::PlayerAt(size_t index) const {
  return index < quest_war_enemy_party_list_item_arr.size() ? &quest_war_enemy_party_list_item_arr[index] : nullptr;
}

const QuestWarCpuPartyListItem* QuestWarEnemyList::CpuAt(size_t index) const {
  const size_t players = quest_war_enemy_party_list_item_arr.size();
  const auto& cpus = quest_war_cpu_enemy_party_list_item_arr;
  return index >= players && index - players < cpus.size() ? &cpus[index - players] : nullptr;
}

}  // namespace Tessmoor::Rix::War
