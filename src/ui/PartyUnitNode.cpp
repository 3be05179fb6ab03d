/*
 * Draws one party slot with its main unit and buddy. Init stores the actions and DataSetup the
 * units; UpdateItem then empties the slot through ResetItem, fills in what is there and loads the
 * main picture last. The buttons look up the stored actions when pressed. m_Turn, raised by each
 * reset, tells a load that ends late that the slot has been drawn anew since.
 */
#include "ui/PartyUnitNode.h"

#include "assets/CommonResourceManager.h"
#include "assets/ResourceManager.h"
#include "base/Text.h"
#include "core/player/PartyExchage.h"
#include "engine/Parse.h"
#include "party/PartyUnitUtility.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix::Common::UI {

// Defined here, where UnitListNode is a complete type; the header only declares it.
PartyUnitNode::PartyUnitNode() = default;

// A unit object without an id counts as an empty place too.
static bool IsThere(const std::shared_ptr<Data::PlayerUnit>& unit) { return unit && !unit->tUnitId.empty(); }

void PartyUnitNode::Init(Action onMainUnitButton, Action onSubUnitButton, Action onLongTapMainUnitEvent,
                         Action onLongTapSubUnitEvent) {
  m_OnMainUnitButton = std::move(onMainUnitButton);
  m_OnSubUnitButton = std::move(onSubUnitButton);
  m_OnLongTapMainUnitEvent = std::move(onLongTapMainUnitEvent);
  m_OnLongTapSubUnitEvent = std::move(onLongTapSubUnitEvent);
  m_SubUnitNode->Init();
  m_SubCoopImage->SetEnabled(false);
}

void PartyUnitNode::DataSetup(UnitPtr mainUnit, UnitPtr subUnit) {
  m_MainUnit = std::move(mainUnit);
  m_SubUnit = std::move(subUnit);
  for (const UnitPtr& unit : {m_MainUnit, m_SubUnit}) {
    if (unit) unit->CalculateArmsParameter();
  }
}

void PartyUnitNode::SetNo(int no) {
  m_No = no;
  if (m_NoText) m_NoText->SetText(std::string(Party::PartyUnitUtility::GetParyNoText(no)));
}

void PartyUnitNode::ResetItem() {
  // Makes a picture load still under way outdated; see LoadMain.
  ++m_Turn;
  m_MainUnitObject->SetActive(true);
  m_SubUnitObject->SetActive(false);
  m_MainCharaImage->SetActive(false);
  m_MainRoleImage->SetActive(false);
  m_SubUnitNode->Display(UnitListNode::None);
  // The action is read at the press, so one given by a later Init works without another reset, and
  // none means that nothing happens.
  m_MainButton->SetButtonOnClick([this] {
    if (m_OnMainUnitButton) m_OnMainUnitButton();
  });
  // An empty slot has no details to show; ShowMain turns this on again.
  m_MainButton->LongTap = false;
  m_SubUnitNode->ClearLongTapEvent().SetOnClickEvent([this] {
    if (m_OnSubUnitButton) m_OnSubUnitButton();
  });
  if (m_PlayerStateObject) m_PlayerStateObject->SetActive(false);
}

Task<> PartyUnitNode::UpdateItem() {
  ResetItem();
  if (IsThere(m_MainUnit)) ShowMain();
  // Cleared before ShowSub, which may light it again; otherwise the mark of a former buddy would
  // stay.
  m_SubCoopImage->SetEnabled(false);
  if (IsThere(m_SubUnit)) ShowSub();
  if (auto* screen = World::Get().FindComponent<IPartyScreen>()) {
    m_MainBaseImage->SetSprite(screen->GetSprite(m_Type == NodeType::Support ? "list_base_support" : "list_base"));
  }
  const bool isSubButton = m_Type == NodeType::Default && m_isUseSubUnitBtn;
  // Takes back the click that ResetItem has just set. A support slot, or one with the buddy button
  // switched off, keeps its long tap.
  if (!isSubButton) m_SubUnitNode->SetOnClickEvent(nullptr);
  m_SubButtonImage->SetEnabled(isSubButton && !m_SubUnit);
  // Awaited last, so that texts, icons and buttons are set without waiting for the picture.
  if (IsThere(m_MainUnit)) co_await LoadMain();
}

