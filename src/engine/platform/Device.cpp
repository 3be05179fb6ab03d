/*
 * Answers questions about the machine through SDL, uname and files of the Linux system. The
 * clipboard and the opened addresses are also kept in statics, so both work where no window is
 * shown.
 */
#include "engine/platform/Device.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <fstream>

#include "engine/App.h"
#include "engine/Log.h"
#include "engine/draw/Gpu.h"
#include "engine/ui/Screen.h"

namespace Engine {

static std::string s_Clipboard;
static std::vector<std::string> s_Opened;

static bool IsSeen() { return App::Get() && App::Get()->GetWindow() && Gpu::IsSeen(); }

std::string Device::Model() {
  // PCs have the first file, boards with a device tree the second. One that can't be read leaves
  // the text empty, and the next is tried.
  for (const char* file : {"/sys/devices/virtual/dmi/id/product_name", "/proc/device-tree/model"}) {
    std::ifstream stream(file);
    std::string model;
    // Reads up to a zero byte, with which a device tree ends its text; line ends are cut off
    // below.
    std::getline(stream, model, '\0');
    while (!model.empty() && static_cast<unsigned char>(model.back()) <= ' ') model.pop_back();
    if (!model.empty()) return model;
  }
  return "PC";
}

std::string Device::System() {
  utsname name{};
  if (uname(&name) != 0) return SDL_GetPlatform();
  return std::string(name.sysname) + " " + name.release;
}

Rect Device::SafeArea() { return {0, 0, Screen::Pixels().x, Screen::Pixels().y}; }

// SDL gives scancode 0 for an unknown name, which stands for no key.
bool Device::IsKeyDown(const char* name) { return SDL_GetKeyboardState(nullptr)[SDL_GetScancodeFromName(name)]; }

void Device::SetClipboard(const std::string& text) {
  s_Clipboard = text;
  if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_SetClipboardText(text.c_str());
}

std::string Device::GetClipboard() {
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return s_Clipboard;
  char* text = SDL_GetClipboardText();
  // SDL owns the text until SDL_free, so it is copied before.
  std::string copy = text ? text : "";
  SDL_free(text);
  return copy;
}

void Device::OpenAddress(const std::string& address) {
  // Without a colon, npos + 1 is 0: the scheme is empty and fits none of the three.
  const std::string scheme = address.substr(0, address.find(':') + 1);
  const bool isKnown = SDL_strcasecmp(scheme.c_str(), "http:") == 0 || SDL_strcasecmp(scheme.c_str(), "https:") == 0 ||
                       SDL_strcasecmp(scheme.c_str(), "mailto:") == 0;
  // The cast keeps bytes above 127, as in UTF-8, from counting as negative and thus as blanks.
  const bool isPlain =
      std::none_of(address.begin(), address.end(), [](char c) { return static_cast<uint8_t>(c) <= ' '; });
  if (!isKnown || !isPlain) {
    Log::Warning("an address that is neither http, https nor mailto was not opened");
    return;
  }
  s_Opened.push_back(address);
  // Starts the system's program for it directly: no shell reads the address.
  if (IsSeen() && SDL_OpenURL(address.c_str()) != 0)
    Log::Warning(std::string("no address can be opened: ") + SDL_GetError());
}

std::vector<std::string> Device::TakeOpened() { return std::exchange(s_Opened, {}); }

}  // namespace Engine
