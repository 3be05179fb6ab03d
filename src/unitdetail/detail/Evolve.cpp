// One star more, for gil and the character's own pieces.

#include "app/Waiting.h"
#include "assets/ResourceManager.h"
#include "core/player/PlayerUnit.h"
#include "core/player/UserItemManager.h"
#include "header/CommonHeaderManager.h"
#include "net/Url.h"
#include "ui/ButtonExtension.h"
#include "unitdetail/UnitGrowthRecords.h"
#include "unitdetail/detail/UnitDetailCharaViewer.h"
#include "unitdetail/detail/UnitDetailManager.h"
#include "unitdetail/detail/UnitDetailModals.h"
#include "unitdetail/detail/UnitDetailObject.h"
#include "unitdetail/info/UnitDetailInfoObject.h"

namespace Tessmoor::Rix::UnitDetail {

using State = UnitDetailManager::State;

// Raises the shown unit's rarity after a confirmation. ShowEvolveModal opens the dialog, its OK
// runs UnitEvolve, and UnitEvolveExec sends the request, pays the price locally and plays the
// animation. The states DisplayEvolveModal, UnitEvolve and UnitEvolveIdling are passed in that
// order, and each step starts only from the one before.
void UnitDetailManager::ShowEvolveModal() {
  if (!Advance(State::DisplayDetail, State::DisplayEvolveModal)) return;
  m_UnitEvolutionItemPurchaseConfirmModal->Setup(m_SelectedTUnitId);
  m_UnitEvolutionItemPurchaseConfirmModal->SetOkButtonAction([this] { Start(UnitEvolve()); }).Show();
}

Task<> UnitDetailManager::UnitEvolve() {
  if (!Advance(State::DisplayEvolveModal, State::UnitEvolve)) co_return;
  // Held to the end of the coroutine, so it covers the request and the animation too.
  const TouchBlock block;
  m_UnitEvolutionItemPurchaseConfirmModal->Hide();
  co_await m_UnitDetailObject->UnitEvolveExec();
}

void UnitDetailObject::ReflashEvolveBtn() {
  const auto unit = ShownUnit();
  Start(ResourceManager::Instance()->SetPicture(m_UnitEvolveSoulIcon.Get(), PictureKind::CharaIllustMiniIcon,
                                                unit->mCharaId));
  const Data::EvolutionData cost = unit->GetEvolutionData();
  m_UnitEvolveSoulCountText->SetText(unit->IsRareMax() ? "---/---" : Fill("{0}/{1}", cost.havePiece, cost.usePiece));
  // Only the highest rarity turns the button off; too few pieces, such as 30/50, still let the
  // dialog open.
  m_UnitEvolveBtn->SetInteractable(!unit->IsRareMax());
}

Task<> UnitDetailObject::UnitEvolveExec() {
  UnitDetailManager& screen = *UnitDetailManager::Instance();
  if (!screen.Advance(State::UnitEvolve, State::UnitEvolveIdling)) co_return;
  if (co_await Send(Data::Url::Unit::EvolveUrl, UnitRequest{m_SelectedTUnitId})) {
    const auto unit = ShownUnit();
    // Read before DoEvolve, so that the price is that of the rarity the unit still has.
    const Data::EvolutionData cost = unit->GetEvolutionData();
    UserItemManager::Instance()->ConsumptionItem(RixDef::Item::kGilID, cost.useGil);
    UserItemManager::Instance()->ConsumptionItem(unit->master.mChara->m_item_id, cost.usePiece);
    unit->DoEvolve();
    ReflashEvolveBtn();
    CommonHeaderManager::Instance()->ChangeHavePointAnimation(0.3f);

    m_UnitDetailCharaViewer->DisableRareImage();
    // DoEvolve has run by now, so the animation gets the unit's new rarity.
    co_await m_UnitDetailCharaViewer->EvolveAnimation(unit->rare, unit->class_change_flg ? 1 : 0);
    m_UnitDetailCharaViewer->SetEvolveRare(m_SelectedTUnitId);
    m_UnitDetailInfoObject->SetCharaData(m_SelectedTUnitId);
  }
  // Outside the branch, so a failed call also brings the screen back to DisplayDetail.
  screen.ChangeState(State::DisplayDetail);
}

}  // namespace Tessmoor::Rix::UnitDetail
