#include "app/Types.h"

#include "app/NotOpenScreen.h"
#include "app/TouchBlockCanvas.h"
#include "app/TouchManager.h"
#include "app/TouchScreen.h"
#include "app/TransitionSceneManager.h"
#include "core/DataManager.h"
#include "media/LoadingIndicator.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"
#include "ui/OverlayImage.h"

namespace Tessmoor::Rix {

void RegisterAppTypes() {
  Types::Add<NotOpenController>("NotOpenController");
  Types::Add<NotOpenScreen>("NotOpenScreen");
  Types::Add<TouchBlockCanvas>("TouchBlockCanvas");
  Types::Add<TouchManager>("TouchManager");
  Types::Add<Common::TouchScreen>("Common.TouchScreen");
  Types::Add<TransitionSceneManager>("TransitionSceneManager");
  Types::Add<DataManager>("DataManager");
  Types::Add<LoadingIndicator>("LoadingIndicator");
  Types::Add<LoadingManager>("LoadingManager");
  Types::Add<SoundManager>("SoundManager");
  Types::Add<OverlayImage>("OverlayImage");
}

}  // namespace Tessmoor::Rix
