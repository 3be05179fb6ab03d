#pragma once
#include "base/SingletonComponent.h"
#include "clan/ClanCall.h"
#include "core/definitions/SceneNames.h"

namespace Engine {
class HttpRequest;
}

namespace Tessmoor::Rix::Clan {

/// The dialog that tells the server's reason for a clan status, and for some leads to another screen.
class ClanErrorModalManager : public SingletonComponent<ClanErrorModalManager> {
 public:
  using ERROR = ClanError;

  void OnCreate() override { BecomeInstance(); }
  /// The present scene's one dialog, filled but not shown. Null for a status that isn't the clan's.
  UI::ModalObject* GetErrorModal(ResponseStatus status, const HttpRequest* response);

 private:
  UI::ModalObject& OfScene();

  std::map<SCENE, Ref<UI::ModalObject>> m_ErrorModalDic;
};

}  // namespace Tessmoor::Rix::Clan
