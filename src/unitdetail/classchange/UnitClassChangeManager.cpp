/*
 * Starts the class change screen: it picks the unit, loads its figures behind a transparent
 * canvas, and uncovers them when the loading has ended.
 */
#include "unitdetail/classchange/UnitClassChangeManager.h"

#include "app/SceneMoves.h"
#include "unitdetail/Growth.h"
#include "unitdetail/classchange/UnitClassChangeObject.h"

namespace Tessmoor::Rix::UnitDetail {

UnitClassChangeManager::UnitClassChangeManager() = default;

void UnitClassChangeManager::Init() {
  SceneBaseManager::Init();
  m_MainCanvasGroup->alpha = 0;
  m_UnitClassChangeObject->Init();
}

Task<> UnitClassChangeManager::SceneStart() {
  // Once the state has moved on, a further call does nothing.
  if (m_State != State::Init) co_return;
  const std::string tUnitId = Need(UnitList::Load().Chosen());
  co_await Furnish(RixDef::Common::HeaderTitle::UnitClassChange);
  m_State = State::DisplayClassChange;
  co_await m_UnitClassChangeObject->SetChara(tUnitId);
  EndHandOver();
  FadeTo(*m_MainCanvasGroup, 1, 0.2);
  co_await LoadingManager::Instance()->HideAsync();
  // The figures were staged with a transparent colour, so the canvas fade alone wouldn't show
  // them.
  m_UnitClassChangeObject->ShowChara();
}

Task<> UnitClassChangeManager::OnReturn() {
  PopScene();
  return {};
}

}  // namespace Tessmoor::Rix::UnitDetail
