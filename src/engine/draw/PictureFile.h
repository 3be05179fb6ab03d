#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// PNG and JPEG, also from outside: whatever is in a file, it can't hold up the game or take all memory.
namespace Engine::PictureFile {

/// What the bytes say of themselves, without anything being decoded.
struct Head {
  bool isJpeg = false;
  size_t width = 0, height = 0;
  std::string fault = "cut off or damaged";  // empty when they are worth a decoder's time
};
Head ReadHead(std::string_view bytes);

struct Picture {
  int width = 0, height = 0;
  std::vector<uint8_t> pixels;  // four bytes each, rows from the top; empty when the bytes are damaged
  std::string fault;
};
Picture Decode(std::string_view bytes);

}  // namespace Engine::PictureFile
