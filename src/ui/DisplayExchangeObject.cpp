/*
 * Lets a list switch its displayed value and its sort direction, and offers the values in a
 * dialog. Setup wires the buttons and reads the stored choice from Preferences under a name; an
 * empty name means that nothing is read or stored. A tap on the value only runs the registered
 * callback, while the direction is flipped before its callback runs. The dialog needs Init before
 * AddNode's buttons or Show can work, since Init makes the window they use.
 */
#include "ui/DisplayExchangeObject.h"

#include "app/ModalManager.h"
#include "assets/CommonResourceManager.h"
#include "engine/Preferences.h"
#include "engine/Resources.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix {

void DisplayExchangeObject::Setup(const std::string& name, const std::string& value) {
  displayButton->SetButtonOnClick([this] { UpdateItem(); });
  displayButton->LongTap = true;
  displayButton->onLongTap.Set([this] {
    // Looked up at the moment of the tap, so SetLongTapEvent may come after Setup.
    if (longTapAction) longTapAction();
  });
  displayButton->ScaleAnimation = true;
  if (name.empty()) return;
  displayName = name;
  displayValue = Preferences::GetText(name);
  // An empty stored text counts as nothing stored, and the default takes its place.
  if (displayValue.empty()) displayValue = value;
}

void DisplayExchangeObject::UpdateItem() {
  if (displayAction) displayAction();
}

void DisplayExchangeObject::Save() const {
  if (!displayName.empty()) Preferences::SetText(displayName, displayValue);
}

ExchangeModalObject& ExchangeModalObject::Create(Node* parent) {
  const Node* source = Resources::Template("Prefabs/Common/UI/Sort/ExchangeModalObject");
  if (!source) throw std::runtime_error("there is no dialog of choices");
  Node& node = Node::Instantiate(*source, parent);
  node.SetName("ExchangeModalObject");
  return *node.Get<ExchangeModalObject>();
}

void ExchangeModalObject::Init() {
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  if (!m_ModalObject) throw std::logic_error("the screen has a dialog " + NodeName() + " already");
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::Medium)
      .SetDisplayTitle(true, "表示切替")
      .SetCloseEvent([this] { m_ModalObject->Hide(); })
      .SetContents(GetNode());
}

void ExchangeModalObject::AddNode(int i, const std::string& text, std::function<void()> action) {
  Node& node = AddCopy(*m_PrefabNode, *m_Content);
  node.SetName(std::to_string(i));
  node.Find<Text>("Text")->SetText(text);
  node.Get<ButtonExtension>()->SetButtonOnClick([this, action = std::move(action)] {
    if (action) action();
    m_ModalObject->Hide();
  });
}

void ExchangeModalObject::Show() { m_ModalObject->Show(); }

void OrderObject::Setup(const std::string& name, bool isDescDefault) {
  orderButton->SetButtonOnClick([this] { SetOrder(!isDesc); });
  orderButton->ScaleAnimation = true;
  if (name.empty()) return;
  orderName = name;
  // Has is asked first because a stored 0 is a real choice: with isDescDefault true and 0 stored,
  // the list still goes up.
  isDesc = Preferences::Has(name) ? Preferences::GetInt(name) != 0 : isDescDefault;
  CommonResourceManager::Instance()->SetResourceToSortImage(orderImage, isDesc);
}

void OrderObject::SetOrder(bool value) {
  isDesc = value;
  UpdateItem();
}

void OrderObject::UpdateItem() {
  CommonResourceManager::Instance()->SetResourceToSortImage(orderImage, isDesc);
  // The picture is already right without a listener; with one, the direction is stored after the
  // listener has run.
  if (!orderAction) return;
  orderAction();
  Save();
}

void OrderObject::Save() const {
  if (!orderName.empty()) Preferences::SetInt(orderName, isDesc ? 1 : 0);
}

}  // namespace Tessmoor::Rix
