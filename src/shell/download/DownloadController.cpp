// What is downloaded, in which order. What the player sees of it is in DownloadProgress.cpp.
#include "shell/download/DownloadController.h"

#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "assets/AssetBundleManager.h"
#include "assets/ResourceManager.h"
#include "assets/nsStorage.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "engine/App.h"
#include "engine/ui/UiTweens.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"
#include "net/AuthManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "shell/download/DownloadDataManager.h"
#include "shell/download/DownloadManager.h"
#include "shell/download/DownloadModal.h"
#include "shell/download/StoryLine.h"
#include "shell/firstrun/TransitionTutorialBattle.h"

namespace Tessmoor::Rix::Download {

DownloadController::DownloadController() = default;

// A dialog that is just closing counts as well, so a step that resumes at that moment doesn't
// carry on after an error.
static bool HasFailed() {
  const CommonErrorModal& dialog = *LoadingManager::Instance()->GetErrorModal();
  return dialog.IsShow() || dialog.IsLeaving();
}

void DownloadController::Prepare() {
  DownloadManager::Instance()->Init();
  m_RegularObj = GetNode().FindDeep("Regular");
  m_FirstObj = GetNode().FindDeep("First");
  m_PercentSlider->fill = m_Fill.Get();
  m_DotAnimationText->ShowOnly(0);
  m_DownloadModal = GetNode().GetBelow<DownloadModal>(true);
  m_DownloadErrorModal = GetNode().GetBelow<DownloadErrorModal>(true);
  // Both dialogs are built here, because Confirm fills and shows them without any further set-up.
  m_DownloadModal->Init();
  m_DownloadErrorModal->Init();
}

// The order counts: login, version check, then the player's progress. Only when these have
// succeeded are sounds and bundles dropped and the download begun.
Task<> DownloadController::Setup() {
  AuthManager& auth = *AuthManager::Instance();
  // Read before Login, which may itself sign the player up.
  const bool isNew = !auth.IsSignup();
  co_await auth.Login(false);
  // The answer to a registration may bring no token: then the next call logs in again.
  Need(auth.IsLogin() || (isNew && auth.IsSignup()));
  DataManager::Instance()->ReleaseAll();
  DownloadDataManager& data = *DownloadDataManager::Instance();
  co_await HttpManager::Instance()->VersionCheck();
  Need(!HasFailed() && co_await data.GetFirstFlowData() && !HasFailed());

  SoundManager& sound = *SoundManager::Instance();
  // The sounds go before the bundles are unloaded, with a short pause between; the common effects
  // and the title music are then started afresh.
  sound.UnloadSoundAssetBundle();
  sound.ReleaseAll();
  co_await Seconds(0.06);
  AssetBundleManager::Instance()->UnloadAssetBundle();
  sound.PreloadCommonSe();
  sound.PlayPresetBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Title01));

  // Update sets the touch block and doesn't lift it; this guard does so on every way out, early
  // ends included.
  const Guard enable([this] { m_TouchBlock.reset(); });
  m_DownloadComplete = m_FirstDownloadComplete = false;
  // Anything but Finish, including None and unknown numbers, takes the way of a new player.
  const Step step = data.firstFlowStep();
  co_await (step == Step::Finish ? Regular() : First(step));
}

Task<> DownloadController::Regular() {
  m_RegularObj->SetActive(true);
  m_FirstObj->SetActive(false);
  co_await Download();
  // The flag, not the mere return of Download, allows the change of scene.
  if (m_DownloadComplete) ReplaceScene("Home");
}

Task<> DownloadController::First(Step step) {
  m_RegularObj->SetActive(false);
  m_FirstObj->SetActive(true);
  co_await Seconds(0.4);
  StoryLine& story = *GetNode().GetBelow<StoryLine>();
  story.Init();
  story.Show();
  co_await FirstDownload();
  if (m_FirstDownloadComplete) firstFlowTransitionScene(step);
}

// The step names what the player has completed, so the scene is the one after it: TutorialBattle
// leads to "OpeningStoryAfter".
void DownloadController::firstFlowTransitionScene(Step step) {
  switch (step) {
    case Step::OpeningStoryBefore:
      return Tutorial::TransitionTutorialBattle::Start();
    case Step::TutorialBattle:
      return ReplaceScene("OpeningStoryAfter");
    case Step::OpeningStoryAfter:
      return ReplaceScene("IntroductionMovie");
    case Step::IntroductionMovie:
      return ReplaceScene("Opening");
    case Step::InputName:
      return ReplaceScene("FirstMovie");
    case Step::Finish:
      return ReplaceScene("Home");
    default:  // a step that this client doesn't know begins anew
      return ReplaceScene("OpeningStoryBefore");
  }
}

