/*
 * Enters the clan's classes in the Types registry, each under a text name, all in one function.
 * The names are typed by hand: the compiler checks the class in a row but not its text, so a
 * renamed class keeps its old name here until the string is changed too.
 */
#include "clan/Types.h"

#include "clan/ClanConditionToggles.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanErrorModalManager.h"
#include "clan/ClanInfo.h"
#include "clan/ClanResourceManager.h"
#include "clan/admin/ClanAdminManager.h"
#include "clan/admin/ClanSettingsEdit.h"
#include "clan/admin/LeaveFlows.h"
#include "clan/apply/ClanApplyListManager.h"
#include "clan/apply/ClanSearch.h"
#include "clan/apply/ClanSearchResultManager.h"
#include "clan/list/ClanFlows.h"
#include "clan/list/ClanLists.h"
#include "clan/member/ClanMemberList.h"
#include "clan/member/MemberFlows.h"
#include "clan/member/ScoutLists.h"
#include "clan/region/CharaImageNode.h"
#include "clan/region/CharaListSlider.h"
#include "clan/region/ClanRegionViews.h"
#include "clan/scout/ClanScoutManager.h"
#include "clan/scout/SearchID.h"

namespace Tessmoor::Rix {

// The rows are sorted by their text, which gives a new class its place and puts a name entered
// twice on neighbouring rows.
void RegisterClanTypes() {
  // The text follows the namespace below Tessmoor::Rix, with a dot in place of the colons.
  Types::Add<CharaSelect::CharaImageNode>("CharaSelect.CharaImageNode");
  Types::Add<CharaSelect::CharaListSlider>("CharaSelect.CharaListSlider");
  // ConfirmFlow and RowFlow have no rows of their own. They leave Send pure virtual, so only the
  // flows derived from them can be created.
  Types::Add<Clan::ApplyCancelFlow>("Clan.ApplyCancelFlow");
  Types::Add<Clan::ApplyList>("Clan.ApplyList");
  Types::Add<Clan::ApplyMemberList>("Clan.ApplyMemberList");
  // This class adds nothing to ClanSubScreenController<ClanAdminManager>; it gives that template
  // instance a plain name to be entered under.
  Types::Add<Clan::ClanAdminController>("Clan.ClanAdminController");
  // Its ClanRegionEditFlow has no row, as the manager makes that object itself in Init.
  Types::Add<Clan::ClanAdminManager>("Clan.ClanAdminManager");
  Types::Add<Clan::ClanAdminMemberList>("Clan.ClanAdminMemberList");
  Types::Add<Clan::ClanApplyFlow>("Clan.ClanApplyFlow");
  Types::Add<Clan::ClanApplyListController>("Clan.ClanApplyListController");
  Types::Add<Clan::ClanApplyListManager>("Clan.ClanApplyListManager");
  // The name, comment and policy edits are entered one by one; their common base ClanSettingsEdit,
  // which needs a Form to be built, is not.
  Types::Add<Clan::ClanCommentEdit>("Clan.ClanCommentEdit");
  Types::Add<Clan::ClanConditionToggles>("Clan.ClanConditionToggles");
  Types::Add<Clan::ClanDataManager>("Clan.ClanDataManager");
  Types::Add<Clan::ClanDissolutionFlow>("Clan.ClanDissolutionFlow");
  Types::Add<Clan::ClanErrorModalManager>("Clan.ClanErrorModalManager");
  Types::Add<Clan::ClanEscapeFlow>("Clan.ClanEscapeFlow");
  Types::Add<Clan::ClanExileFlow>("Clan.ClanExileFlow");
  Types::Add<Clan::ClanInfo>("Clan.ClanInfo");
  Types::Add<Clan::ClanLeaderAssignFlow>("Clan.ClanLeaderAssignFlow");
  Types::Add<Clan::ClanListNode>("Clan.ClanListNode");
  Types::Add<Clan::ClanMemberList>("Clan.ClanMemberList");
  Types::Add<Clan::ClanMemberListNode>("Clan.ClanMemberListNode");
  Types::Add<Clan::ClanNameEdit>("Clan.ClanNameEdit");
  Types::Add<Clan::ClanPolicyEdit>("Clan.ClanPolicyEdit");
  Types::Add<Clan::ClanRegionDetailModal>("Clan.ClanRegionDetailModal");
  Types::Add<Clan::ClanRegionSelectTop>("Clan.ClanRegionSelectTop");
  Types::Add<Clan::ClanScoutController>("Clan.ClanScoutController");
  Types::Add<Clan::ClanScoutManager>("Clan.ClanScoutManager");
  Types::Add<Clan::ClanSearch>("Clan.ClanSearch");
  Types::Add<Clan::ClanSearchIDResult>("Clan.ClanSearchIDResult");
  Types::Add<Clan::ClanSearchResultController>("Clan.ClanSearchResultController");
  Types::Add<Clan::ClanSearchResultList>("Clan.ClanSearchResultList");
  Types::Add<Clan::ClanSearchResultManager>("Clan.ClanSearchResultManager");
  Types::Add<Clan::ClanSubLeaderAssignFlow>("Clan.ClanSubLeaderAssignFlow");
  Types::Add<Clan::InvitationAgreementFlow>("Clan.InvitationAgreementFlow");
  Types::Add<Clan::InvitationFlow>("Clan.InvitationFlow");
  Types::Add<Clan::InvitationRejectionFlow>("Clan.InvitationRejectionFlow");
  Types::Add<Clan::InviteCancelFlow>("Clan.InviteCancelFlow");
  Types::Add<Clan::InviteList>("Clan.InviteList");
  Types::Add<Clan::InviteMemberList>("Clan.InviteMemberList");
  Types::Add<Clan::RecommendMemberList>("Clan.RecommendMemberList");
  Types::Add<Clan::SearchID>("Clan.SearchID");
  Types::Add<Clan::SubscribeAgreementFlow>("Clan.SubscribeAgreementFlow");
  Types::Add<Clan::SubscribeRejectionFlow>("Clan.SubscribeRejectionFlow");
  // No "Clan." stands before this name, because the class lives in Tessmoor::Rix itself and not in
  // its Clan namespace.
  Types::Add<ClanResourceManager>("ClanResourceManager");
}

}  // namespace Tessmoor::Rix
