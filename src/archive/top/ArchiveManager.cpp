/*
 * Runs the archive's first page, where a top menu leads to the books or to a second menu of story
 * books. Two tables map button names to label, action and visibility, and SetupMenu applies them
 * to the nodes. Entering and coming back meet in ShowPage, which needs m_TopData fetched
 * beforehand because setupButtons turns its flags into marks. The back button leads from the story
 * menu to the top menu, and from there out of the archive.
 */
#include "archive/top/ArchiveManager.h"

#include "app/TransitionSceneManager.h"
#include "archive/ArchiveCalls.h"
#include "archive/ArchiveScreen.h"
#include "header/CommonHeaderManager.h"
#include "net/Liberation.h"
#include "shell/menus/MenuScreen.h"
#include "ui/CommonSelectable.h"
#include "ui/PageCharaObject.h"

namespace Tessmoor::Rix::Archive::Top {

using Common::UI::CommonButton;

void ArchiveController::Prepare() {
  // The header stays away while pictures and data load; ShowPage brings it back.
  CommonHeaderManager::Instance()->Hide();
  ArchiveManager::Instance()->Init();
}

Task<> ArchiveController::Setup() {
  co_await CharaResourceManager::Instance()->PreloadPageCharaResourceImage(PageCharaKind::Archive);
  co_await ArchiveDataManager::Instance()->Setup();
  co_await ArchiveManager::Instance()->Setup();
}

Task<> ArchiveDataManager::Setup() {
  if (const auto answer = co_await FetchByGet<TopData>(Url::GetDataUrl)) m_TopData = *answer;
}

// The keys are node names under the menu's content, so the two must be renamed together. An entry
// without a third value is active. MovieBtn has no action and is inactive: it gets its label but
// no handler, and is then switched off.
const ArchiveManager::BtnDic ArchiveManager::m_TopBtnDic = {
    {"StoryBookBtn", {"ストーリー図鑑", &ArchiveManager::OnStoryBookBtn}},
    {"UnitBookBtn", {"ユニット図鑑", &ArchiveManager::OnUnitBookBtn}},
    {"StoryCharaBookBtn", {"人物史", &ArchiveManager::OnStoryCharaBookBtn}},
    {"TermBtn", {"用語集", &ArchiveManager::OnTermBtn}},
    {"MovieBtn", {"ムービー", nullptr, false}},
};
// CharaStoryBookBtn keeps its action although it is inactive: SetupMenu attaches the handler first
// and hides the button afterwards, so the flag alone decides whether the player can use it.
const ArchiveManager::BtnDic ArchiveManager::m_SceneBtnDic = {
    {"MainStoryBookBtn", {"メインストーリー", &ArchiveManager::OnMainStoryBookBtn}},
    {"CharaStoryBookBtn", {"キャラストーリー", &ArchiveManager::OnCharaStoryBookBtn, false}},
    {"ClanStoryBookBtn", {"クランストーリー", &ArchiveManager::OnClanStoryBookBtn}},
    {"OtherStoryBookBtn", {"アザーストーリー", &ArchiveManager::OnOtherStoryBookBtn}},
};

ArchiveManager::ArchiveManager() = default;

void ArchiveManager::Init() {
  SceneBaseManager::Init();
  m_TopMenu->Init(true);
  // False switches the node off until the top menu has faded out; the top menu above keeps the
  // active state it has.
  m_StoryMenu->Init(false);
}

Task<> ArchiveManager::Setup() {
  // Not awaited, so the guide is set up while the background is still on its way.
  Start(ArchiveScreen::ShowBackground());
  co_await m_PageCharaObject->Setup(PageCharaObject::PageCharaType::Archive);
  co_await ShowPage();
}

Task<> ArchiveManager::OnReturn() {
  co_await ArchiveDataManager::Instance()->Setup();  // what has been read in the book loses its mark
  co_await ShowPage();
}

Task<> ArchiveManager::ShowPage() {
  // Hide switches the camera off, so coming back has to switch it on again.
  m_MainCamera->SetEnabled(true);
  ArchiveScreen::ShowHeader([this] { OnBack(); });
  // Comes before the loading screen is lifted, so that marks and lock are right at first sight.
  setupButtons();
  ArchiveScreen::SetTitle(RixDef::Common::HeaderTitle::ArchiveTop);
  co_await LoadingManager::Instance()->HideAsync();
  co_await MenuScreen::PreloadBgm();
  co_await ArchiveScreen::PlayBgm();
  // During the waits above the player may already have moved on. Without this check the guide
  // would reappear after Hide had put it away.
  if (TransitionSceneManager::Instance()->NowScene() == SCENE::Archive) m_PageCharaObject->Show();
}

// Leaves both menus as they are, so the player finds the same one open on coming back.
void ArchiveManager::Hide() {
  m_MainCamera->SetEnabled(false);
  m_PageCharaObject->Hide();
}

/// Nothing while one menu gives way to the other.
void ArchiveManager::OnBack() {
  // IsShow turns false as soon as the story menu begins to fade. A second tap during the fade
  // therefore reaches the test below, where the top menu is still inactive and takes no taps, so
  // the archive does not close by accident.
  if (m_StoryMenu->IsShow()) {
    m_StoryMenu->Hide(m_TopMenu);
  } else if (m_TopMenu->TakesTaps()) {
    ArchiveScreen::Close();
  }
}

void ArchiveManager::setupButtons() {
  SetupMenu(*m_TopMenu, m_TopBtnDic);
  const TopData& marks = ArchiveDataManager::Instance()->m_TopData;
  m_TopMenu->Buttons().Find("StoryCharaBookBtn/NewIcon")->SetActive(marks.m_StoryCharaNewFlg);
  m_TopMenu->Buttons().Find("TermBtn/NewIcon")->SetActive(marks.m_TermNewFlg);

  SetupMenu(*m_StoryMenu, m_SceneBtnDic);
  // A locked clan book stays visible but cannot be tapped. Button and lock follow this one value:
  // if it is false, the button is disabled and the lock is shown.
  const bool isClanOpen = Data::Liberation::IsDone(Data::LiberationType::ClanAnimation);
  CommonButton& clan = *m_StoryMenu->Buttons().Find<CommonButton>("ClanStoryBookBtn");
  clan.SetInteractable(isClanOpen);
  clan.Find("Lock")->SetActive(!isClanOpen);
}

void ArchiveManager::SetupMenu(const Menu& menu, const BtnDic& buttons) {
  for (const auto& [name, info] : buttons) {
    CommonButton& button = *menu.Buttons().Find<CommonButton>(name);
    button.Setup(info.text);
    // Without the test, a tap on an entry with no action would call a null member pointer. The
    // action is copied into the closure, which outlives the loop variable.
    if (info.action) button.button()->SetButtonOnClick([this, action = info.action] { (this->*action)(); });
    button.SetActive(info.is_active);
  }
}

void ArchiveManager::OnUnitBookBtn() { ArchiveScreen::Open(SCENE::Archive_UnitBook); }
void ArchiveManager::OnStoryCharaBookBtn() { ArchiveScreen::Open(SCENE::Archive_StoryCharaBook); }
void ArchiveManager::OnTermBtn() { ArchiveScreen::Open(SCENE::Archive_Term); }
void ArchiveManager::OnMainStoryBookBtn() { ArchiveScreen::Open(SCENE::Archive_MainStoryBook); }
void ArchiveManager::OnCharaStoryBookBtn() { ArchiveScreen::Open(SCENE::Archive_CharaStoryBook); }
void ArchiveManager::OnClanStoryBookBtn() { ArchiveScreen::Open(SCENE::Archive_ClanStoryBook); }
void ArchiveManager::OnOtherStoryBookBtn() { ArchiveScreen::Open(SCENE::Archive_OtherStoryBook); }
void ArchiveManager::OnHome() {
  Start(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("Home")));
}

}  // namespace Tessmoor::Rix::Archive::Top
