#include "engine/draw/Texture.h"

#include <SDL_image.h>
#include <epoxy/gl.h>

#include <atomic>
#include <mutex>

#include "engine/Lockstep.h"
#include "engine/Log.h"
#include "engine/Worker.h"
#include "engine/draw/Gpu.h"
#include "engine/draw/RenderTarget.h"

namespace Engine {

namespace Gpu {
static std::atomic<uint32_t> s_Context = 0;
static bool s_IsSeen = true;
static std::atomic<int> s_Decodings = 0;
static std::mutex s_Mutex;
static std::vector<uint32_t>& Dropped() {
  static auto& dropped = *new std::vector<uint32_t>;  // outlives every texture that others hold to the very end
  return dropped;
}

uint32_t Context() { return s_Context; }
void Opened(bool isSeen) {
  static uint32_t last = 0;
  s_Context = ++last;
  s_IsSeen = isSeen;
}
bool IsSeen() { return s_IsSeen; }
bool WantsPixels() { return Lockstep::Get().decodes || (s_Context != 0 && Lockstep::Get().paints); }
bool IsDecoding() { return s_Decodings > 0; }
void Closing() {
  FreeDropped();
  s_Context = 0;
}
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
}  // namespace Gpu

// Colours are kept multiplied by their alpha. Only so do smooth scaling and half transparent layers come out right: the
// colour of a fully transparent pixel never shows at an edge.
static void MultiplyAlpha(uint8_t* pixel, size_t count) {
  for (uint8_t* end = pixel + count * 4; pixel != end; pixel += 4) {
    const uint32_t a = pixel[3];
    if (a == 255) continue;
    for (int i = 0; i < 3; ++i) {
      const uint32_t v = pixel[i] * a + 128;
      pixel[i] = static_cast<uint8_t>((v + (v >> 8)) >> 8);
    }
  }
}

namespace {
struct Picture {
  int width = 0, height = 0;
  std::vector<uint8_t> pixels;  // empty when the bytes are damaged
  std::string fault;
};

Picture Decode(std::string_view bytes) {
  SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  SDL_Surface* surface = nullptr;
  std::string reason = "neither PNG nor JPEG";
  if (stream) {
    if (IMG_isPNG(stream)) {
      surface = IMG_LoadPNG_RW(stream);
      reason = SDL_GetError();
    } else if (IMG_isJPG(stream)) {
      // The decoder fills up what is missing; without an end mark the file was cut off.
      if (bytes.find("\xFF\xD9") != std::string_view::npos) surface = IMG_LoadJPG_RW(stream);
      reason = surface ? "" : "cut off or damaged";
    }
    SDL_RWclose(stream);
  }
  SDL_Surface* rgba = surface;
  if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32) {
    rgba = SDL_ConvertSurfaceFormat(surface, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(surface);
  }
  if (!rgba) return {.fault = reason};
  const size_t row = static_cast<size_t>(rgba->w) * 4;
  Picture picture{rgba->w, rgba->h, std::vector<uint8_t>(row * rgba->h)};
  for (int y = 0; y < rgba->h; ++y) {
    std::memcpy(picture.pixels.data() + row * y,
                static_cast<uint8_t*>(rgba->pixels) + static_cast<size_t>(rgba->pitch) * y, row);
  }
  SDL_FreeSurface(rgba);
  return picture;
}
}  // namespace

/// Done once, by the background thread or by whoever needs it before that gets to it.
struct Texture::Decoding {
  std::string encoded;
  Picture picture;
  std::once_flag once;
  std::atomic<bool> isUnderWay = false;

