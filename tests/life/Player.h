#pragma once
#include "Game.h"

namespace Tessmoor::Rix {

/// Somebody who has nothing but fingers, and finds the way: past help slides, stories and films, through a battle and
/// its result, and home from anywhere.
class Player : public Game {
 public:
  Player();

  /// From wherever the player is, the title too, until home is at rest. A battle that was broken off is finished.
  void GoHome();
  /// Client and server end, and the player comes back through the title.
  void ComeBack();

  /// Units, arms, items, currencies and parties, one a line.
  static std::string OnDevice();
  std::string OnServer();
  /// The same with all else that is the player's: name, experience and waiting presents.
  std::string Fortune();
  /// The lines that only one of the two has.
  static std::string Difference(const std::string& is, const std::string& shouldBe);
  /// The endpoints that have been called.
  std::set<std::string> called;

 protected:
  /// Something that is done once, when the server has carried out this call. The taps find their way from anywhere.
  virtual void Do(const std::string& call, const std::function<void()>& taps);
  /// Something that can be done again and again.
  void Look(const std::function<void()>& taps) { Do("", taps); }

  /// A request has reached the server.
  virtual void OnCall(const std::string& path) { called.insert(path), carriedOut.insert(path); }
  void AfterFrame() override;
  std::set<std::string> carriedOut;
  bool isInFirstRun = false;  // the way home leads through it

  /// Lets pass what needs no decision, until the game waits for one.
  void Rest();
  // These rest first.
  void Press(const std::string& path);
  void PressText(const std::string& text, const std::string& within = "");
  void Write(const std::string& field, const std::string& text);
  void Read(const std::string& text);
  void Reach(const std::string& scene);
  /// Home, and this button there.
  void Visit(const std::string& button);

  /// In long frames, for what takes minutes.
  void Hurry(const std::string& what, const std::function<bool()>& done);
  /// Whether the last battle was won.
  bool hasWon = true;
  /// The next battles' luck.
  uint32_t luck = 1;
  /// Until the player has to choose a command; false when the battle is over instead.
  bool WaitTurn();
  void TakeTurn();

 private:
  bool m_IsInBattle = false;

  bool LetPass();
  void LeaveDialog();
  void FightOnAuto();
};

}  // namespace Tessmoor::Rix
