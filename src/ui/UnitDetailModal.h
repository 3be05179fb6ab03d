#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix {

class ButtonExtension;
namespace Battle {
class BattleUnit;
}
namespace Data {
class Unit;
}
namespace UI {
class ModalObject;
}

namespace Common::UI {

class UnitDetailModalContent;

/// The dialog with all that a unit is and can do, for the player's units, those of others, and combatants:
///   co_await ModalManager::Instance()->UnitDetailModal()->Show(unit, buddy);
class UnitDetailModal : public Component {
 public:
  static constexpr Vec2 kModalSize{930, 500};
  using UnitPtr = std::shared_ptr<Data::Unit>;

  UnitDetailModal();
  void Init();
  /// Ends when the window is there. Without a buddy `subUnit` is null.
  Task<> Show(UnitPtr unit, UnitPtr subUnit = nullptr);
  /// Combatants have to live until then.
  Task<> Show(Battle::BattleUnit& unit, Battle::BattleUnit* subUnit);
  /// Also while it loads, and on its way out.
  bool IsShowDetail() const;
  bool IsShowedDetail() const;
  /// To the screen where the unit is raised.
  Task<> ShowDetail();
  Rix::UI::ModalObject* ModalObject() const { return m_ModalObject.Get(); }

 private:
  Child<UnitDetailModalContent> m_ModalContent{this, "UnitDetailModalContent"};
  Ref<Rix::UI::ModalObject> m_ModalObject;
  std::vector<Ref<ButtonExtension>> m_Buttons;
  std::string m_SelectedTUnitId;
};

}  // namespace Common::UI
}  // namespace Tessmoor::Rix
