/*
 * Lists the guided missions as rows and has a character speak for the topmost one, or give the
 * closing speech when all are over. Setup builds the rows from the downloaded data; ReloadNode
 * later updates them in place. The order of the nodes on screen matters, because the first child
 * decides who speaks.
 */
#include "present/beginner/BeginnerMissionFrontObject.h"

#include "engine/ui/ScrollView.h"
#include "present/beginner/BeginnerMissionManager.h"
#include "present/beginner/BeginnerMissionNode.h"
#include "quest/QuestTalkCharaUI.h"
#include "shell/tracking/FoxManager.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::BeginnerMission {

using State = BeginnerMissionData::MissionState;

BeginnerMissionFrontObject::BeginnerMissionFrontObject() = default;

void BeginnerMissionFrontObject::Init() {
  m_TalkChara->Init();
  m_BeginnerMissionNode->SetActive(false);
}

void BeginnerMissionFrontObject::Show() { m_Canvas->SetEnabled(true); }
void BeginnerMissionFrontObject::Hide() { m_Canvas->SetEnabled(false); }

// True for an empty list as well, which keeps Setup from asking for the first child when there are
// no rows.
bool BeginnerMissionFrontObject::IsAllOver() const {
  return std::ranges::all_of(BeginnerMissionDataManager::Instance()->GetBeginnerMissionDataArray(),
                             &BeginnerMissionData::IsOver);
}

void BeginnerMissionFrontObject::Setup() {
  const BeginnerMissionDataManager& data = *BeginnerMissionDataManager::Instance();
  Node& content = *m_BeginnerMissionScrollRect->content;
  m_BeginnerMissionNodeList.clear();
  for (const BeginnerMissionData& mission : data.GetBeginnerMissionDataArray()) {
    m_BeginnerMissionNodeList.emplace_back(&AddCopy(*m_BeginnerMissionNode, content))->Setup(mission);
  }
  // A second pass, so that completed rows go behind all the others and keep their order: A done, B
  // open, C done, D open becomes B, D, A, C. It walks the row list because SetLast reorders the
  // children.
  for (const auto& row : m_BeginnerMissionNodeList) {
    if (row->GetMissionState() == State::Compleate) row->GetNode().SetLast();
  }
  if (IsAllOver()) {
    m_TalkChara->Setup(data.GetAllClearMCharaId(), data.GetAllClearCharaName(), data.GetAllClearCharaTalk());
  } else {
    // Asks the content and not the row list, which still has the server's order.
    const BeginnerMissionData& next = content.ChildAt(0)->Get<BeginnerMissionNode>()->GetBeginnerMissionData();
    m_TalkChara->Setup(next.m_chara_id, next.chara_name, next.chara_talk);
  }
  m_TalkChara->Show();
}

// More than a redraw: each call that finds all missions over also plays the closing story and
// sends the tracking event.
void BeginnerMissionFrontObject::ReloadNode() {
  const BeginnerMissionDataManager& data = *BeginnerMissionDataManager::Instance();
  const auto& missions = data.GetBeginnerMissionDataArray();
  for (const auto& row : m_BeginnerMissionNodeList) {
    // Matched by id, as the position in the answer says nothing about the position on screen.
    const auto mission = std::ranges::find(missions, row->GetBeginnerMissionId(), &BeginnerMissionData::id);
    // One that the answer lacks comes back as it was.
    const BeginnerMissionData shown = mission == missions.end() ? row->GetBeginnerMissionData() : *mission;
    // Read before Setup replaces the row's mission; afterwards the change could no longer be seen.
    const State before = row->GetMissionState();
    row->Setup(shown);
    // Moves only a row that has just gone from Clear to over. Those finished earlier keep their
    // places, and the new one lands below them.
    if (before == State::Clear && shown.IsOver()) row->GetNode().SetLast();
  }
  if (IsAllOver()) {
    // Started without waiting, so the story call below doesn't wait for the character to change.
    m_TalkChara->Start(
        m_TalkChara->ChangeChara(data.GetAllClearMCharaId(), data.GetAllClearCharaName(), data.GetAllClearCharaTalk()));
    BeginnerMissionManager::Instance()->PlayStory(data.GetAllClearMStoryId());
    Common::FoxManager::Instance()->EventMeasureTraining();
  } else {
    // Read after the loop, when a finished row has already made way for the next mission.
    const Node* first = m_BeginnerMissionScrollRect->content->ChildAt(0);
    const BeginnerMissionData& next = first->Get<BeginnerMissionNode>()->GetBeginnerMissionData();
    m_TalkChara->Start(m_TalkChara->ChangeChara(next.m_chara_id, next.chara_name, next.chara_talk));
  }
}

}  // namespace Tessmoor::Rix::BeginnerMission
