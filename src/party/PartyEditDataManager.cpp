/*
 * Holds the party edits until they are saved, along with the supporter chosen for each party.
 * SetPartyData records a change both in the full set of parties and in ExchangePartyDic, the list
 * of what still has to be sent. UpdatePartyList sends that list, and the success handler empties
 * it and hands the full set to DataManager.
 */
#include "party/PartyEditDataManager.h"

#include "base/Record.h"
#include "core/master/MasterDataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "party/PartyUnitNode.h"

namespace Tessmoor::Rix {

using M = Party::PartyEditDataManager;
template struct Describes<M::SetParty::Request>;

namespace Party {

bool M::SelectSupporterData::IsSelectSupporter(int partyNo) const {
  // Looked up with find, so that asking about an unknown party adds no entry.
  const auto entry = PartySupporterDataDic.find(partyNo);
  return entry != PartySupporterDataDic.end() && entry->second.supporter;
}

// Gives -1 for a party without an entry.
int M::SelectSupporterData::GetSelectSupporterNo(int partyNo) const {
  const auto entry = PartySupporterDataDic.find(partyNo);
  return entry == PartySupporterDataDic.end() ? -1 : entry->second.no;
}

// Points at the stored entry itself, so changes through it stay; null when the party has none.
M::PartySupporterData* M::SelectSupporterData::GetSelectPartySupporterData(int partyNo) {
  const auto entry = PartySupporterDataDic.find(partyNo);
  return entry == PartySupporterDataDic.end() ? nullptr : &entry->second;
}

void M::ResetSelectSupporter() {
  // Read before the reset and put back after it, so the chosen number outlasts the supporter.
  const int no = GetSelectSupporterNo();
  SetSelectSupporter();
  SetSelectSupporterNo(no);
}

void M::SetPartyData(const Data::TParty& tParty, int no) {
  m_PlayerPartyDicDic[tParty.GetKind()][no] = tParty;
  ExchangePartyDic[no] = tParty;
  m_isDirty = true;
}

// Looks for a different character that the master data counts as a duplicate of this one. The same
// mCharaId is passed over, and so are places whose id the player has no unit for. The unit tUnitId
// must exist, as it is read unchecked.
bool M::IsSetDuplicationChara(const Data::TParty& tParty, const std::string& tUnitId) {
  const DataManager& player = *DataManager::Instance();
  const int64_t mCharaId = player.GetPlayerUnit(tUnitId)->mCharaId;
  const auto isOther = [&](const Data::PartyUnit& place) {
    if (!player.ContainsKeyPlayerUnit(place.id)) return false;
    const int64_t other = player.GetPlayerUnit(place.id)->mCharaId;
    return other != mCharaId && MasterDataManager::Instance()->IsDuplicationBaseChara(mCharaId, other);
  };
  return std::ranges::any_of(tParty.main_units, isOther) || std::ranges::any_of(tParty.sub_units, isOther);
}

M::Kind M::computePartyKindFromQuestKind(int questKind) {
  constexpr int kWar = 7;
  return questKind == kWar ? Kind::War : Kind::Default;
}

Task<bool> M::UpdatePartyList(Kind kind) {
  // Nothing to send counts as saved, without a request.
  if (ExchangePartyDic.empty()) co_return true;
  SetParty::Request req{int32_t(kind), {}};
  for (const auto& [no, party] : ExchangePartyDic) req.t_party_arr.push_back(party);
  co_await SetParty::WWW(std::move(req), [this] {
    // A copy: what is edited from here on is the player's only after the next save.
    DataManager::Instance()->UpdatePartyData(m_PlayerPartyDicDic);
    m_isDirty = false;
  });
  // The flag is cleared in the success callback alone, so a save that didn't succeed returns
  // false.
  co_return !m_isDirty;
}

// The request is taken by value, so the coroutine owns it while it is suspended.
Task<> M::SetParty::WWW(Request req, std::function<void()> callBack) {
  const auto con = Connection::Make(Data::Url::Party::SetPartyUrl);
  con->SetSendData(req);
  con->AddSuccessHandler([callBack](ResponseStatus, const HttpRequest*) {
    // Emptied on success only: after a failure the changed parties stay listed and go out with the
    // next save.
    Instance()->ExchangePartyDic.clear();
    callBack();
  });
  co_await HttpManager::Instance()->WWW(con);
}

}  // namespace Party
}  // namespace Tessmoor::Rix
