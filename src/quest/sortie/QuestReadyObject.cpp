/*
 * Runs the two buttons of the sortie screen. Both ways refuse a party without a main unit, put up
 * the loading overlay and go through SortieCommon, which saves the party, builds the request and
 * stores it for the next scene. The normal way then changes to the story or the battle, while the
 * skip sends the same request to the server and changes to the result. Init creates the dialogs
 * and must run before Setup, which ties the buttons to a stage. The progress kept by Setup decides
 * both on the opening story and on whether skipping is open.
 */
#include "quest/sortie/QuestReadyObject.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/Waiting.h"
#include "battle/flow/BattleNetworkManager.h"
#include "core/player/UserItemManager.h"
#include "core/units/ItemUtil.h"
#include "engine/Preferences.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyEditManager.h"
#include "quest/sortie/QuestReadyManager.h"
#include "storage/SaveDataManager.h"
#include "story/StoryPrepareData.h"
#include "ui/ItemPurchaseConfirmModal.h"

namespace Tessmoor::Rix::Quest {

using Party::PartyEditDataManager;
using Party::PartyEditManager;
using Rix::UI::ModalObject;
using RixDef::Item::kQuestSkipID;

// Dereferences the manager's row, so it may only be called with a stage chosen. The manager's
// Setup demands one before it binds these buttons.
static const Data::M_quest_stage& MStage() { return QuestReadyManager::Instance()->mStage(); }

QuestReadyObject::QuestReadyObject() = default;

void QuestReadyObject::Init(QuestFieldModal& fieldModal, QuestSkipWarningModal& skipWarningModal) {
  m_SortieButton->Setup("戦闘開始");
  // The button has no sound of its own, because OnSortieButton picks the departure or the cancel
  // sound once the party has been checked.
  m_SortieButton->button()->ButtonSePath = ButtonExtension::kNoneBtnSePath;
  m_BattleSkipButton->Setup("スキップ", 0, 18);
  m_TicketItemUI->Init(fieldModal);
  m_TextModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_TextModalObject->Init();
  m_QuestSkipWarningModal = &skipWarningModal;
  skipWarningModal.Init();
  InitSkipItemZeroModal();
}

void QuestReadyObject::InitSkipItemZeroModal() {
  auto& toExchange = Common::UI::CommonButton::Create();
  toExchange.Setup(Common::UI::ButtonType::btns_selector_eg_m, "交換所へ");
  toExchange.button()->SetButtonOnClick([] { ReplaceScene("Exchange"); });
  m_SkipItemZeroModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "SkipItemZeroModal");
  m_SkipItemZeroModalObject->Init();
  m_SkipItemZeroModalObject->SetWindowSize(ModalObject::SizeType::MediumSmall)
      .SetDisplayTitle(true, "確認")
      .SetMessageText(true, "スキップチケットを所持していません", 0.7f)
      .SetButtons({&toExchange})
      .SetCloseEvent([this] { m_SkipItemZeroModalObject->Hide(); });
}

void QuestReadyObject::Setup(const Stage::Stage& stage) {
  // A stage without a record gets a default one, so the later checks on tries and missions need no
  // case of their own.
  m_Progress = stage.TQuestStage.value_or(TQuestStage());
  m_TicketItemUI->Setup(stage);
  m_SortieButton->button()->SetButtonOnClick([this] { Start(OnSortieButton()); });
  m_BattleSkipButton->button()->SetButtonOnClick([this] { OnBattleSkipButton(); });
  const auto allow = [this](bool isAllowed) {
    m_SortieButton->SetInteractable(isAllowed);
    m_BattleSkipButton->SetInteractable(isAllowed);
  };
  // Both buttons are locked while the editor is in exchange mode and open again in slide mode, so
  // no party is sent out in the middle of a swap.
  PartyEditManager::Instance()->SetOnSlideModeEvent([allow] { allow(true); });
  PartyEditManager::Instance()->SetOnExchangeModeEvent([allow] { allow(false); });
}

void QuestReadyObject::Tell(ModalObject::SizeType size, const std::string& title, const std::string& message) {
  // One dialog serves every message, so each call sets size, texts and handlers anew. The OK
  // button and the close event share this handler.
  const auto close = [this] { m_TextModalObject->Hide(); };
  m_TextModalObject->SetWindowSize(size)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::OK)
      .SetDisplayTitle(true, title)
      .SetMessageText(true, message, 0.7f)
      .SetButtonEvent({close})
      .SetCloseEvent(close)
      .Show();
}

bool QuestReadyObject::CheckSupportUnitOnly() {
  if (PartyEditManager::Instance()->GetMainUnitCount() > 0) return false;
  Tell(ModalObject::SizeType::Small, "エラー",
       PartyEditDataManager::Instance()->IsSelectSupporter()
           ? "サポートユニットだけで出撃することはできません"
           : "メインユニットが一人もいない状態で\n出撃することはできません");
  return true;
}

Task<> QuestReadyObject::OnSortieButton() {
  SoundManager& sound = *SoundManager::Instance();
  // The check has already put up its message, so only the cancel sound is left to play.
  if (CheckSupportUnitOnly()) co_return co_await sound.PlayCommonSe(RixDef::Se::CommonSE::Cancel);
  // Not awaited, so the sound plays while the party is being saved.
  Start(sound.PlayAcrossSceneSe(kDeparture));
  Overlay overlay = co_await Overlay::Show(LoadingParam::Default());
  // When saving fails the player stays on this screen. HandOn is reached only when the scene is
  // about to change.
  if (!co_await SortieCommon(SortieType::Normal)) co_return;
  overlay.HandOn();
  CommonHeaderManager::Instance()->ClearBackSceneEvent();
  ReplaceScene(PrepareStory());
}

