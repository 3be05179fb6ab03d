/*
 * Fills the profile list from a character's master data and scrolls it back to the top a frame
 * later.
 */
#include "unitdetail/info/UnitProfileObject.h"

#include "core/master/MasterDataManager.h"

namespace Tessmoor::Rix::UnitDetail {

UnitProfileObject::UnitProfileObject() = default;

void UnitProfileObject::SetUnitInfo(int64_t mCharaId) {
  m_ScrollRect->StopInertia();
  const auto chara = MasterDataManager::Instance()->GetMChara(mCharaId);
  // An unknown id leaves the former texts standing.
  if (!chara) return;
  m_HeightWeightText->SetText(chara->height_weight);
  m_GenderText->SetText(chara->gender);
  m_WeaponText->SetText(chara->weapon);
  // The parent is switched off, so the whole type row goes, label included.
  m_TypeText->GetNode().Parent()->SetActive(false);
  m_FromText->SetText(chara->hometown);
  m_CvObject->SetActive(!chara->cv.empty());
  m_CvText->SetText(chara->cv);
  m_StoryText->SetText(chara->flavor_text);
  Start(ReLayout());
}

Task<> UnitProfileObject::ReLayout() {
  co_await NextFrame();
  m_ScrollRect->SetVertical(1);
}

}  // namespace Tessmoor::Rix::UnitDetail
