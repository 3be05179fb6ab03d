/*
 * Declares the administration screen and the controller that starts it. The screen's parts are
 * bound by node path as members, so the paths have to match the scene's tree. Edits, flows and
 * lists are separate classes; this one connects them to buttons and keeps the little state they
 * share.
 */
#pragma once
#include "clan/ClanSubScreen.h"
#include "clan/member/ClanMemberList.h"
#include "ui/NoticeIcon.h"

namespace Tessmoor::Rix::Clan {

// Declared by name only, which is enough for the members and parameters below; the .cpp includes
// the full classes.
class ClanAdminMemberListFunctionBase;
class ClanCommentEdit;
class ClanDissolutionFlow;
class ClanEscapeFlow;
class ClanExileFlow;
class ClanLeaderAssignFlow;
class ClanNameEdit;
class ClanPolicyEdit;
class ClanRegionDetailModal;
class ClanRegionEditFlow;
class ClanRegionSelectTop;
class ClanSearch;
class ClanSubLeaderAssignFlow;

/// The administration screen of the player's own clan. The player's role says which of its buttons can be pressed.
class ClanAdminManager : public ClanSubScreen<ClanAdminManager, RixDef::Common::HeaderTitle::ClanAdmin> {
 public:
  // RegionSelectComplete is set by the region flow's callback and makes OnReturn leave out the
  // badge call and the header.
  enum class State { Default, RegionSelectComplete };

  ClanAdminManager();
  // Defined in the .cpp, where ClanRegionEditFlow is complete, as the unique_ptr needs the full
  // class to delete it.
  ~ClanAdminManager() override;
  void Init() override;
  Task<> Setup();
  // Also runs right after Setup, so the first load of the badge happens here and not in Setup.
  Task<> OnReturn() override;

 private:
  using CommonButton = Common::UI::CommonButton;

  Task<> setupModalFlow();
  void setupButtons();
  // The action is the exile, leader or sub-leader flow, and the type has to be the one that
  // belongs to it.
  Task<> showMemberList(ClanAdminMemberType type, Ref<ClanAdminMemberListFunctionBase> action);

  Child<CommonButton> m_NameButton{this, "MainCamera/MainCanvas/MainRoot/Content/NameButton"};
  Child<CommonButton> m_CommentButton{this, "MainCamera/MainCanvas/MainRoot/Content/CommentButton"};
  Child<CommonButton> m_PolicyButton{this, "MainCamera/MainCanvas/MainRoot/Content/PolicyButton"};
  Child<CommonButton> m_ScoutButton{this, "MainCamera/MainCanvas/MainRoot/Content/ScoutButton"};
  Child<CommonButton> m_AuthorityButton{this, "MainCamera/MainCanvas/MainRoot/Content/AuthorityButton"};
  Child<CommonButton> m_ExileButton{this, "MainCamera/MainCanvas/MainRoot/Content/ExileButton"};
  Child<CommonButton> m_SearchButton{this, "MainCamera/MainCanvas/MainRoot/Content/SearchButton"};
  Child<CommonButton> m_EscapeButton{this, "MainCamera/MainCanvas/MainRoot/Content/EscapeButton"};
  Child<CommonButton> m_RegionButton{this, "MainCamera/MainCanvas/MainRoot/Content/RegionButton"};
  Child<CommonButton> m_DissolutionButton{this, "MainCamera/MainCanvas/MainRoot/Content/DissolutionButton"};
  Child<CommonButton> m_SubLeaderButton{this, "MainCamera/MainCanvas/MainRoot/Content/SubLeaderButton"};
  // This path runs through the scout button's node, so renaming that node means changing both.
  Child<NoticeIcon> m_ScoutBadge{this, "MainCamera/MainCanvas/MainRoot/Content/ScoutButton/NoticeIcon"};
  Child<Image> m_Fader{this, "MainCamera/MainCanvas/Fader"};
  // The five flows share one node and are told apart by their type.
  Child<ClanEscapeFlow> m_ClanEscapeFlow{this, "ModalFlows"};
  Child<ClanDissolutionFlow> m_ClanDissolutionFlow{this, "ModalFlows"};
  Child<ClanExileFlow> m_ClanExileFlow{this, "ModalFlows"};
  Child<ClanLeaderAssignFlow> m_ClanLeaderAssignFlow{this, "ModalFlows"};
  Child<ClanSubLeaderAssignFlow> m_ClanSubLeaderAssignFlow{this, "ModalFlows"};
  Child<ClanNameEdit> m_ClanNameEdit{this, "ClanNameEdit"};
  Child<ClanCommentEdit> m_ClanCommentEdit{this, "ClanCommentEdit"};
  Child<ClanPolicyEdit> m_ClanPolicyEdit{this, "ClanPolicyEdit"};
  Child<ClanSearch> m_ClanSearch{this, "ClanSearch"};
  Child<ClanAdminMemberList> m_ClanAdminMemberList{this, "ClanAdminMemberList"};
  Child<ClanRegionSelectTop> m_ClanRegionSelectTop{this, "RegionSelectTop"};
  Child<ClanRegionDetailModal> m_ClanRegionDetail{this, "RegionSelectDetailModal"};
  // Null until Init has run.
  std::unique_ptr<ClanRegionEditFlow> m_ClanRegionEditFlow;
  State m_State = State::Default;
  // False until setupModalFlow has its answer, and the region button can't be pressed without it.
  bool m_HasRegions = false;
};

class ClanAdminController : public ClanSubScreenController<ClanAdminManager> {};

}  // namespace Tessmoor::Rix::Clan
