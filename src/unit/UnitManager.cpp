/*
 * Runs the unit box scene as a state machine. Buttons and dialogs come in through methods that
 * test m_State, most of them by Advance, so a tap at the wrong moment does nothing. The work on
 * arms is passed to the arms list, while this class opens the dialogs and plays their animations.
 * UnitController loads the data while SceneStart is already preparing the screen, and the two meet
 * at the IsDataSetup flag.
 */
#include "unit/UnitManager.h"

#include "app/SceneMoves.h"
#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "assets/ResourceManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"
#include "ui/ArmsListNode.h"
#include "unit/UnitAndArmsObject.h"
#include "unit/UnitDataManager.h"
#include "unit/arms/ArmsDetailModal.h"
#include "unit/arms/ArmsListObject.h"
#include "unit/arms/ArmsModals.h"

namespace Tessmoor::Rix::Unit {

UnitManager::UnitManager() = default;

void UnitManager::Init() {
  SceneBaseManager::Init();
  m_UnitAndArmsObject->Init();
  InitArmsModals();
}

// Tests and changes the state in one step. Of two equal calls in a row the second fails, as the
// state has moved on, unless from and to are the same.
bool UnitManager::Advance(State from, State to) {
  if (m_State != from) return false;
  m_State = to;
  return true;
}

void UnitManager::ShowHeader() {
  using RixDef::Common::HeaderTitle;
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent(PopScene);
  header.ShowCommonHeader();
  header.UpdateItem();
  header.SetImageHeaderTitle(HeaderTitle::Unit);
}

Task<> UnitManager::SceneStart() {
  ShowHeader();
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Unit);
  Start(SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01)));
  // The lists need the player's data, which UnitController::Setup is loading meanwhile.
  co_await Until([] { return UnitDataManager::Instance()->IsDataSetup(); });
  // ShowHeader drew the header before the data was sure to be there, so it is drawn again.
  CommonHeaderManager::Instance()->UpdateItem();
  m_UnitAndArmsObject->CreateList();
  // Keeps the tabs and list buttons from acting until the first fade has set DisplayUnitList.
  m_State = State::FromInitToUnitAnimation;
  Start(m_UnitAndArmsObject->FromInitToUnitAnimation());
  Show();
  co_await LoadingManager::Instance()->HideAsync();
  DataManager::Instance()->UnitRead();
}

Task<> UnitManager::OnReturn() {
  ShowHeader();
  m_UnitAndArmsObject->ReflashList();
  // ShowUnitDetail switched it off.
  m_MainCamera->SetEnabled(true);
  co_await SceneBaseManager::OnReturn();
}

void UnitManager::Show() { m_UnitAndArmsObject->Show(); }
void UnitManager::Hide() { m_UnitAndArmsObject->Hide(); }

// Takes the id by value, since the task outlives the call that starts it.
Task<> UnitManager::ShowUnitDetail(std::string tUnitId) {
  m_SelectedUnitId = tUnitId;
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_UNIT_DETAIL_SELECT_ID, tUnitId);
  Hide();
  const LoadingParam clear = LoadingParam::Transparent(0);
  co_await Overlay::Cover(clear);
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // Additive loading leaves this scene in place under the new one. The push runs on the transition
  // manager and isn't waited for.
  scenes.Start(scenes.PushTransition(TransitionScene::Create("UnitDetail", LoadMode::Additive, true, clear)));
  // This scene need not be drawn under the detail scene; OnReturn switches the camera on again.
  m_MainCamera->SetEnabled(false);
}

// --- selling arms ---

ArmsListObject& UnitManager::ArmsList() const { return m_UnitAndArmsObject->ArmsList(); }

void UnitManager::DisplayArmsList() {
  m_State = State::DisplayArmsList;
  ArmsList().SwichSellMode(false);
}

void UnitManager::InteractableArmsSellBtn(bool interactable) {
  m_UnitAndArmsObject->InteractableArmsSellBtn(interactable);
}

void UnitManager::ShowArmsSellConfModal(const std::vector<std::string>& tArmsIds) {
  m_ArmsSellConfModal->SetSellArmsId(tArmsIds);
  m_ArmsSellConfModal->Show();
}

void UnitManager::SellArms() {
  m_State = State::SellArms;
  Start(ArmsList().SellArmsExec());
}

void UnitManager::ShowArmsSellResultModal(int sellCount, int gainMana) {
  m_ArmsSellResultModal->SetResult(sellCount, gainMana);
  m_ArmsSellResultModal->Show();
}

void UnitManager::CloseArmsSellResultModal() {
  // With 3 arms left the player goes back to choosing; with 0 the screen returns to the plain list
  // and sell mode ends.
  DataManager::Instance()->HaveArmsCount() > 0 ? ChangeState(State::DisplaySellArms) : DisplayArmsList();
}

// --- the arms' dialog ---

void UnitManager::InitArmsModals() {
  m_ArmsDetailModal->Init(Arms::ArmsDetailModal::DisplayMode::LvUpAndEvolve);
  m_ArmsDetailModal->SetCloseEvent([this] { CloseArmsDetail(); });
  m_ArmsDetailModal->SetArmsLvUpBtnEvent([this] { ArmsLvUp(); });
  m_ArmsDetailModal->SetSelectableArmsNodeEvent([this](Common::UI::ArmsListNode* node) { EvolveArmsSelect(node); });
  m_ArmsDetailModal->SetArmsEvolveBtnEvent([this] { ArmsEvolveConf(); });
  m_ArmsEvolveConfModal->Init();
  m_ArmsSellConfModal->Init();
  m_ArmsSellResultModal->Init();
}

