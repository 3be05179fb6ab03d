/*
 * Shows the stage's missions as rows and reveals them one after another once the stage clear
 * effect has played. `UpdateItem` hands one mission to each row it needs, and the panel's `Show`
 * starts a task that calls `Show` on the rows. Panel and rows both keep a playing flag, which the
 * task clears at its end and `FinishEffect` clears when the task is cut short. The state machine
 * polls the panel's flag to know when the reveal is over.
 */
#include "battleresult/BattleResultMissionObject.h"

#include "assets/PrefabResourceManager.h"
#include "core/units/ItemUtil.h"
#include "ui/AnimatorExtensions.h"

namespace Tessmoor::Rix::BattleResult {

static Animator& AnimatorOf(const Ref<Node>& effect) { return *effect->Get<Animator>(); }

MissionRewardNode::MissionRewardNode() = default;

// Must run before `UpdateItem` and `button`, which both use the `m_ItemNode` created here.
void MissionRewardNode::Init() {
  m_ItemNode = PrefabResourceManager::Instance()->InstantiatePrefabComponent<ItemNode>(
      PrefabTag::BattleResult, "Prefabs/BattleResult", "ItemNode", &GetNode());
  Node& icon = m_ItemNode->GetNode();
  icon.SetScale(0.5f);
  // Read after the scaling, so the button takes 0.5 as its normal size.
  button()->DefaultScale = icon.Scale();
  icon.SetAnchors({1, 1}, {1, 1});
  icon.SetPosition({-40, -30});
  m_CrownEffect = &AddEffect("rslt_crown", "CrownEffect", GetNode());
  m_CrownEffect->SetLocalPosition(kCrownPos);
  m_GetEffect = &AddEffect("rslt_get", "GetEffect", GetNode());
  m_GetEffect->SetLocalPosition(kGetPos);
}

void MissionRewardNode::UpdateItem(const MissionReward& mission) {
  m_Data = mission;
  const Item& item = mission.item;
  m_RewardTitleText->SetText(mission.title);
  m_ItemNode->SetData(item);
  m_ItemNode->ReflectSize();
  m_ItemNode->SetEnableNumText(false);
  m_ItemNameText->SetText(Fill("{0}×{1}", Data::ItemUtil::GetItemName(item.m_item_id, item.m_item_type), item.num));
}

// A mission cleared before gets the still crown, one cleared now gets both effects, and one not
// cleared gets neither. It only sets states, so calling it again does no harm.
bool MissionRewardNode::ShowMarks() {
  const bool isNew = m_Data.clear_flg && !m_Data.already_clear_flg;
  m_CrownImage->SetEnabled(m_Data.already_clear_flg);
  m_CrownEffect->SetActive(isNew);
  m_GetEffect->SetActive(isNew);
  return isNew;
}

void MissionRewardNode::Show() {
  // A second call would otherwise leave two tasks writing the same flag.
  Stop(m_AnimationTask);
  m_AnimationTask = Start(PlayAnimation());
}

Task<> MissionRewardNode::PlayAnimation() {
  m_IsPlayAnimation = true;
  if (ShowMarks()) {
    co_await WaitForAnimation(AnimatorOf(m_CrownEffect), 0);
    co_await WaitForAnimation(AnimatorOf(m_GetEffect), 0);
  }
  m_IsPlayAnimation = false;
}

// Also works on a row whose turn hasn't come yet: `ShowMarks` switches its effects on before they
// are set to their end.
void MissionRewardNode::FinishEffect() {
  Stop(m_AnimationTask);
  if (ShowMarks()) {
    AnimatorExtensions::Finish(AnimatorOf(m_CrownEffect));
    AnimatorExtensions::Finish(AnimatorOf(m_GetEffect));
  }
  // The stopped task no longer reaches its own reset, and the panel waits for this flag.
  m_IsPlayAnimation = false;
}

void MissionRewardNode::Hide() {
  FinishEffect();
  m_CrownImage->SetEnabled(false);
}

BattleResultMissionObject::BattleResultMissionObject() = default;

void BattleResultMissionObject::Init() {
  ResultPanel::Init();
  enableTouche = true;
  m_StageClearEffect = &AddEffect("rslt_stageclear", "StageClearEffect", GetNode());
  m_StageClearEffect->SetFirst();  // its rays stay behind the list
}

void BattleResultMissionObject::UpdateItem(const ResultData& result) {
  m_ChapterText->SetText(result.chapter_title);
  m_StageText->SetText(result.stage_title);
  std::vector<ButtonExtension*> buttons;
  for (MissionRewardNode* row : m_List->GetAllBelow<MissionRewardNode>()) {
    // The size of `m_NodeList` is also the index of the next mission. With 5 rows and 3 missions,
    // the first three rows take missions 0 to 2 and the last two are switched off. The list must
    // be empty at the start.
    if (m_NodeList.size() == result.mission_reward_arr.size()) {
      row->SetActive(false);
      continue;
    }
    row->Init();
    row->UpdateItem(result.mission_reward_arr[m_NodeList.size()]);
    m_NodeList.emplace_back(row);
    buttons.push_back(row->button());
  }
  TakeTapsOnly(buttons);
}

void BattleResultMissionObject::Show() {
  m_CanvasGroup->alpha = 1;
  m_Reveal = Start(PlayAnimation());
}

Task<> BattleResultMissionObject::PlayAnimation() {
  auto row = m_NodeList.begin();
  // Only the unbroken run of old clears at the top is shown ahead of the effect. With old, new,
  // old, the first row is there at once, while the second and third follow later, 0.16 seconds
  // apart.
  for (; row != m_NodeList.end() && (*row)->IsAlreadyClear(); ++row) (*row)->Show();
  m_Canvas->SetEnabled(true);
  m_IsPlayAnimation = true;
  m_StageClearEffect->SetActive(true);
  co_await WaitForAnimation(AnimatorOf(m_StageClearEffect), 0);
  for (; row != m_NodeList.end(); ++row) {
    (*row)->Show();
    co_await Seconds(kMissionNodeInterval);
  }
  // The order of waiting doesn't matter: the loop ends when the slowest row has ended.
  for (const auto& node : m_NodeList) co_await While([&] { return node->IsPlayAnimation(); });
  m_IsPlayAnimation = false;
}

void BattleResultMissionObject::FinishEffect() {
  // The task must stop first, or it would go on calling `Show` and restart effects that have just
  // been finished.
  Stop(m_Reveal);
  AnimatorExtensions::Finish(AnimatorOf(m_StageClearEffect));
  for (const auto& row : m_NodeList) row->FinishEffect();
  m_IsPlayAnimation = false;
}

Task<> BattleResultMissionObject::HideTransitionAnimation() {
  // The rows drop their marks only after the panel's own transition has ended.
  co_await ResultPanel::HideTransitionAnimation();
  for (const auto& row : m_NodeList) row->Hide();
}

}  // namespace Tessmoor::Rix::BattleResult
