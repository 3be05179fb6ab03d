#pragma once
// The small dialogs of the arms' tab.
#include "core/records/CampaignRecords.h"

namespace Tessmoor::Rix::UI {
class ModalObject;
}

namespace Tessmoor::Rix::Unit {

/// Lists the arms that are about to be sold.
class ArmsSellConfModal : public Component {
 public:
  ArmsSellConfModal();
  void Init();
  void SetSellArmsId(const std::vector<std::string>& tArmsIds);
  void Show();
  void CloseEvent();

 private:
  void OnOkButton();

  Child<ScrollView> m_SellArmsList{this, "SellArmsList"};
  Child<Node> m_SellArmsNodeText{this, "SellArmsNode"};
  Ref<UI::ModalObject> m_ModalObject;
};

/// Tells what a sale has brought.
class ArmsSellResultModal : public Component {
 public:
  ArmsSellResultModal();
  void Init();
  void SetResult(int sellCount, int gainMana);
  void Show();
  void CloseEvent();

 private:
  Child<Text> m_ResutlText{this, "ArmsSellResultText"};  // sic
  Child<Text> m_GainManaText{this, "ArmsSellResultGainMana/ArmsSellResultGainManaText"};
  Ref<UI::ModalObject> m_ModalObject;
};

/// Lists what an evolution will use up.
class ArmsEvolveConfModal : public Component {
 public:
  ArmsEvolveConfModal();
  void Init();
  void SetEvolveConfData(const std::string& tArmsId, const std::vector<std::string>& materialIds,
                         const Campaign::ArmsCampaignData* campaignData);
  void Show();
  void CloseEvent();
  void ResetText() { SetMaterials({}); }

 private:
  void SetMaterials(const std::vector<std::string>& materialIds);
  void OnOkButton();

  Child<Text> m_ArmsEvolveConfText{this, "ScrollView/Viewport/Content/ArmsEvolveConfText"};
  Child<Text> m_ArmsEvolveManaText{this, "ScrollView/Viewport/Content/ArmsEvolveManaText"};
  Ref<UI::ModalObject> m_ModalObject;
};

}  // namespace Tessmoor::Rix::Unit
