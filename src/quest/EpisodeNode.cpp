/*
 * Fills the plates of chapters and episodes and runs their opening animation. The animator is
 * enabled only while it is needed: ReflectionData lets it apply the default state and switches it
 * off, PlayOpenAnimation switches it on again, and the end event of an episode's opening switches
 * it off once more.
 */
#include "quest/EpisodeNode.h"

#include "core/master/MasterDataManager.h"
#include "engine/anim/Animator.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Quest {

TitledNode::TitledNode() = default;

void TitledNode::ShowTexts(std::string number, std::string title, int32_t nodeIcon) {
  using Icon = Data::M_quest_episode::NodeIcon;  // a chapter's has the same numbers
  NumText->SetText(std::move(number));
  Title->SetText(std::move(title));
  NewImage->SetActive(Icon(nodeIcon) == Icon::New);
  ClearImage->SetActive(Icon(nodeIcon) == Icon::Clear);
  CompleteImage->SetActive(Icon(nodeIcon) == Icon::Complete);
}

void TitledNode::PlayOpenAnimation(std::function<void()> animEndEvent) {
  AddOpenAnimationEndEvent(std::move(animEndEvent));
  // Must come before Play, as ReflectionData may have left the animator disabled.
  m_Animator->SetEnabled(true);
  m_Animator->Play("Open");
}

Task<> EpisodeNode::ReflectionData(Type type, int episodeNo, int32_t mQuestEpisodeId,
                                   std::function<void()> onNodeEvent) {
  m_MQuestEpisodeId = mQuestEpisodeId;
  const auto row = MasterDataManager::Instance()->GetMQuestEpisode(mQuestEpisodeId);
  // Number 3 gives "第3層" for Infinite and "第3話" otherwise. An id without a master row leaves the
  // title empty.
  ShowTexts(Fill(type == Type::Infinite ? "第{0}層" : "第{0}話", episodeNo), row ? row->title : "",
            row ? row->nodeIcon : 0);
  MyButton->SetButtonOnClick(std::move(onNodeEvent));
  m_Animator->Play("EpisodeNodeDefault");
  // The animator gets one frame to apply the default state. If an opening was started in that
  // frame, it stays enabled, or the animation would stop halfway.
  co_await NextFrame();
  if (m_Animator->State() != "Open") m_Animator->SetEnabled(false);
}

void EpisodeNode::OnOpenAnimationEndEvent() {
  TitledNode::OnOpenAnimationEndEvent();
  m_Animator->SetEnabled(false);
}

}  // namespace Tessmoor::Rix::Quest
