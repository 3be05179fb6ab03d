/*
 * Shows one line of talk at a time in a window found below this node. PlayTalk fills the window,
 * starts the typing and keeps a flag up until it ends, and SkipTalk stops the typing and shows the
 * whole text. The flag tells others whether a tap should finish the line or move on.
 */
#include "story/TalkWindowManager.h"

namespace Tessmoor::Rix::PlayStory {

void TalkWindowManager::Init() {
  m_TalkWindowObject = GetNode().GetBelow<ITalkWindowObject>(true);
  m_TalkWindowObject->Init();
}

std::string TalkWindowManager::ConvertTagToString(std::string text) const {
  constexpr std::string_view kTag = "#NAME#";
  // The search goes on behind the inserted name, so a name that contains the tag can't loop for
  // ever.
  for (size_t at = 0; (at = text.find(kTag, at)) != std::string::npos; at += m_PlayerName.size()) {
    text.replace(at, kTag.size(), m_PlayerName);
  }
  return text;
}

Task<> TalkWindowManager::PlayTalk(int windowType, std::string speakerName, std::string talkText, int talkFontSize) {
  m_IsTalking = true;
  m_TalkWindowObject->TalkInit(windowType, speakerName, ConvertTagToString(std::move(talkText)), talkFontSize);
  const TaskHandle talk = m_PlayTalkCoroutine = Start(m_TalkWindowObject->TalkStart());
  co_await Ended(talk);
  // A skipped one has been over for a while, and the next may be under way.
  if (m_PlayTalkCoroutine == talk) m_IsTalking = false;
}

void TalkWindowManager::SkipTalk() {
  if (!m_IsTalking) return;
  // Emptying the handle keeps the waiting PlayTalk from touching the flag later.
  Stop(std::exchange(m_PlayTalkCoroutine, {}));
  m_IsTalking = false;
  m_TalkWindowObject->SkipTalk();
}

Sequence TalkWindowManager::CreateNextIconAnimation(Node& nextIcon) {
  const auto move = [&](float way) { return MoveYTo(nextIcon, way, 0.5).SetRelative().SetEase(Ease::InOutQuad); };
  Sequence bounce;
  // The two relative moves cancel out (-4 and +4), so the icon doesn't drift however often it
  // loops.
  bounce.Append(move(-4)).Append(move(4)).SetLoops(-1);
  return bounce;
}

}  // namespace Tessmoor::Rix::PlayStory
