/*
 * The common mission row and its two kinds. The base class does the drawing and the button
 * handling, and asks three virtual methods where daily missions and achievements differ.
 */
#pragma once
#include "present/mission/MissionManager.h"
#include "present/mission/MissionRecords.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Mission {

/// A row with one mission: its reward, its progress, and what the player can do about it.
class MissionNode : public Component {
 public:
  MissionNode();
  // Only stores the record; the row looks the same until `UpdateItem` runs.
  void SetData(const TMission& data) { m_Data = data; }
  const TMission& Data() const { return m_Data; }
  void Setup();
  Task<> UpdateItem();
  void OnReceiveButton();
  void OnChallengeButton();

 protected:
  // Passed on to `MissionManager::Receive`, where it chooses the request and the page to redraw.
  virtual MissionTabKind Tab() const = 0;
  // False disables the challenge button but does not hide it.
  virtual bool CanChallenge() const { return true; }
  virtual bool KeepsProgress() const { return false; }  // also when the reward has been received

  // Holds just the part common to both kinds of mission, copied, so the row does not depend on the
  // lists, which are replaced as a whole.
  TMission m_Data;
  Child<Image> m_ItemImage{this, "Item/ItemImage"};
  Child<Node> m_ClearImage{this, "ClearImage"};
  Child<Node> m_ClearMask{this, "ClearMask"};
  Child<Text> m_ItemNameText{this, "NameText"};
  Child<Text> m_ItemMessageText{this, "MessageText"};
  Child<Text> m_ProgressText{this, "ProgressText"};
  Child<Node> m_Progress{this, "Progress"};
  Child<Common::UI::CommonButton> m_ReceiveButton{this, "Button/ReceiveButton"};
  Child<Common::UI::CommonButton> m_ChallengeButton{this, "Button/ChallengeButton"};
};

// Keeps the defaults: challenges are not locked, and progress goes away once the reward is
// received.
class DailyMissionNode : public MissionNode {
  MissionTabKind Tab() const override { return MissionTabKind::DailyTab; }
};

// Needs a clan for some challenges, and still shows its progress after the reward.
class AchievementMissionNode : public MissionNode {
  MissionTabKind Tab() const override { return MissionTabKind::AchievementTab; }
  bool CanChallenge() const override;
  bool KeepsProgress() const override { return true; }
};

}  // namespace Tessmoor::Rix::Mission
