#pragma once
// The battle's menu and the question before a withdrawal. The battle is paused while either is open.
#include "app/ModalFlowHelper.h"
#include "core/definitions/RixDefBattle.h"

namespace Tessmoor::Rix {

namespace Setting {
class SettingMenuObject;
}

namespace Battle {

class BattleItemInfoUI;

/// The content of one of the two dialogs. Both show the loot.
class MenuModalBase : public Component {
 public:
  using Action = std::function<void()>;

  MenuModalBase();
  UI::ModalObject* modalObject() const { return m_ModalObject.Get(); }
  void Show() { m_ModalObject->Show(); }
  bool IsShow() const { return m_ModalObject->IsShow(); }
  void ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure);

 protected:
  /// A dialog around this node, with a cancel button and the given one.
  void Build(Action onCancel, Common::UI::CommonButton& button, Action onButton);

  Ref<UI::ModalObject> m_ModalObject;
  Child<BattleItemInfoUI> m_ItemInfo{this, "ItemInfo"};
};

/// The loot so far, the volumes, and the way out of the battle.
class MenuModal : public MenuModalBase {
 public:
  MenuModal();
  void Init(Action withdrawAction);
  /// The battle goes on.
  void hide();

 private:
  Child<Setting::SettingMenuObject> m_SettingMenu{this, "Setting/SettingMenuPrefab"};
};

/// Asks whether the player really gives up.
class MenuConfirmModal : public MenuModalBase {
 public:
  MenuConfirmModal();
  void Init(Action onCancel);
  void ChangeDispFormat(RixDef::Battle::BattleType battleType);

 private:
  void OnOk();

  Child<Text> m_ConfirmText{this, "ConfirmText"};
  Child<CanvasGroup> m_ItemCanvas{this, "ItemInfo"};
};

/// Leads from the menu to the question and back.
class MenuModalFlow : public ModalFlowHelper {
 public:
  enum Modal { Menu, Confirm };

  void Init();
  void StartFlow() { StartFlowImpl(Menu); }
  bool IsShow() const;
  void ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure);
  void ChangeDispFormat(RixDef::Battle::BattleType battleType) { m_MenuConfirmModal->ChangeDispFormat(battleType); }

 private:
  Ref<MenuModal> m_MenuModal;
  Ref<MenuConfirmModal> m_MenuConfirmModal;
};

}  // namespace Battle
}  // namespace Tessmoor::Rix
