/*
 * Collects triangles on the processor and turns them into GL calls as late as possible. A change
 * of view, look or clip just sets `m_Turned`; the next `Add` records a Way for it, and a Run where
 * Way or texture differs from the last. `Flush` lets `Gather` join neighbouring runs into calls,
 * `Draw` issue them and `Forget` empty the lists. `End` first removes what is hidden, then skips
 * the drawing of a window that would look the same, or leaves the frame of an unseen one to
 * `Finish`.
 */
#include "engine/draw/Painter.h"

#include <epoxy/gl.h>

#include "engine/Log.h"
#include "engine/draw/Font.h"
#include "engine/draw/Gpu.h"
#include "engine/draw/RenderTarget.h"

namespace Engine {

namespace {

constexpr int kTextures = 8;
constexpr int kPlain = kTextures;  // the slot of plain colours, which need no texture

// Depth is order of drawing: z only serves the perspective, and nothing is cut off in front or far away.
const char* const kVertexShader = R"(#version 300 es
uniform mat4 view;
uniform float upright;
uniform float solid;
in vec3 position;
in vec2 place;
in vec4 color;
in uint slot;
out highp vec2 texturePlace;
out mediump vec4 shade;
flat out uint textureSlot;
void main() {
  vec4 at = view * vec4(position, 1.0);
  gl_Position = vec4(at.x, at.y * upright, 0.0, at.w);
  texturePlace = place;
  shade = vec4(color.rgb * color.a, color.a * solid);
  textureSlot = slot;
}
)";

// Begins with the bare shade, which the `if` with the vertex's slot replaces. The slot kPlain, 8,
// equals none of the numbers 0 to 7, so plain colours stay as they are.
std::string FragmentShader(int textures) {
  std::string text =
      "#version 300 es\n"
      "precision mediump float;\n"
      "in highp vec2 texturePlace;\n"
      "in vec4 shade;\n"
      "flat in uint textureSlot;\n"
      "out vec4 result;\n";
  for (int i = 0; i < textures; ++i) text += "uniform sampler2D texture" + std::to_string(i) + ";\n";
  text += "void main() {\n  result = shade;\n";
  // Samplers can't be picked by a variable. The bias keeps pictures sharp that are drawn a little smaller.
  for (int i = 0; i < textures; ++i) {
    const std::string number = std::to_string(i);
    text +=
        "  if (textureSlot == " + number + "u) result = shade * texture(texture" + number + ", texturePlace, -0.5);\n";
  }
  return text + "}\n";
}

/// For looks that one shader can't share with everything else. All colours are multiplied by their alpha.
const char* LookShader(Look::Kind kind) {
  // `Use` puts its header before such a body and a brace after it. Plain, Glow and Blend get
  // nullptr: they share the common shader and differ in uniforms or blending.
  switch (kind) {
    case Look::Grey:
      return "  vec4 c = texture(texture0, texturePlace);\n"
             "  float light = dot(c.rgb, vec3(0.299, 0.587, 0.114));\n"
             "  result = shade * vec4(mix(c.rgb, vec3(light), amount), c.a);\n";
    // A colour multiplied by its alpha may not exceed it: opaque white would become 1.16, 0.96,
    // 0.72, so its red is cut to 1.
    case Look::Sepia:
      return "  vec4 c = texture(texture0, texturePlace);\n"
             "  float light = dot(c.rgb, vec3(0.299, 0.587, 0.114));\n"
             "  vec3 old = min(light * vec3(1.16, 0.96, 0.72), vec3(c.a));\n"
             "  result = shade * vec4(mix(c.rgb, old, amount), c.a);\n";
    // Blurs in the direction of `stride` alone. The weights add up to 1, so that the brightness
    // stays: 0.1964 + 2 * (0.2969 + 0.0945 + 0.0103 + 0.0001).
    case Look::Blur:
      return "  vec4 sum = texture(texture0, texturePlace) * 0.1964;\n"
             "  float weights[4] = float[4](0.2969, 0.0945, 0.0103, 0.0001);\n"
             "  float places[4] = float[4](1.411, 3.294, 5.176, 7.059);\n"
             "  for (int i = 0; i < 4; ++i) {\n"
             "    highp vec2 away = stride * places[i];\n"
             "    sum += (texture(texture0, texturePlace + away) + texture(texture0, texturePlace - away)) * "
             "weights[i];\n"
             "  }\n"
             "  result = shade * sum;\n";
    // The picture's red tells when a place is covered. It is squeezed to 0 to 0.88, so that the
    // soft edge of 0.12 is through at both ends: amount 0 covers nothing, amount 1 covers even red
    // 1, as (1 - 0.88) / 0.12 = 1. A `stride.x` of 1 turns covered and uncovered round.
    case Look::Rule:
      return "  float soft = 0.12;\n"
             "  float rule = texture(texture0, texturePlace).r * (1.0 - soft);\n"
             "  float covered = clamp((amount - rule) / soft, 0.0, 1.0);\n"
             "  result = shade * mix(covered, 1.0 - covered, stride.x);\n";
    default:
      return nullptr;
  }
}

// A failure is logged and the shader returned all the same, so the caller attaches and deletes it
// like any other.
uint32_t Compile(uint32_t kind, const char* text) {
  const uint32_t shader = glCreateShader(kind);
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  int done = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
  if (!done) {
    char reason[1000] = "";
    glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
    Log::Error(std::string("shader: ") + reason);
  }
  return shader;
}

}  // namespace

