#pragma once
#include "app/BaseController.h"
#include "app/ModalObject.h"
#include "ui/CommonSelectable.h"
#include "ui/UnitIcons.h"
#include "ui/UnitListNode.h"
#include "war/WarCallRecords.h"

namespace Tessmoor::Rix::War {

/// A main unit with its buddy. Ids below 1 leave their place empty.
class WarPartyCharaIcon : public Component {
 public:
  WarPartyCharaIcon();
  void Init();
  Task<> Setup(int64_t mainCharaId, int64_t subCharaId);

 private:
  Child<Common::UI::UnitListNode> m_UnitListNode{this, "UnitListNode"};
  Child<Common::UI::UnitMiniIcon> m_UnitMiniIcon{this, "UnitMiniIcon"};
};

/// One side of a battle. Slots that an answer lacks are empty, and those beyond the layout's are left out.
class WarPartyList : public ScreenPart {
 public:
  WarPartyList();
  void Init();
  Task<> Setup(const QuestWarPartyListItem& party);
  Task<> Setup(QuestWarCpuPartyListItem party);

 private:
  std::vector<Ref<WarPartyCharaIcon>> m_WarPartyCharaIconList;
  Child<Text> m_Lv{this, "Status/Lv/Text"};
  Child<Text> m_Name{this, "Status/Name"};
  Child<Text> m_Power{this, "Status/Power/Text"};
};

/// The dialog that sets the own party against an opponent's, and starts the battle. Its node is the content.
class BattleInfoModal : public ScreenPart {
 public:
  BattleInfoModal();
  void Init();
  /// `data` is the data manager's, and outlives the dialog.
  Task<> Setup(const EnemyListResponse& data, size_t target_enemy_idx);
  Task<> UpdateSelfParty(QuestWarPartyListItem selfPartyData);
  void Show() { m_ModalObject->Show(); }
  void Hide() { m_ModalObject->Hide(); }

 private:
  void startBattle();

  Ref<UI::ModalObject> m_ModalObject;
  Child<WarPartyList> m_SelfPartyList{this, "Content/SelfParty"};
  Child<WarPartyList> m_EnemyPartyList{this, "Content/EnemyParty"};
  Child<Common::UI::CommonButton> m_PartyEditButton{this, "Content/PartyEditButton"};
  Child<Common::UI::CommonButton> m_BattleButton{this, "Content/BattleButton"};
  size_t m_TargetEnemyIdx = 0;
  const EnemyListResponse* m_Data = nullptr;
};

}  // namespace Tessmoor::Rix::War
