/*
 * Turns a response status into a filled error dialog for the present scene, or null when the
 * status has no name as a clan error. GetErrorModal takes the scene's dialog from OfScene, refills
 * its text and sets where its buttons lead; showing it is left to the caller.
 */
#include "clan/ClanErrorModalManager.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "clan/ClanScreens.h"
#include "net/WebRequestExtensions.h"

namespace Tessmoor::Rix::Clan {

using UI::ModalObject;

static std::function<void()> WayOut(ClanError error, ModalObject& dialog) {
  switch (error) {
    case ClanError::ERROR_CLAN_NOT_ENTRY:
      return [] { ReplaceScene("Home"); };
    case ClanError::ERROR_CLAN_ALREADY_ANY_CLAN_ENTRY:
    case ClanError::ERROR_CLAN_UNAUTHORIZED:
    case ClanError::ERROR_CLAN_SELF_ALREADY_MEMBER_COUNT_MAX:
      return LoadClanTop;
    default:
      return [&dialog] { dialog.Hide(); };
  }
}

ModalObject* ClanErrorModalManager::GetErrorModal(ResponseStatus status, const HttpRequest* response) {
  const auto error = static_cast<ClanError>(status);
  if (Name(error).empty()) return nullptr;
  ModalObject& dialog = OfScene();
  // Set again on every call, because the dialog is reused and would otherwise keep the way out of
  // the error before.
  const auto wayOut = WayOut(error, dialog);
  return &dialog.SetMessageText(true, WebRequestExtensions::GetErrorMsg(response, status))
              .SetButtonEvent(0, wayOut)
              .SetCloseEvent(wayOut);
}

ModalObject& ClanErrorModalManager::OfScene() {
  Ref<ModalObject>& dialog = m_ErrorModalDic[TransitionSceneManager::Instance()->NowScene()];
  // Null means that the scene has this dialog already, as MakeDialog reads it too, so the kept
  // entry serves. A newly made one takes the place of an entry left from an earlier visit to the
  // same scene.
  if (ModalObject* made = ModalManager::Instance()->CreateSceneModal("ClanErrorModal")) {
    dialog = made;
    made->Init();
    made->SetWindowSize(ModalObject::SizeType::MediumSmall)
        .SetDisplayTitle(true, "エラー")
        .SetDefaultButtons(ModalObject::DefaultButtonsType::OK);
  }
  return *dialog;
}

}  // namespace Tessmoor::Rix::Clan
