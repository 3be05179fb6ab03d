#include "engine/draw/Texture.h"

#include <epoxy/gl.h>

#include <atomic>
#include <chrono>
#include <mutex>
#include <set>

#include "engine/Log.h"
#include "engine/Worker.h"
#include "engine/draw/Gpu.h"
#include "engine/draw/PictureFile.h"

namespace Engine {

// Colours are kept multiplied by their alpha. Only so do smooth scaling and half transparent layers come out right: the
// colour of a fully transparent pixel never shows at an edge. True when nothing shows through any of them.
static bool MultiplyAlpha(uint8_t* pixel, size_t count) {
  bool isOpaque = true;
  for (uint8_t* end = pixel + count * 4; pixel != end; pixel += 4) {
    const uint32_t a = pixel[3];
    if (a == 255) continue;
    isOpaque = false;
    for (int i = 0; i < 3; ++i) {
      const uint32_t v = pixel[i] * a + 128;
      pixel[i] = static_cast<uint8_t>((v + (v >> 8)) >> 8);
    }
  }
  return isOpaque;
}

/// Adds the picture's smaller copies, each half as wide and high as the one before, down to a single pixel: the means
/// of four neighbours. The driver could make them too, but a frame would wait for it.
static void AddSmaller(std::vector<uint8_t>& pixels, int width, int height) {
  pixels.reserve(pixels.size() / 3 * 4 + static_cast<size_t>(width + height) * 4);  // no more than they need
  for (size_t from = 0; !pixels.empty() && (width > 1 || height > 1);) {
    const size_t row = static_cast<size_t>(width) * 4, right = width > 1 ? 4 : 0, below = height > 1 ? row : 0;
    width = std::max(1, width / 2), height = std::max(1, height / 2);
    const size_t to = pixels.size();
    pixels.resize(to + static_cast<size_t>(width) * height * 4);
    uint8_t* mean = pixels.data() + to;
    for (int y = 0; y < height; ++y) {
      const uint8_t* pixel = pixels.data() + from + row * 2 * y;
      for (int x = 0; x < width; ++x, pixel += 8) {
        for (int i = 0; i < 4; ++i) {
          const int sum = pixel[i] + pixel[i + right] + pixel[i + below] + pixel[i + right + below];
          *mean++ = static_cast<uint8_t>((sum + 2) / 4);
        }
      }
    }
    from = to;
  }
}

namespace {

/// From a file to its pixels, once: by the background thread, or by whoever needs them before that gets to it.
struct Decoder {
  explicit Decoder(std::shared_ptr<const std::string> bytes) : file(std::move(bytes)) {}
  void Run() {
    std::call_once(once, [this] {
      picture = PictureFile::Decode(*file);
      isOpaque = MultiplyAlpha(picture.pixels.data(), picture.pixels.size() / 4);
      AddSmaller(picture.pixels, picture.width, picture.height);
    });
    isUnderWay = false;
  }

  const std::shared_ptr<const std::string> file;
  const std::chrono::steady_clock::time_point since = std::chrono::steady_clock::now();
  PictureFile::Picture picture;
  bool isOpaque = false;
  std::once_flag once;
  std::atomic<bool> isUnderWay = false;
};

/// A picture of a file that has its pixels, or is about to.
struct Awake {
  virtual void Rest() = 0;
  uint64_t shown = 0;  // the latest scene in which it was drawn or asked for
};
uint64_t s_Scene = 0;
std::atomic<int> s_Decodings = 0;
std::set<Awake*>& AllAwake() {
  static auto& all = *new std::set<Awake*>;  // outlives every texture
  return all;
}

}  // namespace

bool Gpu::IsDecoding() { return s_Decodings > 0; }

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
    ++s_Decodings;
    Detail::AddWork([wanted = std::weak_ptr(decoder)] {
      if (const auto still = wanted.lock()) still->Run();
      --s_Decodings;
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
    texture.m_IsOpaque = false;  // until it is back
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
  PictureFile::Picture picture = PictureFile::Decode(bytes);
  if (picture.pixels.empty()) {
    Log::Warning("picture " + name + ": " + picture.fault);  // what comes over the network may be damaged
    return nullptr;
  }
  auto texture = FromPixels(picture.width, picture.height, std::move(picture.pixels));
  AddSmaller(texture->m_Pixels, texture->m_Width, texture->m_Height);
  texture->m_Name = std::move(name);
  texture->m_Shrinks = texture->m_IsFixed = true;
  return texture;
}

Task<std::shared_ptr<Texture>> Texture::Load(std::string bytes, std::string name) {
  return OnWorker([bytes = std::move(bytes), name = std::move(name)] { return FromBytes(bytes, name); });
}

std::shared_ptr<Texture> Texture::FromContent(std::string bytes, std::string name) {
  const PictureFile::Head head = PictureFile::ReadHead(bytes);  // all that is needed before the first drawing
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
  const bool isWhole = !m_Pixels.empty() && decoder->picture.width == m_Width && decoder->picture.height == m_Height;
  m_IsOpaque = decoder->isOpaque && isWhole;
  if (!isWhole) m_Pixels.assign(static_cast<size_t>(m_Width) * m_Height * 8, 0);  // seen through, as are its copies
}

std::shared_ptr<Texture> Texture::FromPixels(int width, int height, std::vector<uint8_t> pixels, Format format) {
  std::shared_ptr<Texture> texture(new Texture);
  texture->m_Width = width;
  texture->m_Height = height;
  texture->m_Format = format;
  pixels.resize(static_cast<size_t>(width) * height * texture->PixelSize());
  if (format == Format::Color) texture->m_IsOpaque = MultiplyAlpha(pixels.data(), pixels.size() / 4);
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
    if (m_Format == Format::Color && !MultiplyAlpha(to, static_cast<size_t>(width))) m_IsOpaque = false;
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

bool Texture::IsUploaded() const { return m_Context == Gpu::Context() && !m_Dirty && m_Repeats == m_Repeat; }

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
  // To mix two smaller copies takes the processor a quarter of a picture's time, and is hardly seen.
  const int shrunk = Gpu::IsSoftware() ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, m_Shrinks ? shrunk : GL_LINEAR);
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
  const uint8_t* copy = m_Pixels.data();
  for (int level = 1, w = m_Width, h = m_Height; m_Shrinks && (w > 1 || h > 1); ++level) {
    copy += static_cast<size_t>(w) * h * 4;
    w = std::max(1, w / 2), h = std::max(1, h / 2);
    glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, w, h, 0, GL_RGBA, GL_UNSIGNED_BYTE, copy);
  }
  m_Dirty = false;
  if (m_IsFixed) m_Pixels = std::vector<uint8_t>();
  return m_Id;
}

}  // namespace Engine
