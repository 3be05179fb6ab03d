/*
 * Runs the clan's top screen: it loads the data and shows the own clan's island or the view for
 * players without a clan, with stories, a new season's region choice and notices in between. Setup
 * does the first loading and then calls OnReturn, which decides by m_State and the server's answer
 * what comes next. A story's end sets that state and closes the story, and the return to this
 * screen reads it. Overlays and the loading screen bridge the waits.
 */
#include "clanbase/ClanTopManager.h"

#include "app/NotifyModalObject.h"
#include "app/SceneMoves.h"
#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "assets/CharaResourceManager.h"
#include "clan/ClanDataManager.h"
#include "clan/ClanInfo.h"
#include "clan/ClanScreens.h"
#include "clan/region/ClanRegionEditFlow.h"
#include "clanbase/ClanBaseInfo.h"
#include "clanbase/ClanBecomeLeaderConfirm.h"
#include "clanbase/founding/ClanDefault.h"
#include "clanbase/island/ClanIslandObject.h"
#include "clanbase/island/ClanSky.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "header/quest/QuestLandingPageObject.h"
#include "media/SoundManager.h"
#include "net/AppManager.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::Clan {

using PlayStory::PlayStoryUtility;

ClanTopManager::ClanTopManager() = default;
ClanTopManager::~ClanTopManager() = default;

void ClanTopManager::OnDestroy() {
  // The manager may already be gone when the screen is destroyed.
  if (CharaResourceManager* pictures = CharaResourceManager::Instance()) pictures->ReleaseAll();
}

void ClanTopManager::Init() {
  SceneBaseManager::Init();
  // Its constructor initialises the ring and the region detail, which is why neither has a call of
  // its own here.
  m_NewSeasonFlow = std::make_unique<ClanRegionEditFlow>(*this, *m_ClanRegionSelectTop, *m_ClanRegionDetail, *m_Fader);
  m_ClanDefault->Init();
  m_ClanInfoModal->Init();
  m_ClanBaseInfo->Init(*m_ClanInfoModal);
  m_ClanBecomeLeaderConfirm->Init();
  m_ClanIslandObject->Init();
  m_NotifyModalObject->Init();
  // The layers are numbered upwards from Back in the order GetAllBelow yields them, so their order
  // in the tree decides which picture each gets.
  int sky = ClanResourceManager::Sky::Back;
  for (ClanSkyObject* layer : m_Sky->GetAllBelow<ClanSkyObject>()) layer->Init(sky++);
}

static Task<> PlayMusic() {
  return SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Clan01));
}

Task<> ClanTopManager::Setup() {
  BackgroundManager::Instance()->Show();
  // Music and sky start here and run beside the server calls below. They are awaited before
  // OnReturn, so the screen doesn't open with a sky half loaded.
  std::vector<TaskHandle> beside{Start(PlayMusic())};
  for (ClanSkyObject* layer : m_Sky->GetAllBelow<ClanSkyObject>()) beside.push_back(Start(layer->Setup()));
  co_await AppManager::GetData::WWW();
  Need(co_await DataManager::Instance()->GetCommonData());
  Need((co_await ClanDataManager::GetMaster::WWW()).has_value());
  for (const TaskHandle& task : beside) co_await Ended(task);
  co_await OnReturn();

  SubtutorialManager& help = *SubtutorialManager::Instance();
  if (help.IsReadSubtutorial(Data::SubtutorialKind::Clan)) co_return;
  // Not over a story.
  co_await Until([this] {
    // Both parts are needed: setupEntry and setupNoEntry set their state before their own loading
    // is done, so the state alone would let the help appear too early.
    return (m_State == State::MainEntry || m_State == State::MainNoEntry) && !LoadingManager::Instance()->IsShow();
  });
  co_await help.Show(Data::SubtutorialKind::Clan);
}

