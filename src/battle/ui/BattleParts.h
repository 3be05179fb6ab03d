#pragma once
// What the unit's dialog borrows from the battle's interface: the HP bar, and the states of a combatant with a balloon
// that explains them.
#include "battle/model/BattleTypes.h"
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Battle {

class BattleUnit;
class EventBase;

class HpBarDisp : public Component {
 public:
  enum class ImgType { Default, UnitDetail };

  void Init(ImgType imgType, bool textVisible, bool bossFrameVisible);
  void SetSize(Vec2 size) { GetNode().SetSize(size); }
  void SetBossFrameActive(bool active);
  /// At 0 seconds the bar jumps there.
  void ReflectHpBar(UnitType unitType, int currentHp, int hp, float duration, float delay);

 private:
  Child<Node> m_Frame{this, "BarTop/Frame"};
  Child<Node> m_BossFrame{this, "BarTop/BossFrame"};
  Child<Image> m_Main{this, "BarTop/Bar/Main"};
  Child<Node> m_TextTop{this, "TextTop"};
  Child<Text> m_Value{this, "TextTop/Value"};
  bool m_BossFrameVisible = false;
  Tween m_Tween;
};

class UnitStatusIconBalloon : public Component {
 public:
  void Init() { HideImmediately(); }
  void Reflect(const std::string& name, const std::string& description);
  void Show() { Fade(1); }
  void Hide() { Fade(0); }
  void HideImmediately();
  bool IsShow() const { return m_IsShow; }
  void SetVisible(bool visible) { SetActive(visible); }
  void SetWorldPosition(Vec3 position) { GetNode().SetWorldPosition(position); }

 private:
  void Fade(float alpha);

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Text> m_Name{this, "Name"};
  Child<Text> m_Description{this, "Description"};
  bool m_IsShow = false;
  Tween m_Tween;
};

/// No state has its icon here yet.
class UnitStatusIconList : public Component {
 public:
  enum class Layout { None, Left, Center, Right };
  enum class Disp { None, All };
  /// Page, column, row, the icon's place in the world, and the state that it stands for.
  using OnClickedIconFunc = std::function<void(int, int, int, Vec3, EventBase&)>;

  void Init(bool isAnime, Layout layout, Disp disp, int colNum, int rowNum, Vec2 space, Vec2 iconSize,
            int turnDefaultSize, int turnInfinitySize) {}
  void SetVisible(bool visible) { m_CanvasGroup->alpha = visible ? 1.0f : 0.0f; }
  void SetOnClickedIcon(OnClickedIconFunc handler) { m_OnClickedIcon = std::move(handler); }
  bool IsFade() const { return false; }
  void SetIsPauseAnime(bool isPause) {}
  void ReflectIconList(const BattleUnit& unit) {}

 private:
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  OnClickedIconFunc m_OnClickedIcon;
};

}  // namespace Tessmoor::Rix::Battle