// The GL objects of one context, whose number is kept to notice when it is gone. Programs are
// built when `Use` first needs them, so an id of 0 means not built yet.
struct Painter::Gpu {
  uint32_t context = Engine::Gpu::Context();
  uint32_t vertexArray = 0, vertices = 0, indexes = 0;
  struct Program {
    uint32_t id = 0;
    int view = 0, upright = 0, solid = 0, amount = 0, step = 0;
  };
  Program programs[kTextures + 1];  // by the number of textures
  Program looks[Look::Rule + 1];
  /// A software driver looks into all textures of a call for every pixel, while calls cost it little.
  static constexpr int kSoftwareTextures = 1;

  Gpu() {
    glGenVertexArrays(1, &vertexArray);
    glGenBuffers(1, &vertices);
    glGenBuffers(1, &indexes);
    // Comes before the buffers: the vertex array remembers the index buffer bound while it is
    // bound itself, and `Draw` relies on that.
    glBindVertexArray(vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexes);
    auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
    glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, position)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, uv)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, color)));
    glVertexAttribIPointer(3, 1, GL_UNSIGNED_INT, sizeof(Vertex), at(offsetof(Vertex, slot)));
    for (uint32_t i = 0; i < 4; ++i) glEnableVertexAttribArray(i);
  }

  ~Gpu() {
    // The names died with their context. In a new one the same numbers may belong to other
    // objects, which would be deleted here.
    if (context != Engine::Gpu::Context()) return;
    for (const Program& program : programs) glDeleteProgram(program.id);
    for (const Program& program : looks) glDeleteProgram(program.id);
    glDeleteVertexArrays(1, &vertexArray);
    glDeleteBuffers(1, &vertices);
    glDeleteBuffers(1, &indexes);
  }

  // Makes the fitting program current and builds it if need be. A look with a body of its own
  // reads one texture. Otherwise a GPU gets the program with 8 samplers whatever the call holds,
  // which saves switching, and a software driver the one for exactly this number.
  const Program& Use(int textures, Look::Kind look) {
    const char* own = LookShader(look);
    if (!Engine::Gpu::IsSoftware()) textures = kTextures;  // one for all
    Program& program = own ? looks[look] : programs[textures];
    if (own) textures = 1;
    if (program.id) {
      glUseProgram(program.id);
      return program;
    }
    program.id = glCreateProgram();
    const std::string fragments = own ? "#version 300 es\n"
                                        "precision mediump float;\n"
                                        "in highp vec2 texturePlace;\n"
                                        "in vec4 shade;\n"
                                        "flat in uint textureSlot;\n"
                                        "uniform sampler2D texture0;\n"
                                        "uniform float amount;\n"
                                        "uniform highp vec2 stride;\n"
                                        "out vec4 result;\n"
                                        "void main() {\n" +
                                            std::string(own) + "}\n"
                                      : FragmentShader(textures);
    const uint32_t parts[] = {Compile(GL_VERTEX_SHADER, kVertexShader), Compile(GL_FRAGMENT_SHADER, fragments.c_str())};
    for (uint32_t part : parts) glAttachShader(program.id, part);
    const char* const inputs[] = {"position", "place", "color", "slot"};
    // Takes effect on linking, so it has to come before. The places 0 to 3 are those the
    // constructor set up.
    for (uint32_t i = 0; i < 4; ++i) glBindAttribLocation(program.id, i, inputs[i]);
    glLinkProgram(program.id);
    for (uint32_t part : parts) glDeleteShader(part);
    // glUniform1i acts on the current program, so this comes before the samplers are given their
    // units.
    glUseProgram(program.id);
    for (int i = 0; i < textures; ++i) {
      glUniform1i(glGetUniformLocation(program.id, ("texture" + std::to_string(i)).c_str()), i);
    }
    program.view = glGetUniformLocation(program.id, "view");
    program.upright = glGetUniformLocation(program.id, "upright");
    program.solid = glGetUniformLocation(program.id, "solid");
    program.amount = glGetUniformLocation(program.id, "amount");
    program.step = glGetUniformLocation(program.id, "stride");
    return program;
  }
};