Task<> DownloadController::Download() {
  const App::Errand errand;
  // The old tables are dropped first; Update loads them all again, even when nothing new has to be
  // fetched.
  MasterDataManager::Instance()->ReleaseAll();
  Need(co_await Update(false));
  co_await FadeLabelOut();
  co_await LoadResources();
  Need(!HasFailed());
  AssetBundleManager::Instance()->UnloadMovieAssetBundle();
  m_DownloadComplete = true;
}

Task<> DownloadController::FirstDownload() {
  const App::Errand errand;
  const auto list = co_await FetchByGet<FirstDownloadAssetBundleList>(Data::Url::FirstFlow::GetFirstDownloadListUrl);
  if (!list) {
    // With the dialog up the errand ends here. Without one nobody would lead the player on, so the
    // scene changes to "Logo".
    Need(!HasFailed());  // under an error dialog the player chooses the way
    ReplaceScene("Logo");
    co_return;
  }
  AssetBundleManager& bundles = *AssetBundleManager::Instance();
  // Has to be set before Update(true), which asks the bundle manager for the size and the download
  // of the first set.
  bundles.SetFirstDownloadAssetBundleList(list->firstDownloadList);
  Need(co_await Update(true));
  co_await bundles.CreateOpeningMovieFile();
  Need(!HasFailed());
  bundles.UnloadMovieAssetBundle();
  m_FirstDownloadComplete = true;
}

// Asks for no consent and shows no progress. If the master tables fail to load it returns early,
// and the flag stays false.
Task<> DownloadController::FirstInstall() {
  AssetBundleManager& bundles = *AssetBundleManager::Instance();
  co_await bundles.DownloadList();
  co_await bundles.FirstAssetBundleInstall();
  if (!co_await MasterDataManager::Instance()->LoadMasterAll()) co_return;
  bundles.UnloadMovieAssetBundle();
  m_FirstDownloadComplete = true;
}

// Both lists are fetched and both sizes added up before the player is asked, so that the dialog
// can name one total.
Task<bool> DownloadController::Update(bool firstDownload) {
  AssetBundleManager& bundles = *AssetBundleManager::Instance();
  MasterDataManager& masters = *MasterDataManager::Instance();
  bundles.ResetDownloadSize();
  co_await bundles.DownloadList();
  // The bundle list returns no result of its own, so its failure is seen only by the error dialog.
  if (HasFailed() || !co_await masters.DownloadList()) co_return false;
  const int64_t assetSize = co_await bundles.GetDownloadSize(firstDownload);
  if (!co_await masters.CreateDownloadList()) co_return false;
  const int64_t masterSize = masters.downloadSize(), totalSize = masterSize + assetSize;
  if (HasFailed()) co_return false;

  // With nothing to download a new player sees nothing of this scene.
  if (!firstDownload || totalSize > 0) co_await LoadingManager::Instance()->HideAsync();
  // TextUpdate divides by the bar's range, so the range is set before it starts.
  SetBar(0, 1);
  TaskHandle percent = Start(TextUpdate());
  m_FillRightEffect->SetActive(true);
  // Nothing to fetch: no question is asked, but the tables still have to be loaded into memory.
  if (totalSize <= 0) {
    Stop(percent);
    m_TouchBlock.emplace();
    FillBar();
    m_FillRightEffect->SetActive(false);
    if (!co_await masters.LoadMasterAll()) co_return false;
    co_await Seconds(0.1);
    co_return true;
  }
  co_await Confirm(totalSize);
  // Not earlier, because the player must be able to press OK in Confirm.
  m_TouchBlock.emplace();
  co_await FadeLabelOut();
  if (!co_await DownloadBundles(firstDownload, assetSize)) co_return false;
  m_Tweener.Complete();
  co_await FadeLabelOut();
  if (!co_await LoadMasters(masterSize)) co_return false;
  Stop(percent);
  FillBar();
  m_FillRightEffect->SetActive(false);
  co_return !HasFailed();
}

Task<> DownloadController::Confirm(int64_t totalSize) {
  // Adds 5 percent and 0.01, so that even a tiny download doesn't read 0.00. For 104857600 bytes
  // this gives 100 * 1.05 + 0.01 = 105.01.
  const float megabytes = static_cast<float>(totalSize) * 1.05f / 1024 / 1024 + 0.01f;
  m_DownloadModal->SetData(megabytes);
  m_DownloadModal->Show();
  co_await While([this] { return m_DownloadModal->IsShow(); });
  // Asks for a fifth more room than was shown: 105.01 needs more than about 126.01 MB free.
  if (megabytes * 1.2f < static_cast<float>(nsStorage::GetFreeDiscSpaceMB())) co_return;
  co_await Seconds(0.8);
  m_DownloadErrorModal->SetData(megabytes);
  m_DownloadErrorModal->Show();
  // Never completes, so the download can't start without the room; OK in the error dialog quits
  // the app.
  co_await Until([] { return false; });
}

