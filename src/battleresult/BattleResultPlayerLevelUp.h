/*
 * Declares the player's level up dialog and the path of its sound; `UpdateItem` has to fill it
 * before `Show`.
 */
#pragma once
#include "battleresult/ResultData.h"
#include "battleresult/ResultPanel.h"

namespace Tessmoor::Rix::BattleResult {

namespace BattleResultSe {
// Shared by the preload and the dialog, so that the sound loaded is the one played.
inline constexpr char kPlayerLvUpSe[] = "UI/PlayerLvUp";
}

/// Tells that the player's own level has risen.
class BattleResultPlayerLevelUp : public LevelUpPanel {
 public:
  BattleResultPlayerLevelUp();

  void UpdateItem(const Player& player);
  void Show();
  void Hide() { FadeOut(); }

 private:
  Task<> PlayAnimation();

  Child<Text> m_PlayerName{this, "PlayerName"};
  Child<Text> m_BeforeLv{this, "FrameLevel/BeforeLv"};
  Child<Text> m_AfterLv{this, "FrameLevel/AfterLv"};
  Child<Text> m_LevelUpText{this, "LevelUpText"};
};

}  // namespace Tessmoor::Rix::BattleResult
