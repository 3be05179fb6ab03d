/*
 * Fills a row from one mission record and connects its three buttons. `Setup` keeps a copy of the
 * record, and from its state decides which button, mask and stamp are seen. The story button goes
 * to the manager, the reward button to the data manager together with this row, and the action
 * button to the scene named by the link.
 */
#include "present/beginner/BeginnerMissionNode.h"

#include "app/HasScreen.h"
#include "app/SceneMoves.h"
#include "base/Text.h"
#include "engine/ui/UiTweens.h"
#include "present/beginner/BeginnerMissionManager.h"
#include "ui/GoodsIcon.h"

namespace Tessmoor::Rix::BeginnerMission {

using Common::UI::ButtonSize;
using Common::UI::CommonButton;

BeginnerMissionRewardItemNode::BeginnerMissionRewardItemNode() = default;

void BeginnerMissionRewardItemNode::Show(const BeginnerMissionRewardData& reward) {
  m_CanvasGroup->alpha = 1;
  m_RewardNumText->SetText(Fill(kRewardNumTextFormat, reward.num));
  Start(Common::UI::ShowGoods(m_ItemImage, reward.m_item_type, reward.m_item_id));
}

// The slot's node stays active and is only made invisible, so a later `Show` can fill it again.
void BeginnerMissionRewardItemNode::Hide() {
  m_CanvasGroup->alpha = 0;
  m_RewardNumText->SetText("");
  m_ItemImage->SetEnabled(false);
}

BeginnerMissionNode::BeginnerMissionNode() = default;

void BeginnerMissionNode::OnCreate() {
  for (CommonButton* button :
       {&*m_BeginnerMissionStoryBtn, &*m_BeginnerMissionActionBtn, &*m_BeginnerMissionRewardBtn}) {
    button->size = ButtonSize::Variable;
    button->rectSize = kButtonSize;
  }
  m_BeginnerMissionStoryBtn->Setup("チュートリアルを見る", -1.5f, 15);
  m_BeginnerMissionActionBtn->Setup("挑戦する", 0, 18);
}

void BeginnerMissionNode::Setup(const BeginnerMissionData& data) {
  m_CanvasGroup->alpha = 1;
  m_BeginnerMissionData = data;
  m_BeginnerMissionTitle->SetText(data.title);
  m_BeginnerMissionObjective->SetText(data.objective);
  m_BeginnerMissionNodeMask->SetActive(!data.is_open);
  // The story id is captured by value, so a click does not depend on the `data` reference, which
  // may be gone by then.
  m_BeginnerMissionStoryBtn->button()->SetButtonOnClick(
      [story = data.m_story_id] { BeginnerMissionManager::Instance()->PlayStory(story); });

  size_t place = 0;
  // The number of slots is fixed by the scene. With 2 rewards and 3 slots, the third slot is
  // emptied.
  for (auto* slot : m_BeginnerMissionRewards->GetAllBelow<BeginnerMissionRewardItemNode>(true)) {
    place < data.rewards.size() ? slot->Show(data.rewards[place]) : slot->Hide();
    ++place;
  }

  const auto state = data.GetState();
  using State = BeginnerMissionData::MissionState;
  m_BeginnerMissionActionBtn->SetActive(state == State::NotClear);
  m_BeginnerMissionRewardBtn->SetActive(state != State::NotClear);
  m_BeginnerMissionActionBtn->button()->SetButtonOnClick([this] { Challenge(); });
  // The same button serves both cleared states: `Clear` makes it pressable, while `Compleate`
  // changes its label and disables it. In `NotClear` it is hidden and the action button takes its
  // place.
  m_BeginnerMissionRewardBtn->Setup(state == State::Compleate ? "受け取り済み" : "受け取る", 0, 18);
  m_BeginnerMissionRewardBtn->SetInteractable(state == State::Clear);
  m_BeginnerMissionRewardBtn->button()->SetButtonOnClick([this] {
    BeginnerMissionDataManager& missions = *BeginnerMissionDataManager::Instance();
    missions.Start(missions.ReceiveReward(this));
  });
  // A cleared mission that is not open yet gets no stamp; a received one has it in either case.
  m_BeginnerMissionClearStamp->SetActive(state == State::Compleate || (state == State::Clear && data.is_open));
}

void BeginnerMissionNode::Challenge() {
  const std::string& link = m_BeginnerMissionData.link;
  // The link comes with the mission data, so it may name a scene this app does not have; the
  // player then stays here.
  if (!HasScreen(link)) return Log::Warning("a mission leads to an unknown scene");
  ReplaceScene(link);
}

void BeginnerMissionNode::Hide() { FadeTo(*m_CanvasGroup, 0, 0.1); }

}  // namespace Tessmoor::Rix::BeginnerMission