Task<> ClanTopManager::OnReturn() {
  Show();
  Start(PlayMusic());  // a story has its own
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetImageHeaderTitle(RixDef::Common::HeaderTitle::ClanTop);
  header.SetBackBtnEvent([this] { OnBackButton(); });
  header.ShowCommonHeader();

  // Set by endStory before the story closes, so this return leads to the region choice and not to
  // the main view.
  if (m_State == State::NewSeasonRegionSelect) co_return co_await setupNewSeasonRegionSelect();
  // The player has decided, and ClanRegionEditFlow is busy with the welcome story and the call.
  // Nothing is loaded or rebuilt in the meantime.
  if (m_State == State::NewSeasonRegionSelectComplete) co_return header.Hide();

  const auto answer = co_await ClanDataManager::GetData::WWW();
  // A return goes on with what it knew before; the first set-up knows nothing.
  if (m_State == State::Default) Need(answer.has_value());
  // A story id above 0 means that a story is waiting; it goes first, and the main view follows on
  // the return from it.
  if (answer && answer->ClanTopWarData && answer->ClanTopWarData->m_story_id > 0) {
    co_await setupPlayStory(*answer->ClanTopWarData);
  } else {
    co_await showMain();
  }
}

void ClanTopManager::OnBackButton() {
  // Called through a copy, so that replacing m_BackButtonAction from inside it doesn't destroy the
  // function being run. With none set, the back button leaves the screen.
  if (const auto action = m_BackButtonAction) return action();  // it may set another
  Start(TransitionSceneManager::Instance()->PopTransition());
}

Task<> ClanTopManager::showMain() {
  co_await setupFace();
  // The loading screen goes first, so that a notice doesn't open beneath it.
  co_await LoadingManager::Instance()->HideAsync();
  showNotifyModal();
}

Task<> ClanTopManager::setupFace() {
  return ClanDataManager::Instance()->IsClanEntry() ? setupEntry() : setupNoEntry();
}

Task<> ClanTopManager::setupEntry() {
  const ClanDataManager& data = *ClanDataManager::Instance();
  // A copy, since the waits below give the manager time to replace its own record.
  const Data::TClan clan = data.GetTClan();
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  m_State = State::MainEntry;
  m_ClanBaseInfo->SetActive(true);
  co_await header.GetCommonHomeMenuObject()->UpdateClanObject(clan.m_region_id, clan.name);
  co_await m_ClanIslandObject->Setup();
  co_await m_ClanBaseInfo->Setup();
  // While the island is focused the plate stays as it is; otherwise it appears at once, without a
  // fade.
  if (!m_ClanIslandObject->IsFocused()) m_ClanBaseInfo->Show(true);
  co_await m_ClanIslandObject->UpdateOnReturn();
  header.GetQuestLandingPageObject()->SetClanState(clan.m_region_id > 0);
  m_ClanDefault->Hide();

  const auto& players = data.m_PlayerDicSelf;
  const Data::TClanMember* leader =
      Data::TClanMemberDictionaryExtension::GetLeaderTClanMember(data.m_TClanMemberDicSelf, clan.id);
  // The leader may be unknown, or known without a player record. Both give an empty name, and `at`
  // is reached only when the entry exists.
  const bool isKnown = leader && players.contains(leader->t_member_id);
  m_ClanInfoModal->DataSetup(clan, static_cast<int32_t>(players.size()),
                             isKnown ? players.at(leader->t_member_id).user_name : "");
}

Task<> ClanTopManager::setupNoEntry() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  m_State = State::MainNoEntry;
  m_ClanBaseInfo->SetActive(false);
  header.GetQuestLandingPageObject()->SetClanState(false);
  co_await m_ClanDefault->Setup();
  // Region 0 and an empty name stand for no clan.
  co_await header.GetCommonHomeMenuObject()->UpdateClanObject(0, "");
  co_await m_ClanIslandObject->Setup();
  co_await m_ClanIslandObject->UpdateCircleStatus();
  // Shown last, when its content and the island are ready.
  m_ClanDefault->Show();
}

Task<> ClanTopManager::setupPlayStory(Data::ClanTopWarData war) {
  m_State = State::PlayStory;
  co_await Overlay::Cover();
  // Copies the flag, since `war` ends with this coroutine while the callback may run later.
  const auto atEnd = [this, isNewSeason = war.region_change_flg] { Start(endStory(isNewSeason)); };
  co_await PlayStoryUtility::CallStory(war.m_story_id, nullptr, atEnd, PlayStoryUtility::UseUI::All);
}

