#pragma once

namespace Tessmoor::Rix::Quest {

/// A character who says a line: the widget `TalkChara`.
class QuestTalkCharaUI : public SingletonComponent<QuestTalkCharaUI> {
 public:
  QuestTalkCharaUI();
  void Init();
  /// The picture stays off until `Show`.
  void Setup(int64_t mCharaId, const std::string& talkCharaName, const std::string& talkCharaText);
  void Show();
  /// Ends when the new one begins to fade in.
  Task<> ChangeChara(int64_t mCharaId, std::string talkCharaName, std::string talkCharaText);
  void Hide() { canvas->SetEnabled(false); }

 private:
  void Say(int64_t mCharaId, const std::string& name, const std::string& text);

  Child<Canvas> canvas{this, ""};
  Child<Image> characterImage{this, "Character"};
  Child<Text> charaName{this, "TalkImage/Name"};
  Child<Text> charaComment{this, "TalkImage/Comment"};
  Tween m_Slide;
};

}  // namespace Tessmoor::Rix::Quest