std::string QuestReadyObject::PrepareStory() const {
  // With before_story_id 12 and challenge_count 0 the result is "Story", and the saved data names
  // "Battle" as the scene after it. With challenge_count 1, or before_story_id 0, it is "Battle"
  // straight away.
  if (MStage().before_story_id <= 0 || m_Progress.challenge_count > 0) return "Battle";
  const Story::StoryPrepareData story{.storyId = MStage().before_story_id, .transitionScene = "Battle"};
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_STORY_PREPARE_DATA, story);
  return "Story";
}

Task<std::optional<QuestReadyObject::Request>> QuestReadyObject::SortieCommon(SortieType type) {
  PartyEditDataManager& edit = *PartyEditDataManager::Instance();
  // The request names the party by its number and not by its units, so the line-up has to be saved
  // before the request is of use.
  if (!co_await edit.UpdatePartyList(edit.GetSelectPartyKind())) co_return std::nullopt;
  // Makes the next visit to the supporter list ask the server again. The lists of the stages' own
  // supporters stay cached.
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_QUEST_SUPPORTER);
  const Request request = MakeRequest(type);
  Preferences::SetInt(SaveKeys::KEY_PLAYER_PREFS_PARTY_NO, request.main_party_no);
  PrepareBattle(request);
  co_return request;
}

void QuestReadyObject::PrepareBattle(const Battle::RequestGetBattleInitData& request) {
  SaveDataManager& store = *SaveDataManager::Instance();
  // The request lapses after 36000 seconds, which is 10 hours.
  store.BinaryCacheSave(SaveKeys::KEY_BATTLE_PREPARE_DATA, request, kRequestLifeTime);
  // An interrupted battle is given up.
  store.BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION);
  store.BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
}

QuestReadyObject::Request QuestReadyObject::MakeRequest(SortieType type) const {
  Request request = Request::Make();
  request.stage_id = MStage().id;
  // For other kinds of quest the field stays as Request::Make() left it.
  if (MStage().quest_kind == RixDef::Quest::kKindEvent) {
    request.m_event_id = SaveDataManager::Instance()->TmpLoad<int32_t>(SaveKeys::KEY_TMP_QUEST_EVENT_ID, false);
  }
  request.main_party_no = PartyEditManager::Instance()->GetPartyNo();
  request.item_ids = m_TicketItemUI->GetSelectedItemIdList();
  // The skip ticket comes on top of the boost tickets: two of those switched on give three ids,
  // with the skip ticket last.
  if (type == SortieType::Skip) request.item_ids.push_back(kQuestSkipID);
  // Without a supporter the field is left as made. With one, the values are written through
  // select_supporter, so Request::Make() must have put it in place. A missing sub unit is sent as
  // an empty id.
  if (PartyEditDataManager& edit = *PartyEditDataManager::Instance(); edit.IsSelectSupporter()) {
    const Supporter& supporter = *edit.GetSelectPartySupporterData()->supporter;
    *request.select_supporter = {.is_npc = supporter.isNpc,
                                 .t_member_id = supporter.tMemberId,
                                 .no = supporter.no,
                                 .party_no = edit.GetSelectSupporterNo(),
                                 .main_unit_id = supporter.mainUnit->tUnitId,
                                 .sub_unit_id = supporter.subUnit ? supporter.subUnit->tUnitId : ""};
  }
  return request;
}

void QuestReadyObject::OnBattleSkipButton() {
  // The first obstacle found is the only one shown: the stage's own rule, then the ticket count,
  // then the missions. A player with no ticket and open missions sees just the dialog that leads
  // to the exchange.
  if (!MStage().skip_flg) return Tell(ModalObject::SizeType::MediumSmall, "確認", "本クエストでは\n使用できません。");
  if (UserItemManager::Instance()->GetQuestSkip() < 1) return m_SkipItemZeroModalObject->Show();
  if (!m_Progress.IsCompleteMission()) return m_QuestSkipWarningModal->Show();
  // The dialog is shared, so the button actions are reset before this screen sets its own.
  ModalManager::Instance()
      ->ItemPurchaseConfirmModal()
      ->ResetButtonAction()
      .SetTitle("確認")
      .SetBody(Data::ItemUtil::GetItemName(kQuestSkipID) +
               "を使用しますか？\n先頭に編成されているユニットが\nMVPとなります。")
      .SetConsumptionItem({{RixDef::Item::kTypeQuestSkip, kQuestSkipID, 1}})
      .SetOkButtonAction([this] { Start(SkipExec()); })
      .Show();
}

Task<> QuestReadyObject::SkipExec() {
  // Also before an error: the screen's own dialogs lie below this shared one.
  ModalManager::Instance()->ItemPurchaseConfirmModal()->Hide();
  // Leaving here changes nothing yet: neither has the party been saved nor the request been sent.
  if (CheckSupportUnitOnly()) co_return;
  Start(SoundManager::Instance()->PlayAcrossSceneSe(kDeparture));
  Overlay overlay = co_await Overlay::Show(LoadingParam::Default());
  const auto request = co_await SortieCommon(SortieType::Skip);
  // The skip is sent only if the party was saved. If either step fails, the scene stays.
  if (!request || !co_await Battle::BattleNetworkManager::BattleSkip::WWW({*request})) co_return;
  overlay.HandOn();
  ReplaceScene("BattleResult");
}

}  // namespace Tessmoor::Rix::Quest
