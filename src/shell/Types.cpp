#include "shell/Types.h"

#include "assets/DownloadController.h"
#include "assets/DownloadManager.h"
#include "assets/DownloadModal.h"
#include "assets/StoryLine.h"
#include "home/HomeController.h"
#include "home/HomeManager.h"
#include "home/HomeUIManager.h"
#include "shell/AgreementController.h"
#include "shell/AgreementManager.h"
#include "shell/FirstMoviePlayManager.h"
#include "shell/FoxManager.h"
#include "shell/LogoController.h"
#include "shell/LogoManager.h"
#include "shell/MaintenanceModal.h"
#include "shell/OpeningDataManager.h"
#include "shell/ScreenCover.h"
#include "shell/TitleController.h"
#include "shell/TitleManager.h"
#include "shell/TitleObject.h"
#include "shell/TitleSupportModalObject.h"
#include "shell/TutorialBattleManager.h"
#include "shell/TutorialGuideManager.h"

namespace Tessmoor::Rix {

void RegisterShellTypes() {
  Types::Add<AgreementController>("AgreementController");
  Types::Add<AgreementManager>("AgreementManager");
  Types::Add<Common::FoxManager>("Common.FoxManager");
  Types::Add<Download::DownloadController>("Download.DownloadController");
  Types::Add<Download::DownloadErrorModal>("Download.DownloadErrorModal");
  Types::Add<Download::DownloadManager>("Download.DownloadManager");
  Types::Add<Download::DownloadModal>("Download.DownloadModal");
  Types::Add<Download::StoryLine>("Download.StoryLine");
  Types::Add<FirstMovie::FirstMoviePlayManager>("FirstMovie.FirstMoviePlayManager");
  Types::Add<Home::HomeController>("Home.HomeController");
  Types::Add<Home::HomeManager>("Home.HomeManager");
  Types::Add<Home::HomeUIManager>("Home.HomeUIManager");
  Types::Add<LogoController>("LogoController");
  Types::Add<LogoManager>("LogoManager");
  Types::Add<MaintenanceDataManager>("MaintenanceDataManager");
  Types::Add<MaintenanceModal>("MaintenanceModal");
  Types::Add<OpeningDataManager>("OpeningDataManager");
  Types::Add<ScreenCover>("ScreenCover");
  Types::Add<TitleController>("TitleController");
  Types::Add<TitleManager>("TitleManager");
  Types::Add<TitleObject>("TitleObject");
  Types::Add<TitleSupportModalObject>("TitleSupportModalObject");
  Types::Add<Tutorial::TutorialBattleManager>("Tutorial.TutorialBattleManager");
  Types::Add<Tutorial::TutorialGuideManager>("Tutorial.TutorialGuideManager");
}

}  // namespace Tessmoor::Rix
