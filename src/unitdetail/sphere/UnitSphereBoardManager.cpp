/*
 * Brings up the sphere board screen: hidden by Init, it gets its board from SceneStart, which then
 * fades it in and removes the loading overlay.
 */
#include "unitdetail/sphere/UnitSphereBoardManager.h"

#include "unitdetail/Growth.h"
#include "unitdetail/sphere/SphereBoardObject.h"

namespace Tessmoor::Rix::UnitDetail {

UnitSphereBoardManager::UnitSphereBoardManager() = default;

void UnitSphereBoardManager::Init() {
  SceneBaseManager::Init();
  m_MainCanvasGroup->alpha = 0;
  m_SphereBoardObject->Init();
}

Task<> UnitSphereBoardManager::SceneStart() {
  if (m_State != State::Init) co_return;
  m_SphereBoardObject->CreateBoard(Need(UnitList::Load().Chosen()));
  co_await Furnish(RixDef::Common::HeaderTitle::UnitSphereBoard);
  // Until this is set the board's buttons do nothing, since they only act from DisplayBoard.
  m_State = State::DisplayBoard;
  EndHandOver();
  FadeTo(*m_MainCanvasGroup, 1, 0.2);
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::UnitDetail
