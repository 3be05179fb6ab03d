/*
 * Brings up the exchange screen and joins its pages and dialogs. The controller first prepares the
 * header and the manager, then loads the shops, banners and background, tells a story if there is
 * one, and shows the list of shops. After that the pages work through the manager, which holds the
 * id of the selected shop and passes trades on to the shop page.
 */
#include "exchange/ExchangeManager.h"

#include "app/ModalManager.h"
#include "app/SubtutorialManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "base/Text.h"
#include "core/definitions/RixDef.h"
#include "exchange/ExchangeDataManager.h"
#include "exchange/ExchangeItemListObject.h"
#include "exchange/ExchangeItemNode.h"
#include "exchange/ExchangeResourceManager.h"
#include "exchange/ExchangeTopObject.h"
#include "gacha/newchara/GetNewCharaManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "story/PlayStoryUtility.h"
#include "ui/ItemListModalObject.h"

namespace Tessmoor::Rix::Exchange {

static constexpr char kTitle[] = "交換所";

ExchangeManager::ExchangeManager() = default;

void ExchangeManager::Init() {
  SceneBaseManager::Init();
  m_ExchangeTopObject->Init();
  m_ExchangeItemListObject->Init();
  m_ItemListModalObject->Init();
  m_TextModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_TextModalObject->Init();
  m_TextModalObject->SetWindowSize(UI::ModalObject::SizeType::Small)
      .SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK)
      .SetDisplayTitle(true, kTitle);
  CommonHeaderManager::Instance()->SetImageHeaderTitle(kTitle);
}

Task<> ExchangeManager::Setup() { co_await BackgroundManager::Instance()->ShowImage(BgDefine::Exchange); }

const Data::MExchange& ExchangeManager::GetSelectedMExchange() {
  // The record is a copy that is looked up again only when the selected id differs from its own.
  // If no shop has that id, the former record is returned.
  if (m_MExchange.id != m_SelectedMExchangeId) {
    for (const Data::ExchangeShopData& shop : ExchangeDataManager::Instance()->m_ExchangeShopDataArray) {
      if (shop.m_exchange.id != m_SelectedMExchangeId) continue;
      m_MExchange = shop.m_exchange;
      break;
    }
  }
  return m_MExchange;
}

void ExchangeManager::Trade(ExchangeItemNode& node) { m_ExchangeItemListObject->Trade(node); }

Task<> ExchangeManager::ConversionCharaPiece() {
  ExchangeDataManager& data = *ExchangeDataManager::Instance();
  Overlay overlay = co_await Overlay::Show();
  co_await data.ExecuteConversionCharaPiece();
  // With 0 converted pieces there is no message and no reload.
  if (const int count = data.m_ConversionCharaPieceNum; count >= 1) {
    // ShowMessage doesn't wait for the player, so the list is reloaded behind the message.
    ShowMessage(Fill("{0}個のキャラクターの欠片を\n{0}個のレアメダルに変換しました。", count));
    co_await m_ExchangeItemListObject->ReloadItemList();
    m_ExchangeItemListObject->HaveItemNodeReload();
  }
  co_await overlay.Hide();
}

void ExchangeManager::ShowMessage(const std::string& message, std::function<void()> atOk) {
  // Button and close event share this handler. The dialog is hidden before atOk runs, so atOk may
  // show the next message in it.
  const auto close = [this, atOk = std::move(atOk)] {
    m_TextModalObject->Hide();
    if (atOk) atOk();
  };
  m_TextModalObject->SetMessageText(true, message, 0.7f).SetButtonEvent(0, close).SetCloseEvent(close).Show();
}

Task<> ExchangeManager::IntroduceChara(int64_t mCharaId) {
  // Waits until the message is closed; if none is shown, it goes on at once.
  co_await While([this] { return m_TextModalObject->IsShow(); });
  co_await m_GetNewChara->Introduce({mCharaId});
}

void ExchangeController::Prepare() {
  CommonHeaderManager::Instance()->Init();
  // The header stays hidden until Setup shows it, after the story.
  CommonHeaderManager::Instance()->Hide();
  ExchangeManager::Instance()->Init();
}

Task<> ExchangeController::Setup() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  co_await header.Reload();
  co_await Overlay::Cover();
  SoundManager& sound = *SoundManager::Instance();
  const std::string music = RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Shop01);
  co_await sound.PreloadBgm({music});
  Start(sound.PlayBgm(music));
  ExchangeDataManager& data = *ExchangeDataManager::Instance();
  // Runs alongside the shop request instead of delaying it.
  data.Start(data.CommonDataSet());
  Need(co_await data.GetExchangeData());
  co_await ExchangeResourceManager::Instance()->LoadBanner();
  co_await ExchangeManager::Instance()->Setup();
  if (data.m_StoryId > 0) {
    co_await TellStory(data.m_StoryId);
    Start(sound.PlayBgm(music));  // the story had its own
  }
  header.ShowCommonHeader();
  // The list is shown before the loading screen goes, so the player doesn't see an empty screen.
  co_await ExchangeManager::Instance()->Top().Show();
  co_await LoadingManager::Instance()->HideAsync();
  co_await dispSubtutorial();
}

Task<> ExchangeController::TellStory(int storyId) {
  using PlayStory::PlayStoryUtility;
  // Shared with the callback, so the flag lives as long as either side needs it.
  const auto isEnded = std::make_shared<bool>(false);
  co_await PlayStoryUtility::CallStory(storyId, nullptr, [isEnded] { *isEnded = true; }, PlayStoryUtility::UseUI::All);
  co_await Until([&] { return *isEnded; });
  // The cover comes first, so that the removal of the story isn't seen.
  co_await Overlay::Cover();
  co_await PlayStoryUtility::KillStory(nullptr);
}

Task<> ExchangeController::dispSubtutorial() {
  SubtutorialManager& help = *SubtutorialManager::Instance();
  if (!help.IsReadSubtutorial(Data::SubtutorialKind::Exchange)) co_await help.Show(Data::SubtutorialKind::Exchange);
  // Holds Setup open until the help has been closed.
  co_await While([&] { return help.IsDisp(); });
}

}  // namespace Tessmoor::Rix::Exchange