Task<> ClanTopManager::endStory(bool isNewSeason) {
  // Has to come before KillStory, because the return that follows reads the state. After an
  // ordinary story it stays PlayStory, and OnReturn asks the server anew.
  if (isNewSeason) m_State = State::NewSeasonRegionSelect;
  // A story that couldn't be had has no screen whose closing would bring the return.
  if (TransitionSceneManager::Instance()->NowScene() != SCENE::PlayStory) {
    // No return will come here, so the next step is called directly.
    co_return co_await (isNewSeason ? setupNewSeasonRegionSelect() : showMain());
  }
  co_await Overlay::Cover();
  co_await PlayStoryUtility::KillStory(nullptr);
}

Task<> ClanTopManager::setupNewSeasonRegionSelect() {
  // Also moves the state on to MainEntry or MainNoEntry, so NewSeasonRegionSelect holds for a
  // single return.
  co_await setupFace();
  // The ring is built once, should the server tell of a new season again.
  const bool isBuilt = !m_ClanRegionSelectTop->GetCharaSelectDataList().empty();
  // A ring already built skips Setup, and a failed Setup skips Start, leaving the plain main view.
  // `false` keeps the clan's present region among the choices. The callback marks the decision, so
  // the return from the welcome story doesn't open the choice again.
  if (isBuilt || co_await m_NewSeasonFlow->Setup(false, [this] { m_State = State::NewSeasonRegionSelectComplete; })) {
    m_NewSeasonFlow->Start();
  }
  co_await LoadingManager::Instance()->HideAsync();
}

void ClanTopManager::showNotifyModal() {
  Data::Notify& notice = ClanDataManager::Instance()->m_Notify;
  if (!notice.IsValid()) return m_ClanBecomeLeaderConfirm->ShowWhenDue();
  // The exchange leaves an empty notice behind, so each is shown once. It works on the manager's
  // own record through the reference.
  m_NotifyModalObject->Setup(std::exchange(notice, {}));
  m_NotifyModalObject->Show();
  // The offer of the lead waits until the notice has gone, so the two dialogs don't overlap.
  m_NotifyModalObject->SetHideEndEvent([this] { m_ClanBecomeLeaderConfirm->ShowWhenDue(); });
}

Task<bool> ClanTopManager::UpdateCircleStatus() {
  Overlay overlay = co_await Overlay::Show();
  co_await AppManager::GetData::WWW();
  const bool isFresh = (co_await ClanDataManager::GetData::WWW()).has_value();
  // In a clan only the circles are refreshed. Without one the whole view is set up again, which
  // includes the circles and covers a membership that has just ended.
  co_await (ClanDataManager::Instance()->IsClanEntry() ? m_ClanIslandObject->UpdateCircleStatus() : setupNoEntry());
  // Hidden explicitly and awaited, so the caller goes on only when the overlay has gone. The
  // result is false when the clan data couldn't be fetched and the view shows what was known
  // before.
  co_await overlay.Hide();
  co_return isFresh;
}

Task<> ClanTopManager::TellNews() {
  const auto& war = ClanDataManager::Instance()->m_ClanTopWarData;
  // Works on the data already held, without a new request. setupPlayStory takes the record by
  // value, so a later change in the manager doesn't reach it.
  if (war && war->m_story_id > 0) co_return co_await setupPlayStory(*war);
  showNotifyModal();
}

void ClanTopManager::ShowBaseInfo() { m_ClanBaseInfo->Show(); }
void ClanTopManager::HideBaseInfo() { m_ClanBaseInfo->Hide(); }
void ClanTopManager::TransitionClanAdmin() { PushScene("ClanAdmin"); }
ClanCircleObject& ClanTopManager::GetClanCircleObject(int idx) const {
  return m_ClanIslandObject->GetClanCircleObject(idx);
}

}  // namespace Tessmoor::Rix::Clan
