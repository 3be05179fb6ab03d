/*
 * Shows one mission in a row and handles its two buttons. `Setup` connects the buttons, while
 * `UpdateItem` draws what `SetData` has stored, so a row can be given another mission without new
 * handlers. Claiming goes through the manager; a challenge opens account linking or a scene,
 * depending on the link.
 */
#include "present/mission/MissionNode.h"

#include "app/HasScreen.h"
#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "core/units/ItemUtil.h"
#include "present/mission/MissionDataManager.h"
#include "shell/account/AccountManager.h"

namespace Tessmoor::Rix::Mission {

MissionNode::MissionNode() = default;

void MissionNode::Setup() {
  m_ReceiveButton->Setup("受け取る");
  // The handler reads `m_Data` when it is pressed, so it fits whichever mission the row holds
  // then.
  m_ReceiveButton->button()->SetButtonOnClick([this] { OnReceiveButton(); });
  m_ChallengeButton->Setup("挑戦する");
  m_ChallengeButton->button()->SetButtonOnClick([this] { OnChallengeButton(); });
}

Task<> MissionNode::UpdateItem() {
  m_ItemNameText->SetText(Fill("{0}×{1}", Rix::Data::ItemUtil::GetItemName(m_Data.m_item_id), m_Data.num));
  m_ItemMessageText->SetText(m_Data.title);
  // Progress may run past the goal: 12 of 10 is shown as "10 / 10".
  m_ProgressText->SetText(Fill("{0} / {1}", std::min(m_Data.param, m_Data.clear_num), m_Data.clear_num));

  const bool received = m_Data.IsReceived();
  m_ReceiveButton->SetActive(m_Data.IsWaiting());
  // A mission without a link has nowhere to lead, so it gets no button even when it is not
  // cleared.
  m_ChallengeButton->SetActive(!m_Data.clear_flg && !m_Data.link.empty());
  m_ChallengeButton->SetInteractable(CanChallenge());
  m_ClearImage->SetActive(received);
  m_ClearMask->SetActive(received);
  m_Progress->SetActive(!received || KeepsProgress());

  // Hidden during the load, so that the icon of an earlier mission does not stand beside the new
  // texts. It comes back only if there is a picture.
  m_ItemImage->SetEnabled(false);
  const int32_t item = m_Data.m_item_id;
  ResourceManager& resources = *ResourceManager::Instance();
  co_await resources.SetPicture(m_ItemImage, PictureKind::ItemIcon, item);
  m_ItemImage->SetEnabled(m_ItemImage->HasSprite());
}

void MissionNode::OnReceiveButton() {
  MissionManager& manager = *MissionManager::Instance();
  manager.Start(manager.Receive(Tab(), m_Data.clear_category));
}

void MissionNode::OnChallengeButton() {
  // This link starts account linking and opens no scene, so it is checked before the scene names.
  if (m_Data.link == RixDef::Mission::kLinkTessmoorID) {
    Account::AccountManager::StartLinkTessmoorId();
  } else if (HasScreen(m_Data.link)) {
    OpenScene(m_Data.link);
  } else {
    Log::Warning("a mission leads to an unknown scene");
  }
}

bool AchievementMissionNode::CanChallenge() const {
  // Without a clan, a mission that leads to `WarTop` keeps its button but cannot be pressed; other
  // links are not affected.
  return m_Data.link != Name(SCENE::WarTop) || MissionDataManager::Instance()->m_ClanFlg;
}

}  // namespace Tessmoor::Rix::Mission
