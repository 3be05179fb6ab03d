/*
 * Keeps the read list of help slides, opens the help window for a kind or an event, and reports a
 * kind as read once it is closed. Both ways of opening store their closing action in m_CloseEvent.
 * The window's close button and the back key go through InvokeOnClose to run it, so both close the
 * window in the same way. The window's own Show and Hide call back into EnableOverlay, which fades
 * the background.
 */
#include "app/SubtutorialManager.h"

#include "app/SubtutorialObject.h"
#include "app/Waiting.h"
#include "assets/SubTutorialResourceManager.h"
#include "base/Record.h"
#include "engine/ui/UiTweens.h"
#include "media/LoadingManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

using Data::SubtutorialKind;

template struct Describes<SubtutorialManager::ReadSubtutorial::Request>;

SubtutorialManager::SubtutorialManager() = default;

void SubtutorialManager::OnCreate() {
  if (!BecomeInstance()) return;
  m_SubtutorialObject->Init();
  // Only the image is switched off, not its node: the window lies below that node.
  m_Overlay->SetEnabled(false);
}

Task<> SubtutorialManager::GetSubtutorialWWW() { return Fetch(Connection::Make(Data::Url::User::GetSubtutorial)); }

Task<> SubtutorialManager::ReadSubtutorialWWW(std::string name) {
  auto con = Connection::Make(Data::Url::User::Subtutorial);
  con->SetSendData(ReadSubtutorial::Request{name});
  return Fetch(con);
}

Task<> SubtutorialManager::Fetch(std::shared_ptr<Connection> con) {
  auto rows = co_await HttpManager::Instance()->Fetch<std::vector<Data::TSubtutorial>>(con);
  // A missing or empty answer leaves the list as it was, so what is known as read isn't lost.
  if (rows && !rows->empty()) m_SubtutorialData = rows->front();
}

bool SubtutorialManager::IsReadSubtutorial(const std::string& name) const {
  return std::ranges::find(m_SubtutorialData.subtutorial, name) != m_SubtutorialData.subtutorial.end();
}

Task<> SubtutorialManager::Show(SCENE scene) {
  const SubtutorialKind kind = Data::SubtutorialExt::GetSubtutorialKindBySceneName(scene);
  if (kind != SubtutorialKind::None) co_await Show(kind);
}

Task<> SubtutorialManager::Show(SubtutorialKind kind) {
  SubTutorialResourceManager* images = SubTutorialResourceManager::Instance();
  try {
    // Loaded before the window is touched: on a failure it stays as it was, with its old closing
    // action.
    co_await images->PreloadResourceImage(kind);
  } catch (const std::runtime_error&) {
    // The slides are downloaded when they are first shown: the player has been told if that has failed.
    const CommonErrorModal& dialog = *LoadingManager::Instance()->GetErrorModal();
    if (dialog.IsShow() || dialog.IsLeaving()) co_return;
    throw;
  }
  m_SubtutorialObject->Setup(images->GetSlideImages(kind), [this] { InvokeOnClose(); });
  m_SubtutorialObject->Show(true);
  m_CloseEvent = [this, kind] { Close(kind); };
}

void SubtutorialManager::Close(SubtutorialKind kind) {
  // A second tap during the fade-out ends here, so one closing sends at most one report.
  if (!IsShow()) return;
  m_SubtutorialObject->Hide();
  if (!IsReadSubtutorial(kind)) Start(Report(kind));
}

Task<> SubtutorialManager::Report(SubtutorialKind kind) {
  // Blocks touches without dimming the screen.
  Overlay overlay = co_await Overlay::Show();
  co_await Ended(Start(ReadSubtutorialWWW(kind)));
  co_await overlay.Hide();
}

void SubtutorialManager::ShowEventOverview(std::vector<Sprite> sprites, std::function<void()> closeEvent) {
  // Without pictures nothing opens and closeEvent is dropped uncalled, so a caller can't rely on
  // it to go on.
  if (sprites.empty()) return;
  m_SubtutorialObject->Setup(std::move(sprites), [this] { InvokeOnClose(); });
  m_SubtutorialObject->Show(false);
  m_CloseEvent = [this, closeEvent = std::move(closeEvent)] {
    if (!IsShow()) return;
    m_SubtutorialObject->Hide();
    // Runs as the fade-out begins, while IsDisp is still true.
    if (closeEvent) closeEvent();
  };
}

// The closing action is neither run nor cleared. If it is invoked later, its IsShow check stops it
// while the window is closed.
void SubtutorialManager::HideWithoutReadProcess() { m_SubtutorialObject->Hide(); }

void SubtutorialManager::InvokeOnClose() {
  // A copy: the action may show the next help.
  if (const auto close = m_CloseEvent) close();
}

bool SubtutorialManager::IsDisp() const { return m_SubtutorialObject->IsDisp(); }
// Turns false as soon as the fade-out starts, whereas IsDisp waits for its end.
bool SubtutorialManager::IsShow() const { return m_SubtutorialObject->IsDisp() && !m_SubtutorialObject->IsHiding(); }
bool SubtutorialManager::IsShowing() const { return m_SubtutorialObject->IsShowing(); }

void SubtutorialManager::EnableOverlay(bool enable) {
  // A fade-out left running would switch the overlay off again after it has been enabled here.
  m_OverlayFade.Kill();
  if (enable) {
    m_Overlay->SetEnabled(true);
    m_OverlayFade = FadeTo(*m_Overlay, 0.92f, 0.2f);
  } else {
    m_OverlayFade = FadeTo(*m_Overlay, 0, 0.4f).OnComplete([this] { m_Overlay->SetEnabled(false); });
  }
}

}  // namespace Tessmoor::Rix
