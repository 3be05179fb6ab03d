/*
 * Asks a member whether to take over the lead, sends the request and reports the outcome.
 * ShowWhenDue decides whether to ask, the OK button runs BecomeLeader, and leaving the success
 * message reloads the clan's top screen.
 */
#include "clanbase/ClanBecomeLeaderConfirm.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanScreens.h"
#include "storage/SaveDataManager.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix::Clan {

static constexpr char kTitle[] = "リーダー昇格";

void ClanBecomeLeaderConfirm::Init() {
  m_ModalObject = &MakeMessageDialog(NodeName() + "Modal", kTitle,
                                     "リーダーがしばらくログインしていません。\nあなたがリーダーになりますか？",
                                     UI::ModalObject::DefaultButtonsType::CancelOK);
  // Index 1 is the OK button of CancelOK.
  m_ModalObject->SetButtonEvent(1, [this] { Start(BecomeLeader()); });
  m_ConfirmModal = &MakeMessageDialog(NodeName() + "ConfirmModal", kTitle, "リーダーに昇格しました");
  // Set for the button and for closing, so either way out reloads the screen with the new leader.
  m_ConfirmModal->SetButtonEvent(0, LoadClanTop).SetCloseEvent(LoadClanTop);
}

void ClanBecomeLeaderConfirm::Show() { m_ModalObject->Show(); }

void ClanBecomeLeaderConfirm::ShowWhenDue() {
  if (ClanDataManager::Instance()->m_BecomeLeaderEvent != ClanDataManager::BecomeLeaderEvent::Request) return;
  SaveDataManager& store = *SaveDataManager::Instance();
  const int64_t now = UnixTime::NowServerUnixTime();
  const int64_t last = store.BinaryLoad<int64_t>(SaveKeys::KEY_BINARY_CLAN_BECOME_LEADER_DATE);
  // Compares dates, not elapsed hours: asked at 23:50, the player can be asked again at 00:10, but
  // asked at 01:00, not again at 22:00. A saved date later than today also holds the question
  // back.
  if (UnixTime::FromUnixTime(last).Date() >= UnixTime::FromUnixTime(now).Date()) return;
  Show();
  // Saved on showing, so a cancelled question counts for the day as well.
  store.BinarySave(SaveKeys::KEY_BINARY_CLAN_BECOME_LEADER_DATE, now);
}

Task<> ClanBecomeLeaderConfirm::BecomeLeader() {
  const Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await ClanDataManager::BecomeLeader::WWW();
  co_await ModalManager::Instance()->ShowNext(answer ? m_ConfirmModal : answer.errorModal);
}

}  // namespace Tessmoor::Rix::Clan
