/*
 * Carries the common frame of a lesson step, calling the derived step's hooks at fixed points and
 * passing its balloons and talk on to TutorialGuideManager.
 */
#include "shell/tutorial/ScenarioBase.h"

#include "shell/tutorial/TutorialBattleManager.h"
#include "shell/tutorial/TutorialGuideManager.h"

namespace Tessmoor::Rix::Tutorial {

void ScenarioBase::InitMain() {
  // The lock must come before InitDerived: a step unlocks its buttons there through AllowOnly, and
  // a later call with an empty list would take them away again.
  TutorialBattleManager::Instance()->AllowOnly({});
  ErrorCheck();
  InitDerived();
}

void ScenarioBase::Finish() {
  TutorialGuideManager::Instance()->FinishBalloon();
  FinishDerived();
}

void ScenarioBase::AddBalloon(const std::vector<BalloonGuide>& balloons) {
  m_BalloonList.insert(m_BalloonList.end(), balloons.begin(), balloons.end());
}

void ScenarioBase::ShowBalloon() const {
  if (!balloonArray().empty()) TutorialGuideManager::Instance()->ShowBalloon(balloonArray());
}

void ScenarioBase::ShowTalk(bool isForceFinishHide) const {
  if (!talkArray.empty()) TutorialGuideManager::Instance()->ShowTalk(talkArray, isForceFinishHide);
}

bool ScenarioBase::IsShowTalk() { return TutorialGuideManager::Instance()->IsShowTalk(); }
int ScenarioBase::GetPlayingTalkIdx() { return TutorialGuideManager::Instance()->GetPlayingTalkMessageIdx(); }

}  // namespace Tessmoor::Rix::Tutorial
