#pragma once
#include "quest/EpisodeNode.h"

namespace Tessmoor::Rix::Quest {

class ChapterNode : public TitledNode {
 public:
  static constexpr char kStoryNumText[] = "第{0}章";

  void ReflectionData(int32_t mQuestChapterId);
  void SetButtonOnClick(std::function<void()> action);
  int32_t GetChapterID() const { return m_MQuestChapterId; }
  void Show() { FadeAndSwitch(true); }
  void Hide() { FadeAndSwitch(false); }

 private:
  void FadeAndSwitch(bool on);

  int32_t m_MQuestChapterId = 0;
};

/// The list of chapters. The chosen one moves to the top and stays there over its episodes.
class QuestStoryChapterUI : public Component {
 public:
  using Action = std::function<void()>;
  static constexpr float kChapterAnimationMoveY = -90;

  QuestStoryChapterUI();
  void Init();
  Task<> Setup(std::function<void(int32_t)> onSelectChapter);
  void Show();
  void SetDisp(bool visible);
  /// The chapter's plate is unseen until it opens.
  void Conceal(int32_t chapterId);
  /// Plays the node's opening, then selects it. Nothing happens for a chapter that isn't listed.
  void OpenChapter(int32_t chapterId, Action action);
  /// Its film first, when that is due. `action` runs when the chapter is selected.
  Task<> SelectChapter(int32_t selectChapterId, Action action);
  void SelectStoryNodeAnimation();
  Task<> Deselect();
  Task<> DeselectStoryNodeAnimation();

 private:
  Ref<ChapterNode> NodeOf(int32_t chapterId) const;

  Child<Canvas> m_Canvas{this, "Story"};
  Child<CanvasGroup> m_CanvasGroup{this, "Story"};
  Child<ScrollView> m_ScrollRect{this, "Story/ScrollView"};
  Child<Column> m_VerticalLayoutGroup{this, "Story/ScrollView/Viewport/Content"};
  Child<Image> m_ContainerImage{this, "Story/ScrollView/Viewport/Content"};  // catches drags between the nodes
  Child<ChapterNode> m_NodeTemplate{this, "Story/ScrollView/Viewport/Content/ChapterNode"};
  std::vector<Ref<ChapterNode>> m_NodeList;
  float m_SelectPosY = 0;
};

}  // namespace Tessmoor::Rix::Quest
