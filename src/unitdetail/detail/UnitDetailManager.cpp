/*
 * Runs the unit's screen by a single state: a change of unit or a move to another screen holds a
 * state of its own, and DisplayDetail comes back when it is over. Start-up and the arrows both go
 * through ChangeChara, which has the new unit loaded and waits for its entrance. Another screen is
 * pushed on top of this one, which then fades out, and OnReturn refreshes it and shows it again.
 */
#include "unitdetail/detail/UnitDetailManager.h"

#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "core/player/DataManager.h"
#include "storage/SaveDataManager.h"
#include "unit/arms/ArmsDetailModal.h"
#include "unitdetail/detail/UnitDetailModals.h"
#include "unitdetail/detail/UnitDetailObject.h"

namespace Tessmoor::Rix::UnitDetail {

using RixDef::Common::HeaderTitle;

UnitDetailManager::UnitDetailManager() = default;

void UnitDetailManager::Init() {
  SceneBaseManager::Init();
  m_UnitDetailObject->Init();
  InitArmsModals();
  m_UnitEvolutionItemPurchaseConfirmModal->Init();
}

Task<> UnitDetailManager::SceneStart() {
  if (m_State != State::Init) co_return;
  Need(co_await DataManager::Instance()->GetCommonData());
  m_UnitList = UnitList::Load();
  m_SelectedTUnitId = Need(m_UnitList.Chosen());
  co_await Furnish(HeaderTitle::UnitDetail);
  // Set by hand, because ChangeChara returns at once in any other state. The shift of 0 keeps the
  // chosen unit.
  m_State = State::ChangeChara;
  m_UnitDetailObject->ShowAnimation();
  co_await ChangeChara(0);
  co_await LoadingManager::Instance()->HideAsync();
}

Task<> UnitDetailManager::ChangeChara(int shiftIdxNum) {
  if (m_State != State::ChangeChara) co_return;
  Overlay overlay = co_await Overlay::Show();
  // A unit that the filter leaves out stays until an arrow leads into the list.
  if (const std::vector<std::string> ids = m_UnitList.Ids(); shiftIdxNum != 0 && !ids.empty()) {
    const auto place = std::ranges::find(ids, m_SelectedTUnitId);  // anew: growth moves it in the list
    // With five ids, a step on from 4 gives 5 and wraps to 0; a step back from 0 gives -1 and
    // wraps to 4. A unit outside the list counts as -1, so it moves to the first or the last.
    const int count = int(ids.size()), index = (place == ids.end() ? -1 : int(place - ids.begin())) + shiftIdxNum;
    m_SelectedTUnitId = ids[size_t(index < 0 ? count - 1 : index >= count ? 0 : index)];
  }
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_UNIT_DETAIL_SELECT_ID, m_SelectedTUnitId);
  m_UnitDetailObject->SetCharaData(m_SelectedTUnitId);
  co_await m_UnitDetailObject->ChangeCharaAnimation();
  co_await overlay.Hide();
  m_State = State::DisplayDetail;
}

// The name comes by value, since the coroutine can outlive the temporary string its caller passes.
Task<> UnitDetailManager::Transition(std::string scene, State state) {
  if (!Advance(State::DisplayDetail, state)) co_return;
  SaveDataManager& store = *SaveDataManager::Instance();
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // Before the push: the other screen may be ready before the push is over.
  const std::string key(RixDef::CacheKeys::UnitScene::kUnitDetailLoadedSphereBoard);
  store.TmpSave(key, true);
  co_await scenes.PushTransition(
      TransitionScene::Create(scene, LoadMode::Additive, true, LoadingParam::Transparent(0)));
  const auto isCovered = [&] { return scenes.NowScene() != SCENE::UnitDetail; };
  co_await While([&] { return store.IsTmpSave(key) && isCovered(); });
  // The player may be back by now, and hiding would undo the Show in OnReturn.
  if (isCovered()) Hide();
}

Task<> UnitDetailManager::OnReturn() {
  ShowHeader(HeaderTitle::UnitDetail);
  m_UnitDetailObject->ReflashStatus();
  // The state still tells which screen was opened, so it is read before DisplayDetail replaces it.
  if (m_State == State::AddSceneClassChange) {
    m_UnitDetailObject->SetClassChangeChara();
    m_UnitDetailObject->ReflashClassChangeBtn();
  }
  Show();
  co_await SceneBaseManager::OnReturn();
  m_State = State::DisplayDetail;
}

void UnitDetailManager::Show() {
  m_UnitDetailObject->ShowChara();
  m_MainCanvas->SetEnabled(true);
  m_MainCamera->SetEnabled(true);
  // A fade-out still running would switch the canvas and the camera off at its end.
  m_Fade.Kill();
  m_Fade = FadeTo(*m_MainCanvasGroup, 1, 0.2);
}

void UnitDetailManager::Hide() {
  m_UnitDetailObject->HideChara();
  m_Fade.Kill();
  m_Fade = FadeTo(*m_MainCanvasGroup, 0, 0.1).OnComplete([this] {
    m_MainCanvas->SetEnabled(false);
    m_MainCamera->SetEnabled(false);
  });
}

}  // namespace Tessmoor::Rix::UnitDetail
