/*
 * Drives a dialog with one piece of arms on one side and a list of candidates on the other, in a
 * mode for wearing and a mode for levelling and evolving. Init builds the window and wires the
 * buttons, and SetArmsDetail then stores an id, fills the list and redraws the panel. The arms are
 * looked up in DataManager by that id at each redraw, so after a change of the data it is enough
 * to draw again. Outside the wearing mode the id must belong to existing arms.
 */
#include "unit/arms/ArmsDetailModal.h"

#include "app/ModalManager.h"
#include "app/Waiting.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "core/units/ArmsUtil.h"
#include "media/SoundManager.h"
#include "net/Url.h"
#include "unit/arms/ArmsAnimation.h"
#include "unit/arms/ArmsEffectView.h"
#include "unit/arms/ArmsEquipUnitType.h"
#include "unit/arms/ArmsRecords.h"
#include "unit/arms/ArmsRows.h"
#include "unit/arms/ArmsSelectableListView.h"

namespace Tessmoor::Rix::Arms {

constexpr char kWindowTitleEquip[] = "装備";
constexpr char kWindowTitleLvUpAndEvolve[] = "装備強化・進化";
constexpr char kArmsInfoNoticeTextNotEquip[] = "装備を選択してください";
constexpr double kFadeSeconds = 0.2;
constexpr double kNewFrameSeconds = 0.8;  // into the evolution's effect, whose flash covers the change

ArmsDetailModal::ArmsDetailModal() = default;

void ArmsDetailModal::Init(DisplayMode displayMode) {
  m_DisplayMode = displayMode;
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(WindowSize.x, WindowSize.y)
      .SetDisplayTitle(true, IsEquip() ? kWindowTitleEquip : kWindowTitleLvUpAndEvolve)
      .SetContents(GetNode())
      .SetCloseEvent([this] { CloseEvent(); });
  SetActive(true);

  m_ArmsListNode = &CreateRow(*m_ArmsIconParent);
  m_ArmsLvUpBtn->SetButtonOnClick([this] { OnArmsLvUpBtn(); });
  m_ArmsLockBtn->SetButtonOnClick([this] { Start(LockExec()); });
  m_ArmsEquipUnitType->Init();
  m_ArmsSelectableList->Init(*this);
  InitCountButtons();
  m_CampaignText->SetEnabled(false);
  m_CampaignPlate->SetEnabled(false);

  for (Node* part :
       {&m_ArmsLvUpBtn->GetNode(), &*m_ArmsLvUpNeedMana, &m_ArmsLockBtn->GetNode(), &*m_ArmsLvUpNumButtons}) {
    part->SetActive(!IsEquip());
  }
  if (IsEquip()) return;
  // The effects are made only outside the wearing mode, so LvUpAnimation and EvolveAnimation must
  // not be called in that mode.
  m_ArmsAnimation->Init();
  Node& effects = m_ArmsEffectView->GetNode();
  // The view gives up the height of the count buttons, which show only in this mode: 200 high with
  // buttons of 40, it becomes 160. A second Init would take the height off again.
  effects.SetSize(effects.Size() - Vec2{0, m_ArmsLvUpNumButtons->Size().y});
}

void ArmsDetailModal::InitCountButtons() {
  using enum LvUpNum;
  const auto buttons = m_ArmsLvUpNumButtons->GetAllBelow<Common::UI::CommonButton>(true);
  // Counts and buttons are paired by position: the first button found gets 1, the second 3, then 5
  // and 10. Reordering the nodes in the scene would change what a button does.
  for (size_t i = 0; const LvUpNum count : {LvUp1, LvUp3, LvUp5, LvUp10}) {
    Common::UI::CommonButton* button = buttons.at(i++);
    button->Setup(Fill("{0}<size=10>Lv</size>UP", int(count)), 0, 16);
    button->button()->SetButtonOnClick([this, count] {
      // The count has to be stored first, since SetLvData works out the target level and the cost
      // from it.
      SetLevelUpCount(count);
      SetLvData();
    });
    m_ArmsLvUpNumButtonDic[count] = button;
  }
  SetLevelUpCount(LvUp1);
}

void ArmsDetailModal::SetLevelUpCount(LvUpNum count) {
  m_levelUpCount = int(count);
  for (const auto& [itsCount, common] : m_ArmsLvUpNumButtonDic) {
    Button& button = *common->button();
    // Only the first tint changes. The button's own pressed and disabled tints are passed back as
    // they were.
    button.SetTints(itsCount == count ? Color::White() : Color{0.5f, 0.5f, 0.5f, 1}, button.pressed, button.disabled);
  }
}

void ArmsDetailModal::SetArmsEquipBtnEvent(Action action) {
  m_ArmsSelectableList->SetArmsEquipBtnEvent(std::move(action));
}
void ArmsDetailModal::SetArmsEvolveBtnEvent(Action action) {
  m_ArmsSelectableList->SetArmsEvolveBtnEvent(std::move(action));
}
void ArmsDetailModal::SetArmsEvolveBtnInteractable(bool interactable) {
  m_ArmsSelectableList->SetArmsEvolveBtnInteractable(interactable);
}
void ArmsDetailModal::ViewSelectedMaterials(const std::vector<std::string>& tArmsIds) {
  m_ArmsSelectableList->ViewSelectedNodes(tArmsIds);
}
void ArmsDetailModal::ClearSelectableArmsList() { m_ArmsSelectableList->ClearSelectableArmsList(); }

void ArmsDetailModal::SetCampaignData(std::optional<Campaign::ArmsCampaignData> campaignData) {
  m_ArmsCampaignData = std::move(campaignData);
  if (!m_ArmsCampaignData || IsEquip()) return;
  m_CampaignText->SetText(m_ArmsCampaignData->end_date + "まで割引中");
  m_CampaignText->SetEnabled(true);
  m_CampaignPlate->SetEnabled(true);
}

UI::ModalObject* ArmsDetailModal::ModalObject() const { return m_ModalObject.Get(); }
bool ArmsDetailModal::IsShow() const { return m_ModalObject && m_ModalObject->IsShow(); }
void ArmsDetailModal::Show() { m_ModalObject->Show(); }

void ArmsDetailModal::Hide() {
  ClearSelectableArmsList();
  m_ModalObject->Hide();
}

void ArmsDetailModal::CloseEvent() {
  if (m_CloseEvent) m_CloseEvent();
  // An owner that is busy leaves the dialog open, and the cost that it shows must stay that of the count.
  if (!IsShow()) SetLevelUpCount(LvUpNum::LvUp1);
}

void ArmsDetailModal::OnArmsLvUpBtn() {
  if (!IsEquip() && m_ArmsLvUpBtnEvent) m_ArmsLvUpBtnEvent();
}

std::shared_ptr<Data::ArmsData> ArmsDetailModal::Shown() const {
  return DataManager::Instance()->GetArmsData(m_TArmsId);
}

void ArmsDetailModal::SetArmsDetail(std::string tArmsId, Data::EquipmentType equipmentType) {
  m_TArmsId = std::move(tArmsId);
  m_ArmsEquipmentType = equipmentType;
  // An empty slot has an empty id and so no arms to read. Only the wearing mode allows that, so
  // the lock is read only outside it.
  if (!IsEquip()) SetLockImage(Shown()->is_lock);
  CreateSelectableList();
  RedrawArmsInfoPanel();
}

// --- the list's side ---

void ArmsDetailModal::CreateSelectableList() {
  ClearSelectableArmsList();
  std::vector<DataManager::ArmsPtr> candidates = DataManager::Instance()->GetAllArmsData();
  if (IsEquip()) {
    std::erase_if(candidates, [this](const auto& arms) {
      // Arms stay when they fit the slot and their roles include the unit's: for role 3, arms for
      // roles 1 and 3 stay, and arms for 1 and 2 go.
      return arms->equipmentType() != m_ArmsEquipmentType || !std::ranges::count(arms->unit_type, m_UnitType);
    });
  } else {
    // A new list has no materials chosen yet, so the button starts disabled.
    SetArmsEvolveBtnInteractable(false);
    SetEvolveMana();
    std::erase_if(candidates, [shown = Shown()](const auto& arms) {
      // Materials are other arms of the same rarity: for arms of rarity 3, those of rarity 4 drop
      // out, and so do the arms themselves. That last test compares pointers, so it needs
      // DataManager to hand out one shared object per piece. At the highest rarity the list stays
      // empty.
      return shown->IsRareMax() || arms == shown || arms->rare != shown->rare;
    });
  }
  // This isn't awaited, so the lines below must not count on finished rows.
  Start(m_ArmsSelectableList->CreateSelectableArmsList(std::move(candidates), m_ArmsSelectableArmsNodeEvent));
  m_ArmsSelectableList->SetArmsCapacityText(Data::ArmsUtil::GetArmsCapacityText());
  SetListMask();
}

/// Empty when they can.
static std::string_view WhyTheyCantEvolve(const Data::ArmsData& arms) {
  // The order decides which reason shows: arms at the highest rarity but below their top level are
  // told about the rarity, not the level.
  if (arms.IsEvolveArms()) return RixDef::Arms::kModalSelectableListIsNotEvolve;
  if (arms.IsRareMax()) return RixDef::Arms::kModalSelectableListIsMaxRare;
  return arms.IsLvMax() ? "" : RixDef::Arms::kModalSelectableListIsNotMaxLv;
}

void ArmsDetailModal::SetListMask() {
  // Shown() is left out in the wearing mode, where the slot may be empty. An empty reason leaves
  // the list usable.
  const std::string reason(IsEquip() ? "" : WhyTheyCantEvolve(*Shown()));
  m_ArmsSelectableList->SetInteractable(reason.empty(), reason);
}

void ArmsDetailModal::SetEvolveMana() {
  const int32_t need = Shown()->GetEvolveNeedMana(ArmsCampaignData());
  m_ArmsSelectableList->SetArmsEvolveNeedMana(need, m_ArmsCampaignData.has_value());
  m_ArmsSelectableList->SetArmsEvolveHavingMana(need, UserItemManager::Instance()->GetMana());
}

// --- the side of the arms that are shown ---

void ArmsDetailModal::RedrawArmsInfoPanel() {
  const bool isEmpty = IsEquip() && m_TArmsId.empty();
  // A fade that still runs towards the other value would work against the new one, so it is ended
  // first.
  m_PanelFade.Kill();
  m_PanelFade = FadeTo(*m_ArmsInfoPanelCanvasGroup, isEmpty ? 0 : 1, kFadeSeconds);
  m_ArmsInfoNoticeText->SetText(isEmpty ? kArmsInfoNoticeTextNotEquip : "");
  // For an empty slot the old name and values aren't cleared; they fade out with the panel.
  if (isEmpty) {
    m_ArmsInfoNoticeText->SetAlpha(0);
    FadeTo(*m_ArmsInfoNoticeText, 1, kFadeSeconds);
  } else {
    using enum ArmsListNode::DisplayPattern;
    const int32_t kind = Shown()->m_arms_equipment_id;
    m_ArmsListNode->SetMArmsEquipmentId(kind).SetTArmsId(m_TArmsId).Display(ArmsIcon | RareOrParameter | LockIcon |
                                                                            EquippedUnitIcon | TypeIcon);
    m_ArmsNameText->SetText(Data::ArmsUtil::GetArmsName(kind));
    SetLvData();
    SetEffects();
  }
  if (IsEquip()) m_ArmsSelectableList->ViewSingleSelectedNode(m_TArmsId);
}

void ArmsDetailModal::SetEffects() {
  const auto arms = Shown();
  m_ArmsEquipUnitType->SetEquipUnitType(Data::ArmsUtil::GetArmsEquipUnitType(arms->m_arms_equipment_id));
  m_ArmsEffectView->CreateEffectList(*arms);
}

void ArmsDetailModal::SetLvData() {
  const auto arms = Shown();
  // The level shown stops at the top: at 48 of 50, a count of 5 gives min(53, 50) = 50. The cost
  // below is still asked for with the full count of 5.
  const int32_t nextLv = std::min(arms->lv + m_levelUpCount, arms->GetMaxLv());
  m_ArmsLvNowText->SetText(IsEquip() ? std::to_string(arms->lv)
                                     : Fill("{0}→<color=#33FF33>{1}</color>", arms->lv, nextLv));
  m_ArmsLvMaxText->SetText(std::to_string(arms->GetMaxLv()));

  const int32_t mana = UserItemManager::Instance()->GetMana();
  const int32_t cost = arms->GetNeedLvUpMana(m_levelUpCount, ArmsCampaignData());
  const bool isMax = arms->IsLvMax();
  // The colour is for the mana that the player holds: white at the top level, where the cost is
  // only dashes, red when it falls short and green when it suffices. Holding exactly the cost is
  // green.
  const char* color = isMax ? "#FFFFFF" : mana < cost ? "#990000" : "#33FF33";
  m_ArmsLvUpNeedManaText->SetText(
      Fill("<color={2}> {0}</color>\n{1}", mana, isMax ? "---" : std::to_string(cost), color));
  m_ArmsLvUpBtn->SetInteractable(arms->CanLvUp(mana, m_levelUpCount, ArmsCampaignData()));
}

void ArmsDetailModal::SetLockImage(bool isLock) {
  m_ArmsLockBtnOnImage->SetActive(isLock);
  m_ArmsLockBtnOffImage->SetActive(!isLock);
}

/// The lock shows at once, and is taken back when the server doesn't follow.
Task<> ArmsDetailModal::LockExec() {
  // It lives until the coroutine ends, the wait for the server included.
  const TouchBlock block;
  const auto arms = Shown();
  // Record, image and row change together, and a second call puts all three back. It captures by
  // reference, so it must not outlive this coroutine.
  const auto flip = [&] {
    arms->is_lock = !arms->is_lock;
    SetLockImage(arms->is_lock);
    m_ArmsListNode->RedrawDisplay();
  };
  flip();
  auto con = Connection::Make(Data::Url::Arms::LockUrl);
  con->SetSendData(LockRequest{m_TArmsId});
  co_await HttpManager::Instance()->WWW(con);
  if (con->GetResponseStatus() != ResponseStatus::SUCCESS) flip();
}

Task<> ArmsDetailModal::LvUpAnimation() {
  SetEffects();
  SetLvData();
  // The new level may be the top one, which lifts the mask from the materials.
  SetListMask();
  SetEvolveMana();
  co_await m_ArmsAnimation->StartLvUpAnimation();
}

Task<> ArmsDetailModal::EvolveAnimation() {
  SetEffects();
  SetLvData();
  // Another rarity needs other materials. This also redoes the mask and the evolution's cost,
  // which LvUpAnimation has to do itself.
  CreateSelectableList();
  // It isn't awaited, so that the row can be redrawn in the middle of the effect. The last line
  // waits for the rest, and returns at once if the effect is already over.
  Start(m_ArmsAnimation->StartEvolveAnimation());
  co_await Seconds(kNewFrameSeconds);
  Start(SoundManager::Instance()->PlaySe("UI/UnitLvupTitle"));
  m_ArmsListNode->RedrawDisplay();
  co_await While([this] { return m_ArmsAnimation->IsAnimation(); });
}

}  // namespace Tessmoor::Rix::Arms
