#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

class ButtonExtension;
namespace UI {
class ModalObject;
}

namespace Battle {

/// Knows the buttons of the battle and of its dialogs by name, so that automatic play and the tutorial can leave only
/// some of them usable. An unknown name is reported and skipped. What it offers is given; not all of it is used.
class BattleButtonManager : public SingletonComponent<BattleButtonManager> {
 public:
  using Names = std::vector<std::string>;
  using Action = std::function<void()>;

  static const Names kAutoPlayOnEnableBtn, kAutoPlayOnMarginEnableBtn;

  /// Takes the buttons that there are now. Of several with one name the first counts.
  void Init();
  ButtonExtension* GetBtnObj(const std::string& btnName) const;

  void EnableBtnAll();
  /// Also ends a press that is under way.
  void DisableBtnAll() { DisableBtnAllBut({}); }
  /// These stay as they are.
  void DisableBtnAllBut(const Names& btnNameArray);
  // Both switch the long tap off.
  void EnableBtn(const Names& btnNameArray);
  void DisableBtn(const Names& btnNameArray);
  /// Enables each, with or without its long tap.
  void SetEnableBtnLongTapAssigned(const std::vector<std::pair<std::string, bool>>& btnDic);
  void SetInteractable(bool interactable, const Names& btnNameArray);
  void SetLongTap(bool value, const Names& btnNameArray);
  // Only the look: an invisible button still takes taps.
  void VisibleBtn(const Names& btnNameArray) { SetAlpha(1, btnNameArray); }
  void InvisibleBtn(const Names& btnNameArray) { SetAlpha(0, btnNameArray); }

  // Adding gives the id by which the listener is removed.
  uint32_t AddOnClickEvent(const std::string& btnName, Action action);
  void RemoveOnClickEvent(const std::string& btnName, uint32_t listener);
  uint32_t AddOnLongTapEvent(const std::string& btnName, Action action);
  void RemoveLongTapEvent(const std::string& btnName, uint32_t listener);
  /// All listeners, the button's own too.
  void RemoveBtnOnClick(const Names& btnNameArray);

  /// While the computer plays: only the menu, auto, speed and skip buttons.
  void AutoPlayOnEnable();
  /// Just before it does: only the auto button.
  void AutoPlayOnMarginEnable();

  /// Puts the dialog's name before those of its buttons.
  static void ModalBtnRename(UI::ModalObject& modalObject);
  static std::string getHierarchyPath(const Node& node);

 private:
  void RegisterBelow(const Node* parent);
  std::vector<ButtonExtension*> Named(const Names& names) const;
  void SetAlpha(float alpha, const Names& names);

  std::map<std::string, Ref<ButtonExtension>> m_BtnTable;
};

}  // namespace Battle
}  // namespace Tessmoor::Rix
