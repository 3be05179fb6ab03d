// The least that shows a frame: what the client's start is compared with.
#include <SDL.h>
#include <epoxy/gl.h>

#include <cstdlib>

int main() {
  if (SDL_Init(SDL_INIT_VIDEO) != 0) return 1;
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_Window* window = SDL_CreateWindow("", 0, 0, 960, 540, SDL_WINDOW_OPENGL);
  if (!window || !SDL_GL_CreateContext(window)) return 1;
  glClear(GL_COLOR_BUFFER_BIT);
  glFinish();
  SDL_GL_SwapWindow(window);
  std::_Exit(0);
}
