#pragma once
// What the buttons on a clan's row do. A screen calls each one's `Init`, then its `Setup`.
#include "clan/ConfirmFlow.h"

namespace Tessmoor::Rix::Clan {

class ClanListBase;

/// An action on one clan. Once it is settled, the clan's row leaves its list.
class ClanListFunctionBase : public RowFlow {
 public:
  void Init(ClanListBase* listController, ButtonType type, std::string text);
  void StartFlow(const Data::TClan& tClan);

 protected:
  using RowFlow::RowFlow;
  virtual Flow FirstStep() { return Confirm; }
  void OnOutcome(const Outcome& outcome) override;

  Ref<ClanListBase> m_ListController;
  Data::TClan m_t_clan;
};

/// Applies to a clan, which may admit the player at once.
class ClanApplyFlow : public ClanListFunctionBase {
 public:
  ClanApplyFlow();
  void Setup() override;

 private:
  Flow FirstStep() override;
  Task<Outcome> Send() override;
  void OnOutcome(const Outcome&) override {}  // the row stays
  void WordCompletion(bool isAdmitted);
};

class ApplyCancelFlow : public ClanListFunctionBase {
 public:
  ApplyCancelFlow();

 private:
  Task<Outcome> Send() override;
};

class InvitationAgreementFlow : public ClanListFunctionBase {
 public:
  InvitationAgreementFlow();
  void Setup() override;

 private:
  Task<Outcome> Send() override;
};

class InvitationRejectionFlow : public ClanListFunctionBase {
 public:
  InvitationRejectionFlow();

 private:
  Task<Outcome> Send() override;
};

}  // namespace Tessmoor::Rix::Clan
