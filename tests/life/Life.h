#pragma once
#include <span>

#include "tests/life/Player.h"

namespace Tessmoor::Rix {

/// One player's life, from an empty folder to a second device.
class Life : public Player {
 public:
  struct Chapter {
    const char* name;
    void (Life::*play)();
    bool isLastOfSitting = false;         // client and server are restarted after it
    std::vector<std::string> again = {};  // calls that earlier chapters have made, but that mean something else here
  };
  static std::span<const Chapter> Chapters();

  /// It ends at home, where the device has to agree with the server on what the player owns.
  void Play(const Chapter& chapter);
  /// The story's second chapter, which needs only the first.
  void SecondChapter();

 private:
  void Beginning();
  void FirstBattle();
  void FirstEpisode();
  void Preparing();
  void FirstChapter();
  void Rewards();
  void Draw();
  void Raising();
  void NewParty();
  void Company();
  void Trade();
  void Guild();
  void CharaQuest();
  void Tower();
  void Dungeon();
  void Founding();
  void War();
  void Archive();
  void Link();
  void Handover();

  void OpenQuests(const std::string& kind);
  void OpenStory(const std::string& chapter, const std::string& episode, const std::string& stage);
  /// Where the computer loses, the player does something about it and tries again.
  void Win(const std::function<void()>& taps);
  /// The game chooses the party, and its first unit gets all free experience.
  void Strengthen();
  void SetOut(const std::string& chapter, const std::string& episode, const std::string& stage);
  void WinStory(const std::string& chapter, const std::string& episode, std::initializer_list<const char*> stages);
  void OpenUnit();
  std::function<void()> m_Practice;  // the way to the last battle that was won
  void SignIn();
};

}  // namespace Tessmoor::Rix