Painter::Painter() = default;
Painter::~Painter() { Forget(); }

void Painter::Begin(int width, int height, float pixelsPerUnit) {
  Forget();
  Glyphs::NextFrame();
  // Objects of an earlier context are of no use in this one. Without a context `m_Gpu` stays null,
  // and pieces are gathered and counted but not drawn.
  if (m_Gpu && m_Gpu->context != Engine::Gpu::Context()) m_Gpu.reset();
  if (!m_Gpu && Engine::Gpu::Context()) m_Gpu = std::make_unique<Gpu>();
  if (m_Gpu) Engine::Gpu::FreeDropped();
  m_Pixels = m_WindowPixels = {static_cast<float>(width), static_cast<float>(height)};
  m_PixelsPerUnit = pixelsPerUnit;
  m_View = {};
  m_Look = {};
  m_Target = nullptr;
  m_Clips.clear();
  m_DrawCalls = m_QuadCount = 0;
}

void Painter::End() {
  // Flushes what still belongs to a target, so that the runs left from here on are the window's.
  SetTarget(nullptr);
  ForgetHidden();
  if (!m_Gpu) return Flush();
  if (Engine::Gpu::IsSeen()) {
    // The new number is kept in either case. Equal numbers aren't enough to skip the drawing: a
    // texture that has yet to be uploaded changes the picture without changing the number.
    const size_t last = std::exchange(Engine::Gpu::shown, Fingerprint());
    return last == Engine::Gpu::shown && IsAtRest() ? Forget() : Flush();
  }
  // `Finish` draws without gathering, so the calls must be ready now. The lists stay filled until
  // then, or until the next `Begin` forgets them.
  Gather(kTextures);
  m_DrawCalls += static_cast<int>(m_Calls.size());
  Engine::Gpu::waiting = this;
}

/// What lies below a piece that covers the whole picture isn't drawn, so that a menu rests while the screen behind it
/// moves. Effects change pieces after they were added, so nobody can tell before the frame's end.
void Painter::ForgetHidden() {
  // From the top down, so that the uppermost covering piece is found and the most can go.
  for (size_t run = m_Runs.size(); run-- > 0;) {
    if (!IsOpaque(m_Runs[run])) continue;
    const size_t begin = run > 0 ? m_Runs[run - 1].indexEnd : 0;
    // Steps by one triangle, not by a whole piece, since a run may mix quads and single triangles.
    // With indexes 12 to 24 it tries the pieces that begin at 18, 15 and 12.
    for (size_t end = m_Runs[run].indexEnd; end >= begin + 6; end -= 3) {
      if (Covers(m_Ways[m_Runs[run].way], &m_Indexes[end - 6])) return ForgetBelow(run, end - 6);
    }
  }
}

bool Painter::IsOpaque(const Run& run) const {
  return m_Ways[run.way].look.kind == Look::Plain && (!run.texture || run.texture->IsOpaque());
}

