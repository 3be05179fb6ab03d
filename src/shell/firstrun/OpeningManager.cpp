/*
 * Tells the opening story and has the player enter a name in the middle of it. The input dialog
 * leads to the confirm dialog, which sends the name. Success moves the story on, and a refused
 * name brings up the error dialog, from which the player returns to the input. The controller goes
 * on to the film once the story has ended in darkness.
 */
#include "shell/firstrun/OpeningManager.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/Waiting.h"
#include "net/WebRequestExtensions.h"
#include "shell/firstrun/FirstFlowStep.h"
#include "shell/firstrun/OpeningDataManager.h"
#include "story/StoryUIManager.h"

namespace Tessmoor::Rix {

using PlayStory::StoryUIManager;
using RixDef::FirstFlow::Step;

static constexpr float kAboveStoryDepth = 79;

OpeningManager::OpeningManager() = default;

void OpeningManager::Init() {
  StorySceneManager::Init();
  m_ModalCamera->depth = kAboveStoryDepth;
  m_InputNameModal->Init();
  m_ConfirmNameModal->Init();
  m_ErrorModal = ModalManager::Instance()->CreateSceneModal(NodeName() + "Error");
  m_ErrorModal->Init();
  m_ErrorModal->SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK)
      .SetDisplayTitle(true, "エラー");
}

Task<> OpeningManager::Setup() {
  BindButtons();
  co_await BeginStory();
  StoryUIManager* story = StoryUIManager::Instance();
  Need(story != nullptr);  // without the story nobody would be asked for a name
  ModalManager::Instance()->ShowModalRoot("Opening");
  // Added once BeginStory has returned, when the story manager exists and the first line is on the
  // screen.
  story->AddOnNextTalkEvent(kDispInputNameModalTalkCount, [this] { m_InputNameModal->Show(); });
  co_await UntilDark();
}

void OpeningManager::BindButtons() {
  m_InputNameModal->SetButtonEvent(0, [this] {
    m_ConfirmNameModal->SetInputName(m_InputNameModal->GetInputName());
    Start(ModalManager::Instance()->ShowNext(m_ConfirmNameModal->ModalObject()));
  });
  // Button 0 of this dialog goes back to the input, button 1 sends the name.
  m_ConfirmNameModal->SetButtonEvent(0, [this] { Start(ModalManager::Instance()->ShowPrev()); });
  m_ConfirmNameModal->SetButtonEvent(1, [this] { Start(UpdateName()); });
  // The error is shown after the confirm dialog, and that after the input, so two steps back reach
  // the field.
  const auto backToInput = [this] { Start(ModalManager::Instance()->ShowPrev(2)); };
  m_ErrorModal->SetButtonEvent(0, backToInput).SetCloseEvent(backToInput);
}

Task<> OpeningManager::UpdateName() {
  const auto accepted = [this] { m_ConfirmNameModal->Hide([] { StoryUIManager::Instance()->OnNextTalk(); }); };
  const auto failed = [this](ResponseStatus status, const HttpRequest* request) {
    // Only this status opens the error dialog. After any other failure the confirm dialog stays as
    // it is.
    if (status == ResponseStatus::ERROR_NGWARD) TellRefusal(WebRequestExtensions::GetErrorMsg(request, status));
  };
  // This is no coroutine, so its locals are gone while the request runs. UpdateUserName takes its
  // arguments by value and keeps its own copies.
  return UnderOverlay(
      OpeningDataManager::Instance()->UpdateUserName(m_InputNameModal->GetInputName(), accepted, failed));
}

void OpeningManager::TellRefusal(const std::string& reason) {
  m_ErrorModal->SetMessageText(true, reason, 0.7f);
  Start(ModalManager::Instance()->ShowNext(m_ErrorModal));
}

void OpeningController::Prepare() { OpeningManager::Instance()->Init(); }

Task<> OpeningController::Setup() {
  co_await FirstFlowStep::ReflectStep(Step::IntroductionMovie);
  co_await OpeningManager::Instance()->Setup();
  // Recorded only after the whole story, so a run broken off in it starts the story again.
  co_await FirstFlowStep::ReflectStep(Step::InputName);
  ReplaceScene("FirstMovie");
}

}  // namespace Tessmoor::Rix
