#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/Node.h"

namespace Engine {

class Driver;

/// Plays the running app with the fingers and keys that a player has, for scripts and tests alike. Time is counted in
/// frames of 1/60 s. What can't be done raises an error that says why, and what is on the screen.
/// Paths are those of `Sight.h`; places are layout units from the upper left corner.
class Hand {
 public:
  static constexpr double kPatience = 30;  // seconds of a wait

  Hand();
  virtual ~Hand();
  /// The words of scripts.
  Driver& Words() { return *m_Words; }

  // Looking. No time passes.
  /// The first that fits, one that is seen before others; at last one that is switched off.
  static Node& At(const std::string& path);
  static bool IsSeen(const std::string& path);
  /// A text that holds this.
  static bool Sees(const std::string& text, const std::string& within = "");
  /// The first text at or below the path.
  static std::string TextAt(const std::string& path);
  /// All that are seen at or below whatever fits the path, each followed by "|".
  static std::string Texts(const std::string& path = "");

  // Waiting.
  void Step(int frames = 1);
  void Wait(double seconds);
  /// False when the time runs out.
  [[nodiscard]] bool Until(const std::function<bool()>& done, double seconds = kPatience);
  void WaitFor(const std::string& what, const std::function<bool()>& done, double seconds = kPatience);
  /// Until loading has ended and dialogs are at rest.
  void Settle(double seconds = kPatience);
  /// Until it is the present one, and settled.
  void WaitScene(const std::string& scene, double seconds = kPatience);
  void WaitText(const std::string& text, double seconds = kPatience);
  void WaitNode(const std::string& path, double seconds = kPatience);
  void WaitGone(const std::string& path, double seconds = kPatience);

  // Fingers. As a player does, they wait until the thing is there, at rest, enabled and free, and scroll a list to it.
  void Tap(const std::string& path);
  void Tap(Node& node);
  /// Prefers the caption of a button, and a text that is exactly this.
  void TapText(const std::string& text, const std::string& within = "");
  /// Half-way it presses the key, if one is given.
  void Hold(const std::string& path, double seconds = 1.2, const std::string& key = "");
  /// `way` is in layout units, y up.
  void Drag(const std::string& path, Vec2 way, int frames = 12);
  /// At once on its middle, whatever gets the press: for what should be disabled or covered.
  void TryTap(const std::string& path);
  void TapAt(Vec2 place) { HoldAt(place, kTapFrames); }
  void HoldAt(Vec2 place, int frames, const std::string& key = "");
  /// The finger stays still for `rest` frames before it lifts.
  void DragAt(Vec2 place, Vec2 way, int frames = 12, int rest = 0);

  // Keys.
  /// Into the field that is edited.
  void Type(const std::string& text);
  void Key(const std::string& name);
  /// The back key, when the app listens to it. `Key("Back")` is at once.
  virtual void Back();

  /// One frame that is painted. "now.png" is a file with its picture; a mere "now" goes into the folder that SHOTS
  /// names in the environment, if it does.
  virtual void Shot(const std::string& name);
  /// All that was done so far, as a script that repeats it.
  const std::string& Transcript() const { return m_Transcript; }
  [[noreturn]] void Fail(const std::string& reason) const;

 protected:
  static constexpr int kTapFrames = 3;

  /// What keeps a player waiting; "" for nothing.
  virtual std::string Busy() const { return ""; }
  virtual bool IsAt(const std::string& scene) const;
  virtual void AfterFrame() {}
  /// Does the deed, which stands in the transcript as this one line.
  void Act(const std::string& line, const std::function<void()>& deed);

 private:
  Vec2 Aim(const std::string& what, const std::function<std::vector<Node*>()>& find);
  bool ScrollTo(const Node& node);

  std::unique_ptr<Driver> m_Words;
  std::string m_Transcript;
  int m_Waited = 0;  // frames since the transcript's last line
  bool m_Acting = false;
};

}  // namespace Engine
