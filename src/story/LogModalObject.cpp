/*
 * Builds a scrolling list of spoken lines from copies of one template entry and shows it in a
 * dialog. `Init` comes first, `AddNode` adds a line at a time, and `Show` reveals the lines up to
 * the one reached.
 */
#include "story/LogModalObject.h"

#include "app/ModalManager.h"
#include "base/Text.h"
#include "engine/ui/UiTweens.h"
#include "story/TalkWindowManager.h"

namespace Tessmoor::Rix::PlayStory {

LogNode::LogNode() = default;

void LogNode::SetData(const StoryLineData& line) {
  m_Speaker = line.talkData.speaker;
  m_Speech = TalkWindowManager::Instance()->ConvertTagToString(line.talkData.text);
}

void LogNode::UpdateItem() {
  m_NameText->SetText(Fill("<color=#96C7FF>{0}</color>", m_Speaker));
  m_SpeakText->SetText(m_Speech);
}

LogModalObject::LogModalObject() = default;

void LogModalObject::Init() {
  m_ScrollCanvasGroup->alpha = 0;
  m_PrefabNode->SetActive(false);
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(GetNode()).SetDisplayCloseBtn(false).SetDisplayTitle(false);
  m_ModalObject->SetHideEndEvent([this] { m_ScrollCanvasGroup->alpha = 0; });
  const auto close = [this] { m_ModalObject->Hide(); };
  m_ModalObject->SetCloseEvent(close).SetBackKeyEventIdx(0);
  m_LogModalSlider->Init(close);
  m_ModalObject->SetContents(GetNode());
}

void LogModalObject::AddNode(const StoryLineData& line) {
  // The template is inactive, so its copies stay unseen until `Show` turns them on. Entries must
  // be added in the order of the lines, as `Show` counts by index.
  LogNode& entry = *Node::Instantiate(m_PrefabNode->GetNode(), m_ScrollRect->content).Get<LogNode>();
  entry.SetData(line);
  entry.UpdateItem();
  m_NodeList.push_back(&entry);
}

Task<> LogModalObject::Show(int logCount) {
  // The index is inclusive: 2 reveals entries 0, 1 and 2. One beyond the list reveals them all.
  for (int i = 0; i <= logCount && i < int(m_NodeList.size()); ++i) m_NodeList[size_t(i)]->SetActive(true);
  m_ScrollCanvasGroup->alpha = 0;
  // Gives the new entries time to take their places before the list is scrolled.
  co_await Seconds(0.04);
  m_ScrollRect->SetVertical(0);
  FadeTo(*m_ScrollCanvasGroup, 1, 0.1);
  m_ModalObject->Show();
}

}  // namespace Tessmoor::Rix::PlayStory
