/*
 * Runs the screen of a draw's result with two singletons: one has the camera, the header and the
 * ids of new characters, the other the result list, the bonus dialog and the introductions. Both
 * read the same stored result, so it must be in GachaDataManager before they are set up. The OK
 * button and the header's back button meet in one flag, isPushedOkBtn, which the state manager
 * waits for.
 */
#include "gacha/result/GachaResultManager.h"

#include "app/ModalManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/PlayerUnit.h"
#include "core/units/UnitUtility.h"
#include "gacha/GachaDataManager.h"
#include "gacha/newchara/GetNewCharaManager.h"
#include "gacha/result/GachaBonusModal.h"
#include "gacha/result/GachaResultObject.h"
#include "header/CommonHeaderManager.h"
#include "ui/UnitDetailModal.h"

namespace Tessmoor::Rix::GachaResult {

static const GachaResultData& Result() { return Gacha::GachaDataManager::Instance()->resultData.value(); }

// Unit ids become character ids before the duplicate check, so two new units of one character
// count once. Characters 5, 7 and 5 give the list 5, 7.
void GachaResultManager::Init() {
  SceneBaseManager::Init();
  for (const DirectItem& item : Result().play_gacha_data.direct_item_arr) {
    if (item.m_item_type != RixDef::Item::kTypeChara || !item.new_flg) continue;
    const int64_t id = Data::UnitUtility::GetCharaId(item.m_item_id);
    if (!std::ranges::count(m_MCharaIdList, id)) m_MCharaIdList.push_back(id);
  }
}

Task<> GachaResultManager::OnReturn() {
  ShowHeader();
  return SceneBaseManager::OnReturn();
}

void GachaResultManager::ShowHeader() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetImageHeaderTitle("召喚結果");
  header.SetBackBtnEvent(OnBackButton);
  header.ShowCommonHeader();
  header.UpdateItem();
}

void GachaResultManager::OnBackButton() {
  // Without the UI a press does nothing. The flag stays set until the next Init, so an early press
  // still counts later.
  if (GachaResultUIManager* ui = GachaResultUIManager::Instance()) ui->isPushedOkBtn = true;
}

Task<> GachaResultManager::ShowUnitDetailModal(std::shared_ptr<Data::PlayerUnit> unit) {
  if (unit) co_await ModalManager::Instance()->UnitDetailModal()->Show(unit);
}

GachaResultUIManager::GachaResultUIManager() = default;

void GachaResultUIManager::Init() {
  isPushedOkBtn = false;
  m_ResultObject->Init();
  m_GachaBonusModal->Init();
}

Task<> GachaResultUIManager::Setup() { return m_GachaBonusModal->Setup(Result().gacha_bonus_data); }

Task<> GachaResultUIManager::ShowResultObject() {
  // Hidden while Reflect replaces the nodes, so the player doesn't see a half-built list.
  m_ResultObject->Hide();
  co_await m_ResultObject->Reflect();
  co_await Seconds(0.5);
  m_ResultObject->Show();
}

Task<> GachaResultUIManager::PlayGetNewChara(std::vector<int64_t> mCharaIds) {
  return m_GetNewChara->Introduce(std::move(mCharaIds));
}

void GachaResultUIManager::ShowGachaBonusModal() { m_GachaBonusModal->Show(); }

bool GachaResultUIManager::IsShowGachaBonusModal() const { return m_GachaBonusModal->IsShow(); }

}  // namespace Tessmoor::Rix::GachaResult
