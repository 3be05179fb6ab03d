/*
 * Drives the settings next to the party: the boost tickets, the switch for automatic play and the
 * button for the field preview. Init finds the ticket nodes by their names, and Setup then gives
 * them the player's stock and passes the stage's field on to the preview. Which tickets are on is
 * held by the toggles alone, until GetSelectedItemIdList gathers their ids for the battle request.
 */
#include "quest/sortie/QuestReadySettingObject.h"

#include "core/player/DataManager.h"
#include "quest/sortie/QuestFieldModal.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Quest {

using RixDef::Battle::AutoPlayKind;

TicketItemNode::TicketItemNode() = default;

void TicketItemNode::Setup(const Data::PlayerItem& data) {
  m_Data = data;
  m_Toggle->onChange.Set([this](bool) { UpdateItem(); });
  m_Toggle->SetInteractable(data.Num() > 0);
  m_CanvasGroup->interactable = data.Num() > 0;
  UpdateItem();
}

void TicketItemNode::UpdateItem() {
  m_OnImage->SetActive(IsOn());
  // With 5 tickets the text is "5" when off and "5→4" when on. This is a preview and the stock
  // itself isn't touched.
  m_TicketNumText->SetText(Fill(IsOn() ? "{0}→{1}" : "{0}", m_Data.Num(), m_Data.Num() - 1));
}

BattleAutoBtn::BattleAutoBtn() = default;

void BattleAutoBtn::Init() {
  SetButtonState();
  m_Button->SetButtonOnClick([this] {
    // The next value comes from what is visible, which SetButtonState keeps in step with the
    // store. It must be saved before that method is called again, since it reads the value back.
    const AutoPlayKind next = m_BattleAutoBtnOn->IsActiveSelf() ? AutoPlayKind::Off : AutoPlayKind::On;
    SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_BATTLE_AUTO, int32_t(next));
    SetButtonState();
  });
}

void BattleAutoBtn::SetButtonState() {
  const auto stored = AutoPlayKind(SaveDataManager::Instance()->BinaryLoad<int32_t>(SaveKeys::KEY_BINARY_BATTLE_AUTO));
  m_BattleAutoBtnOn->SetActive(stored == AutoPlayKind::On);
  m_BattleAutoBtnOff->SetActive(stored != AutoPlayKind::On);
}

QuestReadySettingObject::QuestReadySettingObject() = default;

void QuestReadySettingObject::Init(QuestFieldModal& fieldModal) {
  m_QuestFieldModal = &fieldModal;
  fieldModal.Init();
  m_QuestFieldButton->SetButtonOnClick([this] { m_QuestFieldModal->Show(); });
  for (Node* child : m_TicketList->GetNode().Children()) {
    // The node's name decides which item it stands for, and children with other names are passed
    // over. Renaming a node therefore takes its ticket off the screen's list.
    if (const auto id = ParseEnum<TicketItemId>(child->Name())) ticketItemNodeDic[*id] = child->Get<TicketItemNode>();
  }
  m_BattleAutoBtn->Init();
}

void QuestReadySettingObject::Setup(const Stage::Stage& stage) {
  const MasterDataManager& master = *MasterDataManager::Instance();
  const auto& size = master.GetMBattleFieldSize(stage.MBattleFieldSizeId);
  // A stage without a size row gets a field of zero size.
  m_QuestFieldModal->Setup(size ? Vec2{float(size->x), float(size->y)} : Vec2{},
                           master.GetMBattlePlayerAppearancePosArray(stage.MBattlePlayerAppearancePosIds));
  DataManager& player = *DataManager::Instance();
  for (const auto& [id, node] : ticketItemNodeDic) {
    node->Setup(player.ExsistItem(int32_t(id)) ? *player.GetItem(int32_t(id)) : Data::PlayerItem());
  }
  const bool isSealed = !TakesTickets(master.GetMQuestStage(stage.MQuestStageId)->quest_kind);
  m_TicketSeal->SetActive(isSealed);
  m_TicketList->alpha = isSealed ? 0.5f : 1;
}

std::vector<int32_t> QuestReadySettingObject::GetSelectedItemIdList() const {
  std::vector<int32_t> ids;
  for (const auto& [id, node] : ticketItemNodeDic) {
    if (node->IsOn()) ids.push_back(node->GetItemId());
  }
  return ids;
}

}  // namespace Tessmoor::Rix::Quest
