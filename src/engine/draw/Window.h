#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

/// One thing that the player's hand or the system did, as the window reports it. Scripts make the same ones.
struct RawInput {
  enum Kind { Down, Move, Up, Cancel, Wheel, Back, Text, Composition, Key, Resized, Paused, Resumed, Quit };
  Kind kind;
  int finger = 0;      // 0 is the first touch and the mouse's first button
  float x = 0, y = 0;  // pixels, y from below; the wheel's steps
  std::string text;    // typed or composed text, or a key's name ("Backspace", "Delete", "Left", "Right", "Up",
                       // "Down", "Home", "End", "Return", "Tab", "Paste", "Copy", "Cut", "SelectAll")
};

/// The window with its GPU context. Offscreen it needs neither a display nor a GPU. The first window of a program
/// decides whether all of them are offscreen.
class Window {
 public:
  struct Options {
    std::string title;
    int width = 960, height = 540;
    bool offscreen = false;
    bool isRead = false;  // `Pixels` or `Screenshot` will be asked for: on a display that costs a copy of each frame
  };
  /// Raises an error with the reason when there is no way to draw.
  explicit Window(const Options& options);
  ~Window();
  Window(const Window&) = delete;

  int Width() const { return m_Width; }  // pixels
  int Height() const { return m_Height; }
  std::vector<RawInput> Poll();
  void Show();  // the finished frame
  /// Showing one waits for a display that takes no more than so many a second, or so its driver says.
  bool IsPaced(int rate) const;
  /// What was drawn last: four bytes for each pixel, rows from the top.
  std::vector<uint8_t> Pixels();
  /// A PNG file of it. False when it can't be written.
  bool Screenshot(const std::string& file);
  /// The system's keyboard and input method, near the text that is edited (pixels, y from below).
  void StartTextInput(float x, float y, float width, float height);
  void StopTextInput();

 private:
  struct Impl;
  std::unique_ptr<Impl> m_Impl;
  int m_Width = 0, m_Height = 0;
};

}  // namespace Engine
