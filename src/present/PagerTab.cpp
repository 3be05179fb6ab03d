/*
 * Drives a list that grows in parts: a scroll to the end loads what follows the rows already held.
 */
#include "present/PagerTab.h"

#include "app/Waiting.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Present {

PagerTab::PagerTab() = default;

void PagerTab::Init() {
  RowTemplate().SetActive(false);
  m_NoticeText->SetActive(false);
  m_ScrollRect->onScroll.Add([this](Vec2) {
    if (!m_AddingNode && HasMore()) Start(AddPresentNode());
  });
}

Task<> PagerTab::SetupNode(int to) { co_await UnderOverlay(Load(to)); }

Task<> PagerTab::AddPresentNode() {
  m_AddingNode = true;
  // Runs on an exception from Load too; otherwise one failed part would keep the flag set and
  // block later ones.
  const Guard end([this] { m_AddingNode = false; });
  if (m_ScrollRect->GetPosition().y <= 0) co_await SetupNode(HeldCount());
}

Node& PagerTab::AddRow() { return *m_NodeList.emplace_back(&AddCopy(RowTemplate(), *m_ScrollRect->content)); }

void PagerTab::ResetItem() {
  m_NoticeText->SetActive(false);
  // The member is emptied first, so it never holds rows that are being destroyed.
  for (const Ref<Node>& row : std::exchange(m_NodeList, {})) Node::Destroy(row.Get());
}

void PagerTab::Show() { m_Canvas->SetEnabled(true); }

void PagerTab::Hide() {
  ResetItem();
  m_Canvas->SetEnabled(false);
}

}  // namespace Tessmoor::Rix::Present
