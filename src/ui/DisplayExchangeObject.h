#pragma once
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

namespace UI {
class ModalObject;
}

/// Shows which value a list displays. A tap goes on to the next one, a long tap offers them all; the choice is kept on
/// the device under the list's own name.
class DisplayExchangeObject : public Component {
 public:
  void Setup(const std::string& displayName, const std::string& displayValue);
  const std::string& DisplayValue() const { return displayValue; }
  void SetDisplayValue(std::string value) { displayValue = std::move(value); }
  void UpdateExchangeItem(const std::string& text) { displayText->SetText(text); }
  void UpdateItem();
  void AddEvent(std::function<void()> action) { displayAction = std::move(action); }
  void SetLongTapEvent(std::function<void()> action) { longTapAction = std::move(action); }
  void Save() const;

 private:
  std::string displayValue, displayName;
  Child<Text> displayText{this, "Text"};
  Child<ButtonExtension> displayButton{this, ""};
  std::function<void()> displayAction, longTapAction;
};

/// The dialog with all the choices.
class ExchangeModalObject : public Component {
 public:
  static ExchangeModalObject& Create(Node* parent);
  /// Once in each scene.
  void Init();
  void AddNode(int i, const std::string& text, std::function<void()> action);
  void Show();

 private:
  Child<Node> m_Content{this, "Content"};
  Child<Node> m_PrefabNode{this, "Content/Base"};
  Ref<UI::ModalObject> m_ModalObject;
};

/// Whether a list goes down or up, kept on the device under a name.
class OrderObject : public Component {
 public:
  void Setup(const std::string& orderName, bool isDescDefault);
  void UpdateItem();
  void Save() const;
  void AddEvent(std::function<void()> action) { orderAction = std::move(action); }
  void SetOrder(bool value);
  bool IsDesc() const { return isDesc; }

 private:
  bool isDesc = false;
  std::string orderName;
  Child<Image> orderImage{this, ""};
  Child<ButtonExtension> orderButton{this, ""};
  std::function<void()> orderAction;
};

namespace Common {
/// When a campaign ends, on one line.
class CampaignScheduleObject : public Component {
 public:
  void Setup(const std::string& datetime, const std::string& suffix) { m_Text->SetText(datetime + suffix); }

 private:
  Child<Text> m_Text{this, "Text"};
};
}  // namespace Common

}  // namespace Tessmoor::Rix
