#include "media/SlowAnswerSign.h"

#include "media/LoadingManager.h"
#include "net/HttpManager.h"

namespace Tessmoor::Rix {

SlowAnswerSign::SlowAnswerSign() = default;

void SlowAnswerSign::OnFrame() {
  const LoadingManager* overlay = LoadingManager::Instance();
  const HttpManager* http = HttpManager::Instance();
  const double now = World::Get().GetClock().realTime;
  const bool isWaiting = overlay && overlay->IsShow() && http && http->IsConnection();
  if (!isWaiting) {
    if (!m_Usual.empty()) m_Caption->SetText(std::exchange(m_Usual, ""));
    m_Begins.reset();
  } else if (!m_Begins) {
    m_Begins = now;
  } else {
    if (now - *m_Begins > kNoticeable) m_Loading->SetActive(true);
    if (!m_Usual.empty() || now - *m_Begins <= kPatience) return;
    m_Usual = m_Caption->GetText();
    m_Caption->SetText("サーバーの応答を待っています");
  }
}

}  // namespace Tessmoor::Rix
