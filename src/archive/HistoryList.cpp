/*
 * Turns the lines into copies of a template and then scrolls through them in an endless task,
 * whose running tween the button's two hold events speed up or slow down.
 */
#include "archive/HistoryList.h"

#include "ui/ButtonExtension.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Archive {

HistoryList::HistoryList() = default;

void HistoryList::Init(Node& linePrefab) {
  m_HistoryTextNodePrefab = &linePrefab;
  linePrefab.SetActive(false);
  m_Button->onHoldTapDown.Add([this] { SetFastScroll(true); });
  m_Button->onHoldTapUp.Add([this] { SetFastScroll(false); });
}

void HistoryList::Setup(const std::vector<History>& lines) {
  for (const History& history : lines) {
    auto& line = AddCopy<HistoryTextNode>(*m_HistoryTextNodePrefab, *m_ScrollRect->content);
    line.SetYear(history.m_Year);
    line.SetDetail(history.m_Detail);
  }
  // The copies were appended behind this spacer, so it has to move to the end again.
  m_LastSpace->SetLast();
  Start(Animation());
}

// A height of 1000 gives 10 seconds and 2000 gives 25; from 400 downwards it stays at 1.
float HistoryList::Duration(float height) { return std::max((height / kBaseContentRextX - 1) * 15 + 10, 1.0f); }

Task<> HistoryList::Animation() {
  while (true) {
    m_Tweener = {};
    co_await NextFrame();  // for the layout
    const float height = m_ScrollRect->content->Size().y;
    if (height <= m_ScrollRect->viewport->Size().y) continue;  // until the window gets smaller
    m_Tweener = ScrollTo(*m_ScrollRect, {0, 0}, Duration(height)).SetEase(Ease::Linear).SetDelay(kPause);
    // Each pass has a new tween, so a button still held must set its speed again.
    SetFastScroll(m_FastScroll);
    co_await m_Tweener;
    m_ScrollRect->SetVertical(1);
  }
}

void HistoryList::SetFastScroll(bool isFast) {
  m_FastScroll = isFast;
  m_Tweener.SetSpeed(isFast ? kFastSpeed : 1);
}

}  // namespace Tessmoor::Rix::Archive
