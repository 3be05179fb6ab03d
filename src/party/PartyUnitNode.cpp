/*
 * Wraps the shared slot prefab as one slot of the party page and turns its taps into a choice of
 * unit or a swap of slots. Init has to come first, because DataSetup and UpdateItem work on the
 * base it creates. In exchange mode the lifted slot, which PartyNode remembers for the whole page,
 * decides what a tap does.
 */
#include "party/PartyUnitNode.h"

#include "app/Waiting.h"
#include "assets/PrefabResourceManager.h"
#include "engine/ui/UiTweens.h"
#include "party/PartyEditDataManager.h"
#include "party/PartyEditManager.h"
#include "party/PartyNode.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Party {

PartyUnitNode::PartyUnitNode() = default;

void PartyUnitNode::Init(PartyNode& partyNode, bool isUseSuppoterBtn) {
  m_PartyNode = &partyNode;
  m_isUseSupporterButton = isUseSuppoterBtn;
  m_PartyUnitNodeBase = PrefabResourceManager::Instance()->InstantiatePrefabComponent<Base>(
      PrefabResourceManager::Tag::Common, RixDef::PrefabDefine::Common::kUINodePath,
      RixDef::PrefabDefine::Common::kPartyUnitNodeName, &GetNode());
  m_PartyUnitNodeBase->GetNode().SetFirst();  // below the button
  m_PartyUnitNodeBase->Init([this] { OnPartyUnitButton(false); }, [this] { OnPartyUnitButton(true); }, nullptr,
                            nullptr);
  // Stays hidden until UpdateItem finds that this slot has the selected supporter's number.
  m_SupporterButton->SetActive(false);
  if (!isUseSuppoterBtn) return;
  m_SupporterButton->Setup("サポート切替", 0, 14);
  m_SupporterButton->button()->SetButtonOnClick([] { PartyEditManager::Instance()->TransitionSupportList(); },
                                                ButtonExtension::kDecisionBtnSePath);
}

void PartyUnitNode::DataSetup(int no, NodeType type, UnitPtr mainUnit, UnitPtr subUnit) {
  m_PartyUnitNodeBase->SetNo(no);
  m_PartyUnitNodeBase->SetNodeType(type);
  m_PartyUnitNodeBase->DataSetup(std::move(mainUnit), std::move(subUnit));
}

Task<> PartyUnitNode::UpdateItem() {
  co_await m_PartyUnitNodeBase->UpdateItem();
  m_SupporterButton->SetActive(m_isUseSupporterButton &&
                               GetNo() == PartyEditDataManager::Instance()->GetSelectSupporterNo());
}

void PartyUnitNode::OnPartyUnitButton(bool isBuddy) {
  PartyEditDataManager& edit = *PartyEditDataManager::Instance();
  PartyEditManager& panel = *PartyEditManager::Instance();
  if (panel.IsExchange()) {
    Start(Exchange());
    return;
  }
  const bool isLent = edit.IsLent(GetNo());
  // A tap on the buddy of a lent slot counts as one on its main unit. Fields not named here go in
  // with their defaults.
  edit.SetSelectUnitData({.selectPartyUnitNode = this, .no = GetNo(), .isBuddy = isBuddy && !isLent});
  panel.TransitionUnitList();
}

Task<> PartyUnitNode::Exchange() {
  PartyUnitNode* lifted = m_PartyNode->GetSelectedNode();
  if (!lifted) {
    PickUp();
  } else if (lifted == this) {
    CancelPickup(false);
  } else {
    // Lives to the end of this branch, so touches are held off until the swap is done and the
    // lifted slot forgotten.
    const TouchBlock block;
    co_await m_PartyNode->ExchangeNode(this, lifted);
    m_PartyNode->SetSelectedNode(nullptr);
  }
}

Tween PartyUnitNode::Move(float height, float seconds) {
  // Without this, a slot lifted and put down quickly would have two tweens driving the same
  // height.
  m_Move.Kill();
  return m_Move = LocalMoveYTo(GetNode(), height, seconds);
}

void PartyUnitNode::PickUp() {
  m_PartyNode->SetSelectedNode(this);
  Move(kSelectUp, kOutAnimationTime);
}

void PartyUnitNode::CancelPickup(bool isSoon) {
  // Putting down a slot that isn't the lifted one must not clear the other's selection.
  if (m_PartyNode->GetSelectedNode() == this) m_PartyNode->SetSelectedNode(nullptr);
  Move(0, isSoon ? 0 : kOutAnimationTime);
}

Task<> PartyUnitNode::Hide() { co_await FadeTo(*m_CanvasGroup, 0, kOutAnimationTime); }

Task<> PartyUnitNode::Show() {
  co_await Move(kSelectUp, kOutAnimationTime);
  // Not awaited, so fade and descent run side by side for 0.2 s; with the 0.1 s rise before them,
  // Show takes about 0.3 s.
  FadeTo(*m_CanvasGroup, 1, kInAnimationTime).SetEase(Ease::OutCubic);
  co_await Move(0, kInAnimationTime).SetEase(Ease::OutCubic);
}

void PartyUnitNode::SetSupportButtonInteractable(bool flag) { m_SupporterButton->SetInteractable(flag); }

}  // namespace Tessmoor::Rix::Party
