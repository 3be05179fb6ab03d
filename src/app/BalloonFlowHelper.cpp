/*
 * Leads from one balloon to the next: the first is shown directly, each later one through
 * BalloonManager::ShowNext.
 */
#include "app/BalloonFlowHelper.h"

#include "app/StandardButton.h"

namespace Tessmoor::Rix {

void BalloonFlowHelper::ChangeFlow(int flow_no, bool isAnime) {
  UI::BalloonObject* next = m_Flow.Get(flow_no);
  const bool isFirst = !m_Flow.current;
  m_Flow.current = next;
  if (isFirst) {
    next->Show(isAnime);
  } else {
    Start(BalloonManager::Instance()->ShowNext(next));
  }
}

void BalloonFlowHelper::StartFlowImpl(int flow_no, UI::BalloonObject* defaultBalloon) {
  // Set first, so that a default balloon counts as the one before and ChangeFlow uses ShowNext;
  // with null the flow begins afresh.
  m_Flow.current = defaultBalloon;
  ChangeFlow(m_Flow.Resolve(flow_no));
}

void BalloonFlowHelper::DestroyBalloon() {
  BalloonManager* manager = BalloonManager::Instance();
  manager->DestroySceneBalloon(NowSceneName());
  manager->ClearStackBalloon();
  m_Flow = {};
}

}  // namespace Tessmoor::Rix
