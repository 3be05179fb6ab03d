#pragma once
#include <cstdint>

namespace Engine {
class Painter;
}

namespace Engine::Gpu {

/// The context that is open now; 0 when there is none. What was uploaded belongs to the context of that time.
uint32_t Context();
/// The window tells when its context has opened and before it closes.
void Opened(bool isSeen);
void Closing();
/// Nobody sees an offscreen window: a frame is drawn there only when its pixels are asked for. Scripts and tests take
/// thousands of frames for each picture that they look at.
bool IsSeen();
/// The processor draws.
bool IsSoftware();
/// Frames are drawn, so that pictures are worth decoding ahead.
bool WantsPixels();
/// The background thread has such pictures left.
bool IsDecoding();
/// Has a frame that wasn't drawn, since `IsSeen` is false.
inline Painter* waiting = nullptr;
/// The painter's number for the picture in the window; 0 when that may be lost.
inline size_t shown = 0;
/// Another scene opens: pictures of files that haven't been drawn for some scenes give their pixels back, here and on
/// the GPU. They are decoded anew when somebody asks whether they are ready, or when they are drawn: in a window they
/// then come some frames late, so that none has to wait.
void RestUnseen();
/// A texture that nobody needs any more. May come from any thread, and after the context is gone.
void Drop(uint32_t texture, uint32_t context);
/// Frees what was dropped. On the drawing thread.
void FreeDropped();

}  // namespace Engine::Gpu