/// Whether these two triangles are one piece, and reach beyond all four edges.
bool Painter::Covers(const Way& way, const uint32_t* indexes) const {
  const Vec2 end = way.clip.Max() + Vec2{0.5f, 0.5f};  // as `Cut` rounds
  // Two triangles of a quad share their first vertex, as `Quads` lays them out, and its four
  // corners follow one another from there. The clip must let the whole picture through as well.
  if (indexes[0] != indexes[3] || way.clip.x >= 0.5f || way.clip.y >= 0.5f || end.x < m_Pixels.x ||
      end.y < m_Pixels.y) {
    return false;
  }
  constexpr Vec2 kSides[] = {{-1, -1}, {-1, 1}, {1, 1}, {1, -1}};
  for (size_t i = 0; i < 4; ++i) {
    const Vertex& corner = m_Vertices[indexes[0] + i];
    // The signs turn all four sides into the same question, whether the corner reaches w. In a
    // picture 1000 pixels wide, with w = 1, x must be at least 0.9995; the last pixel's middle is
    // at 0.999.
    const float x = way.view.Row(0, corner.position, 1) * kSides[i].x,
                y = way.view.Row(1, corner.position, 1) * kSides[i].y, w = way.view.Row(3, corner.position, 1);
    // A pixel is covered where its middle is.
    if (corner.color >> 24 != 255 || w <= 0 || x < w - w / 2 / m_Pixels.x || y < w - w / 2 / m_Pixels.y) return false;
  }
  return true;
}

/// All before the piece of this run that begins with this index. What has to be drawn for the first time still is: that
/// takes long, and when the menu goes nobody should wait for it.
void Painter::ForgetBelow(size_t run, size_t index) {
  if (index == 0) return;
  for (size_t i = 0; i < run; ++i) {
    if (!IsAtRest(m_Runs[i])) return;
    if (m_Runs[i].texture) m_Runs[i].texture->IsReady();  // keeps it awake
  }
  // The first index of a quad is its lowest vertex, so all before it can go. With index 12 and
  // vertex 8 the indexes 8, 9, 10, 8, 10, 11 move to the front as 0, 1, 2, 0, 2, 3.
  const size_t way = m_Runs[run].way, vertex = m_Indexes[index];
  std::copy(&m_Vertices[vertex], m_Vertices.data() + m_VertexCount, m_Vertices.data());
  std::transform(&m_Indexes[index], m_Indexes.data() + m_IndexCount, m_Indexes.data(),
                 [vertex](size_t i) { return static_cast<uint32_t>(i - vertex); });
  m_VertexCount -= vertex;
  m_IndexCount -= index;
  m_Ways.erase(m_Ways.begin(), m_Ways.begin() + static_cast<ptrdiff_t>(way));
  m_Runs.erase(m_Runs.begin(), m_Runs.begin() + static_cast<ptrdiff_t>(run));
  // The ends count from the start of the lists, which has moved.
  for (Run& left : m_Runs) left.way -= way, left.vertexEnd -= vertex, left.indexEnd -= index;
}

/// Drawn again, the same would look the same: no texture is new or on its way, and no part went into a target.
bool Painter::IsAtRest() const {
  return m_DrawCalls == 0 && std::ranges::all_of(m_Runs, [this](const Run& run) { return IsAtRest(run); });
}

bool Painter::IsAtRest(const Run& run) const {
  // `Draw` skips a way that isn't open, so a texture missing there can't change the picture.
  return !run.texture || run.texture->IsUploaded() || !m_Ways[run.way].IsOpen();
}

/// A number that only equal pictures share.
size_t Painter::Fingerprint() const {
  static_assert(sizeof(Way) == 24 * sizeof(float), "no gaps, which could differ");
  size_t print = m_Clear ? Pack32(*m_Clear) : 0;
  // Multiplying by 31 makes the order of the lists count. The bytes of a run hold its texture's
  // pointer, so the texture enters too, though not its pixels.
  const auto add = [&print](const auto* data, size_t count) {
    const std::string_view bytes(reinterpret_cast<const char*>(data), count * sizeof *data);
    print = print * 31 + std::hash<std::string_view>()(bytes);
  };
  add(m_Vertices.data(), m_VertexCount);
  add(m_Indexes.data(), m_IndexCount);
  add(m_Runs.data(), m_Runs.size());
  add(m_Ways.data(), m_Ways.size());
  return print;
}

