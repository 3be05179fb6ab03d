/*
 * Shows the supporters in a list and puts the one who is tapped into the party editor's data.
 * Setup brings up the headings, loads both lists and builds a SupportNode for each supporter.
 * Sorting moves the nodes in the scene, while m_NodeList keeps the order of arrival. A tap on a
 * slot or on its remove button ends in OnNodeSelect, which stores the choice and leaves. The
 * sortie screen's manager must still be there, because its stage decides which supporters are
 * asked for.
 */
#include "quest/sortie/QuestSelectSupportManager.h"

#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "header/CommonHeaderManager.h"
#include "party/PartyEditDataManager.h"
#include "quest/sortie/QuestReadyManager.h"
#include "quest/sortie/QuestSelectSupportDataManager.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Quest {

using Supporters = QuestSelectSupportDataManager;

// Gives a reference to the editor's own pointer, so that OnNodeSelect can assign through it.
static auto& ChosenSupporter() {
  return Party::PartyEditDataManager::Instance()->GetSelectPartySupporterData()->supporter;
}

SupportNode::SupportNode() = default;

void SupportNode::Init(Supporter supporter) {
  m_Data = std::make_shared<Supporter>(std::move(supporter));
  Common::UI::PartyUnitNode& slot = *m_PartyUnitNodeBase;
  // The pointer is handed over shared, so a chosen supporter outlives this node.
  slot.Init([this] { QuestSelectSupportManager::Instance()->OnNodeSelect(m_Data); }, nullptr, nullptr, nullptr);
  slot.SetNo(0);
  slot.SetNoDisp(false);
  slot.SetUseSubUnitButton(false);
  slot.DataSetup(m_Data->mainUnit, m_Data->subUnit);
  m_RemoveButton->SetButtonOnClick([] { QuestSelectSupportManager::Instance()->OnNodeSelect(nullptr); });
}

Task<> SupportNode::UpdateItem() {
  co_await m_PartyUnitNodeBase->UpdateItem();
  m_PartyUnitNodeBase->UpdatePlayer(*m_Data);
  m_RemoveButton->SetActive(IsChosen());
}

bool SupportNode::IsChosen() const {
  const auto& chosen = ChosenSupporter();
  // Compared by ids, because each node makes its own copy of the supporter and pointers would
  // never match after a reload. Both ids count: if a member's first unit is chosen, another unit
  // of that member isn't marked.
  return chosen && chosen->tMemberId == m_Data->tMemberId && chosen->mainUnit->tUnitId == m_Data->mainUnit->tUnitId;
}

QuestSelectSupportManager::QuestSelectSupportManager() = default;

void QuestSelectSupportManager::Init() {
  SceneBaseManager::Init();
  m_QuestSupportHeaderObject->Init();
  m_MainCanvas->SetEnabled(false);
  m_SupportCanvasGroup->alpha = 0;
  m_MainCanvasGroup->alpha = 0;
}

static void ShowSupportTitle() {
  using namespace RixDef::Common;
  CommonHeaderManager::Instance()->SetImageHeaderTitle(HeaderTitle::QuestSupportSelect);
}

Task<> QuestSelectSupportManager::Setup() {
  Need(QuestReadyManager::Instance() != nullptr);
  // The headings are there while the supporters are on their way.
  ShowSupportTitle();
  m_QuestSupportHeaderObject->Setup();
  m_QuestSupportHeaderObject->UpdateItem();
  m_MainCanvas->SetEnabled(true);
  FadeTo(*m_MainCanvasGroup, 1, FadeInTime);
  Need(co_await Supporters::GetNpcList::WWW({QuestReadyManager::Instance()->mStage().id}));
  Need(co_await Supporters::GetSupporterList::WWW());
  for (Supporter& supporter : Supporters::Instance()->GetAllSupporters()) co_await AddNode(std::move(supporter));
  // The first showing needs the same back button, title and end of loading as a return. The list
  // fades in only after that.
  co_await OnReturn();
  FadeTo(*m_SupportCanvasGroup, 1, 0.5);
}

Task<> QuestSelectSupportManager::AddNode(Supporter supporter) {
  SupportNode& node = AddCopy(*m_Template, *m_Content);
  // The name is the index, as the size is read before the node is added: "0" for the first, "1"
  // for the second.
  node.GetNode().SetName(std::to_string(m_NodeList.size()));
  node.Init(std::move(supporter));
  m_NodeList.emplace_back(&node);
  return node.UpdateItem();
}

Task<> QuestSelectSupportManager::OnReturn() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent([this] { Start(TransitionSceneManager::Instance()->PopTransition()); });
  header.ShowCommonHeader();
  m_QuestSupportHeaderObject->UpdateItem();
  ShowSupportTitle();
  co_await LoadingManager::Instance()->HideAsync();
}

void QuestSelectSupportManager::DisplayExchangeNodeList(bool isDesc, Data::SupportUnitSort::Type type) {
  std::vector<Ref<SupportNode>> nodes = m_NodeList;
  // Stable and done on a copy in the order of arrival, so equal supporters stay in that order
  // whatever was sorted before.
  std::ranges::stable_sort(nodes, [&](const auto& a, const auto& b) {
    return Data::SupportUnitSort::IsBefore(type, isDesc, a->supporter(), b->supporter());
  });
  for (const auto& node : nodes) {
    // Moving each node to the end in turn leaves them sorted: for B, A, C the last three places
    // become B, A, C.
    node->GetNode().SetLast();
    node->UpdateParamText(std::string(Name(type)));
  }
}

void QuestSelectSupportManager::OnNodeSelect(std::shared_ptr<Supporter> supporter) {
  ChosenSupporter() = std::move(supporter);
  Start(Leave());
}

Task<> QuestSelectSupportManager::Leave() {
  co_await Overlay::Cover(LoadingParam::Transparent(0));
  // Stops the fade-in from Setup if it is still running, or it would work against the fade-out.
  KillTweens(m_MainCanvasGroup);
  co_await FadeTo(*m_MainCanvasGroup, 0, 0.1);
  m_MainCanvas->SetEnabled(false);
  co_await TransitionSceneManager::Instance()->PopTransition();
}

Task<> QuestSelectSupportController::Setup() {
  co_await QuestSelectSupportManager::Instance()->Setup();
  // The sortie screen's camera stays on until the list is ready.
  QuestReadyManager::Instance()->HideCamera();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Quest
