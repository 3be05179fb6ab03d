#pragma once
#include "quest/QuestNode.h"

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::Quest {

/// The plate of a chapter or an episode: number, title and at most one mark.
class TitledNode : public QuestNode {
 public:
  TitledNode();
  /// Unseen until it opens, whatever its alpha.
  void Conceal() { m_Content->alpha = 0; }
  void PlayOpenAnimation(std::function<void()> animEndEvent);

 protected:
  void ShowTexts(std::string number, std::string title, int32_t nodeIcon);

  Child<ButtonExtension> MyButton{this, "Content"};
  Child<Image> m_BaseImage{this, "Content/BaseImage"};

 private:
  Child<CanvasGroup> m_Content{this, "Content"};
  Child<Text> NumText{this, "Content/NumText"}, Title{this, "Content/TitleText"};
  Child<Image> NewImage{this, "Content/NewImage"}, ClearImage{this, "Content/ClearImage"},
      CompleteImage{this, "Content/CompleteImage"};
};

/// An episode of the story, or a floor of the dungeon or the tower: the widget `EpisodeNode`.
class EpisodeNode : public TitledNode {
 public:
  enum class Type { Story, Infinite };

  void SetBaseImage(const Sprite& sprite) { m_BaseImage->SetSprite(sprite); }
  /// On an active node. Takes one frame.
  virtual Task<> ReflectionData(Type type, int episodeNo, int32_t mQuestEpisodeId, std::function<void()> onNodeEvent);
  int32_t GetEpisodeID() const { return m_MQuestEpisodeId; }
  void OnOpenAnimationEndEvent() override;

 private:
  PlayedStates m_DefaultState{this, "", {"EpisodeNodeDefault"}};
  int32_t m_MQuestEpisodeId = 0;
};

}  // namespace Tessmoor::Rix::Quest