// Draws the frame that `End` left waiting, unless its context has gone, and forgets it, so that it
// is drawn once.
void Painter::Finish() {
  if (m_Gpu && m_Gpu->context == Engine::Gpu::Context()) Draw();
  Forget();
}

void Painter::SetView(const Mat4& view) {
  if (std::memcmp(&view, &m_View, sizeof view) == 0) return;
  m_View = view;
  m_Turned = true;
}

void Painter::SetLook(const Look& look) {
  if (look == m_Look) return;
  m_Look = look;
  m_Turned = true;
}

void Painter::Clear(Color color) {
  Forget();  // nobody would see it
  m_Clear = color;
}

void Painter::SetTarget(RenderTarget* target) {
  if (target == m_Target) return;
  // Has to come first: `Draw` still needs the old target and its size.
  Flush();
  // The window's clips are put aside when the first target is set and come back with nullptr.
  // Going from one target to another leaves them there; a target begins without clips.
  if (!m_Target) m_WindowClips = std::move(m_Clips);
  m_Clips.clear();
  if (!target) m_Clips = std::move(m_WindowClips);
  m_Target = target;
  m_Turned = true;
  m_Pixels = target ? Vec2{static_cast<float>(target->Width()), static_cast<float>(target->Height())} : m_WindowPixels;
}

// Makes room at the end of the lists and returns the new vertices for the caller to fill. The span
// holds until the next `Add`, which may move the memory. The counts are kept apart from the
// vectors' sizes, so that `Forget` keeps the memory for the next frame.
std::span<Vertex> Painter::Add(const std::shared_ptr<Texture>& texture, size_t vertices, size_t indexes) {
  if (m_Turned) {
    // What was changed may have been changed back before anything was drawn.
    const Way way{m_View, Clip() ? *Clip() : Rect{0, 0, m_Pixels.x, m_Pixels.y}, m_Look};
    if (m_Ways.empty() || std::memcmp(&m_Ways.back(), &way, sizeof way) != 0) m_Ways.push_back(way);
    m_Turned = false;
  }
  if (m_VertexCount + vertices > m_Vertices.size()) m_Vertices.resize((m_VertexCount + vertices) * 2);
  if (m_IndexCount + indexes > m_Indexes.size()) m_Indexes.resize((m_IndexCount + indexes) * 2);
  const size_t first = m_VertexCount;
  m_VertexCount += vertices;
  m_IndexCount += indexes;
  // Plain colours get no texture and so fit into any call with the same way. Looks beyond Glow
  // read texture0 in their shader, so there even white must be a real texture.
  const bool plain = texture == Texture::White() && m_Look.kind <= Look::Glow;
  if (m_Runs.empty() || m_Runs.back().way != m_Ways.size() - 1 ||
      m_Runs.back().texture != (plain ? nullptr : texture)) {
    m_Runs.push_back({plain ? nullptr : texture, m_Ways.size() - 1});
  }
  m_Runs.back().vertexEnd = m_VertexCount;
  m_Runs.back().indexEnd = m_IndexCount;
  return {m_Vertices.data() + first, vertices};
}

std::span<Vertex> Painter::Quads(const std::shared_ptr<Texture>& texture, int count) {
  if (count <= 0) return {};
  auto vertex = static_cast<uint32_t>(m_VertexCount);
  const std::span<Vertex> room = Add(texture, static_cast<size_t>(count) * 4, static_cast<size_t>(count) * 6);
  // Taken after `Add`, which may have moved the indexes.
  uint32_t* index = m_Indexes.data() + m_IndexCount - static_cast<size_t>(count) * 6;
  for (int i = 0; i < count; ++i, vertex += 4) {
    // Two quads from vertex 0 give 0, 1, 2, 0, 2, 3 and 4, 5, 6, 4, 6, 7. `Covers` recognises a
    // quad by this pattern.
    for (uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) *index++ = vertex + corner;
  }
  m_QuadCount += count;
  return room;
}