Task<bool> DownloadController::DownloadBundles(bool firstDownload, int64_t assetSize) {
  ShowLabel("Asset Downloading (1/2)");
  if (assetSize > 0) {
    // The bar counts bytes here, matching GetDownloadedSize in the progress task.
    SetBar(0, static_cast<float>(assetSize));
    TaskHandle progress = Start(AssetBundleDownloadProgress());
    const bool isComplete = co_await AssetBundleManager::Instance()->AllDownload(firstDownload);
    co_await Seconds(0.2);
    // Comes before the result is looked at, so that a failed download leaves no task behind that
    // moves the bar.
    StopProgress(progress);
    if (!isComplete) co_return false;
  }
  FillBar();
  co_await Seconds(0.2);
  co_return true;
}

Task<bool> DownloadController::LoadMasters(int64_t masterSize) {
  MasterDataManager& masters = *MasterDataManager::Instance();
  ShowLabel("Asset Downloading (2/2)");
  if (masterSize <= 0) {
    if (!co_await masters.LoadMasterAll()) co_return false;
  } else {
    // Measured in tables, not bytes, because LoadCount is what the progress task reads. masterSize
    // only decides whether a bar is needed.
    SetBar(0, static_cast<float>(masters.AllMasterDataCount()));
    masters.ResetLoadCount();
    co_await NextFrame();
    TaskHandle progress = Start(MasterDataDownloadProgress());
    const bool isComplete = co_await masters.LoadMasterAll();
    co_await Seconds(0.4);
    StopProgress(progress);
    if (!isComplete) co_return false;
  }
  FillBar();
  co_await Seconds(0.2);
  co_return true;
}

Task<> DownloadController::LoadResources() {
  m_Tweener.Complete();
  std::vector<int64_t> charas;
  for (const auto& chara : MasterDataManager::Instance()->GetMCharaAll()) {
    if (chara->IsClassChange() && !chara->IsCommonChara()) charas.push_back(chara->id);
  }
  // Taken now, because the list is moved into LoadingCharaIcon below.
  const int count = static_cast<int>(charas.size());
  ShowLabel("Loading Resources");
  // Ten units beyond the icons are kept for the movie file. With 90 icons the bar stands at 90 of
  // 100 when they are done, creeps to 99, and FillBar does the rest.
  SetBar(0, static_cast<float>(count + 10));
  m_LoadingResoucesCount = 0;
  m_FillRightEffect->SetActive(true);
  TaskHandle percent = Start(TextUpdate());
  // Not awaited: the loop below follows the counter instead, and with no icons it is skipped.
  Start(LoadingCharaIcon(std::move(charas)));
  while (m_LoadingResoucesCount < count) {
    co_await Seconds(0.2);
    MoveBar(static_cast<float>(m_LoadingResoucesCount), 0.18);
  }
  // The movie file reports no progress here, so the bar moves slowly for up to ten seconds;
  // Complete cuts that short when the file is ready sooner.
  MoveBar(static_cast<float>(count + 9), 10);
  co_await AssetBundleManager::Instance()->CreateMovieFile();
  co_await Seconds(0.3);
  m_Tweener.Complete();
  Stop(percent);
  FillBar();
  m_FillRightEffect->SetActive(false);
  co_await Seconds(0.3);
}

Task<> DownloadController::LoadingCharaIcon(std::vector<int64_t> mCharaIds) {
  // The counter is static and outlives a controller, so each run starts it from zero.
  m_MultipleLoadingCount = 0;
  for (const int64_t id : mCharaIds) {
    // A further load may start while three are running, as 3 > 3 is false; so up to four run at
    // once and the fifth waits.
    co_await While([] { return m_MultipleLoadingCount > kMaxMultipleLoadingCount; });
    ++m_MultipleLoadingCount;
    Start(PreloadCharaIcon(id));
  }
}

// Its end moves two counters: one advances the bar and ends the wait in LoadResources, the other
// makes room for the next load in LoadingCharaIcon.
Task<> DownloadController::PreloadCharaIcon(int64_t mCharaId) {
  // A picture that can't be had counts as well: nobody waits for it.
  const Guard count([this] {
    ++m_LoadingResoucesCount;
    --m_MultipleLoadingCount;
  });
  co_await ResourceManager::Instance()->PreloadCharaIllustIcon(mCharaId);
}

}  // namespace Tessmoor::Rix::Download
