/*
 * Draws one party into its slots and turns the player's edits into a new party record. `m_TParty`
 * holds only the player's own units; a supporter is laid over a slot while drawing and never
 * written into it. Each edit works on a copy or builds a new party, hands it to `Change`, which
 * also marks it to be saved, and then redraws. `Init` and `DataSetup` have to come before the
 * first drawing.
 */
#include "party/PartyNode.h"

#include "engine/ui/UiTweens.h"
#include "party/Formation.h"
#include "party/PartyEditDataManager.h"

namespace Tessmoor::Rix::Party {

using NodeType = PartyUnitNode::NodeType;
constexpr float kFadeTime = 0.18f;

PartyNode::PartyNode() = default;

void PartyNode::Init(bool isUseSuppoterBtn) {
  // Cleared first, so a repeated `Init` doesn't list the slots twice. The order in which the nodes
  // are found decides the numbers: the first one becomes slot 1.
  NodeList.clear();
  for (PartyUnitNode* node : GetNode().GetAllBelow<PartyUnitNode>(true)) {
    NodeList.emplace_back(node);
    node->Init(*this, isUseSuppoterBtn);
  }
}

/// Null for an empty place, and for a unit that the player doesn't have any more.
static PartyNode::UnitPtr UnitAt(const std::vector<Data::PartyUnit>& places, int no) {
  // Looks for the stored slot number; the position in the vector means nothing.
  const auto place = std::ranges::find(places, no, &Data::PartyUnit::no);
  const DataManager& player = *DataManager::Instance();
  const bool isThere = place != places.end() && player.ContainsKeyPlayerUnit(place->id);
  return isThere ? player.GetPlayerUnit(place->id) : nullptr;
}

// The empty string stands for nobody, both in comparisons and in the party record.
static std::string IdOf(const PartyNode::UnitPtr& unit) { return unit ? unit->tUnitId : ""; }

Task<> PartyNode::UpdateItem() {
  std::vector<int> all(NodeList.size());
  // Slot numbers start at 1, so five nodes give 1 to 5, and `Draw` takes one off for the index.
  std::iota(all.begin(), all.end(), 1);
  return Draw(std::move(all));
}

Task<> PartyNode::Draw(std::vector<int> slots) {
  PartyEditDataManager& edit = *PartyEditDataManager::Instance();
  PartyEditDataManager::PartySupporterData* lent =
      edit.IsSelectSupporter() ? edit.GetSelectPartySupporterData() : nullptr;
  const auto supporter = lent ? lent->supporter : nullptr;
  Ref<PartyUnitNode> lentNode;
  std::vector<TaskHandle> drawn;
  for (const int no : slots) {
    PartyUnitNode& node = *NodeList.at(no - 1);
    const UnitPtr main = UnitAt(m_TParty.main_units, no), buddy = UnitAt(m_TParty.sub_units, no);
    // The player's own units go in first, even under a supporter. This also gives the node its
    // number, which `UpdateTargetItem` reads back.
    node.DataSetup(no, NodeType::Default, main, buddy);
    if (supporter && lent->no == no) {
      lentNode = &node;
      // Keeps who stands behind the supporter; `ExchangeNodeImpl` needs it, since the node will
      // then show only the supporter.
      lent->originPartyUnitTmp = {no, IdOf(main), IdOf(buddy)};
      drawn.push_back(Start(UpdateTargetItem(no - 1, NodeType::Support, supporter->mainUnit, supporter->subUnit)));
    } else {
      drawn.push_back(node.Start(node.UpdateItem()));
    }
  }
  // All slots were started before the first wait, so their pictures load side by side.
  for (const TaskHandle& node : drawn) co_await Ended(node);
  // The type is checked again because the slot may have been given back to the player's own units
  // during the wait.
  if (lentNode && lentNode->GetNodeType() == NodeType::Support) lentNode->UpdatePlayer(*supporter);
  m_PartyNumberText->SetText(std::to_string(m_TParty.no));
  UpdatePower();
  // Any drawing, even of two slots, sets all of them back to showing power.
  UpdateExchageItem("Power");
}

Task<> PartyNode::UpdateTargetItem(int nodeIdx, NodeType type, UnitPtr mainUnit, UnitPtr subUnit) {
  PartyUnitNode& node = *NodeList.at(nodeIdx);
  node.DataSetup(node.GetNo(), type, std::move(mainUnit), std::move(subUnit));
  co_await node.UpdateItem();
  UpdatePower();
}

// Adds up all slots, so the total is right even when only one was redrawn.
void PartyNode::UpdatePower() {
  int power = 0;
  for (const auto& node : NodeList) power += node->GetPower();
  m_TotalPowerText->SetText(std::to_string(power));
}

// Keeps this page's copy and the shared one equal. Writing `m_TParty` alone would leave the change
// unsaved.
void PartyNode::Change(Data::TParty party) {
  m_TParty = std::move(party);
  PartyEditDataManager::Instance()->SetPartyData(m_TParty, m_TParty.no);
}

Task<> PartyNode::ReflectSelectUnit() {
  PartyEditDataManager& edit = *PartyEditDataManager::Instance();
  // A copy, since the shared selection is reset before this method is done.
  const PartyEditDataManager::SelectUnitData selected = edit.GetSelectUnitData();
  const std::string tUnitId = IdOf(selected.selectExchangeUnit);
  // No id means that no unit was picked. The party stays as it is, but a supporter marked to leave
  // is removed, and the redraw shows who stood behind.
  if (tUnitId.empty()) {
    if (selected.isUnset && edit.IsLent(selected.no)) edit.ResetSelectSupporter();  // who stands there alone
    edit.ResetSelectUnitData();
    co_await UpdateItem();
    co_return;
  }
  m_CanvasGroup->alpha = 0;
  const bool isLent = edit.IsLent(selected.no);
  const PartyUnitNode& node = *selected.selectPartyUnitNode;
  // A supporter hides who stands there.
  const std::string shown = isLent ? "" : IdOf(selected.isBuddy ? node.GetSubUnit() : node.GetMainUnit());
  Data::TParty party = m_TParty;
  // The last argument names the unit to be replaced. If unit A stands there and B was picked, B
  // and A are passed; to remove A, it is passed twice. Behind a supporter it is empty, as the
  // player saw none of their own units there.
  Formation::Put(party, selected.no, selected.isBuddy, tUnitId, selected.isUnset ? tUnitId : shown);
  // Has to happen before the redraw, or the supporter would cover the unit just placed.
  if (isLent) edit.ResetSelectSupporter();
  Change(std::move(party));
  co_await UpdateItem();
  edit.ResetSelectUnitData();
  co_await FadeTo(*m_CanvasGroup, 1, kFadeTime);
}

Task<> PartyNode::AutoParty() {
  m_CanvasGroup->alpha = 0;
  // Replaces the whole party but keeps its kind and number. `PartySlider::OnAutoButton` has
  // already sent the supporter away.
  Change(Formation::Strongest(m_TParty.GetKind(), m_TParty.no, DataManager::Instance()->GetAllPlayerUnit()));
  co_await UpdateItem();
  co_await FadeTo(*m_CanvasGroup, 1, kFadeTime);
}

Task<> PartyNode::ExchangeNode(Ref<PartyUnitNode> targetNode, Ref<PartyUnitNode> selectedNode) {
  // Both slots fade out together, and the exchange waits for both, so the swap itself isn't seen.
  const TaskHandle away = targetNode->Start(targetNode->Hide());
  co_await selectedNode->Hide();
  co_await Ended(away);
  co_await ExchangeNodeImpl(targetNode, selectedNode);
  const TaskHandle back = targetNode->Start(targetNode->Show());
  co_await selectedNode->Show();
  co_await Ended(back);
}

Task<> PartyNode::ExchangeNodeImpl(Ref<PartyUnitNode> targetNode, Ref<PartyUnitNode> selectedNode) {
  PartyEditDataManager& edit = *PartyEditDataManager::Instance();
  const int a = targetNode->GetNo(), b = selectedNode->GetNo();
  // The player's own units move along behind the supporter.
  const auto own = [&edit](const PartyUnitNode& node) {
    if (node.GetNodeType() == NodeType::Support) return edit.GetSelectPartySupporterData()->originPartyUnitTmp.value();
    return Data::PartyUnitTmp{node.GetNo(), IdOf(node.GetMainUnit()), IdOf(node.GetSubUnit())};
  };
  // Both slots are read before anything is written. For a supporter's slot this gives the units
  // behind it, not the supporter's.
  const Data::PartyUnitTmp target = own(*targetNode), selected = own(*selectedNode);
  Data::TParty party = m_TParty;
  // Only ids move, the numbers stay. With A in slot 2 and B in slot 4, place 2 gets B and place 4
  // gets A.
  for (Data::PartyUnit& place : party.main_units) {
    if (place.no == a) place.id = selected.main_unit_id;
    if (place.no == b) place.id = target.main_unit_id;
  }
  for (Data::PartyUnit& place : party.sub_units) {
    if (place.no == a) place.id = selected.sub_unit_id;
    if (place.no == b) place.id = target.sub_unit_id;
  }
  // The supporter's slot moves too: from 2 to 4 when 2 and 4 are exchanged. It also moves while
  // nobody is chosen for it; -1, for a party without one, matches neither.
  if (const int no = edit.GetSelectSupporterNo(); no == a || no == b) edit.SetSelectSupporterNo(no == a ? b : a);
  Change(std::move(party));
  // Drawing the two slots also renews the record of who stands behind the supporter.
  co_await Draw({a, b});
}

void PartyNode::CancelPickUp(bool isSoon) {
  for (const auto& node : NodeList) node->CancelPickup(isSoon);
}

void PartyNode::UpdateExchageItem(const std::string& key) {
  for (const auto& node : NodeList) node->UpdateExchageItem(key);
}

void PartyNode::SetSupportButtonInteractable(bool flag) {
  for (const auto& node : NodeList) node->SetSupportButtonInteractable(flag);
}

int PartyNode::GetMainUnitCount() const {
  return int(std::ranges::count_if(NodeList, [](const auto& node) {
    // A slot with a supporter has another type, so it isn't counted even if own units stand behind
    // it. Buddies don't count either.
    return node->GetNodeType() == NodeType::Default && !IdOf(node->GetMainUnit()).empty();
  }));
}

}  // namespace Tessmoor::Rix::Party