void Painter::Quad(const std::shared_ptr<Texture>& texture, const std::array<Vec3, 4>& corners, Vec2 uvMin, Vec2 uvMax,
                   uint32_t color) {
  const std::span<Vertex> v = Quads(texture, 1);
  v[0] = {corners[0], uvMin, color, 0};
  v[1] = {corners[1], {uvMin.x, uvMax.y}, color, 0};
  v[2] = {corners[2], uvMax, color, 0};
  v[3] = {corners[3], {uvMax.x, uvMin.y}, color, 0};
}

std::span<Vertex> Painter::Triangles(const std::shared_ptr<Texture>& texture, int count) {
  if (count <= 0) return {};
  auto vertex = static_cast<uint32_t>(m_VertexCount);
  const std::span<Vertex> room = Add(texture, static_cast<size_t>(count), static_cast<size_t>(count));
  // No vertex is shared, so `Covers` can't take two of these for a quad.
  for (size_t i = m_IndexCount - static_cast<size_t>(count); i < m_IndexCount; ++i) m_Indexes[i] = vertex++;
  return room;
}

void Painter::PushClip(Rect pixels) {
  // An inner clip can't reach beyond the outer one: x from 80 to 130 within 0 to 100 leaves 80 to
  // 100. Where they don't meet the size becomes 0, not negative.
  if (const Rect* outer = Clip()) {
    const Vec2 low{std::max(pixels.x, outer->x), std::max(pixels.y, outer->y)};
    const Vec2 high{std::min(pixels.Max().x, outer->Max().x), std::min(pixels.Max().y, outer->Max().y)};
    pixels = {low.x, low.y, std::max(0.0f, high.x - low.x), std::max(0.0f, high.y - low.y)};
  }
  m_Clips.push_back(pixels);
  m_Turned = true;
}

void Painter::PopClip() {
  if (!m_Clips.empty()) m_Clips.pop_back();
  m_Turned = true;
}

void Painter::Cut(const Rect& clip) const {
  // Edges are rounded, not sizes, so that neighbours meet.
  const int left = static_cast<int>(std::floor(clip.x + 0.5f)),
            right = static_cast<int>(std::floor(clip.Max().x + 0.5f));
  int low = static_cast<int>(std::floor(clip.y + 0.5f)), high = static_cast<int>(std::floor(clip.Max().y + 0.5f));
  if (m_Target) {
    // Targets are drawn upside down: a picture's first row is its uppermost.
    const int height = m_Target->Height();
    // With height 100, the rows 10 to 30 become 70 to 90.
    low = std::exchange(high, height - low);
    low = height - low;
  }
  glScissor(left, low, std::max(0, right - left), std::max(0, high - low));
}

void Painter::Flush() {
  Gather(kTextures);
  m_DrawCalls += static_cast<int>(m_Calls.size()) + m_Clear.has_value();
  if (m_Gpu) {
    Draw();
  } else if (Engine::Gpu::WantsPixels()) {  // all that comes before the GPU is done without one too
    for (const Run& run : m_Runs) {
      if (run.texture) run.texture->Open();
    }
  }
  Forget();
}

void Painter::Forget() {
  m_VertexCount = m_IndexCount = 0;
  m_Runs.clear();
  m_Ways.clear();
  m_Clear.reset();
  // The ways are gone, so the next `Add` must record one even if nothing changed: each run refers
  // to one.
  m_Turned = true;
  if (Engine::Gpu::waiting == this) Engine::Gpu::waiting = nullptr;
}

/// Puts neighbours together as long as their textures fit into one call.
void Painter::Gather(int mostTextures) {
  m_Calls.clear();
  size_t vertex = 0, index = 0;
  for (const Run& run : m_Runs) {
    Texture* texture = run.texture.get();
    int slot = 0;
    // Leaves in `slot` the texture's place in the call, or the first free one, and tells whether
    // it fits. The textures A, B, A and a plain colour in one way make a single call with the
    // slots 0, 1, 0 and 8. Only neighbours are joined, as the order of drawing decides what lies
    // on top.
    auto find = [&](Call& call) {
      for (slot = 0; slot < call.textureCount && call.textures[slot] != texture; ++slot) {
      }
      return slot < call.textureCount || slot < (m_Ways[run.way].look.kind <= Look::Glow ? mostTextures : 1);
    };
    if (m_Calls.empty() || m_Calls.back().way != run.way || (texture && !find(m_Calls.back()))) {
      m_Calls.push_back({run.way, index});
      slot = 0;
    }
    Call& call = m_Calls.back();
    if (!texture)
      slot = kPlain;
    else if (slot == call.textureCount)
      call.textures[call.textureCount++] = texture;
    call.indexEnd = index = run.indexEnd;
    call.isOpaque &= IsOpaque(run);
    for (; vertex < run.vertexEnd; ++vertex) {
      m_Vertices[vertex].slot = static_cast<uint32_t>(slot);  // callers write whole vertices, so this comes last
      call.isOpaque &= m_Vertices[vertex].color >> 24 == 255;
    }
  }
}