void UnitManager::ShowArmsDetail(const std::string& tArmsId) {
  m_State = State::DisplayArmsDetail;
  const auto& data = UnitDataManager::Instance()->m_Data;
  // Without an answer from the box's own call, the dialog is given no campaign.
  m_ArmsDetailModal->SetCampaignData(data ? data->armsCampaignData : std::nullopt);
  m_ArmsDetailModal->SetArmsDetail(tArmsId, Data::EquipmentType::None);
  m_ArmsDetailModal->Show();
}

void UnitManager::CloseArmsDetail() {
  // Closing works just while the dialog rests, not during a level-up or an evolution.
  if (!Advance(State::DisplayArmsDetail, State::DisplayArmsList)) return;
  m_ArmsDetailModal->Hide();
  // The arms may have changed in the dialog, so the lists are refreshed.
  m_UnitAndArmsObject->ReflashList();
}

void UnitManager::ArmsLvUp() {
  if (!Advance(State::DisplayArmsDetail, State::ArmsLvUp)) return;
  const Arms::ArmsDetailModal& dialog = *m_ArmsDetailModal;
  Start(ArmsList().ArmsLvUpExec(dialog.tArmsId(), dialog.levelUpCount(), dialog.ArmsCampaignData()));
}

Task<> UnitManager::ArmsLvUpAnimation() {
  // Whoever calls this must have set ArmsLvUpAnimation first. The idling state stops a second call
  // from playing it again.
  if (!Advance(State::ArmsLvUpAnimation, State::ArmsLvUpAnimationIdling)) co_return;
  co_await m_ArmsDetailModal->LvUpAnimation();
  m_State = State::DisplayArmsDetail;
}

void UnitManager::EvolveArmsSelect(const Common::UI::ArmsListNode* node) {
  // Ignores a tap without a node, outside the resting dialog, or on a node whose selection
  // animation still plays.
  if (!node || m_State != State::DisplayArmsDetail || node->playSelectAnimation()) return;
  const bool canEvolve = ArmsList().EvolveArmsSelect(node->tArmsId(), m_ArmsDetailModal->ArmsCampaignData());
  // Read after EvolveArmsSelect, so that the view shows the choice with this tap in it.
  m_ArmsDetailModal->ViewSelectedMaterials(GetSelectedMaterialTArmsIdList());
  m_ArmsDetailModal->SetArmsEvolveBtnInteractable(canEvolve);
}

const std::vector<std::string>& UnitManager::GetSelectedMaterialTArmsIdList() const {
  return ArmsList().DetailEvolveMaterialSelectedTArmsId();
}

void UnitManager::ArmsEvolveConf() {
  if (!Advance(State::DisplayArmsDetail, State::DisplayArmsEvolveConf)) return;
  m_ArmsEvolveConfModal->SetEvolveConfData(ArmsList().DetailSelectedTArmsId(), GetSelectedMaterialTArmsIdList(),
                                           m_ArmsDetailModal->ArmsCampaignData());
  m_ArmsEvolveConfModal->Show();
}

void UnitManager::ArmsEvolve() {
  // Goes on just from ArmsEvolveConfOK, so evolving can't start straight from the detail dialog.
  if (!Advance(State::ArmsEvolveConfOK, State::ArmsEvolve)) return;
  Start(ArmsList().ArmsEvolveExec(m_ArmsDetailModal->ArmsCampaignData()));
}

Task<> UnitManager::ArmsEvolveAnimation() {
  // Works as in ArmsLvUpAnimation: one run for each time the state is set, then back to the
  // resting dialog.
  if (!Advance(State::ArmsEvolveAnimation, State::ArmsEvolveAnimationIdling)) co_return;
  co_await m_ArmsDetailModal->EvolveAnimation();
  m_State = State::DisplayArmsDetail;
}

// --- set-up ---

static Task<> ShowHelp() {
  SubtutorialManager& help = *SubtutorialManager::Instance();
  // Shown just while it is unread.
  if (!help.IsReadSubtutorial(Data::SubtutorialKind::Unit)) co_await help.Show(Data::SubtutorialKind::Unit);
}

Task<> UnitController::Setup() {
  Start(ResourceLoad());
  // Started before the data is loaded, so that the header and background don't wait for it.
  // Awaiting it before Setup would hang, because SceneStart waits for the flag that Setup raises.
  const TaskHandle screen = Start(UnitManager::Instance()->SceneStart());
  co_await UnitDataManager::Instance()->Setup();
  co_await screen;
}

/// The icons come a few at a time, so that a large box doesn't hold up a frame.
Task<> UnitController::ResourceLoad() {
  Start(SoundManager::Instance()->PreloadBgm({RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01)}));
  co_await Until([] { return UnitDataManager::Instance()->IsDataSetup(); });
  Start(ShowHelp());
  ResourceManager& resources = *ResourceManager::Instance();
  int begun = 0;
  for (const auto& unit : DataManager::Instance()->GetAllPlayerUnit()) {
    // Icons already loaded are passed over and don't count towards the pause.
    if (resources.IsAlreadyLoadCharaIllustIcon(unit->mCharaId)) continue;
    Start(resources.PreloadCharaIllustIcon(unit->mCharaId));
    // Waits a frame after every second icon begun: with 5 to load, after the 2nd and the 4th.
    if (++begun % 2 == 0) co_await NextFrame();
  }
}

}  // namespace Tessmoor::Rix::Unit
