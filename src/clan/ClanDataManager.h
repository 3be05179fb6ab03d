#pragma once
#include "base/SingletonComponent.h"
#include "clan/ClanCall.h"
#include "core/player/ClanExtensions.h"

namespace Tessmoor::Rix::Clan {

/// The player's own clan, the clan whose members were last listed, and the calls that fill both. It lives for the whole
/// run, since the war's screens list members too. Look-ups that find nothing throw.
class ClanDataManager : public SingletonComponent<ClanDataManager> {
 public:
  static constexpr int32_t kCircleCount = Wire::kCircleCount;
  static constexpr int32_t kMemberCapacity = Wire::kMemberCapacity;
  using BecomeLeaderEvent = Wire::BecomeLeaderEvent;

  // The calls. `Authority`, `Dissolution` and `Exile` bring their own overlay.
  using Activity = Endpoint<Wire::Activity>;
  using Authority = Endpoint<Wire::Authority>;
  using BecomeLeader = Endpoint<Wire::BecomeLeader>;
  using Board = Endpoint<Wire::Board>;
  using BoardDelete = Endpoint<Wire::BoardDelete>;
  using BoardNice = Endpoint<Wire::BoardNice>;
  using BoardNicePlayer = Endpoint<Wire::BoardNicePlayer>;
  using BoardPost = Endpoint<Wire::BoardPost>;
  using ClanAdmin = Endpoint<Wire::ClanAdmin>;
  using ClanAdminScout = Endpoint<Wire::ClanAdminScout>;
  using ClanApply = Endpoint<Wire::ClanApply>;
  using ClanMemberList = Endpoint<Wire::ClanMemberList>;
  using Contribution = Endpoint<Wire::Contribution>;
  using Dissolution = Endpoint<Wire::Dissolution>;
  using Escape = Endpoint<Wire::Escape>;
  using Exile = Endpoint<Wire::Exile>;
  using GetData = Endpoint<Wire::GetData>;
  using GetMaster = Endpoint<Wire::GetMaster>;
  using GetReceiveInvitation = Endpoint<Wire::GetReceiveInvitation>;
  using GetRegionSelectData = Endpoint<Wire::GetRegionSelectData>;
  using GetSendInvitation = Endpoint<Wire::GetSendInvitation>;
  using GetSubscribe = Endpoint<Wire::GetSubscribe>;
  using GetSubscribeRequest = Endpoint<Wire::GetSubscribeRequest>;
  using Invitation = Endpoint<Wire::Invitation>;
  using InvitationAgreement = Endpoint<Wire::InvitationAgreement>;
  using InvitationCancel = Endpoint<Wire::InvitationCancel>;
  using InvitationRejection = Endpoint<Wire::InvitationRejection>;
  using RecommendMember = Endpoint<Wire::RecommendMember>;
  using Regist = Endpoint<Wire::Regist>;
  using SearchUserID = Endpoint<Wire::SearchUserID>;
  using Setting = Endpoint<Wire::Setting>;
  using Subscribe = Endpoint<Wire::Subscribe>;
  using SubscribeAgreement = Endpoint<Wire::SubscribeAgreement>;
  using SubscribeCancel = Endpoint<Wire::SubscribeCancel>;
  using SubscribeRejection = Endpoint<Wire::SubscribeRejection>;
  struct Search {
    using Response = Wire::Clans;
    using Conditions = Endpoint<Wire::SearchConditions>;
    using Name = Endpoint<Wire::SearchName>;
  };

  ClanDataManager();
  ~ClanDataManager() override;
  void OnCreate() override { BecomeInstance(); }

  // With these four an id of 0 or below stands for the own clan, or its region.
  const Data::TClan& GetTClan(int64_t id = 0) const;
  std::vector<Data::TClanMember> GetTClanMemberList(int64_t id = 0) const;
  bool IsCapacityLimit(int64_t t_clan_id = 0) const;
  const Data::MClanRegion& GetMClanRegion(int32_t id = 0) const;

  const Data::MClanCircle& GetMClanCircle(int32_t id) const;
  const Data::TClanCircle& GetTClanCircle(int32_t m_clan_circle_id) const;
  /// All levels of a facility.
  std::vector<Data::MClanCircleLv> GetMClanCircleLvList(int32_t m_clan_circle_id) const;
  /// The level that so much invested gil reaches.
  Data::MClanCircleLv GetByMClanCircleIdAndGil(int32_t m_clan_circle_id, int32_t gil) const;
  const Data::TClanMember& GetMyTClanMember() const;
  bool IsClanEntry() const;
  void RemoveMemberSelf(int64_t tMemberID);
  /// After the player has left the clan.
  void Flush();

  int64_t m_ActivityID = 0;  // of the log's newest entry
  BecomeLeaderEvent m_BecomeLeaderEvent = BecomeLeaderEvent::None;
  Data::Notify m_Notify;
  bool m_ClanAdminBadge = false;
  bool m_ClanApplyBadge = false;
  bool m_ClanBoardBadge = false;
  std::optional<Data::ClanTopWarData> m_ClanTopWarData;
  std::vector<RegionSelectData> m_CharaSelectDataList;  // offered when a clan is founded

  // The clan whose members were last listed. All but the first go by member id.
  OrderedMap<int64_t, Data::TClan> m_TClanDic;
  Data::TClanMemberDictionary m_TClanMemberDic;
  OrderedMap<int64_t, Data::TClanBattleMemberPoint> m_TClanBattleMemberPointDic;
  Data::PlayerDictionary m_PlayerDic;
  OrderedMap<int64_t, Data::PartyCombatPower> m_PartyCombatPowerDic;

  std::vector<Data::MClanRegion> m_MClanRegion;
  std::vector<Data::MClanCircle> m_MClanCircle;
  std::vector<Data::MClanCircleLv> m_MClanCircleLv;

  // The last answers of their kind.
  Wire::SearchKind m_Search = Wire::SearchKind::Conditions;
  Search::Response m_SearchResponse;
  ClanAdmin::Response m_ClanAdminResponse;
  ClanAdminScout::Response m_ClanAdminScoutResponse;
  ClanApply::Response m_ClanApplyResponse;

  // The own clan.
  Data::TClan m_TClanSelf;
  Data::TClanMemberDictionary m_TClanMemberDicSelf;
  OrderedMap<int64_t, Data::TClanBattleMemberPoint> m_TClanBattleMemberPointDicSelf;
  OrderedMap<int32_t, Data::TClanCircle> m_TClanCircleDicSelf;
  Data::PlayerDictionary m_PlayerDicSelf;
  OrderedMap<int64_t, Data::PartyCombatPower> m_PartyCombatPowerDicSelf;
  /// On the server clock's scale. Until then the player can neither found a clan nor apply to one.
  int64_t m_UnlockChangeAffiliateUnixTime = 0;
};

/// The logged-in player's member id; 0 before the login.
int64_t OwnMemberId();

}  // namespace Tessmoor::Rix::Clan
