#pragma once
#include "app/BaseController.h"
#include "app/ModalObject.h"

namespace Tessmoor::Rix {

/// The first screen of every start. Nobody gets past it without the permission to store files.
class LogoController : public BaseController {
 public:
  static constexpr char kStoragePermission[] = "android.permission.READ_EXTERNAL_STORAGE";

 private:
  void Prepare() override;
  Task<> Setup() override;
  Task<> AskForStorage();
  /// Says what the permission is for, until the player presses OK.
  Task<> Explain();

  Ref<UI::ModalObject> m_ConfirmModal;
};

}  // namespace Tessmoor::Rix
