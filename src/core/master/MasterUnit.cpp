/*
 * Gathers the master rows behind one unit, following ids from the unit row to its character and
 * on, and reads cells of the character's sphere board by position.
 */
#include "core/master/MasterDataManager.h"

namespace Tessmoor::Rix::Data {

void MasterUnit::Setup(int64_t mUnitId) {
  const MasterDataManager& tables = *MasterDataManager::Instance();
  mUnit = Require(tables.GetMUnit(mUnitId), "M_unit", mUnitId);
  mChara = Require(tables.GetMChara(mUnit->mCharaId), "M_chara", mUnit->mCharaId);
  mSkillPassive = tables.GetMSkillPassive(mChara->auto_skill_id);
  // Nothing is looked up for a class change unit, so readers of `mUnitClassChange` must not count
  // on a row.
  if (!mUnit->IsClassChangeUnit()) mUnitClassChange = tables.GetMUnitClassChange(mUnit->mCharaId);
}

int32_t MasterUnit::GetSphereType(int32_t no) const {
  return MasterDataManager::Instance()->GetMUnitBoardList(mChara->board_type).at(no)->addType;
}

int32_t MasterUnit::GetSphereAddParam(int32_t no) const {
  return MasterDataManager::Instance()->GetMUnitBoardList(mChara->board_type).at(no)->addParam;
}

}  // namespace Tessmoor::Rix::Data
