/*
 * Ties the world to window, input, layout and drawing, and drives them frame by frame. The
 * constructor hangs its work into the world's step lists; Run waits for the next frame time and
 * calls Step, which passes on window events, steps the world and then adjusts text input and the
 * window. One static pointer makes the current App reachable, so there is one current App at a
 * time. In the background the world rests unless an errand is alive.
 */
#include "engine/App.h"

#include <chrono>
#include <thread>

#include "engine/Component.h"
#include "engine/Http.h"
#include "engine/Lockstep.h"
#include "engine/Notifications.h"
#include "engine/Pace.h"
#include "engine/Resources.h"
#include "engine/film/Film.h"
#include "engine/scene/SceneReader.h"
#include "engine/sound/SoundChannel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Screen.h"
#include "engine/ui/ScrollView.h"
#include "engine/view/AnimationTypes.h"

namespace Engine {

static App* s_App = nullptr;

Lockstep::Settings& Lockstep::Get() {
  static Settings settings;
  return settings;
}

App::App(const Options& options) {
  s_App = this;
  RegisterEngineTypes();
  Input::Reset();
  if (options.window) {
    m_Window = std::make_unique<Window>(options.view);
    Screen::Set(m_Window->Width(), m_Window->Height());
  } else {
    // Layout and painting take their size from Screen, so it is set even without a window.
    Screen::Set(options.view.width, options.view.height);
  }
  m_World.hasScene = [](const std::string& name) { return SceneReader::Exists("Scenes/" + name); };
  m_World.openScene = [](const std::string& name, std::vector<Node*>& roots) {
    return SceneReader::Read("Scenes/" + name, roots);
  };
  World::Steps& steps = m_World.GetSteps();
  steps.input.push_back([] { Input::Step(); });
  // The order matters: canvases are fitted to the screen first, layout then works within them, and
  // the scroll views follow.
  steps.layout.push_back([] {
    Canvas::FitAll();
    Layout::Step();
    ScrollView::StepAll();
  });
  steps.draw.push_back([this] {
    // The pause is checked here because an errand keeps the world stepping in the background,
    // where nothing should be painted.
    if (Lockstep::Get().paints && !m_Paused) Paint();
  });
}

App::~App() {
  // The members are destroyed only after this body, so the window still exists while its resources
  // are released.
  if (m_Window) Resources::Clear();  // the GPU's copies go with the window
  SceneReader::Clear();
  Input::Paused().Clear();  // its listeners would outlive what they speak to
  s_App = nullptr;
}
App* App::Get() { return s_App; }

Window& App::NeedWindow() {
  const Vec2 pixels = Screen::Pixels();
  if (!m_Window) m_Window = std::make_unique<Window>(Window::Options{"", int(pixels.x), int(pixels.y), true});
  return *m_Window;
}

void App::Paint() {
  const Vec2 pixels = Screen::Pixels();
  m_Painter.Begin(static_cast<int>(pixels.x), static_cast<int>(pixels.y), Screen::PixelsPerUnit());
  PaintAll(m_Painter);
  m_Painter.End();
}

void App::Step(double seconds) {
  // In lockstep, pending work and transfers are finished before the frame begins, so the frame
  // doesn't depend on how fast they ran.
  if (Lockstep::Get().on) {
    Lockstep::FinishWork();
    Lockstep::FinishTransfers();
    if (Lockstep::Get().frameBegins) Lockstep::Get().frameBegins();
  }
  bool pausing = false;
  if (m_Window) {
    for (RawInput& event : m_Window->Poll()) {
      if (event.kind == RawInput::Quit) m_Quit = true;
      if (event.kind == RawInput::Resumed && m_Paused) {
        m_Paused = false;
        // After 30 seconds away at 60 frames a second, this step is still at most a sixtieth of a
        // second.
        seconds = std::min(seconds, 1.0 / m_Rate);  // the time in the background is no frame time
      }
      // The last such event of a frame decides: a pause followed by a resume in one poll leaves
      // the app running.
      if (event.kind == RawInput::Paused || event.kind == RawInput::Resumed) pausing = event.kind == RawInput::Paused;
      if (event.kind == RawInput::Resized) Screen::Set(m_Window->Width(), m_Window->Height());
      // The event is moved away here, so everything that reads it has to come before.
      Input::Feed(std::move(event));
    }
  }
  if (m_Paused) {
    Notifications::Step(std::time(nullptr));
    // With an errand the whole world goes on; without one, only transfers do.
    s_Errands > 0 ? m_World.Step(seconds) : Http::Step();
    return;
  }
  m_World.Step(seconds);
  m_Paused = pausing;  // one frame more, in which everybody hears of it
  if (!m_Window) return;
  // Acts only when editing starts or ends, not in each frame of typing.
  if (ITextTarget* target = Input::Editing(); (target != nullptr) != m_Typing) {
    m_Typing = target != nullptr;
    if (target) {
      const Rect area = PixelsOf(target->TextNode());
      m_Window->StartTextInput(area.x, area.y, area.width, area.height);
    } else {
      m_Window->StopTextInput();
    }
  }
  // The window appears only once something has been drawn, so that it doesn't open empty.
  if (m_Painter.DrawCalls() > 0) m_Window->Show();
}

void App::Run() {
  using Clock = std::chrono::steady_clock;
  Pace pace;
  auto last = Clock::now();
  while (!m_Quit) {
    // Worked out anew each time round, so a new frame rate counts from the next frame. The cast is
    // needed because the clock counts in whole ticks.
    const auto frame = std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(1.0 / m_Rate));
    const bool isShown = m_Window && !m_Paused && m_Painter.DrawCalls() > 0;
    std::this_thread::sleep_until(pace.Next(Clock::now(), frame, isShown && m_Window->IsPaced(m_Rate)));
    const auto now = Clock::now();
    // The world gets the time that really passed since the last frame, not the nominal length, so
    // a late frame makes a longer step.
    Step(std::chrono::duration<double>(now - last).count());
    last = now;
  }
  // Listeners run after the last frame, while the world and the window still exist.
  m_Quitting();
}

void RegisterEngineTypes() {
  // The text is the name by which scene files find the class, so it must stay the same as in the
  // scenes even if the class is renamed.
  Types::Add<Camera>("Camera");
  Types::Add<Canvas>("Canvas");
  Types::Add<CanvasGroup>("CanvasGroup");
  Types::Add<Mask>("Mask");
  Types::Add<Image>("Image");
  Types::Add<RawImage>("RawImage");
  Types::Add<Text>("Text");
  Types::Add<Button>("Button");
  Types::Add<Toggle>("Toggle");
  Types::Add<ToggleGroup>("ToggleGroup");
  Types::Add<Slider>("Slider");
  Types::Add<ScrollView>("ScrollView");
  Types::Add<InputField>("InputField");
  Types::Add<LayoutElement>("LayoutElement");
  Types::Add<FitContent>("FitContent");
  Types::Add<Row>("Row");
  Types::Add<Column>("Column");
  Types::Add<Grid>("Grid");
  Types::Add<SoundChannel>("SoundChannel");
  Types::Add<Film>("Film");
  RegisterAnimationTypes();
}

}  // namespace Engine
