// What the list asks of the server. A request that fails changes nothing, and leaves the player's choice as it was.
#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "header/CommonHeaderManager.h"
#include "net/Url.h"
#include "ui/ItemPurchaseConfirmModal.h"
#include "unit/UnitManager.h"
#include "unit/arms/ArmsListObject.h"
#include "unit/arms/ArmsRecords.h"

namespace Tessmoor::Rix::Unit {

using State = UnitManager::State;
using Url = Data::Url::Arms;
namespace ModalText = RixDef::UnitDetail::ModalText;

// Dereferenced without a test, so the screen's manager has to exist whenever one of these methods
// runs.
static UnitManager& Screen() { return *UnitManager::Instance(); }

// Sends the request and waits for the answer. False stands for each status other than SUCCESS, so
// callers go back to their former state without telling failures apart.
static Task<bool> IsAccepted(std::shared_ptr<Connection> con) {
  co_await HttpManager::Instance()->WWW(con);
  co_return con->GetResponseStatus() == ResponseStatus::SUCCESS;
}

// Sells the chosen arms, but removes and counts only those that the server confirms. Advance lets
// the method go on from SellArms alone, so starting it in another state sends nothing.
Task<> ArmsListObject::SellArmsExec() {
  if (!Screen().Advance(State::SellArms, State::SellArmsIdling)) co_return;
  // The overlay lasts as long as this local, so each way out of the method ends it.
  const Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await FetchByPost<Arms::SaleAnswer>(Url::SellUrl, Arms::Sale{m_ArmsSellTarmsIdList});
  if (!answer) co_return Screen().ChangeState(State::DisplaySellArms);

  // The choice is emptied and what stays in `sold` is what the server confirmed. With a, b and c
  // chosen and a and c in the answer, b is dropped from `sold`: two arms are removed and counted,
  // and b stays with the player, no longer chosen.
  Ids sold = std::exchange(m_ArmsSellTarmsIdList, {});
  std::erase_if(sold, [&](const std::string& id) { return !std::ranges::count(answer->t_arms_id_array, id); });
  // GainOf is handed nothing but ids, so it is asked while the arms are still in the player's
  // data.
  const int32_t gain = GainOf(sold);
  RemoveArms(sold);
  // Item records in the answer already include the sale, so adding the gain to them would count it
  // twice. Only without them is the mana raised here.
  if (answer->t_item_array) {
    DataManager::Instance()->InsertOrUpdateItemData(*answer->t_item_array);
  } else {
    DataManager::Instance()->GetItem(RixDef::Item::kManaID)->Increase(gain);
  }
  CommonHeaderManager::Instance()->UpdateItem();
  Screen().ShowArmsSellResultModal(int(sold.size()), gain);
}

// --- more room ---

void ArmsListObject::OnArmsCapacityPlusBtn() {
  if (!IsIdle()) return;
  // Kept so that cancelling, a failed request and closing the result all lead back to the state in
  // which the button was tapped.
  const State previous = Screen().state();
  Screen().ChangeState(State::DisplayArmsCapasityExtension);
  const DataManager& data = *DataManager::Instance();
  // The dialog's handlers can run after the list is gone, so they hold a Ref and test it before
  // they use the list.
  const Ref<ArmsListObject> self(this);
  // The body gets the room now, the room after the purchase and the limit: with room for 100 and
  // 10 more per purchase, the first two are 100 and 110.
  ModalManager::Instance()
      ->ItemPurchaseConfirmModal()
      ->ResetButtonAction()
      .SetTitle(std::string(ModalText::kArmsExtensionCapacityTilte))
      .SetBody(Fill(ModalText::kArmsExtensionCapacityBody, data.ArmsCapacity(),
                    data.ArmsCapacity() + data.ArmsExtensionCapacityNum(), data.MaxArmsCapacity()))
      .SetConsumptionItem({{RixDef::Item::kTypeDiaFree, RixDef::Item::kDiaFreeID, data.ArmsExtensionCost()}})
      .SetCancelCloseButtonEvent([self, previous] {
        if (self) Screen().ChangeState(previous);
      })
      .SetOkButtonAction([self, previous] {
        ModalManager::Instance()->ItemPurchaseConfirmModal()->Hide();
        if (!self) return;
        // The state has to change before the coroutine starts, because ArmsExtensionCapacityExec
        // ends at once in any other.
        Screen().ChangeState(State::ArmsExtensionCapasity);
        self->Start(self->ArmsExtensionCapacityExec(previous));
      })
      .Show();
}

Task<> ArmsListObject::ArmsExtensionCapacityExec(State previousState) {
  if (!Screen().Advance(State::ArmsExtensionCapasity, State::ArmsExtensionCapasityIdling)) co_return;
  const Overlay overlay = co_await Overlay::Show();
  if (!co_await IsAccepted(Connection::Make(Url::ExtensionCapacityUrl))) co_return Screen().ChangeState(previousState);

  // The room is bought, also when its record can't be fetched now.
  DataManager& data = *DataManager::Instance();
  // Text and price are taken before the download renews the capacity. With room for 100 and 10
  // more, this says 100 and 110; made after the download, it would start from 110.
  const std::string result = Fill(ModalText::kArmsExtensionCapacityResultBody, data.ArmsCapacity(),
                                  data.ArmsCapacity() + data.ArmsExtensionCapacityNum());
  UserItemManager::Instance()->ConsumptionDia(data.ArmsExtensionCost());
  co_await data.DownloadArmsCapacity();
  ReflashmArmsCapacityText();
  CommonHeaderManager::Instance()->ChangeHavePointAnimation(0.2f);
  Screen().ChangeState(State::DisplayArmsCapasityExtensionResult);
  const auto onClose = [self = Ref<ArmsListObject>(this), previousState] {
    if (self) Screen().ChangeState(previousState);
  };
  ModalManager::Instance()->ShowSimpleTextModal(std::string(ModalText::kArmsExtensionCapacityResultTilte), result,
                                                onClose, true, UI::ModalObject::SizeType::DoubleSmall);
}

// --- growth ---

static int32_t IdOf(const Campaign::ArmsCampaignData* campaign) { return campaign ? campaign->m_campaign_arms_id : 0; }

/// What follows from arms that have grown: for missions, their wearer and the purse.
static void ApplyGrowth(const Data::ArmsData& arms, int32_t spentMana) {
  // Runs after DoLvUp or DoEvolve has changed the arms, so that what is computed here sees the new
  // values. HomeDataSetup is only started; nothing here waits for it.
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.Start(header.GetCommonHomeMenuObject()->HomeDataSetup());
  DataManager& data = *DataManager::Instance();
  // An empty equip_t_unit_id means that no unit wears the arms, and then there are no parameters
  // to renew.
  if (!arms.equip_t_unit_id.empty()) data.GetPlayerUnit(arms.equip_t_unit_id)->CalculateArmsParameter();
  data.ConsumptionItem(RixDef::Item::kManaID, spentMana);
  header.UpdateItem();
}

// The id is taken by value because the coroutine outlasts the call that starts it. `campaignData`
// is read again after the answer, so what it points to has to live until then.
Task<> ArmsListObject::ArmsLvUpExec(std::string tArmsId, int levelUpCount, const ArmsCampaign* campaignData) {
  if (!Screen().Advance(State::ArmsLvUp, State::ArmsLvUpIdling)) co_return;
  const Overlay overlay = co_await Overlay::Show();
  auto con = Connection::Make(Url::LvUpUrl);
  con->SetSendData(Arms::LvUpRequest{tArmsId, levelUpCount, IdOf(campaignData)});
  if (!co_await IsAccepted(con)) co_return Screen().ChangeState(State::DisplayArmsDetail);

  const auto arms = DataManager::Instance()->GetArmsData(tArmsId);
  // The argument is evaluated first: DoLvUp raises the arms and returns the mana spent, and only
  // then does ApplyGrowth work with the result.
  ApplyGrowth(*arms, arms->DoLvUp(levelUpCount, campaignData));
  Screen().ChangeState(State::ArmsLvUpAnimation);
  Start(Screen().ArmsLvUpAnimation());
  ReflashList();
}

bool ArmsListObject::EvolveArmsSelect(const std::string& tArmsId, const ArmsCampaign* campaignData) {
  Ids& materials = m_ArmsEvolveMaterialTArmsIdList;
  // Erasing nothing means that the arms were not chosen yet, so they join at the end; otherwise
  // the erase itself has taken them back.
  if (std::erase(materials, tArmsId) == 0) materials.push_back(tArmsId);
  // The rarity of the arms that evolve is the limit. At rarity 2 with a and b chosen, adding c
  // makes three, so a goes and b and c remain.
  if (std::ssize(materials) > DataManager::Instance()->GetArmsData(m_DetailSelectedTArmsId)->rare)
    materials.erase(materials.begin());
  return CanEvolve(campaignData);
}

// Collects the rarities of the chosen materials and leaves the verdict to the arms, together with
// the mana at hand and the campaign. Each chosen id must still be in the player's data.
bool ArmsListObject::CanEvolve(const ArmsCampaign* campaignData) const {
  const DataManager& data = *DataManager::Instance();
  std::vector<int32_t> rarities;
  for (const std::string& id : m_ArmsEvolveMaterialTArmsIdList) rarities.push_back(data.GetArmsData(id)->rare);
  return data.GetArmsData(m_DetailSelectedTArmsId)
      ->CanEvolve(UserItemManager::Instance()->GetMana(), rarities, campaignData);
}

Task<> ArmsListObject::ArmsEvolveExec(const ArmsCampaign* campaignData) {
  if (!Screen().Advance(State::ArmsEvolve, State::ArmsEvolveIdling)) co_return;
  // The check from the selection is repeated with the mana of this moment; if it fails, no request
  // is sent and the dialog's state returns.
  if (!CanEvolve(campaignData)) co_return Screen().ChangeState(State::DisplayArmsDetail);
  const Overlay overlay = co_await Overlay::Show();
  auto con = Connection::Make(Url::EvolveUrl);
  con->SetSendData(Arms::EvolveRequest{m_DetailSelectedTArmsId, m_ArmsEvolveMaterialTArmsIdList, IdOf(campaignData)});
  if (!co_await IsAccepted(con)) co_return Screen().ChangeState(State::DisplayArmsDetail);

  const auto arms = DataManager::Instance()->GetArmsData(m_DetailSelectedTArmsId);
  ApplyGrowth(*arms, arms->DoEvolve(campaignData));
  // The materials are used up, so they leave the choice in the same step as the data and the list;
  // no id of removed arms stays chosen.
  RemoveArms(std::exchange(m_ArmsEvolveMaterialTArmsIdList, {}));
  Screen().ChangeState(State::ArmsEvolveAnimation);
  Start(Screen().ArmsEvolveAnimation());
}

}  // namespace Tessmoor::Rix::Unit
