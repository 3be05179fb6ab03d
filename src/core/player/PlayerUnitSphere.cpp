// The sphere board of a player's unit.
#include "core/definitions/SphereType.h"
#include "core/master/MasterDataManager.h"
#include "core/player/PlayerUnit.h"

namespace Tessmoor::Rix::Data {
namespace {

// Kinds of effects. 1 to 6 raise a stat.
constexpr int32_t kPassive = int32_t(SphereType::AutoSkill);
constexpr int32_t kSpecial1 = int32_t(SphereType::CommandSkillSp1);
constexpr int32_t kSecret = int32_t(SphereType::CommandSkillSecret);
// `kSpecial1` gives index 1 in `activeSkills` and `addActiveLv`, so the skill at index 0 is not
// raised by the board.
constexpr int32_t kFirstActive = kSpecial1 - 1;  // the kind's active skill is the one at this distance

// Same order as `kSphereStats`, both read at the kind minus 1: kind 2 is "物攻" here and
// `sphereAddPatk` there.
constexpr std::array<std::string_view, 6> kStatNames = {"HP", "物攻", "物防", "魔攻", "魔防", "速さ"};
constexpr std::array kSphereStats = {&UnitFields::sphereAddHp,   &UnitFields::sphereAddPatk, &UnitFields::sphereAddPdef,
                                     &UnitFields::sphereAddMatk, &UnitFields::sphereAddMdef, &UnitFields::sphereAddAgi};

constexpr bool IsStat(int32_t kind) { return kind >= 1 && kind <= int32_t(kSphereStats.size()); }
constexpr bool IsActive(int32_t kind) { return kind >= kSpecial1 && kind <= kSecret; }

}  // namespace

// Takes the names from the unit's skills, so these must be set before the cells are made. Kind 2
// with 50 gives "物攻+50"; a kind that is neither a stat nor a skill gives an empty text.
std::string PlayerUnit::SphereEffectText(int32_t addType, int32_t addParam) const {
  if (IsStat(addType)) return std::string(kStatNames[addType - 1]) + "+" + std::to_string(addParam);
  if (addType == kPassive) return passiveSkill.name + "強化";
  if (IsActive(addType)) return activeSkills.at(addType - kFirstActive).name + "強化";
  return {};
}

// Makes new cells from the master rows and the unit's row, so pointers to earlier cells no longer
// belong to the board. The sums in the unit don't change until `ReflectionSphereBoard` runs.
void PlayerUnit::CreateSphereData() {
  const MasterDataManager& tables = *MasterDataManager::Instance();
  sphereDataDic.clear();
  for (const auto& row : tables.GetMUnitBoardList(master.mChara->board_type)) {
    auto cell = std::make_shared<SphereData>();
    cell->m_Id = row->id;
    cell->m_No = row->no;
    cell->m_DiaOpen = row->diaOpen;
    cell->m_AddType = row->addType;
    cell->m_AddParam = row->addParam;
    cell->m_NextSphereId = row->nextId;
    cell->m_UseGil = row->useGil;
    for (const SphereRelaseItem& item : row->sphereRelaseItems) cell->m_UseItems.push_back({item.id, item.num});
    cell->m_RequiredRare = row->rare;
    // Depends on the unit's rarity alone: at rarity 3, the cells that require 1 to 3 are open.
    cell->m_OpenFlg = rare >= row->rare;
    // The unit's row lists completed cells by `no`, not by `id`. A number of 0 or less doesn't
    // count as completed, even if the row lists it.
    cell->m_CompletedFlg = row->no > 0 && std::ranges::count(tUnit->completed_board_nos, row->no) > 0;
    cell->m_EffectText = SphereEffectText(row->addType, row->addParam);
    const auto& place = Require(tables.GetMUnitBoardPosition(row->no), "M_unit_board_position.no", row->no);
    cell->m_DisplayPos = {place->posX, place->posY, 0};
    sphereDataDic.Add(cell->m_Id, cell);
  }
}

// Starts from zero and adds up the completed cells, so it can be repeated without counting a cell
// twice.
void PlayerUnit::ReflectionSphereBoard() {
  for (auto stat : kSphereStats) this->*stat = 0;
  addPassiveLv = 0;
  addActiveLv.assign(RixDef::Unit::kSkillMaxCount, 0);
  for (const auto& [id, cell] : sphereDataDic) {
    if (!cell->m_CompletedFlg) continue;
    const int32_t kind = cell->m_AddType;
    if (IsStat(kind)) this->*kSphereStats[kind - 1] += cell->m_AddParam;
    if (kind == kPassive) ++addPassiveLv;
    // Each completed cell is worth one level, whatever its `m_AddParam` says; only stats use that
    // number.
    if (IsActive(kind)) ++addActiveLv[kind - kFirstActive];
  }
}

void PlayerUnit::ReleaseSphere(const std::vector<int32_t>& ids) {
  std::vector<std::shared_ptr<SphereData>> cells;
  // All cells are looked up before the first one is changed, so an unknown id throws while the
  // board and the row are still as they were.
  for (int32_t id : ids) cells.push_back(GetSphereData(id));
  for (const auto& cell : cells) {
    cell->Release();
    // Keeps the row in step with the cells: `CreateSphereData` reads completion from this list
    // when the board is built again.
    tUnit->completed_board_nos.push_back(cell->m_No);
  }
  // The board comes first, because the two skill methods read the level counts that it makes.
  ReflectionSphereBoard();
  ReflectionExp();
  ReflectionActiveSkills();
  ReflectionPassiveSkill();
}

// The pointers are shared with the board, so a change to a cell shows in both.
std::vector<std::shared_ptr<SphereData>> PlayerUnit::GetSphereDataArray() const {
  std::vector<std::shared_ptr<SphereData>> cells;
  for (const auto& [id, cell] : sphereDataDic) cells.push_back(cell);
  return cells;
}

// Works out for the cells on the way to each path's end what it takes to open everything up to
// them. All totals are reset before the first walk, as each walk adds to what is there.
void PlayerUnit::CalculateTotalOpenSphere() {
  for (const auto& [id, cell] : sphereDataDic) {
    // Such an id stands for "leads nowhere": the end of a path would lead to this cell, and the walk in a circle.
    if (id < 1) throw std::out_of_range("M_unit_board.id(=" + std::to_string(id) + ") < 1");
    cell->ResetTotalOpen();
  }
  for (const auto& [id, cell] : sphereDataDic) {
    if (cell->m_NextSphereId < 1) CalculateTotalOpenSphere(*cell);
  }
}

// A cell's totals are those of the closed cell before it plus its own, so that cell has to be
// finished first. With three closed cells in a row that cost 10, 20 and 30 gil, the totals are 10,
// 30 and 60. If the first is completed, the other two have 20 and 50.
void PlayerUnit::CalculateTotalOpenSphere(SphereData& cell) {
  // Backwards along the closed cells that lead here.
  for (const auto& [id, before] : sphereDataDic) {
    if (before->m_NextSphereId != cell.m_Id || before->m_CompletedFlg) continue;
    CalculateTotalOpenSphere(*before);
    cell.AddUnopenIds(before->m_TotalUnopenIdList);
    cell.AddTotalUseGil(before->m_TotalUseGil);
    cell.AddTotalUseItems(before->m_TotalUseItemList);
    cell.AddTotalDiaOpen(before->m_TotalDiaOpen);
    cell.AddStatusParamAll(*before);
    break;
  }
  // Its own id goes in after those before it, in the order in which the path is opened.
  cell.AddUnopenIds({cell.m_Id});
  cell.AddTotalUseGil(cell.m_UseGil);
  cell.AddTotalUseItems(cell.m_UseItems);
  cell.AddTotalDiaOpen(cell.m_DiaOpen);
  cell.AddStatusParam(cell.m_AddType, cell.m_AddParam);
}

}  // namespace Tessmoor::Rix::Data
