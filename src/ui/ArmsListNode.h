#pragma once
#include "core/records/UnitRecords.h"
#include "engine/Tween.h"
#include "ui/ListNodeParts.h"

namespace Tessmoor::Rix::Common::UI {

class UnitMiniIcon;

/// The square icon of a weapon, armour or accessory in every list: one of the player's, or just a kind of arms. Lists
/// in which several are chosen mark them with `SelectNode`.
class ArmsListNode : public Component {
 public:
  using SortType = SortFilterUtility::SortType;
  enum DisplayPattern : int {
    None = 0,
    ArmsIcon = 1,
    RareOrParameter = 2,
    NoticeText = 4,
    LockIcon = 8,
    AddIcon = 16,
    Lv = 32,
    EquippedUnitIcon = 64,
    TypeIcon = 128
  };

  ArmsListNode();
  void Init();
  /// 0: no arms.
  ArmsListNode& SetMArmsEquipmentId(int mArmsEquipmentId) { return m_MArmsEquipmentId = mArmsEquipmentId, *this; }
  ArmsListNode& SetTArmsId(std::string tArmsId) { return m_TArmsId = std::move(tArmsId), *this; }
  ArmsListNode& SetSortType(SortType sortType) { return m_SortType = sortType, *this; }
  ArmsListNode& SetNoticeText(const std::string& noticeText);
  ArmsListNode& SetOnClickEvent(std::function<void()> onClickEvent);
  /// The parts of these bits; the others are hidden. The icon follows when it is loaded, on an inactive node too.
  void Display(int displayPattern);
  void RedrawDisplay() { Display(m_DisplayPattern); }

  void SelectNode();
  void UnselectNode();
  void SelectNodeImmediately() { SelectImmediately(true); }
  void UnselectNodeImmediately() { SelectImmediately(false); }
  /// Arms that are worn or locked can't be chosen. Nothing for arms that are not the player's.
  void SetSelectModeInteractable();
  void SetSelectable() { SetInteractable(true); }
  void SetUnselectable() { SetInteractable(false); }
  const std::string& tArmsId() const { return m_TArmsId; }
  bool isSelected() const { return m_IsSelected; }
  bool playSelectAnimation() const { return m_PlaySelectAnimation; }

  static Node* GetBaseArmsListNodeObject();

 private:
  std::shared_ptr<const Data::ArmsData> Owned() const;  // null for arms that are not the player's
  Task<> DisplayArmsIcon(int turn);
  void DisplayRareOrParameter();
  void DisplayTypeIcon();
  void SetInteractable(bool interactable);
  void ShowSelection(bool on);
  void SelectImmediately(bool on);
  Sequence AnimateSelection(float frameAlpha, const Tween& mark);

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<ButtonExtension> m_ButtonExtension{this, ""};
  Child<Image> m_BaseImage{this, "ArmsListNodeBaseImage"};
  Child<Image> m_AddIcon{this, "ArmsListNodeAddIcon"};
  Child<Image> m_ArmsIconImage{this, "ArmsListNodeArmsIconImage"};
  Child<Image> m_RareImage{this, "ArmsListNodeRareImage"};
  Child<Text> m_ParameterText{this, "ArmsListNodeParameterText"};
  Child<Image> m_SelectedFrame{this, "ArmsListNodeSelectedFrame"};
  Child<Image> m_SelectedIcon{this, "ArmsListNodeSelectedIcon"};
  Child<Text> m_NoticeText{this, "ArmsListNodeNoticeText"};
  Child<Image> m_TypeIcon{this, "ArmsListNodeTypeIconImage"};
  Child<Image> m_LockIcon{this, "ArmsListNodeLockIcon"};
  Child<Text> m_LvText{this, "ArmsListNodeLvText"};
  Child<UnitMiniIcon> m_UnitMiniIcon{this, "ArmsListNodeUnitIconBase/UnitMiniIcon"};
  Child<Image> m_FrameImage{this, "ArmsListNodeFrameImage", Optional};
  Child<Image> m_GroundImage{this, "ArmsListNodeGroundImage", Optional};
  int m_DisplayPattern = None;
  SortType m_SortType = SortType::Rare;
  int m_MArmsEquipmentId = 0;
  std::string m_TArmsId;
  bool m_IsSelected = false;
  bool m_PlaySelectAnimation = false;
  Tween m_SelectAnimationSeq;
  int m_Turn = 0;
};

}  // namespace Tessmoor::Rix::Common::UI
