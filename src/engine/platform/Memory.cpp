#include "engine/platform/Memory.h"

#include <malloc.h>

namespace Engine {

void Memory::SetUp() {
  // Pictures come and go by the megabyte. Else the library would learn to keep their memory.
  ::mallopt(M_MMAP_THRESHOLD, 256 << 10);
  // Without a GPU the driver takes some megabytes for each frame and gives them back. They have to stay at hand: with
  // the line above the library would hand them to the system each time.
  ::mallopt(M_TRIM_THRESHOLD, 16 << 20);
}

void Memory::GiveBack() { ::malloc_trim(0); }

}  // namespace Engine