  void Run() {
    std::call_once(once, [this] {
      picture = Decode(std::exchange(encoded, {}));
      MultiplyAlpha(picture.pixels.data(), picture.pixels.size() / 4);
    });
    isUnderWay = false;
  }
};

std::shared_ptr<Texture> Texture::FromBytes(std::string_view bytes, std::string name) {
  Picture picture = Decode(bytes);
  if (picture.pixels.empty()) {
    Log::Warning("picture " + name + ": " + picture.fault);  // what comes over the network may be damaged
    return nullptr;
  }
  auto texture = FromPixels(picture.width, picture.height, std::move(picture.pixels));
  texture->m_Name = std::move(name);
  texture->m_Shrinks = true;
  return texture;
}

std::shared_ptr<Texture> Texture::FromContent(std::string bytes, std::string name) {
  // A PNG file begins with its mark and its size, which is all that is needed before the first drawing.
  static constexpr std::string_view kMark("\x89PNG\r\n\x1A\n\0\0\0\rIHDR", 16);
  static constexpr std::string_view kEnd = "IEND\xAE\x42\x60\x82";
  auto number = [&](size_t at) {
    uint32_t value = 0;
    for (size_t i = at; i < at + 4; ++i) value = value << 8 | static_cast<uint8_t>(bytes[i]);
    return value;
  };
  auto isSide = [&](size_t at) { return number(at) > 0 && number(at) <= 8192; };
  if (bytes.size() < 24 || !bytes.starts_with(kMark) || !bytes.ends_with(kEnd) || !isSide(16) || !isSide(20)) {
    return FromBytes(bytes, std::move(name));
  }
  std::shared_ptr<Texture> texture(new Texture);
  texture->m_Width = static_cast<int>(number(16));
  texture->m_Height = static_cast<int>(number(20));
  texture->m_Name = std::move(name);
  texture->m_Shrinks = true;
  texture->m_Decoding = std::make_shared<Decoding>();
  texture->m_Decoding->encoded = std::move(bytes);
  if (Gpu::WantsPixels()) {
    texture->m_Decoding->isUnderWay = true;
    ++Gpu::s_Decodings;
    Detail::AddWork([wanted = std::weak_ptr(texture->m_Decoding)] {
      if (const auto decoding = wanted.lock()) decoding->Run();
      --Gpu::s_Decodings;
    });
  }
  return texture;
}

bool Texture::IsReady() const { return !m_Decoding || !m_Decoding->isUnderWay; }

void Texture::Open() {
  const auto decoding = std::exchange(m_Decoding, nullptr);
  if (!decoding) return;
  decoding->Run();
  if (decoding->picture.pixels.empty()) Log::Error("picture " + m_Name + ": " + decoding->picture.fault);
  m_Pixels = std::move(decoding->picture.pixels);
  m_Pixels.resize(static_cast<size_t>(m_Width) * m_Height * 4);  // a damaged one is seen through
}

std::shared_ptr<Texture> Texture::FromPixels(int width, int height, std::vector<uint8_t> pixels, Format format) {
  std::shared_ptr<Texture> texture(new Texture);
  texture->m_Width = width;
  texture->m_Height = height;
  texture->m_Format = format;
  pixels.resize(static_cast<size_t>(width) * height * texture->PixelSize());
  if (format == Format::Color) MultiplyAlpha(pixels.data(), pixels.size() / 4);
  texture->m_Pixels = std::move(pixels);
  return texture;
}

const std::shared_ptr<Texture>& Texture::White() {
  static const std::shared_ptr<Texture> white = FromPixels(1, 1, {255, 255, 255, 255});
  return white;
}

Texture::~Texture() { Gpu::Drop(m_Id, m_Context); }

void Texture::Update(int x, int y, int width, int height, const uint8_t* pixels) {
  Open();
  if (x < 0 || y < 0 || width <= 0 || height <= 0 || x + width > m_Width || y + height > m_Height || m_Pixels.empty()) {
    return;
  }
  const size_t size = PixelSize();
  for (int row = 0; row < height; ++row) {
    uint8_t* to = m_Pixels.data() + (static_cast<size_t>(y + row) * m_Width + x) * size;
    std::memcpy(to, pixels + static_cast<size_t>(row) * width * size, width * size);
    if (m_Format == Format::Color) MultiplyAlpha(to, width);
  }
  m_Shrinks = false;  // smaller copies would have to be made anew each time
  if (m_Dirty) {
    const int right = std::max(m_DirtyX + m_DirtyWidth, x + width),
              below = std::max(m_DirtyY + m_DirtyHeight, y + height);
    m_DirtyX = std::min(m_DirtyX, x), m_DirtyY = std::min(m_DirtyY, y);
    m_DirtyWidth = right - m_DirtyX, m_DirtyHeight = below - m_DirtyY;
  } else {
    m_DirtyX = x, m_DirtyY = y, m_DirtyWidth = width, m_DirtyHeight = height;
    m_Dirty = true;
  }
}

uint32_t Texture::Use() {
  if (Gpu::Context()) Open();
  const bool isNew = m_Context != Gpu::Context();
  if (isNew) {
    m_Id = 0;
    m_Context = Gpu::Context();
  }
  // A target's picture has no pixels here: it went with its context.
  if (!m_Context || (!m_Id && m_Pixels.empty())) return 0;
  if (!m_Id) glGenTextures(1, &m_Id);
  glBindTexture(GL_TEXTURE_2D, m_Id);
  if (isNew || m_Repeats != m_Repeat) {
    const int wrap = m_Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    m_Repeats = m_Repeat;
  }
  if (!isNew && !m_Dirty) return m_Id;

  const bool alpha = m_Format == Format::Alpha;
  const int format = alpha ? GL_RED : GL_RGBA;
  glPixelStorei(GL_UNPACK_ALIGNMENT, alpha ? 1 : 4);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, m_Shrinks ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
  if (isNew) {
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    if (alpha) {
      for (int channel : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A}) {
        glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
      }
    }
    glTexImage2D(GL_TEXTURE_2D, 0, alpha ? GL_R8 : GL_RGBA8, m_Width, m_Height, 0, format, GL_UNSIGNED_BYTE,
                 m_Pixels.data());
  } else {
    glPixelStorei(GL_UNPACK_ROW_LENGTH, m_Width);
    glTexSubImage2D(GL_TEXTURE_2D, 0, m_DirtyX, m_DirtyY, m_DirtyWidth, m_DirtyHeight, format, GL_UNSIGNED_BYTE,
                    m_Pixels.data() + (static_cast<size_t>(m_DirtyY) * m_Width + m_DirtyX) * PixelSize());
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
  }
  if (m_Shrinks) glGenerateMipmap(GL_TEXTURE_2D);
  m_Dirty = false;
  return m_Id;
}

std::shared_ptr<RenderTarget> RenderTarget::Make(int width, int height) {
  if (!Gpu::Context() || width <= 0 || height <= 0) return nullptr;
  std::shared_ptr<RenderTarget> target(new RenderTarget);
  target->m_Context = Gpu::Context();
  // Uploaded once, so that it begins empty; from then on only the GPU knows its pixels.
  target->m_Picture = Texture::FromPixels(width, height, {});
  const uint32_t id = target->m_Picture->Use();
  target->m_Picture->m_Pixels = {};
  int before = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
  glGenFramebuffers(1, &target->m_Frame);
  glBindFramebuffer(GL_FRAMEBUFFER, target->m_Frame);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, id, 0);
  const bool whole = glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<uint32_t>(before));
  return whole ? target : nullptr;
}

RenderTarget::~RenderTarget() {
  if (m_Frame && m_Context == Gpu::Context()) glDeleteFramebuffers(1, &m_Frame);
}

}  // namespace Engine
