/*
 * Turns taps and button presses into steps of the story. A tap first ends what is still typing or
 * moving, and only a later tap brings an action, the next line or the end. Other code hooks in by
 * registering actions for a certain tap or for the end.
 */
#include "story/StoryUIManager.h"

#include "story/ScreenEffectManager.h"
#include "story/StillManager.h"
#include "story/StoryEffectManager.h"
#include "story/TalkManager.h"
#include "story/TalkWindowManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::PlayStory {

StoryUIManager::StoryUIManager() = default;

void StoryUIManager::Init() {
  m_TapArea->SetButtonOnClick([this] { OnNextTalk(); });
  // Stays closed until TakeTaps opens it, so an early tap can't pass over the first line.
  m_TapArea->SetInteractable(false);
  m_SkipBtn->SetButtonOnClick([this] { SkipConf(); });
  m_LogBtn->SetButtonOnClick([this] { OnLogBtn(); });
  m_SkipBtn->ScaleAnimation = true;
  m_LogBtn->ScaleAnimation = true;
}

Task<> StoryUIManager::TakeTaps() {
  co_await Seconds(kFirstLineTime);
  m_TapArea->SetInteractable(true);
}

void StoryUIManager::ShowSkipBtn() { m_SkipBtn->SetActive(true); }
void StoryUIManager::HideSkipBtn() { m_SkipBtn->SetActive(false); }
void StoryUIManager::ShowLogBtn() { m_LogBtn->SetActive(true); }
void StoryUIManager::HideLogBtn() { m_LogBtn->SetActive(false); }
bool StoryUIManager::IsActiveSkipBtn() const { return m_SkipBtn->GetNode().IsActiveSelf(); }
void StoryUIManager::SkipConf() { TalkManager::Instance()->ShowSummaryModal(); }
void StoryUIManager::OnLogBtn() { TalkManager::Instance()->ShowLogModal(); }

// The count is that of lines already shown: an action for 3 runs at the tap that would otherwise
// bring the fourth line.
void StoryUIManager::AddOnNextTalkEvent(int talkCount, Action action) {
  if (!m_onNextTalkEventDic.emplace(talkCount, std::move(action)).second) {
    throw std::logic_error("the tap after line " + std::to_string(talkCount) + " has an action already");
  }
}

void StoryUIManager::OnNextTalk() {
  StoryEffectManager::Instance()->Skip();
  TalkWindowManager& window = *TalkWindowManager::Instance();
  StillManager& still = *StillManager::Instance();
  if (window.IsTarking() || still.IsAnimation()) {
    window.SkipTalk();
    ScreenEffectManager::Instance()->Skip();
    still.SkipStillAnimation();
    return;
  }
  TalkManager& talk = *TalkManager::Instance();
  // Checked before the registered actions, so an action for the count of the last line is not run
  // by a tap.
  if (talk.IsLastStoryLine()) return OnEndTalk();
  // Taken out of the map before it runs, so it runs once and may register another for the same
  // count.
  if (const auto waiting = m_onNextTalkEventDic.extract(talk.GetTalkCounter())) return waiting.mapped()();
  talk.NextStoryLine();
}

void StoryUIManager::OnEndTalk() {
  // The list is emptied before the actions run, so a second call during the ending doesn't repeat
  // them.
  for (const Action& action : std::exchange(m_onEndTalkEventList, {})) action();
}

}  // namespace Tessmoor::Rix::PlayStory
