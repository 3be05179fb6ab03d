/*
 * Declares the level-up panel of a unit and the row that it uses six times, once for each status
 * value. The panel owns the UIAnimePlayer and lends it to each row in turn, so that one skip
 * reaches the rows' tweens and particles as well as its own. Fading and dimming come from
 * LevelUpPanel.
 */
#pragma once
#include "app/UIAnimePlayer.h"
#include "battleresult/ResultPanel.h"
#include "core/player/PlayerUnit.h"

namespace Tessmoor::Rix {

/// One value of a unit before and after its level-up.
class UnitLevelUpStatusRow : public Component {
 public:
  UnitLevelUpStatusRow();

  void SetData(int before, int after);
  Task<> Play(UIAnimePlayer& player);
  // Lets the panel stop the row's sparks when the sequence ends.
  Node& effect() const { return *m_Effect; }

 private:
  Child<Text> m_BeforeText{this, "BeforeParam"};
  Child<Text> m_AfterText{this, "AfterParam"};
  Child<Node> m_Effect{this, "ChangeEffect"};
  Child<CanvasGroup> m_DiffGroup{this, "Diff"};
  Child<Text> m_DiffText{this, "Diff/Text"};
  // Kept from SetData for Play, which needs both for the count and the gain.
  int m_Before = 0, m_After = 0;
};

/// Presents one unit's level-up. A tap ends the sequence and closes it.
class UnitLevelUpModalObject : public BattleResult::LevelUpPanel {
 public:
  static constexpr char kLevelUpSe[] = "UI/UnitLvupTitle", kParamUpSe[] = "UI/Common/ParameterUp";

  UnitLevelUpModalObject();

  void SetData(std::shared_ptr<Data::PlayerUnit> beforeUnit, std::shared_ptr<Data::PlayerUnit> afterUnit);
  void Show();
  void Hide();
  /// Until it has faded out.
  bool IsShow() const { return m_IsShow; }

 private:
  // The order is that of the presentation, and SetData's table of totals must match it.
  std::array<UnitLevelUpStatusRow*, 6> Rows() const { return {m_Hp, m_Patk, m_Pdef, m_Matk, m_Mdef, m_Agi}; }
  Task<> WaitForTap();
  Task<> ShowPicture();
  Task<> playLocal();
  Task<> playCharaAnime();
  Task<> playVoice();
  Task<> playLevelArrow();
  Task<> playStatusAnimation();
  void PlayArrow(Image& arrow);
  void finishAnimation();

  Child<Image> m_CharaImage{this, "UnitImage"};
  Child<Text> m_UnitName{this, "UnitName"};
  Child<Text> m_BeforeLevel{this, "FrameLevel/BeforeLevel"};
  Child<Text> m_AfterLevel{this, "FrameLevel/AfterLevel"};
  Child<Image> m_ArrowImgLevel{this, "FrameLevel/ArrowImage"};
  Child<Image> m_ArrowImgStatus{this, "ArrowImage"};
  Child<UnitLevelUpStatusRow> m_Hp{this, "Status/Hp"}, m_Patk{this, "Status/Patk"}, m_Pdef{this, "Status/Pdef"},
      m_Matk{this, "Status/Matk"}, m_Mdef{this, "Status/Mdef"}, m_Agi{this, "Status/Agi"};
  // Also tells a portrait that is still loading whether its unit is the current one.
  std::shared_ptr<Data::PlayerUnit> m_AfterData;
  UIAnimePlayer m_UIAnimePlayer;
  // Set by Show and awaited by playLocal, so it outlasts the fade between them.
  TaskHandle m_Tap;
  bool m_IsShow = false;
};

}  // namespace Tessmoor::Rix
