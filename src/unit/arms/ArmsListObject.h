#pragma once
#include "core/records/CampaignRecords.h"
#include "unit/SortedSheet.h"

namespace Tessmoor::Rix::Common::UI {
class ArmsListNode;
}

namespace Tessmoor::Rix::Unit {

/// The player's arms, and how full their box is. It sends the requests that change the list: the sale, more room, and
/// for the arms' dialog level-up and evolution. Each `...Exec` works only in the state that asks for it.
class ArmsListObject : public SortedSheet {
 public:
  using Ids = std::vector<std::string>;
  using ArmsCampaign = Campaign::ArmsCampaignData;  // null where none is running

  ArmsListObject();
  void Init();
  Task<> CreateList();
  void ReflashList() override;
  void Show();

  // Selling.
  void SwichSellMode(bool enable);  // sic
  void ResetSellList(bool exitSellMode);
  void OnArmsSellCancelBtn();
  int SellArmsCount() const { return int(m_ArmsSellTarmsIdList.size()); }
  Ids SellArmsIds() const { return m_ArmsSellTarmsIdList; }
  Task<> SellArmsExec();

  // Room.
  void ReflashmArmsCapacityText();  // sic
  Task<> ArmsExtensionCapacityExec(UnitManagerState previousState);

  // Growth.
  Task<> ArmsLvUpExec(std::string tArmsId, int levelUpCount, const ArmsCampaign* campaignData);
  /// Chooses a material or takes it back; one too many pushes out the first. True when the evolution is possible then.
  bool EvolveArmsSelect(const std::string& tArmsId, const ArmsCampaign* campaignData);
  Task<> ArmsEvolveExec(const ArmsCampaign* campaignData);
  const std::string& DetailSelectedTArmsId() const { return m_DetailSelectedTArmsId; }
  const Ids& DetailEvolveMaterialSelectedTArmsId() const { return m_ArmsEvolveMaterialTArmsIdList; }

 private:
  std::vector<std::string> GetIds() const override;
  Component& CreateNode(Node& content) override;
  void SetNode(Component& node, const std::string& tArmsId) override;
  void EmptyNode(Component& node) override;
  void ShowSortFilterModal() override;
  void SetListCreated(bool isCreated);
  void OnArmsNode(const Common::UI::ArmsListNode& node);
  /// From the player's data and from the list.
  void RemoveArms(const Ids& tArmsIds);

  void SelectSellArms(const std::string& tArmsId);
  static int32_t GainOf(const Ids& tArmsIds);
  /// Rows, count, gain and the button follow the selection.
  void ShowSellSelection();
  void OnArmsCapacityPlusBtn();
  bool CanEvolve(const ArmsCampaign* campaignData) const;

  Child<Text> m_ArmsCapacityText{this, "ArmsCapacity/ArmsCapacityText"};
  Child<ButtonExtension> m_ArmsCapacityPlusBtn{this, "ArmsCapacity/ArmsCapacityPlusBtn"};
  Child<ScrollView> m_ArmsList{this, "ArmsList"};
  Child<ButtonExtension> m_ArmsSortFilterBtn{this, "ArmsSortFilterBtn"};
  Child<Common::UI::SortOrderButton> m_ArmsSortOrderBtn{this, "ArmsSortOrderBtn"};
  Child<Canvas> m_ArmsSellCanvas{this, "ArmsSellCanvas"};
  Child<Text> m_ArmsSellSelectCountText{this, "ArmsSellCanvas/ArmsSellSelectCount/ArmsSellSelectCountText"};
  Child<Text> m_ArmsSellGainManaText{this, "ArmsSellCanvas/ArmsSellGainMana/ArmsSellGainManaText"};
  Child<ButtonExtension> m_ArmsSellResetSelectBtn{this, "ArmsSellCanvas/ArmsSellResetSelectBtn"};
  Child<ButtonExtension> m_ArmsSellCancelBtn{this, "ArmsSellCanvas/ArmsSellCancelBtn"};

  SortFilterUtility::ArmsFilterFlag m_FilterFlag{};
  bool m_IsListCreated = false;
  Ids m_ArmsSellTarmsIdList;  // in the order of choice
  int32_t m_ArmsSellGainMana = 0;
  Tween m_GainCount;
  std::string m_DetailSelectedTArmsId;
  Ids m_ArmsEvolveMaterialTArmsIdList;  // in the order of choice
};

}  // namespace Tessmoor::Rix::Unit
