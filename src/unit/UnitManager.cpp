#include "unit/UnitManager.h"

#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "assets/ResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"
#include "unit/UnitAndArmsObject.h"
#include "unit/UnitDataManager.h"

namespace Tessmoor::Rix::Unit {

UnitManager::UnitManager() = default;

void UnitManager::Init() {
  SceneBaseManager::Init();
  m_UnitAndArmsObject->Init();
}

void UnitManager::ShowHeader() {
  using RixDef::Common::HeaderTitle;
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent([] {
    TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
    scenes.Start(scenes.PopTransition());
  });
  header.ShowCommonHeader();
  header.UpdateItem();
  header.SetImageHeaderTitle(std::string(RixDef::Common::GetHeaderTitle(HeaderTitle::Unit)));
}

Task<> UnitManager::SceneStart() {
  ShowHeader();
  co_await BackgroundManager::Instance()->SetBgImage(BgDefine::Unit);
  BackgroundManager::Instance()->Show();
  Start(SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01)));
  co_await Until([] { return UnitDataManager::Instance()->IsDataSetup(); });
  CommonHeaderManager::Instance()->UpdateItem();
  m_UnitAndArmsObject->CreateList();
  m_State = State::FromInitToUnitAnimation;
  Start(m_UnitAndArmsObject->FromInitToUnitAnimation());
  Show();
  co_await LoadingManager::Instance()->HideAsync();
  DataManager::Instance()->UnitRead();
}

Task<> UnitManager::OnReturn() {
  ShowHeader();
  m_UnitAndArmsObject->ReflashList();
  m_MainCamera->SetEnabled(true);
  co_await SceneBaseManager::OnReturn();
}

void UnitManager::Show() { m_UnitAndArmsObject->Show(); }
void UnitManager::Hide() { m_UnitAndArmsObject->Hide(); }

Task<> UnitManager::ShowUnitDetail(std::string tUnitId) {
  m_SelectedUnitId = tUnitId;
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_UNIT_DETAIL_SELECT_ID, tUnitId);
  Hide();
  const LoadingParam clear = LoadingParam::Transparent(0);
  co_await Overlay::Cover(clear);
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  scenes.Start(scenes.PushTransition(TransitionScene::Create("UnitDetail", LoadMode::Additive, true, clear)));
  m_MainCamera->SetEnabled(false);
}

static Task<> ShowHelp() {
  SubtutorialManager& help = *SubtutorialManager::Instance();
  if (!help.IsReadSubtutorial(Data::SubtutorialKind::Unit)) co_await help.Show(Data::SubtutorialKind::Unit);
}

Task<> UnitController::Setup() {
  Start(ResourceLoad());
  const TaskHandle screen = Start(UnitManager::Instance()->SceneStart());
  co_await UnitDataManager::Instance()->Setup();
  co_await screen;
}

/// The icons come a few at a time, so that a large box doesn't hold up a frame.
Task<> UnitController::ResourceLoad() {
  co_await Until([] { return UnitDataManager::Instance()->IsDataSetup(); });
  Start(ShowHelp());
  ResourceManager& resources = *ResourceManager::Instance();
  int begun = 0;
  for (const auto& unit : DataManager::Instance()->GetAllPlayerUnit()) {
    if (resources.IsAlreadyLoadCharaIllustIcon(unit->mCharaId)) continue;
    Start(resources.PreloadCharaIllustIcon(unit->mCharaId));
    if (++begun % 2 == 0) co_await NextFrame();
  }
}

}  // namespace Tessmoor::Rix::Unit
