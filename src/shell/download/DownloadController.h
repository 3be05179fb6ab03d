#pragma once
#include "app/BaseController.h"
#include "app/Waiting.h"
#include "core/definitions/RixDef.h"
#include "core/records/PlayerRecords.h"
#include "engine/Tween.h"

namespace Engine {
class Slider;
class Text;
}  // namespace Engine

namespace Tessmoor::Rix::Download {

class DownloadErrorModal;
class DownloadModal;

/// Stands between the title and the game: logs in, learns how far the player has come, and brings bundles and master
/// tables up to date, for "Home" or for the next scene of the first run. A server error anywhere ends it where it is,
/// and the player is offered the way back to the title.
class DownloadController : public BaseController {
 public:
  using Step = RixDef::FirstFlow::Step;
  using FirstDownloadAssetBundleList = Data::FirstDownloadAssetBundleList;
  static constexpr int kMaxMultipleLoadingCount = 3;

  DownloadController();
  /// Takes over what came inside the app's package, in place of a download. For packages that bring their data along.
  Task<> FirstInstall();

 private:
  void Prepare() override;
  Task<> Setup() override;
  Task<> Regular();
  Task<> First(Step step);
  static void firstFlowTransitionScene(Step step);

  // Each sets its flag only when it has reached its end.
  Task<> Download();
  Task<> FirstDownload();
  /// Lists, the player's consent, bundles and master tables. False when it has ended early.
  Task<bool> Update(bool firstDownload);
  Task<> Confirm(int64_t totalSize);
  Task<bool> DownloadBundles(bool firstDownload, int64_t assetSize);
  Task<bool> LoadMasters(int64_t masterSize);
  Task<> LoadResources();
  Task<> LoadingCharaIcon(std::vector<int64_t> mCharaIds);
  Task<> PreloadCharaIcon(int64_t mCharaId);

  // The progress bar.
  Task<> TextUpdate();
  Task<> AssetBundleDownloadProgress();
  Task<> MasterDataDownloadProgress();
  void StopProgress(TaskHandle& updater);
  void MoveBar(float value, double seconds);
  void SetBar(float value, float most);
  void FillBar();
  void ShowLabel(const char* label);
  void StopDots();
  Task<> FadeLabelOut();

  Ref<Node> m_RegularObj, m_FirstObj;
  Child<Slider> m_PercentSlider{this, "DownloadRoot/UICamera/UICanvas/UIRoot/DownloadProgress"};
  Child<Node> m_Fill{this, "DownloadRoot/UICamera/UICanvas/UIRoot/DownloadProgress/FillArea/Fill"};
  Child<Node> m_FillRightEffect{this,
                                "DownloadRoot/UICamera/UICanvas/UIRoot/DownloadProgress/FillArea/Fill/FillRightEffect"};
  Child<Text> m_PercentText{this, "DownloadRoot/UICamera/UICanvas/UIRoot/DownloadProgress/PercentText"};
  Child<Node> m_DownloadingLayoutGroup{this,
                                       "DownloadRoot/UICamera/UICanvas/UIRoot/DownloadProgress/DownloadingLayoutGroup"};
  Child<Text> m_LabelText{
      this, "DownloadRoot/UICamera/UICanvas/UIRoot/DownloadProgress/DownloadingLayoutGroup/DownloadingText"};
  Child<Text> m_DotAnimationText{
      this, "DownloadRoot/UICamera/UICanvas/UIRoot/DownloadProgress/DownloadingLayoutGroup/DotAnimation"};
  Ref<DownloadModal> m_DownloadModal;
  Ref<DownloadErrorModal> m_DownloadErrorModal;
  bool m_FirstDownloadComplete = false;
  bool m_DownloadComplete = false;
  int m_LoadingResoucesCount = 0;  // sic: icons that are there
  Tween m_Tweener;                 // of the bar
  Tween m_DotAnimation;
  int m_VisibleDots = 0;
  inline static int m_MultipleLoadingCount = 0;
  std::optional<TouchBlock> m_TouchBlock;  // from the start of a download to the end of the set-up
};

}  // namespace Tessmoor::Rix::Download
