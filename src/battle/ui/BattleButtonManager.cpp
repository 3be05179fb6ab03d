/*
 * Finds the buttons below the battle and its dialogs, keeps them in a table by node name, and
 * switches them singly, by list or all together. Init has to run first; buttons that are created
 * or renamed later are not known under their new names until it runs again. Calls with names go
 * through one lookup that reports unknown ones and gives null, while calls for all buttons walk
 * the table itself. Automatic play combines both: everything off, then a short list on.
 */
#include "battle/ui/BattleButtonManager.h"

#include "app/ModalManager.h"
#include "app/StandardButton.h"
#include "battle/model/BattleException.h"
#include "ui/UIExclusion.h"

namespace Tessmoor::Rix::Battle {

// The names must match the nodes as Init finds them. Those that begin with a dialog's name have
// the form that ModalBtnRename produces, so renaming a dialog or its button means a change here.
const BattleButtonManager::Names BattleButtonManager::kAutoPlayOnEnableBtn = {"MenuBtn",
                                                                              "AutoBtn",
                                                                              "SpeedUpBtn",
                                                                              "MenuModalCancelBtn",
                                                                              "MenuModalWithdrawBtn",
                                                                              "MenuModalMiniCloseButton",
                                                                              "MenuModalOverlayImage",
                                                                              "MenuConfirmModalCancelBtn",
                                                                              "MenuConfirmModalOkBtn",
                                                                              "MenuConfirmModalMiniCloseButton",
                                                                              "MenuConfirmModalOverlayImage",
                                                                              "DirectSkipTouchBtn"};
const BattleButtonManager::Names BattleButtonManager::kAutoPlayOnMarginEnableBtn = {"AutoBtn"};

void BattleButtonManager::Init() {
  // A further call starts afresh, so buttons of an earlier state do not keep their names occupied.
  // The order of the three searches matters, because the first button with a name stays.
  m_BtnTable.clear();
  const Node& dialogs = *ModalManager::Instance()->Root();
  RegisterBelow(GetNode().Parent());  // "BattlePrefab"
  RegisterBelow(dialogs.Find(NowSceneName()));
  RegisterBelow(dialogs.Find("Common/UnitDetailModal"));
}

void BattleButtonManager::RegisterBelow(const Node* parent) {
  // Ends the search quietly where a dialog is not there.
  if (!parent) return;
  for (Node* child : parent->Children()) {
    // Goes down before looking at the child itself, so a button inside another one is entered
    // before the outer one. The node passed in at first is not entered, only what lies below it.
    RegisterBelow(child);
    if (auto* button = child->Get<ButtonExtension>()) m_BtnTable.try_emplace(child->Name(), button);
  }
}

ButtonExtension* BattleButtonManager::GetBtnObj(const std::string& btnName) const {
  const auto found = m_BtnTable.find(btnName);
  // The reference can be empty even for a known name, so callers have to test for null in either
  // case.
  if (found != m_BtnTable.end()) return found->second.Get();
  BattleException::Throw("m_BtnTable.ContainsKey (btnName(={0})) is false", btnName);
  return nullptr;
}

// Keeps the order of the names and leaves out those without a button, so the callers need no test
// of their own.
std::vector<ButtonExtension*> BattleButtonManager::Named(const Names& names) const {
  std::vector<ButtonExtension*> buttons;
  for (const std::string& name : names) {
    if (ButtonExtension* button = GetBtnObj(name)) buttons.push_back(button);
  }
  return buttons;
}

void BattleButtonManager::EnableBtnAll() {
  for (const auto& [name, button] : m_BtnTable) {
    // The table may still hold buttons that are gone; their empty references are passed over.
    if (button) button->SetEnabled(true);
  }
}

void BattleButtonManager::DisableBtnAllBut(const Names& btnNameArray) {
  for (const auto& [name, button] : m_BtnTable) {
    // The excepted buttons are not touched at all: one that was disabled before stays disabled.
    if (!button || std::ranges::count(btnNameArray, name)) continue;
    // As if the finger had slid off: that frees the press and ends a hold.
    if (UIExclusion::CompareExclusionObj(button.Get())) button->OnLeave({});
    // Comes after the press has been ended, so the button is still enabled while it handles the
    // leaving.
    button->SetEnabled(false);
  }
}

// Sets both properties together, so no long tap from an earlier state survives a switch.
static void Switch(ButtonExtension& button, bool enabled, bool longTap) {
  button.SetEnabled(enabled);
  button.LongTap = longTap;
}

void BattleButtonManager::EnableBtn(const Names& btnNameArray) {
  for (ButtonExtension* button : Named(btnNameArray)) Switch(*button, true, false);
}

void BattleButtonManager::DisableBtn(const Names& btnNameArray) {
  for (ButtonExtension* button : Named(btnNameArray)) Switch(*button, false, false);
}

void BattleButtonManager::SetEnableBtnLongTapAssigned(const std::vector<std::pair<std::string, bool>>& btnDic) {
  // Goes through the pairs in order; if a name appears twice, the later pair decides about the
  // long tap.
  for (const auto& [name, longTap] : btnDic) {
    if (ButtonExtension* button = GetBtnObj(name)) Switch(*button, true, longTap);
  }
}

// Independent of enabling: neither the enabled state nor the long tap changes.
void BattleButtonManager::SetInteractable(bool interactable, const Names& btnNameArray) {
  for (ButtonExtension* button : Named(btnNameArray)) button->SetInteractable(interactable);
}

void BattleButtonManager::SetLongTap(bool value, const Names& btnNameArray) {
  for (ButtonExtension* button : Named(btnNameArray)) button->LongTap = value;
}

void BattleButtonManager::SetAlpha(float alpha, const Names& names) {
  for (ButtonExtension* button : Named(names)) {
    // Gives every graphic below the button the same value. One that was half transparent by design
    // comes back fully opaque after being hidden and shown.
    for (Graphic* graphic : button->GetNode().GetAllBelow<Graphic>()) graphic->SetAlpha(alpha);
  }
}

// Gives 0 if there is no such button. The id belongs to this button's click list, so removal needs
// the same name and the click variant.
uint32_t BattleButtonManager::AddOnClickEvent(const std::string& btnName, Action action) {
  ButtonExtension* button = GetBtnObj(btnName);
  return button ? button->onClick.Add(std::move(action)) : 0;
}

void BattleButtonManager::RemoveOnClickEvent(const std::string& btnName, uint32_t listener) {
  if (ButtonExtension* button = GetBtnObj(btnName)) button->onClick.Remove(listener);
}

// The id comes from the long tap list, separate from the one for clicks.
uint32_t BattleButtonManager::AddOnLongTapEvent(const std::string& btnName, Action action) {
  ButtonExtension* button = GetBtnObj(btnName);
  return button ? button->onLongTap.Add(std::move(action)) : 0;
}

void BattleButtonManager::RemoveLongTapEvent(const std::string& btnName, uint32_t listener) {
  if (ButtonExtension* button = GetBtnObj(btnName)) button->onLongTap.Remove(listener);
}

void BattleButtonManager::RemoveBtnOnClick(const Names& btnNameArray) {
  for (ButtonExtension* button : Named(btnNameArray)) button->Clear();
}

void BattleButtonManager::AutoPlayOnEnable() {
  // Must come before the enabling, or it would switch off the very buttons that are to stay
  // usable. It also ends a press that the player still holds.
  DisableBtnAll();
  EnableBtn(kAutoPlayOnEnableBtn);
}

void BattleButtonManager::AutoPlayOnMarginEnable() {
  DisableBtnAll();
  EnableBtn(kAutoPlayOnMarginEnableBtn);
}

void BattleButtonManager::ModalBtnRename(UI::ModalObject& modalObject) {
  for (ButtonExtension* button : modalObject.GetNode().GetAllBelow<ButtonExtension>(true)) {
    // A button "CancelBtn" in the dialog "MenuModal" becomes "MenuModalCancelBtn", which keeps
    // equal buttons of different dialogs apart. Run this once and before Init: a second run would
    // add the name again, and the table keeps the names it has read.
    button->GetNode().SetName(modalObject.NodeName() + button->NodeName());
  }
}

std::string BattleButtonManager::getHierarchyPath(const Node& node) {
  // Climbs to the root first and adds the names on the way back, so a node C below B below A gives
  // "A/B/C". The root has no leading slash.
  return node.Parent() ? getHierarchyPath(*node.Parent()) + "/" + node.Name() : node.Name();
}

}  // namespace Tessmoor::Rix::Battle
