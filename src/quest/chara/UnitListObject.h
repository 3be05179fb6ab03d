#pragma once
#include "ui/SortedList.h"

namespace Tessmoor::Rix::Quest::Chara {

/// A pip for each stage of a character's quest; each child is one.
class QuestCharaProgress : public Component {
 public:
  void ShowProgress(int progress);
  void Hide() { SetActive(false); }
};

/// The player's units, each with the progress of its character's quest, or sealed.
class UnitListObject : public Component, public SortedList {
 public:
  UnitListObject();
  void Init();
  /// Ends where the player had left the list.
  Task<> Build();
  void Show();
  void Hide() { m_Canvas->SetEnabled(false); }

 private:
  std::vector<std::string> GetIds() const override;
  Component& CreateNode(Node& content) override;
  void SetNode(Component& node, const std::string& tUnitId) override;
  void OnSortFilterButton() override;
  void OnSortOrderButton() override;
  void OnUnit(int64_t mCharaId);
  void SetFilter(SortFilterUtility::UnitFilterFlag filterFlag);
  static std::optional<float> TakeScrollPosition();

  Child<Canvas> m_Canvas{this, ""};
  Child<ButtonExtension> m_UnitSortFilterBtn{this, "UnitSortFilterBtn"};
  Child<Common::UI::SortOrderButton> m_UnitSortOrderBtn{this, "UnitSortOrderBtn"};
  Child<Image> m_SealedImg{this, "AppendNodeInfo/SealedImage"};
  Child<QuestCharaProgress> m_QuestCharaProgress{this, "AppendNodeInfo/QuestCharaProgress"};
  Child<ScrollView> m_ScrollRect{this, "ListContainer/Scroll View"};
  SortFilterUtility::UnitFilterFlag m_FilterFlag{};
  bool m_ShowsSortedValue = false;  // once the player has sorted
};

}  // namespace Tessmoor::Rix::Quest::Chara
