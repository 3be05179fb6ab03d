#pragma once
#include <memory>
#include <string>

#include "engine/Event.h"
#include "engine/World.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Window.h"

namespace Engine {

/// The running program: a world with its window, input, layout and drawing. Tests make one without a window.
class App {
 public:
  struct Options {
    bool window = false;  // without one everything works but the picture
    Window::Options view;
  };
  explicit App(const Options& options);
  App() : App(Options{}) {}
  ~App();
  static App* Get();

  World& GetWorld() { return m_World; }
  Window* GetWindow() { return m_Window.get(); }
  /// For a picture: opens an offscreen one where there is none yet.
  Window& NeedWindow();
  Painter& GetPainter() { return m_Painter; }

  /// One frame: the window's events, the world's step, the picture.
  void Step(double seconds);
  /// Frames at the set rate until `Quit`.
  void Run();
  void Quit() { m_Quit = true; }
  bool IsQuitting() const { return m_Quit; }
  /// The program ends: the last moment to leave something behind.
  Event<>& Quitting() { return m_Quitting; }
  /// Frames a second; 0 is the default, 60.
  void SetFrameRate(int rate) { m_Rate = rate > 0 ? rate : 60; }

  /// As long as one lives, the game goes on while it is in the background: only drawing and touch rest. For what a
  /// player minimises the window for, such as a long download.
  class Errand {
   public:
    Errand() { ++s_Errands; }
    ~Errand() { --s_Errands; }
    Errand(const Errand&) = delete;
  };

 private:
  void Paint();
  World m_World;
  std::unique_ptr<Window> m_Window;
  Painter m_Painter;
  int m_Rate = 60;
  Event<> m_Quitting;
  bool m_Quit = false;
  bool m_Paused = false;  // in the background: no frames without an errand, but transfers and reminders go on
  bool m_Typing = false;
  inline static int s_Errands = 0;
};

/// Makes the engine's own component classes known to scene files.
void RegisterEngineTypes();

}  // namespace Engine
