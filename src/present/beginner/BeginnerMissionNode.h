/*
 * A mission row and the reward slots inside it. The row owns a copy of its mission record, which
 * `Setup` replaces as a whole, and the getters read from that copy. Whoever holds a row can
 * therefore ask for its id or state without the list it came from.
 */
#pragma once
#include "present/beginner/BeginnerMissionDataManager.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::BeginnerMission {

/// One reward of a mission.
class BeginnerMissionRewardItemNode : public Component {
 public:
  // 3 pieces read as "×3".
  static constexpr const char* kRewardNumTextFormat = "×{0}";

  BeginnerMissionRewardItemNode();
  void Show(const BeginnerMissionRewardData& reward);
  void Hide();

 private:
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Image> m_ItemImage{this, "ItemImage"};
  Child<Text> m_RewardNumText{this, "RewardNumText"};
};

/// A row with one guided mission.
class BeginnerMissionNode : public Component {
 public:
  // Given to all three buttons in `OnCreate`, before any label is set.
  static constexpr Vec2 kButtonSize{177, 38};

  BeginnerMissionNode();
  void OnCreate() override;
  void Setup(const BeginnerMissionData& data);
  /// Fades away; a new `Setup` brings it back.
  void Hide();

  int32_t GetBeginnerMissionId() const { return m_BeginnerMissionData.id; }
  // Worked out from the copy on each call, so it changes only with the next `Setup`.
  BeginnerMissionData::MissionState GetMissionState() const { return m_BeginnerMissionData.GetState(); }
  // Refers to the row's own copy; the next `Setup` overwrites what the caller sees through it.
  const BeginnerMissionData& GetBeginnerMissionData() const { return m_BeginnerMissionData; }

 private:
  void Challenge();

  // Until the first `Setup` this is an empty record with id 0 and state `NotClear`.
  BeginnerMissionData m_BeginnerMissionData;
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Text> m_BeginnerMissionTitle{this, "BeginnerMissionTitle/BeginnerMissionTitleText"};
  Child<Text> m_BeginnerMissionObjective{this, "BeginnerMissionObjective"};
  Child<Common::UI::CommonButton> m_BeginnerMissionStoryBtn{this, "BeginnerMissionStoryBtn"};
  Child<Common::UI::CommonButton> m_BeginnerMissionActionBtn{this, "BeginnerMissionActionBtn"};
  Child<Common::UI::CommonButton> m_BeginnerMissionRewardBtn{this, "BeginnerMissionRewardBtn"};
  Child<Node> m_BeginnerMissionRewards{this, "BeginnerMissionRewards"};
  // Covers the row while the mission is not open.
  Child<Node> m_BeginnerMissionNodeMask{this, "BeginnerMissionNodeMask"};
  Child<Node> m_BeginnerMissionClearStamp{this, "BeginnerMissionClearStamp"};
};

}  // namespace Tessmoor::Rix::BeginnerMission
