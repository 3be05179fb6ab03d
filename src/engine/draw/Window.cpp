/*
 * Opens an SDL window with an OpenGL ES 3 context, turns SDL's events into engine input, and shows
 * or reads back frames. Poll sends what it gets from SDL through Impl, whose methods append to one
 * queue that is handed over whole at the end. Positions leave here in drawable pixels with y up
 * from the lower edge, while SDL counts y down, in window units or fractions. Poll also renews the
 * drawable size, on which Show, Pixels and StartTextInput rely. Where frames are to be read back
 * from a display, Show copies each one before the swap and Pixels reads that copy.
 */
#include "engine/draw/Window.h"

#include <SDL.h>
#include <SDL_image.h>
#include <epoxy/gl.h>

#include "engine/Log.h"
#include "engine/Resources.h"
#include "engine/draw/Gpu.h"
#include "engine/draw/Painter.h"
#include "engine/draw/RenderTarget.h"

namespace Engine {

struct Window::Impl {
  // Stands for the mouse among the finger ids, so that it takes the same way through Touch as a
  // finger.
  static constexpr SDL_FingerID kMouse = std::numeric_limits<SDL_FingerID>::min();

  SDL_Window* window = nullptr;
  SDL_GLContext context = nullptr;
  std::shared_ptr<RenderTarget> shown;  // a copy of the last frame: on a display it can't be read back any more
  bool offscreen = false;
  bool isRead = false;
  bool waits = false;  // for the display, with each frame
  bool composing = false;
  bool paused = false;
  struct Finger {
    std::optional<SDL_FingerID> id;  // none: its number is free
    float x = 0, y = 0;
  };
  // The index is the finger's number in the events. Entries are emptied but not erased, so the
  // numbers of other fingers stay the same while they are down.
  std::vector<Finger> fingers;
  std::vector<RawInput> events;

  // The order matters: the render target goes while its context still exists, and the context
  // before its window.
  ~Impl() {
    shown.reset();
    if (context) {
      Gpu::Closing();
      SDL_GL_DeleteContext(context);
    }
    if (window) SDL_DestroyWindow(window);
  }

  // Gives each SDL id a small number for as long as it is down. Fingers A and B get 0 and 1; when
  // A is lifted its entry becomes free, and a finger C that follows gets 0 while B keeps 1.
  void Touch(RawInput::Kind kind, SDL_FingerID id, float x, float y) {
    auto find = [&](std::optional<SDL_FingerID> wanted) {
      return std::find_if(fingers.begin(), fingers.end(), [&](const Finger& f) { return f.id == wanted; });
    };
    auto finger = find(id);
    if (finger == fingers.end() && kind == RawInput::Down) {
      finger = find(std::nullopt);
      // Inserting may move the whole vector, so the iterator has to be taken anew from the result.
      if (finger == fingers.end()) finger = fingers.insert(finger, Finger());
      finger->id = id;
    }
    // A mouse also moves while no button is down: the wheel acts where it points to.
    const bool down = finger != fingers.end();
    // Drops what belongs to no known touch, such as the Up that follows after CancelTouches has
    // freed the entry.
    if (!down && (kind != RawInput::Move || id != kMouse)) return;
    const int number = down ? static_cast<int>(finger - fingers.begin()) : 0;
    // Moves of one finger in direct succession shrink to the latest: Down, Move, Move, Up becomes
    // Down, Move, Up. Only the last event is looked at, so the order among different events stays
    // as it was.
    if (kind == RawInput::Move && !events.empty() && events.back().kind == kind && events.back().finger == number) {
      events.pop_back();
    }
    events.push_back({kind, number, x, y, {}});
    if (!down) return;
    finger->x = x, finger->y = y;
    if (kind == RawInput::Up) finger->id.reset();
  }

  // Ends every touch that is down at its last known place. The ids are forgotten, so later moves
  // and lifts of these fingers have no effect.
  void CancelTouches() {
    for (size_t i = 0; i < fingers.size(); ++i) {
      if (!fingers[i].id) continue;
      events.push_back({RawInput::Cancel, static_cast<int>(i), fingers[i].x, fingers[i].y, {}});
      fingers[i].id.reset();
    }
  }

  void Pause(bool on) {
    // Several SDL events can tell of the same change, such as minimized and hidden; only the first
    // one gets through.
    if (paused == on) return;
    paused = on;
    // The cancels enter the queue before Paused, so no touch is still open when the pause is read.
    if (on) CancelTouches();
    events.push_back({on ? RawInput::Paused : RawInput::Resumed});
  }

