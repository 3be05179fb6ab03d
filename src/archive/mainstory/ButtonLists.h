#pragma once
// The three levels of the main story's book, and their rows.
#include "archive/Replay.h"

namespace Tessmoor::Rix::Archive::MainStoryBook {

struct QuestChapter;
struct QuestEpisode;

class ChapterBtn : public Component {
 public:
  static constexpr char kStoryNumText[] = "第{0}章";

  ChapterBtn();
  void Setup(const QuestChapter& chapter);

 private:
  Child<ButtonExtension> m_Button{this, ""};
  Child<Text> m_Title{this, "Title"}, m_Number{this, "NumBase/Text"};
};

class EpisodeBtn : public Component {
 public:
  static constexpr char kStoryNumText[] = "第{0}話";

  EpisodeBtn();
  void Setup(const QuestEpisode& episode);
  /// The chapter's film.
  void SetupInterMission(int32_t chapterId);

 private:
  Child<ButtonExtension> m_Button{this, ""};
  Child<Text> m_Title{this, "Title"}, m_Number{this, "NumberText"};
};

class StoryBtn : public StoryBtnBase {
 public:
  /// Tells the two stories of one stage apart.
  void SetPart(const std::string& part) { m_Part->SetText(part); }

 private:
  void SaveBook(int32_t storyId) override;
  void OpenStory() override;

  Child<Text> m_Part{this, "Part"};
};

class ButtonListBase : public Component {
 public:
  void Show() { SetActive(true); }
  void Hide() { SetActive(false); }
  void Rewind() { m_ScrollRect->SetVertical(1); }

 protected:
  /// Takes the book's template of this name for its rows.
  void Init(const std::string& prefabName);
  /// `spacing` is that of the rows to come.
  void clearBtns(float spacing);
  template <class Btn>
  Btn& AddBtn();

 private:
  Child<ScrollView> m_ScrollRect{this, ""};
  Child<Column> m_VerticalLayoutGroup{this, "Viewport/Content"};
  Ref<Node> m_Prefab;
};

class ChapterList : public ButtonListBase {
 public:
  void Init() { ButtonListBase::Init("ChapterBtn"); }
  void Setup();
};

class EpisodeList : public ButtonListBase {
 public:
  void Init() { ButtonListBase::Init("EpisodeBtn"); }
  void Setup(int32_t chapter);
};

class StoryList : public ButtonListBase {
 public:
  void Init() { ButtonListBase::Init("StoryBtn"); }
  void Setup(int32_t chapter, int32_t episode);
};

}  // namespace Tessmoor::Rix::Archive::MainStoryBook
