#pragma once
#include "quest/RewardRow.h"

namespace Tessmoor::Rix::Quest {
class EpisodeNode;
}

namespace Tessmoor::Rix::Quest::Tower {

struct EventTowerData;
struct EventTowerRewardData;

/// One of the tower's two pages, which fade into each other. It takes taps only when it is fully there.
class EventTowerPage : public Component {
 public:
  static constexpr double kFadeSeconds = 0.2;

  EventTowerPage();
  void Show();
  void Hide();
  void SetShown(bool shown);

 private:
  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Tween m_Fade;
};

/// The event's art, the challenges that are left, and the floors that are open.
class EventTowerTopPage : public EventTowerPage {
 public:
  struct Actions {
    std::function<void()> onReset, onRewardList, onOverview;
    std::function<void(int32_t episodeId)> onFloor;
  };

  EventTowerTopPage();
  void Init(Actions actions);
  /// Dresses the page in the event's pictures.
  Task<> Setup(int32_t uniqueEventId);
  /// Without a challenge left the floors rest, and the count can be reset.
  void ShowChallengeCount(const EventTowerData& data);
  void CreateEpisodeList(const EventTowerData& data);

 private:
  Child<Image> m_TopCharaImage{this, "CharaAndLogo/TopCharaImage"}, m_TopLogoImage{this, "CharaAndLogo/TopLogoImage"};
  Child<Text> m_ChallengeCountText{this, "ChallengeCountPlate/ChallengeCountText"};
  Child<ButtonExtension> m_ResetChallengeCountBtn{this, "ResetChallengeCountBtn"},
      m_RewardListBtn{this, "Btns/RewardListBtn"}, m_OverviewBtn{this, "Btns/OverviewBtn"};
  Child<EpisodeNode> m_EpisodeNode{this, "EpisodeNode"};
  Child<ScrollView> m_EpisodeList{this, "EpisodeList"};
  Child<CanvasGroup> m_EpisodeListCanvasGroup{this, "EpisodeList"};
  Sprite m_NodeBaseSprite;
  std::function<void(int32_t)> m_OnFloor;
};

/// One reward of the tower. Its icon is its button.
class EventTowerRewardNode : public RewardRow {
 public:
  EventTowerRewardNode();
  void Setup(const EventTowerRewardData& rewardData);

 private:
  Child<ButtonExtension> m_Button{this, "Item"};
  Child<Text> m_LabelText{this, "Label/LabelText"};
};

/// All that the tower awards.
class EventTowerRewardPage : public EventTowerPage {
 public:
  EventTowerRewardPage();
  void CreateRewardList(const std::vector<EventTowerRewardData>& rewardData);

 private:
  Child<ScrollView> m_RewardList{this, "RewardPanel/RewardList"};
  Child<EventTowerRewardNode> m_EventTowerRewardNode{this, "RewardPanel/RewardNode"};
};

}  // namespace Tessmoor::Rix::Quest::Tower
