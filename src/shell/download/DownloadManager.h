#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Download {

/// The download scene's place on the scene stack. All that happens there is the controller's.
class DownloadManager : public SceneBaseManager<DownloadManager> {};

}  // namespace Tessmoor::Rix::Download
