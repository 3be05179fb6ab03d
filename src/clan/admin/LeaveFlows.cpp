/*
 * The two ways to end a membership, leaving the clan or dissolving it. They differ in their
 * wording and in the call that `Send` makes, while the shared base clears the held clan data after
 * a success and leads from the completion dialog to the clan top.
 */
#include "clan/admin/LeaveFlows.h"

#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"

namespace Tessmoor::Rix::Clan {

void LeaveFlow::Setup() {
  ConfirmFlow::Setup();
  SetWayOut(Complete, LoadClanTop);
}

void LeaveFlow::OnOutcome(const Outcome& outcome) {
  // A failed outcome leaves the held data as it is.
  if (outcome) ClanDataManager::Instance()->Flush();
}

ClanEscapeFlow::ClanEscapeFlow()
    : LeaveFlow({.title = "クラン脱退",
                 .confirm = "クランを脱退します。\n投資したギルは戻りません。\nまた、次の午前5:00まで\n"
                            "クランの作成、加入申請はできません。\nよろしいでしょうか？",
                 .complete = "クランから脱退しました。\nクランTOPに戻ります。"}) {}

Task<Outcome> ClanEscapeFlow::Send() { return ClanDataManager::Escape::WWW(); }

// Fills `confirm2` as well, the second question that leaving a clan doesn't have.
ClanDissolutionFlow::ClanDissolutionFlow()
    : LeaveFlow({.title = "クラン解散",
                 .confirm = "クランを解散します。\n投資したクラン拠点の効果は\nすべて失われます。\n"
                            "また、次の午前5:00まで\nクランの作成、加入申請はできません。\nよろしいでしょうか？",
                 .complete = "クランを解散しました。\nクランTOPに戻ります。",
                 .confirm2 = "本当に解散してもよろしいでしょうか？"}) {}

Task<Outcome> ClanDissolutionFlow::Send() { return ClanDataManager::Dissolution::WWW(); }

}  // namespace Tessmoor::Rix::Clan
