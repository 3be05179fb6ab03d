#include "engine/draw/PictureFile.h"

#include <SDL_image.h>

namespace Engine::PictureFile {

namespace {

/// The highest digit comes first.
size_t Number(std::string_view bytes, size_t at, size_t count) {
  size_t value = 0;
  for (const char digit : bytes.substr(at, count)) value = value << 8 | static_cast<uint8_t>(digit);
  return value;
}

/// A mark, then chunks: the length of the content, a name, the content and a checksum. The first has the size. The
/// decoder reads on for ever when they don't lead to the last one, IEND. It also unpacks texts that nobody asks for, to
/// a thousand times their length.
void ReadPng(std::string_view bytes, Head& head) {
  constexpr size_t kMostPackedText = 64 * 1024;
  if (bytes.size() < 33 || bytes.substr(12, 4) != "IHDR") return;
  head.width = Number(bytes, 16, 4), head.height = Number(bytes, 20, 4);
  size_t packedText = 0;
  for (size_t at = 8; at + 12 <= bytes.size(); at += 12 + Number(bytes, at, 4)) {
    const std::string_view name = bytes.substr(at + 4, 4);
    if (name == "IEND") return head.fault.clear();
    // An iTXt says so after its keyword and a 0.
    const bool isPacked =
        name == "zTXt" || name == "iCCP" || (name == "iTXt" && Number(bytes, bytes.find('\0', at + 8) + 1, 1) != 0);
    if (isPacked) packedText += Number(bytes, at, 4);
    if (packedText > kMostPackedText) return void(head.fault = "too much packed text");
  }
}

/// A mark, then segments: FF, a kind, the length and the content; one kind has the size. The decoder fills up what is
/// missing, so that only the end mark tells whether all came. Each scan (FF DA) goes over the whole picture again.
void ReadJpeg(std::string_view bytes, Head& head) {
  constexpr int kMostScans = 100;
  head.isJpeg = true;
  for (size_t at = 2; at + 9 <= bytes.size() && bytes[at] == '\xFF';) {
    const size_t kind = Number(bytes, at + 1, 1);
    if (kind >= 0xC0 && kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC) {
      head.height = Number(bytes, at + 5, 2), head.width = Number(bytes, at + 7, 2);
      if (bytes.find("\xFF\xD9", at) != bytes.npos) head.fault.clear();
      int scans = 0;
      for (size_t scan = at; (scan = bytes.find("\xFF\xDA", scan + 1)) != bytes.npos;) ++scans;
      if (scans > kMostScans) head.fault = std::to_string(scans) + " scans";
      return;
    }
    at += kind == 0xFF ? 1 : 2 + Number(bytes, at + 2, 2);  // there may be more of the FF
  }
}

}  // namespace

Head ReadHead(std::string_view bytes) {
  constexpr size_t kLongestSide = 8192, kLargestArea = 4096 * 4096;  // 64 MB of pixels
  Head head;
  if (bytes.starts_with("\x89PNG\r\n\x1A\n")) {
    ReadPng(bytes, head);
  } else if (bytes.starts_with("\xFF\xD8\xFF")) {
    ReadJpeg(bytes, head);
  } else {
    head.fault = "neither PNG nor JPEG";
  }
  const auto [shorter, longer] = std::minmax(head.width, head.height);
  if (head.fault.empty() && (shorter == 0 || longer > kLongestSide || shorter * longer > kLargestArea)) {
    head.fault = std::to_string(head.width) + " x " + std::to_string(head.height) + " pixels are no size for it";
  }
  return head;
}

Picture Decode(std::string_view bytes) {
  const Head head = ReadHead(bytes);
  if (!head.fault.empty()) return {.fault = head.fault};
  SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  SDL_Surface* surface = head.isJpeg ? IMG_LoadJPG_RW(stream) : IMG_LoadPNG_RW(stream);
  SDL_RWclose(stream);
  if (!surface) return {.fault = SDL_GetError()};
  SDL_Surface* rgba = surface;
  if (surface->format->format != SDL_PIXELFORMAT_RGBA32) {
    rgba = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(surface);
  }
  if (!rgba) return {.fault = SDL_GetError()};
  const size_t row = static_cast<size_t>(rgba->w) * 4;
  Picture picture{rgba->w, rgba->h, std::vector<uint8_t>(row * rgba->h)};
  for (int y = 0; y < rgba->h; ++y) {
    std::memcpy(picture.pixels.data() + row * y,
                static_cast<uint8_t*>(rgba->pixels) + static_cast<size_t>(rgba->pitch) * y, row);
  }
  SDL_FreeSurface(rgba);
  return picture;
}

}  // namespace Engine::PictureFile
