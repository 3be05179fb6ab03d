/*
 * Measures on each frame how long the overlay has been up with a connection under way, and past
 * two limits switches on the loading node, first with an empty caption, then with a text.
 */
#include "media/SlowAnswerSign.h"

#include "media/LoadingManager.h"
#include "net/HttpManager.h"

namespace Tessmoor::Rix {

SlowAnswerSign::SlowAnswerSign() = default;

void SlowAnswerSign::OnFrame() {
  const LoadingManager* overlay = LoadingManager::Instance();
  const HttpManager* http = HttpManager::Instance();
  const double now = World::Get().GetClock().realTime;
  if (!overlay || !overlay->IsShow()) {
    if (m_Usual) m_Caption->SetText(*std::exchange(m_Usual, std::nullopt));
    m_Begins.reset();
  } else if (!http || !http->IsConnection()) {
    if (m_Usual) m_Caption->SetText("");
    m_Begins.reset();
  } else if (!m_Begins) {
    // A wait that begins at 10.0 gets the bare sign after 11.0 and the text after 18.0.
    m_Begins = now;
  } else if (now - *m_Begins > kPatience) {
    Show("サーバーの応答を待っています");
  } else if (now - *m_Begins > kNoticeable && !m_Loading->IsActiveSelf()) {
    Show("");  // the screen's own buttons are seen below it
  }
}

void SlowAnswerSign::Show(const std::string& caption) {
  // Saved by the first call only: a later one would take the sign's own text for the usual
  // caption.
  if (!m_Usual) m_Usual = m_Caption->GetText();
  m_Caption->SetText(caption);
  m_Loading->SetActive(true);
}

}  // namespace Tessmoor::Rix
