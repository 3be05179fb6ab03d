/*
 * Shows the places for the units that the user lends and passes taps on to FollowManager. EditTab
 * numbers its nodes once in Init; UpdateItem matches these numbers with SupporterDic, gives each
 * node its units and hands the node map to SelectData. A tap on a node notes the place in
 * SelectData and switches to the unit list, so the choice made there can find its way back to the
 * node.
 */
#include "follow/EditTab.h"

#include "core/player/DataManager.h"
#include "follow/FollowDataManager.h"
#include "follow/FollowManager.h"
#include "ui/PartyUnitNode.h"

namespace Tessmoor::Rix::Follow {

SupportUnitNode::SupportUnitNode() = default;

void SupportUnitNode::Init() {
  // The order counts: choose the main unit, choose the buddy, then the details of each.
  m_PartyUnitNodeBase->Init([this] { OnClickNode(false); }, [this] { OnClickNode(true); },
                            [this] { Start(ShowMainUnitDetail()); }, [this] { Start(ShowSubUnitDetail()); });
}

void SupportUnitNode::DataSetup(int no, UnitPtr mainUnit, UnitPtr subUnit) {
  m_PartyUnitNodeBase->SetNo(no);
  // The number is kept for OnClickNode but not displayed.
  m_PartyUnitNodeBase->SetNoDisp(false);
  m_PartyUnitNodeBase->SetNodeType(Common::UI::PartyUnitNode::NodeType::Default);
  m_PartyUnitNodeBase->DataSetup(std::move(mainUnit), std::move(subUnit));
}

Task<> SupportUnitNode::UpdateItem() {
  co_await m_PartyUnitNodeBase->UpdateItem();
  m_PartyUnitNodeBase->UpdateDisplayParam("Power");
}

void SupportUnitNode::ResetItem() { m_PartyUnitNodeBase->ResetItem(); }

void SupportUnitNode::OnClickNode(bool isBuddy) {
  FollowManager& manager = *FollowManager::Instance();
  // SelectData has to be complete before the page changes, since it tells for which place a unit
  // is chosen.
  manager.SelectData.isBuddy = isBuddy;
  manager.SelectData.no = m_PartyUnitNodeBase->No();
  // Started on the manager, because the change hides the tab that this node lies in.
  manager.Start(manager.ReplaceContents(FollowPhase::UnitList));
}

Task<> SupportUnitNode::ShowMainUnitDetail() {
  return FollowManager::Instance()->ShowUnitDetailModal(m_PartyUnitNodeBase->GetMainUnit(),
                                                        m_PartyUnitNodeBase->GetSubUnit());
}

Task<> SupportUnitNode::ShowSubUnitDetail() {
  // The buddy is shown as a unit by itself, without a buddy of its own.
  return FollowManager::Instance()->ShowUnitDetailModal(m_PartyUnitNodeBase->GetSubUnit(), nullptr);
}

static std::string IdOf(const SupportUnitNode::UnitPtr& unit) { return unit ? unit->tUnitId : ""; }
std::string SupportUnitNode::MainId() const { return IdOf(m_PartyUnitNodeBase->GetMainUnit()); }
std::string SupportUnitNode::SubId() const { return IdOf(m_PartyUnitNodeBase->GetSubUnit()); }

EditTab::EditTab() = default;

void EditTab::Init() {
  for (Node* child : m_Units->Children()) {
    SupportUnitNode* node = child->Get<SupportUnitNode>();
    // The size is read before the insert, so the first child gets 0 + 1 = 1 and the next 2. A
    // second Init would go on counting and list the nodes twice.
    m_NodeDic[static_cast<int32_t>(m_NodeDic.size()) + 1] = node;
    node->Init();
  }
}

Task<> EditTab::Setup() {
  UpdateItem();
  return {};
}

static SupportUnitNode::UnitPtr UnitOf(const std::string& tUnitId) {
  const DataManager& data = *DataManager::Instance();
  // An id that the player has no unit for gives null, which DataSetup accepts.
  return data.ContainsKeyPlayerUnit(tUnitId) ? data.GetPlayerUnit(tUnitId) : nullptr;
}

void EditTab::UpdateItem() {
  const auto& places = FollowDataManager::Instance()->SupporterDic;
  for (const auto& [no, node] : m_NodeDic) {
    const auto place = places.find(no);
    // A number without an entry gets a default row, so the node is still set up anew and doesn't
    // keep its former units.
    const Data::TSupporter units = place == places.end() ? Data::TSupporter() : place->second;
    node->DataSetup(no, UnitOf(units.main_unit_id), UnitOf(units.sub_unit_id));
    node->ResetItem();
    // Started, not awaited: the nodes update side by side, and Setup can return a finished task.
    node->Start(node->UpdateItem());
  }
  // GetSelectPartyNode uses at, which throws for an unknown number, so the map must be here before
  // a unit is chosen.
  FollowManager::Instance()->SelectData.nodeDic = m_NodeDic;
}

void EditTab::ResetItem() {
  for (const auto& [no, node] : m_NodeDic) node->ResetItem();
}

}  // namespace Tessmoor::Rix::Follow
