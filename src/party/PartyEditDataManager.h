#pragma once
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "party/PartyRecords.h"
#include "quest/sortie/SupportRecords.h"

namespace Tessmoor::Rix::Party {

class PartyUnitNode;

/// The parties while a screen edits them: a copy of all of them, what is being chosen, and what has to be saved.
/// It lives in the screen's scene, and edits that nobody saves end with it.
class PartyEditDataManager : public SingletonComponent<PartyEditDataManager> {
 public:
  using Kind = RixDef::Party::Kind;

  /// The place that the unit picker fills, and what the player has chosen there.
  struct SelectUnitData {
    Ref<PartyUnitNode> selectPartyUnitNode;
    std::shared_ptr<Data::PlayerUnit> selectExchangeUnit = std::make_shared<Data::PlayerUnit>();  // no id: nothing
    int no = 0;
    bool isBuddy = false;
    bool isUnset = false;  // the chosen unit stands there, and has to leave
  };

  /// Who is lent to which party, by the party's number.
  struct SelectSupporterData {
    struct PartySupporterData {
      int no = RixDef::Party::kSetUnitMaxCount;  // the slot
      std::shared_ptr<Quest::Supporter> supporter;
      std::optional<Data::PartyUnitTmp> originPartyUnitTmp;  // the player's own units behind the supporter
    };

    bool IsSelectSupporter(int partyNo) const;
    /// Nobody yet, in the last slot.
    void SetSelectSuppoter(int partyNo) { PartySupporterDataDic[partyNo] = {}; }  // sic
    void DeleteSelectSupporter(int partyNo) { PartySupporterDataDic.erase(partyNo); }
    /// -1 for a party without a slot for supporters.
    int GetSelectSupporterNo(int partyNo) const;
    PartySupporterData* GetSelectPartySupporterData(int partyNo);

    OrderedMap<int, PartySupporterData> PartySupporterDataDic;
  };
  using PartySupporterData = SelectSupporterData::PartySupporterData;

  struct SetParty {
    using Request = SetPartyRequest;
    /// The callback runs when the server has taken them.
    static Task<> WWW(Request req, std::function<void()> callBack);
  };

  void Init() { m_PlayerPartyDicDic = DataManager::Instance()->GetPartyDataDicDic(); }
  /// Throws for a party that the player doesn't have.
  const Data::TParty& GetPartyData(Kind kind, int no) const { return m_PlayerPartyDicDic.at(kind).at(no); }
  /// Also marks it to be saved.
  void SetPartyData(const Data::TParty& tParty, int no);
  int GetPartyDataCount(Kind kind) const { return int(m_PlayerPartyDicDic.at(kind).size()); }
  /// Another character with the same base stands in the party.
  static bool IsSetDuplicationChara(const Data::TParty& tParty, const std::string& tUnitId);
  bool IsSetDuplicationChara(Kind kind, int no, const std::string& tUnitId) const {
    return IsSetDuplicationChara(GetPartyData(kind, no), tUnitId);
  }
  /// True when nothing is left to save. After a failure the player has been told, and the edits wait for the next try.
  Task<bool> UpdatePartyList(Kind kind);
  bool isDirty() const { return m_isDirty; }

  Kind GetSelectPartyKind() const { return m_SelectPartyKind; }
  void SetSelectPartyKind(Kind kind) { m_SelectPartyKind = kind; }
  int GetSelectPartyNo() const { return m_SelectPartyNo; }
  void SetSelectPartyNo(int no) { m_SelectPartyNo = no; }
  SelectUnitData& GetSelectUnitData() { return m_SelectUnitData; }
  void SetSelectUnitData(SelectUnitData data) { m_SelectUnitData = std::move(data); }
  void ResetSelectUnitData() { m_SelectUnitData = {}; }

  // The supporter of the selected party.
  bool IsSelectSupporter() const { return m_SelectSupporterData.IsSelectSupporter(m_SelectPartyNo); }
  /// A supporter stands in this slot, before the player's own units.
  bool IsLent(int no) const { return IsSelectSupporter() && GetSelectSupporterNo() == no; }
  void SetSelectSupporter() { m_SelectSupporterData.SetSelectSuppoter(m_SelectPartyNo); }
  /// Nobody any more; the slot stays.
  void ResetSelectSupporter();
  int GetSelectSupporterNo() const { return m_SelectSupporterData.GetSelectSupporterNo(m_SelectPartyNo); }
  /// Throws for a party without a slot for supporters.
  void SetSelectSupporterNo(int no) { m_SelectSupporterData.PartySupporterDataDic.at(m_SelectPartyNo).no = no; }
  /// Of the selected party, whatever the number says. Null for one without a slot for supporters.
  PartySupporterData* GetSelectPartySupporterData(int = -1) {
    return m_SelectSupporterData.GetSelectPartySupporterData(m_SelectPartyNo);
  }

  /// The clan war has parties of its own.
  static Kind computePartyKindFromQuestKind(int questKind);

 private:
  DataManager::PartyDicDic m_PlayerPartyDicDic;
  Kind m_SelectPartyKind = Kind::Default;
  bool m_isDirty = false;
  int m_SelectPartyNo = 0;
  SelectUnitData m_SelectUnitData;
  SelectSupporterData m_SelectSupporterData;
  DataManager::PartyDic ExchangePartyDic;  // changed since the last save
};

}  // namespace Tessmoor::Rix::Party
