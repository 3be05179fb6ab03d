#pragma once
#include "core/player/PlayerItem.h"
#include "quest/sortie/SupportRecords.h"
#include "quest/stage/StageRecords.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Quest {

class QuestFieldModal;

/// A boost ticket, to be switched on for the next battle. The server spends it when that begins.
class TicketItemNode : public Component {
 public:
  TicketItemNode();

  void Setup(const Data::PlayerItem& data);
  bool IsOn() const { return m_Toggle->isOn; }
  int32_t GetItemId() const { return m_Data.MItemId(); }

 private:
  void UpdateItem();

  Child<ToggleExtension> m_Toggle{this, "Toggle"};
  Child<CanvasGroup> m_CanvasGroup{this, "Toggle"};
  Child<Node> m_OnImage{this, "Toggle/OnImage"};
  Child<Text> m_TicketNumText{this, "Toggle/TicketNum/Text"};
  Data::PlayerItem m_Data;
};

/// Whether battles begin on automatic play. That is kept on the device.
class BattleAutoBtn : public Component {
 public:
  BattleAutoBtn();

  void Init();
  void SetButtonState();

 private:
  Child<ButtonExtension> m_Button{this, ""};
  Child<Node> m_BattleAutoBtnOn{this, "On"}, m_BattleAutoBtnOff{this, "Off"};
};

/// Tickets, automatic play and the field's preview, for every screen that sends a party out. The templates are
/// "Prefabs/Quest/ReadySetting" and "Prefabs/Quest/FieldModal".
class QuestReadySettingObject : public Component {
 public:
  using TicketItemId = Quest::TicketItemId;

  QuestReadySettingObject();

  void Init(QuestFieldModal& fieldModal);
  void Setup(const Stage::Stage& stage);
  /// The tickets that are on, from left to right.
  std::vector<int32_t> GetSelectedItemIdList() const;

 private:
  Child<ButtonExtension> m_QuestFieldButton{this, "QuestFieldButton"};
  Child<BattleAutoBtn> m_BattleAutoBtn{this, "BattleAutoBtn"};
  Child<CanvasGroup> m_TicketList{this, "TicketList"};
  Child<Node> m_TicketSeal{this, "TicketSeal"};
  Ref<QuestFieldModal> m_QuestFieldModal;
  OrderedMap<TicketItemId, Ref<TicketItemNode>> ticketItemNodeDic;
};

}  // namespace Tessmoor::Rix::Quest