  void Key(const SDL_KeyboardEvent& event) {
    if (composing) return;  // the input method's own
    const SDL_Keycode key = event.keysym.sym;
    if (key == SDLK_ESCAPE || key == SDLK_AC_BACK) {
      // Holding the key down gives one Back, whereas the keys below repeat.
      if (!event.repeat) events.push_back({RawInput::Back});
      return;
    }
    static constexpr std::pair<SDL_Keycode, const char*> kKeys[] = {{SDLK_BACKSPACE, "Backspace"},
                                                                    {SDLK_DELETE, "Delete"},
                                                                    {SDLK_LEFT, "Left"},
                                                                    {SDLK_RIGHT, "Right"},
                                                                    {SDLK_HOME, "Home"},
                                                                    {SDLK_END, "End"},
                                                                    {SDLK_RETURN, "Return"},
                                                                    {SDLK_KP_ENTER, "Return"},
                                                                    {SDLK_TAB, "Tab"},
                                                                    {SDLK_UP, "Up"},
                                                                    {SDLK_DOWN, "Down"}};
    static constexpr std::pair<SDL_Keycode, const char*> kWithControl[] = {
        {SDLK_v, "Paste"}, {SDLK_c, "Copy"}, {SDLK_x, "Cut"}, {SDLK_a, "SelectAll"}};
    // KMOD_GUI is the Command key on a Mac. While either is held only the second table counts, so
    // Control with Left sends nothing.
    const bool control = event.keysym.mod & (KMOD_CTRL | KMOD_GUI);
    auto send = [&](const auto& keys) {
      for (const auto& [code, name] : keys) {
        if (code == key) events.push_back({RawInput::Key, 0, 0, 0, name});
      }
    };
    if (control)
      send(kWithControl);
    else
      send(kKeys);
  }

  // An empty text ends the composition and is passed on too; from then on Key takes keys again.
  void Composition(const char* text) {
    composing = *text != 0;
    events.push_back({RawInput::Composition, 0, 0, 0, text});
  }
};

/// The program's icon is a picture of its content.
static void SetIcon(SDL_Window* window) {
  std::string file;
  if (!Resources::Read("Sprites/Icon.png", file)) return;
  // SDL reads straight from the string's memory, which therefore has to live until the picture is
  // decoded. The 1 has the stream closed in any case.
  SDL_Surface* icon = IMG_Load_RW(SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), 1);
  if (icon) SDL_SetWindowIcon(window, icon);
  SDL_FreeSurface(icon);
}

/// Moves the window with its frame into what panels leave of the display, and makes it smaller where it has to be: its
/// close button must not lie outside.
static void FitDisplay(SDL_Window* window) {
  SDL_PumpEvents();  // the desktop tells of the frame when it shows the window
  SDL_Rect room;
  int width = 0, height = 0, top = 0, left = 0, bottom = 0, right = 0;
  if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &room) != 0) return;
  SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
  SDL_GetWindowSize(window, &width, &height);
  // From here on this is the room for the content without the frame. With 1920 x 1040 usable and a
  // title bar of 30, 1920 x 1010 remain; a window of 1280 x 720 then goes to x 320 and y 30 + 145
  // = 175.
  room = {room.x + left, room.y + top, room.w - left - right, room.h - top - bottom};
  width = std::min(width, room.w), height = std::min(height, room.h);
  SDL_SetWindowSize(window, width, height);
  SDL_SetWindowPosition(window, room.x + (room.w - width) / 2, room.y + (room.h - height) / 2);
}

// Throws with SDL's own message when a step fails; what Impl holds by then is released by its
// destructor. Hints come before the video system starts, and the GL attributes before the window
// is made, since they are read there.
Window::Window(const Options& options) : m_Impl(std::make_unique<Impl>()) {
  auto fail = [](const std::string& what) { throw std::runtime_error(what + ": " + SDL_GetError()); };
  if (options.offscreen) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a touch is a touch, and not a mouse as well
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) fail("no display");
  const char* driver = SDL_GetCurrentVideoDriver();
  m_Impl->offscreen = driver && std::string_view(driver) == "offscreen";
  const char* wanted = SDL_GetHint(SDL_HINT_VIDEODRIVER);
  // Offscreen is accepted only when the hint, or the environment variable behind it, names exactly
  // this driver.
  if (m_Impl->offscreen && !(wanted && std::string_view(wanted) == driver)) {
    // Else the game would run where nobody sees it.
    throw std::runtime_error("there is no display");
  }
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
  // Display and driver stay open to the program's end: a second window then comes at once.
  static const bool loaded = SDL_GL_LoadLibrary(nullptr) == 0;
  if (!loaded) fail("no OpenGL");
  m_Impl->window =
      SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.width,
                       options.height, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!m_Impl->window) fail("no window");
  constexpr int kLeastWidth = 640, kLeastHeight = 360;  // below that the small texts can't be read
  // A window asked for smaller than this keeps its own size as the minimum: a width of 400 gives
  // 400, not 640.
  SDL_SetWindowMinimumSize(m_Impl->window, std::min(kLeastWidth, options.width),
                           std::min(kLeastHeight, options.height));
  if (!m_Impl->offscreen) FitDisplay(m_Impl->window);
  SetIcon(m_Impl->window);
  m_Impl->context = SDL_GL_CreateContext(m_Impl->window);
  if (!m_Impl->context) fail("no OpenGL ES 3");
  m_Impl->isRead = options.isRead;
  // True only if the driver accepted the swap interval on a real display; IsPaced builds on it.
  m_Impl->waits = SDL_GL_SetSwapInterval(m_Impl->offscreen ? 0 : 1) == 0 && !m_Impl->offscreen;
  SDL_StopTextInput();  // desktops begin with it
  SDL_GL_GetDrawableSize(m_Impl->window, &m_Width, &m_Height);
  Gpu::Opened(!m_Impl->offscreen);
}

