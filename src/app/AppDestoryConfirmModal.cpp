/*
 * Fills a common modal with the question and its two buttons. Init has to run before Show and
 * IsShow, which go straight to the modal it creates.
 */
#include "app/AppDestoryConfirmModal.h"

#include "app/ModalManager.h"
#include "engine/App.h"

namespace Tessmoor::Rix::UI {

void AppDestoryConfirmModal::Init() {
  m_ModalObject = ModalManager::Instance()->CreateCommonModal("AppDestoryConfirmModalConfirm");
  const auto hide = [this] { m_ModalObject->Hide(); };
  const auto quit = [] {
    // Without an app, OK does nothing.
    if (App* app = App::Get()) app->Quit();
  };
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(ModalObject::SizeType::MediumSmall)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::CancelOK)
      .SetDisplayTitle(true, "アプリ終了確認")
      .SetMessageText(true, "アプリを終了しますか？")
      .SetButtonEvent({hide, quit})
      .SetCloseEvent(hide);
}

}  // namespace Tessmoor::Rix::UI
