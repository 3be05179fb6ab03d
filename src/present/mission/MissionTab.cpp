/*
 * Keeps the rows of a mission page in step with the lists in MissionDataManager. Setup of either
 * page hands its list to Draw, which pairs missions with rows by index, starts a drawing task on
 * each row and then puts the rows in order. Sorting moves only the scene nodes; m_NodeList keeps
 * the order of the data. Init has to run before the first Draw, since new rows are copied from the
 * template found there.
 */
#include "present/mission/MissionTab.h"

#include "engine/ui/ScrollView.h"
#include "present/mission/MissionDataManager.h"
#include "present/mission/MissionNode.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Mission {

MissionTab::MissionTab() = default;

void MissionTab::Init() { m_Template->SetActive(false); }

MissionNode& MissionTab::AddNode(const TMission& data) {
  MissionNode& row = AddCopy(*m_Template, *m_ScrollRect->content);
  row.SetData(data);
  row.Setup();
  return row;
}

template <class T>
Task<> MissionTab::Draw(const std::vector<T>& missions) {
  // Surplus rows go from the back, so the remaining ones keep their index. The node is destroyed
  // before pop_back drops the reference to it.
  for (; m_NodeList.size() > missions.size(); m_NodeList.pop_back()) Node::Destroy(&m_NodeList.back()->GetNode());
  std::vector<TaskHandle> drawn;
  for (size_t i = 0; i < missions.size(); ++i) {
    if (i < m_NodeList.size()) {
      // A reused row may have been switched off by ResetItem.
      m_NodeList[i]->SetActive(true);
      m_NodeList[i]->SetData(missions[i]);
    } else {
      m_NodeList.emplace_back(&AddNode(missions[i]));
    }
    drawn.push_back(m_NodeList[i]->Start(m_NodeList[i]->UpdateItem()));
  }
  Sort();
  // Rows that are replaced meanwhile end their tasks.
  for (const TaskHandle& row : drawn) co_await Ended(row);
}

void MissionTab::Sort() {
  std::vector<Ref<MissionNode>> rows = m_NodeList;
  // False sorts before true: with 7 waiting, 3 not cleared and 1 received, the keys (0,0,7),
  // (0,1,3), (1,0,1) give the order 7, 3, 1.
  std::ranges::stable_sort(rows, {}, [](const Ref<MissionNode>& row) {
    const TMission& m = row->Data();
    return std::tuple(m.IsReceived(), !m.clear_flg, m.m_mission_id);
  });
  // Moving each row to the end in turn leaves them all in sorted order.
  for (const Ref<MissionNode>& row : rows) row->GetNode().SetLast();
}

void MissionTab::UpdateItem() {
  for (const Ref<MissionNode>& row : m_NodeList) row->Start(row->UpdateItem());
  Sort();
}

void MissionTab::Show() {
  m_Canvas->SetEnabled(true);
  m_ScrollRect->SetVertical(1);
}

void MissionTab::Hide() { m_Canvas->SetEnabled(false); }

void DailyTab::Init() {
  m_Template = Find<MissionNode>("ScrollView/Viewport/Content/DailyMissionNode");
  MissionTab::Init();
}

Task<> DailyTab::Setup() { return Draw(MissionDataManager::Instance()->tMissionDailyList); }

void DailyTab::ResetItem() {
  for (Node* child : m_ScrollRect->content->Children()) child->SetActive(false);
}

void AchievementTab::Init() {
  m_Template = Find<MissionNode>("AchievementMissionNode");
  MissionTab::Init();
}

Task<> AchievementTab::Setup() {
  // The list is emptied first, so Draw finds no rows to reuse and creates every one.
  for (const Ref<MissionNode>& row : std::exchange(m_NodeList, {})) Node::Destroy(&row->GetNode());
  return Draw(MissionDataManager::Instance()->tMissionTotalList);
}

void AchievementTab::UpdateSelectItem(const Data::ITabData& data) {
  const auto* mission = dynamic_cast<const TMissionTotal*>(&data);
  if (!mission) throw std::invalid_argument("data is null");
  for (const Ref<MissionNode>& row : m_NodeList) {
    // Rows are matched by category, not by mission id, so the row can take over a mission with
    // another id. Only the first match changes.
    if (row->Data().clear_category != mission->clear_category) continue;
    row->SetData(*mission);
    row->Start(row->UpdateItem());
    break;
  }
  Sort();
}

}  // namespace Tessmoor::Rix::Mission
