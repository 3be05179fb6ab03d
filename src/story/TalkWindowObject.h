/*
 * Declares the window that shows a story line either as speech with a name plate or as a caption.
 * Init comes first, then each line goes through TalkInit and TalkStart, with SkipTalk to jump to
 * the end. The show and hide flags carry the wishes of TalkInit over to TalkStart.
 */
#pragma once
#include "core/records/StoryData.h"
#include "engine/ui/Graphic.h"
#include "story/TalkWindowManager.h"

namespace Tessmoor::Rix::PlayStory {

/// The talk window with the speaker's name, and a plain caption for what nobody says.
class TalkWindowObject : public Component, public ITalkWindowObject {
 public:
  TalkWindowObject();
  void Init() override;
  void TalkInit(int windowType, const std::string& speakerName, const std::string& talkText, int fontSize) override;
  Task<> TalkStart() override;
  void SkipTalk() override;

 private:
  using WindowType = TalkData::WindowType;

  /// Where this line is typed, if anywhere.
  Text* Target() const;
  void SetWindowImage(WindowType type);
  void Fade(CanvasGroup& window, float alpha);
  void FadeSpeaker(float alpha);
  void ShowSpeaker();
  void Type(Text& target);

  Child<Node> m_TalkWindow{this, "TalkWindow"};
  Child<CanvasGroup> m_TalkWindowCanvasGroup{this, "TalkWindow"};
  Child<Text> m_TalkText{this, "TalkWindow/Talk"};
  Child<Node> m_SpeakerWindow{this, "TalkWindow/SpeakerWindow"};
  Child<Text> m_Speaker{this, "TalkWindow/SpeakerWindow/Speaker"};
  Child<Image> m_NormalImage{this, "TalkWindow/WindowImages/Normal"};
  Child<Image> m_ViolentlyImage{this, "TalkWindow/WindowImages/Violently"};
  Child<Node> m_TelopWindow{this, "TelopWindow"};
  Child<CanvasGroup> m_TelopWindowCanvasGroup{this, "TelopWindow"};
  Child<Text> m_TelopText{this, "TelopWindow/Telop"};
  Child<Node> m_NextIcon{this, "NextIcon"};
  // The same node as the icon above: the node is switched on and off, the image is faded.
  Child<Image> m_NextIconImage{this, "NextIcon"};

  // What the next `TalkStart` does.
  bool m_TalkShow = false, m_TalkHide = false, m_TelopShow = false, m_TelopHide = false, m_Violenty = false;  // sic

  std::string m_TextString;
  float m_TextSpeed = 0.06f;  // seconds for a character
  std::string m_SpeakerName;
  int m_FontSize = 20;
  // Stay means keeping the window of the line before, so TalkStart replaces it with the earlier
  // type.
  WindowType m_WindowType = WindowType::Stay, m_BeforeWindowType = WindowType::Stay;
  Sequence m_NextIconAnimation;
  // Reset to empty once finished or skipped, so that a later line does not act on an old text
  // animation.
  Tween m_TextAnimation, m_WindowAnimation;
  // Fades begun by the current TalkStart, kept so that SkipTalk can kill them.
  std::vector<Tween> m_Fades;
};

}  // namespace Tessmoor::Rix::PlayStory
