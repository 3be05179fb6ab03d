// A new player's road from an empty folder to home, by taps:
//
//   Install("opening");
//   FirstRun(*this).PlayToHome("あかり");
#pragma once
#include "Game.h"

namespace Tessmoor::Rix {

/// A player who does what the first run asks for, wherever it stands: title, terms, download, stories, the lesson of
/// the first battle, name and films.
class FirstRun {
 public:
  explicit FirstRun(Game& game) : m_Game(game) {}
  /// "lesson STEP" and "follow".
  static void AddWords(Game& game);

  /// Ends when home has settled.
  void PlayToHome(const std::string& name = "あかり");
  void PlayUntil(const std::string& what, const std::function<bool()>& done);
  /// Until that step of the lesson has begun.
  void PlayToLesson(int step);
  /// The one thing that is asked for now, or a short wait.
  void Follow();

  /// -1 outside of the tutorial battle.
  static int LessonStep();

 private:
  void FollowStory();
  void FollowLesson();

  Game& m_Game;
  std::string m_Name = "あかり";
};

}  // namespace Tessmoor::Rix
