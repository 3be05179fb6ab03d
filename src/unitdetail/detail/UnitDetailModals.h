#pragma once

// The questions of the unit's screen. Each node is its dialog's content.

namespace Tessmoor::Rix {
class ConsumptionItem;
struct ConsumptionItemData;
namespace UI {
class ModalObject;
}
namespace Common::UI {
class CommonButton;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::UnitDetail {

/// Asks before arms are taken from the unit that wears them.
class OtherUnitEquipedConfModal : public Component {  // sic
 public:
  using Action = std::function<void()>;
  static constexpr char kWindowTitle[] = "装備確認";
  static constexpr char kEquipedConfMessage[] =
      "<color=yellow>{0}</color>が装備しています\n<color=yellow>{1}</color>を装備しますか？\n"
      "(<color=yellow>{0}</color>から装備が外れます)";

  OtherUnitEquipedConfModal();
  void Init();
  OtherUnitEquipedConfModal& Setup(const std::string& equipedCharaName, const std::string& armsName);
  OtherUnitEquipedConfModal& SetOkButtonAction(Action action);
  /// In place of hiding the dialog.
  OtherUnitEquipedConfModal& SetCancelAndCloseButtonEvent(Action action);
  OtherUnitEquipedConfModal& Show();
  OtherUnitEquipedConfModal& Hide(Action hideEndEvent = nullptr);
  bool IsShow() const;
  void OnOkButton();
  void OnCloseButton() { Hide(); }

 private:
  Ref<UI::ModalObject> m_ModalObject;
  Child<Common::UI::CommonButton> m_OkButton{this, "OkButton"}, m_CancelButton{this, "CancelButton"};
  Child<Text> m_EquipedConfText{this, "EquipedConfText"};
  Action m_OkButtonAction;
};

/// Asks before an evolution, or says what is lacking and where pieces are won.
class UnitEvolutionItemPurchaseConfirmModal : public Component {
 public:
  enum class PushedBtn { None, Ok, Close };
  using Action = std::function<void()>;

  UnitEvolutionItemPurchaseConfirmModal();
  void Init();
  void Setup(const std::string& tUnitId);
  /// Empty texts leave the old ones.
  UnitEvolutionItemPurchaseConfirmModal& SetTitle(const std::string& text);
  UnitEvolutionItemPurchaseConfirmModal& SetBody(const std::string& text);
  UnitEvolutionItemPurchaseConfirmModal& SetConsumptionItem(const ConsumptionItemData& gil,
                                                            const ConsumptionItemData& pieces);
  UnitEvolutionItemPurchaseConfirmModal& SetOkButtonAction(Action action);
  void Show();
  void Hide(Action hideEndEvent = nullptr);
  bool IsShow() const;
  void OnOkButton();
  void OnCloseButton();
  void OnQuestButton();

  PushedBtn pushedBtn = PushedBtn::None;

 private:
  std::string m_TUnitId;
  Ref<UI::ModalObject> m_ModalObject;
  Child<Text> m_BodyText{this, "BodyText"};
  Child<Common::UI::CommonButton> m_OkButton{this, "OkButton"}, m_CancelButton{this, "CancelButton"},
      m_QuestButton{this, "QuestButton"};
  Child<ConsumptionItem> m_ConsumptionItem1{this, "ConsumptionItems/ConsumptionItem1"};
  Child<ConsumptionItem> m_ConsumptionItem2{this, "ConsumptionItems/ConsumptionItem2"};
  Action m_OkButtonAction;
};

}  // namespace Tessmoor::Rix::UnitDetail
