#pragma once
#include "app/ModalManager.h"

namespace Tessmoor::Rix::Quest {

/// A small dialog of the present screen that only tells something.
inline UI::ModalObject& CreateNotice(const std::string& name, const std::string& title, const std::string& message) {
  UI::ModalObject* dialog = ModalManager::Instance()->CreateSceneModal(name);
  const auto hide = [dialog] { dialog->Hide(); };
  dialog->Init();
  return dialog->SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK)
      .SetDisplayTitle(true, title)
      .SetMessageText(true, message)
      .SetCloseEvent(hide)
      .SetButtonEvent(0, hide);
}

}  // namespace Tessmoor::Rix::Quest