Window::~Window() = default;

// Empties SDL's queue and returns what has gathered since the last call. A change of size comes
// last.
std::vector<RawInput> Window::Poll() {
  Impl& impl = *m_Impl;
  SDL_Event event;
  int width = 0, height = 0;
  while (SDL_PollEvent(&event)) {
    SDL_GetWindowSize(impl.window, &width, &height);
    // The middle of the pixel that the mouse points to: always inside of the window.
    auto mouse = [&](RawInput::Kind kind, int x, int y) {
      // Scales window units to drawable pixels and turns y round. In a window of 800 x 600 with
      // 1600 x 1200 pixels, the lowest row, y 599, becomes 1200 - 599.5 * 2 = 1.
      impl.Touch(kind, Impl::kMouse,
                 (static_cast<float>(x) + 0.5f) * static_cast<float>(m_Width) / static_cast<float>(width),
                 static_cast<float>(m_Height) -
                     (static_cast<float>(y) + 0.5f) * static_cast<float>(m_Height) / static_cast<float>(height));
    };
    auto touch = [&](RawInput::Kind kind) {
      const SDL_TouchFingerEvent& f = event.tfinger;
      // SDL gives fingers as fractions of the window, 0 to 1 from the top left.
      impl.Touch(kind, f.fingerId, f.x * static_cast<float>(m_Width), (1 - f.y) * static_cast<float>(m_Height));
    };
    switch (event.type) {
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        if (event.button.button != SDL_BUTTON_LEFT) break;
        mouse(event.type == SDL_MOUSEBUTTONDOWN ? RawInput::Down : RawInput::Up, event.button.x, event.button.y);
        break;
      case SDL_MOUSEMOTION:
        mouse(RawInput::Move, event.motion.x, event.motion.y);
        break;
      case SDL_MOUSEWHEEL:
        // The two numbers are the distance scrolled, not a place; the place is known from the
        // mouse's last Move.
        impl.events.push_back({RawInput::Wheel, 0, event.wheel.preciseX, event.wheel.preciseY, {}});
        break;
      case SDL_FINGERDOWN:
        touch(RawInput::Down);
        break;
      case SDL_FINGERMOTION:
        touch(RawInput::Move);
        break;
      case SDL_FINGERUP:
        touch(RawInput::Up);
        break;
      case SDL_KEYDOWN:
        impl.Key(event.key);
        break;
      case SDL_TEXTINPUT:
        // The finished text replaces the unfinished one, so that is cleared first.
        if (impl.composing) impl.Composition("");
        impl.events.push_back({RawInput::Text, 0, 0, 0, event.text.text});
        break;
      case SDL_TEXTEDITING:
        impl.Composition(event.edit.text);
        break;
      case SDL_TEXTEDITING_EXT:
        impl.Composition(event.editExt.text ? event.editExt.text : "");
        // SDL allocates this text and leaves it to the receiver to free, which must wait until
        // Composition has read it.
        SDL_free(event.editExt.text);
        break;
      case SDL_WINDOWEVENT:
        Gpu::shown = 0;  // uncovered, resized, on another display ...
        switch (event.window.event) {
          case SDL_WINDOWEVENT_FOCUS_LOST:
            // The lift may go to another window, so touches end here. The game isn't paused, as
            // the window may still be in view.
            impl.CancelTouches();
            break;
          case SDL_WINDOWEVENT_MINIMIZED:
          case SDL_WINDOWEVENT_HIDDEN:
            impl.Pause(true);
            break;
          case SDL_WINDOWEVENT_RESTORED:
          case SDL_WINDOWEVENT_SHOWN:
          case SDL_WINDOWEVENT_FOCUS_GAINED:
            impl.Pause(false);
            break;
          default:
            break;
        }
        break;
      case SDL_APP_WILLENTERBACKGROUND:
        impl.Pause(true);
        break;
      case SDL_APP_DIDENTERFOREGROUND:
        impl.Pause(false);
        break;
      case SDL_QUIT:
        impl.events.push_back({RawInput::Quit});
        break;
      default:
        break;
    }
  }
  // Compared once after the loop, so many resize steps within one call give a single Resized, with
  // the new size in x and y.
  SDL_GL_GetDrawableSize(impl.window, &width, &height);
  if (width != m_Width || height != m_Height) {
    m_Width = width, m_Height = height;
    impl.events.push_back({RawInput::Resized, 0, static_cast<float>(width), static_cast<float>(height), {}});
  }
  return std::exchange(impl.events, {});
}