void Painter::Draw() {
  if (m_Calls.empty() && !m_Clear) return;
  // Gathers again with one texture per call. `m_DrawCalls` was counted before, so it doesn't
  // depend on the driver.
  if (Engine::Gpu::IsSoftware()) Gather(Gpu::kSoftwareTextures);
  // All state is set anew: others may draw in between.
  glBindFramebuffer(GL_FRAMEBUFFER, m_Target ? m_Target->m_Frame : 0);
  glViewport(0, 0, static_cast<int>(m_Pixels.x), static_cast<int>(m_Pixels.y));
  glDisable(GL_CULL_FACE);
  glDisable(GL_DEPTH_TEST);
  if (m_Clear) {
    // The clear reaches the whole picture, whatever clip was set last.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(m_Clear->r * m_Clear->a, m_Clear->g * m_Clear->a, m_Clear->b * m_Clear->a, m_Clear->a);
    glClear(GL_COLOR_BUFFER_BIT);
  }
  glEnable(GL_SCISSOR_TEST);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);  // all colours are multiplied by their alpha already
  glBindVertexArray(m_Gpu->vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, m_Gpu->vertices);
  glBufferData(GL_ARRAY_BUFFER, static_cast<long>(m_VertexCount * sizeof(Vertex)), m_Vertices.data(), GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<long>(m_IndexCount * sizeof(uint32_t)), m_Indexes.data(),
               GL_STREAM_DRAW);
  for (const Call& call : m_Calls) {
    const Way& way = m_Ways[call.way];
    if (!way.IsOpen()) continue;
    Cut(way.clip);
    for (int i = 0; i < call.textureCount; ++i) {
      glActiveTexture(GL_TEXTURE0 + static_cast<uint32_t>(i));
      glBindTexture(GL_TEXTURE_2D, call.textures[i]->Use());
    }
    const Look& look = way.look;
    const Gpu::Program& program = m_Gpu->Use(call.textureCount, look.kind);
    // The common shader has no `amount` or `stride`. Their places are -1 there, which GL ignores,
    // so Glow and Blend may pass here too.
    if (look.kind != Look::Plain) {
      glUniform1f(program.amount, look.amount);
      glUniform2f(program.step, look.step.x, look.step.y);
    }
    // Mixes by one number instead of the pixels' alpha: with amount 0.25 the result is a quarter
    // new and three quarters old. Set back after the call, since the next may have another look.
    if (look.kind == Look::Blend) {
      glBlendColor(0, 0, 0, look.amount);
      glBlendFunc(GL_CONSTANT_ALPHA, GL_ONE_MINUS_CONSTANT_ALPHA);
    }
    // With 0 the shader gives out alpha 0, so the blending keeps all that is below and adds the
    // colour to it.
    glUniform1f(program.solid, look.kind == Look::Glow ? 0.0f : 1.0f);
    // GL_TRUE, as the matrix is stored row by row and GL expects columns.
    glUniformMatrix4fv(program.view, 1, GL_TRUE, &way.view.m[0][0]);
    glUniform1f(program.upright, m_Target ? -1.0f : 1.0f);
    call.isOpaque ? glDisable(GL_BLEND) : glEnable(GL_BLEND);  // the same picture, in less time
    glDrawElements(GL_TRIANGLES, static_cast<int>(call.indexEnd - call.firstIndex), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(call.firstIndex * sizeof(uint32_t)));
    if (look.kind == Look::Blend) glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  }
  // Leaves unit 0 active, so that a later glBindTexture elsewhere doesn't land in the last unit
  // used here.
  glActiveTexture(GL_TEXTURE0);
}

}  // namespace Engine
