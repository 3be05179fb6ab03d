/*
 * Prepares the shared managers for a screen that starts, and finds the node below which its
 * dialogs hang. The scene stack must already name the new scene, as that name picks the dialogs
 * and balloons to destroy.
 */
#include "app/SceneBaseManager.h"

#include "app/BalloonManager.h"
#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "header/CommonHeaderManager.h"
#include "ui/OverlayImage.h"

namespace Tessmoor::Rix::Detail {

constexpr int kMainCameraDepth = 10;

void InitSceneBase(ISceneBase& screen, Camera& mainCamera, Camera* modalCamera) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  const std::string name(Name(scenes.NowScene()));
  ModalManager::Instance()->DestroySceneModal(name);
  BalloonManager::Instance()->DestroySceneBalloon(name);
  // With two scenes counted, the main camera gets 12 and the modal camera 12.5, still below the 13
  // of a third.
  mainCamera.depth = static_cast<float>(scenes.SceneCount() + kMainCameraDepth);
  if (modalCamera) modalCamera->depth = mainCamera.depth + 0.5f;
  CommonHeaderManager::Instance()->Init();
  CommonHeaderManager::Instance()->HideHomeMenu(true);
  scenes.SetNowSceneBase(&screen);
}

Node* FindModalRoot(Camera* modalCamera) {
  const OverlayImage* overlay = modalCamera ? modalCamera->GetNode().GetBelow<OverlayImage>(true) : nullptr;
  return overlay ? overlay->Find("ModalRoot") : nullptr;
}

}  // namespace Tessmoor::Rix::Detail
