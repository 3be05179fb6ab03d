#pragma once
#include "battle/events/UnitEventParam.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Battle {

/// The sign of one status, with the turns that it still lasts.
class UnitStatusIcon : public Component {
 public:
  static constexpr int32_t kTurnNumNoDisp = -1;
  static constexpr int kTurnDefaultSize = 10, kTurnInfinitySize = 14;
  static constexpr Vec2 kDefaultIconSize{22, 28};

  UnitStatusIcon();
  /// A new one, last below `parent`.
  static UnitStatusIcon& Create(Node& parent);
  /// The statuses that have a sign.
  static const UnitEventParam::Ids& kEventIdTable();
  void OnCreate() override;

  /// `EventId::None` deactivates it.
  void ReflectIcon(EventId id, int32_t turn);
  void SetSize(Vec2 size) { GetNode().SetSize(size); }
  void SetTurnDefaultSize(int fontSize) { m_TurnDefalutSize = fontSize; }
  void SetTurnInfinitySize(int fontSize) { m_TurnInfinitySize = fontSize; }
  Vec3 GetWorldPosition() const { return GetNode().WorldPosition(); }
  void SetEnabledButton(bool enabled);
  void SetOnClickedButton(std::function<void()> onClicked) { m_OnClickedBtn = std::move(onClicked); }

 private:
  Child<Image> m_IconImg{this, "IconImage"};
  Child<Text> m_Turn{this, "Turn"};
  Child<ButtonExtension> m_Button{this, "Button"};
  std::function<void()> m_OnClickedBtn;
  int m_TurnDefalutSize = kTurnDefaultSize;  // sic
  int m_TurnInfinitySize = kTurnInfinitySize;
};

}  // namespace Tessmoor::Rix::Battle
