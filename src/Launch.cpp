/*
 * Brings the game up in a fixed order: types, server address, world, managers, handlers, and the
 * scene last, since it relies on the others.
 */
#include "Launch.h"

#include "CommonObject.h"
#include "Types.h"
#include "app/StorageNotice.h"
#include "engine/App.h"
#include "engine/platform/Network.h"
#include "media/LoadingManager.h"
#include "net/ClientSettings.h"
#include "net/HttpManager.h"
#include "storage/NotificationManager.h"

namespace Tessmoor::Rix {

bool Launch(App& app, const std::string& scene) {
  RegisterTypes();
  Network::SetServer(ClientSettings::Get().hostUrl);
  app.GetWorld().Begin(scene);
  Common::CommonObject::Init();
  // After Init, because the handlers call the managers it makes without checking for them.
  Input::Paused().Add([](bool paused) {
    HttpManager::Instance()->OnPause(paused);
    NotificationManager::Instance()->OnPause(paused);
  });
  LoadingManager::Instance()->Start(StorageNotice::Watch());
  app.Quitting().Add([] { NotificationManager::Instance()->OnQuit(); });
  return Scenes::Load(scene, LoadMode::Single) != nullptr;
}

}  // namespace Tessmoor::Rix
