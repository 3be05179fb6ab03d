/*
 * Runs the screen on which an opponent is chosen. Setup takes the regions and the character's
 * words from the war's common data, fetches the opponents, and then fills the character and the
 * list. OnReturn fetches just the own party again, for the battle dialog.
 */
#include "war/enemy/WarEnemyListManager.h"

#include "app/SceneMoves.h"
#include "base/CoroutineSequence.h"
#include "clan/ClanScreens.h"
#include "header/CommonHeaderManager.h"
#include "war/WarDataManager.h"
#include "war/enemy/BattleInfoModal.h"
#include "war/enemy/EnemyListObject.h"
#include "war/enemy/WarEnemyListDataManager.h"
#include "war/enemy/WarTalkChara.h"

namespace Tessmoor::Rix::War {

static void ShowHeader() {
  CommonHeaderManager::Instance()->SetBackBtnEvent([] { ReplaceScene("WarTop"); });
  CommonHeaderManager::Instance()->ShowCommonHeader();
  SetTitle(HeaderTitle::WarEnemyList);
}

WarEnemyListManager::WarEnemyListManager() = default;

void WarEnemyListManager::Init() {
  SceneBaseManager::Init();
  m_BattleInfoModal->Init();
  m_EnemyListObject->Init(*m_BattleInfoModal);
}

Task<> WarEnemyListManager::Setup() {
  const WarDataManager* war = WarDataManager::Instance();
  Need(war != nullptr);
  // A copy, which lasts across the waits below.
  const MClanRegionComment talk = war->m_CommonData.war_region_data.m_clan_region_comment;
  ShowHeader();
  // Comes before the list's Setup, which reads the record that this call fills.
  Need(co_await WarEnemyListDataManager::GetData::WWW({war->m_CommonData.t_clan.m_region_id, war->m_TargetRegionId}));
  co_await Common::CoroutineSequence::Create(this)
      ->Insert(0, ShowBattlefield())
      ->Insert(0, m_WarTalkChara->Setup(talk.m_chara_id, talk.expression_id, talk.comment))
      ->Insert(0, m_EnemyListObject->Setup(WarEnemyListDataManager::Instance()->GetResponseData()))
      ->Play();
  co_await LoadingManager::Instance()->HideAsync();
  // Waits for the loading screen to go, so that the entrance can be seen.
  m_WarTalkChara->Show();
}

Task<> WarEnemyListManager::OnReturn() {
  // The screen above has set its own title, so the header is set anew.
  ShowHeader();
  co_await WarEnemyListDataManager::GetSelfParty::WWW();
  co_await m_BattleInfoModal->UpdateSelfParty(WarEnemyListDataManager::Instance()->GetResponseData().selfPartyData);
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::War
