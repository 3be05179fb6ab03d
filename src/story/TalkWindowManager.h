#pragma once
#include "base/SingletonComponent.h"
#include "engine/Tween.h"

namespace Tessmoor::Rix::PlayStory {

/// A window in which someone talks.
class ITalkWindowObject {
 public:
  virtual ~ITalkWindowObject() = default;
  virtual void Init() = 0;
  virtual void TalkInit(int windowType, const std::string& speakerName, const std::string& talkText, int fontSize) = 0;
  /// Types the text.
  virtual Task<> TalkStart() = 0;
  /// Shows it whole, after `TalkStart` was stopped.
  virtual void SkipTalk() = 0;
};

/// One line of talk after another. The template "Prefabs/PlayStory/TalkWindow" has all that it needs:
///   Start(TalkWindowManager::Instance()->PlayTalk(int(TalkData::WindowType::Normal), "トモリ", text, 22));
class TalkWindowManager : public SingletonComponent<TalkWindowManager> {
 public:
  void Init();
  /// Replaces "#NAME#" by the player's name. A font size of 0 or less stays as it was.
  Task<> PlayTalk(int windowType, std::string speakerName, std::string talkText, int talkFontSize);
  /// The whole text at once.
  void SkipTalk();

  bool IsTarking() const { return m_IsTalking; }  // sic
  void SetIsTarking(bool value) { m_IsTalking = value; }
  /// With the player's name for each "#NAME#".
  std::string ConvertTagToString(std::string text) const;
  void SetPlayerName(std::string name) { m_PlayerName = std::move(name); }

  /// Lets an icon bounce for ever.
  static Sequence CreateNextIconAnimation(Node& nextIcon);

 private:
  Ref<ITalkWindowObject> m_TalkWindowObject;
  std::string m_PlayerName;
  bool m_IsTalking = false;
  TaskHandle m_PlayTalkCoroutine;
};

}  // namespace Tessmoor::Rix::PlayStory
