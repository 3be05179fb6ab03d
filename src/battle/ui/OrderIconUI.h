#pragma once
#include "battle/model/BattleTypes.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Battle {

class SecretGauge;

/// A unit's face on its side's colour, with its secret gauge below and a glow when that is full.
class OrderIconUI : public Component {
 public:
  // Whoever reads them clears them.
  bool isClicked = false, isLongTapped = false;

  OrderIconUI();
  void OnCreate() override;

  /// Shows the icon once the face is there; an earlier face stays meanwhile. The newest request wins.
  void ReflectIcon(UnitType unitType, int64_t mCharaId);
  bool IsReflected() const { return m_IsLoaded; }
  void ReflectSecretGauge(const BattleUnit& unit);

  /// By alpha. A face that arrives later leaves a hidden icon hidden.
  void SetVisible(bool visible);
  CanvasGroup& alphaGroup() const { return *m_AlphaGroup; }
  Color iconColor() const { return m_IconImg->color; }
  void SetColor(Color color) { m_IconImg->color = color; }
  void SetBtnTriggerEnabled(bool enabled);
  /// The name by which others look the button up.
  void SetBtnTriggerName(std::string name);

 private:
  static Task<> reflectIconLocal(Ref<OrderIconUI> icon, UnitType unitType, int64_t mCharaId);
  void ShowFace(UnitType unitType, const Sprite& face);

  Child<CanvasGroup> m_AlphaGroup{this, ""};
  Child<ButtonExtension> m_BtnTrigger{this, "BtnTrigger"};
  Child<Image> m_IconImg{this, "IconMask/Icon"};
  Child<Node> m_Bg{this, "Bg"};
  Child<Node> m_IconEffectTop{this, "IconEffect"};
  Child<Node> m_IconEffectAlly{this, "IconEffect/btl_secretcharge_charaicon"};
  Child<Node> m_IconEffectEnemy{this, "IconEffect/btl_secretcharge_charaicon_enemy"};
  Child<SecretGauge> m_SecretGauge{this, "GaugeTop/SecretGauge"};
  uint32_t m_Request = 0;
  bool m_IsLoaded = true;
  bool m_IsHidden = false;  // since the last request
};

}  // namespace Tessmoor::Rix::Battle