void PartyUnitNode::ShowMain() {
  const CommonResourceManager& pictures = *CommonResourceManager::Instance();
  m_MainCharaImage->SetActive(true);
  // The former unit's picture must not be seen while the new one loads.
  m_MainCharaImage->SetSprite({});
  m_MainRoleImage->SetActive(true);
  // The buddy's node lies in this object, which ResetItem has hidden, so a buddy without a main
  // unit stays unseen.
  m_SubUnitObject->SetActive(true);
  pictures.SetResourceToRoleImage(m_MainRoleImage, m_MainUnit->role);
  pictures.SetResourceToRareImage(m_MainRareImage, m_MainUnit->rare, m_MainUnit->class_change_flg);
  m_MainLvText->SetText(Fill(ListNodeParts::kLvText, m_MainUnit->lv));
  m_MainButton->LongTap = true;
  m_MainButton->onLongTap.Set([this] {
    // An action from Init replaces the detail view, which is the fallback.
    m_OnLongTapMainUnitEvent ? m_OnLongTapMainUnitEvent() : void(Start(ShowDetail(m_MainUnit, m_SubUnit)));
  });
}

Task<> PartyUnitNode::LoadMain() {
  // Turn and id are copied because the slot may get other units during the wait. If a load starts
  // in turn 1 and UpdateItem runs again, m_Turn is 2 when it ends, and its picture is dropped.
  const int turn = m_Turn;
  const int64_t mCharaId = m_MainUnit->mCharaId;
  co_await ResourceManager::Instance()->PreloadCharaIllustHome(mCharaId);
  if (turn == m_Turn) m_MainCharaImage->SetSprite(ResourceManager::Instance()->GetCharaIllustHome(mCharaId));
}

void PartyUnitNode::ShowSub() {
  m_SubUnitNode->SetMCharaId(m_SubUnit->mCharaId).SetOnLongTapEvent([this] {
    m_OnLongTapSubUnitEvent ? m_OnLongTapSubUnitEvent() : void(Start(ShowDetail(m_SubUnit, nullptr)));
  });
  m_SubUnitNode->Display(UnitListNode::All);
  // The node knows the character only.
  m_SubUnitNode->OverwriteLv(m_SubUnit->lv);
  m_SubUnitNode->OverwriteRare(m_SubUnit->rare, m_SubUnit->class_change_flg);
  // The mark needs both: a main unit, and a buddy whose special skill check accepts that unit's
  // character.
  m_SubCoopImage->SetEnabled(m_MainUnit && m_SubUnit->IsSpecialSkill(m_MainUnit->mCharaId));
}

// The units are taken by value, so they live on while the dialog is open, even if the slot is
// given others.
Task<> PartyUnitNode::ShowDetail(UnitPtr main, UnitPtr sub) {
  auto* screen = World::Get().FindComponent<IPartyScreen>();
  if ((main || sub) && screen && !screen->IsExchange()) co_await screen->ShowUnitDetailModal(main, sub);
}

int PartyUnitNode::GetPower() const {
  // Each unit counts by its role in the slot: a main power of 1200 and a buddy's sub power of 300
  // make 1500. A missing unit adds 0.
  return (m_MainUnit ? m_MainUnit->GetMainPower() : 0) + (m_SubUnit ? m_SubUnit->GetSubPower() : 0);
}

void PartyUnitNode::UpdateDisplayParam(const std::string& key) {
  // An empty slot returns before the key is looked at, so an unknown key throws only when there is
  // a main unit.
  if (!m_MainUnit) return;
  static constexpr std::string_view kNames[] = {"power", "hp", "patk", "pdef", "matk", "mdef", "agi", "skill"};
  std::string name = key;
  // The detour through unsigned char matters: tolower is undefined for negative values other than
  // EOF.
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
  Data::PartyExchage::Type type{};
  if (!ParseName(name, type, kNames)) throw std::invalid_argument("a party shows no " + key);
  m_ParamText->SetText(Data::PartyExchage::DisplayView(*m_MainUnit, m_SubUnit.get(), type));
}

void PartyUnitNode::UpdatePlayer(const std::string& name, int gainKizuna, bool isNpc, bool isClan, bool isFollow) {
  if (!m_PlayerStateObject) return;
  const Node& state = *m_PlayerStateObject;
  m_PlayerStateObject->SetActive(true);
  state.Find<Text>("GainKizunaText")->SetText(Fill("{0}<color=#ffff00>{1}</color>", "絆pt+", gainKizuna));
  state.Find("NpcName")->SetActive(isNpc);
  state.Find("UserName")->SetActive(!isNpc);
  state.Find<Text>(isNpc ? "NpcName/Text" : "UserName/Text")->SetText(name);
  state.Find<Image>("UserName/ClanImage")->SetEnabled(isClan);
  // The clan mark goes first: a clan member who is also followed shows that one alone.
  state.Find<Image>("UserName/FollowImage")->SetEnabled(isFollow && !isClan);
}

void PartyUnitNode::SetMainLvText(int lv) { m_MainLvText->SetText(Fill("Lv.{0}", lv)); }
void PartyUnitNode::SetSubLvText(int lv) { m_SubUnitNode->OverwriteLv(lv); }

}  // namespace Tessmoor::Rix::Common::UI
