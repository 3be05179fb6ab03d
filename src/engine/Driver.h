#pragma once
#include <functional>
#include <string>
#include <vector>

namespace Engine {

class App;

/// Plays a small script against the running game, with the same fingers and keys that a player has.
class Driver {
 public:
  static const char* Help();
  /// Raises an error that names the line when the script can't be read.
  Driver(App& app, const std::string& file);
  /// Runs the script to its end, one frame of 1/60 s after the other. False, with the reason logged, when a wait runs
  /// out or something that should be tapped isn't there.
  bool Run();

 private:
  struct Line {
    int number;
    std::vector<std::string> words;
  };
  bool Do(const Line& line, std::string& reason);
  bool Wait(const std::function<bool()>& test, double seconds);
  void Frames(int count);

  App& m_App;
  std::string m_File;
  std::vector<Line> m_Lines;
};

}  // namespace Engine