void Window::Show() {
  Impl& impl = *m_Impl;
  // Without a swap the frame stays in the default framebuffer, where Pixels finds it.
  if (impl.offscreen) return;
  if (impl.isRead && (!impl.shown || impl.shown->Width() != m_Width || impl.shown->Height() != m_Height)) {
    impl.shown = RenderTarget::Make(m_Width, m_Height);
  }
  if (impl.shown) {
    // The scissor would also cut the blit, and leave parts of an older frame in the copy.
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, impl.shown->m_Frame);
    glBlitFramebuffer(0, 0, m_Width, m_Height, 0, 0, m_Width, m_Height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
  }
  SDL_GL_SwapWindow(impl.window);
}

// Whether the swap alone holds frames to about this rate. For 60, displays of 60 or 61 pass and
// one of 144 doesn't; an unknown rate passes too.
bool Window::IsPaced(int rate) const {
  SDL_DisplayMode mode;
  if (!m_Impl->waits || SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(m_Impl->window), &mode) != 0) return false;
  return mode.refresh_rate <= rate + 1;  // whole numbers: 59.94 may be either; 0 is unknown
}

// The last frame as RGBA, four bytes for each pixel, rows from the top.
std::vector<uint8_t> Window::Pixels() {
  if (Gpu::waiting) Gpu::waiting->Finish();
  const size_t row = static_cast<size_t>(m_Width) * 4;
  std::vector<uint8_t> pixels(row * m_Height);
  // After a change of size the copy no longer fits until the next Show; the default framebuffer is
  // read instead.
  const bool copy = m_Impl->shown && m_Impl->shown->Width() == m_Width && m_Impl->shown->Height() == m_Height;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, copy ? m_Impl->shown->m_Frame : 0);
  glPixelStorei(GL_PACK_ALIGNMENT, 4);
  glReadPixels(0, 0, m_Width, m_Height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
  // OpenGL delivers the lowest row first, so rows are swapped from the outside in. Of five, 0 and
  // 4 change places, then 1 and 3, and 2 stays.
  for (int low = m_Height - 1, high = 0; high < low; ++high, --low) {
    std::swap_ranges(pixels.begin() + row * high, pixels.begin() + row * (high + 1), pixels.begin() + row * low);
  }
  // The frame's alpha is left over from blending; without this a saved picture could have
  // see-through places.
  for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
  return pixels;
}

bool Window::Screenshot(const std::string& file) {
  std::vector<uint8_t> pixels = Pixels();
  // The surface only borrows the pixels, so the vector has to outlive it.
  SDL_Surface* surface =
      SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), m_Width, m_Height, 32, m_Width * 4, SDL_PIXELFORMAT_RGBA32);
  const bool written = surface && IMG_SavePNG(surface, file.c_str()) == 0;
  if (!written) Log::Error("picture " + file + ": " + SDL_GetError());
  SDL_FreeSurface(surface);
  return written;
}

// Takes the text field in drawable pixels from the lower left and tells SDL in window units from
// the top. With 1600 x 1200 pixels in a window 800 wide the scale is 0.5; a field at y 100, 40
// high, has its top at (1200 - 100 - 40) * 0.5 = 530.
void Window::StartTextInput(float x, float y, float width, float height) {
  int across = 0, down = 0;
  SDL_GetWindowSize(m_Impl->window, &across, &down);
  const float scale = static_cast<float>(across) / static_cast<float>(std::max(1, m_Width));
  const SDL_Rect area{static_cast<int>(x * scale),
                      static_cast<int>((static_cast<float>(m_Height) - y - height) * scale),
                      static_cast<int>(width * scale), static_cast<int>(height * scale)};
  SDL_StartTextInput();
  SDL_SetTextInputRect(&area);
}

void Window::StopTextInput() {
  SDL_StopTextInput();
  // Input may stop in the middle of a composition; if this stayed set, Key would go on ignoring
  // every key.
  m_Impl->composing = false;
}

}  // namespace Engine
