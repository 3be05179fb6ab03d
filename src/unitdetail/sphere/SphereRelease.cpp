// Opens the chosen sphere and the closed ones on the way to it, for gil and items or for gems.

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "core/player/PlayerUnit.h"
#include "core/player/UserItemManager.h"
#include "core/units/ItemUtil.h"
#include "header/CommonHeaderManager.h"
#include "net/Url.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "unitdetail/Growth.h"
#include "unitdetail/UnitGrowthRecords.h"
#include "unitdetail/sphere/SphereBoardObject.h"
#include "unitdetail/sphere/SphereNode.h"
#include "unitdetail/sphere/UnitSphereBoardManager.h"

namespace Tessmoor::Rix::UnitDetail {

using State = UnitSphereBoardManager::State;

// Gems replace the gil and the items altogether, hence the early return. Called only once Send has
// succeeded.
static void Spend(const Data::SphereData& sphere, bool isDiaOpen) {
  UserItemManager& items = *UserItemManager::Instance();
  if (isDiaOpen) return items.ConsumptionDia(sphere.TotalDiaOpen());
  items.ConsumptionGil(sphere.TotalUseGil());
  for (const Data::UseItem& item : sphere.TotalUseItems()) items.ConsumptionItem(item.id, item.num);
}

void SphereBoardObject::ShowDiaReleaseConfirmModal() {
  using namespace RixDef::Item;
  using namespace RixDef::UnitDetail::ModalText;
  // The callbacks run later, when the screen may be gone, so they test this reference before using
  // it.
  const Ref<UnitSphereBoardManager> screen = UnitSphereBoardManager::Instance();
  if (!screen->Advance(State::DisplayBoard, State::DisplayPurchaseConfirmModal)) return;
  ItemPurchaseConfirmModal* dialog = ModalManager::Instance()->ItemPurchaseConfirmModal();
  dialog->ResetButtonAction()
      .SetTitle(std::string(kSphereDiaReleaseConfirmModalTitle))
      .SetBody(Fill(kSphereDiaReleaseConfirmModalBody, Data::ItemUtil::GetItemName(kDiaPayID)))
      .SetConsumptionItem({{kTypeDiaPay, kDiaPayID, ShownUnit()->GetSphereData(m_SelectSphereId)->TotalDiaOpen()}})
      .SetOkButtonAction([this, screen, dialog] {
        dialog->Hide();
        if (screen && screen->Advance(State::DisplayPurchaseConfirmModal, State::ReleaseSphere))
          Start(ReleaseSphere(true));
      })
      .SetCancelCloseButtonEvent([screen] {
        // Without this step back the state would stay at the dialog's, and the board would ignore
        // further taps.
        if (screen) screen->ChangeState(State::DisplayBoard);
      })
      .Show();
}

Task<> SphereBoardObject::ReleaseSphere(bool isDiaOpen) {
  UnitSphereBoardManager& screen = *UnitSphereBoardManager::Instance();
  // Leaving ReleaseSphere at once makes a second start fail here, so a release is sent only once.
  if (!screen.Advance(State::ReleaseSphere, State::ReleaseSphereIdling)) co_return;
  // Lives until the coroutine ends, and so covers both the request and the animation.
  const TouchBlock block;
  const auto unit = ShownUnit();
  const auto sphere = unit->GetSphereData(m_SelectSphereId);
  // The ids are collected before the spheres open, because the animation still needs them when
  // they are no longer closed.
  const ReleaseRequest request{m_SelectedTUnitId, sphere->TotalUnopenIds()};
  const bool canPay = isDiaOpen ? sphere->IsDiaOpen() : sphere->IsRelease();
  // When the price can't be paid, the short circuit keeps the request from being sent.
  if (canPay && co_await Send(isDiaOpen ? Data::Url::Unit::DiaOpenUrl : Data::Url::Unit::ReleaseUrl, request)) {
    OnSelectSphere(0);
    Spend(*sphere, isDiaOpen);  // first: opening clears the totals
    unit->ReleaseSphere(request.ids);
    screen.ChangeState(State::ReleaseSphereAnimation);
    co_await PlayRelease(request.ids);
  }
  // Reached after a failure too; the selection is then still there and can be tried again.
  screen.ChangeState(State::DisplayBoard);
}

// Takes the ids by value, so the coroutine has its own copy across its waits.
Task<> SphereBoardObject::PlayRelease(std::vector<int32_t> ids) {
  CommonHeaderManager::Instance()->ChangeHavePointAnimation(0.3f);
  ReflactionBoardProgress();
  ReflectionBoard(true);
  for (const Ref<SphereNode>& node : m_SphereNodeList) {
    // Other nodes are skipped without a pause. For three opened spheres the effects start at 0,
    // 0.1 and 0.2 seconds, in slot order, and the method ends 2.1 seconds after the first.
    if (!std::ranges::count(ids, node->SphereId())) continue;
    node->Start(node->PlaySphereSetEffect());
    co_await Seconds(0.1);
  }
  co_await Seconds(1.8);
}

}  // namespace Tessmoor::Rix::UnitDetail
