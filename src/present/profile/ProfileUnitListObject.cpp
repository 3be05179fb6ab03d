/*
 * Builds a scrollable list with one icon for each character in the profile's sorted list and lets
 * the player pick one. A tap on an icon either closes the dialog at once or first sends the choice
 * through ProfileDataManager.
 */
#include "present/profile/ProfileUnitListObject.h"

#include "assets/PrefabResourceManager.h"
#include "core/definitions/RixDef.h"
#include "present/profile/ProfileDataManager.h"
#include "present/profile/ProfileManager.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Profile {

void ProfileUnitListObject::Show() {
  // Every opening starts from the same scroll position, set before the canvas becomes visible.
  m_ScrollRect->SetVertical(1);
  m_Canvas->SetEnabled(true);
}

void ProfileUnitListObject::CreateList() {
  // Icons are only added here and none removed, so a second call would list every character twice.
  for (const auto& chara : ProfileDataManager::Instance()->ProfileData.GetSortMCharaList()) AddNode(chara->id);
}

void ProfileUnitListObject::AddNode(int64_t mCharaId) {
  using Common::UI::UnitListNode;
  namespace Names = RixDef::PrefabDefine::Common;
  UnitListNode& icon = *PrefabResourceManager::Instance()->InstantiatePrefabComponent<UnitListNode>(
      PrefabResourceManager::Tag::Common, Names::kUINodePath, Names::kUnitListNodeName, &*m_ScrollRect->content);
  icon.Init();
  icon.SetMCharaId(mCharaId).Display(UnitListNode::UnitIcon);
  icon.SetOnClickEvent([this, mCharaId] {
    // The character that is already shown needs no request. The comparison runs at the tap, so it
    // sees the present choice and not the one from when the list was built.
    if (mCharaId == ProfileDataManager::Instance()->ProfileData.player.m_chara_id) {
      ProfileManager::Instance()->HideUnitExchangeModal();
    } else {
      Start(ChangeCharaExec(mCharaId));
    }
  });
}

Task<> ProfileUnitListObject::ChangeCharaExec(int64_t mCharaId) {
  // Ids below 1 end here: nothing is sent and the dialog stays open.
  if (mCharaId <= 0) co_return;
  co_await ProfileDataManager::SetPlayer::WWW({mCharaId, {}, {}});
  ProfileManager::Instance()->HideUnitExchangeModal();
}

}  // namespace Tessmoor::Rix::Profile
