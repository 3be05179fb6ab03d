/*
 * Numbers the GL contexts and collects textures to delete. `Drop` only adds to a list under the
 * mutex, and ignores textures of a context that is gone; the GL call is left to `FreeDropped`.
 * `Closing` runs that first, while its context still exists, and then sets the number to 0.
 */
#include "engine/draw/Gpu.h"

#include <epoxy/gl.h>

#include <atomic>
#include <mutex>

#include "engine/Lockstep.h"

namespace Engine::Gpu {

static std::atomic<uint32_t> s_Context = 0;
static bool s_IsSeen = true;
static bool s_IsSoftware = false;
static std::mutex s_Mutex;
static std::vector<uint32_t>& Dropped() {
  static auto& dropped = *new std::vector<uint32_t>;  // outlives every texture that others hold to the very end
  return dropped;
}

uint32_t Context() { return s_Context; }

void Opened(bool isSeen) {
  static uint32_t last = 0;
  // Counts from 1, as 0 stands for no context.
  s_Context = ++last;
  s_IsSeen = isSeen;
  const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  s_IsSoftware = name && std::string_view(name).find("pipe") != std::string_view::npos;
  shown = 0;
}

void Closing() {
  FreeDropped();
  s_Context = 0;
}

bool IsSeen() { return s_IsSeen; }

bool IsSoftware() { return s_IsSoftware; }

bool WantsPixels() { return Lockstep::Get().decodes || (s_Context != 0 && Lockstep::Get().paints); }

void Drop(uint32_t texture, uint32_t context) {
  if (!texture || context != s_Context) return;
  std::lock_guard lock(s_Mutex);
  Dropped().push_back(texture);
}

void FreeDropped() {
  std::lock_guard lock(s_Mutex);
  if (Dropped().empty()) return;
  glDeleteTextures(static_cast<int>(Dropped().size()), Dropped().data());
  Dropped().clear();
}

}  // namespace Engine::Gpu
