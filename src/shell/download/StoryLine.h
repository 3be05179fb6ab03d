#pragma once
#include <map>

#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Download {

/// One picture of the tale that opens the game, and the lines that are told over it.
struct FirstStoryLine {
  int bgId;
  std::vector<std::string> textLines;
};

/// Tells that tale, over and over, while a new player waits for the first download.
class StoryLine : public Component {
 public:
  static constexpr float kBgDuration = 1, kBgWaitDuration = 1, kTextInDuration = 1, kStayDuration = 2,
                         kTextOutDuration = 1;  // seconds
  static const std::vector<FirstStoryLine> kStoryLineTable;

  StoryLine();
  void Init();
  void Show() { Start(playStory(kStoryLineTable)); }

 private:
  Task<> playStory(std::vector<FirstStoryLine> storyLine);
  /// Empty when there is none.
  Sprite getBgSprite(int idx) const;

  Child<Text> m_Text{this, "Text"};
  Child<Node> m_BgRoot{this, "Bg"};
  Child<Node> m_BgResource{this, "BgResource"};
  int m_BgIdx = 0;  // the one in front
  std::array<Ref<Image>, 2> m_Bg;
  std::map<int, Sprite> m_BgDic;
};

}  // namespace Tessmoor::Rix::Download
