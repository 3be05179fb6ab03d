/*
 * Shows the two pages of the tower and fades them in and out. The top page reports its taps
 * through the actions given to Init, loads its art in Setup, and then shows the count and the
 * floors from the same data. The reward page copies one row for each reward. Both lists are
 * emptied before they are filled, so they can be built again after a reload or a reset.
 */
#include "quest/event/EventTowerPages.h"

#include "assets/ResourceManager.h"
#include "quest/EpisodeNode.h"
#include "quest/KindScreens.h"
#include "quest/event/TowerRecords.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Quest::Tower {

EventTowerPage::EventTowerPage() = default;

void EventTowerPage::SetShown(bool shown) {
  // A fade still under way would go on changing the alpha and undo the value set here.
  m_Fade.Kill();
  m_CanvasGroup->alpha = shown ? 1.0f : 0.0f;
  m_Canvas->takesTaps = shown;
}

void EventTowerPage::Show() {
  m_Fade.Kill();
  // Taps are let in only when the fade has ended, so a half-visible page can't be used.
  m_Fade = FadeTo(*m_CanvasGroup, 1, kFadeSeconds).OnComplete([this] { m_Canvas->takesTaps = true; });
}

void EventTowerPage::Hide() {
  m_Fade.Kill();
  // Taps stop at the start of the fade, not at its end, so the page that leaves is out of reach at
  // once.
  m_Canvas->takesTaps = false;
  m_Fade = FadeTo(*m_CanvasGroup, 0, kFadeSeconds);
}

// --- the top page ---

EventTowerTopPage::EventTowerTopPage() = default;

void EventTowerTopPage::Init(Actions actions) {
  m_ResetChallengeCountBtn->SetButtonOnClick(std::move(actions.onReset));
  m_RewardListBtn->SetButtonOnClick(std::move(actions.onRewardList));
  m_OverviewBtn->SetButtonOnClick(std::move(actions.onOverview));
  m_OnFloor = std::move(actions.onFloor);
}

Task<> EventTowerTopPage::Setup(int32_t uniqueEventId) {
  ResourceManager& pictures = *ResourceManager::Instance();
  co_await pictures.PreloadEventTowerPage(uniqueEventId);
  const std::pair<const Component*, const char*> parts[] = {{&*m_TopCharaImage, "top_image"},
                                                            {&*m_TopLogoImage, "logo"},
                                                            {&*m_ResetChallengeCountBtn, "btn_reset"},
                                                            {&*m_RewardListBtn, "btn_eventreward"},
                                                            {&*m_OverviewBtn, "btn_eventinfo"}};
  for (const auto& [part, name] : parts) part->Get<Image>()->SetSprite(pictures.GetEventTowerPage(uniqueEventId, name));
  // The sprite is kept for the floors, which take it in CreateEpisodeList, so Setup has to have
  // ended before that.
  m_NodeBaseSprite = pictures.GetEventTowerPage(uniqueEventId, "event_stage_listboard");
}

void EventTowerTopPage::ShowChallengeCount(const EventTowerData& data) {
  const int32_t most = data.m_event.daily_max_challenge_count;
  // With 5 a day and 3 used the text is "2/5". If more were used than the day allows, the rest is
  // held at 0 instead of going negative.
  m_ChallengeCountText->SetText(Fill("{0}/{1}", std::max(most - data.today_challenge_count, 0), most));
  // The floors and the reset exclude each other: while challenges are left the list can be tapped
  // and scrolled and the reset is off, and once they are used up it is the other way round.
  m_EpisodeListCanvasGroup->interactable = !data.IsMaxChallengeCount();
  m_EpisodeList->vertical = !data.IsMaxChallengeCount();
  m_ResetChallengeCountBtn->SetInteractable(data.IsMaxChallengeCount());
}

void EventTowerTopPage::CreateEpisodeList(const EventTowerData& data) {
  DestroyChildren(*m_EpisodeList->content);
  for (const Data::M_quest_episode& floor : data.m_quest_episodes) {
    // The floors keep the order of the event's list, and the open ids only decide which of them
    // get a node.
    if (!std::ranges::count(data.open_episode_ids, floor.id)) continue;
    EpisodeNode& node = AddCopy(*m_EpisodeNode, *m_EpisodeList->content);
    node.SetBaseImage(m_NodeBaseSprite);
    if (data.IsMaxChallengeCount()) {
      for (Graphic* part : node.GetNode().GetAllBelow<Graphic>()) {
        // Each colour is halved and the alpha kept, so (1, 0.8, 0.6) becomes (0.5, 0.4, 0.3). The
        // node is a fresh copy, so a rebuild doesn't darken it twice.
        const Color own = part->color;
        part->SetColor({own.r / 2, own.g / 2, own.b / 2, own.a});
      }
    }
    // The id is copied into the tap's handler, since the floor's record may be gone by then. The
    // handler calls the action from Init, which therefore has to be set first.
    node.Start(
        node.ReflectionData(EpisodeNode::Type::Story, floor.no, floor.id, [this, id = floor.id] { m_OnFloor(id); }));
  }
}

// --- the rewards ---

EventTowerRewardNode::EventTowerRewardNode() = default;

void EventTowerRewardNode::Setup(const EventTowerRewardData& rewardData) {
  // The values go in by position: type, id, count, message, earned. The first three are all
  // integers, so a swap would compile and show the wrong item.
  Show({rewardData.m_item_type, rewardData.m_item_id, rewardData.m_item_num, rewardData.reward_condition,
        rewardData.is_clear},
       *m_Button);
  m_LabelText->SetText(rewardData.label_text);
  // The label's parent is switched and not just the text, so an empty label leaves no bare plate
  // behind.
  m_LabelText->GetNode().Parent()->SetActive(!rewardData.label_text.empty());
}

EventTowerRewardPage::EventTowerRewardPage() = default;

void EventTowerRewardPage::CreateRewardList(const std::vector<EventTowerRewardData>& rewardData) {
  DestroyChildren(*m_RewardList->content);
  for (const EventTowerRewardData& reward : rewardData) {
    AddCopy(*m_EventTowerRewardNode, *m_RewardList->content).Setup(reward);
  }
}

}  // namespace Tessmoor::Rix::Quest::Tower
