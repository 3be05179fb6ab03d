#include "engine/draw/Texture.h"

#include <SDL_image.h>
#include <epoxy/gl.h>

#include <atomic>
#include <chrono>
#include <mutex>
#include <set>

#include "engine/Lockstep.h"
#include "engine/Log.h"
#include "engine/Worker.h"
#include "engine/draw/Gpu.h"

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

/// What the bytes say of themselves, without anything being decoded.
struct Head {
  bool isJpeg = false;
  size_t width = 0, height = 0;
  std::string fault = "cut off or damaged";  // empty when they are worth a decoder's time
};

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
    if (name == "zTXt" || name == "iTXt" || name == "iCCP") packedText += Number(bytes, at, 4);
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

struct Picture {
  int width = 0, height = 0;
  std::vector<uint8_t> pixels;  // empty when the bytes are damaged
  std::string fault;
};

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
}  // namespace

namespace {

/// From a file to its pixels, once: by the background thread, or by whoever needs them before that gets to it.
struct Decoder {
  explicit Decoder(std::shared_ptr<const std::string> bytes) : file(std::move(bytes)) {}
  void Run() {
    std::call_once(once, [this] {
      picture = Decode(*file);
      MultiplyAlpha(picture.pixels.data(), picture.pixels.size() / 4);
    });
    isUnderWay = false;
  }

  const std::shared_ptr<const std::string> file;
  const std::chrono::steady_clock::time_point since = std::chrono::steady_clock::now();
  Picture picture;
  std::once_flag once;
  std::atomic<bool> isUnderWay = false;
};

/// A picture of a file that has its pixels, or is about to.
struct Awake {
  virtual void Rest() = 0;
  uint64_t shown = 0;  // the latest scene in which it was drawn or asked for
};
uint64_t s_Scene = 0;
std::set<Awake*>& AllAwake() {
  static auto& all = *new std::set<Awake*>;  // outlives every texture
  return all;
}

}  // namespace

void Gpu::RestUnseen() {
  constexpr uint64_t kScenes = 4;
  ++s_Scene;
  for (Awake* picture : std::vector(AllAwake().begin(), AllAwake().end())) {
    if (picture->shown + kScenes < s_Scene) picture->Rest();
  }
}

/// The file of a texture, whose pixels come and go.
struct Texture::Decoding final : Awake {
  Decoding(Texture& owner, std::string bytes)
      : texture(owner), file(std::make_shared<const std::string>(std::move(bytes))) {}
  ~Decoding() { AllAwake().erase(this); }

  void Wake() {
    shown = s_Scene;
    AllAwake().insert(this);
    if (!isOpen && !decoder) decoder = std::make_shared<Decoder>(file);
  }
  /// Wakes it in the background, where anything is painted at all.
  void Begin() {
    shown = s_Scene;
    if (isOpen || decoder || !Gpu::WantsPixels()) return;
    Wake();
    decoder->isUnderWay = true;
    ++Gpu::s_Decodings;
    Detail::AddWork([wanted = std::weak_ptr(decoder)] {
      if (const auto still = wanted.lock()) still->Run();
      --Gpu::s_Decodings;
    });
  }
  /// Back from its rest it comes some frames late, and none of them waits, unless a slow disk holds up the background
  /// thread. One that nobody sees has to be whole.
  bool IsLate() {
    constexpr std::chrono::milliseconds kLongest(300);
    if (!hasRested || isOpen || (Gpu::Context() && !Gpu::IsSeen())) return false;
    Begin();
    return decoder && decoder->isUnderWay && std::chrono::steady_clock::now() - decoder->since < kLongest;
  }
  void Rest() override {
    if (decoder && decoder->isUnderWay) return;
    hasRested = true;
    decoder = nullptr;
    isOpen = false;
    texture.m_Pixels = std::vector<uint8_t>();
    Gpu::Drop(std::exchange(texture.m_Id, 0), std::exchange(texture.m_Context, 0));
    AllAwake().erase(this);
  }

  Texture& texture;
  const std::shared_ptr<const std::string> file;
  std::shared_ptr<Decoder> decoder;
  bool isOpen = false;  // the texture has the pixels, or the GPU
  bool hasRested = false;
};

std::shared_ptr<Texture> Texture::FromBytes(std::string_view bytes, std::string name) {
  Picture picture = Decode(bytes);
  if (picture.pixels.empty()) {
    Log::Warning("picture " + name + ": " + picture.fault);  // what comes over the network may be damaged
    return nullptr;
  }
  auto texture = FromPixels(picture.width, picture.height, std::move(picture.pixels));
  texture->m_Name = std::move(name);
  texture->m_Shrinks = texture->m_IsFixed = true;
  return texture;
}

Task<std::shared_ptr<Texture>> Texture::Load(std::string bytes, std::string name) {
  return OnWorker([bytes = std::move(bytes), name = std::move(name)] { return FromBytes(bytes, name); });
}

std::shared_ptr<Texture> Texture::FromContent(std::string bytes, std::string name) {
  const Head head = ReadHead(bytes);  // all that is needed before the first drawing
  if (!head.fault.empty()) {
    Log::Warning("picture " + name + ": " + head.fault);
    return nullptr;
  }
  std::shared_ptr<Texture> texture(new Texture);
  texture->m_Width = static_cast<int>(head.width);
  texture->m_Height = static_cast<int>(head.height);
  texture->m_Name = std::move(name);
  texture->m_Shrinks = texture->m_IsFixed = true;
  texture->m_Decoding = std::make_shared<Decoding>(*texture, std::move(bytes));
  texture->m_Decoding->Begin();
  return texture;
}

bool Texture::IsReady() const {
  if (!m_Decoding) return true;
  m_Decoding->Begin();
  return !m_Decoding->decoder || !m_Decoding->decoder->isUnderWay;
}

void Texture::Open() {
  if (!m_Decoding || m_Decoding->IsLate()) return;
  m_Decoding->Wake();
  if (std::exchange(m_Decoding->isOpen, true)) return;
  const auto decoder = std::exchange(m_Decoding->decoder, nullptr);
  decoder->Run();
  if (decoder->picture.pixels.empty()) Log::Error("picture " + m_Name + ": " + decoder->picture.fault);
  m_Pixels = std::move(decoder->picture.pixels);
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
  if (Gpu::Context() && m_Decoding && !m_Decoding->isOpen) {
    static const std::shared_ptr<Texture> clear = FromPixels(1, 1, {0, 0, 0, 0});
    return clear->Use();
  }
  const bool isNew = m_Context != Gpu::Context();
  if (isNew) {
    m_Id = 0;
    m_Context = Gpu::Context();
  }
  // A target's picture and one of a file have no pixels here any more: they went with their context.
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
  if (m_IsFixed) m_Pixels = std::vector<uint8_t>();
  return m_Id;
}

}  // namespace Engine
