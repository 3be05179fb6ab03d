/*
 * Shows another player's support units in a dialog, one SupportUnitNode for each child of the
 * units node. Init must run first, since it collects those nodes and creates the dialog that Show
 * and OnCloseButton use. UpdateItem then matches each node to a supporter row by its number, looks
 * up the main and sub unit in the profile data and lets the nodes draw themselves.
 */
#include "present/profile/SupporterModal.h"

#include "app/ModalManager.h"
#include "present/profile/ProfileDataManager.h"
#include "present/profile/ProfileManager.h"

namespace Tessmoor::Rix::Profile {

SupportUnitNode::SupportUnitNode() = default;

void SupportUnitNode::Init() {
  const auto main = [this] { Start(ShowMainUnitDetail()); };
  const auto sub = [this] { Start(ShowSubUnitDetail()); };
  // The same two handlers are passed twice, so the third and fourth actions open the same details
  // as the first and second.
  m_PartyUnitNodeBase->Init(main, sub, main, sub);
}

void SupportUnitNode::DataSetup(int no, UnitPtr mainUnit, UnitPtr subUnit) {
  Common::UI::PartyUnitNode& slot = *m_PartyUnitNodeBase;
  slot.SetNo(no);
  slot.SetNoDisp(false);
  slot.SetNodeType(Common::UI::PartyUnitNode::NodeType::Default);
  slot.SetUseSubUnitButton(subUnit != nullptr);  // a buddy takes taps, but none can be added
  slot.DataSetup(std::move(mainUnit), std::move(subUnit));
}

Task<> SupportUnitNode::UpdateItem() {
  co_await m_PartyUnitNodeBase->UpdateItem();
  m_PartyUnitNodeBase->UpdateDisplayParam("Power");
}

Task<> SupportUnitNode::ShowMainUnitDetail() {
  const UnitPtr main = m_PartyUnitNodeBase->GetMainUnit();
  // The main unit's detail also gets the sub unit, while the sub unit's own detail is opened with
  // null in that place. An empty place ignores the tap.
  if (main) co_await ProfileManager::Instance()->ShowUnitDetailModal(main, m_PartyUnitNodeBase->GetSubUnit());
}

Task<> SupportUnitNode::ShowSubUnitDetail() {
  const UnitPtr sub = m_PartyUnitNodeBase->GetSubUnit();
  if (sub) co_await ProfileManager::Instance()->ShowUnitDetailModal(sub, nullptr);
}

SupporterModal::SupporterModal() = default;

void SupporterModal::Init() {
  // The order of the children decides the numbers: UpdateItem gives the first node 1, the second 2
  // and so on.
  for (Node* child : m_Units->Children()) nodeList.emplace_back(child->Get<SupportUnitNode>())->Init();
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::ExLarge)
      .SetDisplayTitle(true, "サポートユニット情報")
      .SetCloseEvent([this] { OnCloseButton(); })
      .SetContents(GetNode());
}

/// The unit of that id with its master rows, or null.
static SupportUnitNode::UnitPtr FindUnit(const ProfileData& data, const std::string& tUnitId) {
  // A unit is spread over two lists under the same id, and both parts are needed. If either is
  // missing, the place is treated as empty.
  const auto unit = std::ranges::find(data.player_unit_arr, tUnitId, [](const auto& u) { return u->tUnitId; });
  const auto row = std::ranges::find(data.t_unit_arr, tUnitId, &Data::T_Unit::id);
  if (unit == data.player_unit_arr.end() || row == data.t_unit_arr.end()) return nullptr;
  (*unit)->SetupMaster((*unit)->mUnitId);
  (*unit)->SetupData(std::make_shared<Data::T_Unit>(*row));
  (*unit)->ReflectionOtherPlayerUnit();
  // The pointer is shared with the profile data, so the setup above changes the unit there too,
  // and it is done again at each update.
  return *unit;
}

Task<> SupporterModal::UpdateItem() {
  const ProfileData& data = ProfileDataManager::Instance()->ProfileData;
  std::vector<TaskHandle> drawn;
  int32_t no = 0;
  for (const Ref<SupportUnitNode>& node : nodeList) {
    // Numbers start at 1 because of the increment before the search. With rows for 1 and 3 only,
    // the second node finds no row and gets two null units, which also replaces what it held
    // before.
    const auto place = std::ranges::find(data.t_supporter_arr, ++no, &Data::TSupporter::no);
    const bool isUsed = place != data.t_supporter_arr.end();
    node->DataSetup(no, isUsed ? FindUnit(data, place->main_unit_id) : nullptr,
                    isUsed ? FindUnit(data, place->sub_unit_id) : nullptr);
    node->ResetItem();
    // All nodes are started before any is awaited, so they load side by side; the loop below then
    // waits for every one.
    drawn.push_back(node->Start(node->UpdateItem()));
  }
  for (const TaskHandle& node : drawn) co_await Ended(node);
}

}  // namespace Tessmoor::Rix::Profile
