#pragma once
#include "battle/model/BattleTypes.h"

namespace Tessmoor::Rix::Battle {

class OrderIconUI;

/// A strip of units in the order of their turns, and one more icon where the acting unit will come again.
class UnitLaneUI : public Component {
 public:
  /// Where the strip runs from the lane's place. A centred one begins at its right end.
  enum class Layout { Left, Center, Right };
  static constexpr int kUnitIconNumMax = 15;
  static constexpr float kIconSpace = 5;

  UnitLaneUI();
  void OnCreate() override { MakeIcons(); }

  /// By the node's switch.
  void SetVisible(bool visible) { SetActive(visible); }
  /// `laneSize` is the box that the strip is scaled into.
  void SetLayout(Layout layout, Vec2 laneSize);
  /// The acting unit first. Those beyond the last icon are left out; none hides the lane. Nothing moves.
  void ReflectIcon(const Units& unitArray);
  /// All faces are there.
  bool IsLoaded() const;
  /// Opens a gap after `toIdx`, in which the acting unit's second icon grows.
  void InsertIcon(int fromIdx, int toIdx);

 private:
  void MakeIcons();
  OrderIconUI& MakeIcon(const std::string& name);
  /// Of the icon at this index, in a strip of `count`.
  Vec3 PlaceOf(int index, int count) const;
  float WidthOf(int count) const;
  void reflectLayout();
  Task<> insertIconAnimation(int fromIdx, int toIdx);

  std::vector<Ref<OrderIconUI>> m_UnitIcon;
  Ref<OrderIconUI> m_ActiveUnitAfterIcon;
  int m_UnitNum = 0;
  Layout m_Layout = Layout::Left;
  Vec2 m_LaneSize, m_IconSize;
};

}  // namespace Tessmoor::Rix::Battle
