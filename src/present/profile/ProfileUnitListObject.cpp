#include "present/profile/ProfileUnitListObject.h"

#include "present/RewardIcon.h"
#include "present/profile/ProfileDataManager.h"
#include "present/profile/ProfileManager.h"

namespace Tessmoor::Rix::Profile {

void ProfileUnitListObject::Show() {
  m_ScrollRect->SetVertical(1);
  m_Canvas->SetEnabled(true);
}

void ProfileUnitListObject::CreateList() {
  for (const auto& chara : ProfileDataManager::Instance()->ProfileData.GetSortMCharaList()) AddNode(chara->id);
}

void ProfileUnitListObject::AddNode(int64_t mCharaId) {
  RewardIcon& icon = RewardIcon::Create(&*m_ScrollRect->content);
  icon.Start(icon.ShowChara(mCharaId, false));
  icon.SetOnClickEvent([this, mCharaId] {
    if (mCharaId == ProfileDataManager::Instance()->ProfileData.player.m_chara_id) {
      ProfileManager::Instance()->HideUnitExchangeModal();
    } else {
      Start(ChangeCharaExec(mCharaId));
    }
  });
}

Task<> ProfileUnitListObject::ChangeCharaExec(int64_t mCharaId) {
  if (mCharaId <= 0) co_return;
  co_await ProfileDataManager::SetPlayer::WWW({mCharaId, {}, {}});
  ProfileManager::Instance()->HideUnitExchangeModal();
}

}  // namespace Tessmoor::Rix::Profile
