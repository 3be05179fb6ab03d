#pragma once
#include "core/definitions/EquipmentType.h"
#include "core/records/CampaignRecords.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace Data {
struct ArmsData;
}
namespace Common::UI {
class ArmsListNode;
class CommonButton;
}  // namespace Common::UI
namespace UI {
class ModalObject;
}
namespace UI::Arms {
class ArmsAnimation;
class ArmsEffectView;
class ArmsEquipUnitType;
class ArmsSelectableListView;
}  // namespace UI::Arms
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Arms {

/// One piece of arms beside a list of others: those that fit a unit's slot, or the materials for its evolution. It
/// shows and reports the choice; but for the lock, its owner sends the requests. A scene holds it as
///   <Use template="Prefabs/Unit/ArmsDetailModal" name="ArmsDetailModal"/>
class ArmsDetailModal : public Component {
 public:
  enum class DisplayMode { None, Equip, LvUpAndEvolve };
  enum class LvUpNum { LvUp1 = 1, LvUp3 = 3, LvUp5 = 5, LvUp10 = 10 };
  using Action = std::function<void()>;
  using NodeAction = std::function<void(Common::UI::ArmsListNode*)>;

  static constexpr Vec2 WindowSize{910, 440};

  ArmsDetailModal();
  /// Once. The dialog gets the name of this node.
  void Init(DisplayMode displayMode);

  /// The dialog doesn't hide itself: the action does.
  void SetCloseEvent(Action action) { m_CloseEvent = std::move(action); }
  /// Before `SetArmsDetail`. The row that takes arms off has an empty id. A list of materials that has been sorted anew
  /// reports null.
  void SetSelectableArmsNodeEvent(NodeAction action) { m_ArmsSelectableArmsNodeEvent = std::move(action); }
  void SetArmsEquipBtnEvent(Action action);
  void SetArmsLvUpBtnEvent(Action action) { m_ArmsLvUpBtnEvent = std::move(action); }
  void SetArmsEvolveBtnEvent(Action action);

  /// The role of the unit that is to wear the arms.
  void SetUnitType(int role) { m_UnitType = role; }
  void SetCampaignData(std::optional<Campaign::ArmsCampaignData> campaignData);
  /// Shows with the next `RedrawArmsInfoPanel`.
  void SetTArmsId(std::string tArmsId) { m_TArmsId = std::move(tArmsId); }
  /// Builds both sides. The id is empty for an empty slot.
  void SetArmsDetail(std::string tArmsId, Data::EquipmentType equipmentType);
  void RedrawArmsInfoPanel();
  void ViewSelectedMaterials(const std::vector<std::string>& tArmsIds);
  void SetArmsEvolveBtnInteractable(bool interactable);
  void ClearSelectableArmsList();

  void Show();
  void Hide();
  bool IsShow() const;
  /// Both follow the change of the data.
  Task<> LvUpAnimation();
  Task<> EvolveAnimation();
  void OnArmsLvUpBtn();

  const std::string& tArmsId() const { return m_TArmsId; }
  int levelUpCount() const { return m_levelUpCount; }
  /// Null when none is running.
  const Campaign::ArmsCampaignData* ArmsCampaignData() const {
    return m_ArmsCampaignData ? &*m_ArmsCampaignData : nullptr;
  }
  DisplayMode displayMode() const { return m_DisplayMode; }
  UI::ModalObject* ModalObject() const;

 private:
  std::shared_ptr<Data::ArmsData> Shown() const;
  bool IsEquip() const { return m_DisplayMode == DisplayMode::Equip; }
  void InitCountButtons();
  void SetLevelUpCount(LvUpNum count);
  void CloseEvent();
  void CreateSelectableList();
  void SetListMask();
  void SetEvolveMana();
  void SetEffects();
  void SetLvData();
  void SetLockImage(bool isLock);
  Task<> LockExec();

  Child<CanvasGroup> m_ArmsInfoPanelCanvasGroup{this, "ArmsInfoPanel"};
  Child<Text> m_ArmsInfoNoticeText{this, "ArmsInfoNoticeText"};
  Child<Node> m_ArmsIconParent{this, "ArmsInfoPanel/ArmsIconParent"};
  Child<Text> m_ArmsNameText{this, "ArmsInfoPanel/ArmsName/ArmsNameText"};
  Child<Text> m_ArmsLvNowText{this, "ArmsInfoPanel/ArmsLv/ArmsLvNow"};
  Child<Text> m_ArmsLvMaxText{this, "ArmsInfoPanel/ArmsLv/ArmsLvMax"};
  Child<Node> m_ArmsLvUpNeedMana{this, "ArmsInfoPanel/ArmsLvUpNeedMana"};
  Child<Text> m_ArmsLvUpNeedManaText{this, "ArmsInfoPanel/ArmsLvUpNeedMana/ArmsLvUpNeedManaText"};
  Child<Node> m_ArmsLvUpNumButtons{this, "ArmsInfoPanel/VerticalLayoutGroup/ArmsLvUpNumButtons"};
  Child<ButtonExtension> m_ArmsLvUpBtn{this, "ArmsInfoPanel/ArmsLvUpBtn"};
  Child<ButtonExtension> m_ArmsLockBtn{this, "ArmsInfoPanel/ArmsLockBtn"};
  Child<Image> m_ArmsLockBtnOnImage{this, "ArmsInfoPanel/ArmsLockBtn/OnImage"};
  Child<Image> m_ArmsLockBtnOffImage{this, "ArmsInfoPanel/ArmsLockBtn/OffImage"};
  Child<UI::Arms::ArmsEquipUnitType> m_ArmsEquipUnitType{this, "ArmsInfoPanel/ArmsEquipUnitType"};
  Child<UI::Arms::ArmsEffectView> m_ArmsEffectView{this, "ArmsInfoPanel/VerticalLayoutGroup/ArmsEffectView"};
  Child<UI::Arms::ArmsSelectableListView> m_ArmsSelectableList{this, "ArmsSelectableList"};
  Child<UI::Arms::ArmsAnimation> m_ArmsAnimation{this, "ArmsAnimation"};
  Child<Text> m_CampaignText{this, "CampaignBoard/Text"};
  Child<Image> m_CampaignPlate{this, "CampaignBoard/Plate"};

  Ref<UI::ModalObject> m_ModalObject;
  Ref<Common::UI::ArmsListNode> m_ArmsListNode;
  std::map<LvUpNum, Ref<Common::UI::CommonButton>> m_ArmsLvUpNumButtonDic;
  Tween m_PanelFade;
  DisplayMode m_DisplayMode = DisplayMode::None;
  std::string m_TArmsId;
  int m_levelUpCount = 1;
  Data::EquipmentType m_ArmsEquipmentType{};
  int m_UnitType = 0;
  std::optional<Campaign::ArmsCampaignData> m_ArmsCampaignData;
  Action m_CloseEvent, m_ArmsLvUpBtnEvent;
  NodeAction m_ArmsSelectableArmsNodeEvent;
};

}  // namespace Tessmoor::Rix::Arms
