#pragma once
// What the buttons on a player's row do. A screen calls each one's `Init`, then its `Setup`.
#include "clan/ConfirmFlow.h"

namespace Tessmoor::Rix::Clan {

class ClanAdminMemberList;
class ClanMemberListBase;

/// An action on one player. Once it is settled, the player's row leaves its list.
class ClanMemberListFunctionBase : public RowFlow {
 public:
  void Init(ClanMemberListBase* listController, ButtonType type, std::string text);
  virtual void StartFlow(int64_t t_member_id);

 protected:
  using RowFlow::RowFlow;
  void OnOutcome(const Outcome& outcome) override;
  Wire::OfClanAndMember OwnClanAndTarget() const;

  Ref<ClanMemberListBase> m_ListController;
  int64_t m_t_member_id = 0;
};

class InvitationFlow : public ClanMemberListFunctionBase {
 public:
  InvitationFlow();

 private:
  Task<Outcome> Send() override;
  void OnOutcome(const Outcome& outcome) override;
};

class InviteCancelFlow : public ClanMemberListFunctionBase {
 public:
  InviteCancelFlow();

 private:
  Task<Outcome> Send() override;
};

class SubscribeRejectionFlow : public ClanMemberListFunctionBase {
 public:
  SubscribeRejectionFlow();

 private:
  Task<Outcome> Send() override;
};

class SubscribeAgreementFlow : public ClanMemberListFunctionBase {
 public:
  SubscribeAgreementFlow();

 private:
  Task<Outcome> Send() override;
};

/// An action on a member, whose dialogs take the place of the picker.
class ClanAdminMemberListFunctionBase : public ClanMemberListFunctionBase {
 public:
  void Init(ClanAdminMemberList* clanAdminMemberListModal, ButtonType type, std::string text);
  void StartFlow(int64_t t_member_id) override;

 protected:
  using ClanMemberListFunctionBase::ClanMemberListFunctionBase;

  Ref<ClanAdminMemberList> m_ClanAdminMemberListModal;
};

class ClanExileFlow : public ClanAdminMemberListFunctionBase {
 public:
  ClanExileFlow();

 private:
  Task<Outcome> Send() override;
  void OnOutcome(const Outcome& outcome) override;
};

/// Gives a member a role. Cancelling leads back to the picker, success to the clan's top screen.
class RoleAssignFlow : public ClanAdminMemberListFunctionBase {
 public:
  void Setup() override;

 protected:
  RoleAssignFlow(Data::ClanRole role, Wording wording) : ClanAdminMemberListFunctionBase(wording), m_Role(role) {}

 private:
  Task<Outcome> Send() override;

  Data::ClanRole m_Role;
};

class ClanLeaderAssignFlow : public RoleAssignFlow {
 public:
  ClanLeaderAssignFlow();
};

class ClanSubLeaderAssignFlow : public RoleAssignFlow {
 public:
  ClanSubLeaderAssignFlow();
};

}  // namespace Tessmoor::Rix::Clan
