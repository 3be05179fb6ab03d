#pragma once
#include "ui/ListNodeParts.h"

namespace Tessmoor::Rix::Common::UI {

/// The square icon of a unit in every list: one of the player's units, or just a character.
///   node->SetMCharaId(id).SetTUnitId(unit->tUnitId).SetOnClickEvent(open).Display(UnitListNode::All);
class UnitListNode : public Component {
 public:
  using SortType = SortFilterUtility::SortType;
  enum DisplayPattern : int { None = 0, UnitIcon = 1, Role = 2, RareOrParameter = 4, Lv = 8, All = 15 };

  void Init();
  UnitListNode& SetMCharaId(int64_t mCharaId) { return m_MCharaId = mCharaId, *this; }
  UnitListNode& SetTUnitId(std::string tUnitId) { return m_TUnitId = std::move(tUnitId), *this; }
  UnitListNode& SetSortType(SortType sortType) { return m_SortType = sortType, *this; }
  UnitListNode& SetOnClickEvent(std::function<void()> onClickEvent);
  UnitListNode& SetOnLongTapEvent(std::function<void()> onLongTapEvent);
  UnitListNode& ClearLongTapEvent();
  /// The parts of these bits; the others are hidden. The icon follows when it is loaded, on an inactive node too.
  void Display(int displayPattern);
  void OverwriteRare(int rare, bool isClassChange);
  void OverwriteLv(int lv);
  void SetInteractable(bool interactable) { m_CanvasGroup->interactable = interactable; }
  /// Also fades one that can't be chosen.
  void SetChoosable(bool choosable);
  const std::string& TUnitId() const { return m_TUnitId; }

 private:
  Task<> DisplayUnitIcon(int turn);
  void DisplayRole();
  void DisplayRareOrParameter();

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<ButtonExtension> m_ButtonExtension{this, ""};
  Child<Image> m_BaseImage{this, "UnitListNodeBaseImage"};
  Child<Image> m_UnitIconImage{this, "UnitListNodeUnitIconMask/UnitListNodeUnitIconImage"};
  Child<Image> m_RoleImage{this, "UnitListNodeRoleImage"};
  Child<Image> m_RareImage{this, "UnitListNodeRareImage"};
  Child<Text> m_ParameterText{this, "UnitListNodeParameterText"};
  Child<Text> m_LvText{this, "UnitListNodeLvText"};
  Child<Image> m_FrameImage{this, "UnitListNodeFrameImage", Optional};
  SortType m_SortType = SortType::Rare;
  int64_t m_MCharaId = 0;
  std::string m_TUnitId;
  int m_Turn = 0;  // an icon that comes after the next `Display` is not shown
};

}  // namespace Tessmoor::Rix::Common::UI
