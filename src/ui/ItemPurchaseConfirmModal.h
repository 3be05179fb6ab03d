#pragma once
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix {

namespace UI {
class ModalObject;
}

/// What something costs.
struct ConsumptionItemData {
  int ItemType = 0;
  int ItemId = 0;
  int Price = 0;
  bool IsDia() const;
};

/// One line of the dialog: what is needed, and what the player has.
class ConsumptionItem : public Component {
 public:
  ConsumptionItem();
  void SetData(const ConsumptionItemData& consumptionItemData);
  bool IsConsumption() const { return m_Have >= m_Need; }
  void Show() { SetActive(true); }
  void Hide() { SetActive(false); }

 private:
  Child<Image> m_NeedIcon{this, "Need/Icon"};
  Child<Text> m_NeedNum{this, "Need/Num"};
  Child<Image> m_HaveIcon{this, "Have/Icon"};
  Child<Text> m_HaveNum{this, "Have/Num"};
  Child<Text> m_DiaDetailNum{this, "DiaDetailNum"};
  int m_Need = 0, m_Have = 0;
};

/// Asks before the player spends items or the premium currency. One for all screens:
///   dialog->ResetButtonAction().SetTitle("召喚").SetBody(text).SetConsumptionItem({{type, id, price}})
///       .SetOkButtonAction([this] { Start(Draw()); }).Show();
/// It stays open after Yes: the screen hides it when the server has answered.
class ItemPurchaseConfirmModal : public Component {
 public:
  enum class PushedBtn { None, Ok, Close };
  using Action = std::function<void()>;

  ItemPurchaseConfirmModal();
  void Init();
  ItemPurchaseConfirmModal& ResetButtonAction();
  /// Empty texts leave the old ones.
  ItemPurchaseConfirmModal& SetTitle(const std::string& titleText);
  ItemPurchaseConfirmModal& SetBody(const std::string& bodyText);
  /// One or two. Yes can be pressed when the player has enough of all.
  ItemPurchaseConfirmModal& SetConsumptionItem(const std::vector<ConsumptionItemData>& consumptionItemDataArray);
  ItemPurchaseConfirmModal& SetOkButtonAction(Action action);
  ItemPurchaseConfirmModal& SetCancelCloseButtonEvent(Action action);
  void Show();
  void Hide(Action action = nullptr);
  bool IsShow() const;

  PushedBtn pushedBtn = PushedBtn::None;

 private:
  void OnOkButton();
  void OnCancelButton();

  Child<Text> m_BodyText{this, "BodyText"};
  Child<Common::UI::CommonButton> m_OkButton{this, "OkButton"};
  Child<Common::UI::CommonButton> m_CancelButton{this, "CancelButton"};
  Child<ConsumptionItem> m_ConsumptionItem1{this, "ConsumptionItems/ConsumptionItem1"};
  Child<ConsumptionItem> m_ConsumptionItem2{this, "ConsumptionItems/ConsumptionItem2"};
  Child<Text> m_CautionText{this, "CautionText"};
  Ref<UI::ModalObject> m_ModalObject;
  Action m_OkButtonAction, m_CancelCloseButtonAction;
};

}  // namespace Tessmoor::Rix
