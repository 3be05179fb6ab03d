/*
 * Lists the reached chapters and runs the change between that list and a single chosen chapter.
 * Choosing one plays its movie if need be, records the selection, hides the other nodes and slides
 * the chosen one into place; Deselect runs this backwards. Touches are off during the slides and
 * come back when they end, so a path that leaves early must not leave them off. The selection
 * itself lives in QuestDataManager.
 */
#include "quest/story/QuestStoryChapterUI.h"

#include "base/Extensions.h"
#include "core/master/MasterDataManager.h"
#include "quest/QuestMovieManager.h"
#include "quest/story/QuestDataManager.h"
#include "quest/story/QuestStoryManager.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Quest {

void ChapterNode::ReflectionData(int32_t mQuestChapterId) {
  m_MQuestChapterId = mQuestChapterId;
  const auto& row = MasterDataManager::Instance()->GetMQuestChapter(mQuestChapterId);
  if (row) ShowTexts(Fill(kStoryNumText, intExtensions::NumToJpString(row->no)), row->title, row->nodeIcon);
}

void ChapterNode::SetButtonOnClick(std::function<void()> action) { MyButton->SetButtonOnClick(std::move(action)); }

// The switches wait for the end of the fade, so a node that fades in takes no taps until it is
// fully visible.
void ChapterNode::FadeAndSwitch(bool on) {
  Fade(on ? 1 : 0).OnComplete([this, on] {
    MyButton->SetInteractable(on);
    m_BaseImage->taps = on;
    MyCanvasGroup->blocksTaps = on;
  });
}

QuestStoryChapterUI::QuestStoryChapterUI() = default;

void QuestStoryChapterUI::Init() {
  m_NodeTemplate->SetActive(false);
  // The template is itself the first entry, so the first chapter uses it and needs no further
  // node.
  m_NodeList = {m_NodeTemplate.Get()};
  SetDisp(false);
  m_CanvasGroup->alpha = 0;
}

Task<> QuestStoryChapterUI::Setup(std::function<void(int32_t)> onSelectChapter) {
  const auto chapters = QuestDataManager::Instance()->GetChapters();
  for (size_t i = 0; i < chapters.size(); ++i) {
    ChapterNode& node = NodeAt(m_NodeList, i);
    // The id is copied into the action because the chapter list is local and gone by the time of a
    // tap.
    node.SetButtonOnClick([onSelectChapter, id = chapters[i]->id] { onSelectChapter(id); });
    node.ReflectionData(chapters[i]->id);
  }
  co_await NextFrame();
  m_ScrollRect->SetVertical(0);
}

void QuestStoryChapterUI::Show() {
  m_CanvasGroup->alpha = 0;
  FadeTo(*m_CanvasGroup, 1, 0.12).SetDelay(0.1).SetEase(Ease::Linear);
  SetDisp(true);
}

void QuestStoryChapterUI::SetDisp(bool visible) {
  m_Canvas->SetEnabled(visible);
  m_Canvas->takesTaps = visible;
}

Ref<ChapterNode> QuestStoryChapterUI::NodeOf(int32_t chapterId) const {
  const auto node = std::ranges::find(m_NodeList, chapterId, [](const auto& n) { return n->GetChapterID(); });
  return node == m_NodeList.end() ? Ref<ChapterNode>() : *node;
}

void QuestStoryChapterUI::Conceal(int32_t chapterId) {
  if (const auto node = NodeOf(chapterId)) node->Conceal();
}

// Without a node for the chapter nothing happens, and action is never called. Otherwise the
// chapter is selected as if tapped, once its opening animation is over.
void QuestStoryChapterUI::OpenChapter(int32_t chapterId, Action action) {
  const auto node = NodeOf(chapterId);
  if (!node) return;
  node->SetAlpha(1);
  node->PlayOpenAnimation([this, chapterId, action] { Start(SelectChapter(chapterId, action)); });
}

Task<> QuestStoryChapterUI::SelectChapter(int32_t selectChapterId, Action action) {
  QuestStoryManager& screen = *QuestStoryManager::Instance();
  QuestMovieManager& movies = *QuestMovieManager::Instance();
  m_ScrollRect->SetEnabled(false);
  if (movies.ShowMovie(selectChapterId, false)) screen.AllowTouches();  // so that it can be skipped
  co_await While([&] { return movies.m_PlayMovie; });
  screen.SetTouchEnable(false);
  if (movies.m_IsPlayed) co_await Seconds(0.4);
  // Must come before the animation, which asks for the index of the selected chapter.
  QuestDataManager::Instance()->SelectChapter(selectChapterId);
  SelectStoryNodeAnimation();
  action();
  m_ContainerImage->taps = false;
}

// Nodes are matched by sibling index, so their order below the parent must be that of GetChapters.
// With nodes 200 high and a spacing of 20 the pitch is 220, and index 2 scrolls to 440 less
// kChapterAnimationMoveY. The old position is kept for the way back.
void QuestStoryChapterUI::SelectStoryNodeAnimation() {
  const int index = QuestDataManager::Instance()->GetSelectChapterIndex();
  m_SelectPosY = m_ScrollRect->content->LocalPosition().y;
  for (const Ref<ChapterNode>& node : m_NodeList) {
    if (node->GetNode().SiblingIndex() != index) node->Hide();
  }
  const float pitch = m_NodeTemplate->GetNode().Size().y + m_VerticalLayoutGroup->spacing;
  LocalMoveYTo(m_ScrollRect->content, float(index) * pitch - kChapterAnimationMoveY, 0.3).SetDelay(0.1).OnComplete([] {
    QuestStoryManager::Instance()->SetTouchEnable(true);
  });
}

// The selection is cleared after the slide, so it stays readable until the list is back. The
// episode goes too, as it belongs to the chapter.
Task<> QuestStoryChapterUI::Deselect() {
  co_await DeselectStoryNodeAnimation();
  QuestDataManager::Instance()->ResetSelectChapter();
  QuestDataManager::Instance()->ResetSelectEpisode();
}

Task<> QuestStoryChapterUI::DeselectStoryNodeAnimation() {
  for (const Ref<ChapterNode>& node : m_NodeList) node->Show();
  QuestStoryManager::Instance()->SetTouchEnable(false);
  co_await LocalMoveYTo(m_ScrollRect->content, m_SelectPosY, 0.2).SetDelay(0.1);
  QuestStoryManager::Instance()->SetTouchEnable(true);
  m_ScrollRect->SetEnabled(true);
  m_ContainerImage->taps = true;
}

}  // namespace Tessmoor::Rix::Quest
