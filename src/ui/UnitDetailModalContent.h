/*
 * Declares the content of the unit dialog: the child nodes, the sizes and texts of its layout, and
 * the little state that lasts between calls. The owner calls `Init` once, then `Show` for each
 * unit, and `ShowSkillDisp` when the window is open. State is of two kinds: what the picture tasks
 * share to find out who is latest and whether one still runs, and what the user has toggled or
 * clicked.
 */
#pragma once
#include "battle/ui/HpBarDisp.h"
#include "battle/ui/UnitStatusIconBalloon.h"
#include "battle/ui/UnitStatusIconList.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix {

namespace Data {
class PlayerUnit;
class Unit;
}  // namespace Data

namespace Common::UI {

class ArmsBox;
class ResistWindow;
class SkillDispList;
class UnitDetailHeader;
class UnitListNode;
class UnitStatusTable;

/// Everything inside the unit's dialog.
class UnitDetailModalContent : public Component {
 public:
  static constexpr Vec2 kHpBarSize{160, 40};
  static constexpr const char* kResitBtnOffText = "耐性";       // sic
  static constexpr const char* kResitBtnOnText = "ステータス";  // sic
  // Layout of the status icons: one row of seven on a page, and the sizes of their turn numbers.
  struct UnitStatusIconDisp {
    static constexpr int kCol = 7, kRow = 1;
    static constexpr Vec2 kSpace{5, 0}, kSize{33, 42};
    static constexpr int kTurnDefaultSize = 15, kTurnInfinitySize = 21;
    // Added to the clicked icon's world position, so the balloon appears to the left of it and
    // below.
    static inline const Vec3 kInfoWindowOffset{-100, -60, 0};
  };
  using UnitPtr = std::shared_ptr<Data::Unit>;

  UnitDetailModalContent();
  void Init();
  /// Ends when the character's picture is there. A buddy of another kind than the unit counts as none.
  Task<> Show(UnitPtr unit, UnitPtr subUnit);
  void ShowSkillDisp();
  // A count and not a flag, since a second picture can be asked for before the first has come.
  bool IsLoading() const { return m_CharaLoadCnt > 0; }
  void SetOnUnitPowerUpBtn(std::function<void()> action) { onUnitPowerUpBtn = std::move(action); }
  // Takes either kind of unit and finds out itself whether it is a combatant.
  void ReflectUnitStatusTable(const Data::Unit& unit);
  Task<> DispResistWindow();

 private:
  // `subUnit` may be null here and in the next two methods.
  void showBattleUnit(Battle::BattleUnit& unit, Battle::BattleUnit* subUnit);
  void showDataUnit(const Data::PlayerUnit& unit, const Data::PlayerUnit* subUnit);
  void ReflectCommon(const Data::Unit& unit, const Data::Unit* subUnit);
  void reflectBg(Battle::UnitType unitType);
  // May be called again while it runs; the latest id wins.
  Task<> reflectCharaImage(int64_t mCharaId);
  /// Of the two that lie above everything, this one is on top.
  void moveForefrontCanvas(const Node& part);
  void OnClickedStatusIcon(int page, int col, int row, Vec3 iconWorldPos, const Battle::EventBase& evtClass);

  Child<UnitDetailHeader> m_Header{this, "Header"};
  Child<Node> m_Bg{this, "Bg"};
  Child<CommonButton> m_ResistBtn{this, "Buttons/ResistBtn"};
  Child<ResistWindow> m_ResistWindow{this, "ResistWindow/ResistWindow"};
  Child<Battle::UnitStatusIconList> m_UnitStatusIconList{this, "UnitStatusIconList/UnitStatusIconList"};
  Child<Battle::UnitStatusIconBalloon> m_UnitStatusIconBalloon{this, "UnitStatusIconBalloon/UnitStatusIconBalloon"};
  Child<Image> m_CharaImg{this, "UnitMask/CharaImg"};
  Child<UnitListNode> m_BuddyUnit{this, "Buddy/Unit/UnitListNode"};
  Child<Battle::HpBarDisp> m_HpBar{this, "HpBar/HpBarDisp"};
  Child<UnitStatusTable> m_UnitStatusTable{this, "StatusTable/UnitStatusTable"};
  Child<CommonButton> m_UnitPowerUpBtn{this, "Buttons/UnitPowerUpBtn"};
  Child<SkillDispList> m_SkillDispList{this, "SkillDispList/ViewArea/SkillDispList"};
  // On the same node as the list above, so its alpha fades the whole list.
  Child<CanvasGroup> m_SkillListCanvasGroup{this, "SkillDispList/ViewArea/SkillDispList"};
  Child<ArmsBox> m_ArmsBox{this, "ArmsBox"};
  // Turned over by each accepted tap and set back by `Show`.
  bool m_IsDispResistWindow = false;
  // May be empty; the button then does nothing.
  std::function<void()> onUnitPowerUpBtn;
  int m_CharaLoadCnt = 0;
  int64_t m_MCharaId = 0;   // whose picture was asked for last
  Vec2 m_CharaImgPosition;  // of a character without an offset
  // The icon clicked last, to tell a second click on it from a click on another. Until the first
  // click all three are -1.
  struct {
    int page = -1, col = -1, row = -1;
    // The struct has no name that could stand here, hence `auto`.
    bool operator==(const auto& o) const { return page == o.page && col == o.col && row == o.row; }
  } m_ClickedUnitStatusIcon;
};

}  // namespace Common::UI
}  // namespace Tessmoor::Rix
